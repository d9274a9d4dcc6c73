namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Gaining experience, and spending it on levels.</summary>
public static class ExperienceRules
{
    /// <summary>What one boost does to the player's experience. Boosts multiply.</summary>
    public static float GetPlayerFactor(ExperienceBoostBalanceValues boost) =>
        boost.meta.boostPlayerExperience ? boost.meta.experienceMultiplier : 1;

    public static float GetSurvivorFactor(ExperienceBoostBalanceValues boost) =>
        boost.meta.boostSurvivorExperience ? boost.meta.experienceMultiplier : 1;

    /// <summary>A survivor gathers no more than the next level needs, but keeps a surplus that it has.</summary>
    public static float AddCapped(float experience, float gain, float maxExperience) =>
        experience >= maxExperience ? experience : Math.Min(gain + experience, maxExperience);

    /// <summary>
    /// Whether the experience is enough for a level-up. Beyond the table there is no <paramref name="level"/>, and no
    /// level-up.
    /// </summary>
    public static bool CanLevelUp(PlayerLevel? level, float experience) =>
        level is not null && experience >= level.expNeededForLevelUp;

    /// <summary>
    /// What is left after a level-up. A surplus carries over; a rushed level-up leaves nothing.
    /// </summary>
    public static float GetRestAfterLevelUp(float experience, float neededExperience) =>
        Math.Max(experience - neededExperience, 0);

    /// <summary>Adds experience to the saved player, with his boosts and every level-up that follows.</summary>
    public static void GrantToPlayer(PlayerConfig player, float gain, IBalanceValuesProvider balance)
    {
        var saved = player.level;
        if (saved.level >= balance.GetPlayerLevels().level.Length - 1)
            return;

        saved.experience += MultiplyBoosts(player, balance, GetPlayerFactor) * gain;
        while (balance.TryGetPlayerLevel(saved.level) is { } level && CanLevelUp(level, saved.experience))
        {
            saved.experience -= level.expNeededForLevelUp;
            saved.levelsToClaimReward = [.. saved.levelsToClaimReward, saved.level++];
        }
    }

    public static void GrantToSurvivor(
        PlayerConfig player,
        TemplateId survivor,
        float gain,
        IBalanceValuesProvider balance
    )
    {
        var saved = player.survivor.survivors[survivor].level;
        if (balance.TryGetSurvivorLevel(survivor, saved.level) is { } level)
            saved.experience = AddCapped(
                saved.experience,
                MultiplyBoosts(player, balance, GetSurvivorFactor) * gain,
                level.expNeededForLevelUp
            );
    }

    static float MultiplyBoosts(
        PlayerConfig player,
        IBalanceValuesProvider balance,
        Func<ExperienceBoostBalanceValues, float> getFactor
    ) =>
        (player.experienceBoost?.experienceBoostTemplateIds ?? []).Aggregate(1f, (product, boost) =>
            product * getFactor(balance.GetExperienceBoost(boost))
        );
}
