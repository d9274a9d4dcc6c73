namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Asks whether to take a weapon apart. Its content is a <see cref="WeaponDismantleUI"/>, and it closes with that
/// weapon.
/// </summary>
public sealed class Dismantle_PopUp : EmptyMenu<Dismantle_PopUpArgs>
{
    public override void GoBack() => Get<WeaponDismantleUI>()!.OnCancelClick();
}
