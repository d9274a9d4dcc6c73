/*
 * Runs the weapon bar from its list of items to the drop of a weapon on the selected survivor. The
 * bar gives its entities to the base class, and each item follows its own entity to a weapon in
 * Meta and then that weapon's state. WeaponDrag either scrolls the bar or selects the weapon and
 * starts a DraggedWeaponUI. The drop area finds that component again through the pointer.
 * Selecting, dismantling and equipping are sent as commands or actions and not carried out here.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorDetailsWeaponBarUI
    : UIEntityGenericScrollSnapGroupStateView<SurvivorDetailsWeaponBarItemUI>,
        ISurvivorDetailsWeaponBarItemEventListener,
        ISurvivorDetailsWeaponBarItemIndexEventListener,
        ISurvivorDetailsWeaponBarWeaponIsDragContextStateListener
{
    public BoolViews weaponFromWeaponBarIsDragViews = new();
    public Transform? menuItemsUIParent;

    /// <summary>
    /// The base class's parent serves when menuItemsUIParent is null.
    /// </summary>
    protected override Transform UseAsParent => menuItemsUIParent ?? base.UseAsParent;

    /// <summary>
    /// Answers with the id -1 when no item has this index, so callers get an id in either case.
    /// </summary>
    public override UIEntityId RequireEntityIdForIndex(int index) =>
        UI.TryGetEntityWithSurvivorDetailsWeaponBarItemIndex(index)?.id ?? new(-1);

    public void SurvivorDetailsWeaponBarItemAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    /// <summary>
    /// The ids are not used: a changed index can shift the order, so the views are built anew.
    /// </summary>
    public void SurvivorDetailsWeaponBarItemIndexAddedOrRemoved(ICollection<UIEntityId> entityIds) => RecreateViews();

    public void IsSurvivorDetailsWeaponBarWeaponIsDragChanged(bool newValue) =>
        weaponFromWeaponBarIsDragViews.Value = newValue;

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.SurvivorDetailsWeaponBarItem;

    protected override void InitializeListener(IListenerHandle listener)
    {
        // Starts from a cleared state, before the context listener can report a drag.
        weaponFromWeaponBarIsDragViews.Clear();
        listener.AddSurvivorDetailsWeaponBarItemEventListener(this);
        listener.AddSurvivorDetailsWeaponBarItemIndexEventListener(this);
        listener.AddSurvivorDetailsWeaponBarWeaponIsDragContextStateListener(this);
    }
}

/// <summary>A weapon of the bar, or an empty place that leads to where weapons are found.</summary>
public sealed class SurvivorDetailsWeaponBarItemUI
    : UISortedEntityStateView<SurvivorDetailsWeaponBarItemUI>,
        ISurvivorDetailsWeaponBarIsEquippedBySelectedSurvivorStateListener,
        ISurvivorDetailsWeaponBarEmptyItemStateListener,
        ISurvivorDetailsWeaponBarItemTargetStateListener,
        IWeaponTemplateStateListener,
        Listener.Meta.ISelectedStateListener,
        IEquippedByStateListener,
        ITotalWeaponLevelStateListener,
        IMetaPowerRatingStateListener,
        IWeaponTypeStateListener
{
    /// <summary>
    /// The template from which WeaponDrag has the dragged weapon made.
    /// </summary>
    public Template? draggedWeaponMould;
    public StringViews templateIdViews = new();
    public IntViews qualityViews = new();
    public BoolViews isEmptyViews = new();
    public BoolViews selectedViews = new();
    public BoolViews isEquippedByASurvivorViews = new();
    public StringViews survivorTemplateIdViews = new();
    public IntViews powerRatingViews = new();
    /// <summary>
    /// Written by WeaponDrag and not by this class: set when the weapon is lifted, cleared when it
    /// is dropped.
    /// </summary>
    public BoolViews isBeingDraggedViews = new();
    public TriggerViews beginDragViews = new();
    public TriggerViews isDroppedViews = new();
    public BoolViews isEquippedBySelectedSurvivorViews = new();
    public BoolViews canEquipWeapon = new();
    public StringViews weaponType = new();

    WeaponType weaponTypeValue;
    MetaEntityId metaTargetId;
    bool isEmpty;
    /// <summary>
    /// The last of CompareTo's three keys, after emptiness and fitness for the survivor. A usable
    /// weapon rated 10 therefore stands before an unusable one rated 90. The -1 puts an item still
    /// without a rating behind its equals.
    /// </summary>
    int powerRating = -1;

    [SceneIgnore]
    public MetaEntityId MetaTargetId
    {
        get => metaTargetId;
        // Setting the target also moves the listeners, so metaTargetId should not be written
        // directly when the weapon changes.
        set
        {
            metaTargetId = value;
            if (value.IsEmpty())
                StopListeningToWeapon();
            else
                ListenToWeapon(value);
        }
    }

    [SceneIgnore]
    public bool IsEmpty
    {
        get => isEmpty;
        set
        {
            // Written before UpdateSorting, because CompareTo works on this field.
            isEmpty = value;
            UpdateSorting();
        }
    }

    [SceneIgnore]
    public int PowerRating
    {
        get => powerRating;
        set
        {
            powerRating = value;
            UpdateSorting();
        }
    }

    /// <summary>
    /// Also called by WeaponDrag, so that lifting a weapon selects it.
    /// </summary>
    public void OnClick()
    {
        if (isEmptyViews.Value)
            OpenLootCasesShopMenu();
        else
            NewCommand().AddSelectMetaCommand(MetaTargetId);
    }

    public void OpenLootCasesShopMenu()
    {
        // The survivor info is asked to close first, then the shop to open.
        NewAction().IsCloseSurvivorInfoAction = true;
        NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.LootCases);
    }

    public void OnDismantleClicked()
    {
        // Guards against a place that holds no weapon.
        if (!MetaTargetId.IsEmpty())
            NewAction().AddDismantleWeaponAction(MetaTargetId);
    }

    /// <summary>Does nothing, since <see cref="WeaponDrag"/> lifts the weapon.</summary>
    public void OnBeginDrag() { }

    /// <summary>As the bar lists them: first what the survivor can use, the strongest in front, and empty places last.</summary>
    public override int CompareTo(SurvivorDetailsWeaponBarItemUI other) =>
        (isEmpty, other.canEquipWeapon.Value, other.powerRating).CompareTo(
            (other.isEmpty, canEquipWeapon.Value, powerRating)
        );

    public void SurvivorDetailsWeaponBarItemTargetChanged(MetaEntityId newTarget) => MetaTargetId = newTarget;

    public void SurvivorDetailsWeaponBarItemTargetRemoved() => MetaTargetId = MetaEntityId.Empty;

    /// <summary>
    /// The field serves CompareTo and the view serves OnClick, so both have to be set.
    /// </summary>
    public void IsSurvivorDetailsWeaponBarEmptyItemChanged(bool newValue)
    {
        IsEmpty = newValue;
        isEmptyViews.Value = newValue;
    }

    public void IsSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivorChanged(bool newValue)
    {
        isEquippedBySelectedSurvivorViews.Value = newValue;
        UpdateCanEquip();
    }

    public void WeaponTemplateChanged(TemplateId newValue) => templateIdViews.Value = newValue.value;

    public void WeaponTemplateRemoved() => templateIdViews.Clear();

    /// <summary>
    /// Selection is also taken as an occasion to judge anew whether the selected survivor can use
    /// the weapon.
    /// </summary>
    public void IsSelectedChanged(bool newValue)
    {
        selectedViews.Value = newValue;
        UpdateCanEquip();
    }

    public void EquippedByChanged(MetaEntityId newValue)
    {
        isEquippedByASurvivorViews.Value = true;
        // Goes from the wearer's id to its entity and on to its template. The wearer must
        // therefore exist in Meta.
        survivorTemplateIdViews.Value = Meta.GetEntityWithId(newValue).SurvivorTemplate.TemplateId.value;
    }

    public void EquippedByRemoved() => Views.Clear(isEquippedByASurvivorViews, survivorTemplateIdViews);

    public void TotalWeaponLevelChanged(int newValue) => qualityViews.Value = newValue;

    public void TotalWeaponLevelRemoved() => qualityViews.Clear();

    /// <summary>
    /// Drops the fraction, so 99.9 becomes 99 in the view and in the sorting alike.
    /// </summary>
    public void MetaPowerRatingChanged(float newValue) => PowerRating = powerRatingViews.Value = (int)newValue;

    public void MetaPowerRatingRemoved()
    {
        powerRatingViews.Clear();
        // Sorts the item as rated 0, through the setter, so that its place is updated.
        PowerRating = 0;
    }

    public void WeaponTypeChanged(WeaponType newValue)
    {
        // Type first, then fitness, then sorting: each step uses the result of the one before.
        weaponTypeValue = newValue;
        weaponType.Value = newValue.ToString();
        UpdateCanEquip();
        UpdateSorting();
    }

    public void WeaponTypeRemoved() => Views.Clear(weaponType, canEquipWeapon);

    /// <summary>
    /// True when a survivor is selected and the balance gives it exactly this weapon type.
    /// </summary>
    internal static bool CanEquipWeapon(WeaponType type) =>
        Singletons.SurvivorService.GetSelectedSurvivorTemplate(Meta) is { } survivor
        && Singletons.BalanceValuesProvider.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta.equippableWeaponType
            == type;

    /// <summary>
    /// Follows the UI entity alone. The weapon's listeners are added later, once the target is
    /// reported.
    /// </summary>
    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivorStateListener(identifier, this);
        listener.AddSurvivorDetailsWeaponBarEmptyItemStateListener(identifier, this);
        listener.AddSurvivorDetailsWeaponBarItemTargetStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.ClearAllOf(this);
        // The setter removes the weapon's listeners. The plain fields are reset after it without a
        // call to UpdateSorting.
        MetaTargetId = MetaEntityId.Empty;
        (weaponTypeValue, isEmpty, powerRating) = (WeaponType.Melee, false, -1);
    }

    void UpdateCanEquip() => canEquipWeapon.Value = CanEquipWeapon(weaponTypeValue);

    /// <summary>
    /// Replaces and does not add, since a new target may follow another without an empty id between
    /// them.
    /// </summary>
    void ListenToWeapon(MetaEntityId weapon)
    {
        listener?.ReplaceWeaponTemplateStateListener(weapon, this);
        listener?.ReplaceSelectedStateListener(weapon, this);
        listener?.ReplaceEquippedByStateListener(weapon, this);
        listener?.ReplaceTotalWeaponLevelStateListener(weapon, this);
        listener?.ReplaceMetaPowerRatingStateListener(weapon, this);
        listener?.ReplaceWeaponTypeStateListener(weapon, this);
    }

    /// <summary>
    /// The counterpart of ListenToWeapon: a listener added to one list belongs in the other as
    /// well.
    /// </summary>
    void StopListeningToWeapon()
    {
        listener?.TryRemoveWeaponTemplateStateListener();
        listener?.TryRemoveListener(typeof(Listener.Meta.ISelectedStateListener));
        listener?.TryRemoveEquippedByStateListener();
        listener?.TryRemoveTotalWeaponLevelStateListener();
        listener?.TryRemoveMetaPowerRatingStateListener();
        listener?.TryRemoveWeaponTypeStateListener();
    }
}

/// <summary>Lifts a weapon out of the bar. A drag along the bar scrolls it.</summary>
public sealed class WeaponDrag : InterfaceElement, IPointerBeginDrag, IPointerDrag
{
    /// <summary>
    /// The item whose weapon is lifted. With none set, a drag can still scroll the bar.
    /// </summary>
    public SurvivorDetailsWeaponBarItemUI? item;

    public void OnBeginDrag(PointerEventData pointer)
    {
        // The way from press to pointer decides the gesture. At 30 across and 10 down the bar
        // scrolls, at 10 across and 30 down the weapon is lifted, and at 20 and 20 it is lifted
        // too, since only a greater sideways part scrolls.
        var way = pointer.Position - pointer.PressPosition;
        if (item is null || item.MetaTargetId.IsEmpty() || Math.Abs(way.X) > Math.Abs(way.Y))
        {
            // Outside a ScrollRect there is nothing to scroll, and the gesture is dropped.
            if (GetInParents<ScrollRect>() is not { } bar)
                return;
            bar.OnBeginDrag(pointer);
            // Makes the bar the dragged object in place of this element. The drop area looks for
            // its weapon on that object.
            pointer.Dragged = bar.SceneObject;
            return;
        }

        // It is then the weapon that the panel beside the bar compares, as after a click.
        item.OnClick();
        // Dropped is handed over as a callback, and it undoes the dragged state set below. The
        // item itself stays in the bar.
        DragLayer.TakeOver<DraggedWeaponUI>(pointer, item.draggedWeaponMould).SetUp(item.MetaTargetId, Dropped);
        item.isBeingDraggedViews.Value = true;
        item.beginDragViews.Trigger();
        NewAction().IsSurvivorDetailsWeaponBarBeginDragAction = true;
    }

    /// <summary>
    /// Nothing is left to do here, since OnBeginDrag has handed the gesture to the bar or to the
    /// DragLayer.
    /// </summary>
    public void OnDrag(PointerEventData pointer) { }

    /// <summary>
    /// Pairs with the lifting branch of OnBeginDrag. The end action is sent even without an item,
    /// so that the begin action does not stay unanswered.
    /// </summary>
    void Dropped()
    {
        item?.isBeingDraggedViews.Clear();
        item?.isDroppedViews.Trigger();
        NewAction().IsSurvivorDetailsWeaponBarEndDragAction = true;
    }
}

/// <summary>A weapon that is dropped here goes to the chosen survivor.</summary>
public sealed class SurvivorDetailsWeaponDragDropAreaUI : InterfaceElement, IPointerDrop, IPointerEnter, IPointerExit
{
    public TriggerViews onDropViews = new();
    public TriggerViews onEnterViews = new();
    public TriggerViews onExitViews = new();

    /// <summary>
    /// Does nothing unless there is both a dragged weapon and a selected survivor, as the action
    /// needs the ids of the two.
    /// </summary>
    public void OnDrop(PointerEventData eventData)
    {
        if (DraggedWeapon(eventData) is not { } weapon || SelectedSurvivor is not { } survivor)
            return;

        NewAction().AddSurvivorDetailsEquipWeaponToSurvivorAction(weapon.WeaponEntityId, survivor.id);
        onDropViews.Trigger();
    }

    public void OnPointerEnter(PointerEventData eventData)
    {
        if (DraggedWeapon(eventData) is not { } weapon || SelectedSurvivor is not { } survivor)
            return;

        // The dragged weapon makes the comparison itself. This area only tells it for which
        // survivor.
        weapon.EnableContextCompareForSurvivor(survivor.id);
        onEnterViews.Trigger();
    }

    public void OnPointerExit(PointerEventData eventData)
    {
        if (DraggedWeapon(eventData) is not { } weapon)
            return;

        // Falls back to the empty id when no survivor is selected any more, so that the comparison
        // still ends.
        weapon.DisableContextCompareForSurvivor(SelectedSurvivor?.id ?? MetaEntityId.Empty);
        onExitViews.Trigger();
    }

    /// <summary>
    /// Clears the three triggers each time the area is enabled.
    /// </summary>
    protected override void OnEnable() => Views.Clear(onDropViews, onEnterViews, onExitViews);

    /// <summary>
    /// Looked up at each use and not stored, so a drop goes to the survivor selected at that
    /// moment.
    /// </summary>
    static MetaEntity? SelectedSurvivor => Singletons.SurvivorService.GetSelectedSurvivorTemplate(Meta);

    /// <summary>
    /// A drag without a DraggedWeaponUI gives null, and the three handlers then return early.
    /// </summary>
    static DraggedWeaponUI? DraggedWeapon(PointerEventData pointer) => Alive(pointer.Dragged)?.Get<DraggedWeaponUI>();
}
