/*
 * Builds the wave entities of a night from its balance data and spreads the loot over them. Waves
 * are created in order, because each may wait for the one before it. The rewards are then dealt
 * out from the last wave to the first, each as a loot entity tied to its wave. The night entity
 * must exist before this is called, since each wave depends on it.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface INightWavesFactory
{
    CoreEntity[] CreateNightWaves(
        CoreContext coreContext,
        MetaContext metaContext,
        NightId id,
        int difficultyIndex,
        bool isFirstNight,
        ILootDropService lootDropService
    );
}

public sealed class NightWavesFactory : INightWavesFactory
{
    public CoreEntity[] CreateNightWaves(
        CoreContext coreContext,
        MetaContext metaContext,
        NightId id,
        int difficultyIndex,
        bool isFirstNight,
        ILootDropService lootDropService
    )
    {
        var night = metaContext.Balance.TryGetNight(id);
        var waves = new CoreEntity[night.waves.Count];
        for (var index = 0; index < waves.Length; index++)
        {
            // The wave goes into the array before it is chained, so the next round can find it as
            // its predecessor.
            var wave = waves[index] = coreContext.CreateEntity();
            wave.AddDelayedWaveSpawn(new() { nightId = id, waveIndex = index }, night.waves[index].spawnDelay);
            wave.AddDependency(coreContext.NightEntity!.id);
            Chain(wave, night.waves[index].spawnTiming, index > 0 ? waves[index - 1] : null);
        }

        // The rewards are handed out from the last wave back, so the night ends with the best of them.
        var rewards = night.GetRewards(difficultyIndex, isFirstNight, metaContext.Balance);
        rewards.Reverse();
        // Income is added behind the reversed rewards, so it is dealt last and tends to fall to
        // the earlier waves.
        rewards.AddRange(night.GetRewardIncome(difficultyIndex, isFirstNight));
        var counts = lootDropService.GetLootDistribution(rewards.Count, waves.Length);
        // With rewards A, B, C and counts 1, 0, 2 for three waves, the reversed list is C, B, A:
        // the last wave gets C and B, the middle one nothing and the first one A. The counts must
        // not add up to more than the list holds, as next runs through it without a check.
        for (int index = waves.Length - 1, next = 0; index >= 0; index--)
        {
            for (var i = 0; i < counts[index]; i++)
                CreateLoot(coreContext, rewards[next++], waves[index]);
        }

        return waves;
    }

    /// <summary>
    /// Take waves 0 to 3, where 1 comes after death and 2 and 3 come with the wave before. Wave 1
    /// waits for 0, wave 2 for 1, and wave 3 takes over the dependency of 2 and so also waits for
    /// 1. A wave that comes with one that waits for nothing gets no dependency either.
    /// </summary>
    static void Chain(CoreEntity wave, SpawnTiming timing, CoreEntity? previous)
    {
        // A run of waves that come together all wait for the first of them.
        if (timing == SpawnTiming.AfterDeath && previous is not null)
            wave.AddDependencyOnWave(previous.id);
        else if (timing == SpawnTiming.With && previous is { HasDependencyOnWave: true })
            wave.AddDependencyOnWave(previous.IsSpawnWithWave ? previous.DependencyOnWave.Value : previous.id);

        // Both flags follow the timing even when no dependency was added. The next wave's call
        // reads IsSpawnWithWave from here, so waves must be chained in order.
        wave.IsSpawnAfterDeathOfWave = timing == SpawnTiming.AfterDeath;
        wave.IsSpawnWithWave = timing == SpawnTiming.With;
    }

    static void CreateLoot(CoreContext core, RewardBalanceData reward, CoreEntity wave)
    {
        var loot = core.CreateEntity();
        loot.IsLootDrop = true;
        loot.AddReward(reward);
        loot.AddLootDropDependency(wave.id);
        // Loot can be created without a village; it then simply lacks this dependency.
        if (core.VillageEntity is { } village)
            loot.AddDependency(village.id);
    }
}
