namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a production building has grown and holds.</summary>
public sealed class Production(
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IBonusesService bonuses
)
{
    public Income GetHeld(CoreEntity building)
    {
        var template = meta.GetTemplateOf(building);
        var grown = wallet.GetHarvestIncomeIncludingStacks(
            core,
            meta,
            building.GrowingState.StartTime,
            template.meta.isHarvestableAfterSeconds,
            template.meta.maxHarvestStacks,
            template.meta.harvestIncome,
            bonuses
        );
        var carried = building.HasStoredIncome ? building.StoredIncome.Value : Income.Empty;
        return HarvestRules.Accumulate(template, carried, Income.Max(grown, Income.Empty));
    }

    public void Refresh(CoreEntity building)
    {
        var held = GetHeld(building);
        if (!building.HasAccumulatedStoredIncome || building.AccumulatedStoredIncome.Value != held)
            building.ReplaceAccumulatedStoredIncome(held);
    }

    /// <summary>Begins a new period of growth with so much left in the building.</summary>
    public void Restart(CoreEntity building, Income carried)
    {
        building.ReplaceStoredIncome(carried);
        BuildingTemplates.StartGrowing(building, meta.GetTemplateOf(building), core.GameTime.Value);
        Refresh(building);
    }
}
