/*
 * Holds survivor data: experience for building, upper limits for stats, and the links between
 * stats and effects. The mapping goes from an effect to the stats behind it, the reverse of
 * SurvivorStatBalanceData, which starts from a stat.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial record struct BuildExperienceBalanceValues
{
    public float experiencePerHour;
    public float bonusForEveryFullHour;
}

public partial class SurvivorMaxStatsBalanceData : VersionedData<SurvivorMaxStatsBalanceValues>;

public partial class SurvivorMaxStatsBalanceValues
{
    public SerializableDictionary<string, int> maxStats;
}

public partial class SurvivorStatEffectBalanceValues
{
    public StatModifierType statModifierType;
    public SurvivorStatType statType;
    public float value;
}

public partial class SurvivorStatEffectsMappingBalanceValues
{
    /// <summary>
    /// The value is a list, so several stats can feed one effect, each with its own modifier type.
    /// </summary>
    public SerializableDictionary<
        SurvivorStatEffectType,
        List<SurvivorStatEffectBalanceValues>
    > mappedSurvivorStatEffects;
}

public partial class SurvivorStatEffectsMappingData : VersionedData<SurvivorStatEffectsMappingBalanceValues>;

/// <summary>
/// No such document exists: the game makes it from the documents of <see cref="SurvivorStatsDataBalanceValues"/>.
/// </summary>
public partial class SurvivorStatsBalanceData : VersionedData<SurvivorStatsBalanceValues>;
