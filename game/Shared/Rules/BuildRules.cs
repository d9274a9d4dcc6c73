namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What building and upgrading cost, how long they take and what they leave in the saved village.</summary>
public static class BuildRules
{
    // The build refuses any other reader of these two fields, so a change here reaches all who show or take a price.
#pragma warning disable RS0030
    /// <summary>The price of a building, or of the upgrade to it when it is a higher level.</summary>
    public static Costs GetPrice(BuildingBalanceValues template) => template.meta.cost;

    /// <summary>The price of rebuilding it from its ruin.</summary>
    public static Costs GetRepairPrice(BuildingBalanceValues template, float resourceEfficiency = 0) =>
        WithBuilder(template.meta.buildingParts.repairable.repairCosts, resourceEfficiency);
#pragma warning restore RS0030

    /// <inheritdoc cref="GetPrice(BuildingBalanceValues)"/>
    public static Costs GetPrice(BuildingBalanceValues template, float resourceEfficiency) =>
        WithBuilder(GetPrice(template), resourceEfficiency);

    /// <summary>The price of ending any work on a building at once.</summary>
    public static Costs GetRushPrice(long remainingSeconds, IBalanceValuesProvider balance) =>
        WalletRules.RushCosts(remainingSeconds, balance.GetRushBuilding().rushBuildingCosts);

    /// <summary>What a builder leaves of a price. The efficiency is the fraction saved; 0 or less saves nothing.</summary>
    public static Costs WithBuilder(Costs price, float resourceEfficiency) =>
        price * Math.Clamp(1 - resourceEfficiency, 0, 1);

    /// <summary>How long a construction or repair takes. The part of a second is dropped.</summary>
    public static BuildDurationResult GetConstructionDuration(int baseSeconds, float buildSpeed)
    {
        var multiplier = Math.Clamp(1.0 - buildSpeed, 0, 1);
        return new BuildDurationResult
        {
            buildSpeedStat = buildSpeed,
            durationMultiplier = (float)multiplier,
            duration = baseSeconds,
            durationResult = (int)(multiplier * baseSeconds),
        };
    }

    /// <summary>How long an upgrade takes, rounded to the nearest second.</summary>
    public static int GetUpgradeDuration(int baseSeconds, float buildSpeed) =>
        Maths.MultiplyInt(baseSeconds, Math.Clamp(1 - buildSpeed, 0, 1));

    /// <summary>The time to the last second before the evening.</summary>
    public static int GetSecondsUntilEndOfDay(GameTime now, GameTime maxGameTime) =>
        maxGameTime.seconds - now.seconds - 1;

    /// <summary>When work on a template ends. No builder speeds up one that takes the whole day.</summary>
    public static GameTime GetEndTime(
        BuildingBalanceValues template,
        GameTime start,
        int durationSeconds,
        GameTime maxGameTime
    ) =>
        new(
            start.seconds
                + (template.meta.endOfDayFinish ? GetSecondsUntilEndOfDay(start, maxGameTime) : durationSeconds)
        );

    public static int GetRemainingSeconds(GameTime now, GameTime end) => Math.Max(end.seconds - now.seconds, 0);

    /// <summary>The template of the next level; empty at the last one.</summary>
    public static TemplateId GetNextLevel(BuildingBalanceValues template) =>
        string.IsNullOrEmpty(template.meta.upgradeTemplateId)
            ? TemplateId.Empty
            : new TemplateId(template.meta.upgradeTemplateId);

    /// <summary>An upgrade gives the experience of the level that it leaves.</summary>
    public static float GetUpgradeExperience(BuildingBalanceValues currentLevel) => currentLevel.meta.experienceGain;

    /// <summary>The record of a complete building. A real-time harvest counts from <paramref name="builtUtcSeconds"/>.</summary>
    public static BuildingConfig CreateBuilding(
        TemplateId templateId,
        BuildingBalanceValues template,
        Int2 position,
        bool rotated,
        long builtUtcSeconds
    ) => Describe(new(), templateId, template, position, rotated, builtUtcSeconds);

    /// <summary><see cref="CreateBuilding"/> into a record that is used again and again.</summary>
    internal static BuildingConfig Describe(
        BuildingConfig building,
        TemplateId templateId,
        BuildingBalanceValues template,
        Int2 position,
        bool rotated,
        long builtUtcSeconds
    )
    {
        building.templateId = templateId;
        building.position = position;
        building.rotated = rotated;
        building.gatherable = template.meta.isGatherable;
        building.repairable = RuinRules.IsRepairable(template);
        building.permanent = template.meta.permanent;
        building.storage = template.meta.storage;
        building.lastHarvestedRealTimeUtcSeconds = template.meta.IsRealtimeHarvestable ? builtUtcSeconds : 0;
        return building;
    }

    public static BuildAction CreateAction(BuildActionType type, GameTime now, GameTime end, SurvivorId survivorId) =>
        new()
        {
            actionType = type,
            startTime = now,
            endTime = end,
            remainingSeconds = GetRemainingSeconds(now, end),
            assignedSurvivorId = survivorId,
        };

    /// <summary>Whether a building stands as soon as it is paid, without a builder.</summary>
    public static bool IsInstant(BuildingBalanceValues template) => template.meta.buildDurationSeconds < 1;
}
