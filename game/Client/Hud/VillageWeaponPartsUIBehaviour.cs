/*
 * Shows the village's weapon parts and the most it can store. The amounts come from the base
 * class's income listeners, for the resource given to the constructor.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class VillageWeaponPartsUIBehaviour() : VillageResourceUIBehaviour(ResourceType.WeaponParts)
{
    [SceneField]
    public FloatViews weaponPartsViews => Amount;

    [SceneField]
    public FloatViews maxWeaponPartsViews => Max;

    public void WeaponPartsChanged(int amount) => Amount.Value = amount;

    public void WeaponPartsRemoved() { }

    public void MaxWeaponPartsChanged(int amount) => Max.Value = amount;

    public void MaxWeaponPartsRemoved() { }
}
