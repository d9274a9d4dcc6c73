/*
 * Turns base balance values into the ones in force by running them through the bonus entities that
 * the meta context holds for a bonus type. Production and the building getters choose a type and
 * go through ApplyBonus, so its exception for stranger villages reaches them too, while costs walk
 * the entities on their own. BonusRules does the arithmetic for a single bonus. Nothing is cached,
 * so a call reflects the bonuses present at that moment. Range, defense and the view value come
 * out as percentages for reading, not as multipliers to calculate with.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Applies the bonuses of the account and the clan.</summary>
public interface IBonusesService
{
    float ApplyBonus(MetaContext metaContext, float modifier, AllBonusTypes bonusType);
    Costs ApplyBonusToCosts(MetaContext metaContext, Costs costs, AllBonusTypes bonusType);
    float GetBuildingMaxHealthAppliedWithBonus(MetaContext metaContext, BuildingBalanceValues buildingBalanceValues);
    float GetBuildingRangeAppliedWithBonus(MetaContext metaContext, BuildingBalanceValues buildingBalanceValues);
    float GetBuildingDefenseAppliedWithBonus(MetaContext metaContext, BuildingBalanceValues buildingBalanceValues);
    Income ApplyProductionBonuses(MetaContext metaContext, Income income);

    /// <summary>The bonus as the player reads it, mostly a percentage.</summary>
    float GetBonusValueForView(AllBonusTypes bonusType, float bonusModificator);
}

/// <summary>Bonuses of one type apply in the order in which they came.</summary>
public sealed class BonusesService(CoreContext core) : IBonusesService
{
    /// <summary>
    /// The range in the test below follows the numeric order of AllBonusTypes, so a member put
    /// between BonusHealthMainBuilding and BonusHealthFence is also held back in a stranger's
    /// village. Other types apply there as at home.
    /// </summary>
    public float ApplyBonus(MetaContext metaContext, float modifier, AllBonusTypes bonusType)
    {
        // The player's clan makes his own buildings and guards stronger, not those that he visits or raids.
        if (
            core.IsStrangerVillage
            && bonusType
                is (>= AllBonusTypes.BonusHealthMainBuilding and <= AllBonusTypes.BonusHealthFence)
                    or AllBonusTypes.DefenseBunker
                    or AllBonusTypes.RangeTower
        )
            return modifier;

        // Each result is the input of the next bonus, so the order matters once additions and
        // factors mix. Without a bonus of this type the value comes back unchanged.
        foreach (var bonus in metaContext.GetEntitiesWithBonusDetails(bonusType))
            modifier = BonusRules.Apply(
                modifier,
                bonus.BonusDetails.BonusModificationType,
                bonus.BonusDetails.BonusModificator
            );
        return modifier;
    }

    /// <summary>
    /// Unlike ApplyBonus, this doesn't look at whose village is loaded.
    /// </summary>
    public Costs ApplyBonusToCosts(MetaContext metaContext, Costs costs, AllBonusTypes bonusType)
    {
        foreach (var bonus in metaContext.GetEntitiesWithBonusDetails(bonusType))
            costs = BonusRules.Apply(
                costs,
                bonus.BonusDetails.BonusModificationType,
                bonus.BonusDetails.BonusModificator
            );
        return costs;
    }

    /// <summary>
    /// The service and the context travel in the tuple, so the static lambda captures nothing and a
    /// call allocates no closure.
    /// </summary>
    public Income ApplyProductionBonuses(MetaContext metaContext, Income income) =>
        BonusRules.RaiseProduction(income, (Bonuses: this, metaContext), static (source, amount, type) =>
            source.Bonuses.ApplyBonus(source.metaContext, amount, type)
        );

    public float GetBuildingMaxHealthAppliedWithBonus(
        MetaContext metaContext,
        BuildingBalanceValues buildingBalanceValues
    )
    {
        var values = buildingBalanceValues.meta;
        // A building class without a health bonus type keeps its plain health.
        return BonusRules.GetHealthBonusType(values.buildingClass) is { } type
            ? ApplyBonus(metaContext, values.health, type)
            : values.health;
    }

    public float GetBuildingRangeAppliedWithBonus(MetaContext metaContext, BuildingBalanceValues buildingBalanceValues)
    {
        // The first spot speaks for the whole building, and 0 is used where the list is null or
        // empty.
        var range = buildingBalanceValues.session.survivorSpots is [var first, ..] ? first.attackRangeMultiplier : 0;
        if (buildingBalanceValues.meta.buildingClass == BuildingClass.Tower)
            range = ApplyBonus(metaContext, range, AllBonusTypes.RangeTower);
        // A multiplier of 1.25 reads as 25, and 1 as 0.
        return range * 100 - 100;
    }

    public float GetBuildingDefenseAppliedWithBonus(
        MetaContext metaContext,
        BuildingBalanceValues buildingBalanceValues
    )
    {
        // This is the share of damage that gets through, so a bonus must lower it to raise the
        // defense: 0.8 gives 20, and 0.7 gives 30.
        var damageTaken = buildingBalanceValues.session.dmgModifier;
        if (buildingBalanceValues.meta.buildingClass == BuildingClass.Bunker)
            damageTaken = ApplyBonus(metaContext, damageTaken, AllBonusTypes.DefenseBunker);
        return (1 - damageTaken) * 100;
    }

    /// <summary>
    /// Modifiers are stored in different forms, hence the different arms. Where only the fraction
    /// counts, 1.25 reads as 25; where the sign is dropped first, -0.15 reads as 15; a cost factor
    /// of 0.9 reads as a reduction of 10. A type that no arm names throws, so a new bonus type
    /// needs its place here before it is shown.
    /// </summary>
    public float GetBonusValueForView(AllBonusTypes bonusType, float bonusModificator) =>
        bonusType switch
        {
            AllBonusTypes.None => 0,
            AllBonusTypes.PlayerXP or AllBonusTypes.MaxMembers or AllBonusTypes.GlobalGold or AllBonusTypes.Activity =>
                bonusModificator,
            AllBonusTypes.MissionSuccess or AllBonusTypes.SurvivorDmg or AllBonusTypes.RangeTower => bonusModificator
                * 100,
            (>= AllBonusTypes.BonusHealthMainBuilding and <= AllBonusTypes.ProductionStone)
            or AllBonusTypes.ProductionGold => bonusModificator % 1 * 100,
            AllBonusTypes.BonusRecoverySickbay or AllBonusTypes.DefenseBunker or AllBonusTypes.DefenseBonus => Math.Abs(
                bonusModificator
            )
                % 1
                * 100,
            AllBonusTypes.SurvivorUpgradeCostReduction => (1 - bonusModificator) * 100,
            _ => throw new ArgumentOutOfRangeException(nameof(bonusType), bonusType, null),
        };
}
