/*
 * Works out a production building's income as what was carried over plus what has grown since its
 * start time. Growth is computed from the clock when asked for, not added up tick by tick. Refresh
 * stores the result on the entity, and Restart sets a new base and start.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a production building has grown and holds.</summary>
public sealed class Production(CoreContext core, MetaContext meta, IBonusesService bonuses)
{
    public Income GetHeld(CoreEntity building) => GetHeld(building, core.GameTime.Value);

    public Income GetHeld(CoreEntity building, GameTime time)
    {
        var template = meta.GetTemplateOf(building);
        var stacks = HarvestRules.GetGrownStacks(
            time,
            building.GrowingState.StartTime,
            template.meta.isHarvestableAfterSeconds,
            template.meta.maxHarvestStacks
        );
        // Bonuses apply to the income of one stack, which is then multiplied: 10 after bonuses
        // with 3 grown stacks gives 30.
        var grown = bonuses.ApplyProductionBonuses(meta, template.meta.harvestIncome) * stacks;
        var carried = building.HasStoredIncome ? building.StoredIncome.Value : Income.Empty;
        return HarvestRules.Accumulate(template, carried, Income.Max(grown, Income.Empty));
    }

    public void Refresh(CoreEntity building)
    {
        var held = GetHeld(building);
        // An equal value is not written again, so repeated calls leave the component alone.
        if (!building.HasAccumulatedStoredIncome || building.AccumulatedStoredIncome.Value != held)
            building.ReplaceAccumulatedStoredIncome(held);
    }

    /// <summary>Begins a new period of growth with so much left in the building.</summary>
    public void Restart(CoreEntity building, Income carried, GameTime start)
    {
        // Refresh reads both the stored income and the start time, so both must be set before it,
        // or old growth would count again.
        building.ReplaceStoredIncome(carried);
        BuildingTemplates.StartGrowing(building, meta.GetTemplateOf(building), start);
        Refresh(building);
    }
}
