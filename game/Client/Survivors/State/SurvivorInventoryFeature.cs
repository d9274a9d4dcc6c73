namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(SwapToBeRemovedSurvivorOnDropOnAssignableSystem),
    typeof(KeepSurvivorAssignedWhenNotDroppedInAPanelSpotSystem)
)]
public sealed partial class SurvivorInventoryFeature : Feature;

/// <summary>A filled slot takes the dropped survivor at once; an empty one waits for the action that its view has queued.</summary>
public sealed class SwapToBeRemovedSurvivorOnDropOnAssignableSystem(UIContext ui, CoreContext core)
    : UIAddedSystem(ui, UIMatcher.SurvivorDroppedOnAssignableInfo)
{
    protected override void ExecuteOnEach(UIEntity entity)
    {
        var drop = entity.SurvivorDroppedOnAssignableInfo;
        if (
            UI.TryGetEntityWithSurvivorBeingDraggedInfo(drop.TouchId) is { IsAssignable: true } drag
            && core.TryGetEntityWithSurvivor(drop.AssignedSurvivorId) is not null
        )
            UI.TryGetEntityWithId(drop.AssignableEntityId)
                ?.ReplaceAssignedSurvivorInfo(drag.SurvivorBeingDraggedInfo.SurvivorId);
    }
}

public sealed class KeepSurvivorAssignedWhenNotDroppedInAPanelSpotSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.SurvivorDroppedAction)
{
    protected override void ExecuteOnEach(UIEntity drop)
    {
        var survivor = drop.SurvivorDroppedAction.SurvivorId;

        // The slot on which the survivor was dropped may have taken him already.
        if (
            UI.TryGetEntityWithAssignedSurvivorBeingDraggedInfo(survivor) is { } drag
            && UI.GetEntitiesWithAssignedSurvivorInfo(survivor).Count == 0
        )
            UI.TryGetEntityWithId(drag.AssignedSurvivorBeingDraggedInfo.AssignableEntityId)
                ?.ReplaceAssignedSurvivorInfo(survivor);
    }
}
