/*
 * Gives night tests a driver with invented waves, shortcuts to kill or lose, and views of the
 * resulting state. With builds the balance records first, loads a world with them and then points
 * the first night at them. After that a test usually calls Dusk, Attack, one of the outcomes, and
 * Morning or Retry. The views query the world anew at each access, so a value to compare with
 * later must be noted beforehand.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>Nights with made-up waves and forced outcomes, and what a test wants to see of them.</summary>
sealed class NightStage(TestWorld world) : NightDriver(world)
{
    public static readonly TemplateId Zombie = new("json/units/Unit_Zombie_Default");
    public static readonly TemplateId Brute = new("json/units/Unit_Brute_Default");

    public TestWorld World { get; } = world;
    public ResourceConfig Stock => World.Wallet.GetOwnPlayerIncome().resource;
    public int Gold => World.Wallet.GetOwnPlayerIncome().currency.gold;
    /// <summary>
    /// Single demands exactly one result, so reading this before the night is decided, or after the
    /// morning has cleared it, throws.
    /// </summary>
    public NightResultComponent Result => World.Statistics.GetGroup(StatisticsMatcher.NightResult).Single().NightResult;
    /// <summary>
    /// Dead units stay in the group for a while and are left out here. The array is a snapshot that
    /// doesn't change while a test kills its members.
    /// </summary>
    public CoreEntity[] Enemies => [.. Core.GetGroup(CoreMatcher.Unit).Where(unit => !unit.IsDead)];
    public CoreEntity[] Loot => [.. Core.GetGroup(CoreMatcher.LootDrop)];
    /// <summary>
    /// Holds one index per spawned wave entity, so an index tells which of the night's waves is
    /// out.
    /// </summary>
    public int[] WavesOnTheField =>
        [.. Core.GetGroup(CoreMatcher.WaveSpawn).Select(wave => wave.WaveSpawn.ID.waveIndex)];

    /// <summary>A new village whose first night has these waves; each holds one group of the given enemies.</summary>
    public static NightStage With(params (SpawnTiming Timing, int Delay, TemplateId[] Units)[] waves)
    {
        var area = new SpawningAreaData
        {
            id = "json/spawnAreas/Test",
            fromAngle = 300,
            angleRange = 100,
        };
        // The index in the id ties each group to the wave of the same position, and keeps ids
        // unique when two waves hold the same units.
        var groups = waves
            .Select(
                (wave, i) => new UnitGroupData { id = $"json/unitGroups/Test_{i}", unitTemplateIds = [.. wave.Units] }
            )
            .ToArray();
        // A wave refers to its group and area by id only, so all three kinds of record must go
        // into the same balance.
        var records = groups
            .Select(
                (group, i) =>
                    new WaveData
                    {
                        id = $"json/waves/Test_{i}",
                        unitGroups =
                        [
                            new()
                            {
                                unitGroup = new(group.id),
                                spawnArea = new() { assetPaths = [area.id] },
                            },
                        ],
                    }
            )
            .ToArray();
        var world = TestWorld.Loaded(balance: TestWorld.BalanceWith([area, .. groups, .. records]));
        // Replaces the waves of the loaded night in place. This has to happen before the night is
        // announced or begun. Wave i uses record i, so both lists must keep the same order.
        world.Balance.TryGetNightByDayNumber(0)!.waves =
        [
            .. waves.Select(
                (wave, i) =>
                    new WaveSpawningData
                    {
                        wave = new(records[i].id),
                        spawnTiming = wave.Timing,
                        spawnDelay = wave.Delay,
                    }
            ),
        ];
        return new(world);
    }

    /// <summary>
    /// The change is applied to the announced night before it begins, which lets a test alter it
    /// without building its own.
    /// </summary>
    public void Dusk(Action<NightInfo>? change = null)
    {
        var night = Announce(Core.Date.Day);
        change?.Invoke(night);
        Dusk(night);
    }

    public void KillAll()
    {
        // The loop runs over a snapshot, so marking units as dead can't disturb it.
        foreach (var enemy in Enemies)
            enemy.IsDead = true;
        World.Tick();
    }

    public void Lose()
    {
        // Empties the health as well as setting the flag, so that both tell the same story to
        // whatever reads them.
        Core.MainTargetEntity!.ReplaceHealth(0);
        Core.MainTargetEntity.IsDead = true;
        // The defeat takes several ticks to play out. Waiting for both the building and the night
        // to go leaves the village ready for a repair or a retry.
        World.TickUntil(() => Core.MainTargetEntity is null && !Core.HasNight, limit: 300);
    }
}
