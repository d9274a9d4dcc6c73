/*
 * Fills the popup for an upgrade or an instant new building, and sends the player's choice as
 * actions. Listening goes in two steps: Init watches the UI context, and UpgradeBuildingUIChanged
 * then watches the info entity that the context names. The info callback fills most views from the
 * balance values, while other callbacks bring affordability and storage hints. ShowObstacle joins
 * these into one obstacle, which decides both the text shown and what OnConfirmBuildingUpgrade
 * does. Removal runs the same chain backwards and clears the views.
 */
using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a building's next level costs and brings, or a new building that takes no time.</summary>
public sealed class BuildingUpgrade_Popup
    : UIMenu<BuildingUpgrade_PopUpArgs>,
        IUpgradeBuildingUIContextStateListener,
        IStorageLimitExceededContextStateListener,
        IUpgradeBuildingInfoStateListener,
        IRemainingBuyCostsStateListener,
        IUIAffordableUsingResourcesStateListener,
        IUIAffordableStateListener
{
    public CostsViews costsViews = new();
    public StringViews currentTypeIdViews = new();
    public StringViews buildingTypeIdViews = new();
    public IntViews survivorCountViews = new();
    public IntViews buildingLevelViews = new();
    public GameTimeViews upgradeTimeViews = new();
    public BoolViews endOfDayFinish = new();

    /// <summary>Whether the storage is large enough to ever hold the price.</summary>
    public BoolViews canUpgradeViews = new();
    public Int2Views buildingGridSizeViews = new();
    public BoolViews isInstantBuildingViews = new();
    public IntViews playerLevelMinRequirementViews = new();
    public IntViews mainBuildingLevelMinRequirementViews = new();
    public IntViews mainBuildingCurrentLevelViews = new();
    public IntViews buildingCurrentPowerRatingViews = new();
    public IntViews buildingPowerRatingDiffViews = new();
    public BoolViews buildingPowerRatingIsZeroViews = new();
    public BoolViews needsMoreStorageViews = new();
    public BoolViews needsStorageUpgradeViews = new();
    public BoolViews needsStorageConstructionViews = new();
    public BoolViews needsToSkipStorageImprovementViews = new();
    public BuildingBonusViewClass firstBonus = new();
    public BuildingBonusViewClass secondBonus = new();
    public BoolViews canAffordUsingResources = new();

    /// <summary>The gold for what is missing.</summary>
    public CostsViews currencyViews = new();
    public BoolViews offersMissingViews = new();
    public BoolViews isAvailableViews = new();

    /// <summary>Why it can't be done now, in the player's language.</summary>
    public StringViews reasonViews = new();

    IListenerHandle? listener;
    TemplateId upgradeBuildingTemplateId;
    /// <summary>
    /// Empty for a new building. This is how OnConfirmBuildingUpgrade tells an upgrade from a
    /// purchase.
    /// </summary>
    BuildingId upgradeBuildingId;
    UIEntityId upgradeBuildingInfoEntityId;
    /// <summary>
    /// The result of the last ShowObstacle. Confirming relies on it and doesn't check the
    /// conditions again.
    /// </summary>
    FilterActionError obstacle;
    /// <summary>
    /// Whether the price can be met at all, as opposed to canAffordUsingResources, which asks about
    /// resources alone. It is false until its callback comes, so the building counts as too dear
    /// until then.
    /// </summary>
    bool isAffordable;

    public override void Init(BuildingUpgrade_PopUpArgs args)
    {
        ListenerHandles.Take(ref listener).AddUpgradeBuildingUIContextStateListener(this);
        listener.AddStorageLimitExceededContextStateListener(this);
    }

    public override void GoBack() => OnCancelBuildingUpgrade();

    public void OnConfirmBuildingUpgrade()
    {
        // An obstacle wins over both kinds of purchase: the click then only reports the error and
        // sends no action.
        if (!obstacle.IsEmpty)
        {
            Singletons.Client?.ActionErrorHandler.HandleError(obstacle);
        }
        else if (!upgradeBuildingId.IsEmpty())
        {
            NewAction().AddConfirmUpgradeBuildingAction(upgradeBuildingInfoEntityId);
        }
        else if (!upgradeBuildingTemplateId.IsEmpty())
        {
            NewAction().AddPlaceInstantBuildingPurchase(upgradeBuildingTemplateId);
            // The purchase action carries only the template, so the popup's info entity is given
            // up by a cancel action of its own.
            OnCancelBuildingUpgrade();
        }
    }

    public void OnCancelBuildingUpgrade() => NewAction().AddCancelUpgradeBuildingAction(upgradeBuildingInfoEntityId);

    public void OnConfirmStorageImprovement()
    {
        OnCancelBuildingUpgrade();
        if (!UI.HasStorageLimitExceeded)
            return;

        var hint = UI.StorageLimitExceeded;
        // Takes the first remedy that exists: rush a running extension, then place a new storage,
        // then upgrade a standing one. StorageLimitExceededChanged picks its flags in the same
        // order, so change both together, or the popup will announce one remedy and carry out
        // another.
        if (!hint.InProgressStorageExtension.IsEmpty())
            NewAction().AddRushBuildingAction(hint.InProgressStorageExtension);
        else if (!hint.BuildableStorageId.IsEmpty())
            Singletons.Client!.GhostPlaces.Propose(hint.BuildableStorageId);
        else if (!hint.LowestRankUpgradableStorageEntityId.IsEmpty())
            NewAction().AddUpgradeBuildingAction(hint.LowestRankUpgradableStorageEntityId);
    }

    public void DebugCloseMenu() => CloseMenu();

    public void UpgradeBuildingUIChanged(UIEntityId newUpgradeBuildingInfoEntityId)
    {
        var info = upgradeBuildingInfoEntityId = newUpgradeBuildingInfoEntityId;
        // Replace, not Add, because the context can move on to another info entity while the popup
        // is open, and these listeners must then follow the new one.
        listener?.ReplaceUpgradeBuildingInfoStateListener(info, this);
        listener?.ReplaceRemainingBuyCostsStateListener(info, this);
        listener?.ReplaceUIAffordableUsingResourcesStateListener(info, this);
        listener?.ReplaceUIAffordableStateListener(info, this);
    }

    public void UpgradeBuildingUIRemoved()
    {
        listener?.TryRemoveUpgradeBuildingInfoStateListener();
        listener?.TryRemoveRemainingBuyCostsStateListener();
        listener?.TryRemoveUIAffordableUsingResourcesStateListener();
        listener?.TryRemoveUIAffordableStateListener();
        upgradeBuildingInfoEntityId = UIEntityId.Empty;
        // The info listener has just been taken off, so the stored values and views are cleared by
        // a direct call.
        UpgradeBuildingInfoRemoved();
    }

    public void UpgradeBuildingInfoChanged(
        TemplateId newTemplateId,
        bool newIsInstantBuilding,
        BuildingId newOptionalBuildingId
    )
    {
        (upgradeBuildingTemplateId, upgradeBuildingId) = (newTemplateId, newOptionalBuildingId);
        var next = Meta.Balance.GetBuilding(newTemplateId);
        // Stays null for a new building, and also if no entity is found for the id. The lines
        // below then treat the new template as the current one, too.
        var standing = upgradeBuildingId.IsEmpty() ? null : Core.TryGetEntityWithBuildingTemplate(upgradeBuildingId);
        var currentId = standing?.BuildingTemplate.TemplateId ?? newTemplateId;
        var current = Meta.Balance.GetBuilding(currentId);

        currentTypeIdViews.Value = currentId.value;
        buildingTypeIdViews.Value = newTemplateId.value;
        // Levels are stored from 0 and shown from 1: a standing building of level 2 gives 3, and a
        // new building gives 1.
        buildingLevelViews.Value = (standing?.Level.Value ?? 0) + 1;
        costsViews.Value = BuildRules.GetPrice(next);
        endOfDayFinish.Value = next.meta.endOfDayFinish;
        survivorCountViews.Value = next.session.survivorSpots.Length;
        upgradeTimeViews.Value = new(next.meta.buildDurationSeconds);
        buildingGridSizeViews.Value = next.meta.size;
        isInstantBuildingViews.Value = BuildRules.IsInstant(next);
        playerLevelMinRequirementViews.Value = next.meta.playerLevelRequirement.minLevel;
        mainBuildingLevelMinRequirementViews.Value = next.meta.mainBuildingLevelRequirement.level;
        mainBuildingCurrentLevelViews.Value = BuildingObstacles.MainBuildingLevel;

        // A new building starts from 0, so its whole rating counts as gain. Going from 40 to 55
        // gives a current rating of 40 and a difference of 15; a new building rated 55 gives 0 and
        // 55.
        var power = buildingCurrentPowerRatingViews.Value = standing is null ? 0 : current.meta.powerRating;
        buildingPowerRatingDiffViews.Value = next.meta.powerRating - power;
        buildingPowerRatingIsZeroViews.Value = power < 1;

        // The bonuses compare the current template with the one after it. For a new building,
        // current is the building itself, so they show what its first upgrade would add. At the
        // last level, later is null.
        var laterId = new TemplateId(current.meta.upgradeTemplateId);
        var later = laterId.IsEmpty() ? null : Meta.Balance.GetBuilding(laterId);
        firstBonus.SetBuildingBonus(currentId, current.view.firstBuildingBonusType, current, laterId, later);
        secondBonus.SetBuildingBonus(currentId, current.view.secondBuildingBonusType, current, laterId, later);
        // Must stay last: ShowObstacle reads the price and both level requirements back from the
        // views set above.
        ShowObstacle();
    }

    /// <summary>
    /// The template id is emptied first. StorageLimitExceededRemoved ends in ShowObstacle, which
    /// returns early on an empty template; otherwise it would fill the views cleared here again.
    /// </summary>
    public void UpgradeBuildingInfoRemoved()
    {
        (upgradeBuildingTemplateId, upgradeBuildingId, obstacle, isAffordable) = (
            TemplateId.Empty,
            BuildingId.Empty,
            default,
            false
        );
        firstBonus.Clear();
        secondBonus.Clear();
        Views.Clear(
            costsViews,
            currentTypeIdViews,
            buildingTypeIdViews,
            survivorCountViews,
            buildingLevelViews,
            upgradeTimeViews,
            endOfDayFinish,
            canUpgradeViews,
            buildingGridSizeViews,
            isInstantBuildingViews,
            playerLevelMinRequirementViews,
            mainBuildingLevelMinRequirementViews,
            mainBuildingCurrentLevelViews,
            buildingCurrentPowerRatingViews,
            buildingPowerRatingDiffViews,
            buildingPowerRatingIsZeroViews,
            canAffordUsingResources,
            currencyViews,
            offersMissingViews,
            isAvailableViews,
            reasonViews
        );
        StorageLimitExceededRemoved();
    }

    public void RemainingBuyCostsChanged(Costs newRemainingBuyCosts) => currencyViews.Value = newRemainingBuyCosts;

    public void RemainingBuyCostsRemoved() => currencyViews.Clear();

    /// <summary>
    /// Affordability comes in callbacks of its own, apart from the building info, so each of them
    /// works the obstacle out again.
    /// </summary>
    public void IsUIAffordableUsingResourcesChanged(bool newValue)
    {
        canAffordUsingResources.Value = newValue;
        ShowObstacle();
    }

    public void IsUIAffordableChanged(bool newValue)
    {
        isAffordable = newValue;
        ShowObstacle();
    }

    public void StorageLimitExceededChanged(
        CoreEntityId newLowestRankUpgradableStorageEntityId,
        TemplateId newBuildableStorageId,
        CoreEntityId newInProgressStorageExtension
    )
    {
        // At most one remedy is offered, though several ids may be set. With both a running
        // extension and a buildable storage, only needsToSkipStorageImprovementViews turns true.
        // With no id at all, the method returns and changes nothing.
        var skips = !newInProgressStorageExtension.IsEmpty();
        var builds = !skips && !newBuildableStorageId.IsEmpty();
        if (!skips && !builds && newLowestRankUpgradableStorageEntityId.IsEmpty())
            return;

        needsMoreStorageViews.Value = true;
        needsStorageUpgradeViews.Value = !skips && !builds;
        needsStorageConstructionViews.Value = builds;
        needsToSkipStorageImprovementViews.Value = skips;
    }

    public void StorageLimitExceededRemoved()
    {
        Views.Clear(
            needsMoreStorageViews,
            needsStorageUpgradeViews,
            needsStorageConstructionViews,
            needsToSkipStorageImprovementViews
        );
        // The hint is gone, so the price is tested against the storage limit again.
        ShowObstacle();
    }

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        UpgradeBuildingUIRemoved();
    }

    /// <summary>
    /// Works out the one reason that blocks the building now, and the views that depend on it.
    /// Without a template there is nothing to judge.
    /// </summary>
    void ShowObstacle()
    {
        if (upgradeBuildingTemplateId.IsEmpty())
            return;

        var (mainLevel, playerLevel) = (
            mainBuildingLevelMinRequirementViews.Value,
            playerLevelMinRequirementViews.Value
        );
        canUpgradeViews.Value = Singletons.CurrenciesAndResourcesService.LessOrEqualThanMax(costsViews.Value);
        // The first match wins, so the player hears of one obstacle at a time, with levels before
        // storage and storage before price. If level 3 is needed, the main building is at 2 and
        // the price is too high, the text names main building level 4, counted from 1. A level
        // equal to the requirement passes.
        obstacle =
            mainLevel > BuildingObstacles.MainBuildingLevel ? BuildingObstacles.MainBuilding(mainLevel)
            : playerLevel > BuildingObstacles.PlayerLevel ? BuildingObstacles.Player(playerLevel)
            : !canUpgradeViews.Value ? BuildingObstacles.Storage
            : !isAffordable ? new("Building_TooDear")
            : FilterActionError.Empty;
        isAvailableViews.Value = obstacle.IsEmpty;
        // True when nothing blocks the building but the resources alone don't cover it, so the
        // missing part has to be bought.
        offersMissingViews.Value = obstacle.IsEmpty && !canAffordUsingResources.Value;
        reasonViews.Value = BuildingObstacles.Describe(obstacle);
    }
}
