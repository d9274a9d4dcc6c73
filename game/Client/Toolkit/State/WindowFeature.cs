namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Works on each UI entity that gained or replaced a component and still has it.</summary>
public abstract class UIAddedSystem(UIContext ui, IMatcher<UIEntity> trigger)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected UIContext UI => context;
    protected sealed override IMatcher<UIEntity> Matcher => trigger;
    protected sealed override bool UseMatcherFilter => true;
}

/// <summary>Works on each living UI entity that gained, replaced or lost a component.</summary>
public abstract class UIChangedSystem(UIContext ui, IMatcher<UIEntity> trigger)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected sealed override IMatcher<UIEntity> Matcher => trigger;
    protected sealed override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    protected sealed override bool Filter(UIEntity entity) => entity.isEnabled;
}

/// <summary>Destroys an entity that only tells of an event. The rest of the pass still sees it.</summary>
public abstract class UIOneShotSystem(UIContext ui, IMatcher<UIEntity> trigger) : UIAddedSystem(ui, trigger)
{
    protected sealed override void ExecuteOnEach(UIEntity entity) => entity.IsDestroy = true;
}

[Children(typeof(DeselectAllBuildingsOnWindowOpenSystem))]
public sealed partial class WindowFeature : Feature;

public sealed class DeselectAllBuildingsOnWindowOpenSystem(UIContext ui, CoreContext core, CommandContext commands)
    : UIAddedSystem(ui, UIMatcher.WindowOpen)
{
    readonly IGroup<CoreEntity> selected = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Selected, CoreMatcher.SelectedLayer)
    );

    protected override void ExecuteOnEach(UIEntity window)
    {
        foreach (var entity in selected)
        {
            if (entity.SelectedLayer.Value == SelectedLayerType.BuildingAndConstruction)
                commands.CreateEntity().AddDeselectCommand(entity.id);
        }
    }
}

[Children(typeof(FSMUpdateEventSystem))]
public sealed partial class FSMUpdateEventFeature : Feature;

public sealed class FSMUpdateEventSystem(UIContext ui, IFSMUpdateEventHandler handler)
    : UIAddedSystem(ui, UIMatcher.FSMUpdateEvent)
{
    protected override void ExecuteOnEach(UIEntity pending)
    {
        handler.ExecuteUpdateFSM(pending.FSMUpdateEvent.FSM, pending.FSMUpdateEvent.EventName);
        pending.RemoveFSMUpdateEvent();
        pending.IsDestroy = true;
    }
}

/// <summary>Runs the systems of views, after the menu stack has settled and before anything is destroyed.</summary>
public sealed class UpdateViewExecuteSystemsSystem(UIContext ui) : GroupEntityExecuteSystem<UIEntity>(ui)
{
    protected override IMatcher<UIEntity> GroupMatcher => UIMatcher.ViewExecuteSystem;

    protected override void Execute(UIEntity view) => view.ViewExecuteSystem.Value.Execute();
}
