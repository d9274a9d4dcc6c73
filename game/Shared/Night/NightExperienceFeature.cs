/*
 * Keeps one statistics record per killer, holding the summed worth of its kills in the night. A
 * new night is the trigger for dropping the old records. The win systems read the records later to
 * pay out experience.
 */
namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(
    typeof(ResetNightExperienceOnNightStartedSystem),
    typeof(IncreaseNightExperienceOfInstigatorOnExperienceOnDeathDiedSystem)
)]
public sealed partial class NightExperienceFeature : Feature;

sealed class ResetNightExperienceOnNightStartedSystem(CoreContext core, StatisticsContext statistics)
    : DestroyRecordsSystem(core, CoreMatcher.Night, statistics.GetGroup(StatisticsMatcher.NightExperience));

/// <summary>Counts inside the death itself, so that a win of the same tick already pays for it.</summary>
sealed class IncreaseNightExperienceOfInstigatorOnExperienceOnDeathDiedSystem(
    CoreContext core,
    StatisticsContext statistics
) : GroupEventSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher =>
        CoreMatcher.AllOf(CoreMatcher.Dead, CoreMatcher.ExperienceOnDeath, CoreMatcher.KilledBy);

    protected override void EntityAdded(CoreEntity entity)
    {
        // Deaths outside a night are not counted.
        if (!context.HasNight)
            return;

        // Two kills worth 5 and 3 by the same killer leave one record of 8: the first creates it,
        // the second finds it by the killer's id and replaces the value.
        var (killer, worth) = (entity.KilledBy.InstigatorId, entity.ExperienceOnDeath.Value);
        if (statistics.TryGetEntityWithNightExperience(killer) is { } record)
            record.ReplaceNightExperience(record.NightExperience.Value + worth, killer);
        else
            statistics.CreateEntity().AddNightExperience(worth, killer);
    }
}
