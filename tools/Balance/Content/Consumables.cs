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
    );

    static readonly Gear[] All =
    [
        new(ConsumableClass.Grenade, Limit: 5, Cooldown: 240, 15.Wood + 10.Ammo, 5.Gold, scaled =>
            Effects.Explosion(scaled(90), radius: 2.4f)
        ),
        new(ConsumableClass.Flare, Limit: 3, Cooldown: 450, 15.Wood, 4.Gold, scaled =>
            Effects.Bait(scaled(240), radius: 3)
        ),
        new(ConsumableClass.Molotov, Limit: 2, Cooldown: 450, 25.Wood + 15.Ammo, 6.Gold, scaled =>
            Effects.Lasting("effect/fire", DamageType.Fire, scaled(12), interval: 15, ticks: 180, radius: 1.5f)
        ),
        new(ConsumableClass.Repairkit, Limit: 2, Cooldown: 600, 40.Wood, 6.Gold, scaled => Effects.Repair(scaled(150))),
        new(ConsumableClass.Flash, Limit: 2, Cooldown: 450, 20.Wood + 10.Ammo, 5.Gold, scaled =>
            Effects.Daze(scaled(150), radius: 2.5f)
        ),
        new(ConsumableClass.Turret, Limit: 1, Cooldown: 900, 60.Wood + 30.Ammo, 10.Gold, scaled =>
            Effects.Lasting("prop/turret/7", DamageType.Default, scaled(15), interval: 20, ticks: 450, radius: 3.5f)
        ),
    ];

    /// <summary>What each level needs. From the third on that is research.</summary>
    static readonly Requirement[] Levels =
    [
        Needs.Nothing,
        Needs.MainBuilding(1),
        Needs.Building(BuildingClass.ResearchLab, 0),
        Needs.Building(BuildingClass.ResearchLab, 1),
    ];

    public static IEnumerable<ConsumableClass> Kinds => All.Select(gear => gear.Kind);

    /// <summary>How many the village can keep.</summary>
    public static int LimitOf(ConsumableClass kind) => All.Single(gear => gear.Kind == kind).Limit;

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

    static ConsumableBalanceValues Values(BalanceTree tree, Gear gear, int level)
    {
        var isLast = level + 1 == Levels.Length;
        return new()
        {
            firstLevelConsumableTemplateId = Id.Consumable(gear.Kind),
            cooldown = gear.Cooldown,
            maxAmount = gear.Limit,
            effectId = Effects.Add(
                tree,
                $"{gear.Kind}_{level:00}",
                gear.Effect(first => Curve.GrowFinely(first, 1.4, level))
            ),
            consumableType = gear.Kind,
            upgrade = new()
            {
                level = level,
                next = isLast ? default : Id.Consumable(gear.Kind, level + 1),
                costs = isLast ? default : Curve.Grow(gear.DayPrice, 2.2, level + 1),
                requirement = Levels[isLast ? level : level + 1],
            },
            shop = new() { costs = Curve.Grow(gear.DayPrice, 1.4, level), nightBuyCosts = gear.NightPrice },
            draggingEffectResource = Looks.Of(ViewKind.DraggedGear, $"icon/{gear.Kind}"),
        };
    }
}

/// <summary>What happens at a place. A damage multiplier of 1 lets the damage grow with the enemies' health.</summary>
static class Effects
{
    const int Moment = 30;

    public static TemplateId Add(BalanceTree tree, string name, EffectBalanceValues effect) =>
        tree.Add(Id.Effect(name), new EffectBalanceData { balanceValues = effect });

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

    public static EffectBalanceValues Bait(int ticks, float radius)
    {
        var effect = Area("effect/flare", radius, ticks);
        effect.baitTargetType = BaitTargetType.Unit;
        effect.baitPriorityType = PriorityType.High;
        return effect;
    }

    public static EffectBalanceValues Repair(int health)
    {
        var effect = Area("effect/heal", radius: 1, Moment);
        effect.initialDamage = -health;
        effect.initialDamageTargetType = DamageTargetType.Building;
        return effect;
    }

    public static EffectBalanceValues Daze(int ticks, float radius)
    {
        var effect = Area("effect/flash", radius, Moment);
        // In spite of its name the rules count this one in ticks.
        effect.slowDownDurationSeconds = ticks;
        effect.slowDownMovementFactor = 0.4f;
        // This factor stretches the time between two blows.
        effect.slowDownAttackSpeedFactor = 2;
        return effect;
    }

    /// <summary>Guards whose building is reached can't leave their spots.</summary>
    public static EffectBalanceValues Stun(int ticks, float radius)
    {
        var effect = Area("effect/flash", radius, Moment);
        effect.survivorStunDurationTicks = ticks;
        return effect;
    }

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
