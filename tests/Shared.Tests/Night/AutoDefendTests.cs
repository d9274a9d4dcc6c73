/*
 * Checks how survivors move by themselves at night: towards threatened spots, out of failing
 * buildings and back to the main one. Each test gets its own small village, starts a night through
 * BeginNight, then sets health or places enemies directly and ticks the world to see who stands
 * where.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class AutoDefendTests
{
    readonly SmallVillage village = new();

    /// <summary>
    /// Dusk comes first, as the auto defence command is meant for a night that has begun.
    /// </summary>
    void BeginNight(bool enabled)
    {
        new NightStage(village.World).Dusk();
        village.Send(command => command.AddAutoDefendCommand(enabled));
    }

    /// <summary>
    /// The disabled case is the control: the same enemy at the same place must move nobody.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheNearestFreeSurvivorGoesToTheEmptySpotThatAnEnemyComesNear(bool enabled)
    {
        // Odell is the second on the list, so only his place can send him first.
        var (near, far) = (village.SpotOf(Mara)!.Value, village.SpotOf(Odell)!.Value);
        village.Send(command => command.AddSwapSurvivorsCommand(near, far, false));
        BeginNight(enabled);
        var spot = village.Core.SpotsOf(village[Main]).Last(each => village.Core.OccupantOf(each) is null);
        var position = spot.Transform.Value.Position;
        // The direction from the building's centre through the spot puts the enemy 2 units outside
        // that spot.
        var outward = (position - village[Main].Transform.Value.Position).Normalize();
        var enemy = village.World.Services.UnitFactory.Create(
            new() { UnitToSpawn = NightStage.Zombie, Position = position + outward * 2 }
        );
        // The enemy must outlive both waits, or there would be nothing left to aim at.
        enemy.IsInvulnerable = true;

        village.World.Tick(60);
        // After the swap Mara holds the far place and keeps it in both cases. Odell leaves the
        // near one only when auto defence is on.
        Assert.Equal((far, enabled), (village.SpotOf(Mara), village.SpotOf(Odell) != near));

        village.World.Tick(90);
        Assert.Equal(enabled, village[Mara].HasAimTarget || village[Odell].HasAimTarget);
    }

    [Fact]
    public void SurvivorsFleeFromAFailingBuildingButHoldTheMainOne()
    {
        BeginNight(enabled: true);
        village[Odell].ReplaceTotalMoveOutOfBadlyDamagedBuildingDelay(10);
        // The wait is 10 * 1.5 = 15 ticks; the range below allows two more for the move to take
        // effect.
        village[Odell].ReplaceMoveOutOfBadlyDamagedBuildingDelayModifier(1.5f);

        village[Tower].ReplaceHealth(1);
        Assert.InRange(village.World.TickUntil(() => village.SpotOf(Odell)?.buildingId == Main, limit: 100), 15, 17);

        // With the tower whole again, only the main building's health can change the focus.
        village[Tower].ReplaceHealth(village[Tower].MaxHealth.Value);
        // A tenth of the health lost is not yet enough to call everybody in.
        village[Main].ReplaceHealth(village[Main].MaxHealth.Value * 0.9f);
        village.World.Tick();
        Assert.False(village.Core.IsAutoDefendFocusMainBuilding);

        village[Main].ReplaceHealth(1);
        village.World.Tick(200);
        Assert.True(village.Core.IsAutoDefendFocusMainBuilding);
        Assert.Equal((Main, Main), (village.SpotOf(Mara)?.buildingId, village.SpotOf(Odell)?.buildingId));
    }

    [Fact]
    public void NobodyIsSentIntoAFailingTower()
    {
        BeginNight(enabled: true);
        var (tower, spot) = (village[Tower], village.Core.SpotOf(village[Odell])!);
        // Odell moves to the main building, which leaves his tower spot empty and tempting.
        village.Send(command =>
            command.AddSwapSurvivorsCommand(spot.SurvivorSpot.SpotId, new SurvivorSpotId(2, Main), false)
        );
        var enemy = village.World.Services.UnitFactory.Create(
            new() { UnitToSpawn = NightStage.Zombie, Position = tower.Transform.Value.Position + new Vector2(1.5f, 0) }
        );
        // The enemy is bound to the tower, and neither can die, so the threat lasts through all
        // the waiting.
        enemy.AddAggroTarget(tower.id);
        (enemy.IsInvulnerable, tower.IsInvulnerable) = (true, true);
        tower.ReplaceHealth(1);

        // Waiting for the attacked state first proves that the spot did call for help before it is
        // found empty.
        village.World.TickUntil(() => spot.SurvivorSpotState.Value == SurvivorSpotStates.Attacked, limit: 300);
        village.World.Tick(100);

        Assert.Null(village.Core.OccupantOf(spot));

        // Invulnerability doesn't stop a direct kill. Without its attacker the spot must calm down
        // within two ticks.
        enemy.IsDead = true;
        village.World.Tick(2);
        Assert.Equal(SurvivorSpotStates.Idle, spot.SurvivorSpotState.Value);
    }

    [Fact]
    public void ItThinksOnlyNowAndThen()
    {
        BeginNight(enabled: true);
        var pause = village.World.Balance.GetMisc().autoDefendAIBalanceValues.defendAITick;
        var defence = village.Core.AutoDefendEntity!;
        // The counter runs down to its end and starts again from the pause, so two ticks after 1
        // it is at the pause or one below.
        village.World.TickUntil(() => defence.AutoDefendAICurrentTick.Value == 1);

        village.World.Tick(2);

        Assert.InRange(defence.AutoDefendAICurrentTick.Value, pause - 1, pause);
    }
}
