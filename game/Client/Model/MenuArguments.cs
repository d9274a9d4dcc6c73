/*
 * Holds the values that go with a menu or pop-up when it opens, as plain classes with public
 * fields, plus the enum that tells a time skip what it is for. Classes without a body carry no
 * values. Where a game object is named by id, the id type tells whether the entity belongs to the
 * core, meta, UI or action side, and the reader has to look it up. The fields have no checks or
 * initial values here: what the opener doesn't set stays null, zero or false.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Night preparation passes Night when the player wants to prepare before the evening. The numbers
/// are written out, so a member can be moved without changing its value, and a new one needs a
/// number of its own.
/// </summary>
public enum SkipToTypes
{
    /// <summary>
    /// The default of the enum, and so what TimeSkipPopupArgs.skipToType reads as long as nobody
    /// has set it.
    /// </summary>
    None = 0,
    Free = 1,
    Building = 2,
    Mission = 3,
    Gather = 4,
    Night = 5,
    UnitTraining = 6,
}

public partial class AdFreeModeArgs;

public partial class ApplicationQuit_PopUpArgs
{
    public ActionEntityId TargetActionId;
}

public partial class AssignBuilder_PopUpArgs;

public partial class BackendPopupArgs
{
    public BackendPopupConfig backendPopupConfig;
}

public partial class BaseEditorMenuArgs;

public partial class BuildingInfoArgs
{
    public CoreEntityId buildingEntityId;
}

public partial class BuildingUpgrade_PopUpArgs;

public partial class Bundle_PopUpArgs
{
    public CoreEntityId activePromotionEntityId;
}

public partial class BuyCurrency_PopUpArgs
{
    public ActionEntityId TargetActionId;
}

public partial class BuyPopUpArgs
{
    public UIEntityId rewardDataEntityId;
}

public partial class BuyResources_PopUpArgs
{
    public ActionEntityId TargetActionId;
}

public partial class BuyUnitsPopupArgs;

public partial class ClaimPlayerDisplayNameArgs
{
    public ActionEntityId pauseActionEntityId;
    public bool triggeredByPlayer;
}

public partial class ClanChatMenuArgs;

public partial class ClanInfoMenuArgs
{
    public MetaEntityId clanEntityId;
}

public partial class CompetitiveSeasonCompletionArgs
{
    public CompletedCompetitiveSeasonConfig completedCompetitiveSeason;
}

public partial class ConfirmItemPurchase_PopUpArgs;

public partial class ConfirmResetBuildings_PopUpArgs
{
    public ActionEntityId targetActionEntityId;
}

public partial class ConfirmRushLevelUpSurvivorPopupArgs
{
    /// <summary>
    /// Names one survivor of the player, while survivorTemplateId names the template. Set both, and
    /// the costs, from the same survivor, as the class doesn't tie them to each other.
    /// </summary>
    public MetaEntityId playerSurvivorEntityId;
    public TemplateId survivorTemplateId;
    public Costs rushCosts;
}

public partial class ConfirmVillageWorkerPurchasePopupArgs
{
    public MetaEntityId villageWorkerShopItemEntityId;
}

public partial class Debug_PopUpArgs;

public partial class Dismantle_PopUpArgs;

public partial class DynamicTutorialMenuArgs
{
    public DynamicTutorialMainCategory MainCategory;
    /// <summary>
    /// Null until set, which is not the same as an empty array.
    /// </summary>
    public TutorialSubCategory[] SubCategories;
    public TemplateId SuggestedBuilding;
    public TemplateId SuggestedSurvivor;
    public TemplateId SuggestedWeapon;
    /// <summary>
    /// This field and the next hold the entity itself instead of an id, so no lookup is needed, but
    /// the menu keeps a reference to it for as long as it keeps these arguments.
    /// </summary>
    public CoreEntity SuggestedGatherableEntity;
    public CoreEntity SuggestedUpgradableSurvivor;
    public ActionEntityId ActionEntityId;
    /// <summary>
    /// Three separate flags, not the states of one value: several can be true at once, and with
    /// none set they all read false.
    /// </summary>
    public bool ConstructionOrUpgradeFinished;
    public bool MissionsFinished;
    public bool MissionsAvailable;
}

public partial class EmojiMenuArgs;

public partial class Galaxy_UIArgs;

public partial class GameOverMenuArgs;

public partial class Gear_PopUpArgs;

public partial class GENERATE_MENU_SCRIPT_TEMPLATEArgs;

public partial class Goldpass_PopupArgs;

public partial class HUD_DayArgs;

public partial class HUD_NightArgs;

public partial class HUD_RaidArgs;

public partial class HUD_VillageReactionArgs;

public partial class InboxMenuArgs;

public partial class InboxMailPopupArgs
{
    public MetaEntityId mailEntityId;
}

public partial class ParleyRewardPopupArgs
{
    public MetaEntityId questEntityId;
}

public partial class LeaderboardArgs;

public partial class LeagueOverviewArgs;

public partial class Limited_Challenge_MenuArgs;

public partial class Loot_Case_MenuArgs;

public partial class Menu_PopUpArgs;

public partial class Mission_CompletedArgs;

public partial class MissionMenuArgs;

public partial class MissionPreparationPopupArgs
{
    public CoreEntityId missionEntityId;
}

public partial class News_PopUpArgs;

public partial class NewSurvivorMenuArgs;

public partial class Night_PreparationArgs;

public partial class NightMenuArgs;

public partial class NightResultMenuArgs;

public partial class No_Survivor_AssignedArgs;

public partial class NoAdAvailablePopupArgs;

public partial class NotificationPermissionPopupArgs;

public partial class Player_Profile_PopUpArgs;

public partial class QuestMenuArgs;

public partial class Rank_MenuArgs
{
    /// <summary>
    /// Reads 0 when not set, so a level of 0 can't be told apart from one left out.
    /// </summary>
    public int rankMenuLevel;
}

public partial class RateGame_PopUpArgs;

public partial class RepairVillage_PopUpArgs;

public partial class RushBuilding_PopUpArgs;

public partial class RushClanProjectBuildPhase_PopUpArgs;

public partial class RushMission_PopUpArgs;

public partial class ShopMenuArgs
{
    public CoreEntityId activePromotionToOpenId;
}

public partial class Social_ConnectArgs;

public partial class StarvationPopupArgs;

public partial class BeaconNetworkArgs;

public partial class Subscription_PopUpArgs;

public partial class Subscription_SwitchArgs;

public partial class SurvivorDetailsArgs;

public partial class SurvivorInfoMenuArgs
{
    public MetaEntityId survivorEntityId;
}

public partial class SurvivorRushRecover_PopUpArgs;

public partial class TimeSkipPopupArgs
{
    /// <summary>
    /// A point in game time to reach, not a length of time. Night preparation, for one, asks for a
    /// skip up to core.MaxGameTime.
    /// </summary>
    public GameTime targetGameTime;
    public Costs costs;
    public SkipToTypes skipToType;
    /// <summary>
    /// Night preparation puts its own action on hold and hands on the id with its request for a
    /// skip. An id like this lets the waiting action be found again.
    /// </summary>
    public ActionEntityId pauseActionEntityId;
}

public partial class TransitionScreenArgs
{
    /// <summary>
    /// Typed as an interface, so the screen can be given different jobs without knowing their
    /// classes.
    /// </summary>
    public ITransitionScreenJob job;
}

public partial class TrophyOverviewArgs;

public partial class UpdateInformationMenuArgs;

public partial class VillageReactionMenuArgs;

public partial class VillageWorkerShopPopupMenuArgs;

public partial class VisitEnemyArgs;

public partial class Wiki_PopUpArgs;

public partial class WikiArgs;
