using System.Diagnostics;

namespace Wrenfield.Dunmarrow.PlayCheck;

/// <summary>Many stories, several at once.</summary>
static class StoryRun
{
    /// <summary>Software GL keeps more than one core busy.</summary>
    const int CoresForAStory = 2;

    /// <summary>The account that is played to the end whenever all stories are.</summary>
    const string UsualJourney = "8";

    static readonly TimeSpan longestStory = TimeSpan.FromMinutes(15);

    /// <summary>On a busy machine one took 23 minutes.</summary>
    static readonly TimeSpan longestJourney = TimeSpan.FromMinutes(40);

    /// <param name="names">None means all in <c>content/scripts/</c> but those marked "manual".</param>
    public static async Task<int> PlayAll(string[] names)
    {
        // These last longer than any other story, but take one core each. So they run beside the others from the start.
        List<Task<bool>> longOnes =
            names.Length == 0
                ? [Play("--journey", [UsualJourney], longestJourney), Play("--bot", [], longestJourney)]
                : [];
        if (names.Length == 0)
            names =
            [
                .. Story
                    .All(HostOptions.Headless().ContentFolder)
                    .Where(story => !story.IsManual)
                    .Select(story => story.Name),
                .. SharedStory.All,
            ];

        var failed = 0;
        await Parallel.ForEachAsync(
            names,
            new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / CoresForAStory) },
            async (name, _) =>
            {
                if (!await (SharedStory.Exists(name) ? SharedStory.Play(name, Play) : Play(name, [])))
                    Interlocked.Increment(ref failed);
            }
        );
        failed += (await Task.WhenAll(longOnes)).Count(isWon => !isWon);
        // In the words of "dotnet test", so that whoever counts tests can count stories.
        Console.WriteLine($"  succeeded: {names.Length + longOnes.Count - failed}\n  failed: {failed}");
        return Math.Min(failed, 1);
    }

    /// <summary>Several accounts side by side. Their lines are shown as they come.</summary>
    public static async Task<int> PlayJourneys(string[] names)
    {
        var journeys = names.Select(name => Process.Start(Environment.ProcessPath!, ["--journey", name])).ToList();
        await Task.WhenAll(journeys.Select(journey => journey.WaitForExitAsync()));
        var finished = journeys.Count(journey => journey.ExitCode == 0);
        Console.WriteLine($"{finished} of {names.Length} have seen the end.");
        return finished == names.Length ? 0 : 1;
    }

    static Task<bool> Play(string name, string[] options) => Play(name, options, longestStory);

    static async Task<bool> Play(string name, string[] options, TimeSpan longest)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [name, .. options])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["LP_NUM_THREADS"] = $"{CoresForAStory}";
        using var process = Process.Start(start)!;
        var (output, errors) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        using var limit = new CancellationTokenSource(longest);
        try
        {
            await process.WaitForExitAsync(limit.Token);
        }
        catch (OperationCanceledException)
        {
            process.Kill(entireProcessTree: true);
            Console.WriteLine($"{name} was stopped after {longest.TotalMinutes} minutes.");
        }
        Console.Write(await output + await errors);
        return process is { HasExited: true, ExitCode: 0 };
    }
}
