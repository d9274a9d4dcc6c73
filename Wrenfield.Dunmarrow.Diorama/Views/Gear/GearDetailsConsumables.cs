/*
 * Lists the consumables in stock and lets the player select one or drag it to a slot. Each child
 * gets its consumable from a UI entity, follows its amounts through ConsumableStock and sets the
 * filter of its nested upgrade list to the same kind. OnBeginDrag makes a copy that takes over the
 * drag; the slot below reads ConsumableEntityId from that copy. When the copy is destroyed, it
 * calls Dropped on the child it came from.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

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
    /// A child can't know this parent by itself, so it is handed over after setup. Null is allowed
    /// and makes OnBeginDrag use the canvas.
    /// </summary>
    protected override void AdjustStateViewAfterSetup(GearDetailsConsumableUI go) =>
        go.SetParentForDragInstance(draggedMouldParent);
}

/// <summary>A consumable in stock, with its upgrades. It can be chosen, or dragged to a slot.</summary>
public sealed class GearDetailsConsumableUI
    : UISortedEntityStateView<GearDetailsConsumableUI>,
        IGearDetailsConsumableStateListener,
        IGearDetailsSelectedConsumableStateListener,
        IGearDetailsConsumableMaxAmountUpgradesStateListener,
        IGearDetailsConsumableAlreadyUpgradedAmountStateListener
{
    public TriggerViews beginDragViews = new();
    public TriggerViews isDroppedViews = new();
    public BoolViews isBeingDraggedViews = new();
    public BoolViews isSelectedViews = new();
    public FloatViews maxUpgradeCountViews = new();
    public FloatViews alreadyUpgradedCountViews = new();
    public Template? draggedMould;
    public GearDetailsConsumableUpgradesUI? gearDetailsConsumableUpgradesUI;

    readonly ConsumableStock stock;
    Transform? draggedMouldParent;

    public GearDetailsConsumableUI() => stock = new(consumableClassViews, amountViews, maxAmountViews);

    public IntViews amountViews { get; } = new();
    public IntViews maxAmountViews { get; } = new();
    public StringViews consumableClassViews { get; } = new();
    public CoreEntityId ConsumableEntityId { get; private set; }

    /// <summary>
    /// Looked up from the current id at each use, so it is None while no consumable is set.
    /// </summary>
    ConsumableClass Kind => ConsumableStock.KindOf(ConsumableEntityId);

    public void OnClick() => NewAction().AddSelectGearDetailsConsumableAction(RawValue);

    public void OnBeginDrag(PointerEventData eventData)
    {
        // Without a template, or when it yields no copy, no drag begins and no view is changed.
        if (
            draggedMould?.Instantiate<GearDetailsDraggedConsumableUI>(
                draggedMouldParent ?? GetInParents<Canvas>()?.Transform
            )
            is not { } copy
        )
            return;

        // SetUp must come first, as it gives the copy its consumable and the callback. The direct
        // call of OnDrag then puts it under the pointer without waiting for the next movement.
        copy.SetUp(RawValue, Dropped);
        copy.OnDrag(eventData);
        // From here the copy is the dragged object: it has the handlers for moving and ending,
        // which this view lacks, and a slot looks for it here on a drop.
        eventData.Dragged = copy.SceneObject;
        beginDragViews.Trigger();
        isBeingDraggedViews.Value = true;
    }

    public void SetParentForDragInstance(Transform? parent) => draggedMouldParent = parent;

    /// <summary>
    /// Sorts by the numeric values of the enum, lowest first; two of the same kind compare as
    /// equal.
    /// </summary>
    public override int CompareTo(GearDetailsConsumableUI other) => Kind - other.Kind;

    public void GearDetailsConsumableChanged(CoreEntityId newCoreEntityId)
    {
        // The id is assigned inside the call, before Kind is read below. Set later, the upgrade
        // list would be filtered by the previous kind.
        stock.Follow(ConsumableEntityId = newCoreEntityId, listener!);
        Alive(gearDetailsConsumableUpgradesUI)?.ChangeConsumableClassFilter(Kind);
        UpdateSorting();
    }

    public void GearDetailsConsumableRemoved() => CleanUp();

    public void IsGearDetailsSelectedConsumableChanged(bool newValue) => isSelectedViews.Value = newValue;

    public void GearDetailsConsumableMaxAmountUpgradesChanged(int newValue) => maxUpgradeCountViews.Value = newValue;

    public void GearDetailsConsumableMaxAmountUpgradesRemoved() { }

    public void GearDetailsConsumableAlreadyUpgradedAmountChanged(int newValue) =>
        alreadyUpgradedCountViews.Value = newValue;

    public void GearDetailsConsumableAlreadyUpgradedAmountRemoved() { }

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddGearDetailsConsumableStateListener(identifier, this);
        listener.AddGearDetailsSelectedConsumableStateListener(identifier, this);
        listener.AddGearDetailsConsumableMaxAmountUpgradesStateListener(identifier, this);
        listener.AddGearDetailsConsumableAlreadyUpgradedAmountStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        stock.Stop(listener);
        // The two upgrade counts are cleared here because their Removed callbacks leave them as
        // they are.
        Views.Clear(isBeingDraggedViews, isSelectedViews, maxUpgradeCountViews, alreadyUpgradedCountViews);
        ConsumableEntityId = CoreEntityId.Empty;
    }

    /// <summary>
    /// Called from the OnDestroy of the copy, so it marks the end of a drag, whether or not a slot
    /// accepted it.
    /// </summary>
    void Dropped()
    {
        isDroppedViews.Trigger();
        isBeingDraggedViews.Value = false;
    }
}

/// <summary>The copy under the finger. It ends with the drag, wherever that is.</summary>
public sealed class GearDetailsDraggedConsumableUI : InterfaceElement, IPointerDrag, IPointerEndDrag
{
    public StringViews consumableClassViews = new();

    /// <summary>
    /// Null until SetUp has run; OnDestroy allows for that.
    /// </summary>
    Action? dropped;

    public CoreEntityId ConsumableEntityId { get; private set; }

    [SceneIgnore]
    public void SetUp(UIEntityId identifier, Action droppedDrag)
    {
        dropped = droppedDrag;
        // The id passed in is that of the UI entity, which must exist and carry the consumable;
        // the core id is read from it.
        ConsumableEntityId = UI.GetEntityWithId(identifier).GearDetailsConsumable.CoreEntityId;
        consumableClassViews.Value = ConsumableStock.KindOf(ConsumableEntityId).ToString();
        // Keeps the camera from moving along with the finger. OnDestroy turns this on again.
        Singletons.Camera?.EnableDrag = false;

        // The slot below it must get the drop.
        SceneObject.GetOrAdd<CanvasGroup>().BlocksRays = false;
        // A layout group on the parent would otherwise place the copy and override the position
        // set in OnDrag.
        RectTransform.IgnoresLayout = true;
    }

    public void OnDrag(PointerEventData pointer)
    {
        // The pointer is in screen coordinates, which the canvas converts to world ones. Without a
        // canvas the copy stays where it is.
        if (NearestCanvas is { } canvas)
            Transform.Position = canvas.RectTransform.ScreenToWorld(pointer.Position);
    }

    /// <summary>
    /// Only destroys the copy; the callback and the camera are left to OnDestroy, so a normal end
    /// and a closed menu take the same path.
    /// </summary>
    public void OnEndDrag(PointerEventData pointer) => Destroy(SceneObject);

    // Also when its menu closes in the middle of the drag.
    protected override void OnDestroy()
    {
        dropped?.Invoke();
        Singletons.Camera?.EnableDrag = true;
    }
}
