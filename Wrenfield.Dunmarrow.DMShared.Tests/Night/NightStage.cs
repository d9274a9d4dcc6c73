/*
 * Leads a TestWorld through a village's nights by sending the commands of the player and the
 * replies of the server. With builds a world whose first night has chosen waves; then Dusk starts
 * the night, Attack sets off the spawning, KillAll or Lose decides the fight, and Morning or Retry
 * goes on from there. The stage holds nothing but the world, and its properties read the state
 * anew each time, so what they return belongs to the tick in which they were asked.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>Plays the parts of the player and the server around the nights of a village.</summary>
sealed class NightStage(TestWorld world)
{
    public static readonly TemplateId Zombie = new("json/units/Unit_Zombie_Default");
    public static readonly TemplateId Brute = new("json/units/Unit_Brute_Default");

    public TestWorld World => world;
    public CoreContext Core => world.Core;
    public ResourceConfig Stock => world.Wallet.GetOwnPlayerIncome().resource;
    public int Gold => world.Wallet.GetOwnPlayerIncome().currency.gold;
    /// <summary>
    /// Single throws unless there is exactly one result, so ask only after a night has left one.
    /// </summary>
    public NightResultComponent Result => world.Statistics.GetGroup(StatisticsMatcher.NightResult).Single().NightResult;
    /// <summary>
    /// Copied into an array, so KillAll can change the units while it walks them.
    /// </summary>
    public CoreEntity[] Enemies => [.. Core.GetGroup(CoreMatcher.Unit).Where(unit => !unit.IsDead)];
    public CoreEntity[] Loot => [.. Core.GetGroup(CoreMatcher.LootDrop)];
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
        // Wave, group and record are tied together by position: wave 0 uses "Test_0" in both
        // folders. Both Selects must keep the order of the waves.
        var groups = waves
            .Select(
                (wave, i) => new UnitGroupData { id = $"json/unitGroups/Test_{i}", unitTemplateIds = [.. wave.Units] }
            )
            .ToArray();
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
        // The new waves and groups are already in the balance here; the night for day 0 is then
        // pointed at them by id. This has to happen before Dusk, which makes the night from the
        // balance.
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
    /// Only makes the night's data and sends nothing. The days come from a newly read village, not
    /// from the one in the world, and difficulty and power rating are fixed.
    /// </summary>
    public NightInfo Announce(int day) =>
        NightRules.CreateNightInfo(
            world.Balance,
            TestWorld.ReadNewVillage().days,
            day,
            difficultyIndex: 0,
            powerRating: 100,
            []
        );

    public void Dusk(Action<NightInfo>? change = null)
    {
        var night = Announce(Core.Date.Day);
        // The test's change comes before both commands, so the request and the reply speak of the
        // same altered night.
        change?.Invoke(night);
        // First the player's request, then the server's answer. Each Send runs a tick of its own,
        // so with the three below Dusk takes five.
        world.Send(command => command.AddStartNightCommand(new(night.id.value), 0, false, false));
        world.Send(command => command.AddStartNightResponseCommand(new() { nightInfo = night }));
        world.Tick(3);
    }

    public void Attack() => world.Send(command => command.IsStartNightSpawnCommand = true);

    public void KillAll()
    {
        foreach (var enemy in Enemies)
            enemy.IsDead = true;
        // The flags are set directly, without damage; this tick lets the simulation react to them.
        world.Tick();
    }

    public void Lose()
    {
        // Needs a living main target to begin with. Health and the death flag are set together,
        // since no damage passes through the simulation here.
        Core.MainTargetEntity!.ReplaceHealth(0);
        Core.MainTargetEntity.IsDead = true;
        // The loss is complete only when both the main target and the night are gone, which takes
        // a varying number of ticks up to the limit.
        world.TickUntil(() => Core.MainTargetEntity is null && !Core.HasNight, limit: 300);
    }

    public void Retry()
    {
        world.Send(command => command.IsRetryNightCommand = true);
        world.Tick(3);
    }

    public void Morning(Income reward = default)
    {
        // The reply draws on the records of the current day and the next, so the balance must hold
        // both.
        var (today, tomorrow) = (world.Balance.TryGetDay(Core.Date.Day)!, world.Balance.TryGetDay(Core.Date.Day + 1)!);
        var reply = new FinishNightResponse
        {
            dayWeatherTemplateId = today.dayWeather,
            forecastWeatherTemplateId = tomorrow.dayWeather,
            seasonTemplateId = today.season,
            dayStartUtcSeconds = (int)world.UtcSeconds,
            gameTimeOffset = Core.MaxGameTime.Value.seconds,
        };
        // Only the reward is filled in; the other values are defaults or zero. The night is
        // finished in this tick, before the next command brings the server's reply for the day.
        world.Send(command =>
            command.AddFinishNightCommand(default, default, default, reward, [], 0, 0, false, default)
        );
        world.Send(command => command.AddProceedWithDayCommand(reply, true));
        world.Tick(3);
    }
}
