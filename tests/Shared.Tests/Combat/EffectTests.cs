/*
 * Checks area effects by their exact results: damage, slowdowns, weaknesses, baits, traps and
 * effects carried by projectiles. Two neutral effects are loaded into an Arena, and a test gives
 * them the figures it needs through Record before setting them off. They are released directly, by
 * a trap or by a shot, and the outcome is read from the enemies' health and components after a set
 * number of ticks.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class EffectTests
{
    static readonly TemplateId First = new("json/effects/First");
    static readonly TemplateId Second = new("json/effects/Second");
    static readonly TemplateId Bullet = new("json/projectiles/Bullet");
    static readonly TemplateId Trigger = new("json/effectTriggers/Trigger");
    /// <summary>
    /// With a radius of 2 around the middle, an enemy at 1 is inside and one at 3 is outside, even
    /// allowing for its own radius of 0.2.
    /// </summary>
    static readonly ShapeBalanceValues Area = new() { shapeType = ShapeType.Circle, radius = 2 };

    readonly Arena arena = new(
        Effect(First),
        Effect(Second),
        new ProjectileBalanceData { id = Bullet.value, balanceValues = new() },
        new EffectTriggerBalanceData
        {
            id = Trigger.value,
            balanceValues = new() { shape = Area, cooldown = 10 },
        }
    );

    [Fact]
    public void AFireHurtsAtOnceAndThenAtEachIntervalWhileItBurns()
    {
        // The fire takes 20 at once and then 1 at ticks 10, 20 and 30. The next would be due at
        // 40, after its end at 35, so 100 - 20 - 3 = 77.
        var fire = Record(First);
        (fire.initialDamage, fire.tickDamage, fire.tickInterval, fire.duration) = (20, 1, 10, 35);
        var (inside, outside) = (arena.Enemy(1), arena.Enemy(3));
        arena.Settle();

        arena.SetOff(First);
        arena.Tick(100);

        Assert.Equal((77, 100), (inside.Health.Value, outside.Health.Value));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASlowDownEndsWithItsTimeOrWithTheFight(bool fightEnds)
    {
        // If the fight ends, the duration of 1000 is far too long to run out here, so only the end
        // of the fight can lift the slowdown. Otherwise 10 has to run out within the ticks that
        // follow.
        var mud = Record(First);
        (mud.slowDownDurationSeconds, mud.slowDownMovementFactor) = (fightEnds ? 1000 : 10, 0.5f);
        mud.statusEffect = new() { effectType = "slow" };
        var enemy = arena.Enemy(1);
        arena.Settle();

        arena.SetOff(First);
        arena.Settle();
        // Half of the walking speed of 0.02 is 0.01, and the status sign appears together with it.
        Assert.Equal((0.01f, "slow"), (enemy.WalkSpeed.Value, enemy.StatusEffectResource.Value));

        arena.Core.CombatEntity!.IsDestroy = fightEnds;
        arena.Tick(12);
        Assert.Equal(0.02f, enemy.WalkSpeed.Value);
    }

    [Fact]
    public void EachWeaknessTakesOnlyItsOwnFactorsAndSignWithIt()
    {
        // Both effects cover acid, but the one with high priority is shorter. The multiplier
        // equals the duration, so the damage taken reveals which effect was applied.
        Weaken(First, ticks: 30, PriorityType.Low, DamageType.Fire, DamageType.Acid);
        Weaken(Second, ticks: 10, PriorityType.High, DamageType.Acid);
        var (enemy, wall) = (arena.Enemy(1), arena.Wall(-1));
        arena.Settle();

        // The stronger effect goes first, so the weaker one arriving later must not displace it
        // for acid.
        arena.SetOff(Second);
        arena.SetOff(First);
        arena.Tick();
        arena.Hurt(enemy, 1, DamageType.Acid);
        arena.Hurt(enemy, 1, DamageType.Fire);
        arena.Hurt(enemy, 1);
        arena.Tick();
        // Acid takes 1 x 10 from the strong effect, fire 1 x 30 from the weak one, and plain
        // damage stays 1. The factors for acid are not multiplied with each other.
        Assert.Equal((100 - 10 - 30 - 1, "High"), (enemy.Health.Value, enemy.StatusEffectResource.Value));
        // The wall stands within the radius, so it is the target type that spares it.
        Assert.False(wall.HasDamageWeaknessEffectFireModifier);

        // Now the effect of 10 ticks is over and the one of 30 still runs. Acid does not fall back
        // to the weaker factor, but the sign does change to the weaker effect.
        arena.Tick(15);
        Assert.True(enemy is { HasDamageWeaknessEffectAcidModifier: false, HasDamageWeaknessEffectFireModifier: true });
        Assert.Equal("Low", enemy.StatusEffectResource.Value);

        // More than 30 ticks have passed in total, so the longer effect and its sign have ended
        // too.
        arena.Tick(20);
        Assert.True(enemy is { HasDamageWeaknessEffectFireModifier: false, HasStatusEffectResource: false });

        // Names the status after the priority, which lets the test read from the sign which effect
        // is on show.
        void Weaken(TemplateId id, int ticks, PriorityType priority, params DamageType[] types)
        {
            Record(id).statusEffect = new() { effectType = priority.ToString(), priority = priority };
            Record(id).weaknessModificators = new()
            {
                duration = ticks,
                priority = priority,
                weaknessTargetType = DamageTargetType.Unit,
                damageTypeModificators =
                [
                    .. types.Select(type => new DamageTypeModificator { damageType = type, dmgMultiplier = ticks }),
                ],
            };
        }
    }

    /// <summary>
    /// The first bait has middle priority. A second one of equal priority does not take over; it
    /// must be strictly higher.
    /// </summary>
    [Theory]
    [InlineData(PriorityType.Low, false)]
    [InlineData(PriorityType.Middle, false)]
    [InlineData(PriorityType.High, true)]
    public void OnlyAStrongerBaitTakesOverAndAllLetGoWhenTheyEnd(PriorityType priority, bool takesOver)
    {
        (Record(First).baitPriorityType, Record(Second).baitPriorityType) = (PriorityType.Middle, priority);
        var (enemy, immune) = (arena.Enemy(1), arena.Enemy(-1));
        // A unit that heads for the main building ignores baits, although it stands as near as the
        // other enemy.
        immune.IsPathfindingMainBuilding = true;
        arena.Settle();

        var first = arena.SetOff(First);
        arena.Tick();
        var second = arena.SetOff(Second);
        arena.Tick();
        Assert.Equal((takesOver ? second : first).id, enemy.PathfindingTarget.Target);
        Assert.False(immune.HasBaitTarget);

        // Both baits last 20 ticks, so after 30 nothing may be left that still points to one of
        // them.
        arena.Tick(30);
        Assert.True(enemy is { HasBaitTarget: false, HasAggroTarget: false, HasPathfindingTarget: false });
    }

    [Theory]
    [InlineData(2, false, 0, 98)]
    [InlineData(2, false, 25, 98)] // the second effect waits while the first still does
    [InlineData(0, true, 0, 94)] // one in each 11 ticks
    public void ATrapFiresAfterEachCooldownUntilItIsSpent(int uses, bool isInfinite, int delay, float health)
    {
        (Record(First).initialDamage, Record(First).delay) = (1, delay);
        var enemy = arena.Enemy(1);
        arena.Settle();
        // The infinite trap starts with 0 uses, so the flag has to outweigh the empty counter. In
        // 60 ticks it fires 6 times for 1 damage each, which leaves 94.
        Trap(EffectTriggerType.Shape, uses).IsTriggerableInfiniteAmount = isInfinite;

        arena.Tick(60);

        Assert.Equal(health, enemy.Health.Value);
    }

    [Fact]
    public void ATapOnACoolingTriggerIsIgnored()
    {
        Record(First).initialDamage = 1;
        var (enemy, trap) = (arena.Enemy(1), Trap(EffectTriggerType.Input, uses: 5));

        // The second tap comes too early.
        foreach (var pause in (int[])[4, 4, 10])
        {
            // The taps come after 4, 8 and 18 ticks. With a cooldown of 10 the second is refused
            // and costs no use, so two of three count: health falls to 98 and the uses from 5 to
            // 3.
            arena.Tick(pause);
            trap.IsEffectTriggerReleased = true;
        }
        arena.Settle();

        Assert.Equal((98, 3), (enemy.Health.Value, trap.TriggerableAmount.Value));
    }

    [Theory]
    [InlineData("shot", 0)]
    [InlineData("projectile", 0)]
    [InlineData("flight", 5)]
    [InlineData("hit", 5)]
    public void AProjectileSetsOffItsEffectOnceAtTheMuzzleOrAtTheVictim(string moment, float x)
    {
        Record(First).initialDamage = 1;
        // The four fields differ in where the effect starts: the first two cases at the muzzle,
        // the others at the place of the hit.
        arena.World.Balance.GetProjectile(Bullet).meta = moment switch
        {
            "shot" => new() { shotFiredEffectId = First },
            "projectile" => new() { projectileEffectId = First },
            "flight" => new() { delayedProjectileHitEffectId = First },
            _ => new() { projectileHitEffectId = First },
        };
        var gunner = arena.Gunner(weapon => weapon.ProjectileInfo.projectileTemplateId = Bullet);
        // The bystander stands one step beside the place where the effect is expected, out of the
        // bullet's way, so any damage to him comes from the effect.
        var (victim, bystander) = (arena.Enemy(5), arena.Enemy(x, 1));

        arena.Shoot(gunner, victim);
        arena.Tick(30);

        // The bullet takes 10 from the victim, 5 away from the muzzle and so out of reach of an
        // effect there. An effect at the hit takes 1 more, giving 89. The bystander loses exactly
        // 1, which rules out a second release.
        Assert.Equal((x > 0 ? 89 : 90, 99), (victim.Health.Value, bystander.Health.Value));
    }

    [Fact]
    public void ADelayedEffectFollowsItsHerald()
    {
        (Record(First).initialDamage, Record(First).delay, Record(First).delayedDamageEffectTemplateId) = (
            1,
            10,
            Second
        );
        Record(Second).initialDamage = 20;
        var enemy = arena.Enemy(1);
        arena.Settle();

        arena.SetOff(First);
        // After 10 ticks only the first effect's 1 damage has landed; the second effect's 20
        // follow later, so 99 becomes 79.
        arena.Tick(10);
        Assert.Equal(99, enemy.Health.Value);

        arena.Tick(40);
        Assert.Equal(79, enemy.Health.Value);
    }

    /// <summary>
    /// Sets targets and radius but no damage, slowdown or weakness, so an effect does nothing
    /// noticeable until a test fills in its figures.
    /// </summary>
    static EffectBalanceData Effect(TemplateId id) =>
        new()
        {
            id = id.value,
            balanceValues = new()
            {
                shape = Area,
                duration = 20,
                areaOfEffectRadius = 2,
                initialDamageTargetType = DamageTargetType.Unit,
                tickDamageTargetType = DamageTargetType.Unit,
                baitTargetType = BaitTargetType.Unit,
            },
        };

    /// <summary>
    /// Returns the record the world itself uses, so writing to it tunes the effect even after the
    /// arena has been built.
    /// </summary>
    EffectBalanceValues Record(TemplateId id) => arena.World.Balance.GetEffect(id);

    CoreEntity Trap(EffectTriggerType type, int uses)
    {
        // The type is written to the shared trigger record before the factory reads it, so traps
        // in the same arena have their type in common.
        arena.World.Balance.GetEffectTrigger(Trigger).type = type;
        var trap = arena.Core.CreateEntity();
        trap.AddTransform(Arena.At(0));
        trap.AddTriggerableAmount(uses);
        return arena.World.Services.EffectTriggerFactory.CreateEffectTriggerComponents(
            arena.Core,
            arena.World.Meta,
            trap,
            Trigger,
            First,
            enabledByDefault: true
        );
    }
}
