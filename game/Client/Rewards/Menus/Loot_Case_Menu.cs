using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Loot_Case_Menu : TitledMenu<Loot_Case_MenuArgs>
{
    /// <summary>
    /// The backdrop takes up to a second to load. Menus with a button that leads to the loot ask for it when they open.
    /// </summary>
    public static void LoadBackdrop() => Sprites.Preload("picture/loading");

    public void OnLootCaseClose()
    {
        if (UI.IsMissionMenu && Meta.IsActiveTutorialQuest)
            Menus.CloseMissionMenu(force: true);

        // The night's result was closed when the cases opened. Only its button could have begun the day, so this does
        // it.
        if (UI.HasStartDayInfo)
            NewAction().AddProceedWithDayAction(UI.StartDayInfo.Value, true);
    }

    /// <summary>The new menu goes between this one and whatever lies on it.</summary>
    public void OpenNewSurvivorMenu()
    {
        Menus.OpenNewSurvivorMenu(asGlobalPopup: true);
        if (MenuEntity is not { } lootCase || UI.NewSurvivorMenuEntity is not { } newcomer)
            return;

        if (UI.GetEntitiesWithUIMenuStackDependency(lootCase.id).FirstOrDefault() is { } above && above != newcomer)
            above.ReplaceUIMenuStackDependency(newcomer.id);
        newcomer.ReplaceUIMenuStackDependency(lootCase.id);
    }
}
