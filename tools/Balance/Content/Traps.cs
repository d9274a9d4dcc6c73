/*
 * Defines the traps as building families and adds the effects that they set off. Trap builds a
 * family and stores the ids of its trigger and of the effect for each level, and AddEffects adds
 * the templates for them. The two sides meet through the trap's name and EffectOf, so a changed
 * name or number of levels must change on both. Strike and Shock start an effect, and Slowing and
 * Weakening change that same object and hand it on.
 */
namespace Balance;

/// <summary>What enemies step on at night, and the coil that the player sets off. Times are ticks.</summary>
static class Traps
{
    /// <summary>The upgrades need a farmhouse that is larger still, and are dear, since a village has many traps.</summary>
    public static readonly BuildingFamily[] Families =
    [
        Trap("Spikes", BuildingClass.Spikes, 14.Wood, [(0, 4), (1, 8), (2, 12), (4, 20)], levels: 3, upgradesFrom: 3),
        Trap(
            "BearTrap",
            BuildingClass.BearTrap,
            30.Wood + 10.Stone,
            [(1, 2), (2, 4), (3, 6)],
            levels: 2,
            upgradesFrom: 4,
            usesPerNight: 3
        ),
        Trap(
            "Mine",
            BuildingClass.Mine,
            40.Wood + 25.Ammo,
            [(2, 2), (3, 4), (4, 6)],
            levels: 2,
            upgradesFrom: 4,
            usesPerNight: 1,
            bonus: BuildingBonusType.EffectDelayDamage
        ),
        Trap(
            "TeslaCoil",
            BuildingClass.TeslaCoil,
            120.Wood + 80.Stone,
            [(2, 1), (4, 2)],
            levels: 2,
            upgradesFrom: 5,
            isSetOffByPlayer: true
        ),
        Trap(
            "CryoMine",
            BuildingClass.CryoMine,
            150.Wood + 60.Stone + 40.Ammo,
            [(4, 2), (5, 4)],
            usesPerNight: 3,
            bonus: BuildingBonusType.None
        ),
        Trap(
            "Dynamite",
            BuildingClass.Dynamite,
            300.Wood + 150.Ammo,
            [(5, 3)],
            usesPerNight: 1,
            isSetOffByPlayer: true
        ),
    ];

    /// <summary>
    /// Each level in Families needs an effect here: three for Spikes, two for BearTrap, Mine and
    /// TeslaCoil, and one for CryoMine and Dynamite. A trap has one trigger, which its levels
    /// share.
    /// </summary>
    public static void AddEffects(BalanceTree tree)
    {
        var spikes = Strike("effect/spark", 25, 0.7f).Slowing(60, 0.6f);
        AddTrigger("Spikes", EffectTriggerType.Shape, cooldown: 30, reach: 0.5f);
        Add("Spikes", 0, spikes);
        // Whoever bleeds feels every bullet more, and whoever is full of tar burns well.
        Add("Spikes", 1, Strike("effect/spark", 30, 0.7f).Slowing(60, 0.6f).Weakening(DamageType.Default, 1.3f, 120));
        Add("Spikes", 2, Strike("effect/spark", 35, 0.7f).Slowing(90, 0.5f).Weakening(DamageType.Fire, 2.5f, 240));

        AddTrigger("BearTrap", EffectTriggerType.Shape, cooldown: 60, reach: 0.5f);
        // A factor of 0.1 leaves a tenth of the speed for 180 ticks. The upgrade leaves a
        // twentieth for 240.
        Add("BearTrap", 0, Strike("effect/spark", 200, 0.6f).Slowing(180, 0.1f));
        Add(
            "BearTrap",
            1,
            Strike("effect/spark", 260, 0.8f).Slowing(240, 0.05f).Weakening(DamageType.Explosive, 2, 240)
        );

        // The mine ticks before it goes off, so that more enemies come close.
        AddTrigger("Mine", EffectTriggerType.Shape, cooldown: 60, reach: 0.7f);
        AddDelayed("Mine", 0, Effects.Explosion(damage: 180, radius: 2.3f));
        // The fire deals 10 each 15 ticks, so its 240 ticks make 16 intervals, or 160 damage for a
        // unit that stays in it, on top of the 200 at the start. The first level deals 180 at
        // once.
        var inferno = Effects.Lasting("effect/fire", DamageType.Fire, 10, interval: 15, ticks: 240, radius: 2.5f);
        (inferno.initialDamage, inferno.initialDamageTargetType) = (200, DamageTargetType.Unit);
        AddDelayed("Mine", 1, inferno);

        // The cooldown of 360 is the delay of 60 plus the 300 ticks of the daze, so a change to
        // one of them should be weighed against the others.
        AddTrigger("CryoMine", EffectTriggerType.Shape, cooldown: 360, reach: 0.7f);
        // The factors and the picture are set after Daze has made the effect, so they hold
        // whatever it put there.
        var frost = Effects.Daze(ticks: 300, radius: 4);
        (frost.slowDownMovementFactor, frost.slowDownAttackSpeedFactor) = (0.1f, 6);
        frost.resource = Looks.Of(ViewKind.Effect, "effect/ice");
        AddDelayed("CryoMine", 0, frost.Weakening(DamageType.Default, 2, 300), delay: 60);

        // Dynamite and the coil wait for the player's input, not for a step, so their reach is 0.
        // The triggers go with isSetOffByPlayer in Families, which makes the building clickable at
        // night.
        AddTrigger("Dynamite", EffectTriggerType.Input, cooldown: 600, reach: 0);
        Add("Dynamite", 0, Effects.Explosion(damage: 300, radius: 3.2f));

        // An enemy who is shocked feels every bullet more, for a while.
        AddTrigger("TeslaCoil", EffectTriggerType.Input, cooldown: 600, reach: 0);
        Add("TeslaCoil", 0, Shock(55));
        Add("TeslaCoil", 1, Shock(75).Slowing(150, 0.3f));

        void AddTrigger(string name, EffectTriggerType type, int cooldown, float reach) =>
            Effects.AddTrigger(tree, name, type, cooldown, reach);

        void Add(string name, int level, EffectBalanceValues effect) =>
            Effects.Add(tree, EffectOf(name, level), effect);

        // Adds two effects: a flare that lasts as long as the delay, and the blast that it names
        // for afterwards. The blast goes in first because the flare needs its id. For the mine
        // these are Mine and Mine_Blast, then Mine_01 and Mine_01_Blast. The trap itself points to
        // the flare.
        void AddDelayed(string name, int level, EffectBalanceValues blast, int delay = 24) =>
            Add(
                name,
                level,
                new()
                {
                    delay = delay,
                    duration = delay,
                    delayedDamageEffectTemplateId = Effects.Add(tree, $"{EffectOf(name, level)}_Blast", blast),
                    resource = Looks.Of(ViewKind.Effect, "effect/flare"),
                }
            );
    }

