namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a night costs, how strong it is, the most it can give, and where a win leads.</summary>
public static class NightRules
{
    /// <summary>How fast the player can let a fight run.</summary>
    public const float TopSpeed = 2;

    public static readonly NightId TutorialNight = new(FixedIds.TutorialNight.value);

    /// <summary>What the weapons of these survivors use up in one night.</summary>
    public static Costs GetAmmoCosts(
        PlayerConfig player,
        VillageConfig village,
        IEnumerable<SurvivorId> fighters,
        IBalanceValuesProvider balance
    )
    {
        var templates = fighters.Select(id => village.survivor.survivors[id].templateId).ToHashSet();
        return Costs.Ammo(
            player
                .weapon.weapons.Values.Where(weapon => templates.Contains(weapon.equippedBySurvivorTemplate))
                .Sum(weapon => balance.GetWeapon(weapon.templateId).ammoPerDay)
        );
    }

    /// <summary>
    /// The price of trying a night again. The last price of the list holds for all further retries.
    /// </summary>
    public static Costs GetRetryCosts(int retryCount, NightRestartBalanceValues restart) =>
        restart.nightRestartCosts is [_, ..] rows
            ? rows[Math.Clamp(retryCount, 0, rows.Length - 1)].costs
            : Costs.Empty;

    /// <summary>A story night as the server announces it.</summary>
    public static NightInfo CreateNightInfo(
        IBalanceValuesProvider balance,
        TemplateId storyTemplateId,
        int nightIndex,
        int difficultyIndex,
        int powerRating,
        SurvivorId[] fighters
    )
    {
        var templateId = balance.GetStory(storyTemplateId).days[nightIndex].night;
        var night = balance.GetNight(templateId);
        var requirement = PowerRatingRules.GetRequirement(night, difficultyIndex);
        var rating = balance
            .GetMisc()
            .nightPowerRatingModifiers.GetForPowerRatingScale(PowerRatingRules.GetScale(requirement, powerRating));
        return new(
            new(templateId.value),
            GetUnitModifier(night, difficultyIndex, rating.unitModifiers),
            SurvivorModifier.Default,
            SpawnModifier.Default,
            powerRating,
            fighters,
            difficultyIndex,
            requirement,
            storyTemplateId,
            nightIndex,
            NightTypes.Story
        );
    }

    public static UnitModifier GetUnitModifier(NightBalanceData night, int difficultyIndex, UnitModifier ofRating)
    {
        var (own, level) = (night.unitModifierBase, night.difficulties[difficultyIndex].unitModifierMultiplier);
        return new()
        {
            damageMultiplier = own.damageMultiplier * level.damageMultiplier * ofRating.damageMultiplier,
            healthMultiplier = own.healthMultiplier * level.healthMultiplier * ofRating.healthMultiplier,
            attackSpeedMultiplier =
                own.attackSpeedMultiplier * level.attackSpeedMultiplier * ofRating.attackSpeedMultiplier,
            experienceMultiplier =
                own.experienceMultiplier * level.experienceMultiplier * ofRating.experienceMultiplier,
        };
    }

    /// <summary>How many enemies a group has tonight. No modifier makes a group vanish.</summary>
    public static int GetSpawnCount(UnitGroupData group, float unitCountMultiplier) =>
        group.unitTemplateIds.Count == 0 ? 0 : Math.Max((int)(unitCountMultiplier * group.unitTemplateIds.Count), 1);

    /// <summary>
    /// The unit at a place of the group. A group that is larger than its list starts the list again.
    /// </summary>
    public static TemplateId GetUnitAt(UnitGroupData group, int index) =>
        group.unitTemplateIds[index % group.unitTemplateIds.Count];

    /// <summary>Every enemy of a night, in the order of its waves.</summary>
    public static IEnumerable<TemplateId> GetUnits(
        IBalanceValuesProvider balance,
        NightId nightId,
        float unitCountMultiplier = 1
    ) =>
        from wave in balance.TryGetNight(nightId).waves
        from entry in balance.GetWave(wave.wave).unitGroups
        let units = balance.GetUnitGroup(entry.unitGroup)
        from index in Enumerable.Range(0, GetSpawnCount(units, unitCountMultiplier))
        select GetUnitAt(units, index);

    /// <summary>
    /// No win is quicker. A player can call all waves at once, but their enemies' way to the fences takes longer than the
    /// delay of any wave.
    /// </summary>
    public static float GetShortestSeconds(IBalanceValuesProvider balance, NightId nightId) =>
        balance.TryGetNight(nightId).waves.Max(wave => wave.spawnDelay)
        / (TopSpeed * DunmarrowSimulation.TicksPerSecond);

    /// <summary>What so many of the night's enemies give at best.</summary>
    public static float GetMaxExperience(IBalanceValuesProvider balance, NightInfo night, int killedUnits) =>
        night.unitModifiers.experienceMultiplier
        * GetUnits(balance, night.id, night.spawnModifiers.unitCountMultiplier)
            .Select(unit => balance.GetUnit(unit).experience)
            .OrderDescending()
            .Take(killedUnits)
            .Sum();

    /// <summary>
    /// Replays and the tutorial leave the date alone. So does every win after the story's end, since the day that follows
    /// the last night has none of its own.
    /// </summary>
    public static int GetDayAfterWin(IBalanceValuesProvider balance, StoryType story, int day, NightId won)
    {
        var counts =
            won != TutorialNight && (story == StoryType.Checkpoint || balance.TryGetDay(day)?.night.value == won.value);
        return counts ? day + 1 : day;
    }

    /// <summary>Whether all nights of the story lie behind that day.</summary>
    public static bool IsStoryWon(IBalanceValuesProvider balance, int day) => day >= balance.GetDays().days.Count;
}
