namespace Balance;

/// <summary>What enemies step on at night, and the coil that the player sets off. Times are ticks.</summary>
static class Traps
{
    public static readonly BuildingFamily[] Families =
    [
        Trap("Spikes", BuildingClass.Spikes, 14.Wood, [(0, 4), (1, 8), (2, 12), (4, 20)]),
        Trap("BearTrap", BuildingClass.BearTrap, 30.Wood + 10.Stone, [(1, 2), (2, 4), (3, 6)], usesPerNight: 3),
        Trap("Mine", BuildingClass.Mine, 40.Wood + 25.Ammo, [(2, 2), (3, 4), (4, 6)], usesPerNight: 1),
        Trap("TeslaCoil", BuildingClass.TeslaCoil, 120.Wood + 80.Stone, [(2, 1), (4, 2)], isSetOffByPlayer: true),
    ];

    public static void AddEffects(BalanceTree tree)
    {
        Add(
            "Spikes",
            EffectTriggerType.Shape,
            cooldown: 30,
            reach: 0.5f,
            Strike("effect/spark", 25, 0.7f).Slowing(60, 0.6f)
        );
        Add(
            "BearTrap",
            EffectTriggerType.Shape,
            cooldown: 60,
            reach: 0.4f,
            Strike("effect/spark", 160, 0.5f).Slowing(150, 0.1f)
        );

        // The mine ticks before it goes off, so that more enemies come close.
        var blast = Effects.Add(tree, "Mine_Blast", Effects.Explosion(damage: 170, radius: 2.2f));
        Add(
            "Mine",
            EffectTriggerType.Shape,
            cooldown: 60,
            reach: 0.7f,
            new()
            {
                delay = 24,
                duration = 24,
                delayedDamageEffectTemplateId = blast,
                resource = Looks.Of(ViewKind.Effect, "effect/flare"),
            }
        );

        // An enemy who is shocked feels every bullet more, for a while.
        var shock = Strike("effect/flash", 45, 3.5f);
        shock.damageType = DamageType.Electro;
        shock.weaknessModificators = new()
        {
            duration = 180,
            weaknessTargetType = DamageTargetType.Unit,
            priority = PriorityType.High,
            damageTypeModificators = [new() { damageType = DamageType.Default, dmgMultiplier = 1.6f }],
        };
        shock.statusEffect = new() { effectType = "Shocked", priority = PriorityType.High };
        Add("TeslaCoil", EffectTriggerType.Input, cooldown: 600, reach: 0, shock);

        void Add(string name, EffectTriggerType type, int cooldown, float reach, EffectBalanceValues effect)
        {
            Effects.AddTrigger(tree, name, type, cooldown, reach);
            Effects.Add(tree, name, effect);
        }
    }

    static BuildingFamily Trap(
        string name,
        BuildingClass kind,
        Costs cost,
        (int MainLevel, int Count)[] limits,
        int usesPerNight = 0,
        bool isSetOffByPlayer = false
    ) =>
        new(name, kind, Cells: 1, Levels: 1)
        {
            Cost = cost,
            Seconds = 0,
            Health = 100,
            Power = 3,
            Experience = 2,
            Limits = limits,
            IsTrap = true,
            View = ViewKind.Trap,
            Picture = _ => $"building/{name}",
            Special = (values, _) =>
            {
                values.meta.hasTriggerableEffect = true;
                values.meta.triggerableEffect = new()
                {
                    triggerId = Effects.Trigger(name),
                    effectId = Id.Effect(name),
                    maxAmount = Math.Max(1, usesPerNight),
                    infiniteAmount = usesPerNight == 0,
                };
                values.session.clickableAtNight = isSetOffByPlayer;
                values.view.hideBuildingFromStrangerPlayer = true;
            },
        };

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
        effect.slowDownDurationSeconds = ticks;
        effect.slowDownMovementFactor = factor;
        effect.slowDownAttackSpeedFactor = 1;
        effect.statusEffect = new() { effectType = "Slowed", priority = PriorityType.Low };
        return effect;
    }
}
