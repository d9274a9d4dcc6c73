/*
 * Describes the throwable gear at each of its levels and builds the effects that it sets off.
 * Consumables.AddTo goes through All and Levels; for each pair Values has the gear build a fresh
 * effect, adds the discovery if the level has reached it, and stores effect, prices and upgrade
 * under ids made from kind and level. Effects holds the makers of those effects and of others such
 * as Stun and Arson. They start from Area and then fill in what sets them apart, and they return
 * an object that isn't in the tree until Effects.Add puts it there. Levels count from 0
 * throughout.
 */
namespace Balance;

/// <summary>The gear that is thrown into the night. Times are ticks.</summary>
static class Consumables
{
    /// <param name="Effect">Takes the function that scales a figure of the first level.</param>
    sealed record Gear(
        ConsumableClass Kind,
        int Limit,
        int Cooldown,
        Costs DayPrice,
        Costs NightPrice,
        Func<Func<int, int>, EffectBalanceValues> Effect
    )
    {
        /// <summary>What the laboratory adds, and from which level on.</summary>
        public (int Level, Action<EffectBalanceValues> Add) Discovery { get; init; } = (int.MaxValue, _ => { });
    }

    /// <summary>
    /// Only figures wrapped in scaled grow with the level; radius, interval and the ticks of a
    /// slowdown stay as written. For Flare and Flash the scaled figure is a time, not damage. Each
    /// kind may appear once, since LimitOf looks it up with Single.
    /// </summary>
    static readonly Gear[] All =
    [
        new(ConsumableClass.Grenade, Limit: 5, Cooldown: 240, 15.Wood + 15.Ammo, 5.Gold, scaled =>
            Effects.Explosion(scaled(90), radius: 2.4f)
        )
        {
            // Index 2 is the third level, the first that asks for the laboratory. An attack factor
            // of 1 leaves the time between blows alone, so the grenade only slows the walking.
            Discovery = (2, grenade => grenade.Slow(ticks: 90, movement: 0.5f, attack: 1)),
        },
        new(ConsumableClass.Flare, Limit: 3, Cooldown: 450, 15.Wood + 10.Ammo, 4.Gold, scaled =>
            Effects.Bait(scaled(240), radius: 3)
        ),
        new(ConsumableClass.Molotov, Limit: 2, Cooldown: 450, 25.Wood + 25.Ammo, 6.Gold, scaled =>
            Effects.Lasting("effect/fire", DamageType.Fire, scaled(15), interval: 15, ticks: 180, radius: 1.5f)
        )
        {
            // The slowdown is as long as the fire itself, 180 ticks.
            Discovery = (3, bottle => bottle.Slow(ticks: 180, movement: 0.4f, attack: 1)),
        },
        new(ConsumableClass.Repairkit, Limit: 2, Cooldown: 600, 40.Wood, 6.Gold, scaled => Effects.Repair(scaled(220))),
        new(ConsumableClass.Flash, Limit: 2, Cooldown: 450, 20.Wood + 20.Ammo, 5.Gold, scaled =>
            Effects.Daze(scaled(150), radius: 2.5f)
        )
        {
            // Flash does no damage below the last level. The 120 isn't passed through scaled and
            // so is the final figure.
            Discovery = (4, flash =>
                (flash.initialDamage, flash.initialDamageTargetType) = (120, DamageTargetType.Unit)
            ),
        },
        new(ConsumableClass.Turret, Limit: 1, Cooldown: 900, 60.Wood + 50.Ammo, 10.Gold, scaled =>
            Effects.Lasting("prop/turret/7", DamageType.Default, scaled(25), interval: 20, ticks: 450, radius: 3.5f)
        ),
    ];

    /// <summary>Better gear takes more powder, also when it is bought in the fight.</summary>
    const int AmmoPerLevel = 10;

    /// <summary>What each level needs. From the third on that is research.</summary>
    static readonly Requirement[] Levels =
    [
        Needs.Nothing,
        Needs.MainBuilding(1),
        Needs.Building(BuildingClass.ResearchLab, 0),
        Needs.Building(BuildingClass.ResearchLab, 1),
        Needs.Building(BuildingClass.ResearchLab, 2),
    ];

    /// <summary>
    /// Runs through All anew each time it is enumerated and keeps its order.
    /// </summary>
    public static IEnumerable<ConsumableClass> Kinds => All.Select(gear => gear.Kind);

    /// <summary>How many the village can keep.</summary>
    public static int LimitOf(ConsumableClass kind) => All.Single(gear => gear.Kind == kind).Limit;

