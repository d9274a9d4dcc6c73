namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What one bonus of the account or the clan does to a value.</summary>
public static class BonusRules
{
    public static float Apply(float value, ModifierType type, float bonus) =>
        type switch
        {
            ModifierType.Additive => value + bonus,
            ModifierType.Multiply => value * bonus,
            ModifierType.Set => bonus,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    /// <summary>Applies a bonus to each of the nine amounts.</summary>
    public static Costs Apply(Costs costs, ModifierType type, float bonus) =>
        type switch
        {
            ModifierType.Additive => new Costs(new Income(costs) + (int)bonus),
            ModifierType.Multiply => costs * bonus,
            ModifierType.Set => new Costs(Income.Empty + (int)bonus),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    /// <summary>Applies all bonuses of one kind to a value.</summary>
    public static float Apply(float value, AllBonusTypes type, IEnumerable<BonusModificator> bonuses) =>
        bonuses
            .Where(bonus => bonus.bonusType == type)
            .Aggregate(value, (sum, bonus) => Apply(sum, bonus.bonusModificationType, bonus.bonusModificator));

    /// <summary>Applies all bonuses of one kind to a price.</summary>
    public static Costs Apply(Costs costs, AllBonusTypes type, IEnumerable<BonusModificator> bonuses) =>
        bonuses
            .Where(bonus => bonus.bonusType == type)
            .Aggregate(costs, (sum, bonus) => Apply(sum, bonus.bonusModificationType, bonus.bonusModificator));

    /// <summary>What a producer gives in one go.</summary>
    /// <param name="source">Where the bonuses come from. Each tick asks, so a closure over it would be garbage.</param>
    /// <param name="apply">Gives an amount with the bonuses of one kind.</param>
    public static Income RaiseProduction<T>(Income income, T source, Func<T, float, AllBonusTypes, float> apply)
    {
        Raise(ref income.resource.food, AllBonusTypes.ProductionFood);
        Raise(ref income.resource.ammo, AllBonusTypes.ProductionAmmo);
        Raise(ref income.resource.stone, AllBonusTypes.ProductionStone);
        Raise(ref income.resource.wood, AllBonusTypes.ProductionWood);
        Raise(ref income.currency.gold, AllBonusTypes.ProductionGold);
        return income;

        void Raise(ref int amount, AllBonusTypes type) => amount = (int)apply(source, amount, type);
    }

    /// <summary>
    /// The bonus that raises the health of a class of buildings; null for a class that has none.
    /// </summary>
    public static AllBonusTypes? GetHealthBonusType(BuildingClass buildingClass) =>
        buildingClass switch
        {
            BuildingClass.MainBuilding => AllBonusTypes.BonusHealthMainBuilding,
            BuildingClass.Bunker => AllBonusTypes.BonusHealthBunker,
            BuildingClass.Tower => AllBonusTypes.BonusHealthTower,
            BuildingClass.Shed => AllBonusTypes.BonusHealthShed,
            BuildingClass.Fence => AllBonusTypes.BonusHealthFence,
            _ => null,
        };
}
