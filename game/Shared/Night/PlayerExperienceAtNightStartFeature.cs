/*
 * Notes how things stand when a night starts: how many units it has, and the player's experience
 * and level. NightStartStatisticsSystem calls Note with the Night component, and each system only
 * decides what to store.
 */
namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(typeof(ReplaceMaxEnemiesInNightAtNightStartSystem))]
public sealed partial class MaxEnemiesInNightAtNightStartFeature : Feature;

[Children(typeof(ReplacePlayerExperienceAtNightStartSystem))]
public sealed partial class PlayerExperienceAtNightStartFeature : Feature;

sealed class ReplaceMaxEnemiesInNightAtNightStartSystem(
    CoreContext core,
    MetaContext meta,
    StatisticsContext statistics
) : NightStartStatisticsSystem(core)
{
    /// <summary>
    /// The units are counted from the balance data by the night's id alone; the night's unit count
    /// multiplier is not passed in.
    /// </summary>
    protected override void Note(NightComponent night) =>
        statistics.ReplaceMaxEnemiesInNight(NightRules.GetUnits(meta.Balance, night.ID).Count());
}

sealed class ReplacePlayerExperienceAtNightStartSystem(CoreContext core, MetaContext meta, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night)
    {
        // A player without experience is stored as 0, which overwrites the value of an earlier
        // night. With no player loaded, that value stays.
        if (meta.LoadedPlayerEntity is { } player)
            statistics.ReplacePlayerExperienceAtNightStart(player.HasExperience ? player.Experience.Value : 0);
    }
}

sealed class ReplacePlayerLevelAtNightStartSystem(CoreContext core, MetaContext meta, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night)
    {
        // Unlike experience, a missing level is not stored as 0; the earlier value is left alone.
        if (meta.LoadedPlayerEntity is { HasLevel: true } player)
            statistics.ReplacePlayerLevelAtNightStart(player.Level.Value);
    }
}
