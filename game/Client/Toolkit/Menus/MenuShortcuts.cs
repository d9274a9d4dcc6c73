namespace Wrenfield.Dunmarrow.Diorama;

// These behaviours are for buttons and animations that open or close a menu without a menu's behaviour around them.

public sealed class LoadNewMenues : DioramaBehaviour
{
    static IMenuService Menus => Singletons.MenuService;

    public void LoadBeaconNetwork() => Menus.OpenBeaconNetwork(true);

    public void LoadSubscription_Switch() => Menus.OpenSubscription_Switch(true);

    public void LoadNewSurvivorMenu() => Menus.OpenNewSurvivorMenu(true);

    public void LoadGalaxy_UI() => Menus.OpenGalaxy_UI(true);

    /// <summary>The menu is opened without an action, since none waits for the name here.</summary>
    public void LoadClaimPlayerDisplayName() =>
        Menus.OpenClaimPlayerDisplayName(ActionEntityId.Empty, true, asGlobalPopup: true);

    public void LoadLootCaseMenu() => Menus.OpenLoot_Case_Menu(true);
}

public sealed class QuestMenuBehaviour : DioramaBehaviour
{
    public void OpenQuestMenu() => Singletons.MenuService.OpenQuestMenu(true);

    public void CloseQuestMenu() => Singletons.MenuService.CloseQuestMenu(true);
}

/// <summary>Closes a menu, whatever lies on it.</summary>
public sealed class UnloadNewMenues : DioramaBehaviour
{
    public void UnloadRank_Menu() => ViewContexts.UI.Rank_MenuEntity?.IsDestroy = true;

    public void UnloadPlayer_Profile_PopUp() => ViewContexts.UI.Player_Profile_PopUpEntity?.IsDestroy = true;

    public void UnloadEmojiMenu() => ViewContexts.UI.EmojiMenuEntity?.IsDestroy = true;
}

public sealed class OpenEnemiesWikiPopUp : DioramaBehaviour
{
    /// <summary>The wiki opens at its start, whatever enemy is named.</summary>
    public void OpenWikiPopUp(string enemy) => Singletons.MenuService.OpenWiki_PopUp(true);
}
