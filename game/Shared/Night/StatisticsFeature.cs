/*
 * Copies values of a night into the statistics context when its entity is added. The abstract base
 * waits for the night and hands its component to Note, where each subclass stores one value.
 * NightModifierFeature runs the three systems for modifiers; the one for the night id is not in
 * its list.
 */
namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(
    typeof(SetUnitModifierOnNightSystem),
    typeof(SetSurvivorModifierOnNightSystem),
    typeof(SetSpawnModifierOnNightSystem)
)]
public sealed partial class NightModifierFeature : Feature;

/// <summary>Notes a value of the night that begins, for the screens at its end.</summary>
abstract class NightStartStatisticsSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Night)
{
    /// <summary>
    /// Implementations use Replace, so the value of the night before is overwritten and need not be
    /// cleared first.
    /// </summary>
    protected abstract void Note(NightComponent night);

    /// <summary>
    /// Sealed so that subclasses can vary only what is noted, not when.
    /// </summary>
    protected sealed override void ExecuteOnEach(CoreEntity entity) => Note(entity.Night);
}

sealed class SetNightIdAtNightStartSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) => statistics.ReplaceNightId(night.ID);
}

sealed class SetUnitModifierOnNightSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) => statistics.ReplaceNightUnitModifier(night.UnitModifier);
}

sealed class SetSurvivorModifierOnNightSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) =>
        statistics.ReplaceNightSurvivorModifier(night.SurvivorModifier);
}

sealed class SetSpawnModifierOnNightSystem(CoreContext core, StatisticsContext statistics)
    : NightStartStatisticsSystem(core)
{
    protected override void Note(NightComponent night) => statistics.ReplaceNightSpawnModifier(night.SpawnModifier);
}
