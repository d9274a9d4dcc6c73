namespace Balance;

/// <summary>One kind of enemy. Walk is a force: cells per second are 45 times as much. Times are ticks.</summary>
sealed record Enemy(
    string Name,
    UnitType Type,
    SubUnitTypes SubType,
    int Health,
    float Walk,
    int Damage,
    int Cooldown,
    int Experience
)
{
    public float Range { get; init; } = 0.6f;
    public float Height { get; init; } = 1.35f;
    public float Body { get; init; } = 0.25f;
    public string Picture { get; init; } = $"unit/{Type}";
    public PathfindingType Pathfinding { get; init; }

    public bool IsHidden { get; init; }

    /// <summary>Walls and traps don't stop it, and some weapons can't reach it.</summary>
    public bool IsFlying { get; init; }

    /// <summary>What flies through the air when it strikes from afar.</summary>
    public TemplateId Projectile { get; init; } = Projectiles.Hit;

    /// <summary>What it does again and again besides striking, and the ticks in between.</summary>
    public (TemplateId Effect, int EveryTicks)? Aura { get; init; }

    /// <summary>The places it takes in an army camp; 0 when it can't be trained for raids.</summary>
    public int Supply { get; init; }
    public Costs TrainingCost { get; init; }

    public TemplateId TemplateId => Id.Unit(Name);
}

static class Enemies
{
    const int RaidLevels = 4;
    const double RaidLevelGrowth = 1.35;

    public static readonly Enemy Tutorial = new(
        "Zombie_Tutorial",
        UnitType.Zombie,
        SubUnitTypes.ZombieTutorial,
        Health: 40,
        Walk: 0.012f,
        Damage: 4,
        Cooldown: 45,
        Experience: 2
    )
    {
        Picture = "unit/Zombie-Sleeper",
    };
    public static readonly Enemy Starter = new(
        "Zombie_Starter",
        UnitType.Zombie,
        SubUnitTypes.ZombieStarter,
        Health: 45,
        Walk: 0.013f,
        Damage: 6,
        Cooldown: 40,
        Experience: 3
    )
    {
        Picture = "unit/Zombie-Sleeper",
    };
    public static readonly Enemy Zombie = new(
        "Zombie_Default",
        UnitType.Zombie,
        SubUnitTypes.ZombieDefault,
        Health: 70,
        Walk: 0.014f,
        Damage: 8,
        Cooldown: 36,
        Experience: 4
    )
    {
        Supply = 1,
        TrainingCost = 20.Food,
    };
    public static readonly Enemy Angry = new(
        "Zombie_Angry",
        UnitType.Zombie,
        SubUnitTypes.ZombieAngry,
        Health: 95,
        Walk: 0.017f,
        Damage: 10,
        Cooldown: 34,
        Experience: 6
    )
    {
        Picture = "unit/Zombie-Angry",
    };
    public static readonly Enemy Dog = new(
        "Dog_Default",
        UnitType.Dog,
        SubUnitTypes.DogDefault,
        Health: 40,
        Walk: 0.032f,
        Damage: 9,
        Cooldown: 24,
        Experience: 5
    )
    {
        Height = 0.7f,
        Pathfinding = PathfindingType.Aggressive,
        Supply = 1,
        TrainingCost = 30.Food,
    };
    public static readonly Enemy Spitter = new(
        "Spitter_Starter",
        UnitType.Spitter,
        SubUnitTypes.SpitterStarter,
        Health: 55,
        Walk: 0.012f,
        Damage: 9,
        Cooldown: 60,
        Experience: 6
    )
    {
        Range = 3,
        Projectile = Projectiles.Acid,
    };
    public static readonly Enemy Exploder = new(
        "Exploder_Default",
        UnitType.Exploder,
        SubUnitTypes.ExploderDefault,
        Health: 80,
        Walk: 0.015f,
        Damage: 70,
        Cooldown: 30,
        Experience: 8
    )
    {
        Range = 0.8f,
        Projectile = Projectiles.Burst,
        Supply = 2,
        TrainingCost = 40.Food,
    };
    public static readonly Enemy Camo = new(
        "Camo_Default",
        UnitType.Camo,
        SubUnitTypes.CamoDefault,
        Health: 75,
        Walk: 0.014f,
        Damage: 12,
        Cooldown: 36,
        Experience: 8
    )
    {
        IsHidden = true,
    };
    public static readonly Enemy Brute = new(
        "Brute_Default",
        UnitType.Brute,
        SubUnitTypes.BruteDefault,
        Health: 420,
        Walk: 0.010f,
        Damage: 30,
        Cooldown: 60,
        Experience: 25
    )
    {
        Range = 0.9f,
        Height = 2.2f,
        Body = 0.4f,
        Pathfinding = PathfindingType.MainBuilding,
        Supply = 5,
        TrainingCost = 120.Food,
    };
    public static readonly Enemy Crow = new(
        "Crow_Default",
        UnitType.Crow,
        SubUnitTypes.CrowDefault,
        Health: 35,
        Walk: 0.024f,
        Damage: 6,
        Cooldown: 30,
        Experience: 6
    )
    {
        Height = 0.7f,
        IsFlying = true,
    };
    public static readonly Enemy Charger = new(
        "Charger_Default",
        UnitType.Charger,
        SubUnitTypes.ChargerDefault,
        Health: 220,
        Walk: 0.012f,
        Damage: 24,
        Cooldown: 50,
        Experience: 18
    )
    {
        Range = 0.8f,
        Height = 1.7f,
    };
    public static readonly Enemy Fanatic = new(
        "Fanatic_Default",
        UnitType.Fanatic,
        SubUnitTypes.FanaticDefault,
        Health: 85,
        Walk: 0.022f,
        Damage: 11,
        Cooldown: 32,
        Experience: 9
    );
    public static readonly Enemy Bear = new(
        "Bear_Default",
        UnitType.Bear,
        SubUnitTypes.BearDefault,
        Health: 320,
        Walk: 0.020f,
        Damage: 26,
        Cooldown: 40,
        Experience: 20
    )
    {
        Range = 0.9f,
        Height = 1.1f,
        Body = 0.4f,
        Pathfinding = PathfindingType.Aggressive,
    };
    public static readonly Enemy Diva = new(
        "Diva_Default",
        UnitType.Diva,
        SubUnitTypes.DivaDefault,
        Health: 160,
        Walk: 0.013f,
        Damage: 8,
        Cooldown: 75,
        Experience: 16
    )
    {
        Range = 2.5f,
        Projectile = Projectiles.Song,
        Aura = (Id.Effect("HighNote"), 300),
    };
    public static readonly Enemy Ghost = new(
        "Ghost_Default",
        UnitType.Ghost,
        SubUnitTypes.GhostDefault,
        Health: 60,
        Walk: 0.011f,
        Damage: 9,
        Cooldown: 45,
        Experience: 9
    )
    {
        IsFlying = true,
    };
    public static readonly Enemy Bandit = new(
        "Bandit_Default",
        UnitType.Bandit,
        SubUnitTypes.BanditAssault,
        Health: 90,
        Walk: 0.016f,
        Damage: 8,
        Cooldown: 40,
        Experience: 10
    )
    {
        Range = 4,
        Projectile = Projectiles.Bullet,
    };

