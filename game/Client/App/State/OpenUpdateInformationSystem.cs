namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>After an update the player is told once what is new, unless he wants to hear no more of it.</summary>
public sealed class OpenUpdateInformationSystem(
    CoreContext core,
    IPlayerSettingsService settings,
    IMenuService menus,
    MenuTurns turns
) : UnaskedMenuSystem(turns, MenuTurn.Update)
{
    /// <summary>The version that was played last on this device.</summary>
    public const string PlayedVersionKey = "PlayedVersion";

    public override bool IsWaiting =>
        core.HasDate
        && !core.IsStrangerVillage
        && Turns.IsVillageFree
        && Preferences.GetString(PlayedVersionKey) != EngineApplication.Version;

    protected override void Open()
    {
        // Nothing is new to somebody who has just begun.
        var isUpdate = Preferences.Has(PlayedVersionKey);
        Preferences.SetString(PlayedVersionKey, EngineApplication.Version);
        if (isUpdate && settings.Get(settings.ShowUpdateInfoKey, true))
            menus.OpenUpdateInformationMenuAsChildOf(menus.HUD_Day, OpenMenuWithChildFlags.None);
    }
}
