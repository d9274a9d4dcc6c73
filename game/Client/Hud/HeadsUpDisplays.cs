/*
 * Holds small behaviours for the heads-up display, of two kinds. Some mirror game state:
 * Initialize registers listeners, callbacks copy the value into views, and BeforeInitialize or
 * CleanUp blanks them. Others answer clicks, by calling MenuService or by raising an action or UI
 * value. HUDDayUIBehaviour does both, and the unlocked state it mirrors also decides what a tap on
 * the unit shop leads to.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Switches groups of widgets by day, night and raid.</summary>
public sealed class DayNightUIBehaviour
    : UIListenerBaseBehaviour,
        IDayContextStateListener,
        INightContextStateListener,
        IRaidUniqueAnyStateListener,
        IRaidStartedStateListener
{
    public BoolViews isNightViews = new();
    public BoolViews isDayViews = new();
    public BoolViews IsRaidStarted = new();
    public BoolViews IsRaid = new();

    public void IsDayChanged(bool newValue) => isDayViews.Value = newValue;

    /// <summary>
    /// The arguments don't matter: that a night exists at all is what turns the flag on, and
    /// NightRemoved turns it off.
    /// </summary>
    public void NightChanged(
        NightId newID,
        UnitModifier newUnitModifier,
        SurvivorModifier newSurvivorModifier,
        SpawnModifier newSpawnModifier,
        int newPowerRating,
        int newDifficultyIndex,
        PowerRatingRequirementConfig newPowerRatingRequirement,
        TemplateId newStoryTemplateId,
        int newNightIndex,
        NightTypes newNightType
    ) => isNightViews.Value = true;

    public void NightRemoved() => isNightViews.Value = false;

    /// <summary>
    /// Marks the raid for either value of newIsShadowVillage, then follows the start of this very
    /// raid through its entity id.
    /// </summary>
    public void RaidChanged(CoreEntityId entityId, bool newIsShadowVillage)
    {
        IsRaid.Value = true;
        listener?.ReplaceRaidStartedStateListener(entityId, this);
    }

    public void RaidRemoved(CoreEntityId entityId)
    {
        // Both flags fall together: once its listener is gone, RaidStartedRemoved can't be counted
        // on to lower the second.
        Views.Clear(IsRaid, IsRaidStarted);
        listener?.TryRemoveRaidStartedStateListener();
    }

    public void RaidStartedChanged(long newRaidEndUtcSeconds, long newRaidStartedTick) => IsRaidStarted.Value = true;

    public void RaidStartedRemoved() => IsRaidStarted.Clear();

    protected override void BeforeInitialize() => Views.Clear(isNightViews, isDayViews, IsRaidStarted, IsRaid);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddDayContextStateListener(this);
        listener.AddRaidUniqueAnyStateListener(this);
        listener.AddNightContextStateListener(this);
    }
}

/// <summary>The buttons around the village by day.</summary>
public sealed class HUDDayUIBehaviour : UIListenerBaseBehaviour, IUnitTrainingUnlockedContextStateListener
{
    public BoolViews UnitTrainingUnlocked = new();

    /// <summary>The id of the player's main village; null while his records are missing.</summary>
    static VillageId? MainVillage =>
        Core.HasPlayerId && Meta.TryGetEntityWithPlayerId(Core.PlayerId.Value) is { HasMainVillageId: true } player
            ? player.MainVillageId.Value
            : null;

    /// <summary>
    /// False while no village is loaded, and also while MainVillage is null, because a real id
    /// never equals null.
    /// </summary>
    public static bool IsAtHome => Core.HasVillage && Core.Village.VillageId == MainVillage;

    public void OnShopMenuClick() => NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.None);

    public void OnShopMenuTreasureClick() => NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.Treasure);

    public void OnLeaderboardClick() => NewAction().IsOpenLeaderboardAction = true;

    public void OnMissionMenuClick() => Singletons.MenuService.OpenMissionMenu(asGlobalPopup: true);

    public void OnNightMenuClick() => Singletons.MenuService.OpenNightMenu(asGlobalPopup: true);

    /// <summary>
    /// Three outcomes: unlocked training opens the purchase popup; no army camp opens the shop's
    /// buildings and scrolls to the camp; a camp without unlocked training only tells the reason.
    /// </summary>
    public void OnUnitShopClick()
    {
        if (UI.IsUnitTrainingUnlocked)
        {
            Singletons.MenuService.OpenBuyUnitsPopup(asGlobalPopup: true);
        }
        else if (Core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.ArmyCamp).Count == 0)
        {
            NewAction().AddOpenShopMenuAction(ShopMenuCategoryItemType.Buildings);
            UI.ReplaceScrollToShopTemplateIdItem(FixedIds.ArmyCamp);
        }
        else
        {
            RefusalReason.Tell("ArmyCampNotFinished");
        }
    }

    /// <summary>
    /// Passes OpenGalaxy as a delegate, so opening the galaxy is left to the transition job and
    /// doesn't happen in this click.
    /// </summary>
    public void OnGalaxyClicked() =>
        Singletons.MenuService.OpenTransitionScreen(new TransitionScreenOpenMenuJob(OpenGalaxy), asGlobalPopup: true);

    public void OnReturnHomeClicked()
    {
        // Does nothing at home, so no transition plays towards the village already on the board.
        if (!IsAtHome)
            Singletons.MenuService.OpenTransitionScreen(new TransitionScreenReturnHomeJob(), asGlobalPopup: true);
    }

    public void IsUnitTrainingUnlockedChanged(bool newValue) => UnitTrainingUnlocked.Value = newValue;

    public override void CleanUp() => UnitTrainingUnlocked.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddUnitTrainingUnlockedContextStateListener(this);

    /// <summary>
    /// Returns the id of the opened menu's entity to the job; the entity has to exist right after
    /// OpenGalaxy_UI, as null is not handled.
    /// </summary>
    static UIEntityId OpenGalaxy()
    {
        Singletons.MenuService.OpenGalaxy_UI(asGlobalPopup: true);
        return UI.Galaxy_UIEntity!.id;
    }
}

/// <summary>
/// Copies the day number into its views and blanks them when the date is removed.
/// </summary>
public sealed class DayUIBehaviour : UIListenerBaseBehaviour, IDateContextStateListener
{
    public IntViews dayViews = new();

    public void DateChanged(int newDay) => dayViews.Value = newDay;

    public void DateRemoved() => dayViews.Clear();

    public override void CleanUp() => dayViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddDateContextStateListener(this);
}

public sealed class LoadVillageUIBehaviour : UIListenerBaseBehaviour, IStrangerVillageUIContextStateListener
{
    public BoolViews strangerVillageUIViews = new();

    public void IsStrangerVillageUIChanged(bool newValue) => strangerVillageUIViews.Value = newValue;

    protected override void BeforeInitialize() => strangerVillageUIViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddStrangerVillageUIContextStateListener(this);
}

public sealed class DayPreparationUIBehaviour : DioramaBehaviour
{
    /// <summary>
    /// Only raises the action; the day isn't started here.
    /// </summary>
    public void OnStartDayClick() => NewAction().IsConfirmDayPreparationAction = true;
}

/// <summary>The template of the village on the board, which names those that the game has made.</summary>
public sealed class VillageTemplateIdView : UIListenerBaseBehaviour, IVillageTemplateIdAnyStateListener
{
    public StringViews VillageTemplateIdViews = new();

    /// <summary>
    /// Copies the raw template string; the entity id is ignored, so with several such entities the
    /// last change wins.
    /// </summary>
    public void VillageTemplateIdChanged(CoreEntityId entityId, TemplateId newVillageTemplateId) =>
        VillageTemplateIdViews.Value = newVillageTemplateId.value;

    /// <summary>
    /// The last name stays until the next change or CleanUp.
    /// </summary>
    public void VillageTemplateIdRemoved(CoreEntityId entityId) { }

    public override void CleanUp() => VillageTemplateIdViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddVillageTemplateIdAnyStateListener(this);
}
