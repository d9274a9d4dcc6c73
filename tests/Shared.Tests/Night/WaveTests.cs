/*
 * Runs whole nights in a simulated world to check when waves come, what they carry and how the
 * night ends. NightStage.With turns a list of (timing, delay, units) into the first night's waves,
 * and a wave's place in that list is its index in the checks. Tests that change the balance do so
 * before Dusk, then call Attack where waves are needed, and tick the world while reading
 * WavesOnTheField, Enemies and Loot. Each test builds its own stage, so nothing carries over
 * between them.
 */
using static Wrenfield.Dunmarrow.DMShared.SpawnTiming;
using static Wrenfield.Dunmarrow.DMShared.Tests.NightStage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class WaveTests
{
    /// <summary>
    /// NightStage is imported statically too and has a With method of its own, so the wave lists
    /// use this name for the enum value.
    /// </summary>
    const SpawnTiming Together = SpawnTiming.With;

    static TemplateId Reward(string name) => new($"json/rewards/Reward_Challenge_{name}");

    [Fact]
    public void WavesWaitForTheDeathOrTheComingOfOthersAndTheLastDeathWins()
    {
        // Wave 1 starts counting when wave 0 is dead; waves 2 and 3 both count from the coming of
        // wave 1.
        var stage = NightStage.With(
            (AfterSpawn, 10, [Zombie]),
            (AfterDeath, 5, [Zombie]),
            (Together, 3, [Zombie]),
            (Together, 6, [Zombie])
        );
        stage.Dusk();
        stage.Core.CreateEntity().IsDead = true; // no win before there are waves
        stage.World.Commands.CreateEntity().IsStartNightSpawnCommand = true; // and no waves twice
        stage.Attack();

        Assert.Equal(10, TicksUntil(0));
        // A second Attack and 30 ticks, more than any delay in the list, must add nothing: wave 1
        // still waits for a death, and waves 2 and 3 hang on wave 1.
        stage.Attack();
        stage.World.Tick(30);
        Assert.Equal([0], stage.WavesOnTheField);

        stage.KillAll();
        // Each number counts from the wave before it. Wave 1 comes 5 ticks after the death, wave 2
        // comes 3 later, and wave 3, due 6 after wave 1, comes 6 - 3 = 3 after wave 2.
        Assert.Equal([5, 3, 3], new[] { TicksUntil(1), TicksUntil(2), TicksUntil(3) });
        // One zombie from each of waves 1 to 3 is alive, while the night's total also counts wave
        // 0, which is dead.
        Assert.Equal((3, 4), (stage.Enemies.Length, stage.Core.NightEntity!.TotalWavesSpawned.Count));

        stage.Core.MainTargetEntity!.IsDead = true; // too late
        stage.KillAll();
        // Three enemies still stood when the main target was marked dead, yet the outcome must be
        // the win alone.
        Assert.True(stage.Core is { HasWin: true, HasDefeat: false });

        // The limit bounds the wait, so a wave that fails to come ends the search after 100 ticks
        // instead of hanging the test.
        int TicksUntil(int wave) => stage.World.TickUntil(() => stage.WavesOnTheField.Contains(wave), limit: 100);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnEmptyFieldOrThePlayersCallBringsTheWavesForward(bool called)
    {
        var stage = NightStage.With(
            (AfterSpawn, 0, [Zombie]),
            (AfterSpawn, 900, [Zombie]),
            (AfterSpawn, 960, [Zombie])
        );
        stage.Dusk();
        stage.Attack();
        stage.World.Tick(2);

        // Both ways must lead to the same schedule, so the checks below don't ask which one was
        // taken.
        if (called)
            stage.World.Send(command => command.IsNextWaveCommand = true);
        else
            stage.KillAll();
        stage.World.Tick();

        Assert.Contains(1, stage.WavesOnTheField);
        // The later wave moves forward as well and keeps its distance: 960 - 900 = 60, less one
        // tick, is 59. Single also demands that no other wave is still waiting.
        Assert.Equal(59, stage.Core.GetGroup(CoreMatcher.DelayedWaveSpawn).Single().DelayedWaveSpawn.SpawnDelay);
    }

    [Fact]
    public void AWaveThatWaitsForADeathComesWhenItIsCalled()
    {
        var stage = NightStage.With((AfterSpawn, 0, [Zombie]), (AfterDeath, 5, [Zombie]));
        stage.Dusk();
        stage.Attack();
        // Ten ticks exceed the delay of 5, so only the missing death can be holding wave 1 back.
        stage.World.Tick(10);
        Assert.Equal([0], stage.WavesOnTheField);

        stage.World.Send(command => command.IsNextWaveCommand = true);
        stage.World.Tick(10);

        // Wave 0 is still there, which shows that the call alone brought wave 1 and no death did.
        Assert.Equal([0, 1], stage.WavesOnTheField.Order());
    }

    [Fact]
    public void WhatLiesAroundIsLostWithTheNight()
    {
        // The second wave keeps the night open once the first is killed, so it is the main
        // target's death that ends it.
        var stage = NightStage.With((AfterSpawn, 0, [Zombie]), (AfterSpawn, 900, [Zombie]));
        stage.World.Balance.TryGetNightByDayNumber(0)!.everyTimeRewardLootIds = [Reward("Gold"), Reward("Goods")];
        stage.Dusk();
        stage.Attack();
        stage.World.Tick(2);
        stage.KillAll();
        // Without this check the last one would also pass if no loot had ever dropped.
        Assert.Contains(stage.Loot, loot => loot.IsCollectable);

        stage.Core.MainTargetEntity!.IsDead = true;
        stage.World.Tick(2);

        Assert.DoesNotContain(stage.Loot, loot => loot.IsCollectable);
    }

    [Fact]
    public void TheFieldIsntEmptyWhileAWaveIsStillComingIn()
    {
        var stage = NightStage.With((AfterSpawn, 0, [Zombie]), (AfterSpawn, 0, [Zombie]), (AfterSpawn, 900, [Zombie]));
        var balance = stage.World.Balance;
        // Only the second wave's group is held back. That wave has begun by the time of the kill,
        // but its zombie hasn't appeared yet.
        balance.GetWave(balance.TryGetNightByDayNumber(0)!.waves[1].wave).unitGroups[0].waveSpawnDelay = 500;
        stage.Dusk();
        stage.Attack();
        stage.World.Tick(2);

        stage.KillAll();
        stage.World.Tick();

        // A wave counts as on the field while its group is still due. If the field were taken for
        // empty, wave 2 would have been brought forward and would be listed too.
        Assert.Equal([1], stage.WavesOnTheField);
    }

    [Fact]
    public void EachGroupComesFromOneOfItsAreas()
    {
        var stage = NightStage.With([.. Enumerable.Repeat((AfterSpawn, 0, new[] { Zombie }), 8)]);
        var balance = stage.World.Balance;
        // These are in sorted order because the check compares them with a sorted list.
        string[] areas = ["json/spawnAreas/Area_All", "json/spawnAreas/Test"];
        foreach (var wave in balance.TryGetNightByDayNumber(0)!.waves)
        {
            // The long delay keeps the groups waiting as DelayedUnitGroup entities after two
            // ticks, so the area picked for each can still be read.
            var group = balance.GetWave(wave.wave).unitGroups[0];
            (group.spawnArea.assetPaths, group.waveSpawnDelay) = (areas, 500);
        }
        stage.Dusk();

        stage.Attack();
        stage.World.Tick(2);

        var groups = stage.Core.GetGroup(CoreMatcher.DelayedUnitGroup);
        // Eight groups each pick an area, and both areas must turn up; a fixed choice would leave
        // one distinct value.
        Assert.Equal(areas, groups.Select(group => group.DelayedUnitGroup.SpawnAreaId.value).Distinct().Order());
    }

    /// <summary>
    /// The multiplier works on the wave's two units: 2 * 2.5 gives five enemies, taken in turn from
    /// the list, and 2 * 0.1 still gives one. The digit is the loot each carries, three in all: a
    /// lone zombie has all three, a pair splits them two and one, and among five both brutes and
    /// the first zombie get one each.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "Z3")]
    [InlineData(1, "Z2 B1")]
    [InlineData(2.5f, "Z1 B1 Z0 B1 Z0")]
    public void TheModifiersShapeTheEnemiesAndTheToughestCarriesLoot(float count, string expected)
    {
        var stage = NightStage.With((AfterSpawn, 0, [Zombie, Brute]));
        var balance = stage.World.Balance;
        (balance.GetUnit(Zombie).health, balance.GetUnit(Brute).health) = (50, 500);
        var firstNight = balance.TryGetNightByDayNumber(0)!;
        // The other sources of loot are emptied, so that the three first-time rewards are all
        // there is to count. Reward costs would otherwise become loot too.
        firstNight.everyTimeRewardLootIds = [];
        firstNight.difficulties[0].firstTimeRewardLootIds = [Reward("Gold"), Reward("Goods"), Reward("Gear")];
        firstNight.difficulties[0].firstTimeRewardCosts = Income.Empty;
        stage.Dusk(night =>
        {
            night.spawnModifiers.unitCountMultiplier = count;
            night.unitModifiers = new()
            {
                healthMultiplier = 2,
                damageMultiplier = 3,
                attackSpeedMultiplier = 2,
                experienceMultiplier = 4,
            };
        });
        stage.Attack();
        stage.World.Tick(2);

        var enemies = stage.Enemies;
        // The first is the unmodified weapon from the balance, the second the one the enemy really
        // holds.
        var (bite, weapon) = (
            balance.GetWeapon(balance.GetUnit(Zombie).weaponId),
            stage.Core.WeaponOf(enemies[0])!.Weapon
        );
        Assert.Equal(expected, string.Join(' ', enemies.Select(enemy => (enemy.IsBrute ? "B" : "Z") + LootOf(enemy))));
        // The first enemy is a zombie in each case: health is 50 * 2 = 100, and double attack
        // speed halves the cooldown.
        Assert.Equal(
            (100, bite.damage * 3, bite.cooldown / 2, balance.GetUnit(Zombie).experience * 4),
            (
                enemies[0].Health.Value,
                weapon.ProjectileInfo.damageInfo.damage,
                weapon.Cooldown,
                enemies[0].ExperienceOnDeath.Value
            )
        );
        // Enemies must appear on nodes that aren't lit.
        Assert.All(enemies, enemy =>
            Assert.False(stage.Core.LightField.Value.GetNode(enemy.Transform.Value.Position).IsLight)
        );

        stage.KillAll();
        Assert.All(stage.Loot, loot => Assert.True(loot.IsDropped));

        // Loot points to its carrier by entity id, so counting the dependants of an enemy gives
        // its load.
        int LootOf(CoreEntity enemy) => stage.Core.GetEntitiesWithLootDropDependency(enemy.id).Count;
    }

    [Fact]
    public void TheLastWaveBringsTheRewardsAndTheFirstWhatIsLeftOfTheIncome()
    {
        var stage = NightStage.With((AfterSpawn, 50, [Zombie]), (AfterSpawn, 50, [Zombie]));
        var night = stage.World.Balance.TryGetNightByDayNumber(0)!;
        night.difficulties[0].firstTimeRewardLootIds = [Reward("Gold"), Reward("Goods")];
        night.everyTimeRewardLootIds = [Reward("Gear")];
        night.difficulties[0].firstTimeRewardCosts = Income.Gold(1) + Income.Food(1);
        stage.Dusk();

        stage.Attack();

        // No tick has run since the attack, so both waves still wait and the loot hangs on the
        // wave entities, not on enemies. The order is checked too: the every-time reward, the
        // first-time rewards from last to first, then the income.
        Assert.Equal(
            [
                (1, Reward("Gear")),
                (1, Reward("Goods")),
                (1, Reward("Gold")),
                (0, new("json/currency/gold")),
                (0, new("json/resource/food")),
            ],
            stage.Loot.Select(loot =>
                (
                    stage.Core.GetEntityWithId(loot.LootDropDependency.EntityId).DelayedWaveSpawn.ID.waveIndex,
                    new TemplateId(loot.Reward.Value.id)
                )
            )
        );
    }

    [Fact]
    public void FasterSurvivorsReloadSoonerForThatNightOnly()
    {
        var stage = NightStage.With((AfterSpawn, 0, [Zombie]));
        var weapon = stage.Core.WeaponOf(stage.Core.GetEntityWithSurvivor(SmallVillage.Mara))!;
        // Read before dusk, as the modifier changes the value on this same weapon.
        var cooldown = weapon.TotalCooldown.Value;
        // One survivor is left unarmed, so that the modifier is also applied with nobody's weapon
        // to find for him.
        stage.Core.WeaponOf(stage.Core.GetEntityWithSurvivor(SmallVillage.Odell))!.RemoveEquippedBy();

        stage.Dusk(night => night.survivorModifiers.attackSpeedMultiplier = 2);
        Assert.Equal(cooldown / 2, weapon.TotalCooldown.Value);

        stage.Lose();
        stage.World.Tick(3);
        Assert.Equal(cooldown, weapon.TotalCooldown.Value);
    }

    [Fact]
    public void TheWeatherIsArmedOnlyWhileItLasts()
    {
        var stage = NightStage.With((AfterSpawn, 0, [Zombie]));
        var balance = stage.World.Balance;
        balance.GetWeather(balance.TryGetNightByDayNumber(0)!.nightDetails.weather).weaponTemplateId = balance
            .GetUnit(Zombie)
            .weaponId;

        stage.Dusk();
        // The id is kept rather than the entity, because the entity must be gone by the time of
        // the check.
        var weapon = stage.Core.WeaponOf(stage.Core.NightWeatherEntity!)!.id;
        stage.Lose();

        Assert.Null(stage.Core.TryGetEntityWithId(weapon));
        Assert.Null(stage.Core.ActiveWeatherEntity);
    }
}
