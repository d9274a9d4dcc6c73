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

    /// <summary>Beyond the table there is no <paramref name="level"/>, and no level-up.</summary>
    public static bool CanLevelUp(PlayerLevel? level, float experience) =>
        level is not null && experience >= level.expNeededForLevelUp;

    /// <summary>The surplus carries over; a rushed level-up leaves nothing.</summary>
    public static float GetRestAfterLevelUp(float experience, float neededExperience) =>
        Math.Max(experience - neededExperience, 0);
}
