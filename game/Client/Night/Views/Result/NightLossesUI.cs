using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// What the night has taken: the buildings that fell, and after a defeat the harvests that lay ready and most of the stores.
/// </summary>
public sealed class NightLossesUI : UIListenerBaseBehaviour, IStartDayInfoContextStateListener
{
    /// <summary>The names of the fallen buildings, the largest first. A lost farmhouse is the defeat itself.</summary>
    public StringViews fallenViews = new();
    public BoolViews hasFallenViews = new();

    /// <summary>The names of those that stand again in the morning, as houses do after a won night.</summary>
    public StringViews rebuiltViews = new();
    public BoolViews hasRebuiltViews = new();
    public IncomeViews harvestViews = new();
    public BoolViews hasHarvestViews = new();
    public IncomeViews storesViews = new();
    public BoolViews hasStoresViews = new();

    /// <summary>After a restart nothing but the ruins tells what has fallen.</summary>
    static IEnumerable<TemplateId> FallenBuildings =>
        DioramaContexts.SharedInstance.Contexts.statistics.GetGroup(StatisticsMatcher.NightResult)
            is { count: > 0 } nights
            ? nights.GetEntities().SelectMany(night => night.NightResult.LostBuildings)
            : Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Ruin, CoreMatcher.BuildingTemplate))
                .GetEntities()
                .Select(ruin => ruin.BuildingTemplate.TemplateId);

    public void StartDayInfoChanged(FinishNightResponse newValue)
    {
        var fallen = FallenBuildings.ToLookup(id =>
            !Core.HasDefeat && RuinRules.IsRepairable(Meta.Balance.GetBuilding(id))
        );
        fallenViews.Value = ListNames(fallen[false]);
        hasFallenViews.Value = fallenViews.Value != "";
        rebuiltViews.Value = ListNames(fallen[true]);
        hasRebuiltViews.Value = rebuiltViews.Value != "";
        harvestViews.Value = Core.HasDefeat && UI.HasHarvestsAtNightfall ? UI.HarvestsAtNightfall.Value : Income.Empty;
        hasHarvestViews.Value = harvestViews.Value != Income.Empty;
        storesViews.Value =
            Core.HasDefeat && UI.HasStoresAtNightEnd ? TakenFrom(UI.StoresAtNightEnd.Value) : Income.Empty;
        hasStoresViews.Value = storesViews.Value != Income.Empty;
    }

    public void StartDayInfoRemoved() { }

    protected override void Initialize(IListenerHandle listener) => listener.AddStartDayInfoContextStateListener(this);

    static Income TakenFrom(ResourceConfig stores)
    {
        var storage = Core.MaxVillageStorageIncome.Value.resource;
        return WalletRules.NotNegative(
            new(stores - RuinRules.GetStockAfterReset(stores, storage, Meta.Balance.GetMisc()))
        );
    }

    static string ListNames(IEnumerable<TemplateId> buildings) =>
        string.Join(
            ", ",
            buildings
                .Select(id => (Name: Localization.Translate(id.value), Meta.Balance.GetBuilding(id).meta))
                .Where(building => building.meta.buildingClass != BuildingClass.MainBuilding)
                .OrderByDescending(building => building.meta.size.x * building.meta.size.y)
                .CountBy(building => building.Name)
                .Select(group => group.Value == 1 ? group.Key : $"{group.Value} × {group.Key}")
        );
}
