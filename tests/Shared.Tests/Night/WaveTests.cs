using static Wrenfield.Dunmarrow.DMShared.SpawnTiming;
using static Wrenfield.Dunmarrow.DMShared.Tests.NightStage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class WaveTests
{
    const SpawnTiming Together = SpawnTiming.With;

    [Fact]
    public void WavesWaitForTheDeathOrTheComingOfOthersAndTheLastDeathWins()
    {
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
        stage.Attack();
        stage.World.Tick(30);
        Assert.Equal([0], stage.WavesOnTheField);

        stage.KillAll();
        Assert.Equal([5, 3, 3], new[] { TicksUntil(1), TicksUntil(2), TicksUntil(3) });
        Assert.Equal((3, 4), (stage.Enemies.Length, stage.Core.NightEntity!.TotalWavesSpawned.Count));

        stage.Core.MainTargetEntity!.IsDead = true; // too late
        stage.KillAll();
        Assert.True(stage.Core is { HasWin: true, HasDefeat: false });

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

        if (called)
            stage.World.Send(command => command.IsNextWaveCommand = true);
        else
            stage.KillAll();
        stage.World.Tick();

        Assert.Contains(1, stage.WavesOnTheField);
        Assert.Equal(59, stage.Core.GetGroup(CoreMatcher.DelayedWaveSpawn).Single().DelayedWaveSpawn.SpawnDelay);
    }

    [Theory]
    [InlineData(0.1f, "Z")]
    [InlineData(1, "ZB")]
    [InlineData(2.5f, "ZBZBZ")]
    public void TheModifiersShapeTheEnemiesAndTheToughestCarriesLoot(float count, string expected)
    {
        var stage = NightStage.With((AfterSpawn, 0, [Zombie, Brute]));
        var balance = stage.World.Balance;
        (balance.GetUnit(Zombie).health, balance.GetUnit(Brute).health) = (50, 500);
        balance.TryGetNightByDayNumber(0)!.difficulties[0].firstTimeRewardCosts =
            Income.Gold(1) + Income.Wood(1) + Income.Food(1);
        stage.Dusk(night =>
        {
            night.spawnModifiers.unitCountMultiplier = count;
            night.unitModifiers = new()
            {
                healthMultiplier = 2,
                damageMultiplier = 3,
                attackSpeedMultiplier = 2,
            };
        });
        stage.Attack();
        stage.World.Tick(2);

        var enemies = stage.Enemies;
        var (bite, weapon) = (
            balance.GetWeapon(balance.GetUnit(Zombie).weaponId),
            stage.Core.WeaponOf(enemies[0])!.Weapon
        );
        Assert.Equal(expected, string.Concat(enemies.Select(enemy => enemy.IsBrute ? 'B' : 'Z')));
        Assert.Equal(
            (100, bite.damage * 3, bite.cooldown / 2),
            (enemies[0].Health.Value, weapon.ProjectileInfo.damageInfo.damage, weapon.Cooldown)
        );
        Assert.All(enemies, enemy =>
            Assert.False(stage.Core.LightField.Value.GetNode(enemy.Transform.Value.Position).IsLight)
        );
        Assert.NotEmpty(stage.Core.GetEntitiesWithLootDropDependency(enemies.MaxBy(enemy => enemy.Health.Value)!.id));

        stage.KillAll();
        Assert.True(stage.Loot.Length > 3);
        Assert.All(stage.Loot, loot => Assert.True(loot.IsDropped));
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

        static TemplateId Reward(string name) => new($"json/rewards/Reward_Challenge_{name}");
    }

    [Fact]
    public void FasterSurvivorsReloadSoonerForThatNightOnly()
    {
        var stage = NightStage.With((AfterSpawn, 0, [Zombie]));
        var weapon = stage.Core.WeaponOf(stage.Core.GetEntityWithSurvivor(SmallVillage.Mara))!;
        var cooldown = weapon.TotalCooldown.Value;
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
        var weapon = stage.Core.WeaponOf(stage.Core.NightWeatherEntity!)!.id;
        stage.Lose();

        Assert.Null(stage.Core.TryGetEntityWithId(weapon));
        Assert.Null(stage.Core.ActiveWeatherEntity);
    }
}
