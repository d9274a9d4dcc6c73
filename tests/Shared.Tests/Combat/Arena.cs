/*
 * Provides a bare combat world for tests that need exact numbers, with builders for enemies, walls
 * and gunners whose health, speed and damage are fixed. Body gives units and walls their shape,
 * health and physics, and Arm hangs a weapon entity on a bearer. Builders and Hurt only create
 * entities; the effects appear as the world ticks, so a test calls Settle after placing bodies and
 * before acting on them.
 */
using TestKit;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>A fight on an empty board. Places count from its middle; nobody walks or chooses a target unless told to.</summary>
sealed class Arena
{
    /// <summary>
    /// Added to every place given to At, so At(1) lies at (16, 15).
    /// </summary>
    static readonly Vector2 Middle = new(15, 15);

    public Arena(params IdData[] documents)
    {
        World = new(balance: TestWorld.BalanceWith(documents));
        World.Tick();
        // Raising the flag also brings the CombatEntity into being, which a test can mark for
        // destruction to end the fight.
        Core.IsCombat = true;
    }

    public TestWorld World { get; }
    public CoreContext Core => World.Core;

    public static Transform2D At(float x, float y = 0) => Transform2D.CreateTranslation(Middle + new Vector2(x, y));

    public void Tick(int count = 1) => World.Tick(count);

    /// <summary>Runs until new bodies have their shapes and stats.</summary>
    public void Settle() => Tick(4);

    public CoreEntity Enemy(float x, float y = 0)
    {
        var unit = Body(At(x, y), Shape2D.Circle(Vector2.Zero, 0.2f), moves: true);
        unit.IsUnit = true;
        unit.AddDrag(0.4f);
        unit.AddDespawnTime(0);
        // The speed is registered as a stat and not written as a plain number, so effects can
        // scale it: a slowdown of 0.5 turns 0.02 into 0.01.
        World.Services.WalkSpeedStatService.CreateStat(World.Stats, unit, 0.02f);
        return unit;
    }

    public CoreEntity Wall(float x, float y = 0)
    {
        var wall = Body(At(x, y), Shape2D.Rect(Vector2.Zero, Vector2.One), moves: false);
        // Being a building and not a unit keeps the wall out of effects that target units.
        wall.IsBuilding = true;
        wall.AddAimTargetableByUnits(wall.id);
        return wall;
    }

    /// <summary>An armed enemy that is after the wall.</summary>
    public CoreEntity Attacker(float x, CoreEntity wall, Action<WeaponComponent>? change = null)
    {
        var unit = Enemy(x);
        unit.AddLocalAttackRange(Shape2D.Circle(Vector2.Zero, 1));
        unit.AddPathfindingTarget(wall.id);
        Arm(unit, weapon =>
        {
            // Arm aims weapons at units by default. The switch to buildings comes before the
            // caller's change, so the caller can still override it.
            weapon.PossibleTargets = DamageTargetType.Building;
            change?.Invoke(weapon);
        });
        return unit;
    }

    /// <summary>
    /// The gunner has a place and a weapon but no hitbox or health.
    /// </summary>
    public CoreEntity Gunner(Action<WeaponComponent>? change = null)
    {
        var gunner = Core.CreateEntity();
        gunner.AddTransform(At(0));
        Arm(gunner, change);
        return gunner;
    }

    /// <summary>Fires once, and waits until all hits have landed.</summary>
    public void Shoot(CoreEntity gunner, CoreEntity target)
    {
        Settle();
        // The shot is put on the weapon entity, not on its bearer, and skips aiming and cooldown
        // because the target is named directly.
        Core.WeaponOf(gunner)!.AddShotFired(target.id, gunner.id);
        Tick(3);
    }

    /// <summary>
    /// Records the damage as an entity of its own; the victim's health changes only once the world
    /// has ticked. Without an attacker the empty id stands for the source.
    /// </summary>
    public CoreEntity Hurt(CoreEntity victim, float amount, DamageType type = DamageType.Default, CoreEntity? by = null)
    {
        var damage = Core.CreateEntity();
        damage.AddDamage(new() { damage = amount, damageType = type }, victim.id, by?.id ?? CoreEntityId.Empty);
        return damage;
    }

    public CoreEntity SetOff(TemplateId effectId, float x = 0) =>
        World.Services.EffectFactory.CreateEffectProjectileInstance(
            Core,
            World.Meta,
            CoreEntityId.Empty,
            effectId,
            At(x)
        )!;

    /// <summary>
    /// Health starts at its maximum of 100, so the damage taken is simply 100 minus the current
    /// health.
    /// </summary>
    CoreEntity Body(Transform2D place, Shape2D hitbox, bool moves)
    {
        var body = Core.CreateEntity();
        body.AddLocalTransform(place);
        body.AddTransform(place);
        body.AddLocalHitbox(hitbox);
        body.AddHealth(100);
        body.AddMaxHealth(100);
        body.IsMortal = true;
        World.Services.PhysicsService.SetRigidBody(body, true, moves);
        return body;
    }

    void Arm(CoreEntity bearer, Action<WeaponComponent>? change)
    {
        var values = new WeaponComponent
        {
            ProjectileInfo = new()
            {
                damageInfo = new() { damage = 10 },
                pierce = 1,
            },
            Range = 6,
            Cooldown = 10,
            EffectAngle = 40,
            Delay = 3,
            PossibleTargets = DamageTargetType.Unit,
        };
        // The change has to run before the component is added and the cooldown stat is made, as
        // the stat copies the cooldown from these values.
        change?.Invoke(values);

        var weapon = Core.CreateEntity();
        weapon.AddComponent(CoreComponentsLookup.Weapon, values);
        // These links tie the weapon to its bearer, and WeaponOf leads back from the bearer to it.
        weapon.AddEquippedBy(bearer.id);
        weapon.AddChildOf(bearer.id);
        weapon.AddDependency(bearer.id);
        // A bonus of 1 leaves the damage as it is: a hit of 10 takes 10.
        weapon.AddDamageBonus(1);
        World.Services.TotalCooldownStatService.CreateStat(World.Stats, weapon, values.Cooldown);
    }
}
