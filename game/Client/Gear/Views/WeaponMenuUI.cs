/*
 * Opens the weapon details from a menu with a button method for each listed type. The methods take
 * no argument and hand their fixed type to OpenWeaponDetails, which creates the action.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A button for each type of weapon.</summary>
public sealed class WeaponMenuUI : DioramaBehaviour
{
    public void OpenDetailsForMelee() => OpenWeaponDetails(WeaponType.Melee);

    public void OpenDetailsForPistol() => OpenWeaponDetails(WeaponType.Pistol);

    public void OpenDetailsForFlamethrower() => OpenWeaponDetails(WeaponType.Flamethrower);

    public void OpenDetailsForShotgun() => OpenWeaponDetails(WeaponType.Shotgun);

    public void OpenDetailsForSniper() => OpenWeaponDetails(WeaponType.Sniper);

    public void OpenDetailsForHeavy() => OpenWeaponDetails(WeaponType.Heavy);

    public void OpenDetailsForAssault() => OpenWeaponDetails(WeaponType.Assault);

    public void OpenDetailsForLauncher() => OpenWeaponDetails(WeaponType.Launcher);

    /// <summary>
    /// Code that already has a WeaponType can call this directly. The details do not open within
    /// the call; it only adds the request.
    /// </summary>
    [SceneIgnore]
    public void OpenWeaponDetails(WeaponType weaponType) =>
        NewAction().AddOpenWeaponDetailsForWeaponTypeAction(weaponType);
}
