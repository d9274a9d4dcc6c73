/*
 * Two group views list the survivors that can be assigned, one for the night and one for a
 * mission, each choosing its entities with a matcher. The night's group fills its list with
 * NightPreparationAssignableSurvivorView, which shows one survivor and sorts itself by the order
 * it is given. A click there sends a command, and the shown state changes when IsAssignedChanged
 * reports back.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightPreparationAssignableSurvivorsGroupView
    : UIEntityGroupStateView<NightPreparationAssignableSurvivorView>,
        INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener
{
    public Transform? parent;

    /// <summary>
    /// Without a parent of their own, the entries are placed under this view.
    /// </summary>
    protected override Transform UseAsParent => parent ?? Transform;

    /// <summary>
    /// Passes on the ids from GetEntityIds and not the ones reported.
    /// </summary>
    public void NightPreparationAssignableAssignedSurvivorInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<UIEntity> GetMatcher() =>
        UIMatcher.AllOf(UIMatcher.AssignedSurvivorInfo, UIMatcher.NightPreparationAssignable);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener>(this);
}

/// <summary>A survivor before the night. A click sends them on guard, or lets them sleep.</summary>
public sealed class NightPreparationAssignableSurvivorView
    : UISortedEntityStateView<NightPreparationAssignableSurvivorView>,
        IAssignedSurvivorInfoStateListener,
        INightPreparationAssignableStateListener,
        IAssignedStateListener
{
    public BoolViews isAssigned = new();
    public SurvivorUI survivor = null!;
    public SurvivorStatInfoUI? survivorStatInfo;
    public CoreEntityStateView? survivorState;

    int order;

    /// <summary>
    /// Asks for the opposite of what is shown. The flag isn't changed here, so until the answer
    /// comes a second click asks for the same again.
    /// </summary>
    public void OnClick() =>
        NewCommand().AddSetAvailabilityOfSurvivorForNightCommand(survivor.SurvivorId, !isAssigned.Value);

    /// <summary>
    /// Compares the orders received through NightPreparationAssignableChanged.
    /// </summary>
    public override int CompareTo(NightPreparationAssignableSurvivorView other) => order.CompareTo(other.order);

    public void AssignedSurvivorInfoChanged(SurvivorId newSurvivorId)
    {
        // Without an entity for this survivor nothing is set up, and the parts keep what they
        // showed.
        if (Core.TryGetEntityWithSurvivor(newSurvivorId) is not { } villager)
            return;
        survivor.SetUpForSurvivor(villager.id);
        // The parts need different keys: this one takes the survivor's id, the others the id of
        // the entity.
        survivorStatInfo?.SetUpForSurvivor(villager.ActiveSurvivor.Value);
        survivorState?.Setup(villager.id);
    }

    public void AssignedSurvivorInfoRemoved() { }

    public void NightPreparationAssignableChanged(int newOrder)
    {
        // Stored before the sorting, which reads it through CompareTo.
        order = newOrder;
        UpdateSorting();
    }

    public void NightPreparationAssignableRemoved() { }

    public void IsAssignedChanged(bool newValue) => isAssigned.Value = newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddAssignedSurvivorInfoStateListener(identifier, this);
        listener.AddNightPreparationAssignableStateListener(identifier, this);
        listener.AddAssignedStateListener(identifier, this);
    }

    /// <summary>
    /// Clears the flag and all the parts, so that the next entity shown here doesn't start with
    /// this survivor's data.
    /// </summary>
    protected override void CleanUp()
    {
        isAssigned.Clear();
        survivor.CleanUp();
        survivorStatInfo?.CleanUp();
        survivorState.TryClear();
    }
}

public sealed class MissionPreparationAssignableSurvivorsGroupView
    : UIEntityGroupStateView<AssignableSurvivorView>,
        IAssignedSurvivorInfoEventListener
{
    public Transform? parent;

    protected override Transform UseAsParent => parent ?? Transform;

    /// <summary>
    /// The listener reports on AssignedSurvivorInfo alone, which night entries carry too. The
    /// matcher also asks for MissionPreparationAssignable, which tells the two apart.
    /// </summary>
    public void AssignedSurvivorInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<UIEntity> GetMatcher() =>
        UIMatcher.AllOf(UIMatcher.AssignedSurvivorInfo, UIMatcher.MissionPreparationAssignable);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddAssignedSurvivorInfoEventListener(this);
}
