/*
 * Runs fights in a ticked simulation to check how the real balance data plays out. xUnit makes a
 * new instance for each test case, so each starts with its own village, already in combat. The
 * tests then spawn an enemy before the guard or launch an effect at the guard's spot, and tick
 * until the outcome shows or a limit throws.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>The game's own enemies and weapons, in a village.</summary>
public sealed class VillageFightTests
{
    readonly SmallVillage village = new();

    public VillageFightTests()
    {
        village.Core.IsCombat = true;
        village.World.Tick();
    }

    CoreEntity Guard => village[Odell];
    CoreEntity Spot => village.Core.SpotOf(Guard)!;

    [Fact]
    public void AnEnemyWhoIsShotAtTurnsOnTheGuardsSpotAndDies()
    {
        var zombie = SpawnBeforeGuard("Zombie_Default");

        village.World.TickUntil(() => zombie.HasAggroTarget, limit: 300);
        // The path target is read two ticks after the aggro target appears. It is expected to be
        // the spot where the guard stands, not the guard.
        village.World.Tick(2);
        Assert.Equal(Spot.id, zombie.PathfindingTarget.Target);

        village.World.TickUntil(() => zombie.IsDead, limit: 1000);
        Assert.Equal(Guard.id, zombie.KilledBy.InstigatorId);
    }

    [Theory]
    [InlineData("Zombie_Default")]
    [InlineData("Dog_Default")]
    [InlineData("Spitter_Starter")]
    [InlineData("Exploder_Default")]
    [InlineData("Camo_Default")]
    [InlineData("Brute_Default")]
    [InlineData("Crow_Default")]
    [InlineData("Charger_Default")]
    [InlineData("Fanatic_Default")]
    public void EveryKindOfEnemyCanRuinTheTower(string kind)
    {
        // With one point of health left, the test asks only whether this kind can harm the tower
        // at all, not how fast.
        village[Tower].ReplaceHealth(1);
        var enemy = SpawnBeforeGuard(kind);
        // Keeps the guard's fire from ending the test early. The aggro target is set by hand, so
        // the enemy needn't be shot at first.
        enemy.IsInvulnerable = true;
        enemy.AddAggroTarget(Guard.id);

        village.World.TickUntil(() => !village[Tower].IsBuilding, limit: 1000);
    }

    [Fact]
    public void AnEffectStunsAndStrengthensOnlyThoseInItsAreaAndOnlyForItsTime()
    {
        var world = village.World;
        var effectId = world.Balance.GetConsumable(new("json/consumables/Grenade_00")).effectId;
        // This record is changed before the launch, so that the effect does no damage and stun and
        // bonus both last 20 ticks. The radius of 1 is what leaves Mara out.
        var effect = world.Balance.GetEffect(effectId);
        (effect.initialDamage, effect.survivorStunDurationTicks) = (0, 20);
        effect.shape = new() { shapeType = ShapeType.Circle, radius = 1 };
        effect.survivorStatModification = new()
        {
            duration = 20,
            survivorStatModificators = [new() { survivorStatType = SurvivorStatType.Weapons, statAdd = 5 }],
        };
        var weapon = village.Core.WeaponOf(Guard)!;
        var bonus = weapon.DamageBonus.Value;

        world.Services.EffectFactory.CreateEffectProjectileInstance(
            world.Core,
            world.Meta,
            CoreEntityId.Empty,
            effectId,
            Spot.Transform.Value
        );
        // An effect that begins within these 8 ticks and lasts 20 is still on now and over by tick
        // 28, when the second check comes.
        world.Tick(8);
        Assert.Equal((true, false), (Guard.IsStunned, village[Mara].IsStunned));
        Assert.True(weapon.DamageBonus.Value > bonus);

        world.Tick(20);
        Assert.Equal((false, bonus), (Guard.IsStunned, weapon.DamageBonus.Value));
    }

    CoreEntity SpawnBeforeGuard(string kind)
    {
        // Four units from the spot along the direction in which the guard's attack range points.
        var position = Spot.Transform.Value.Position + Guard.AttackRange.Shape.Direction * 4;
        return village.World.Services.UnitFactory.Create(
            new() { Position = position, UnitToSpawn = new($"json/units/Unit_{kind}") }
        );
    }
}
