using System.Diagnostics;
using Balance;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>
/// A story of several players on one game server. It is a folder of scripts, which are played one after the other;
/// "2-ben" is Ben's, and each player keeps his own saved data from turn to turn.
/// </summary>
sealed class SharedStory : IDisposable
{
    const string Host = "Wrenfield.Dunmarrow.GameServer.Host";
    const string TestServices = "--test-services";

    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("shared-story-");
    readonly List<string> complaints = [];
    readonly Process host;

    /// <param name="options">Further options of the server.</param>
    SharedStory(IEnumerable<string> options)
    {
        // The server is built beside this program, in the same configuration.
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        // The server won't start without the folder, though the first account is written only later.
        Directory.CreateDirectory(PreparedFolder);
        var program = Path.Combine(own.Parent!.Parent!.FullName, Host, own.Name, Host + ".dll");
        host = Process.Start(
            new ProcessStartInfo(
                "dotnet",
                [
                    program,
                    "--data",
                    Path.Combine(data.FullName, "server.db"),
                    "--port",
                    "0",
                    "--prepared",
                    PreparedFolder,
                    "--no-pace-check",
                    .. options,
                ]
            )
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        host.ErrorDataReceived += (_, line) =>
        {
            // The server also notes each login.
            if (!string.IsNullOrEmpty(line.Data) && !line.Data.Contains(" logged in. ", StringComparison.Ordinal))
                complaints.Add(line.Data);
        };
        host.BeginErrorReadLine();
    }

    string PreparedFolder => Path.Combine(data.FullName, "new-player");

    public static bool Exists(string name) => Directory.Exists(FolderOf(name));

    public static IEnumerable<string> All =>
        Directory.GetDirectories(FolderOf("")).Select(folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal);

    /// <param name="name">The folder's.</param>
    /// <param name="playTurn">Plays the script with these options of the game.</param>
    public static async Task<bool> Play(string name, Func<string, string[], Task<bool>> playTurn)
    {
        // If the games use test services, the server has to as well. Otherwise it would refuse their logins.
        var scripts = Directory.GetFiles(FolderOf(name), "*.play").Order(StringComparer.Ordinal).ToArray();
        using var story = new SharedStory(Story.Open(scripts[0], ContentFolder).Options.Where(TestServices.Equals));
        if ((await story.host.StandardOutput.ReadLineAsync())?.Split(' ') is not ["listening", var port])
        {
            Console.WriteLine($"{name}: the server didn't start. {string.Join('\n', story.complaints)}");
            return false;
        }

        var succeeded = true;
        foreach (var file in scripts)
        {
            var player = Path.Combine(story.data.FullName, Path.GetFileNameWithoutExtension(file).Split('-')[^1]);
            if (Story.Open(file, ContentFolder).SaveAfter(0) is [_, ..] account)
                PreparedAccount.Write(account, story.PreparedFolder);
            succeeded = await playTurn(file, ["--server", $"http://127.0.0.1:{port}", "--data", player]);
            if (!succeeded)
                break;
        }

        // The server tells of each call that it has refused.
        foreach (var complaint in story.complaints)
            Console.WriteLine($"{name}: {complaint}");
        return succeeded && story.complaints.Count == 0;
    }

    public void Dispose()
    {
        host.Kill();
        host.WaitForExit();
        host.Dispose();
        data.Delete(recursive: true);
    }

    static string ContentFolder => HostOptions.Headless().ContentFolder;

    static string FolderOf(string name) => Path.Combine(ContentFolder, "scripts", name);
}
