namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(AssignedValueSystem))]
public sealed partial class DragDropFeature : Feature;

/// <summary>A value is assigned while a slot holds it. The night's list uses the same flag for who stands guard.</summary>
public sealed class AssignedValueSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.AssignedValue.AddedOrRemoved()))
{
    readonly IGroup<UIEntity> assigned = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.Assigned).NoneOf(UIMatcher.NightPreparationAssignable)
    );
    readonly IGroup<UIEntity> slots = ui.GetGroup(UIMatcher.AssignedValue);

    protected override void ExecuteOnce()
    {
        foreach (var value in assigned)
            value.IsAssigned = value.HasAssignedValue || ui.TryGetEntityWithAssignedValue(value.id) is not null;
        foreach (var slot in slots)
            ui.TryGetEntityWithId(slot.AssignedValue.UIEntityId)?.IsAssigned = true;
    }
}

[Children(typeof(SetSurvivorSpotsToVisibleSystem))]
public sealed partial class SurvivorSpotsFeature : Feature;

public sealed class SetSurvivorSpotsToVisibleSystem(CoreContext core, UIContext ui, TutorialContext tutorial)
    : AddedSystem(core, CoreMatcher.Combat)
{
    // Who raids a village doesn't command its guards.
    protected override void ExecuteOnEach(CoreEntity combat) =>
        ui.IsInSurvivorMovementMode |= !tutorial.IsTutorial && !Core.HasRaid;
}

[Children(typeof(RemoveSurvivorMovementModeSystem))]
public sealed partial class SurvivorMovementModeFeature : Feature;

public sealed class RemoveSurvivorMovementModeSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    // After a retry the next fight has begun within the same frame, and the guards can still be moved.
    protected override void ExecuteOnce() => ui.IsInSurvivorMovementMode &= core.IsCombat;
}
