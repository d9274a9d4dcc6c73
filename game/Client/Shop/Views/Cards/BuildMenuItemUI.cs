/*
 * Shows one building in the shop and starts its purchase on a click. Listener callbacks deliver
 * the template, the maximum count and the main building requirement in separate calls, and each of
 * these changes ends in ShowState. That method recounts the player's buildings and picks the one
 * obstacle to show, which OnClick later reads to decide between an error and a purchase. CleanUp
 * empties the card, and until a new template arrives ShowState does nothing.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A building's card in the shop.</summary>
public sealed class BuildMenuItemUI
    : UIEntityStateView,
        IBuildingShopItemStateListener,
        IBuildingMaxCountStateListener,
        INextMainBuildingLevelRequirementStateListener,
        IBuildingEventListener,
        IConstructionEventListener,
        ILevelStateListener
{
    public IntViews maxCountViews = new();
    public IntViews currentCountViews = new();
    public CostsViews costsViews = new();
    public StringViews buildingTypeIdViews = new();
    public GameTimeViews buildTimeViews = new();

    /// <summary>Whether the storage is large enough to ever hold the price.</summary>
    public BoolViews canAffordViews = new();
    public BoolViews maxCountReachedViews = new();
    public Int2Views buildingGridSizeViews = new();
    public IntViews playerLevelMinRequirementViews = new();
    public IntViews mainBuildingLevelMinRequirementViews = new();
    public IntViews mainBuildingCurrentLevelViews = new();
    public IntViews powerRatingViews = new();
    public BoolViews powerRatingIsZeroViews = new();
    public BoolViews hasMainBuildingUnlock = new();
    public BoolViews endOfDayFinish = new();
    public BoolViews isInstantViews = new();
    public BoolViews isLockedViews = new();
    public BoolViews isAvailableViews = new();

    /// <summary>Why it can't be built now, in the player's language.</summary>
    public StringViews reasonViews = new();
    public IndicatorIdView IndicatorIdView = new();

    /// <summary>
    /// Empty while the card shows no building, which ShowState takes as its sign to do nothing.
    /// </summary>
    TemplateId templateId;
    /// <summary>
    /// Empty when nothing stands in the way of buying. ShowState sets it and OnClick reads it.
    /// </summary>
    FilterActionError obstacle;

    /// <summary>
    /// A click while an earlier purchase action is still waiting is dropped, so a quick double
    /// click doesn't replace it.
    /// </summary>
    public void OnClick()
    {
        // The player is told the same reason that the card shows.
        if (!obstacle.IsEmpty)
            Singletons.Client?.ActionErrorHandler.HandleError(obstacle);
        else if (DioramaContexts.SharedInstance.Action is { HasPurchaseBuildingAction: false } actions)
            actions.SetPurchaseBuildingAction(templateId);
    }

    public void BuildingShopItemChanged(TemplateId newTemplateId)
    {
        templateId = newTemplateId;
        var template = Meta.Balance.GetBuilding(templateId);
        var building = template.meta;
        IndicatorIdView.IndicatorId = buildingTypeIdViews.Value = templateId.value;
        costsViews.Value = BuildRules.GetPrice(template);
        canAffordViews.Value = Singletons.CurrenciesAndResourcesService.LessOrEqualThanMax(costsViews.Value);
        buildTimeViews.Value = new(building.buildDurationSeconds);
        isInstantViews.Value = BuildRules.IsInstant(template);
        buildingGridSizeViews.Value = building.size;
        playerLevelMinRequirementViews.Value = building.playerLevelRequirement.minLevel;
        powerRatingViews.Value = building.powerRating;
        powerRatingIsZeroViews.Value = building.powerRating < 1;
        endOfDayFinish.Value = building.endOfDayFinish;
        // Comes last, because it reads canAffordViews and playerLevelMinRequirementViews, which
        // are set above.
        ShowState();
    }

    public void BuildingShopItemRemoved() => CleanUp();

    public void BuildingMaxCountChanged(int newValue)
    {
        maxCountViews.Value = newValue;
        ShowState();
    }

    /// <summary>
    /// The last maximum stays until a new one arrives or CleanUp clears it.
    /// </summary>
    public void BuildingMaxCountRemoved() { }

    public void NextMainBuildingLevelRequirementChanged(int newValue)
    {
        (mainBuildingLevelMinRequirementViews.Value, hasMainBuildingUnlock.Value) = (newValue, true);
        ShowState();
    }

    public void NextMainBuildingLevelRequirementRemoved()
    {
        // Only the flag falls. The old level stays in its view, and ShowState leaves it out of the
        // message for a full count.
        hasMainBuildingUnlock.Value = false;
        ShowState();
    }

    /// <summary>
    /// The ids don't matter, as ShowState counts afresh.
    /// </summary>
    public void BuildingAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ShowState();

    public void ConstructionAddedOrRemoved(ICollection<CoreEntityId> entityIds) => ShowState();

    public void LevelChanged(int newValue) => mainBuildingCurrentLevelViews.Value = newValue;

    public void LevelRemoved() => mainBuildingCurrentLevelViews.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddBuildingShopItemStateListener(identifier, this);
        listener.AddBuildingMaxCountStateListener(identifier, this);
        listener.AddNextMainBuildingLevelRequirementStateListener(identifier, this);
        listener.AddBuildingEventListener(this);
        listener.AddConstructionEventListener(this);
        // The level belongs to the main building's entity, so this listener takes that id and not
        // the card's.
        if (Core.MainTargetEntity is { } mainBuilding)
            listener.AddLevelStateListener(mainBuilding.id, this);
        IndicatorIdView.Initialize(listener);
    }

    /// <summary>
    /// The indicator is removed before templateId is emptied, because it is found by that id. The
    /// empty id then keeps later building events from filling a cleared card.
    /// </summary>
    protected override void CleanUp()
    {
        // The card has been seen, so it isn't new any more.
        if (IndicatorIdView.HasIndicatorViews.Value)
            Singletons.IndicatorService?.RemoveIndicator(templateId.value);

        (templateId, obstacle) = (TemplateId.Empty, FilterActionError.Empty);
        IndicatorIdView.CleanUp();
        Views.Clear(
            maxCountViews,
            currentCountViews,
            costsViews,
            buildingTypeIdViews,
            buildTimeViews,
            canAffordViews,
            maxCountReachedViews,
            buildingGridSizeViews,
            playerLevelMinRequirementViews,
            mainBuildingLevelMinRequirementViews,
            mainBuildingCurrentLevelViews,
            powerRatingViews,
            powerRatingIsZeroViews,
            hasMainBuildingUnlock,
            endOfDayFinish,
            isInstantViews,
            isLockedViews,
            isAvailableViews,
            reasonViews
        );
    }

    void ShowState()
    {
        // Building and construction events aren't tied to this card, so they can come before it
        // has a template or after it was cleared.
        if (templateId.IsEmpty())
            return;

        var kind = Meta.Balance.GetBuilding(templateId).meta.buildingClass;
        // Counts by class, so templates that share a buildingClass share the limit. Construction
        // sites and ruins take up a place too: 2 standing, 1 under construction and 1 ruin make 4,
        // which reaches a maximum of 4.
        currentCountViews.Value =
            Core.GetEntitiesWithBuildingAndBuildingClass(kind).Count
            + Core.GetEntitiesWithConstructionAndBuildingClass(kind).Count
            + Core.GetEntitiesWithRuinAndBuildingClass(kind).Count;
        maxCountReachedViews.Value = currentCountViews.Value >= maxCountViews.Value;

        var lacksLevel = playerLevelMinRequirementViews.Value > BuildingObstacles.PlayerLevel;
        var mainLevel = mainBuildingLevelMinRequirementViews.Value;
        // A maximum of 0 counts as locked, although any count has then reached it as well.
        isLockedViews.Value = maxCountViews.Value == 0 || lacksLevel;
        // The first match wins, so the order ranks the reasons. With a maximum of 0 the card names
        // the main building's level, even if the player's level is also too low. With a maximum of
        // 2 and 2 counted it reports a full count, and passes on the main building level only if
        // hasMainBuildingUnlock is set.
        obstacle =
            maxCountViews.Value == 0 ? BuildingObstacles.MainBuilding(mainLevel)
            : lacksLevel ? BuildingObstacles.Player(playerLevelMinRequirementViews.Value)
            : maxCountReachedViews.Value ? BuildingObstacles.Full(hasMainBuildingUnlock.Value ? mainLevel : null)
            : !canAffordViews.Value ? BuildingObstacles.Storage
            : FilterActionError.Empty;
        isAvailableViews.Value = obstacle.IsEmpty;
        reasonViews.Value = BuildingObstacles.Describe(obstacle);
    }
}
