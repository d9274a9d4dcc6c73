/*
 * Checks what a lost night reports and what repairing or retrying brings back. The tests force the
 * defeat through NightStage.Lose, then compare the village with values noted before dusk.
 * Buildings that die turn into ruins only some ticks later, so the tests wait for that before they
 * go on.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class DefeatTests
{
    [Fact]
    public void TheResultTellsWhichShareOfTheEnemiesFell()
    {
        var stage = NightStage.With((SpawnTiming.AfterSpawn, 0, [.. Enumerable.Repeat(NightStage.Zombie, 4)]));
        stage.Dusk();
        stage.Attack();
        // The wave needs these ticks to reach the field, or there would be no enemy to hit.
        stage.World.Tick(2);

        var guard = stage.Core.GetEntityWithSurvivor(Mara);
        // The blow goes through the game's own damage handling with Mara as its source, so that
        // the kill is counted; setting IsDead would skip that.
        stage.Core.CreateEntity().AddDamage(new() { damage = 100_000 }, stage.Enemies[0].id, guard.id);
        stage.World.Tick();
        stage.Lose();

        // One of four enemies fell, so the share is 1 / 4 = 0.25.
        Assert.Equal((1, 0.25f), (stage.Result.KilledUnits, stage.Result.KilledUnitsRatio));
    }

    [Fact]
    public void ARepairedVillageIsAsStrongAsBefore()
    {
        var village = new SmallVillage();
        var stage = new NightStage(village.World);
        // Noted before dusk, while the tower still stands.
        var strength = village.Core.VillageEntity!.CorePowerRating.Value;
        stage.Dusk();
        village[Tower].IsDead = true;
        village.World.TickUntil(() => village[Tower].IsRuin, limit: 300);
        stage.Lose();
        village.Send(command => command.IsRepairVillageCommand = true);
        stage.Morning();

        Assert.Equal(strength, village.Core.VillageEntity!.CorePowerRating.Value);
    }

    [Fact]
    public void ARetryGivesARuinBackItsPaidUpgradeAndItsHarvest()
    {
        // A free first retry keeps this test independent of the gold in stock.
        var village = new SmallVillage(tune: balance =>
            balance.GetMisc().nightRestart.nightRestartCosts[0].costs = Costs.Empty
        );
        var stage = new NightStage(village.World);
        var plant = village.Add("Plant_00", 23, 21);
        village[plant].ReplaceStoredIncome(Income.Food(12));
        village.Send(village.Upgrade(Tower, Mara));
        // These are end times, not remaining times: the retry must neither restart nor shift them.
        var (end, growth) = (village[Tower].Upgrade.EndUpgrade, village[plant].GrowingState.EndTime);
        village[Tower].ReplaceExperienceGain(7);
        stage.Dusk();

        (village[Tower].IsDead, village[plant].IsDead) = (true, true);
        stage.Lose();
        village.World.TickUntil(() => village[Tower].IsRuin && village[plant].IsRuin, limit: 300);
        stage.Retry();

        // Both come back as buildings still in progress, not as finished ones.
        Assert.True(village[Tower].IsBuilding && village[plant].IsBuilding);
        Assert.Equal((end, Mara), (village[Tower].Upgrade.EndUpgrade, village[Tower].AssignedSurvivor.SurvivorId));
        Assert.Equal(7, village[Tower].ExperienceGain.Value);
        Assert.Equal(
            (Income.Food(12), growth),
            (village[plant].StoredIncome.Value, village[plant].GrowingState.EndTime)
        );
    }
}
