/*
 * Keeps the matchers and the delay step that several night systems share, so that they agree on
 * what counts as waiting, beaten or alive.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

static class Waves
{
    /// <summary>Waves whose delay runs, since they wait for no other.</summary>
    public static readonly IMatcher<CoreEntity> CountingDown = CoreMatcher
        .AllOf(CoreMatcher.DelayedWaveSpawn)
        .NoneOf(CoreMatcher.DependencyOnWave);

    /// <summary>
    /// Dead units carry Dead too, so WaveSpawn is needed to keep them out.
    /// </summary>
    public static readonly IMatcher<CoreEntity> Beaten = CoreMatcher.AllOf(CoreMatcher.WaveSpawn, CoreMatcher.Dead);

    public static readonly IMatcher<CoreEntity> LivingUnits = CoreMatcher
        .AllOf(CoreMatcher.Unit)
        .NoneOf(CoreMatcher.Dead);

    public static void Hasten(CoreEntity wave, int ticks) =>
        wave.ReplaceDelayedWaveSpawn(wave.DelayedWaveSpawn.ID, wave.DelayedWaveSpawn.SpawnDelay - ticks);
}
