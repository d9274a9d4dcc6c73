namespace Wrenfield.Dunmarrow.Diorama;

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
