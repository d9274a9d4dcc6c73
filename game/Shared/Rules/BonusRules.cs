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

    /// <summary>To each of the nine amounts.</summary>
    public static Costs Apply(Costs costs, ModifierType type, float bonus) =>
        type switch
        {
            ModifierType.Additive => new Costs(new Income(costs) + (int)bonus),
            ModifierType.Multiply => costs * bonus,
            ModifierType.Set => new Costs(Income.Empty + (int)bonus),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };

    /// <summary>Nothing for a class whose health no bonus raises.</summary>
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
