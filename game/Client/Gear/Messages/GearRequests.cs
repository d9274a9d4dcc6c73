/*
 * Carries the data of the requests to dismantle, upgrade and equip a weapon; the last also names
 * the survivor, by template and not by entity id.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class DismantleWeaponMessageArgs
{
    public WeaponId weaponId;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class UpgradeWeaponMessageArgs
{
    public WeaponId weaponId;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class EquipWeaponMessageArgs
{
    public WeaponId weaponId;
    public TemplateId survivorTemplateId;
}
