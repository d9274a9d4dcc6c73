/*
 * Lets the smoke test component run on a bare view stage during a night and checks that it asks
 * for the enemies and for automatic defence.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SmokeTestTests : IDisposable
{
    readonly ViewStage stage = new();

    static DioramaContexts All => DioramaContexts.SharedInstance;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheSmokeTestCallsTheEnemiesOnceAndAsksForTheAutomaticDefence()
    {
        New<DunmarrowSmokeTest>();
        BeginNight();

        // Several frames pass, so that a command repeated in each of them would break the
        // Assert.Single below.
        stage.Run(5);

        Assert.Single(All.Contexts.command.GetEntities(CommandMatcher.StartNightSpawnCommand));
        Assert.True(Acting.TakeAction<AutoDefendActionComponent>().SetActive);
    }

    static void BeginNight() =>
        Core.SetNight(default, default!, default!, default!, 0, 0, default!, default, 0, default);
}
