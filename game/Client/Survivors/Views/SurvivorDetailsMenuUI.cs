/*
 * Backs the survivor menu by turning entity events into view values and clicks into new actions.
 * Selection events write the id held by selectedSurvivorMetaEntityId, and EquipWeapon reads it
 * back later. Changes of assigned values and of village survivors both end in RefreshReplacement,
 * which updates the replace button and orders a change without costs by itself. A change with
 * costs waits until ReplaceSurvivor is called from elsewhere.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>All survivors of the account, the one who is looked at, and the changes to who lives in the village.</summary>
public sealed class SurvivorDetailsMenuUI
    : AnyEntityStateViewBase<UIEntityId>,
        ISurvivorDetailsItemAnyStateListener,
        ISelectedAnyStateListener,
        IReplaceSurvivorCostsContextStateListener,
        IAssignedValueEventListener,
        IDetailsPanelVillageSurvivorEventListener,
        IAssignSurvivorInfoAnyStateListener
{
    public Transform? menuItemsParent;
    public IntViews villageSurvivorCount = new();
    public BoolViews hasReplaceCosts = new();
    public CostsViews replaceCosts = new();
    public BoolViews haveSurvivorOnlyBeenAdded = new();
    public MetaEntityIdSurvivorView? selectedSurvivorMetaEntityId;
    public ReplaceSurvivorButton replaceSurvivorButton = new();

    protected override Transform UseAsParent => menuItemsParent ?? base.UseAsParent;

    /// <summary>
    /// True as long as at least one replace message action exists in the shared Action context, so
    /// the order counts as running until that entity is gone.
    /// </summary>
    static bool IsReplacementUnderWay =>
        DioramaContexts.SharedInstance.Action.GetGroup(ActionMatcher.ReplaceSurvivorMessageAction).count > 0;

    public void EquipWeapon()
    {
        // Survivors and weapons share the Selected mark in Meta, so the group asks for Weapon as
        // well. If either lookup finds nothing, no action is created.
        if (
            Meta.TryGetEntityWithId(selectedSurvivorMetaEntityId?.RawValue ?? MetaEntityId.Empty) is { } survivor
            && Meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.Selected, MetaMatcher.Weapon)).FirstOrDefault() is { } weapon
        )
            NewAction().AddSurvivorDetailsEquipWeaponToSurvivorAction(weapon.id, survivor.id);
    }

    public void CloseSurvivorDetails() => NewAction().IsCloseSurvivorDetailsAction = true;

    public void ReplaceSurvivor()
    {
        // Beds and items may change again before the first order has been carried out, and it must not be given twice.
        if (!IsReplacementUnderWay)
            replaceSurvivorButton.Click();
    }

    public void OnBackgroundClick()
    {
        // The empty id stands for selecting nothing. The count check keeps a background click from
        // creating an action when no drag item is selected.
        if (UI.GetGroup(UIMatcher.AllOf(UIMatcher.DragDroppableInfo, UIMatcher.Selected)).count > 0)
            NewAction().AddSelectDragDroppableInfoAction(UIEntityId.Empty);
    }

    public void IsSurvivorDetailsItemChanged(UIEntityId entityId, bool newValue)
    {
        if (newValue)
            ComponentChanged(entityId);
        else
            ComponentRemoved(entityId);
    }

    /// <summary>
    /// A deselection counts only if the view still holds that id. If survivor 2 is selected before
    /// survivor 1 is deselected, the view already holds 2 and the late event for 1 changes nothing.
    /// </summary>
    public void IsSelectedChanged(MetaEntityId entityId, bool newValue)
    {
        if (Alive(selectedSurvivorMetaEntityId) is not { } selected)
            return;

        // Weapons are selected in the same way as survivors. Deselecting one must not deselect the survivor.
        if (!newValue && selected.RawValue == entityId)
            selected.RawValue = MetaEntityId.Empty;
        else if (newValue && Meta.TryGetEntityWithId(entityId) is { HasSurvivorTemplate: true })
            selected.RawValue = entityId;
    }

    public void ReplaceSurvivorCostsChanged(Costs newValue) =>
        (replaceCosts.Value, hasReplaceCosts.Value) = (newValue, newValue != Costs.Empty);

    public void ReplaceSurvivorCostsRemoved() { }

    /// <summary>
    /// The ids are ignored because the replacement is worked out anew from the whole UI and Meta
    /// contexts.
    /// </summary>
    public void AssignedValueAddedOrRemoved(ICollection<UIEntityId> entityIds) => RefreshReplacement();

    public void DetailsPanelVillageSurvivorAddedOrRemoved(ICollection<UIEntityId> entityIds) => RefreshReplacement();

    /// <summary>
    /// Other entities can carry this info too, so the one marked as survivor details is picked out.
    /// The maximum is what gets shown; the minimum is unused.
    /// </summary>
    public void AssignSurvivorInfoChanged(UIEntityId entityId, int newMinAmount, int newMaxAmount)
    {
        if (UI.TryGetEntityWithId(entityId) is { IsSurvivorDetails: true })
            villageSurvivorCount.Value = newMaxAmount;
    }

    public void AssignSurvivorInfoRemoved(UIEntityId entityId) { }

    public override void Clear()
    {
        base.Clear();
        Views.ClearAllOf(this);
        Alive(selectedSurvivorMetaEntityId)?.Clear();
    }

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddSurvivorDetailsItemAnyStateListener(this);
        listener.AddSelectedAnyStateListener(this);
        listener.AddReplaceSurvivorCostsContextStateListener(this);
        listener.AddAssignedValueEventListener(this);
        listener.AddDetailsPanelVillageSurvivorEventListener(this);
        listener.AddAssignSurvivorInfoAnyStateListener(this);
    }

    /// <summary>Changing beds is free and happens at once. Who moves in costs gold, so that waits for the button.</summary>
    void RefreshReplacement()
    {
        var replacement = Singletons.SurvivorReplaceService;
        // The button must be refreshed first, since its EnabledViews value is read below to decide
        // whether the change may go ahead.
        replaceSurvivorButton.Refresh(replacement.GetAssignedSurvivor(UI, Meta));
        haveSurvivorOnlyBeenAdded.Value = replacement.HaveSurvivorOnlyBeenAdded(UI, Meta);
        // Empty costs mean nobody has to be paid for, so the button is clicked in code. This goes
        // through ReplaceSurvivor to keep its guard against a second order.
        if (replaceSurvivorButton.EnabledViews.Value && replacement.CalculateReplaceCosts(UI, Meta) == Costs.Empty)
            ReplaceSurvivor();
    }
}
