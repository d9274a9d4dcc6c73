/*
 * Shows one weapon type in the category menu and whether it is selected. InitializeListener
 * subscribes to both states of one UI entity, and a new type passes through the WeaponType
 * property so that the item finds its place in the order. OnClick only requests the selection;
 * selectedViews waits for the state to report it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class WeaponDetailsCategoryMenuItemUI
    : UISortedEntityStateView<WeaponDetailsCategoryMenuItemUI>,
        IWeaponDetailsTypeCategoryMenuItemUIStateListener,
        IWeaponDetailsSelectedTypeCategoryMenuItemUIStateListener
{
    public StringViews weaponTypeViews = new();
    public BoolViews selectedViews = new();

    WeaponType weaponType;

    [SceneIgnore]
    public WeaponType WeaponType
    {
        get => weaponType;
        set
        {
            // UpdateSorting comes second because CompareTo works on this field.
            weaponType = value;
            UpdateSorting();
        }
    }

    public void OnClick() => NewAction().AddSelectWeaponDetailsCategoryItemAction(RawValue);

    /// <summary>
    /// A negative difference puts this item first, so a type with the number 1 stands before one
    /// with 4.
    /// </summary>
    public override int CompareTo(WeaponDetailsCategoryMenuItemUI other) => weaponType - other.weaponType;

    public void WeaponDetailsTypeCategoryMenuItemUIChanged(WeaponType newType)
    {
        WeaponType = newType;
        weaponTypeViews.Value = newType.ToString();
    }

    public void WeaponDetailsTypeCategoryMenuItemUIRemoved() => weaponTypeViews.Clear();

    public void IsWeaponDetailsSelectedTypeCategoryMenuItemUIChanged(bool newValue) => selectedViews.Value = newValue;

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddWeaponDetailsTypeCategoryMenuItemUIStateListener(identifier, this);
        listener.AddWeaponDetailsSelectedTypeCategoryMenuItemUIStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}