    static readonly Enemy[] Kinds =
    [
        Tutorial,
        Starter,
        Zombie,
        Angry,
        Dog,
        Spitter,
        Exploder,
        Camo,
        Brute,
        Crow,
        Charger,
        Fanatic,
        Bear,
        Diva,
        Ghost,
        Bandit,
    ];

    public static void AddTo(BalanceTree tree)
    {
        foreach (var enemy in Kinds)
        {
            for (var level = 0; level < Levels(enemy); level++)
                tree.Add(
                    IdOf(enemy, level),
                    Unit(tree, enemy, level, tree.Add(WeaponOf(enemy, level), Weapon(enemy, level)))
                );
        }

        Effects.Add(tree, "HighNote", Effects.Stun(ticks: 75, radius: 3));

        var trained = Kinds
            .Where(enemy => enemy.Supply > 0)
            .Select(enemy => new UnitShopItem { shopItem = enemy.TemplateId, unitType = enemy.Type });
        tree.Add(FixedIds.UnitShop, new UnitShopBalanceData { balanceValues = new() { shopItems = [.. trained] } });
    }

    /// <summary>The clone laboratory improves the kinds that are trained for raids.</summary>
    static int Levels(Enemy enemy) => enemy.Supply > 0 ? RaidLevels : 1;

    static TemplateId IdOf(Enemy enemy, int level) =>
        level == 0 ? enemy.TemplateId : Id.Unit($"{enemy.Name}_{level:00}");

    static TemplateId WeaponOf(Enemy enemy, int level) =>
        Id.Weapon($"enemy_{enemy.Name.ToLowerInvariant()}", level + 1);

