/*
 * Checks that the hand count goes by entity, not by component, reading it after targets change and
 * after the script is disabled.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class HandCameraTests : IDisposable
{
    readonly ViewStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AHandThatClicksAndDragsCountsOnce()
    {
        var (both, drag) = (UI.CreateEntity(), UI.CreateEntity());
        both.AddTutorialClickHandTarget(new(1));
        both.IsTutorialDragHandTarget = drag.IsTutorialDragHandTarget = true;
        var script = New<TutorialHandCameraOrderScript>();
        Assert.Equal(2, script.ClickHandCount.Count.Value);

        // Only the entity holding both targets remains, so 1 proves it is not counted twice.
        drag.IsTutorialDragHandTarget = false;
        stage.Run();
        Assert.Equal(1, script.ClickHandCount.Count.Value);

        script.Enabled = false;
        Assert.Equal(0, script.ClickHandCount.Count.Value);
    }
}
