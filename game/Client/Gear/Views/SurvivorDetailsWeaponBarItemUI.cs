/*
 * Shows one place of the weapon bar and handles clicks on it. Listening runs in two stages:
 * InitializeListener follows the UI entity, and the target it reports makes the MetaTargetId
 * setter follow a weapon in Meta. The weapon's callbacks then fill the views and the plain fields
 * that CompareTo sorts by. Clicks change nothing here directly, but send a command or an action.
 * CleanUp brings views, fields and weapon listeners back to their start.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
    public Template? draggedWeaponMould;
    public StringViews templateIdViews = new();
    public IntViews qualityViews = new();
    public BoolViews isEmptyViews = new();
    public BoolViews selectedViews = new();
    public BoolViews isEquippedByASurvivorViews = new();
    public StringViews survivorTemplateIdViews = new();
    public IntViews powerRatingViews = new();
    public BoolViews isBeingDraggedViews = new();
    public TriggerViews beginDragViews = new();
    public TriggerViews isDroppedViews = new();
    public BoolViews isEquippedBySelectedSurvivorViews = new();
    /// <summary>
    /// Read by CompareTo as well as shown, so a new value can change where the item belongs in the
    /// bar.
    /// </summary>
    public BoolViews canEquipWeapon = new();
    public StringViews weaponType = new();

    WeaponType weaponTypeValue;
    MetaEntityId metaTargetId;
    bool isEmpty;
    /// <summary>
    /// Starts at -1, so an item without a rating yet stands behind one rated 0 when the rest is
    /// equal. CompareTo swaps the sides to put the strongest first: an item rated 50 against one
    /// rated 30 compares 30 with 50, which is below zero, so 50 goes in front.
    /// </summary>
    int powerRating = -1;

    [SceneIgnore]
    public MetaEntityId MetaTargetId
    {
        get => metaTargetId;
        set
        {
            // Stored before the listeners are set, so that a callback which reads MetaTargetId
            // finds the new weapon.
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
            // The field must be set before UpdateSorting, since CompareTo reads the field and not
            // isEmptyViews.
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

    public void OnClick()
    {
        // An empty place has no weapon to select, so its click leads to the loot cases in the
        // shop.
        if (isEmptyViews.Value)
            OpenLootCasesShopMenu();
        else
            NewCommand().AddSelectMetaCommand(MetaTargetId);
    }

    public void OpenLootCasesShopMenu()
    {
        // Asks for the survivor info to close before it asks for the shop to open.
        NewAction().IsCloseSurvivorInfoAction = true;
        NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.LootCases);
    }

    public void OnDismantleClicked()
    {
        // An item without a target has nothing to dismantle, and the click is ignored.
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

    /// <summary>
    /// The empty id makes the setter drop the weapon's listeners.
    /// </summary>
    public void SurvivorDetailsWeaponBarItemTargetRemoved() => MetaTargetId = MetaEntityId.Empty;

    /// <summary>
    /// Keeps two copies in step: IsEmpty drives the sorting, and isEmptyViews decides what OnClick
    /// does.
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

    public void IsSelectedChanged(bool newValue)
    {
        selectedViews.Value = newValue;
        UpdateCanEquip();
    }

    /// <summary>
    /// Needs the wearer to be in Meta with a survivor template, since both are read without a null
    /// check.
    /// </summary>
    public void EquippedByChanged(MetaEntityId newValue)
    {
        isEquippedByASurvivorViews.Value = true;
        survivorTemplateIdViews.Value = Meta.GetEntityWithId(newValue).SurvivorTemplate.TemplateId.value;
    }

    public void EquippedByRemoved() => Views.Clear(isEquippedByASurvivorViews, survivorTemplateIdViews);

    public void TotalWeaponLevelChanged(int newValue) => qualityViews.Value = newValue;

    public void TotalWeaponLevelRemoved() => qualityViews.Clear();

    /// <summary>
    /// The cast cuts off the fraction, so 12.9 is shown and sorted as 12. The view is written
    /// first, then the setter sorts.
    /// </summary>
    public void MetaPowerRatingChanged(float newValue) => PowerRating = powerRatingViews.Value = (int)newValue;

    public void MetaPowerRatingRemoved()
    {
        powerRatingViews.Clear();
        // A removed rating counts as 0, not as the -1 of an item that has had none.
        PowerRating = 0;
    }

    public void WeaponTypeChanged(WeaponType newValue)
    {
        // The order matters: UpdateCanEquip reads weaponTypeValue, and UpdateSorting relies on the
        // canEquipWeapon it has just set.
        weaponTypeValue = newValue;
        weaponType.Value = newValue.ToString();
        UpdateCanEquip();
        UpdateSorting();
    }

    public void WeaponTypeRemoved() => Views.Clear(weaponType, canEquipWeapon);

    /// <summary>
    /// Compares the type with the one type that the selected survivor's balance allows. Without a
    /// selected survivor the answer is false.
    /// </summary>
    internal static bool CanEquipWeapon(WeaponType type) =>
        Singletons.SurvivorService.GetSelectedSurvivorTemplate(Meta) is { } survivor
        && Singletons.BalanceValuesProvider.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta.equippableWeaponType
            == type;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddSurvivorDetailsWeaponBarIsEquippedBySelectedSurvivorStateListener(identifier, this);
        listener.AddSurvivorDetailsWeaponBarEmptyItemStateListener(identifier, this);
        listener.AddSurvivorDetailsWeaponBarItemTargetStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        Views.ClearAllOf(this);
        // Goes through the setter to remove the weapon's listeners. The fields below are written
        // directly, which leaves out UpdateSorting.
        MetaTargetId = MetaEntityId.Empty;
        (weaponTypeValue, isEmpty, powerRating) = (WeaponType.Melee, false, -1);
    }

    /// <summary>
    /// Asks for the selected survivor anew at each call. It runs when the weapon's type, its
    /// selection or its equipped state changes.
    /// </summary>
    void UpdateCanEquip() => canEquipWeapon.Value = CanEquipWeapon(weaponTypeValue);

    /// <summary>
    /// A change from one weapon straight to another comes here without StopListeningToWeapon, hence
    /// Replace and not Add. Without a listener handle nothing is done.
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
    /// Must name the same six listeners as ListenToWeapon. One that is added there and left out
    /// here would go on reporting a weapon this item no longer shows.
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
