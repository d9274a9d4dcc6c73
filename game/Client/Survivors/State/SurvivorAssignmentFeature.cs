/*
 * Covers three ways to place survivors: the details panel, the pop-up that asks for a worker, and
 * the swap of guards at night. For the pop-up, an entity with both the info and the pop-up flag
 * gets its empty slots and its menu, and a survivor put into one slot leaves any other. A drop on
 * a portrait becomes a swap command, and a further system ends the entity of the drag.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(SetAssignableSurvivorAssignmentSystem),
    typeof(CreateAssignedSurvivorInfosForAssignSurvivorInfoSystem),
    typeof(CreateAssignSurvivorUIForAssignSurvivorInfoSystem),
    typeof(EmptyAssignedSurvivorInfoWhenAssignedSurvivorInfoIsAddedForTheSameSurvivor),
    typeof(TrySwapAssignedSurvivorOnDropSystem),
    typeof(FlagAssignedSurvivorBeingDraggedInfoOnSurvivorDroppedActionSystem),
    typeof(FlagSurvivorDroppedOnAssignableInfoWithDestroySystem)
)]
public sealed partial class SurvivorAssignmentFeature : Feature;

/// <summary>
/// In the details panel, the picked survivor can be assigned if he is unlocked and not in the village yet.
/// </summary>
public sealed class SetAssignableSurvivorAssignmentSystem(UIContext ui, MetaContext meta, CoreContext core)
    : ChangeSystem(
        ui.CreateCollector(Picked.AddedOrRemoved()),
        meta.CreateCollector(
            MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked).AddedOrRemoved()
        ),
        core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.SurvivorStatus, CoreMatcher.ActiveSurvivor).AddedOrRemoved())
    )
{
    readonly IGroup<UIEntity> items = ui.GetGroup(UIMatcher.SurvivorDetailsItem);

    /// <summary>
    /// Serves both as the trigger and as the test for a single item, so the two can't drift apart.
    /// </summary>
    static IMatcher<UIEntity> Picked { get; } =
        UIMatcher
            .AllOf(UIMatcher.DragDroppableInfo, UIMatcher.DragDroppableMetaInfo, UIMatcher.Selected)
            .NoneOf(UIMatcher.Locked);

    protected override void ExecuteOnce()
    {
        // The flag is written for each item, not only the picked one, so an item that was
        // assignable before loses it as soon as the pick moves on.
        foreach (var item in items)
            item.IsAssignable =
                Picked.Matches(item)
                && meta.TryGetEntityWithId(item.DragDroppableMetaInfo.MetaEntityId)
                    is { HasSurvivorTemplate: true, IsSurvivorUnlocked: true } survivor
                && core.TryGetEntityWithActiveSurvivor(survivor.id) is null;
    }
}

public sealed class CreateAssignedSurvivorInfosForAssignSurvivorInfoSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.AssignSurvivorInfo, UIMatcher.AssignSurvivorPopUp))
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        // Slots that exist already are counted, so adding the info or the flag again fills up the
        // number instead of doubling it. With a MaxAmount of 3 and one live slot, two are created.
        // Slots marked for destruction don't count.
        var count = UI.GetEntitiesWithDependency(info.id)
            .ToArray()
            .Count(slot => slot is { HasAssignedSurvivorInfo: true, IsDestroy: false });
        for (; count < info.AssignSurvivorInfo.MaxAmount; count++)
        {
            var slot = UI.CreateEntity();
            // A new slot starts with the empty id, which stands for no survivor.
            slot.AddAssignedSurvivorInfo(SurvivorId.Empty);
            slot.AddDependency(info.id);
        }
    }
}

public sealed class CreateAssignSurvivorUIForAssignSurvivorInfoSystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.AllOf(UIMatcher.AssignSurvivorInfo, UIMatcher.AssignSurvivorPopUp))
{
    protected override void ExecuteOnEach(UIEntity info)
    {
        // Both the UI component and the menu depend on the info's entity, so destroying that
        // entity ends the whole pop-up.
        UI.ReplaceAssignSurvivorUI(info.id);
        UI.AssignSurvivorUIEntity!.ReplaceDependency(info.id);
        menus.OpenAssignBuilder_PopUp();
        // The menu's entity must exist as soon as the call above returns, or this line fails.
        UI.AssignBuilder_PopUpEntity!.ReplaceDependency(info.id);
    }
}

/// <summary>
/// Keeps a survivor in one slot at most: the slot that received him last keeps him, and others that
/// hold him are emptied.
/// </summary>
public sealed class EmptyAssignedSurvivorInfoWhenAssignedSurvivorInfoIsAddedForTheSameSurvivor(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.AssignedSurvivorInfo)
{
    protected override void ExecuteOnEach(UIEntity slot)
    {
        var survivor = slot.AssignedSurvivorInfo.SurvivorId;
        // Empty slots share the same id. Without this return they would be taken for slots of one
        // survivor.
        if (survivor.IsEmpty())
            return;

        foreach (var other in UI.GetEntitiesWithAssignedSurvivorInfo(survivor))
        {
            if (other != slot)
                other.ReplaceAssignedSurvivorInfo(SurvivorId.Empty);
        }
    }
}

/// <summary>At night, a guard who is dropped on another's portrait changes places with them.</summary>
public sealed class TrySwapAssignedSurvivorOnDropSystem(
    UIContext ui,
    CoreContext core,
    CommandContext commands,
    ISurvivorSpotMovementService movement
) : UIAddedSystem(ui, UIMatcher.SurvivorDroppedOnPanelInfo)
{
    protected override void ExecuteOnEach(UIEntity drop)
    {
        var shown = Available(drop.SurvivorDroppedOnPanelInfo.PanelSurvivorId);
        var dragged = Available(drop.SurvivorDroppedOnPanelInfo.DraggedSurvivorId);
        // Both must be available, be different survivors and stand on a spot, otherwise the drop
        // is ignored. Here "from" is the spot of the survivor whose portrait was hit, and "to"
        // that of the dragged one.
        if (
            shown is null
            || dragged is null
            || shown == dragged
            || core.SpotOf(shown) is not { } from
            || core.SpotOf(dragged) is not { } to
        )
            return;

        commands
            .CreateEntity()
            .AddSwapSurvivorsCommand(from.SurvivorSpot.SpotId, to.SurvivorSpot.SpotId, movement.HasMoveDelay());
        // Spots and survivors can each be selected, so all four are checked after the swap is
        // ordered.
        foreach (var entity in (CoreEntity[])[from, to, shown, dragged])
        {
            if (entity.IsSelected)
                commands.CreateEntity().AddDeselectCommand(entity.id);
        }
    }

    /// <summary>
    /// Gives null for an unknown id, a survivor without a status, and a status other than
    /// Available, so the caller needs only one test.
    /// </summary>
    CoreEntity? Available(SurvivorId id) =>
        core.TryGetEntityWithSurvivor(id)
            is { HasSurvivorStatus: true, SurvivorStatus.Value: SurvivorStatusType.Available } survivor
            ? survivor
            : null;
}

public sealed class FlagAssignedSurvivorBeingDraggedInfoOnSurvivorDroppedActionSystem(UIContext ui)
    : UIAddedSystem(ui, UIMatcher.SurvivorDroppedAction)
{
    protected override void ExecuteOnEach(UIEntity drop) =>
        UI.TryGetEntityWithAssignedSurvivorBeingDraggedInfo(drop.SurvivorDroppedAction.SurvivorId)?.IsDestroy = true;
}

public sealed class FlagSurvivorDroppedOnAssignableInfoWithDestroySystem(UIContext ui)
    : UIOneShotSystem(ui, UIMatcher.SurvivorDroppedOnAssignableInfo);