    static UnitBalanceValues Unit(BalanceTree tree, Enemy enemy, int level, TemplateId weapon)
    {
        var barHeight = Curve.Line(0, enemy.Height * 2 / 3.0, 1);
        var idleLook = enemy.Supply > 0 ? Looks.Of(ViewKind.IdleUnit, enemy.Picture) : new();
        return new()
        {
            attackRange = Shapes.Circle(enemy.Range),
            hitbox = Shapes.Circle(Curve.Line(enemy.Body, 0.1, 1)),
            collider = Shapes.Circle(enemy.Body),
            inputCollider = Shapes.Circle(0.6f, 0.4f, 0.4f),
            projectileOffset = new(0.3f, 0),
            projectileHeight = 0.9f,
            projectileHitHeight = enemy.Height / 2,
            height = enemy.IsFlying ? 1.2f : 0,
            isMortal = true,
            walkSpeed = enemy.Walk,
            despawnTime = 60,
            health = Curve.GrowFinely(enemy.Health, RaidLevelGrowth, level),
            experience = enemy.Experience,
            isHidden = enemy.IsHidden,
            isFlying = enemy.IsFlying,
            resource = Looks.Of(Looks.KindOf(enemy.Type), enemy.Picture),
            weaponId = weapon,
            healthBarOffset = new(barHeight, barHeight),
            unitType = enemy.Type,
            subUnitType = enemy.SubType,
            pathfindingValues = new()
            {
                pathfindingType = enemy.Pathfinding,
                pathfindingRange = enemy.Pathfinding == PathfindingType.Aggressive ? 4 : 0,
            },
            complexity = enemy.Health / 50f,
            trainingConfig = new()
            {
                trainingCosts = enemy.TrainingCost,
                trainingTimeSeconds = 15 * Tuning.TimeScale * enemy.Supply,
                rushTrainingCosts = enemy.Supply.Gold,
                // Brutes are caught where the road ends, so they come with the outpost there.
                requirement =
                    enemy == Brute ? Needs.Outpost(Villages.Outpost) : Needs.Building(BuildingClass.ArmyCamp, 0),
                supplyRating = enemy.Supply,
            },
            upgradeConfig = new()
            {
                upgradeCosts = Curve.Grow(enemy.TrainingCost * 5, RaidLevelGrowth, level),
                upgradeTimeSeconds = 120 * Tuning.TimeScale * enemy.Supply,
                requirement = level switch
                {
                    0 => Needs.Building(BuildingClass.CloneLaboratory, enemy.Supply > 1 ? 1 : 0),
                    1 => Needs.Building(BuildingClass.CloneLaboratory, 1),
                    _ => Needs.MainBuilding(5),
                },
                upgradeTemplateId = level + 1 < Levels(enemy) ? IdOf(enemy, level + 1) : default,
                firstLevelTemplateId = enemy.TemplateId,
                level = level,
            },
            triggerableEffect = enemy.Aura is var (effect, ticks)
                ? new()
                {
                    triggerId = Effects.AddTrigger(tree, enemy.Name, EffectTriggerType.Passive, ticks),
                    effectId = effect,
                }
                : new(),
            trainedResource = idleLook,
            subVillageResource = idleLook,
        };
    }

    static WeaponBalanceValues Weapon(Enemy enemy, int level) =>
        new()
        {
            quality = 1,
            rarity = WeaponRarity.Common,
            weaponTypeId = WeaponType.Enemy,
            damageType = enemy.Type switch
            {
                UnitType.Spitter => DamageType.Acid,
                UnitType.Exploder => DamageType.Explosive,
                _ => DamageType.Default,
            },
            range = enemy.Range,
            damage = Curve.GrowFinely(enemy.Damage, RaidLevelGrowth, level),
            // The accuracy stays 0: the rules add 1 to that of an enemy.
            crit = new() { multiplier = 1 },
            cooldown = enemy.Cooldown,
            areaOfEffect = enemy.Type == UnitType.Exploder ? 1.5f : 0,
            projectileSpeed = enemy.Range > 2 ? 7.5f : 0,
            delay = 8,
            pierce = 1,
            // A blow goes towards the middle of what it aims at. At the end of a long fence it would miss, for ever.
            snipeTarget = true,
            possibleTargets = DamageTargetType.Building,
            projectileLevelValues = Projectiles.Always(enemy.Projectile),
        };
}
