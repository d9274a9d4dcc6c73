/*
 * Starts a client as a new player and checks the path to a running village: the states passed
 * through, the ticks, the buildings, the closed loading screen and the content check.
 */
using DioramaEngine;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class StartUpTests
{
    [Fact]
    public void ANewPlayerClimbsTheLadderIntoAVillageThatTicks()
    {
        using var client = TestClient.Start();
        // Read after the start and before the wait, so that only the wait counts towards the 60
        // ticks.
        var tick = client.Core.Tick.CurrentTick;

        client.Wait(2);

        // The last word of each log line about a switch is the new state, so a skipped, repeated
        // or reordered state fails.
        Assert.Equal(
            "Initialized AppHealthStarted OfflineAssetReady ClientReady Authenticated AssetsReady BalanceValuesReady ReadyToStart Started",
            string.Join(
                ' ',
                client.Log.Where(line => line.Contains("Switching state")).Select(line => line.Split(' ')[^1])
            )
        );
        Assert.Equal(tick + 60, client.Core.Tick.CurrentTick);
        Assert.NotEqual(0, client.Core.GetGroup(CoreMatcher.Building).count);
        Assert.Null(ControlIds.Find("Loading_Screen"));
        Assert.Empty(ContentCheck.Run(client.Host));
    }
}
