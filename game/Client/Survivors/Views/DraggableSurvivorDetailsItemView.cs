/*
 * Survivor card of the details list. It can be selected once its survivor is unlocked, and a tap
 * on a locked one explains where to get it. SetUp runs from Initialize for each new item, so it
 * resets isAssigned before subscribing.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DraggableSurvivorDetailsItemView : DraggableSurvivorTemplateView, IAssignedStateListener
{
    public BoolViews isAssigned = new();

    public void IsAssignedChanged(bool newValue) => isAssigned.Value = newValue;

    protected override bool FilterSelectable(MetaEntity survivor) =>
        survivor is { HasSurvivorTemplate: true, IsSurvivorUnlocked: true };

    protected override void HandleNotSelectableClick(MetaEntityId survivor)
    {
        // An empty or unknown id finds no entity, so no message appears.
        if (Meta.TryGetEntityWithId(survivor) is { IsSurvivorLocked: true } stranger)
            RefusalReason.Tell("text_get_survivors", Whereabouts.Describe(stranger.SurvivorTemplate.TemplateId));
    }

    protected override void SetUp(UIEntityId identifier, IListenerHandle listener)
    {
        isAssigned.Clear();
        // The guide looks for a card by the survivor on it.
        if (DragDroppables.MetaOf(identifier) is { } survivor)
            interactableUIHolder.SetEntityId(survivor.id);
        listener.AddAssignedStateListener(identifier, this);
    }
}
