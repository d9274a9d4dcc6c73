/*
 * Turns the state of one survivor place into view values for the details panel. The base class
 * resolves the assigned item and calls OnValidValueUpdated or OnInvalidValueUpdated, while the
 * listeners registered in SetUp report selection and the panel's slot states. The lock state and
 * the assigned survivor meet in UpdateUnassignedAndUnlockedSlot. It computes its result only when
 * called, so each change of isLocked or playerSurvivor has to be followed by a call.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A bed of the village in the survivor details.</summary>
public sealed class AssignableSurvivorDetailsView
    : AssignableSurvivorTemplateObjectView,
        ISelectedStateListener,
        IDetailsPanelVillageSurvivorStateListener,
        IDetailsPanelEmptySurvivorStateListener,
        IDetailsPanelAddSurvivorSlotStateListener
{
    public BoolViews isEmptySlot = new();
    public BoolViews isSelected = new();
    public BoolViews isAddSurvivorSlot = new();
    public MetaEntityIdViews playerSurvivor = new();
    public CoreEntityIdViews villageSurvivor = new();
    public BoolViews IsUnassignedAndUnlockedSlot = new();

    /// <summary>
    /// The slot update reads isLocked, so it runs after the base class has handled the change.
    /// </summary>
    public override void IsLockedChanged(bool newValue)
    {
        base.IsLockedChanged(newValue);
        UpdateUnassignedAndUnlockedSlot();
    }

    public void IsSelectedChanged(bool newValue) => isSelected.Value = newValue;

    /// <summary>
    /// Keeps just the entity id; the survivor and template ids of the event are not used here.
    /// </summary>
    public void DetailsPanelVillageSurvivorChanged(
        CoreEntityId newEntityId,
        SurvivorId newSurvivorId,
        TemplateId newTemplateId
    ) => villageSurvivor.Value = newEntityId;

    public void DetailsPanelVillageSurvivorRemoved() => villageSurvivor.Clear();

    public void DetailsPanelEmptySurvivorChanged(CoreEntityId newEntityId) => isEmptySlot.Value = true;

    public void DetailsPanelEmptySurvivorRemoved() => isEmptySlot.Value = false;

    public void IsDetailsPanelAddSurvivorSlotChanged(bool newValue) => isAddSurvivorSlot.Value = newValue;

    protected override TemplateId GetSurvivorTemplateId(MetaEntity survivor) => survivor.SurvivorTemplate.TemplateId;

    /// <summary>
    /// A survivor without an active villager in the village can give up the place at once. With
    /// one, the replace service decides.
    /// </summary>
    protected override bool FilterAssignable(MetaEntity survivor) =>
        Core.TryGetEntityWithActiveSurvivor(survivor.id) is not { } villager
        || Singletons.SurvivorReplaceService.CanBeReplaced(villager);

    protected override void OnValidValueUpdated(UIEntity item)
    {
        // Must be set before the update below, which tests playerSurvivor for emptiness.
        playerSurvivor.Value = item.DragDroppableMetaInfo.MetaEntityId;
        UpdateUnassignedAndUnlockedSlot();
    }

    protected override void OnInvalidValueUpdated()
    {
        playerSurvivor.Clear();
        UpdateUnassignedAndUnlockedSlot();
    }

    protected override void SetUp(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddSelectedStateListener(identifier, this);
        listener.AddDetailsPanelVillageSurvivorStateListener(identifier, this);
        listener.AddDetailsPanelEmptySurvivorStateListener(identifier, this);
        listener.AddDetailsPanelAddSurvivorSlotStateListener(identifier, this);
        UpdateUnassignedAndUnlockedSlot();
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(
            playerSurvivor,
            villageSurvivor,
            isSelected,
            isEmptySlot,
            isAddSurvivorSlot,
            IsUnassignedAndUnlockedSlot
        );
    }

    /// <summary>
    /// True only for an unlocked place without a survivor: unlocked and empty gives true, locked
    /// and empty gives false, unlocked and occupied gives false. The one result goes to both views.
    /// </summary>
    void UpdateUnassignedAndUnlockedSlot() =>
        isEmptySlot.Value = IsUnassignedAndUnlockedSlot.Value = !isLocked.Value && playerSurvivor.Value.IsEmpty();
}
