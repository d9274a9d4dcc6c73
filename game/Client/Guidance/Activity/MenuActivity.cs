/*
 * Decides for each UI state whether its screen counts as shown. Each system gives its UIStateType
 * to StateActiveSystem and answers through IsShown, which only reads the contexts and changes
 * nothing. The systems do not call one another, and their conditions may hold at the same time: a
 * shop with its Buildings category selected satisfies both ShopMenuHousing and ShopMenu. Where one
 * screen must give way to another, its own condition has to exclude that other one.
 */
namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>A card that welcomes a survivor stands on the display, and is what the player must answer.</summary>
public sealed class HudDayActiveSystem(DioramaContexts contexts) : StateActiveSystem(contexts, UIStateType.HUDDay)
{
    /// <summary>
    /// The group is fetched once and its count is read at each check, so guides that start or end
    /// later are noticed.
    /// </summary>
    readonly IGroup<UIEntity> guides = contexts.UI.GetGroup(UIMatcher.TutorialGuideActive);

    /// <summary>
    /// An existing HUD is not enough: its menu must be active. The unlock menu, a survivor reward
    /// or a single active guide is enough to make the day display count as not shown.
    /// </summary>
    protected override bool IsShown =>
        UI is { HUD_DayEntity.IsUIMenuActive: true, IsUnlockMenu: false, IsNewSurvivorRewardUI: false }
        && guides.count == 0;
}

public sealed class ApplicationQuitUIActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.ApplicationQuitUI)
{
    /// <summary>
    /// The popup is recognised by the action it points to. If that action is gone or is not the one
    /// that quits the application, the pattern fails and the state is off.
    /// </summary>
    protected override bool IsShown =>
        UI.HasApplicationQuit_PopUp
        && Actions.TryGetEntityWithId(UI.ApplicationQuit_PopUp.TargetActionId) is { IsQuitApplicationAction: true };
}

public sealed class HudNightActiveSystem(DioramaContexts contexts) : StateActiveSystem(contexts, UIStateType.HUDNight)
{
    /// <summary>
    /// An open window hides this state even while the night goes on.
    /// </summary>
    protected override bool IsShown => !UI.IsWindowOpen && Core.HasNight;
}

public sealed class HousingMenuActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.ShopMenuHousing)
{
    /// <summary>
    /// The shop must be open and its Buildings category selected. A category item that cannot be
    /// found counts as not selected.
    /// </summary>
    protected override bool IsShown =>
        UI.ShopMenuEntity is not null
        && UI.TryGetEntityWithShopMenuCategoryItem(ShopMenuCategoryItemType.Buildings)
            is { IsShopMenuCategoryItemIsSelected: true };
}

public sealed class MissionMenuStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.MissionMenu)
{
    /// <summary>
    /// The mission menu counts only while nothing listed here stands over it. For the survivor
    /// reward, the notification popup and the loot case, another system in this namespace reports
    /// the state instead. A new popup over the missions needs its own entry here.
    /// </summary>
    protected override bool IsShown =>
        UI
            is {
                MissionMenuEntity: not null,
                MissionPreparationPopupEntity: null,
                HasRushMissionInfo: false,
                HasFinishMissionInfo: false,
                IsNewSurvivorRewardUI: false,
                NotificationPermissionPopupEntity: null,
                Loot_Case_MenuEntity: null
            };
}

public sealed class NewSurvivorStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.NewSurvivor)
{
    /// <summary>
    /// Either the menu or the reward display is enough. The reward flag is also what switches off
    /// HUDDay and MissionMenu.
    /// </summary>
    protected override bool IsShown => UI.NewSurvivorMenuEntity is not null || UI.IsNewSurvivorRewardUI;
}

public sealed class LootCaseMenuStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.LootCaseMenu)
{
    protected override bool IsShown => UI.Loot_Case_MenuEntity is not null;
}

public sealed class QuestMenuActiveSystem(DioramaContexts contexts) : StateActiveSystem(contexts, UIStateType.QuestMenu)
{
    /// <summary>
    /// The menu entity can exist while the menu is inactive, so both are checked; a missing entity
    /// fails the pattern too.
    /// </summary>
    protected override bool IsShown => UI.QuestMenuEntity is { IsUIMenuActive: true };
}

public sealed class BuyVillageWorkerPopUpStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.BuyVillageWorkerPopUp)
{
    protected override bool IsShown => UI.ConfirmVillageWorkerPurchasePopupEntity is not null;
}

public sealed class NightFinishedActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.NightFinished)
{
    /// <summary>
    /// A win and a defeat count alike, but only after open windows have closed.
    /// </summary>
    protected override bool IsShown => !UI.IsWindowOpen && (Core.WinEntity ?? Core.DefeatEntity) is not null;
}

public sealed class CampaignNightMenuStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.CampaignNightMenu)
{
    /// <summary>
    /// The campaign flag picks this kind of night menu, and the state ends as soon as preparation
    /// info is present.
    /// </summary>
    protected override bool IsShown =>
        UI is { NightMenuEntity: not null, IsNightCampaignUI: true, HasNightPreparationInfo: false };
}

public sealed class SurvivalNightMenuStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.SurvivalNightMenu)
{
    /// <summary>
    /// No flag for the kind of night is read here, so an open campaign menu without preparation
    /// info meets this condition as well.
    /// </summary>
    protected override bool IsShown => UI is { NightMenuEntity: not null, HasNightPreparationInfo: false };
}

public sealed class RaidNightMenuStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.RaidNightMenu)
{
    protected override bool IsShown => UI is { NightMenuEntity: not null, IsNightRaidUI: true };
}

public sealed class PromotionUIStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.PromotionUI)
{
    protected override bool IsShown => UI.Bundle_PopUpEntity is not null;
}

public sealed class NightResultStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.NightResult)
{
    protected override bool IsShown => UI.NightResultMenuEntity is not null;
}

public sealed class SocialConnectStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.SocialConnectUI)
{
    protected override bool IsShown => UI.SocialConnectSwitchAccountsUIEntity is not null;
}

public sealed class NotificationStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.NotificationPopup)
{
    protected override bool IsShown => UI.NotificationPermissionPopupEntity is not null;
}

public sealed class LeaderboardUIStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.LeaderboardUI)
{
    protected override bool IsShown => UI.LeaderboardEntity is not null;
}

public sealed class PlayerProfileUIStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.PlayerProfileUI)
{
    protected override bool IsShown => UI.Player_Profile_PopUpEntity is not null;
}

public sealed class TimeSkipPopupActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.TimeSkipPopup)
{
    /// <summary>
    /// As with the quest menu, the popup must be active and not merely exist.
    /// </summary>
    protected override bool IsShown => UI.TimeSkipPopupEntity is { IsUIMenuActive: true };
}

public sealed class ShopMenuStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.ShopMenu)
{
    protected override bool IsShown => UI.ShopMenuEntity is not null;
}

public sealed class HamburgerMenuStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.HamburgerMenu)
{
    protected override bool IsShown => UI.Menu_PopUpEntity is not null;
}

public sealed class ClanChatMenuStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.ClanChatMenu)
{
    protected override bool IsShown => UI.ClanChatMenuEntity is not null;
}

public sealed class SurvivorDetailsUIStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.SurvivorDetailsUI)
{
    protected override bool IsShown => UI.SurvivorDetailsEntity is not null;
}

public sealed class SurvivorLevelUpScreenStateActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.SurvivorLevelUp)
{
    /// <summary>
    /// This screen is known by a flag of the UI context, not by an entity.
    /// </summary>
    protected override bool IsShown => UI.IsLevelUpSurvivorScreen;
}

public sealed class TutorialGuideActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.TutorialGuide)
{
    readonly IGroup<UIEntity> guides = contexts.UI.GetGroup(UIMatcher.TutorialGuideActive);

    /// <summary>
    /// One active guide is enough. HudDayActiveSystem asks the same group for a count of 0, so the
    /// two states cannot hold together.
    /// </summary>
    protected override bool IsShown => guides.count > 0;
}

public sealed class BuyPopUpUIActiveSystem(DioramaContexts contexts)
    : StateActiveSystem(contexts, UIStateType.BuyPopUpUI)
{
    /// <summary>
    /// A popup entity whose menu is inactive does not count as shown.
    /// </summary>
    protected override bool IsShown => UI.BuyPopUpEntity is { IsUIMenuActive: true };
}
