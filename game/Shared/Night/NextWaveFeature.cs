/*
 * Answers the next-wave command in one of two ways. If any wave is counting down, those waves are
 * hastened and nothing else happens; otherwise the waves that depend on one already on the field
 * lose that dependency.
 */
using Wrenfield.Dunmarrow.DMShared.Core;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(NextWaveSystem))]
public sealed partial class NextWaveFeature : Feature;

/// <summary>Calls the next wave now. When all of them wait for one on the field, they stop waiting.</summary>
sealed class NextWaveSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.NextWaveCommand)
{
    readonly IGroup<CoreEntity> countingDown = core.GetGroup(Waves.CountingDown);
    readonly IGroup<CoreEntity> onTheField = core.GetGroup(CoreMatcher.WaveSpawn);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (countingDown.count > 0)
        {
            // The delay is read once, before the loop, so all the counting waves are hastened by
            // the same number even if Hasten changes the first wave's delay.
            var ticks = countingDown.First().DelayedWaveSpawn.SpawnDelay;
            foreach (var wave in countingDown)
                Waves.Hasten(wave, ticks);
            return;
        }

        foreach (var wave in onTheField)
        foreach (var follower in core.GetEntitiesWithDependencyOnWave(wave.id))
            follower.RemoveDependencyOnWave();
    }
}
