/*
 * Follows a shot from the aim through delay, flight and hit to the damage, and checks what becomes
 * of it on the way. Tests place gunners, enemies and walls by their coordinates in an arena,
 * change the weapon where needed, let the arena settle and then aim, shoot or create damage
 * directly. A plain hit costs 10 of 100 health, so the health left tells how many hits there were
 * and how strong.
 */
using TestKit;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class WeaponTests
{
    readonly Arena arena = new();

    [Theory]
    [InlineData(3, 0, 6)] // decided, 3 of delay, 1 of flight, applied
    [InlineData(0, 0, 4)] // no delay is one tick
    [InlineData(3, 12, 17)] // a flight of 12.5 ticks rounds to even
    public void AnAimBecomesDamageAfterDelayAndFlightAndAgainAfterEachCooldown(int delay, float speed, int firstHit)
    {
        var gunner = arena.Gunner(weapon => (weapon.Delay, weapon.ProjectileInfo.projectileSpeed) = (delay, speed));
        var enemy = arena.Enemy(5);
        arena.Settle();

        gunner.AddAimTarget(enemy.id);

        // TickUntil returns the ticks it took. For the flight of 12.5 that is 1 to decide, 3 of
        // delay, 12 of flight and 1 to apply, 17 in all. The second count starts at the first hit,
        // so delay and flight drop out of it and the cooldown of 10 remains.
        Assert.Equal(firstHit, arena.World.TickUntil(() => enemy.Health.Value == 90, limit: 100));
        Assert.Equal(10, arena.World.TickUntil(() => enemy.Health.Value == 80, limit: 100));
    }

    [Fact]
    public void AWeaponWithARangeOfPausesDrawsEachAnew()
    {
        var (gunner, enemy) = (arena.Gunner(), arena.Enemy(3));
        var weapon = arena.Core.WeaponOf(gunner)!;
        weapon.AddPerShotTotalCooldownRange(20, 40);
        arena.Settle();
        gunner.AddAimTarget(enemy.id);

        var pauses = new HashSet<float>();
        // The pause is read after every tick, so a drawn value must be in place from the first one
        // on. The upper end, 40, is never drawn. In 200 ticks there is room for several pauses,
        // enough for more than two different values.
        for (var i = 0; i < 200; i++)
        {
            arena.Tick();
            pauses.Add(weapon.TotalCooldown.Value);
        }

        Assert.All(pauses, pause => Assert.InRange(pause, 20, 39));
        Assert.True(pauses.Count > 2);
    }

    [Fact]
    public void ABearerWhoMovesCallsOffHisShot()
    {
        var (gunner, enemy) = (arena.Gunner(), arena.Enemy(3));
        arena.Settle();
        gunner.AddAimTarget(enemy.id);
        // One tick gets the shot under way, so that moving has something to call off. The move
        // delay of 50 outlasts the 20 ticks of the wait.
        arena.Tick();

        gunner.AddMoveDelay(50);
        arena.Tick(20);

        Assert.Equal(100, enemy.Health.Value);
    }

    [Theory]
    [InlineData(0, false, "")]
    [InlineData(1, false, "aimed")]
    [InlineData(2, false, "aimed near")]
    [InlineData(-1, false, "aimed near far")]
    [InlineData(-1, true, "")] // a flyer can't be hit, and so nobody is
    public void AProjectileHitsItsTargetAndThenTheNearestInItsCone(int pierce, bool flies, string hit)
    {
        // Pierce is the number of bodies a projectile may hit, and -1 sets no limit. The aimed
        // enemy comes first although another stands nearer. The one aside is outside the cone, and
        // the one at 7 is too far.
        var gunner = arena.Gunner(weapon => weapon.ProjectileInfo.pierce = pierce);
        (string Name, CoreEntity Unit)[] enemies =
        [
            ("aimed", arena.Enemy(4)),
            ("near", arena.Enemy(2)),
            ("far", arena.Enemy(5)),
            ("aside", arena.Enemy(1, 3)),
            ("beyond", arena.Enemy(7)),
        ];
        enemies[0].Unit.IsFlying = flies;

        arena.Shoot(gunner, enemies[0].Unit);
        arena.Tick(2);

        // Names come out in the order of the array, so this shows who was hit and not in which
        // order.
        Assert.Equal(hit, string.Join(' ', enemies.Where(e => e.Unit.Health.Value == 90).Select(e => e.Name)));
        Assert.Equal(
            0,
            arena.Core.GetGroup(CoreMatcher.AnyOf(CoreMatcher.Projectile, CoreMatcher.PartOfProjectile)).count
        );
    }

    [Theory]
    [InlineData(DamageTargetType.Unit, 100)]
    [InlineData(DamageTargetType.All, 90)]
    public void ABlastHurtsEachOfItsKindsOnce(DamageTargetType kinds, float wallHealth)
    {
        var gunner = arena.Gunner(weapon => (weapon.ProjectileInfo.areaOfEffect, weapon.PossibleTargets) = (2, kinds));
        // The blast of radius 2 is centred on the first enemy, at 4. The second is 2 away and just
        // within it, the third is 3 away, and the wall at 6 is on the edge. The first is both
        // target and bystander, and must still lose 10 only once.
        CoreEntity[] bodies = [arena.Enemy(4), arena.Enemy(4, 2), arena.Enemy(4, -3), arena.Wall(6)];

        arena.Shoot(gunner, bodies[0]);

        Assert.Equal([90, 90, 100, wallHealth], bodies.Select(body => body.Health.Value));
    }

    [Theory]
    [InlineData(AttackStateType.OnProjectile, 0.5f, 55)] // 10 × bonus 1.5 × crit 2 × crit bonus 1.5
    [InlineData(AttackStateType.OnProjectileHit, 0.5f, 55)]
    [InlineData(AttackStateType.OnApplyDamage, 0.5f, 55)]
    [InlineData(AttackStateType.OnProjectile, -0.5f, 100)]
    [InlineData(AttackStateType.OnProjectileHit, -0.5f, 100)]
    [InlineData(AttackStateType.OnApplyDamage, -0.5f, 100)]
    public void WhatIsRolledAtAnyStageReachesTheDamage(AttackStateType stage, float accuracy, float health)
    {
        var (gunner, enemy) = (arena.Gunner(), arena.Enemy(3));
        var weapon = arena.Core.WeaponOf(gunner)!;
        // The weapon's own accuracy is added to that of the stage: 0.5 + 0.5 is a certain hit, 0.5
        // - 0.5 a certain miss. The critical chance, 0.25 + 0.75, is certain as well, so nothing
        // is left to luck and a hit costs 45.
        weapon.SetAccuracyAt(stage, 0.5f);
        weapon.AddAccuracy(accuracy);
        weapon.SetCritAt(stage, chance: 0.25f, multiplier: 2);
        weapon.AddCritChance(0.75f);
        weapon.AddCritDamageBonus(1.5f);
        weapon.ReplaceDamageBonus(1.5f);

        arena.Shoot(gunner, enemy);

        Assert.Equal(health, enemy.Health.Value);
    }

    [Fact]
    public void DamageFollowsTheVictimsTypeAndTheNight()
    {
        var (diva, wall) = (arena.Enemy(3), arena.Wall(6));
        diva.IsDiva = true;
        arena.Core.ReplaceSurvivorNightModifier(1, 1.5f);
        // The diva loses 10 × 2 × 1.5 = 30. The entry for dogs must not touch her.
        arena.Hurt(diva, 10).Damage.Value.damageModificators =
        [
            new() { unitType = UnitType.Diva, dmgMultiplier = 2 },
            new() { unitType = UnitType.Dog, dmgMultiplier = 7 },
        ];
        arena.Hurt(wall, 10);

        arena.Tick();

        Assert.Equal(70, diva.Health.Value);
        Assert.Equal(90, wall.Health.Value); // the night makes survivors stronger against units only
    }

    [Theory]
    [InlineData(BuildingClass.Tower, 4)]
    [InlineData(BuildingClass.Bunker, 2)]
    public void WallsKeepOffPartOfADamageAndABonusStrengthensThoseOfBunkers(BuildingClass kind, float expected)
    {
        var (core, meta, services) = (arena.Core, arena.World.Meta, arena.World.Services);
        var building = arena.Wall(6);
        building.AddBuildingTemplate(TemplateId.Empty, new(1), kind);
        // The weakness is the share that gets through: 10 × 0.4 = 4. The bonus halves that to 2,
        // but for the bunker only.
        building.AddDamageWeaknessNormal(0.4f);
        meta.CreateEntity().AddBonusDetails(ModifierType.Multiply, 0.5f, AllBonusTypes.DefenseBunker);

        var hit = arena.Hurt(building, 10);

        Assert.Equal(
            expected,
            services.CalculateDamageService.CalculateDamage(core, meta, hit, building, services.BonusesService)
        );
    }

    [Fact]
    public void TheKillerIsWhoHitAndOnlyTheDeadVanishAfterFiveTicks()
    {
        var (clumsy, killer, enemy) = (arena.Gunner(), arena.Gunner(), arena.Enemy(3));
        // The id is noted now, because the entity can't be asked once it is gone.
        var id = enemy.id;
        arena.Tick(10);

        // The miss comes first and would be deadly, so if misses counted, the wrong gunner would
        // be the killer.
        arena.Hurt(enemy, 500, by: clumsy).IsMiss = true;
        arena.Hurt(enemy, 100, by: killer);
        arena.Tick();

        Assert.Equal(killer.id, enemy.KilledBy.InstigatorId);
        // One tick has passed since the deadly hit, and these four make five.
        Assert.Equal(4, arena.World.TickUntil(() => !arena.Core.HasEntityWithId(id), limit: 100));
    }

    [Fact]
    public void AnUpgradedWeaponIsMadeWithTheValuesOfItsLevel()
    {
        var world = arena.World;
        var templateId = TestWorld.ReadNewPlayer().weapon.weapons.Values.First().templateId;
        var template = world.Balance.GetWeapon(templateId);
        (template.upgradeValues.damage, template.upgradeValues.cooldown) = (5, 1);
        var config = new WeaponConfig { templateId = templateId, upgradeLevel = 2 };

        var weapon = world.Services.WeaponFactory.CreateEquippedSurvivorWeaponWithoutTemplate(
            world.Core,
            world.Meta,
            world.Stats,
            arena.Enemy(0).id,
            new(1),
            config
        );
        arena.Settle();

        Assert.Equal(template.damage + 10, weapon.Weapon.ProjectileInfo.damageInfo.damage);
        Assert.Equal(template.cooldown - 2, weapon.TotalCooldown.Value);
    }
}
