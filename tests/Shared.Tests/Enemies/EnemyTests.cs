/*
 * Checks how enemies choose targets and what sets the special kinds apart, from exploders to
 * divas. Most tests put an attacker at some distance from a wall in an arena, mark its kind with a
 * flag, and tick until the behaviour shows in its speed, its target or the wall's health. Unless a
 * test changes it, an attacker walks at 0.02, has 100 health and strikes for 10. Tests read limits
 * and multipliers from the balance data, or set them there before the fight begins.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class EnemyTests
{
    readonly Arena arena = new();

    IBalanceValuesProvider Balance => arena.World.Balance;

    [Fact]
    public void AnEnemyTearsDownTheNearestThingAndGoesOnToTheNext()
    {
        var (near, far) = (arena.Wall(2), arena.Wall(-4));
        near.AddDespawnTime(5);
        var enemy = arena.Attacker(0, near);
        // The attacker is made with the near wall as its target. Without it, the enemy has to find
        // the nearest wall by itself.
        enemy.RemovePathfindingTarget();
        enemy.IsHidden = true;

        arena.World.TickUntil(() => near.IsDead, limit: 1000);
        Assert.Equal(100, far.Health.Value);
        Assert.True(enemy is { IsHidden: false, IsAimTargetableBySurvivors: true });

        arena.World.TickUntil(() => far.IsDead, limit: 1000);
    }

    [Fact]
    public void AnEnemyGoesForTheSpotThatItReachesFirst()
    {
        var field = new Battlefield().Nightfall();
        var main = field.Core.MainTargetEntity!;
        var middle = main.Transform.Value.Position;

        foreach (var spot in field.Core.SpotsOf(main))
        {
            var place = spot.Transform.Value.Position;
            // Puts the enemy 3 further out on the line from the middle of the house through the
            // spot. With the middle at (0, 0) and a spot at (2, 0), that is (5, 0), so this spot
            // is the first on its way.
            var enemy = field.Spawn("Zombie_Default", place + (place - middle).Normalize() * 3);
            field.World.Tick(2);

            Assert.Equal(spot.id, enemy.Target.EntityId);
        }
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(1, 30, false)]
    [InlineData(8, 30, false)] // it is dead long before its blow falls due
    [InlineData(8, 30, true)]
    public void AnExploderExplodesExactlyOnce(int delay, int cooldown, bool isShotFirst)
    {
        // The exploder starts 3 from the wall with a blast of 3, so even one that is shot where it
        // stands reaches it. The wall has to lose 10 exactly: 100 would mean no explosion, 80 a
        // second one. The 20 ticks after the exploder has vanished give a second one time to show.
        var wall = arena.Wall(0);
        var exploder = arena.Attacker(3, wall, weapon =>
            (weapon.Delay, weapon.Cooldown, weapon.ProjectileInfo.areaOfEffect) = (delay, cooldown, 3)
        );
        exploder.IsExploder = true;
        var id = exploder.id;
        arena.Settle();

        if (isShotFirst)
            arena.Hurt(exploder, 100);
        arena.World.TickUntil(() => !arena.Core.HasEntityWithId(id), limit: 1000);
        arena.Tick(20);

        Assert.Equal(90, wall.Health.Value);
    }

    [Fact]
    public void AnExploderRollsTheLastStretch()
    {
        var roll = Balance.GetRoll();
        // Starts 1 short of the stretch, so that it is first seen at its normal speed.
        var exploder = arena.Attacker(roll.distanceForStartRoll + 1, arena.Wall(0));
        exploder.IsExploder = true;
        arena.Settle();
        Assert.Equal(0.02f, exploder.WalkSpeed.Value);

        arena.World.TickUntil(() => exploder.HasRoll, limit: 1000);
        arena.Tick(3);

        Assert.Equal(0.02f * roll.walkSpeedMultiplier, exploder.WalkSpeed.Value);
    }

    [Fact]
    public void AnAngryZombieStopsAndThenWalksFaster()
    {
        // The ref makes the assignment change the balance values themselves. A possibility of 1
        // takes the chance out of the anger.
        ref var anger = ref Balance.GetMisc().angry;
        (anger.getAngryOnHitPossibility, anger.angryModewalkSpeedDelayInTicks, anger.angryModeWalkspeedMultiplier) = (
            1,
            10,
            2
        );
        var (hit, missed) = (arena.Enemy(0), arena.Enemy(2));
        hit.IsZombie = missed.IsZombie = true;
        arena.Settle();

        arena.Hurt(hit, 1);
        // The second hit must not add to the anger: the speed ends at 0.02 × 2, not at four times
        // the old one.
        arena.Hurt(hit, 1);
        arena.Hurt(missed, 1).IsMiss = true;
        arena.Settle();
        Assert.True(hit is { WalkSpeed.Value: 0, IsStunned: false });

        arena.Tick(12);
        Assert.Equal((0.04f, 0.02f), (hit.WalkSpeed.Value, missed.WalkSpeed.Value));
    }

    [Fact]
    public void ABruteRagesAndHealsOnce()
    {
        var rage = Balance.GetEnrage();
        var brute = arena.Attacker(9, arena.Wall(0));
        brute.IsBrute = true;

        // From 100 to 40, and the rage heals it back to 100. The same damage again leaves it at
        // 40, since there is no second rage.
        arena.Hurt(brute, 60);
        arena.Tick(rage.delayTicks + 4);
        Assert.Equal((100, 0.02f * rage.walkSpeedMultiplier), (brute.Health.Value, brute.WalkSpeed.Value));
        Assert.Equal(10 * rage.weaponCooldownMultiplier, arena.Core.WeaponOf(brute)!.TotalCooldown.Value);

        arena.Hurt(brute, 60);
        arena.Tick(rage.delayTicks + 4);
        Assert.Equal(40, brute.Health.Value);
    }

    [Theory]
    [InlineData("nothing")]
    [InlineData("a blast")]
    [InlineData("a stun")]
    public void AChargersFirstBlowIsHeavyUnlessItIsStopped(string stop)
    {
        ref var values = ref Balance.GetMisc().charger;
        (values.chargeDurationTicks, values.chargeToFullSpeedDurationTicks) = (20, 5);
        (values.chargeAttackDamageMultiplier, values.chargePhaseWalkSpeedMultiplier) = (3, 2);
        var wall = arena.Wall(0);
        var charger = arena.Attacker(8, wall);
        charger.IsCharger = true;

        // The charge takes 20 ticks and the run-up to full speed 5, so after 30 it moves at 0.02 ×
        // 2.
        arena.Tick(30);
        Assert.Equal(0.04f, charger.WalkSpeed.Value);

        // The charger is stopped only when it is close to the wall and still charging.
        arena.World.TickUntil(() => charger.Transform.Value.Position.X < Arena.At(2).Position.X, limit: 1000);
        if (stop == "a blast")
            arena.Hurt(charger, 1, DamageType.Explosive);
        charger.IsStunned = stop == "a stun";
        arena.World.TickUntil(() => wall.Health.Value < 100, limit: 1000);
        // Ten more ticks bring a second blow. A full charge costs 3 × 10 and then 10, which leaves
        // 60. A charger that was stopped strikes twice for 10, which leaves 80.
        arena.Tick(10);

        Assert.Equal((stop == "nothing" ? 60 : 80, 0.02f), (wall.Health.Value, charger.WalkSpeed.Value));
    }

    [Fact]
    public void AFanaticLeapsOnceAtEachTargetAndStrikesAsItLands()
    {
        var values = Balance.GetFanatic();
        var wall = arena.Wall(0);
        var fanatic = arena.Attacker(values.distanceForJumpAttack + 0.5f, wall, weapon => weapon.SnipeTarget = true);
        fanatic.IsFanatic = fanatic.IsJumpAttackAvailable = true;

        arena.World.TickUntil(() => fanatic.IsFlying, limit: 1000);
        arena.Tick(2);
        // The leap covers its distance in the ticks before the hit. Walk speed is compared with
        // the square of the step per tick, within 5 percent.
        var leap = values.distanceForJumpAttack / values.delayForJumpAttackHitTicks;
        Assert.Equal(leap * leap, fanatic.WalkSpeed.Value, 0.05f * leap * leap);
        Assert.Equal(
            values.delayForJumpAttackHitTicks - 2,
            arena.World.TickUntil(() => !fanatic.IsFlying, limit: 1000)
        );
        arena.Tick(3);
        Assert.Equal(90, wall.Health.Value);
        Assert.False(fanatic.IsJumpAttackAvailable);

        // The leap is used up on this wall, and comes back once the wall is dead and a new target
        // is due.
        arena.World.TickUntil(() => wall.IsDead, limit: 1000);
        arena.Tick();
        Assert.True(fanatic.IsJumpAttackAvailable);
    }

    [Fact]
    public void AnEnemyThatIsCarriedOffStrikesNoLonger()
    {
        var wall = arena.Wall(0);
        var enemy = arena.Attacker(1, wall);
        arena.World.TickUntil(() => wall.Health.Value < 100, limit: 100);
        Assert.False(enemy.HasWalkDirection);

        enemy.ReplaceLocalTransform(Arena.At(9));
        enemy.ReplaceTransform(Arena.At(9));
        // A blow that was already under way may still land in these ten ticks. Only then is the
        // health noted that must not change any more.
        arena.Tick(10);
        var health = wall.Health.Value;
        arena.Tick(50);

        Assert.Equal((health, false), (wall.Health.Value, enemy.HasAimTarget));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADivaKeepsHerGrudgeOnlyInCompany(bool hasCompany)
    {
        var wall = arena.Wall(0);
        var diva = arena.Attacker(1, wall);
        diva.IsDiva = true;
        diva.AddAggroTarget(wall.id);
        // The neighbour is there in both cases. Another diva doesn't count as company, so the flag
        // is set when the diva is to be without any.
        arena.Enemy(1, 0.5f).IsDiva = !hasCompany;

        arena.World.TickUntil(() => wall.Health.Value < 100, limit: 100);

        Assert.Equal(hasCompany, diva.HasAggroTarget);
    }

    /// <summary>Each of them loses interest after her shot, and takes the other's target again.</summary>
    [Fact]
    public void DivasWhoFollowEachOtherStillStrike()
    {
        var wall = arena.Wall(0);
        // The main target is moved far away, so that it is the grudge that leads the divas to this
        // wall. They stand 3 apart, well within the 8 in which they react to each other.
        arena.Core.SetMainTarget(arena.Wall(12));
        foreach (var x in new[] { -1, 2 })
        {
            var diva = arena.Attacker(x, wall, weapon => (weapon.Delay, weapon.Cooldown) = (8, 30));
            diva.IsDiva = true;
            diva.AddPathfindingReactionary(8);
            diva.AddAggroTarget(wall.id);
        }

        arena.World.TickUntil(() => wall.IsDead, limit: 1000);
    }
}