    /// <summary>
    /// Level 0 keeps the bare name and level 1 becomes Spikes_01. Both AddEffects and Trap go
    /// through here, which keeps their ids the same.
    /// </summary>
    static string EffectOf(string name, int level) => level == 0 ? name : $"{name}_{level:00}";

    /// <summary>
    /// Zero for usesPerNight means no limit. ScrapFromLevel is 1 for the coil, and int.MaxValue
    /// puts it out of reach of the other traps. Picture and Special are lambdas that take the level
    /// later, so nothing here asks the tree for an effect.
    /// </summary>
    static BuildingFamily Trap(
        string name,
        BuildingClass kind,
        Costs cost,
        (int MainLevel, int Count)[] limits,
        int levels = 1,
        int upgradesFrom = 0,
        int usesPerNight = 0,
        bool isSetOffByPlayer = false,
        BuildingBonusType bonus = BuildingBonusType.EffectDamage
    ) =>
        new(name, kind, Cells: 1, levels)
        {
            Cost = cost,
            CostGrowth = 5,
            Seconds = 0,
            Health = 100,
            Power = 3,
            Experience = 2,
            Limits = limits,
            UpgradesFrom = upgradesFrom,
            ScrapFromLevel = kind == BuildingClass.TeslaCoil ? 1 : int.MaxValue,
            IsTrap = true,
            Bonus = bonus,
            View = ViewKind.Trap,
            Picture = level => level == 0 ? $"building/{name}" : $"building/{name}/{Looks.Step(level)}",
            Special = (values, level) =>
            {
                values.meta.hasTriggerableEffect = true;
                // For Spikes, with usesPerNight at 0, maxAmount becomes 1 and infiniteAmount true.
                // For the bear trap they are 3 and false.
                values.meta.triggerableEffect = new()
                {
                    triggerId = Effects.Trigger(name),
                    effectId = Id.Effect(EffectOf(name, level)),
                    maxAmount = Math.Max(1, usesPerNight),
                    infiniteAmount = usesPerNight == 0,
                };
                values.session.clickableAtNight = isSetOffByPlayer;
                values.view.hideBuildingFromStrangerPlayer = true;
            },
        };

    static EffectBalanceValues Shock(int damage)
    {
        // Weakening makes a new weaknessModificators with middle priority, so the high priority
        // can be set only after it. The damage type is likewise set after Strike, which puts
        // Default there.
        var shock = Strike("effect/flash", damage, 3.5f).Weakening(DamageType.Default, 1.6f, 180);
        shock.damageType = DamageType.Electro;
        shock.weaknessModificators.priority = PriorityType.High;
        shock.statusEffect = new() { effectType = "Shocked", priority = PriorityType.High };
        return shock;
    }

    /// <summary>
    /// Takes an explosion as the base and then overrides its damage type, its picture and whether
    /// it hurts those who fly.
    /// </summary>
    static EffectBalanceValues Strike(string picture, int damage, float radius)
    {
        var effect = Effects.Explosion(damage, radius);
        effect.damageType = DamageType.Default;
        effect.canDamageFlying = false;
        effect.resource = Looks.Of(ViewKind.Effect, picture);
        return effect;
    }

    /// <summary>Adds that those who are struck walk at this share of their speed for a while.</summary>
    static EffectBalanceValues Slowing(this EffectBalanceValues effect, int ticks, float factor)
    {
        // The duration is given in ticks, as elsewhere in this class, though the field speaks of
        // seconds. A factor of 1 leaves the attack speed as it is.
        effect.slowDownDurationSeconds = ticks;
        effect.slowDownMovementFactor = factor;
        effect.slowDownAttackSpeedFactor = 1;
        effect.statusEffect = new() { effectType = "Slowed", priority = PriorityType.Low };
        return effect;
    }

    /// <summary>Adds that damage of one type hurts those who are struck more for a while.</summary>
    static EffectBalanceValues Weakening(this EffectBalanceValues effect, DamageType type, float factor, int ticks)
    {
        // Replaces the whole object, so a second call on the same effect would drop the first, and
        // an effect weakens against one damage type. With a factor of 1.3, 100 damage of that type
        // becomes 130.
        effect.weaknessModificators = new()
        {
            duration = ticks,
            weaknessTargetType = DamageTargetType.Unit,
            priority = PriorityType.Middle,
            damageTypeModificators = [new() { damageType = type, dmgMultiplier = factor }],
        };
        return effect;
    }
}
