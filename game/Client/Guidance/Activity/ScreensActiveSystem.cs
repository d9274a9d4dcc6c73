/*
 * Decides once per frame, for a fixed table of state types, whether the matching screen is open,
 * and writes the answer into the states of that type. Execute walks the table, and the conditions
 * read the UI, core and action contexts afresh. Entries are judged independently, so several can
 * hold at once: with the buildings category selected in the open shop, both ShopMenu and
 * ShopMenuHousing are active. The result for HUDDay is also read back by systems derived from
 * StateActiveSystem, through IsDayShown.
 */
namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>Marks the states of screens that don't belong to one thing of the game. Being open is all they need.</summary>
public sealed class ScreensActiveSystem(DioramaContexts contexts) : IExecuteSystem
{
    /// <summary>
    /// Built once with the system. The conditions capture the contexts rather than their values, so
    /// calling one later gives the answer of that moment and the table needs no refresh.
    /// </summary>
    readonly (UIStateType Type, Func<bool> IsShown)[] screens = ListScreens(
        contexts.UI,
        contexts.Contexts.core,
        contexts.Action
    );

    public void Execute()
    {
        foreach (var (type, isShown) in screens)
        {
            // The condition is asked before the states are looked up, so states that share a type
            // get the same answer within a frame, and a type without states costs just this call.
            var isActive = isShown();
            foreach (var state in contexts.UIState.GetEntitiesWithState(type))
            {
                // A state already marked for destruction keeps the last value it had.
                if (!state.IsDestroy)
                    state.IsActive = isActive;
            }
        }
    }

    static (UIStateType Type, Func<bool> IsShown)[] ListScreens(UIContext ui, CoreContext core, ActionContext actions)
    {
        // Two entries share this group, whose count follows the entities as they come and go. With
        // one active guide, count is 1: TutorialGuide holds and HUDDay does not, even if the day
        // menu itself is still active.
        var guides = ui.GetGroup(UIMatcher.TutorialGuideActive);
        return
        [
            // The card that welcomes a survivor stands on the display, and comes first there, but on no other screen.
            (UIStateType.HUDDay, () =>
                ui is { HUD_DayEntity.IsUIMenuActive: true, IsUnlockMenu: false, IsNewSurvivorRewardUI: false }
                && guides.count == 0
            ),
            (UIStateType.NewSurvivor, () =>
                ui is { HUD_DayEntity.IsUIMenuActive: true, IsNewSurvivorRewardUI: true }
                || ui.NewSurvivorMenuEntity is not null
            ),
            (UIStateType.ApplicationQuitUI, () =>
                ui.HasApplicationQuit_PopUp
                && actions.TryGetEntityWithId(ui.ApplicationQuit_PopUp.TargetActionId)
                    is { IsQuitApplicationAction: true }
            ),
            (UIStateType.HUDNight, () => !ui.IsWindowOpen && core.HasNight),
            (UIStateType.ShopMenuHousing, () =>
                ui.ShopMenuEntity is not null
                && ui.TryGetEntityWithShopMenuCategoryItem(ShopMenuCategoryItemType.Buildings)
                    is { IsShopMenuCategoryItemIsSelected: true }
            ),
            (UIStateType.MissionMenu, () =>
                ui
                    is {
                        // The menu counts as shown only while nothing listed here lies over it. If
                        // the loot case menu opens above it, this entry turns false and
                        // LootCaseMenu turns true, though MissionMenuEntity still exists.
                        MissionMenuEntity: not null,
                        MissionPreparationPopupEntity: null,
                        HasRushMissionInfo: false,
                        HasFinishMissionInfo: false,
                        NotificationPermissionPopupEntity: null,
                        Loot_Case_MenuEntity: null
                    }
            ),
            (UIStateType.LootCaseMenu, () => ui.Loot_Case_MenuEntity is not null),
            (UIStateType.QuestMenu, () => ui.QuestMenuEntity is { IsUIMenuActive: true }),
            (UIStateType.BuyVillageWorkerPopUp, () => ui.ConfirmVillageWorkerPurchasePopupEntity is not null),
            (UIStateType.NightFinished, () => !ui.IsWindowOpen && (core.WinEntity ?? core.DefeatEntity) is not null),
            (UIStateType.CampaignNightMenu, () =>
                ui is { NightMenuEntity: not null, IsNightCampaignUI: true, HasNightPreparationInfo: false }
            ),
            (UIStateType.SurvivalNightMenu, () => ui is { NightMenuEntity: not null, HasNightPreparationInfo: false }),
            (UIStateType.RaidNightMenu, () => ui is { NightMenuEntity: not null, IsNightRaidUI: true }),
            (UIStateType.PromotionUI, () => ui.Bundle_PopUpEntity is not null),
            (UIStateType.NightResult, () => ui.NightResultMenuEntity is not null),
            (UIStateType.SocialConnectUI, () => ui.SocialConnectSwitchAccountsUIEntity is not null),
            (UIStateType.NotificationPopup, () => ui.NotificationPermissionPopupEntity is not null),
            (UIStateType.LeaderboardUI, () => ui.LeaderboardEntity is not null),
            (UIStateType.PlayerProfileUI, () => ui.Player_Profile_PopUpEntity is not null),
            (UIStateType.ShopMenu, () => ui.ShopMenuEntity is not null),
            (UIStateType.HamburgerMenu, () => ui.Menu_PopUpEntity is not null),
            (UIStateType.DismantleWeaponMenu, () => ui.HasDismantleWeaponInfo),
            (UIStateType.ClanChatMenu, () => ui.ClanChatMenuEntity is not null),
            // A survivor's own page covers the list from which it was opened.
            (UIStateType.SurvivorDetailsUI, () =>
                ui is { SurvivorDetailsEntity: not null, HasSurvivorInfoMenu: false }
            ),
            (UIStateType.SurvivorLevelUp, () => ui.IsLevelUpSurvivorScreen),
            (UIStateType.TutorialGuide, () => guides.count > 0),
            (UIStateType.BuyPopUpUI, () => ui.BuyPopUpEntity is { IsUIMenuActive: true }),
        ];
    }
}
