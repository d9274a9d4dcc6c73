/*
 * Gives balance data its small shared shapes: enums with fixed numbers, and classes and structs of
 * public fields that check nothing when they are filled. Classes nested in other values, such as
 * the three shapes of a survivor spot, are null until something sets them, while nested structs
 * start out zeroed. CreateShape2D turns the raw fields of a shape into the Shape2D that matches
 * its type.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public enum ClanChatNotificationType
{
    ClanChatNotificationPlayerUpdate = 0,
    ClanChatNotificationClanLevelUp = 1,
    ClanChatNotificationMemberRoleUpdate = 2,
    ClanChatNotificationClanProjectUpdate = 3,
}

public enum ClanRole
{
    Leader = 0,
    CoLeader = 1,
    Member = 2,
}

public enum CurrencyShopItemType
{
    IAPGood = 0,
    VirtualGoodItem = 1,
}

public enum TimeSkipBehaviours
{
    None = 0,
    Ad = 1,
    Energy = 2,
    Free = 3,
    GoldOnly = 4,
}

public partial class ClanChatNotification
{
    public ClanChatNotificationType type;
    public string action;
    public PlayerId playerId;
    public int newLevel;
    public PlayerId actingPlayerId;
    /// <summary>
    /// Reads as Leader when nothing sets it, since that is 0, so the value alone doesn't show that
    /// a role was given.
    /// </summary>
    public ClanRole newRole;
    public TemplateId clanProjectTemplateId;
}

public partial class CurrencyShopItemConfig
{
    public CurrencyShopItemType shopItemType;
    public TemplateId templateId;
}

public partial record struct EnergyTimeSkipChargesToBuyBalanceValues
{
    public Costs costs;
    public int amount;
}

public partial class LevelConfig
{
    public int level;
    public float experience;
    public int[] levelsToClaimReward;

    /// <summary>
    /// Builds a new object on each read, so changing one leaves the next untouched. The array is
    /// empty and not null, so loops over it run zero times.
    /// </summary>
    public static LevelConfig Empty => new() { levelsToClaimReward = [] };
}

public partial class NightMilestone
{
    public int nightIndex;
}

public partial class ShapeBalanceValues
{
    public ShapeType shapeType;
    public Vector2 offset;
    public Vector2 size;
    public float radius;
    public float direction;
    public float angle;

    /// <summary>
    /// Passes on just the fields that the type needs and ignores the rest: a Circle with radius 2
    /// gives the same result whatever size and angle hold. A new ShapeType needs its own arm, or
    /// the call throws when the shape is built, not when the data is read.
    /// </summary>
    public Shape2D CreateShape2D() =>
        shapeType switch
        {
            ShapeType.Circle => Shape2D.Circle(offset, radius),
            ShapeType.Rect => Shape2D.Rect(offset, size),
            ShapeType.Cone => Shape2D.Cone(offset, radius, direction, angle),
            ShapeType.Point => Shape2D.Point(offset),
            _ => throw new NotSupportedException($"Shape type {shapeType} is not supported."),
        };
}

public partial record struct SpawnedUnit
{
    public TemplateId templateId;
    public int spawnedAmount;
}

public partial class SurvivorSpotBalanceValues
{
    public Vector2 position;
    public float attackRangeMultiplier;
    public float height;
    public ShapeBalanceValues attackRange;
    public ShapeBalanceValues hitbox;
    public ShapeBalanceValues defendAIDetectionRange;
}

public partial class TimeSkipByEnergyBalanceValues
{
    public int rechargeTimeSeconds;
    public int rechargeAmount;
    public int rechargeLimit;
    public int maxAmount;
    public EnergyTimeSkipChargesToBuyBalanceValues energyTimeSkipChargesToBuy;
}

public partial record struct TimeSkipCostsBalanceValues
{
    public int maxSkipTime;
    public Costs costs;
}

public partial class UnitDamageModificators
{
    public UnitType unitType;
    public float dmgMultiplier;

    /// <summary>
    /// The invariant culture keeps the decimal point on every machine, so 1.5 is written as x1.5
    /// and not x1,5.
    /// </summary>
    public override string ToString() => FormattableString.Invariant($"DamageModificator [{unitType}x{dmgMultiplier}]");
}

public partial class WeaponConfig
{
    public TemplateId templateId;
    public TemplateId equippedBySurvivorTemplate;
    public int upgradeLevel;
}
