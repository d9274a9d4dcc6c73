/*
 * Drives the debug console and the log file through a whole client that is started with --debug.
 * One test reaches the console by simulated keys and then by direct calls; the other writes
 * through Log, reads the file back and restarts the client to see the old lines move into the
 * previous file.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class LoggingTests
{
    [Fact]
    public void TheConsoleTakesCommandsAndForgetsOldLines()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        var console = (Console)Singletons.Console!;

        client.Host.Input.KeyDown(Key.Q);
        client.Host.Input.KeyUp(Key.Q);
        client.Run(3);
        Assert.True(InputField.IsTyping);
        // Only the beginning of /clear is typed, yet Enter has to leave nothing but the greeting
        // line.
        client.Host.Input.Type("/cl");
        client.Run(2);
        client.Host.Input.KeyDown(Key.Enter);
        client.Run(2);
        Assert.StartsWith("Wrenfield - Dunmarrow: ", Assert.Single(console.Lines));

        console.Enter("/help");
        console.Enter("dance now");
        Assert.Equal(
            [
                "/help",
                "1: /clear - Clears the Console",
                "dance now",
                "Can't interpret: 'dance' use /help for further information.",
            ],
            console.Lines.Skip(1)
        );

        // Five lines stand there already, so 60 more exceed what the console keeps: 51 remain, the
        // newest last.
        console.AddOutput([.. Enumerable.Range(0, 60).Select(number => $"{number}")], LogType.Log);
        Assert.Equal((51, "59"), (console.Lines.Count(), console.Lines.Last()));
    }

    [Fact]
    public void TheLogFileHoldsThisRunAndTheOneBeforeLiesBesideIt()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        Log.Info("The same line");
        Log.Info("The same line");
        Log.Info("Another line");
        client.Run(2);

        var lines = FileLogger.Instance!.ReadLogFile().Split('\n');
        var first = Array.FindIndex(lines, line => line.Contains("]: The same line"));
        // The repeat gets no entry of its own: two lines below the first stands one that begins
        // with a quotation mark, and the next message follows directly.
        Assert.StartsWith("\"", lines[first + 2]);
        Assert.Contains("]: Another line", lines[first + 3]);

        client.Restart();
        var previous = File.ReadAllText(Path.Combine(FileLogger.LogFolderPath, FileLogger.PreviousFileName));
        Assert.Contains("]: Another line", previous);
        Assert.DoesNotContain("]: Another line", FileLogger.Instance!.ReadLogFile());
    }
}
