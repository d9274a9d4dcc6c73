/*
 * Shows one survivor in the list before the night and turns a click into a command that flips
 * their guard duty. Setup runs through the listeners on the UI entity: the survivor info fills the
 * nested views and tells where the survivor is, the order places the view among its siblings, and
 * the assigned flag is mirrored. A click doesn't change the flag itself, which follows only when
 * the state reports it.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A survivor before the night. A click sends them on guard, or lets them sleep.</summary>
public sealed class NightPreparationAssignableSurvivorView
    : UISortedEntityStateView<NightPreparationAssignableSurvivorView>,
        IAllDragDropClickEvents,
        IAssignedSurvivorInfoStateListener,
        INightPreparationAssignableStateListener,
        IAssignedStateListener
{
    public DragDropClickEventHandler eventHandler = null!;
    public BoolViews isAssigned = new();

    /// <summary>Whoever is on a mission or in the sickbay can't stand guard. Builders leave their work for the night.</summary>
    public BoolViews isAway = new();
    public StringViews whereabouts = new();
    public SurvivorUI survivor = null!;
    public SurvivorStatInfoUI? survivorStatInfo;
    public CoreEntityStateView? survivorState;
    public AssignableSurvivorController? assignableSurvivorController;

    /// <summary>
    /// Place in the sorted list, as given by the assignable state. CompareTo reads nothing else.
    /// </summary>
    int order;

    public void HandlePointerClick(PointerEventData eventData)
    {
        // Somebody who is away gets a refusal whose key is built from whereabouts, such as
        // NoGuard_Recovering. Everybody else gets the opposite of the assigned flag now shown.
        if (isAway.Value)
            RefusalReason.Tell($"NoGuard_{whereabouts.Value}");
        else
            NewCommand().AddSetAvailabilityOfSurvivorForNightCommand(survivor.SurvivorId, !isAssigned.Value);
    }

    /// <summary>
    /// The drag and drop handlers stay empty because the interface demands them, while only the
    /// click has an effect here.
    /// </summary>
    public void HandleBeginDrag(PointerEventData eventData) { }

    public void HandleDrag(PointerEventData eventData) { }

    public void HandleEndDrag(PointerEventData eventData) { }

    public void HandleDrop(PointerEventData eventData) { }

    public override int CompareTo(NightPreparationAssignableSurvivorView other) => order.CompareTo(other.order);

    public void AssignedSurvivorInfoChanged(SurvivorId newSurvivorId)
    {
        // When Core has no entity for this survivor the method leaves early, and the views keep
        // what they showed.
        if (Core.TryGetEntityWithSurvivor(newSurvivorId) is not { } villager)
            return;
        survivor.SetUpForSurvivor(villager.id);
        survivorStatInfo?.SetUpForSurvivor(villager.ActiveSurvivor.Value);
        survivorState?.Setup(villager.id);
        // A villager without a status component counts as available.
        var status = villager.HasSurvivorStatus ? villager.SurvivorStatus.Value : SurvivorStatusType.Available;
        // The text and the flag below are decided separately. A survivor whose mission is finished
        // reads "Returned", yet still counts as away while the status is Mission, so a click is
        // refused with NoGuard_Returned.
        whereabouts.Value = HasReturned(villager) ? "Returned" : status.ToString();
        isAway.Value = status is SurvivorStatusType.Mission or SurvivorStatusType.Recovering;
    }

    public void AssignedSurvivorInfoRemoved() { }

    public void NightPreparationAssignableChanged(int newOrder)
    {
        // Stored before the sorting is updated, because the comparison reads this field.
        order = newOrder;
        UpdateSorting();
    }

    public void NightPreparationAssignableRemoved() { }

    public void IsAssignedChanged(bool newValue) => isAssigned.Value = newValue;

    protected override void OnWake()
    {
        base.OnWake();
        // The handler passes pointer events on to its target, so without this line clicks would
        // not arrive here.
        eventHandler.target = this;
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddAssignedSurvivorInfoStateListener(identifier, this);
        listener.AddNightPreparationAssignableStateListener(identifier, this);
        listener.AddAssignedStateListener(identifier, this);
    }

    /// <summary>Whether a mission is over, but the player hasn't welcomed the party yet.</summary>
    static bool HasReturned(CoreEntity villager) =>
        villager.HasOnMission
        && Core.TryGetEntityWithMission(villager.OnMission.MissionId) is { IsMissionFinished: true };

    /// <summary>
    /// The nested survivor UI must be set, while the stat info and the state view are optional and
    /// may be null.
    /// </summary>
    protected override void CleanUp()
    {
        Views.Clear(isAssigned, isAway, whereabouts);
        survivor.CleanUp();
        survivorStatInfo?.CleanUp();
        survivorState.TryClear();
    }
}
