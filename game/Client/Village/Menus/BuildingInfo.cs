/*
 * Keeps a set of views in step with one building's core entity while its menu is in use. Init
 * registers this object as a listener for that entity. Each callback then writes its own view or,
 * for anything about harvesting, runs ShowHarvest, which reads the entity afresh. A change of
 * template also brings in the balance values and the two bonuses, compared with the next level.
 * CleanUp gives the listener handle back and forgets the building.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The live state of one building.</summary>
public sealed class BuildingInfo
    : UIMenu<BuildingInfoArgs>,
        IBuildingTemplateStateListener,
        ILevelStateListener,
        ICorePowerRatingStateListener,
        IHarvestableStateListener,
        IEnergyHarvestableStateListener,
        IGrowingFinishedStateListener,
        IMaxHealthStateListener,
        IHealthStateListener,
        IAccumulatedStoredIncomeStateListener,
        IMaxIncomeCapReachedStateListener
{
    public StringViews buildingTempalteId = new();
    public IntViews level = new();
    public IntViews powerRating = new();
    public BoolViews isHarvestableBuilding = new();
    public IncomeViews harvestableIncome = new();
    /// <summary>
    /// Optional: while it is null, the steps that would configure or fill it are skipped.
    /// </summary>
    public SingleIncomeView? currentIncome;
    public BoolViews harvestReady = new();
    public FloatViews maxHealth = new();
    public FloatViews currentHealth = new();
    public IntViews survivorSpots = new();
    public BoolViews isMaxCapReached = new();
    public BuildingBonusViewClass firstBonus = new();
    public BuildingBonusViewClass secondBonus = new();

    IListenerHandle? listener;
    /// <summary>
    /// Set by Init and read by ShowHarvest and the collect action, which look the building up by
    /// this id instead of holding the entity.
    /// </summary>
    CoreEntityId buildingEntityId;

    public override void Init(BuildingInfoArgs args)
    {
        // An earlier Init may have left a handle and a building behind. This must run before the
        // id is stored, because CleanUp sets buildingEntityId to Empty.
        CleanUp();
        var id = buildingEntityId = args.buildingEntityId;
        ListenerHandles.Take(ref listener).AddBuildingTemplateStateListener(id, this);
        listener.AddLevelStateListener(id, this);
        listener.AddCorePowerRatingStateListener(id, this);
        listener.AddEnergyHarvestableStateListener(id, this);
        listener.AddHarvestableStateListener(id, this);
        listener.AddGrowingFinishedStateListener(id, this);
        listener.AddMaxHealthStateListener(id, this);
        listener.AddHealthStateListener(id, this);
        listener.AddAccumulatedStoredIncomeStateListener(id, this);
        listener.AddMaxIncomeCapReachedStateListener(id, this);
    }

    public void OnCollectResurcesClick() => NewAction().AddHarvestBuildingAction(buildingEntityId);

    public void BuildingTemplateChanged(
        TemplateId newTemplateId,
        BuildingId newBuildingId,
        BuildingClass newBuildingClass
    )
    {
        var building = Meta.Balance.GetBuilding(newTemplateId);
        buildingTempalteId.Value = newTemplateId.value;
        harvestableIncome.Value = building.meta.harvestIncome;
        survivorSpots.Value = building.meta.spotCount;
        currentIncome?.Configure(building.meta.harvestIncome);

        var nextId = new TemplateId(building.meta.upgradeTemplateId);
        // An empty upgrade id means there is no further level. next is then null, and the bonuses
        // get no building to compare with.
        var next = nextId.IsEmpty() ? null : Meta.Balance.GetBuilding(nextId);
        firstBonus.SetBuildingBonus(newTemplateId, building.view.firstBuildingBonusType, building, newTemplateId, next);
        secondBonus.SetBuildingBonus(
            newTemplateId,
            building.view.secondBuildingBonusType,
            building,
            newTemplateId,
            next
        );
    }

    public void BuildingTemplateRemoved()
    {
        buildingTempalteId.Clear();
        firstBonus.Clear();
        secondBonus.Clear();
    }

    public void LevelChanged(int newValue) => level.Value = newValue;

    public void LevelRemoved() => level.Clear();

    /// <summary>
    /// The cast drops the fraction instead of rounding, so 12.9 shows as 12.
    /// </summary>
    public void CorePowerRatingChanged(float newValue) => powerRating.Value = (int)newValue;

    public void CorePowerRatingRemoved() => powerRating.Clear();

    public void MaxHealthChanged(float newValue) => maxHealth.Value = newValue;

    public void MaxHealthRemoved() => maxHealth.Clear();

    public void HealthChanged(float newValue) => currentHealth.Value = newValue;

    public void HealthRemoved() => currentHealth.Clear();

    /// <summary>
    /// The new value is ignored here and in the harvest callbacks below: the harvest views depend
    /// on several components at once, so ShowHarvest reads them together from the entity.
    /// </summary>
    public void IsHarvestableChanged(bool newValue) => ShowHarvest();

    public void IsEnergyHarvestableChanged(bool newValue) => ShowHarvest();

    public void IsGrowingFinishedChanged(bool newValue) => ShowHarvest();

    public void IsMaxIncomeCapReachedChanged(bool newValue) => ShowHarvest();

    public void AccumulatedStoredIncomeChanged(Income newValue) => ShowHarvest();

    public void AccumulatedStoredIncomeRemoved() => ShowHarvest();

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        buildingEntityId = CoreEntityId.Empty;
        BuildingTemplateRemoved();
        Alive(currentIncome)?.Clear();
    }

    void ShowHarvest()
    {
        // Without an entity the method stops, and the harvest views keep their last values.
        if (Core.TryGetEntityWithId(buildingEntityId) is not { } building)
            return;

        isHarvestableBuilding.Value = building is { IsHarvestable: true, IsEnergyHarvestable: false };
        // A building without the stored income component counts as holding the default income,
        // which the test for readiness below treats as nothing to collect.
        var stored = building.HasAccumulatedStoredIncome ? building.AccumulatedStoredIncome.Value : default;
        currentIncome?.RawValue = stored;
        isMaxCapReached.Value = building.IsMaxIncomeCapReached;
        // Ready means fully grown or holding some income, but only below the cap. Stored income
        // below the cap gives true; the same income at the cap gives false, with isMaxCapReached
        // true instead. That view is read back here, so it has to be set first.
        harvestReady.Value = (building.IsGrowingFinished || stored != default) && !isMaxCapReached.Value;
    }
}
