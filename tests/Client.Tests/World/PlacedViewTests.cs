/*
 * Checks that the views of buildings, ruins and fences follow the entity they are bound to. The
 * constructor makes one entity in the core context, and Bound() loads a view and sets it up with
 * that entity's id. The tests then change this entity, or others that refer to it, and read the
 * view's values, some after a frame and some at once.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PlacedViewTests : IDisposable
{
    readonly ViewStage stage = new();
    readonly CoreEntity entity;

    public PlacedViewTests() => (entity = Core.CreateEntity()).AddTransform(Transform2D.Identity);

    static CoreContext Core => ViewContexts.Core;
    static CommandContext Commands => DioramaContexts.SharedInstance.Contexts.command;

    [Fact]
    public void ASelectionCountsByDayAndTheOneBeforeIsTold()
    {
        var view = Bound<BuildingViewBehaviour>();

        // The steps build on each other: the selection made here still holds when the day begins,
        // which is what turns the second flag on. Deselecting clears both and raises the third.
        Assert.Equal((true, false, false), After(() => entity.IsSelected = true));
        Assert.Equal((true, true, false), After(() => Core.IsDay = true));
        Assert.Equal((false, false, true), After(() => entity.IsSelected = false));

        (bool, bool, bool) After(Action change)
        {
            change();
            stage.Run();
            return (view.IsSelectedViews.Value, view.IsDaySelectedViews.Value, view.IsDeselectedViews.Value);
        }
    }

    [Fact]
    public void ASpentTrapLooksReleasedUntilItsTriggerChanges()
    {
        var (view, effect) = (Bound<BuildingViewBehaviour>(), Core.CreateEntity());

        // The effect is an entity of its own that points at the trap by id. Destroying it ends the
        // triggered look but not the released one; that lasts until the trigger flag of the trap
        // itself changes.
        Assert.Equal((true, false), After(() => effect.AddEffectTriggeredBy(entity.id)));
        Assert.Equal((true, true), After(() => effect.IsEffectReady = true));
        Assert.Equal((false, true), After(effect.Destroy));
        Assert.Equal((false, false), After(() => entity.IsEffectTriggerActive = true));

        (bool, bool) After(Action change)
        {
            change();
            stage.Run();
            return (view.effectTriggerdViews.Value, view.effectReleasedViews.Value);
        }
    }

    [Fact]
    public void APanelElsewhereShowsTheEntityOfTheViewAboveItsSync()
    {
        var (above, elsewhere) = (Bound<BuildingViewBehaviour>(), new SceneObject().Add<RuinViewBehaviour>());
        var sync = new SceneObject();
        // The parent is set before the sync is added, because the sync takes its entity from the
        // view above it. No frame runs in between, so the panel has to have the id at once.
        sync.Transform.SetParent(above.Transform);

        sync.Add(new SyncObjectUIs { SubObjectUI = elsewhere });
        Assert.Equal(entity.id, elsewhere.RawValue);

        above.Clear();
        Assert.True(elsewhere.RawValue.IsEmpty());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void CommandsShowOnlyOnTheirOwnBuilding(bool isOwn)
    {
        entity.IsBuilding = true;
        // The commands name their building in two ways: rotating goes by the entity's id,
        // finishing at once by the building id, 7 here. The foreign case therefore needs both
        // another entity and an 8.
        entity.AddBuildingTemplate(new("Tower"), new(7), default);
        var (building, ruin) = (Bound<BuildingViewBehaviour>(), Bound<RuinViewBehaviour>());
        BoolViews[] flags = [building.rotateCommandViews, ruin.RotateCommandViews, building.instantBuildingFinishViews];

        var command = Commands.CreateEntity();
        command.AddRotateBuildingCommand(isOwn ? entity.id : Core.CreateEntity().id);
        command.AddConfirmInstantBuildingUpgradeCommand(new(isOwn ? 7 : 8), default);
        // No frame runs before either check, so the flags have to change as the command is made
        // and destroyed.
        Assert.All(flags, flag => Assert.Equal(isOwn, flag.Value));

        command.Destroy();
        Assert.All(flags, flag => Assert.False(flag.Value));
    }

    [Fact]
    public void ARuinKeepsItsLookUntilItIsSetUpAgain()
    {
        entity.AddBuildingTemplate(new("Tower"), new(7), default);
        var view = Bound<RuinViewBehaviour>();

        entity.RemoveBuildingTemplate();
        stage.Run();
        // Neither the loss of the template nor Clear empties the name; only the next Setup reads
        // it again, and then finds none.
        view.Clear();
        Assert.Equal("Tower", view.BuildingTypeViews.Value);

        view.Setup(entity.id);
        Assert.True(string.IsNullOrEmpty(view.BuildingTypeViews.Value));
    }

    [Fact]
    public void AStretchOfFenceFollowsTheFenceThatItStartsFrom()
    {
        var (old, next) = (Core.CreateEntity(), Core.CreateEntity());
        old.AddBuildingTemplate(new("Wood"), new(1), default);
        next.AddBuildingTemplate(new("Stone"), new(2), default);
        // The first id gives the look. The ends (3,5) and (3,6) differ in y, which counts as
        // rotated; (3,5) and (4,5) differ in x, which doesn't.
        entity.AddConnectedFence(old.id, next.id, new(3, 5), new(3, 6));
        var view = Bound<ConnectedFenceViewBehaviour>();
        Assert.Equal(("Wood", true), (view.FenceTemplateIdViews.Value.value, view.IsRotatedViews.Value));

        entity.ReplaceConnectedFence(next.id, old.id, new(3, 5), new(4, 5));
        stage.Run();
        // The fence that the stretch no longer starts from changes its look. A view still
        // listening to it would show Wire instead of Stone.
        old.ReplaceBuildingTemplate(new("Wire"), new(1), default);
        stage.Run();

        Assert.Equal(("Stone", false), (view.FenceTemplateIdViews.Value.value, view.IsRotatedViews.Value));
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The tag is the name of the type, so T has to be a view that templates know by that name.
    /// Setup comes last, and what the entity has by then is shown without a frame.
    /// </summary>
    T Bound<T>()
        where T : ResourceView
    {
        var view = stage.Load<T>($"<{typeof(T).Name}/>");
        view.Setup(entity.id);
        return view;
    }
}
