/*
 * Decides from the current Core and UI state which village displays are open, and opens or closes
 * each to match. The collectors only say when to look: each run works out the conditions anew, so
 * nothing depends on which change came first. They also watch the HUD flags themselves, so a
 * display opened or closed elsewhere leads to another check.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(VillageUISystem))]
public sealed partial class VillageUIFeatures : Feature;

/// <summary>Keeps those heads-up displays open that fit the village on the board and the time of day.</summary>
public sealed class VillageUISystem(UIContext ui, CoreContext core, IMenuService menus)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.Day.AddedOrRemoved(),
            CoreMatcher.Night.AddedOrRemoved(),
            CoreMatcher.Win.AddedOrRemoved(),
            CoreMatcher.Raid.AddedOrRemoved(),
            CoreMatcher.Village.AddedOrRemoved(),
            CoreMatcher.VillageNeedsRepair.AddedOrRemoved()
        ),
        ui.CreateCollector(
            UIMatcher.StrangerVillageUI.AddedOrRemoved(),
            UIMatcher.VillageReactionsMode.AddedOrRemoved(),
            UIMatcher.HUD_Day.AddedOrRemoved(),
            UIMatcher.HUD_Night.AddedOrRemoved(),
            UIMatcher.HUD_Raid.AddedOrRemoved(),
            UIMatcher.VisitEnemy.AddedOrRemoved()
        )
    )
{
    protected override void ExecuteOnce()
    {
        if (core.IsDay && core.HasVillage && ui.IsVillageReactionsMode)
        {
            // The leaderboard is closed only on the way into reactions mode, not on later runs
            // while the reaction display is already open.
            if (!menus.IsHUD_VillageReactionOpen)
                menus.CloseLeaderboard();
            menus.OpenHUD_VillageReaction();
        }
        else
        {
            menus.CloseHUD_VillageReaction();
        }

        // False also when there is no village entity, which closes the day and night displays.
        var isPlayable = core.VillageEntity is { IsVillageNeedsRepair: false } && !ui.IsStrangerVillageUI;
        var isRaid = core.RaidEntity is not null;
        Keep(isPlayable && core.IsDay, menus.OpenHUD_Day, menus.CloseHUD_Day);

        // A won night is over at once, but its loot and its Continue are still on the display.
        Keep(isPlayable && (core.HasNight || (core.HasWin && !core.IsDay)), menus.OpenHUD_Night, menus.CloseHUD_Night);
        // A raid takes precedence over visiting: with both set, only the raid display of these two
        // stays open.
        Keep(ui.IsStrangerVillageUI && !isRaid, menus.OpenVisitEnemy, menus.CloseVisitEnemy);
        Keep(isRaid, menus.OpenHUD_Raid, menus.CloseHUD_Raid);
    }

    static void Keep(bool isWanted, Func<bool, IProgressResult> open, Action<bool> close)
    {
        if (isWanted)
            open(true);
        else
            close(true);
    }
}
