/*
 * Describes bonuses as data: a bonus document holds a list of modificators, and each pairs a
 * target from AllBonusTypes with an amount and a way to apply it. BuildingBonusType is a separate
 * numbering, which building views use to choose the figures in their menus.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public enum AllBonusTypes
{
    None = 0,
    PlayerXP = 1,
    MaxMembers = 2,
    GlobalGold = 3,
    MissionSuccess = 4,
    BonusHealthMainBuilding = 5,
    BonusHealthBunker = 6,
    BonusHealthShed = 7,
    BonusHealthTower = 8,
    BonusHealthFence = 9,
    ProductionFood = 10,
    ProductionAmmo = 11,
    ProductionWood = 12,
    ProductionStone = 13,
    BonusRecoverySickbay = 14,
    DefenseBunker = 15,
    SurvivorDmg = 16,
    Activity = 17,
    SurvivorUpgradeCostReduction = 18,
    RangeTower = 19,
    DefenseBonus = 20,
    ProductionGold = 21,
}

/// <summary>
/// Not interchangeable with AllBonusTypes: 2 is Range here but MaxMembers there.
/// </summary>
public enum BuildingBonusType
{
    None = 0,
    Health = 1,
    Range = 2,
    Defense = 3,
    AmmoStorage = 4,
    FoodStorage = 5,
    ResourceStorage = 6,
    Flashlight = 7,
    Production = 8,
    ProductionCapacity = 9,
    EffectRadius = 10,
    EffectDamage = 11,
    EffectDelayDamage = 12,
    EffectSlowdown = 13,
    Recovery = 14,
    EffectDamageModifier = 15,
    MissionSlot = 16,
    EffectDelayRadius = 17,
    ProductionDaily = 18,
    SurvivorSlot = 19,
    EffectTickDamage = 20,
    UnitStorage = 21,
    GearUpgradeLevel = 22,
    GearSlotsUnlocked = 23,
}

public partial class BonusBalanceData : VersionedData<BonusBalanceValues>;

public partial class BonusBalanceValues
{
    public List<BonusModificator> bonuses;
}

/// <summary>
/// One change to a value: add <c>bonusModificator</c>, multiply by it, or put it in the value's place.
/// </summary>
public partial class BonusModificator
{
    public ModifierType bonusModificationType;
    /// <summary>
    /// Its meaning depends on bonusModificationType. With 1.5 on a value of 10, Additive gives
    /// 11.5, Multiply 15 and Set 1.5.
    /// </summary>
    public float bonusModificator;
    public AllBonusTypes bonusType;
}
