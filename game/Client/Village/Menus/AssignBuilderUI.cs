/*
 * Fills the dialogue for a job from the UI entity whose id AssignSurvivorUIChanged receives. That
 * method moves the entity listeners to the new id, and their callbacks show the kind of job, its
 * duration, its costs and the chooser for the builder. Listeners added in Initialize follow the
 * open dialogue, the purchase, the workers and the clock. Worker, gold and builder together decide
 * canStartViews. The buttons only create actions that carry the entity's id.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks who does a job, and proposes the best free builder.</summary>
public sealed class AssignBuilderUI
    : UIListenerBaseBehaviour,
        IAssignSurvivorUIContextStateListener,
        IMaxVillageWorkersContextStateListener,
        IRemainingVillageWorkersContextStateListener,
        IPurchaseBuildingInfoContextStateListener,
        IAssignSurvivorInfoStateListener,
        IUpgradeBuildingInfoStateListener,
        IAssignNewSurvivorInfoStateListener,
        IGatherResourcesInfoStateListener,
        IDurationForBuildingInfoStateListener,
        IGameTimeContextStateListener,
        IUICostsStateListener
{
    public BoolViews BuildBoolViews = new();
    public BoolViews UpgradeBoolViews = new();
    public BoolViews GatherBoolViews = new();
    public BoolViews AssignNewSurvivorViews = new();

    /// <summary>
    /// Whether a better crafter saves time and material. Gathering takes everybody the same time, and so does the rest of
    /// a job that was begun.
    /// </summary>
    public BoolViews craftingCountsViews = new();
    public BoolViews IsInstantBuildingViews = new();
    public StringViews buildingTemplateViews = new();
    public IntViews BuildTimeViews = new();
    public BoolViews hasBuildTimeViews = new();

    /// <summary>Whether the night comes before the job is done, and interrupts it.</summary>
    public BoolViews restsAtNightViews = new();
    /// <summary>
    /// Seconds that the calculated duration lies below the initial one.
    /// </summary>
    public IntViews buildTimeDifferenceViews = new();
    public IncomeViews incomeViews = new();
    public CostsViews costsViews = new();
    public BoolViews hasCostsViews = new();

    /// <summary>The part of the shop's price that the builder saves.</summary>
    public IncomeViews savedViews = new();
    public BoolViews hasSavedViews = new();

    /// <summary>Whether starting the job buys what the village lacks, without another question.</summary>
    public BoolViews buysMissingViews = new();
    /// <summary>
    /// Only the currency part of what the missing resources cost, and Costs.Empty when nothing has
    /// to be bought.
    /// </summary>
    public CostsViews missingPriceViews = new();
    public IntViews powerRatingViews = new();
    public IntViews powerRatingDiffViews = new();
    public BoolViews hasPowerRating = new();
    public BoolViews endOfDayFinish = new();
    public IntViews maxVillageWorkers = new();
    public IntViews remainingVillageWorkers = new();
    /// <summary>
    /// Follows remainingVillageWorkers: true from one free worker upwards.
    /// </summary>
    public BoolViews workToolAvailable = new();
    public BoolViews canStartViews = new();
    public UIEntityIdViews assignBuilderViews = new();
    public AssignableSurvivorController? AssignableSurvivorController;

    /// <summary>
    /// The entity whose job is asked about, and Empty when there is none. Lookups, listeners and
    /// both click actions depend on it.
    /// </summary>
    UIEntityId assignSurvivorInfoEntityId;

    /// <summary>
    /// For an upgrade this is the template of the next level, not of the building that stands. It
    /// is Empty after the job is forgotten.
    /// </summary>
    [SceneIgnore]
    public TemplateId BuildingTemplateId { get; private set; }

    static IBalanceValuesProvider Balance => Singletons.BalanceValuesProvider;

    public void OnAssignClick() => NewAction().AddConfirmAssignSurvivorAction(assignSurvivorInfoEntityId);

    public void OnCloseClick() => NewAction().AddCancelAssignSurvivorAction(assignSurvivorInfoEntityId);

    // Whether the player lacks gold. Starting without it would end the purchase and open the shop, so he is told first.
    bool LacksGold =>
        !Singletons.CurrenciesAndResourcesService.CanAfford(
            buysMissingViews.Value ? missingPriceViews.Value : costsViews.Value
        );

    /// <summary>
    /// The reasons are tried in a fixed order: worker, then gold, then builder. With no worker and
    /// no gold the player is told of the worker, and the missing builder is what remains when the
    /// other two are met.
    /// </summary>
    public void OnAssignRefused() =>
        RefusalReason.Tell(
            !workToolAvailable.Value ? "NoWorkerAvailable"
            : LacksGold ? "NotEnoughGold"
            : "NoBuilderChosen"
        );

    [SceneIgnore]
    public void TrySetupForConstruction(UIContext ui)
    {
        if (!ui.HasPurchaseBuildingInfo)
            return;

        ShowJob(BuildBoolViews, ui.PurchaseBuildingInfo.TemplateId);
    }

    [SceneIgnore]
    public void TrySetupForBuilding(UIContext ui, CoreContext core) => TrySetupForConstruction(ui);

    /// <summary>
    /// The purchase info belongs to the context and not to a listener moved here, so a construction
    /// is set up by comparing ids. The other kinds of job arrive through the entity listeners.
    /// </summary>
    public void AssignSurvivorUIChanged(UIEntityId newAssignSurvivorInfoEntityId)
    {
        // The id is stored before the listeners are moved, because AssignSurvivorInfoChanged and
        // ShowSaving look up their slot and entity by it.
        assignBuilderViews.Value = assignSurvivorInfoEntityId = newAssignSurvivorInfoEntityId;
        if (UI.PurchaseBuildingInfoEntity?.id == assignSurvivorInfoEntityId)
            TrySetupForConstruction(UI);
        listener!.ReplaceUpgradeBuildingInfoStateListener(assignSurvivorInfoEntityId, this);
        listener!.ReplaceAssignNewSurvivorInfoStateListener(assignSurvivorInfoEntityId, this);
        listener!.ReplaceGatherResourcesInfoStateListener(assignSurvivorInfoEntityId, this);
        listener!.ReplaceAssignSurvivorInfoStateListener(assignSurvivorInfoEntityId, this);
        listener!.ReplaceDurationForBuildingInfoStateListener(assignSurvivorInfoEntityId, this);
        listener!.ReplaceUICostsStateListener(assignSurvivorInfoEntityId, this);
    }

    // The pop-up keeps what it shows while it fades.
    public void AssignSurvivorUIRemoved()
    {
        // With the id empty, a worker who becomes free no longer makes
        // RemainingVillageWorkersChanged propose a builder.
        assignSurvivorInfoEntityId = UIEntityId.Empty;
        listener!.TryRemoveUpgradeBuildingInfoStateListener();
        listener!.TryRemoveAssignNewSurvivorInfoStateListener();
        listener!.TryRemoveGatherResourcesInfoStateListener();
        listener!.TryRemoveAssignSurvivorInfoStateListener();
        listener!.TryRemoveDurationForBuildingInfoStateListener();
        listener!.TryRemoveUICostsStateListener();
    }

    public void MaxVillageWorkersChanged(int newValue) => maxVillageWorkers.Value = newValue;

    public void GameTimeChanged(GameTime newValue) => CompareWithTheDay();

    public void GameTimeRemoved() { }

    public void MaxVillageWorkersRemoved() => maxVillageWorkers.Clear();

    /// <summary>
    /// The comparison needs the old count, so the views are written after it. A change from 0 to 1
    /// proposes a builder, one from 2 to 1 does not.
    /// </summary>
    public void RemainingVillageWorkersChanged(int newValue)
    {
        // The player may have ended another job to get a worker for this one, so a builder is proposed anew.
        if (newValue > remainingVillageWorkers.Value && !assignSurvivorInfoEntityId.IsEmpty())
            ProposeBuilder();
        (remainingVillageWorkers.Value, workToolAvailable.Value) = (newValue, newValue > 0);
        UpdateCanStart();
    }

    /// <summary>
    /// Removal counts as zero workers, which also turns workToolAvailable off and blocks the start.
    /// </summary>
    public void RemainingVillageWorkersRemoved() => RemainingVillageWorkersChanged(0);

    public void AssignSurvivorInfoChanged(int newMinAmount, int newMaxAmount)
    {
        // Without a chooser or a slot for this entity there is nothing to set up, and the present
        // choice is left alone.
        if (
            AssignableSurvivorController is not { } chooser
            || AssignableSurvivorController.SlotOf(assignSurvivorInfoEntityId) is not { } slot
        )
            return;

        // The chooser is cleaned before it is bound to the new slot, and the proposal comes last
        // because it goes into that slot. The callback rechecks the start when the chooser reports
        // a change.
        chooser.CleanUp();
        chooser.SetUp(slot.id, _ => UpdateCanStart());
        ProposeBuilder();
    }

    public void AssignSurvivorInfoRemoved() => AssignableSurvivorController?.CleanUp();

    /// <summary>
    /// Only the template and its figures are taken here. The view for building is switched on by
    /// TrySetupForConstruction.
    /// </summary>
    public void PurchaseBuildingInfoChanged(
        CoreEntityId newBuildingEntityId,
        TemplateId newTemplateId,
        bool newIsInstantBuilding
    ) => SetBuildingPowerRating(BuildingTemplateId = newTemplateId);

    public void PurchaseBuildingInfoRemoved() => BuildingTemplateId = TemplateId.Empty;

    public void UpgradeBuildingInfoChanged(
        TemplateId newTemplateId,
        bool newIsInstantBuilding,
        BuildingId newOptionalBuildingId
    )
    {
        // Needs a standing building with a next level; otherwise the views stay as they are.
        if (Core.TryGetEntityWithBuildingTemplate(newOptionalBuildingId) is not { HasNextUpgrade: true } building)
            return;

        // ShowJob stores the next level's template in BuildingTemplateId, which the line after it
        // reads, so the rating belongs to the level that is to be built.
        ShowJob(UpgradeBoolViews, building.NextUpgrade.NextBuildingTemplateId);
        SetBuildingPowerRating(BuildingTemplateId);
    }

    public void UpgradeBuildingInfoRemoved() => ForgetJob();

    public void AssignNewSurvivorInfoChanged(
        CoreEntityId newBuildingEntityId,
        PausableActivityType newType,
        long newRemainingDurationSeconds
    )
    {
        // A building that is gone or has no template gives an empty template, for which
        // SetBuildingPowerRating stops early.
        ShowJob(
            AssignNewSurvivorViews,
            Core.TryGetEntityWithId(newBuildingEntityId) is { HasBuildingTemplate: true } building
                ? building.BuildingTemplate.TemplateId
                : TemplateId.Empty
        );
        // The remaining time is a long, but the view holds an int. Saturating keeps 3,000,000,000
        // at 2,147,483,647 instead of letting it wrap to a negative number.
        ShowDuration(int.CreateSaturating(newRemainingDurationSeconds));
        SetBuildingPowerRating(BuildingTemplateId);
    }

    public void AssignNewSurvivorInfoRemoved() => ForgetJob();

    public void GatherResourcesInfoChanged(BuildingId newBuildingId, TemplateId newTemplateId)
    {
        var values = Balance.GetBuilding(newTemplateId).meta;
        // ShowJob switches off the views of another kind of job before income and duration are
        // filled in.
        ShowJob(GatherBoolViews, newTemplateId);
        incomeViews.Value = values.gatherIncome;
        ShowDuration(values.gatherDurationSeconds);
    }

    public void GatherResourcesInfoRemoved() => ForgetJob();

    public void DurationForBuildingInfoChanged(int newInitialDurationSeconds, int newCalculatedDurationSeconds)
    {
        ShowDuration(newCalculatedDurationSeconds);
        // With 600 seconds at first and 480 calculated, the view shows 120 saved.
        buildTimeDifferenceViews.Value = newInitialDurationSeconds - newCalculatedDurationSeconds;
    }

    public void DurationForBuildingInfoRemoved() { }

    public void UICostsChanged(Costs newCosts)
    {
        var wallet = Singletons.CurrenciesAndResourcesService;
        (costsViews.Value, hasCostsViews.Value) = (newCosts, newCosts != Costs.Empty);
        ShowSaving(newCosts);
        // Missing resources can be bought along with the job, but a price in currency alone can't
        // be made up this way. LacksGold reads this view to choose which price to test, so it and
        // missingPriceViews must be set before UpdateCanStart.
        buysMissingViews.Value = !newCosts.IsCurrency && !wallet.CanAfford(newCosts);
        // The resource part is dropped, so that the later check tests the currency alone and not
        // the very resources that are missing.
        missingPriceViews.Value = buysMissingViews.Value
            ? wallet.GetBuyResourcesCosts(Meta, newCosts) with
            {
                resource = default,
            }
            : Costs.Empty;
        UpdateCanStart();
    }

    public void UICostsRemoved() { }

    /// <summary>
    /// Unlike AssignSurvivorUIRemoved, which leaves the picture for the fade, this empties the
    /// views as well.
    /// </summary>
    public override void CleanUp()
    {
        Alive(AssignableSurvivorController)?.CleanUp();
        Views.ClearAllOf(this);
        (assignSurvivorInfoEntityId, BuildingTemplateId) = (UIEntityId.Empty, TemplateId.Empty);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddAssignSurvivorUIContextStateListener(this);
        listener.AddMaxVillageWorkersContextStateListener(this);
        listener.AddRemainingVillageWorkersContextStateListener(this);
        listener.AddPurchaseBuildingInfoContextStateListener(this);
        listener.AddGameTimeContextStateListener(this);
    }

    void ShowJob(BoolViews kind, TemplateId template)
    {
        // Forgetting first leaves one kind of job switched on at a time. It must precede the
        // assignments, since it also empties BuildingTemplateId.
        ForgetJob();
        (kind.Value, BuildingTemplateId, buildingTemplateViews.Value) = (true, template, template.value);
        craftingCountsViews.Value = kind == BuildBoolViews || kind == UpgradeBoolViews;
    }

    /// <summary>
    /// Clears the kind of job and the template only; costs, duration and rating keep their last
    /// values.
    /// </summary>
    void ForgetJob()
    {
        Views.Clear(BuildBoolViews, UpgradeBoolViews, GatherBoolViews, AssignNewSurvivorViews, IsInstantBuildingViews);
        BuildingTemplateId = TemplateId.Empty;
    }

    void SetBuildingPowerRating(TemplateId template)
    {
        // Reset before the early return, so an empty template doesn't keep the flag of the
        // building shown before.
        endOfDayFinish.Value = false;
        if (template.IsEmpty())
            return;

        var values = Balance.GetBuilding(template).meta;
        // The gain of the level after this one: a rating of 50 there and 40 here gives 10.
        if (!string.IsNullOrEmpty(values.upgradeTemplateId))
            powerRatingDiffViews.Value =
                Balance.GetBuilding(new(values.upgradeTemplateId)).meta.powerRating - values.powerRating;
        endOfDayFinish.Value = values.endOfDayFinish;
        (powerRatingViews.Value, hasPowerRating.Value) = (values.powerRating, values.powerRating > 0);
    }

    /// <summary>
    /// A builder is proposed only into an empty slot, so a choice already made is kept. The one
    /// proposed has the greatest Crafting among those available.
    /// </summary>
    void ProposeBuilder()
    {
        if (AssignableSurvivorController is { HasSurvivor: false } chooser)
            chooser.TryAssignSurvivorId(
                Singletons.SurvivorService.GetAvailableSurvivorWithGreatestStat(Core, Meta, SurvivorStatType.Crafting)
            );
    }

    void ShowSaving(Costs price)
    {
        var template = UI.TryGetEntityWithId(assignSurvivorInfoEntityId) switch
        {
            { HasUpgradeBuildingInfo: true } info => info.UpgradeBuildingInfo.TemplateId,
            { HasPurchaseBuildingInfo: true } info => info.PurchaseBuildingInfo.TemplateId,
            _ => TemplateId.Empty,
        };
        // The listed price comes from the balance values, while the given price may be lower. If
        // the entity has neither upgrade nor purchase info, the two are equal and no saving is
        // shown.
        var listed = template.IsEmpty() ? price : BuildRules.GetPrice(Balance.GetBuilding(template));
        // Each part is compared on its own: an amount listed at 300 and priced at 270 shows 30
        // saved.
        savedViews.Value = new(listed.currency - price.currency, listed.resource - price.resource);
        hasSavedViews.Value = listed != price;
    }

    void ShowDuration(int seconds)
    {
        (BuildTimeViews.Value, hasBuildTimeViews.Value) = (seconds, seconds > 0);
        // Runs after the new duration is stored, since it reads the view. At time 500 with the day
        // ending at 550, a job of 100 runs into the night; one of 50 ends exactly in time and does
        // not.
        CompareWithTheDay();
    }

    // The day goes on while the player thinks about it.
    void CompareWithTheDay() =>
        restsAtNightViews.Value =
            BuildTimeViews.Value > 0
            && Core.HasMaxGameTime
            && TimeBarController.Now + new GameTime(BuildTimeViews.Value) > Core.MaxGameTime.Value;

    /// <summary>
    /// Runs after a change of worker count, costs or chosen builder. LacksGold asks the wallet
    /// afresh at each call.
    /// </summary>
    void UpdateCanStart() =>
        canStartViews.Value =
            workToolAvailable.Value && !LacksGold && AssignableSurvivorController is { HasSurvivor: true };
}
