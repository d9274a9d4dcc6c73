/*
 * Holds the views for choosing survivors before a night or a mission, and for showing a guard's
 * weapon. The two group views each match a set of UI entities and keep a view for each, reading
 * the whole group again whenever it changes. A survivor's view fills itself from the listeners on
 * its UI entity and sends a command on a click. The weapon view stands apart from these and
 * follows what the guard's survivor has equipped.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The list of survivors for the night. The base class creates the views, and this class says which
/// entities belong, what to listen to and where the views go.
/// </summary>
public sealed class NightPreparationAssignableSurvivorsGroupView
    : UIEntityGroupStateView<NightPreparationAssignableSurvivorView>,
        INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener
{
    public Transform? parent;

    protected override Transform UseAsParent => parent ?? base.UseAsParent;

    /// <summary>
    /// The ids passed in are not used. GetEntityIds gives the full group, so the list is brought up
    /// to date in one go.
    /// </summary>
    public void NightPreparationAssignableAssignedSurvivorInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.AssignedSurvivorInfo;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener>(this);
}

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
    public SurvivorUI survivor = null!;
    public SurvivorStatInfoUI? survivorStatInfo;
    public CoreEntityStateView? survivorState;
    public AssignableSurvivorController? assignableSurvivorController;

    /// <summary>
    /// Sort key from the assignable state, and the only thing CompareTo looks at.
    /// </summary>
    int order;

    /// <summary>
    /// Sends the opposite of the flag now shown and leaves the flag alone. It changes only when
    /// IsAssignedChanged reports the new state.
    /// </summary>
    public void HandlePointerClick(PointerEventData eventData) =>
        NewCommand().AddSetAvailabilityOfSurvivorForNightCommand(survivor.SurvivorId, !isAssigned.Value);

    public void HandleBeginDrag(PointerEventData eventData) { }

    public void HandleDrag(PointerEventData eventData) { }

    public void HandleEndDrag(PointerEventData eventData) { }

    public void HandleDrop(PointerEventData eventData) { }

    public override int CompareTo(NightPreparationAssignableSurvivorView other) => order.CompareTo(other.order);

    public void AssignedSurvivorInfoChanged(SurvivorId newSurvivorId)
    {
        // A survivor without an entity in Core is skipped, and the nested views keep their
        // content.
        if (Core.TryGetEntityWithSurvivor(newSurvivorId) is not { } villager)
            return;
        survivor.SetUpForSurvivor(villager.id);
        // The stat info is set up by the survivor's own id, while the views around it take the id
        // of the villager's entity.
        survivorStatInfo?.SetUpForSurvivor(villager.ActiveSurvivor.Value);
        survivorState?.Setup(villager.id);
    }

    public void AssignedSurvivorInfoRemoved() { }

    public void NightPreparationAssignableChanged(int newOrder)
    {
        // Has to be set before UpdateSorting, which would otherwise compare by the old place.
        order = newOrder;
        UpdateSorting();
    }

    public void NightPreparationAssignableRemoved() { }

    public void IsAssignedChanged(bool newValue) => isAssigned.Value = newValue;

    protected override void OnWake()
    {
        base.OnWake();
        // Makes this view the receiver of the handler's pointer events, of which only the click
        // does anything.
        eventHandler.target = this;
    }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        // All three listeners hang on the same UI entity, and between them they deliver the
        // survivor, the place in the list and the assigned flag.
        listener.AddAssignedSurvivorInfoStateListener(identifier, this);
        listener.AddNightPreparationAssignableStateListener(identifier, this);
        listener.AddAssignedStateListener(identifier, this);
    }

    /// <summary>
    /// Empties the nested views too, so that nothing of this survivor remains in them. Only the
    /// survivor UI is required, the other two may be missing.
    /// </summary>
    protected override void CleanUp()
    {
        isAssigned.Clear();
        survivor.CleanUp();
        survivorStatInfo?.CleanUp();
        survivorState.TryClear();
    }
}

/// <summary>
/// The list of survivors for a mission, built in the same way but with its own kind of view.
/// </summary>
public sealed class MissionPreparationAssignableSurvivorsGroupView
    : UIEntityGroupStateView<AssignableSurvivorView>,
        IAssignedSurvivorInfoEventListener
{
    public Transform? parent;

    protected override Transform UseAsParent => parent ?? base.UseAsParent;

    public void AssignedSurvivorInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    /// <summary>
    /// Survivor info alone is not enough: an entity must also be marked as assignable to a mission,
    /// or it gets no view.
    /// </summary>
    protected override IMatcher<UIEntity> GetMatcher() =>
        UIMatcher.AllOf(UIMatcher.AssignedSurvivorInfo, UIMatcher.MissionPreparationAssignable);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddAssignedSurvivorInfoEventListener(this);
}

/// <summary>What a guard fights with, and how far it reaches.</summary>
public sealed class GuardWeaponView : CoreEntityStateView, IEquippedByTargetListener
{
    public StringViews weaponTemplateId = new();
    public IntViews range = new();

    public void EquippedByAdded(MetaEntityId entityId, MetaEquippedByComponent component)
    {
        // The id belongs to the weapon's entity in Meta, not to the guard or the survivor.
        var weapon = Meta.GetEntityWithId(entityId);
        weaponTemplateId.Value = weapon.WeaponTemplate.Value.value;
        // Multiplies before rounding to a whole number, so that a fractional range stat isn't lost
        // early.
        range.Value = Maths.ToInt(
            Singletons.Client!.WeaponStatsService.StatsOf(weapon, Meta).range * WeaponComparison.RangePerCell
        );
    }

    // Does nothing, since the next weapon follows at once.
    public void EquippedByRemoved(MetaEntityId entityId, MetaEquippedByComponent component) { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // The listener needs the survivor's id, which is taken from the guard's entity. If the
        // entity is missing or has no active survivor, no listener is added and no weapon is
        // shown.
        if (Core.TryGetEntityWithId(identifier) is { HasActiveSurvivor: true } guard)
            listener.AddEquippedByTargetListener(guard.ActiveSurvivor.Value, this);
    }

    /// <summary>
    /// Clears the views of this object as a whole, so they aren't listed here by name.
    /// </summary>
    protected override void CleanUp() => Views.ClearAllOf(this);
}
