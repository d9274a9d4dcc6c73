/*
 * Checks two signs of the interface on a bare ViewStage, without a client. The tests set flags in
 * the shared contexts, run the stage and read the bound values of the view.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class StatusSignTests : IDisposable
{
    readonly ViewStage stage = new();

    static DioramaContexts All => DioramaContexts.SharedInstance;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("", true)]
    [InlineData("night", false)]
    [InlineData("night defeat", true)]
    [InlineData("tutorial", false)]
    public void ALostConnectionShowsExceptInAFightOrTheTutorial(string state, bool isShown)
    {
        // The connection is there when the sign is created and is lost afterwards, so the sign has
        // to react to the change.
        UI.IsBackendAvailable = true;
        var sign = New<ConnectionUI>();

        UI.IsBackendAvailable = false;
        All.Tutorial.IsTutorial = state == "tutorial";
        if (state.Contains("night"))
            BeginNight();
        // The row "night defeat" passes both checks: the night begins and is then lost, which lets
        // the sign show again.
        if (state.Contains("defeat"))
            Core.SetDefeat(default, default);
        stage.Run();

        Assert.Equal(isShown, sign.badConnectionViews.Value);
    }

    [Fact]
    public void AQueuedRankIsShown()
    {
        var queue = New<RankQueueUI>();

        queue.SimulateLevelUp(3);
        queue.PauseRankUpQueue();
        stage.Run();

        Assert.Equal((true, true), (queue.IsRankUpQueuedViews.Value, UI.IsPauseRankUpQueue));
    }

    /// <summary>
    /// The values are empty because the sign only needs a night to exist.
    /// </summary>
    static void BeginNight() =>
        Core.SetNight(default, default!, default!, default!, 0, 0, default!, default, 0, default);
}
