/*
 * Shows a job that needs a builder and lets the player confirm or cancel it. The UI context names
 * the job's entity; AssignSurvivorUIChanged then fills the views from it and moves three listeners
 * onto that entity, which report slot, duration and costs. Worker count, costs and the chosen
 * survivor together decide through UpdateCanStart whether the job can start. Confirming and
 * cancelling only create actions that carry the entity's id, and nothing here closes the pop-up
 * directly.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Its content is an <see cref="AssignBuilderUI"/>; it closes with the job that it asks about.</summary>
public sealed class AssignBuilder_PopUp : UIMenu<AssignBuilder_PopUpArgs>
{
    public override void Init(AssignBuilder_PopUpArgs args) { }

    /// <summary>
    /// Going back counts as cancelling the job, so it takes the same way as the close button. The
    /// AssignBuilderUI must sit on the same object.
    /// </summary>
    public override void GoBack() => Get<AssignBuilderUI>()!.OnCloseClick();

    protected override void CleanUp() { }
}

/// <summary>Asks who does a job, and proposes the best free builder.</summary>
public sealed class AssignBuilderUI
    : UIListenerBaseBehaviour,
        IAssignSurvivorUIContextStateListener,
        IMaxVillageWorkersContextStateListener,
        IRemainingVillageWorkersContextStateListener,
        IAssignSurvivorInfoStateListener,
        IDurationForBuildingInfoStateListener,
        IUICostsStateListener
{
    public BoolViews BuildBoolViews = new();
    public BoolViews UpgradeBoolViews = new();
    public BoolViews GatherBoolViews = new();
    public BoolViews AssignNewSurvivorViews = new();
    public BoolViews IsInstantBuildingViews = new();
    public StringViews buildingTemplateViews = new();
    public IntViews BuildTimeViews = new();
    public BoolViews hasBuildTimeViews = new();
    public IntViews buildTimeDifferenceViews = new();
    public IncomeViews incomeViews = new();
    public CostsViews costsViews = new();
    public BoolViews hasCostsViews = new();

    /// <summary>Starting buys what the village lacks, without another question.</summary>
    public BoolViews buysMissingViews = new();
    /// <summary>
    /// Costs.Empty unless buysMissingViews is set, so read the two together.
    /// </summary>
    public CostsViews missingPriceViews = new();
    public IntViews powerRatingViews = new();
    public IntViews powerRatingDiffViews = new();
    public BoolViews hasPowerRating = new();
    public BoolViews endOfDayFinish = new();
    public IntViews maxVillageWorkers = new();
    public IntViews remainingVillageWorkers = new();
    public BoolViews workToolAvailable = new();
    public BoolViews canStartViews = new();
    public UIEntityIdViews assignBuilderViews = new();
    /// <summary>
    /// May be unset in the scene; then no builder is proposed and the job can never be started.
    /// </summary>
    public AssignableSurvivorController? AssignableSurvivorController;

    /// <summary>
    /// The entity of the current job, or Empty when there is none. Both click actions and the slot
    /// lookup depend on it.
    /// </summary>
    UIEntityId assignSurvivorInfoEntityId;

    /// <summary>
    /// Empty until a purchase or a job supplies it, and again after CleanUp.
    /// </summary>
    [SceneIgnore]
    public TemplateId BuildingTemplateId { get; private set; }

    static IBalanceValuesProvider Balance => Singletons.BalanceValuesProvider;

    public void OnAssignClick() => NewAction().AddConfirmAssignSurvivorAction(assignSurvivorInfoEntityId);

    public void OnCloseClick() => NewAction().AddCancelAssignSurvivorAction(assignSurvivorInfoEntityId);

    // Starting without the gold would end the purchase, for the sake of a shop that sells none.
    bool LacksGold =>
        !Singletons.CurrenciesAndResourcesService.CanAfford(
            buysMissingViews.Value ? missingPriceViews.Value : costsViews.Value
        );

    /// <summary>
    /// Checks in a fixed order and names only the first obstacle. These are the conditions of
    /// UpdateCanStart, so when a worker and the gold are there, a missing builder is what remains.
    /// </summary>
    public void OnAssignRefused() =>
        RefusalReason.Tell(
            !workToolAvailable.Value ? "NoWorkerAvailable"
            : LacksGold ? "NoTreasureShop"
            : "NoBuilderChosen"
        );

    [SceneIgnore]
    public void TrySetupForConstruction(UIContext ui)
    {
        // Without a pending purchase the views stay as they are.
        if (!ui.HasPurchaseBuildingInfo)
            return;

        BuildingTemplateId = ui.PurchaseBuildingInfo.TemplateId;
        Views.Clear(AssignNewSurvivorViews, GatherBoolViews, UpgradeBoolViews, IsInstantBuildingViews);
        BuildBoolViews.Value = true;
    }

    [SceneIgnore]
    public void TrySetupForBuilding(UIContext ui, CoreContext core) => TrySetupForConstruction(ui);

    public void AssignSurvivorUIChanged(UIEntityId newAssignSurvivorInfoEntityId)
    {
        // The id is stored before any listener is registered, because AssignSurvivorInfoChanged
        // uses it to find the slot.
        assignBuilderViews.Value = assignSurvivorInfoEntityId = newAssignSurvivorInfoEntityId;
        if (UI.TryGetEntityWithId(assignSurvivorInfoEntityId) is { } info)
            ShowJob(info);
        // Replacing takes the listeners off the previous job. They follow ShowJob, so that a
        // calculated duration reported for the entity overwrites the one from the balance values.
        listener!.ReplaceAssignSurvivorInfoStateListener(assignSurvivorInfoEntityId, this);
        listener!.ReplaceDurationForBuildingInfoStateListener(assignSurvivorInfoEntityId, this);
        listener!.ReplaceUICostsStateListener(assignSurvivorInfoEntityId, this);
    }

    // What it shows stays while the pop-up fades.
    public void AssignSurvivorUIRemoved()
    {
        assignSurvivorInfoEntityId = UIEntityId.Empty;
        listener!.TryRemoveAssignSurvivorInfoStateListener();
        listener!.TryRemoveDurationForBuildingInfoStateListener();
        listener!.TryRemoveUICostsStateListener();
    }

    public void MaxVillageWorkersChanged(int newValue) => maxVillageWorkers.Value = newValue;

    public void MaxVillageWorkersRemoved() => maxVillageWorkers.Clear();

    public void RemainingVillageWorkersChanged(int newValue)
    {
        (remainingVillageWorkers.Value, workToolAvailable.Value) = (newValue, newValue > 0);
        UpdateCanStart();
    }

    /// <summary>
    /// A missing count is treated as zero workers, which also blocks the start.
    /// </summary>
    public void RemainingVillageWorkersRemoved() => RemainingVillageWorkersChanged(0);

    public void AssignSurvivorInfoChanged(int newMinAmount, int newMaxAmount)
    {
        // Without a chooser or a slot for this job there is nothing to propose.
        if (
            AssignableSurvivorController is not { } chooser
            || AssignableSurvivorController.SlotOf(assignSurvivorInfoEntityId) is not { } slot
        )
            return;

        // The chooser is emptied before it takes the new slot, and it gets its callback before the
        // proposal, so that a choice made by either code or player can refresh the start button.
        // The proposal is the available survivor with the greatest Crafting stat.
        chooser.CleanUp();
        chooser.SetUp(slot.id, _ => UpdateCanStart());
        chooser.TryAssignSurvivorId(
            Singletons.SurvivorService.GetAvailableSurvivorWithGreatestStat(Core, Meta, SurvivorStatType.Crafting)
        );
    }

    public void AssignSurvivorInfoRemoved() { }

    public void DurationForBuildingInfoChanged(int newInitialDurationSeconds, int newCalculatedDurationSeconds)
    {
        ShowDuration(newCalculatedDurationSeconds);
        // Positive when the job got shorter: 600 seconds at first and 450 calculated give 150.
        buildTimeDifferenceViews.Value = newInitialDurationSeconds - newCalculatedDurationSeconds;
    }

    public void DurationForBuildingInfoRemoved() { }

    public void UICostsChanged(Costs newCosts)
    {
        var wallet = Singletons.CurrenciesAndResourcesService;
        (costsViews.Value, hasCostsViews.Value) = (newCosts, newCosts != Costs.Empty);
        // Only a shortage of resources can be bought away. Costs in currency leave this false, and
        // LacksGold then checks them directly.
        buysMissingViews.Value = !newCosts.IsCurrency && !wallet.CanAfford(newCosts);
        // The resource field is blanked, so that LacksGold tests the wallet against the price
        // alone and not against the resources that are being bought.
        missingPriceViews.Value = buysMissingViews.Value
            ? wallet.GetBuyResourcesCosts(Meta, newCosts) with
            {
                resource = default,
            }
            : Costs.Empty;
        // Must come last, since LacksGold reads the views set above.
        UpdateCanStart();
    }

    public void UICostsRemoved() { }

    public override void CleanUp()
    {
        Alive(AssignableSurvivorController)?.CleanUp();
        Views.Clear(BuildBoolViews, UpgradeBoolViews, GatherBoolViews, AssignNewSurvivorViews, IsInstantBuildingViews);
        Views.Clear(buildingTemplateViews, BuildTimeViews, hasBuildTimeViews, buildTimeDifferenceViews, incomeViews);
        Views.Clear(powerRatingViews, powerRatingDiffViews, hasPowerRating, endOfDayFinish, assignBuilderViews);
        Views.Clear(
            maxVillageWorkers,
            remainingVillageWorkers,
            workToolAvailable,
            canStartViews,
            costsViews,
            hasCostsViews
        );
        Views.Clear(buysMissingViews, missingPriceViews);
        (assignSurvivorInfoEntityId, BuildingTemplateId) = (UIEntityId.Empty, TemplateId.Empty);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        // Only the context listeners can be added here. The three that belong to a job's entity
        // wait until AssignSurvivorUIChanged knows its id.
        listener.AddMaxVillageWorkersContextStateListener(this);
        listener.AddRemainingVillageWorkersContextStateListener(this);
        listener.AddAssignSurvivorUIContextStateListener(this);
    }

    // A pop-up is about one job for as long as it is open.
    void ShowJob(UIEntity info)
    {
        UpgradeBoolViews.Value = info.HasUpgradeBuildingInfo;
        GatherBoolViews.Value = info.HasGatherResourcesInfo;
        AssignNewSurvivorViews.Value = info.HasAssignNewSurvivorInfo;
        // Building is what is left when the entity carries none of the other three infos.
        BuildBoolViews.Value = !UpgradeBoolViews.Value && !GatherBoolViews.Value && !AssignNewSurvivorViews.Value;
        BuildingTemplateId = TemplateOf(info);
        buildingTemplateViews.Value = BuildingTemplateId.value;
        // Without a template there are no balance values to look up, so the remaining views are
        // left alone.
        if (BuildingTemplateId.IsEmpty())
            return;

        var values = Balance.GetBuilding(BuildingTemplateId).meta;
        // Gathering has its own duration and income, and returns before the power rating and
        // end-of-day views are touched.
        if (info.HasGatherResourcesInfo)
        {
            incomeViews.Value = values.gatherIncome;
            ShowDuration(values.gatherDurationSeconds);
            return;
        }
        // A new survivor counts down the time that remains, while other jobs show the template's
        // full build time. Saturating holds a number too large for an int at 2147483647 instead of
        // letting it wrap.
        ShowDuration(
            info.HasAssignNewSurvivorInfo
                ? int.CreateSaturating(info.AssignNewSurvivorInfo.RemainingDurationSeconds)
                : values.buildDurationSeconds
        );
        (endOfDayFinish.Value, powerRatingViews.Value, hasPowerRating.Value) = (
            values.endOfDayFinish,
            values.powerRating,
            values.powerRating > 0
        );
        if (!string.IsNullOrEmpty(values.upgradeTemplateId))
            powerRatingDiffViews.Value =
                Balance.GetBuilding(new(values.upgradeTemplateId)).meta.powerRating - values.powerRating;
    }

    /// <summary>
    /// The first matching case wins. An upgrade gives the template that the building will become,
    /// not its present one. A building that cannot be found, or that has no next upgrade, gives
    /// Empty, which ShowJob checks for. An entity without any of these infos falls back on the
    /// pending purchase.
    /// </summary>
    static TemplateId TemplateOf(UIEntity info) =>
        info switch
        {
            { HasGatherResourcesInfo: true } => info.GatherResourcesInfo.TemplateId,
            { HasUpgradeBuildingInfo: true } => Core.TryGetEntityWithBuildingTemplate(
                info.UpgradeBuildingInfo.OptionalBuildingId
            )
                is { HasNextUpgrade: true } building
                ? building.NextUpgrade.NextBuildingTemplateId
                : TemplateId.Empty,
            { HasAssignNewSurvivorInfo: true } => Core.TryGetEntityWithId(info.AssignNewSurvivorInfo.BuildingEntityId)
                is { HasBuildingTemplate: true } building
                ? building.BuildingTemplate.TemplateId
                : TemplateId.Empty,
            _ => UI.HasPurchaseBuildingInfo ? UI.PurchaseBuildingInfo.TemplateId : TemplateId.Empty,
        };

    /// <summary>
    /// Zero seconds still sets the number, but marks the job as having no build time.
    /// </summary>
    void ShowDuration(int seconds) => (BuildTimeViews.Value, hasBuildTimeViews.Value) = (seconds, seconds > 0);

    /// <summary>
    /// Nothing recalculates this by itself: the handlers for workers and costs and the chooser's
    /// callback each call it. A missing chooser fails the pattern and gives false.
    /// </summary>
    void UpdateCanStart() =>
        canStartViews.Value =
            workToolAvailable.Value && !LacksGold && AssignableSurvivorController is { HasSurvivor: true };
}
