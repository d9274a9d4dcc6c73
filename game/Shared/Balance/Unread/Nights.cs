/*
 * Holds plain data for enemies and campaigns. UnitData gives an enemy's own numbers, and
 * UnitModifiers carries factors on health and damage for a unit type. A campaign has a time span,
 * a priority, requirements and weighted segments, each with its own mapping of template ids.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class UnitSpawningData
{
    public string path;
}

/// <summary>Enemies are <see cref="UnitBalanceValues"/>.</summary>
public partial class UnitData
{
    public UnitType unitType;
    public int damagePerhit;
    public int rateOfFire;
    public int attackRange;
    public float movementSpeed;
    public int health;
    public int damageOnDeath;
    public int explosionRange;
    public UnitDamageType damageType;
    public int intelligenceRange;
    public int xpRewardForKill;
    public MouldProperty visualization;
}

public partial class UnitModifiers
{
    public UnitType unitType;
    public float hpMultiplier;
    public float dmgMultiplier;

    /// <summary>
    /// The invariant culture keeps the decimal point whatever the machine's settings: a Zombie with
    /// 1.5 and 2 gives "UnitModificator [Zombie, HP: x1.5, Dmg: x2]".
    /// </summary>
    public override string ToString() =>
        FormattableString.Invariant($"UnitModificator [{unitType}, HP: x{hpMultiplier}, Dmg: x{dmgMultiplier}]");
}

public partial class CampaignBalanceData : VersionedData<CampaignBalanceValues>;

public partial class CampaignBalanceValues
{
    public bool active;
    public int priority;
    public int startDateUtcSeconds;
    public int endDateUtcSeconds;
    public StateRequirementsData requirements;
    public CampaignSegmentData[] segments;
}

public partial class CampaignSegmentData
{
    public int weight;
    public string id;
    public SerializableDictionary<string, string> templateIdMapping;
}

public partial record struct CheckpointsBalanceValues
{
    public int lastCheckpoint;
}
