/*
 * Groups the stocked consumables of the gear details, and gives each item the place where its
 * dragged copy shall lie.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class GearDetailsConsumablesUI
    : UIEntityGroupStateView<GearDetailsConsumableUI>,
        IGearDetailsConsumableEventListener
{
    /// <summary>Where a dragged copy lies; without one, over all else of its canvas.</summary>
    public Transform? draggedMouldParent;

    public void GearDetailsConsumableAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.GearDetailsConsumable;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddGearDetailsConsumableEventListener(this);

    /// <summary>
    /// The parent is an object of this list's scene, so the item cannot know it and has to get it
    /// here, before its first drag.
    /// </summary>
    protected override void AdjustStateViewAfterSetup(GearDetailsConsumableUI go) =>
        go.SetParentForDragInstance(draggedMouldParent);
}
