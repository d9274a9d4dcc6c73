namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Its content is a <see cref="WeaponDismantleUI"/>; it closes with the weapon that it asks about.</summary>
public sealed class Dismantle_PopUp : EmptyMenu<Dismantle_PopUpArgs>
{
    public override void GoBack() => Get<WeaponDismantleUI>()!.OnCancelClick();
}