    /// <summary>
    /// The length of Levels decides how many entries each kind gets, so a new requirement there
    /// adds a level to all gear.
    /// </summary>
    public static void AddTo(BalanceTree tree)
    {
        foreach (var gear in All)
        {
            for (var level = 0; level < Levels.Length; level++)
                tree.Add(
                    Id.Consumable(gear.Kind, level),
                    new ConsumableBalanceData { balanceValues = Values(tree, gear, level) }
                );
        }
    }

    /// <summary>
    /// The upgrade block describes the step to the next level, while the shop block prices the
    /// level itself. So level 1 of any gear carries the requirement Levels[2]. The last level has
    /// no next and no costs and repeats its own requirement, because reading one further would
    /// leave the array.
    /// </summary>
    static ConsumableBalanceValues Values(BalanceTree tree, Gear gear, int level)
    {
        var isLast = level + 1 == Levels.Length;
        // Each call builds a new effect, so what the discovery changes below stays with this one
        // level.
        var effect = gear.Effect(first => Curve.GrowFinely(first, 1.4, level));
        // Gear without a discovery has int.MaxValue here, which no level reaches. From the given
        // level on, the higher ones get it too.
        if (level >= gear.Discovery.Level)
            gear.Discovery.Add(effect);
        // In the fight the gold price stays the same and only the powder rises: a grenade at level
        // 3 costs 5 gold and 3 * 10 = 30 ammo.
        return new()
        {
            firstLevelConsumableTemplateId = Id.Consumable(gear.Kind),
            cooldown = gear.Cooldown,
            maxAmount = gear.Limit,
            effectId = Effects.Add(tree, $"{gear.Kind}_{level:00}", effect),
            consumableType = gear.Kind,
            upgrade = new()
            {
                level = level,
                next = isLast ? default : Id.Consumable(gear.Kind, level + 1),
                costs = isLast ? default : Curve.Grow(gear.DayPrice, 2.2, level + 1),
                requirement = Levels[isLast ? level : level + 1],
            },
            shop = new()
            {
                costs = Curve.Grow(gear.DayPrice, 1.4, level),
                nightBuyCosts = gear.NightPrice + (AmmoPerLevel * level).Ammo,
            },
            draggingEffectResource = Looks.Of(ViewKind.DraggedGear, $"icon/{gear.Kind}"),
        };
    }
}

/// <summary>What happens at a place. A damage multiplier of 1 lets the damage grow with the enemies' health.</summary>
static class Effects
{
    /// <summary>
    /// In ticks. It is the duration of effects that do their work at once; how long a slowdown, a
    /// stun or a weakness holds is set apart from it.
    /// </summary>
    const int Moment = 30;

    public static TemplateId Add(BalanceTree tree, string name, EffectBalanceValues effect) =>
        tree.Add(Id.Effect(name), new EffectBalanceData { balanceValues = effect });

    /// <summary>
    /// Only builds the id. AddTrigger uses it as well, so both agree on the name, but a trigger
    /// must be added there before the id leads anywhere.
    /// </summary>
    public static TemplateId Trigger(string name) => Id.Of("effectTriggers", $"Trigger_{name}");

    /// <summary>What sets an effect off: the time, somebody who comes near, or the player's tap.</summary>
    public static TemplateId AddTrigger(
        BalanceTree tree,
        string name,
        EffectTriggerType type,
        int cooldown,
        float radius = 0
    ) =>
        tree.Add(
            Trigger(name),
            new EffectTriggerBalanceData
            {
                balanceValues = new()
                {
                    type = type,
                    cooldown = cooldown,
                    shape = Shapes.Circle(radius),
                },
            }
        );

    public static EffectBalanceValues Explosion(int damage, float radius)
    {
        var effect = Area("effect/explosion", radius, Moment);
        effect.damageType = DamageType.Explosive;
        effect.initialDamage = damage;
        effect.initialDamageTargetType = DamageTargetType.Unit;
        effect.damageMultiplier = 1;
        return effect;
    }

    /// <summary>
    /// The damage falls due once per interval, not once in all. The molotov's 180 ticks hold 180 /
    /// 15 = 12 intervals, so its damage figure counts many times over.
    /// </summary>
    public static EffectBalanceValues Lasting(
        string picture,
        DamageType type,
        int damage,
        int interval,
        int ticks,
        float radius
    )
    {
        var effect = Area(picture, radius, ticks);
        effect.damageType = type;
        effect.tickDamage = damage;
        effect.tickDamageTargetType = DamageTargetType.Unit;
        effect.tickInterval = interval;
        effect.damageMultiplier = 1;
        return effect;
    }

    /// <summary>
    /// Here the time is the duration of the area itself, since the lure must last as long as the
    /// flare.
    /// </summary>
    public static EffectBalanceValues Bait(int ticks, float radius)
    {
        var effect = Area("effect/flare", radius, ticks);
        effect.baitTargetType = BaitTargetType.Unit;
        effect.baitPriorityType = PriorityType.High;
        return effect;
    }

