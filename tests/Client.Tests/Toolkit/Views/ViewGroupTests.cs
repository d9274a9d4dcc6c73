/*
 * Checks how views stay in step with groups of entities: listeners after a restart, children that
 * a collector creates, objects that a creator hands out, and interface groups that are switched by
 * type. The tests change entities in the shared contexts and call stage.Run where the change has
 * to travel through the listener systems first. Disposing the stage fails a test whose number of
 * logged errors differs from ExpectedErrors, so tests that provoke errors set that number
 * themselves.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ViewGroupTests : IDisposable
{
    readonly ViewStage stage = new();

    static DioramaContexts All => DioramaContexts.SharedInstance;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AViewThatIsEnabledAgainHearsEachChangeOnce()
    {
        var view = New<CountingHands>();
        // Switching off has to remove the listener of the first start. If it stayed, the change
        // below would be reported twice.
        view.Enabled = false;
        view.Enabled = true;

        UI.CreateEntity().IsTutorialDragHandTarget = true;
        stage.Run();

        Assert.Equal(1, view.Reports);
    }

    [Fact]
    public void ACollectorMakesChildrenForWhatEntersItsGroupAndTakesItsSystemAlong()
    {
        UI.CreateEntity().AddIndex(0);
        var view = new SceneObject().Add(
            new Collecting { Item = Template.Parse("<FixedCountScrollSnapElementView/>"), RotateElements = true }
        );
        // The collector keeps its system on a UI entity. Single also ensures that there is just
        // one.
        var holder = UI.GetEntities(UIMatcher.ViewExecuteSystem).Single();
        var (stays, leaves) = (UI.CreateEntity(), UI.CreateEntity());
        stays.AddIndex(1);
        leaves.AddIndex(2);
        // This entity leaves the group again before the system runs, so children are due for the
        // indexes 0 and 1 only.
        leaves.RemoveIndex();

        holder.ViewExecuteSystem.Value.Execute();

        Assert.Equal(2, view.Transform.ChildCount);
        // Half a turn may be given as 180 or as -180 degrees, hence the absolute value.
        Assert.Equal(180, MathF.Abs(view.GetChild(stays.id)!.Transform.LocalEulerAngles.Z), 0.01f);
        // Destroying the view has to take the entity with the system along, or the system would go
        // on working for a view that is gone.
        EngineObject.DestroyNow(view.SceneObject);
        Assert.Empty(UI.GetEntities(UIMatcher.ViewExecuteSystem));
    }

    [Fact]
    public void ACreatorThatIsDisposedWithItsObjectComplainsAndGivesItBack()
    {
        var parent = new SceneObject().Transform;
        var creator = new SceneObjectCreator { UseAsParent = parent, UIAssetPath = "Templates/Menu/CostInfoView" };
        // The loaded object has no ShopShieldUI, so the callback must not run.
        creator.Setup<ShopShieldUI>(_ => Assert.Fail());
        stage.RunUntil(() => creator.IsResultDone);

        creator.Dispose();
        stage.Run(2);

        // Exactly two errors are accepted: the missing component from Setup, then the object that
        // was not cleared before Dispose. A third would fail the test.
        stage.ExpectedErrors = 2;
        Assert.Contains("Failed Setup. There is no component of type: ShopShieldUI", stage.Host.Log.Errors[0].Message);
        Assert.Contains("CostInfoView was created but not cleared.", stage.Host.Log.Errors[1].Message);
        Assert.Equal(0, parent.ChildCount);
    }

    [Fact]
    public void AGroupOfTheInterfaceIsSwitchedByItsTypeWhichOnlyOneMayHave()
    {
        const string Group = """<UITypeViewBase uiType="HudDay"/>""";
        var view = stage.Load<UITypeViewBase>(Group);

        UI.GetEntityWithUIGroup(UIType.HudDay).ReplaceToggleUI(false);
        stage.Run();
        // A second group of the same type causes the one expected error. Once it is switched off,
        // no entity is found under HudDay, although the first view still exists.
        stage.Load<UITypeViewBase>(Group).Enabled = false;

        stage.ExpectedErrors = 1;
        Assert.Equal((0, false), (view.canvasGroup!.Alpha, view.canvasGroup.BlocksRays));
        Assert.Null(UI.TryGetEntityWithUIGroup(UIType.HudDay));
    }

    [Fact]
    public void TheViewsOfATouchFollowItsPlaceAndItsTarget()
    {
        var (touch, target) = (All.Input.CreateEntity(), Core.CreateEntity());
        var (place, aim) = (New<TouchInputEntityStateView>(), New<TargetCoreEntityInputEntityStateView>());
        aim.coreEntityView = New<ResourceView>();
        // Place and target are set before Setup, so both views have to take over existing values
        // at once, without a frame.
        touch.AddTouch(0, new(120, 48), 0);
        touch.AddTargetCoreEntity(target.id);
        place.Setup(touch.id);
        aim.Setup(touch.id);
        Assert.Equal((120, target.id), (place.PositionViews.Value.X, aim.coreEntityView.RawValue));

        // Removal has to travel through the listeners, so a frame runs before the views are
        // expected back at 0 and the empty id.
        touch.RemoveTouch();
        touch.RemoveTargetCoreEntity();
        stage.Run();

        Assert.Equal((0, CoreEntityId.Empty), (place.PositionViews.Value.X, aim.coreEntityView.RawValue));
    }

    sealed class CountingHands : AnyEntityStateViewBase<UIEntityId>
    {
        public int Reports { get; private set; }

        // A listener of its own for each handle, so that one left behind would be heard too.
        protected override void InitializeListener(IListenerHandle listener) =>
            listener.AddTutorialDragHandTargetAnyStateListener(new Relay(this));

        sealed class Relay(CountingHands view) : ITutorialDragHandTargetAnyStateListener
        {
            public void IsTutorialDragHandTargetChanged(UIEntityId entityId, bool newValue) => view.Reports++;
        }
    }

    sealed class Collecting : CollectorEntityStateViewBase<UIEntity, UIEntityId>
    {
        protected override IMatcher<UIEntity> Matcher => UIMatcher.Index;
    }
}
