namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What follows from a survivor's template, level and stats.</summary>
public static class SurvivorRules
{
    public static float GetHealth(SurvivorBalanceValues template, int level) =>
        template.session.baseHealth + template.session.healthPerLevel * level;

    /// <summary>The value of the modifier that so many points of a stat give. No stat does harm.</summary>
    public static float GetEffectAmount(int points, float valuePerPoint) => Math.Max(points * valuePerPoint, 0);

    /// <summary>
    /// Whether a survivor can stand guard tonight. Work is left for a night, but nobody who is away or hurt can fight.
    /// </summary>
    public static bool CanStandGuard(SurvivorStatusType status) =>
        status is not (SurvivorStatusType.Mission or SurvivorStatusType.Recovering);

    /// <summary>How a stranger's survivor is described who was never trained and has the weapon that he came with.</summary>
    public static StrangerSurvivorConfig DescribeUntrained(TemplateId survivor, IBalanceValuesProvider balance)
    {
        var meta = balance.GetSurvivor(survivor).meta;
        return new()
        {
            survivorTemplateId = survivor,
            level = LevelConfig.Empty,
            stats = meta.baseStats,
            equippedWeapon = new()
            {
                templateId = new(meta.defaultWeaponTemplateId),
                equippedBySurvivorTemplate = survivor,
            },
        };
    }

    public static int GetPoints(IntStatValues stats, SurvivorStatType stat) =>
        stat switch
        {
            SurvivorStatType.Weapons => stats.weapons,
            SurvivorStatType.Eyesight => stats.eyesight,
            SurvivorStatType.Speed => stats.speed,
            SurvivorStatType.Crafting => stats.crafting,
            SurvivorStatType.Food => stats.food,
            SurvivorStatType.Morale => stats.morale,
            SurvivorStatType.Intelligence => stats.intelligence,
            _ => throw new NotSupportedException($"StatType '{stat}' is not supported"),
        };

    /// <summary>The <c>BuildSpeed</c> that the stat framework gives such a survivor by day.</summary>
    public static float GetBuildSpeed(IBalanceValuesProvider balance, TemplateId templateId, IntStatValues stats) =>
        ApplyStats(
            balance,
            balance.GetSurvivor(templateId).session.buildTimeReduction,
            stats,
            SurvivorStatEffectType.BuildTimeReduction
        );

    public static float GetResourceEfficiency(
        IBalanceValuesProvider balance,
        TemplateId templateId,
        IntStatValues stats
    ) =>
        ApplyStats(
            balance,
            balance.GetSurvivor(templateId).session.resourceCostReduction,
            stats,
            SurvivorStatEffectType.ResourceCostReduction
        );

    public static float GetMissionSuccessBonus(
        IBalanceValuesProvider balance,
        TemplateId templateId,
        IntStatValues stats
    ) =>
        ApplyStats(
            balance,
            balance.GetSurvivor(templateId).session.missionSuccessBonus,
            stats,
            SurvivorStatEffectType.MissionSuccessBonus
        );

    /// <summary>The row of the highest rank that the player has reached; the first when there is none.</summary>
    public static int GetMercenaryLevelIndex(MercenaryBalanceData mercenary, int playerLevel)
    {
        var rows = mercenary.balanceValues.meta.mercenaryLevels;
        var (found, bestRank) = (0, 0);
        for (var index = 0; index < rows.Length; index++)
        {
            var rank = rows[index].playerRank;
            if (rank <= playerLevel && rank >= bestRank)
                (found, bestRank) = (index, rank);
        }
        return found;
    }

    /// <summary>The places for survivors that a cellar adds.</summary>
    public static int GetSlotsOfCellar(int level) => level + 1;

    /// <summary>Deals out the points that a new level brings, by the weights of that kind of survivor.</summary>
    public static void RaiseStats(
        IntStatValues stats,
        SurvivorBalanceValues.Meta kind,
        int newLevel,
        IRandomNumberService random
    )
    {
        for (var points = kind.statCountPerLevel.ElementAtOrDefault(newLevel); points > 0; points--)
        {
            if (random.TryDraw(Enum.GetValues<SurvivorStatType>(), stat => kind.statWeights[stat], out var raised))
                stats[raised]++;
        }
    }

    /// <summary>
    /// The price of a change in the village. Who moves in is paid for; whoever lives there changes beds for nothing.
    /// </summary>
    /// <param name="leaving">The template of the survivor whose place the entry names, or none for a free bed.</param>
    public static Costs GetReplaceCosts(
        IReadOnlyCollection<ReplaceSurvivorConfig> entries,
        Func<ReplaceSurvivorConfig, TemplateId> leaving,
        IBalanceValuesProvider balance
    )
    {
        var residents = entries.Select(leaving).ToHashSet();
        return entries
            .Where(entry => !entry.templateId.IsEmpty() && !residents.Contains(entry.templateId))
            .Aggregate(Costs.Empty, (sum, entry) => sum + balance.GetSurvivor(entry.templateId).meta.replaceCosts);
    }

    /// <summary>
    /// How many more survivors can come, as each needs a spot and a slot. Below 0 there are too many.
    /// </summary>
    public static int GetRoom(int survivors, int spots, int slots) => Math.Min(spots, slots) - survivors;

    /// <summary>How many ticks the walk between two spots takes.</summary>
    public static int GetMoveDelay(float distance, float moveSpeed) =>
        moveSpeed > 0 ? Maths.RoundToEven(distance / moveSpeed) : 0;

    // In the order in which the simulation makes the modifiers: sums of floats depend on it.
    static ReadOnlySpan<SurvivorStatType> StatsInOrderOfEffect =>
        [
            SurvivorStatType.Crafting,
            SurvivorStatType.Eyesight,
            SurvivorStatType.Intelligence,
            SurvivorStatType.Morale,
            SurvivorStatType.Speed,
            SurvivorStatType.Weapons,
            SurvivorStatType.Food,
        ];

    static float ApplyStats(
        IBalanceValuesProvider balance,
        float baseValue,
        IntStatValues stats,
        SurvivorStatEffectType effect
    )
    {
        var (baseAdd, stack, add, resultSum, resultCount) = (0f, 1f, 0f, 0f, 0);
        float? baseFactor = null;
        float? set = null;
        foreach (var stat in StatsInOrderOfEffect)
        {
            foreach (var row in balance.TryGetSurvivorStatOfType(stat))
            {
                if (row.survivorStatEffectType != effect)
                    continue;

                var amount = GetEffectAmount(GetPoints(stats, stat), row.value);
                switch (row.statModifierType)
                {
                    case StatModifierType.BaseAdd:
                        baseAdd += amount;
                        break;
                    case StatModifierType.BaseMultiply:
                        baseFactor = (baseFactor ?? 0) + amount;
                        break;
                    case StatModifierType.StackMultiply:
                        stack *= amount;
                        break;
                    case StatModifierType.Add:
                        add += amount;
                        break;
                    case StatModifierType.ResultMultiply:
                        (resultSum, resultCount) = (resultSum + amount, resultCount + 1);
                        break;
                    case StatModifierType.Set:
                        set = amount;
                        break;
                }
            }
        }
        return set
            ?? ((baseAdd + baseValue) * (baseFactor ?? 1) * stack + add)
                * (resultCount > 0 ? resultSum / resultCount : 1);
    }
}