    /// <summary>
    /// Healing is negative damage, so the caller passes a positive figure and the sign turns here.
    /// The target type limits it to buildings; Heal does the same for units.
    /// </summary>
    public static EffectBalanceValues Repair(int health)
    {
        var effect = Area("effect/heal", radius: 1, Moment);
        effect.initialDamage = -health;
        effect.initialDamageTargetType = DamageTargetType.Building;
        effect.damageMultiplier = 1;
        return effect;
    }

    /// <summary>
    /// The area lasts a Moment, but the slowdown runs for the ticks given: walking drops to 0.4,
    /// and the time between blows doubles.
    /// </summary>
    public static EffectBalanceValues Daze(int ticks, float radius)
    {
        var effect = Area("effect/flash", radius, Moment);
        effect.Slow(ticks, movement: 0.4f, attack: 2);
        return effect;
    }

    /// <param name="movement">Above 1 they walk faster.</param>
    /// <param name="attack">This factor stretches the time between two blows.</param>
    public static void Slow(this EffectBalanceValues effect, int ticks, float movement, float attack)
    {
        // In spite of its name the rules count this one in ticks.
        effect.slowDownDurationSeconds = ticks;
        // Plain assignments, so a second call on the same effect replaces the first slowdown
        // instead of adding to it.
        effect.slowDownMovementFactor = movement;
        effect.slowDownAttackSpeedFactor = attack;
    }

    /// <summary>Guards whose building is reached can't leave their spots.</summary>
    public static EffectBalanceValues Stun(int ticks, float radius)
    {
        var effect = Area("effect/flash", radius, Moment);
        effect.survivorStunDurationTicks = ticks;
        return effect;
    }

    /// <summary>Those around walk and strike faster.</summary>
    public static EffectBalanceValues Hurry(int ticks, float radius)
    {
        var effect = Area("effect/levelup", radius, Moment);
        // An attack factor below 1 shortens the time between blows, so 0.7 means faster strikes.
        effect.Slow(ticks, movement: 1.4f, attack: 0.7f);
        return effect;
    }

    /// <summary>Heals enemies.</summary>
    public static EffectBalanceValues Heal(int health, float radius)
    {
        var effect = Area("effect/heal", radius, Moment);
        effect.initialDamage = -health;
        effect.initialDamageTargetType = DamageTargetType.Unit;
        effect.damageMultiplier = 1;
        return effect;
    }

    /// <summary>Guards near it aim at whoever sets it off, whatever else comes.</summary>
    public static EffectBalanceValues Taunt(int ticks, float radius)
    {
        // The area lasts for the given ticks, as with Bait, but this one draws guards instead of
        // units and ranks below the flare's High priority.
        var effect = Area("effect/shock", radius, ticks);
        effect.baitTargetType = BaitTargetType.Survivor;
        effect.baitPriorityType = PriorityType.Middle;
        effect.setTargetOfBaitToInstigatorOfEffect = true;
        return effect;
    }

    /// <summary>For a while damage of one type hurts more, or with a factor below 1 less.</summary>
    public static EffectBalanceValues Weaken(
        DamageTargetType whom,
        DamageType type,
        float factor,
        int ticks,
        float radius
    )
    {
        // The radius bounds whom it reaches within a Moment, and the weakness then has its own
        // duration in ticks.
        var effect = Area("effect/dust", radius, Moment);
        effect.weaknessModificators = new()
        {
            duration = ticks,
            weaknessTargetType = whom,
            priority = PriorityType.Low,
            damageTypeModificators = [new() { damageType = type, dmgMultiplier = factor }],
        };
        return effect;
    }

    /// <summary>Sets buildings on fire.</summary>
    public static EffectBalanceValues Arson(int damage, int ticks, float radius)
    {
        // Lasting sets units as its target and a multiplier of 1, so both must be overwritten
        // after the call. With 0 the damage doesn't grow with the enemies' health, which has no
        // bearing on buildings.
        var effect = Lasting("effect/fire", DamageType.Fire, damage, interval: 15, ticks, radius);
        effect.tickDamageTargetType = DamageTargetType.Building;
        effect.damageMultiplier = 0;
        return effect;
    }

    /// <summary>
    /// The radius goes into two fields, the plain figure and the circle, and passing it once here
    /// keeps them equal.
    /// </summary>
    static EffectBalanceValues Area(string picture, float radius, int ticks) =>
        new()
        {
            duration = ticks,
            areaOfEffectRadius = radius,
            shape = Shapes.Circle(radius),
            projectileTemplateId = Projectiles.Hit,
            canDamageFlying = true,
            resource = Looks.Of(ViewKind.Effect, picture),
        };
}
