/*
 * Checks that a named stopwatch can neither be started twice nor stopped twice, and that its time
 * replaces {0} in the log. The symbol holds for this source file only and must precede all other
 * code.
 */
#define DEBUG_LOADING

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class DebugStopwatchTests
{
    [Fact]
    public void AStopwatchRunsOnceFromItsStartToItsLogLine()
    {
        using var app = new TestAssets();

        DebugStopwatch.Start("scenes");
        Assert.Throws<InvalidOperationException>(() => DebugStopwatch.Start("scenes"));
        DebugStopwatch.StopAndLog("scenes", "Scenes took {0}");
        Assert.Throws<InvalidOperationException>(() => DebugStopwatch.StopAndLog("scenes", ""));

        Assert.Matches(@"^Scenes took \d\d:", app.Host.Log.Entries.Last().Message);
    }
}
