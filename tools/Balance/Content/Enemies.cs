/*
 * Builds the enemy part of a BalanceTree from a table of kinds. Each kind is one Enemy record,
 * written out in full or copied from an earlier one with a few values changed, and Kinds lists
 * those that get into the tree. AddTo walks that list, adds a weapon and then the unit that refers
 * to it for each level, and afterwards adds the area effects that the auras name and the shop of
 * trainable units. Supply steers much of this: above 0 a kind has five levels, an idle look and a
 * place in the shop, at 0 it has a single level and none of these.
 */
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
    /// <summary>
    /// Serves both as the unit's attack range and as its weapon's range. Above 2 the weapon also
    /// gets a projectile speed, see Weapon.
    /// </summary>
    public float Range { get; init; } = 0.6f;
    /// <summary>
    /// Shots hit at half of this, so 1.35 is struck at 0.675. The health bar is placed from two
    /// thirds of it.
    /// </summary>
    public float Height { get; init; } = 1.35f;
    /// <summary>
    /// Sizes the collider directly, while the hitbox is derived from it and comes out different.
    /// </summary>
    public float Body { get; init; } = 0.25f;
    /// <summary>
    /// The default is worked out from Type when a record is constructed, so a dog gets "unit/Dog".
    /// A copy made by "with" takes over the finished string, so a copy that should look different
    /// has to set its own.
    /// </summary>
    public string Picture { get; init; } = $"unit/{Type}";
    /// <summary>
    /// Unit derives the search range from it: 4 for Aggressive, 8 for Reactionary and Instinct, 0
    /// for the rest.
    /// </summary>
    public PathfindingType Pathfinding { get; init; }

    public bool IsHidden { get; init; }

    /// <summary>Walls and traps don't stop it, and some weapons can't reach it.</summary>
    public bool IsFlying { get; init; }

    /// <summary>What flies through the air when it strikes from afar.</summary>
    public TemplateId Projectile { get; init; } = Projectiles.Hit;

    /// <summary>What it does again and again besides striking, and the ticks in between.</summary>
    public (TemplateId Effect, int EveryTicks)? Aura { get; init; }

    /// <summary>How much more than its figures say it is worth, for what it does to others.</summary>
    public float Worth { get; init; } = 1;

    /// <summary>The places it takes in an army camp; 0 when it can't be trained for raids.</summary>
    public int Supply { get; init; }

    /// <summary>An upgrade costs a multiple of it.</summary>
    public Costs Price { get; init; }

    /// <summary>A raider eats only a fifth, or no army would bring home as much as it has eaten.</summary>
    public Costs TrainingCost => Price - (Price.resource.food * 4 / 5).Food;

    /// <summary>The outpost where they are caught, for those that no camp has by itself.</summary>
    public string? Outpost { get; init; }

    /// <summary>
    /// Worked out from Name at each read, so a copy that changes Name gets its own id. Names must
    /// therefore differ between kinds, or their entries would share an id.
    /// </summary>
    public TemplateId TemplateId => Id.Unit(Name);
}

/// <summary>
/// Static fields are filled from top to bottom. A kind must stand below the one it copies, and
/// Kinds below them all, or they would read null.
/// </summary>
static class Enemies
{
    /// <summary>
    /// Counts the untrained level 0 too, so levels run from 0 to 4.
    /// </summary>
    const int RaidLevels = 5;
    /// <summary>
    /// Passed to Curve together with the level, for health, damage and upgrade costs. Walk,
    /// cooldown and experience stay the same at each level.
    /// </summary>
    const double RaidLevelGrowth = 1.35;

    /// <summary>A raider is trained for so long for each place that he takes in the camp.</summary>
    public const int SecondsPerPlace = 10 * Tuning.TimeScale;

    /// <summary>
    /// Walks 0.012 * 45 = 0.54 cells per second. With no Supply it has one level and can't be
    /// trained.
    /// </summary>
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
    /// <summary>
    /// Shares its picture with the tutorial kind but has its own name and sub type, so its figures
    /// can be changed without touching the tutorial night.
    /// </summary>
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
    /// <summary>
    /// Training takes 20 - 16 = 4 food, while upgrades reckon with the full 20.
    /// </summary>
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
        Price = 20.Food,
    };
    /// <summary>
    /// The picture has to be named, as the default for this type would be that of the plain zombie.
    /// </summary>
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
    /// <summary>
    /// With 0.032 * 45 = 1.44 cells per second, no kind is faster. Aggressive gives it a search
    /// range of 4.
    /// </summary>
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
        Price = 30.Food,
    };
    /// <summary>
    /// A range of 3 is above 2, so its shots fly at 7.5. The acid damage comes from the unit type
    /// and not from the projectile.
    /// </summary>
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
        Supply = 2,
        Price = 50.Food,
        Outpost = Villages.Tannery,
    };
    /// <summary>
    /// The unit type gives it explosive damage and an area of 1.5. Only the food part of the price
    /// is cut for training: 40 food become 8, and the 20 ammo stay whole.
    /// </summary>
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
        Price = 40.Food + 20.Ammo,
    };
    /// <summary>
    /// Being hidden is what sets it apart, for its walk and cooldown are those of the plain zombie.
    /// </summary>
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
    /// <summary>
    /// MainBuilding has no search range of its own and falls to 0. Its 5 places make training last
    /// 5 * 10 = 50 seconds, times the time scale.
    /// </summary>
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
        Price = 120.Food,
        Outpost = Villages.Ferry,
    };
    /// <summary>
    /// Flying raises the unit to a height of 1.2. Its own Height of 0.7 still sets where shots hit
    /// it, at 0.35.
    /// </summary>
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
    /// <summary>
    /// Without a Pathfinding of its own it keeps the default of the enum, and so a search range of
    /// 0.
    /// </summary>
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
        Supply = 4,
        Price = 110.Food,
        Outpost = Villages.Dam,
    };
    /// <summary>
    /// Its outpost takes the place of the army camp as the requirement for training.
    /// </summary>
    public static readonly Enemy Fanatic = new(
        "Fanatic_Default",
        UnitType.Fanatic,
        SubUnitTypes.FanaticDefault,
        Health: 85,
        Walk: 0.022f,
        Damage: 11,
        Cooldown: 32,
        Experience: 9
    )
    {
        Supply = 3,
        Price = 90.Food,
        Outpost = Villages.SaltMine,
    };
    /// <summary>
    /// Two changes make it stand out from the brute at the same Supply: it walks twice as fast and
    /// is Aggressive, for a hundred health less.
    /// </summary>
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
        Supply = 5,
        Price = 140.Food,
        Outpost = Villages.Lighthouse,
    };
    /// <summary>
    /// The stun lasts 75 of the 300 ticks between two notes, so whatever it hits is free again for
    /// the other 225. The range of 2.5 is just enough for a flying projectile.
    /// </summary>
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
    /// <summary>
    /// Flies like the crow but keeps the default Height, so shots hit it at 0.675.
    /// </summary>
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
    /// <summary>
    /// Has no Supply, so neither it nor the marksman copied from it can be trained.
    /// </summary>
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

    // From here on each kind does what its elder cousin can't, so that it asks for another answer.

    public static readonly Enemy Shadow = Fanatic with
    {
        Supply = 0,
        Name = "Fanatic_Shadow",
        SubType = SubUnitTypes.FanaticShadow,
        Picture = "unit/Fanatic-Shadow",
        IsHidden = true,
        Worth = 1.3f,
    };
    /// <summary>
    /// Range and Projectile go back to close combat, since the copied 2.5 would still give it a
    /// flying shot. Supply needs no reset because the Diva has none.
    /// </summary>
    public static readonly Enemy Nurse = Diva with
    {
        Name = "Diva_Donna",
        SubType = SubUnitTypes.DivaDonna,
        Picture = "unit/Diva-Donna",
        Pathfinding = PathfindingType.Reactionary,
        Projectile = Projectiles.Hit,
        Range = 0.8f,
        Aura = (Id.Effect("Mend"), 120),
        Worth = 1.3f,
    };
    /// <summary>
    /// Supply must be cleared, or the copied 1 would give it five levels and a place in the shop.
    /// Howl lasts 150 ticks and comes every 150, so those who stay near are hurried without a
    /// break.
    /// </summary>
    public static readonly Enemy Alpha = Dog with
    {
        Supply = 0,
        Name = "Dog_Alpha",
        SubType = SubUnitTypes.DogAlpha,
        Picture = "unit/Dog-Alpha",
        Health = 130,
        Damage = 14,
        Height = 0.9f,
        Experience = 12,
        Pathfinding = PathfindingType.Reactionary,
        Aura = (Id.Effect("Howl"), 150),
        Worth = 1.3f,
    };
    /// <summary>
    /// Its damage type stays acid, because Weapon looks at the unit type, which is copied. The
    /// range of 3 is copied as well.
    /// </summary>
    public static readonly Enemy Furnace = Spitter with
    {
        Supply = 0,
        Name = "Spitter_Burning",
        SubType = SubUnitTypes.SpitterBurning,
        Picture = "unit/Spitter-Burning",
        Health = 80,
        // Each shot starts a fire. The cooldown is long enough for it to go out before the next shot.
        Cooldown = 90,
        Experience = 10,
        Projectile = Projectiles.Ember,
        Worth = 1.3f,
    };
    /// <summary>
    /// Flying and the low Height are copied from the crow. Instinct widens the search range from 0
    /// to 8.
    /// </summary>
    public static readonly Enemy Raven = Crow with
    {
        Name = "Crow_Raven",
        SubType = SubUnitTypes.CrowRaven,
        Picture = "unit/Crow-Raven",
        Health = 60,
        Damage = 9,
        Experience = 9,
        Pathfinding = PathfindingType.Instinct,
    };
    /// <summary>
    /// Keeps the damage of 70, the explosive damage type and the area of 1.5, and differs in the
    /// projectile.
    /// </summary>
    public static readonly Enemy Drum = Exploder with
    {
        Supply = 0,
        Name = "Exploder_Acid",
        SubType = SubUnitTypes.ExploderAcid,
        Picture = "unit/Exploder-Acid",
        Experience = 12,
        Projectile = Projectiles.Corrosion,
        Worth = 1.2f,
    };
    /// <summary>
    /// The taunt holds for 90 of every 150 ticks, which leaves 60 without it. Its complexity rises
    /// with its health, from 420 / 50 = 8.4 to 12.
    /// </summary>
    public static readonly Enemy Bellringer = Brute with
    {
        Supply = 0,
        Name = "Brute_Angry",
        SubType = SubUnitTypes.BruteAngry,
        Picture = "unit/Brute-Angry",
        Health = 600,
        Experience = 35,
        Aura = (Id.Effect("Peal"), 150),
    };
    /// <summary>
    /// Cover lasts 60 ticks and is renewed every 60, so there is no gap in it while the doorman
    /// lives.
    /// </summary>
    public static readonly Enemy Doorman = Zombie with
    {
        Supply = 0,
        Name = "Zombie_Shield",
        SubType = SubUnitTypes.EliteZombieDefault,
        Picture = "unit/Zombie-Shield",
        Health = 180,
        Walk = 0.012f,
        Experience = 14,
        Aura = (Id.Effect("Cover"), 60),
        Worth = 1.3f,
    };
    /// <summary>
    /// Blaze comes every 60 ticks and also lasts 60, so the fire follows it without a pause.
    /// </summary>
    public static readonly Enemy Pyre = Charger with
    {
        Supply = 0,
        Name = "Charger_Burning",
        SubType = SubUnitTypes.ChargerBurning,
        Picture = "unit/Charger-Burning",
        Experience = 24,
        Aura = (Id.Effect("Blaze"), 60),
        Worth = 1.2f,
    };
    /// <summary>
    /// At a range of 0.9 the projectile speed stays 0, so Frost is delivered at close quarters.
    /// </summary>
    public static readonly Enemy FrostBear = Bear with
    {
        Supply = 0,
        Name = "Bear_Frost",
        SubType = SubUnitTypes.BearBig,
        Picture = "unit/Bear-Frost",
        Experience = 26,
        Projectile = Projectiles.Frost,
        Worth = 1.2f,
    };
    /// <summary>
    /// Deals 16 per 75 ticks against the bandit's 8 per 40, or about 0.21 against 0.2 a tick. What
    /// it gains is mostly reach.
    /// </summary>
    public static readonly Enemy Marksman = Bandit with
    {
        Name = "Bandit_Sniper",
        SubType = SubUnitTypes.BanditSniper,
        Picture = "unit/Bandit-Sniper",
        Range = 6,
        Damage = 16,
        Cooldown = 75,
        Experience = 16,
        Pathfinding = PathfindingType.Instinct,
        Worth = 1.2f,
    };
    /// <summary>
    /// Both flying, by copy, and hidden.
    /// </summary>
    public static readonly Enemy Wisp = Ghost with
    {
        Name = "Ghost_Wisp",
        SubType = SubUnitTypes.EliteGhostDefault01,
        Picture = "unit/Ghost-Wisp",
        Walk = 0.016f,
        Experience = 13,
        IsHidden = true,
        Worth = 1.3f,
    };

    /// <summary>
    /// A kind that is missing here gets no unit, weapon or shop entry, even if a night sends it.
    /// The order is also that of the shop.
    /// </summary>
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
        Shadow,
        Nurse,
        Alpha,
        Furnace,
        Raven,
        Drum,
        Bellringer,
        Doorman,
        Pyre,
        FrostBear,
        Marksman,
        Wisp,
    ];

    /// <summary>
    /// Fills the tree with all that belongs to enemies. The effects are added once, after the
    /// units, which refer to them by id only.
    /// </summary>
    public static void AddTo(BalanceTree tree)
    {
        foreach (var enemy in Kinds)
        {
            // The inner Add runs while the arguments are evaluated, so the weapon is in the tree
            // before the unit that carries its id.
            for (var level = 0; level < Levels(enemy); level++)
                tree.Add(
                    IdOf(enemy, level),
                    Unit(tree, enemy, level, tree.Add(WeaponOf(enemy, level), Weapon(enemy, level)))
                );
        }

        // These names must match those in the auras above. Compare the ticks with the aura's
        // interval when changing either: if they last less, the effect has gaps.
        Effects.Add(tree, "HighNote", Effects.Stun(ticks: 75, radius: 3));
        Effects.Add(tree, "Mend", Effects.Heal(health: 25, radius: 2.5f));
        Effects.Add(tree, "Howl", Effects.Hurry(ticks: 150, radius: 3));
        Effects.Add(tree, "Peal", Effects.Taunt(ticks: 90, radius: 8));
        Effects.Add(
            tree,
            "Cover",
            Effects.Weaken(DamageTargetType.Unit, DamageType.Default, factor: 0.5f, ticks: 60, radius: 2)
        );
        Effects.Add(tree, "Blaze", Effects.Arson(damage: 4, ticks: 60, radius: 1.5f));

        // Offers only the first level of each kind. Higher levels are reached through the upgrade
        // id that Unit sets.
        var trained = Kinds
            .Where(enemy => enemy.Supply > 0)
            .Select(enemy => new UnitShopItem { shopItem = enemy.TemplateId, unitType = enemy.Type });
        tree.Add(FixedIds.UnitShop, new UnitShopBalanceData { balanceValues = new() { shopItems = [.. trained] } });
    }

    /// <summary>The clone laboratory improves the kinds that are trained for raids.</summary>
    static int Levels(Enemy enemy) => enemy.Supply > 0 ? RaidLevels : 1;

    /// <summary>
    /// Level 0 keeps the plain id, which the shop and firstLevelTemplateId also use. Level 2 of the
    /// zombie becomes "Zombie_Default_02".
    /// </summary>
    static TemplateId IdOf(Enemy enemy, int level) =>
        level == 0 ? enemy.TemplateId : Id.Unit($"{enemy.Name}_{level:00}");

    /// <summary>
    /// Weapon levels count from 1, so the zombie's level 0 has weapon level 1 of
    /// "enemy_zombie_default".
    /// </summary>
    static TemplateId WeaponOf(Enemy enemy, int level) =>
        Id.Weapon($"enemy_{enemy.Name.ToLowerInvariant()}", level + 1);

    /// <summary>
    /// Besides building the values it adds a trigger to the tree when the kind has an aura. The
    /// trigger is named after the kind and not the level, which works out because the kinds with
    /// auras have a single level.
    /// </summary>
    static UnitBalanceValues Unit(BalanceTree tree, Enemy enemy, int level, TemplateId weapon)
    {
        var barHeight = Curve.Line(0, enemy.Height * 2 / 3.0, 1);
        // Only trainable kinds are shown standing idle, both after training and in the sub
        // village. The others get an empty look.
        var idleLook = enemy.Supply > 0 ? Looks.Of(ViewKind.IdleUnit, enemy.Picture) : new();
        // A copied Outpost counts only with a Supply above 0, else the army camp is required. The
        // first upgrade needs laboratory level 0 for a kind of one place and 1 for larger ones;
        // the next need laboratory 1, main building 5 and laboratory 2. The last level has no
        // upgrade id, which ends the chain. Complexity and experience come from the base figures,
        // whatever the level. A null Aura doesn't match the pattern and leaves the effect empty.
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
                pathfindingRange = enemy.Pathfinding switch
                {
                    PathfindingType.Aggressive => 4,
                    PathfindingType.Reactionary or PathfindingType.Instinct => 8,
                    _ => 0,
                },
            },
            complexity = enemy.Health / 50f,
            trainingConfig = new()
            {
                trainingCosts = enemy.TrainingCost,
                trainingTimeSeconds = SecondsPerPlace * enemy.Supply,
                rushTrainingCosts = enemy.Supply.Gold,
                requirement = enemy is { Outpost: { } outpost, Supply: > 0 }
                    ? Needs.Outpost(outpost)
                    : Needs.Building(BuildingClass.ArmyCamp, 0),
                supplyRating = enemy.Supply,
            },
            upgradeConfig = new()
            {
                upgradeCosts = Curve.Grow(enemy.Price * 5, RaidLevelGrowth, level),
                upgradeTimeSeconds = 120 * Tuning.TimeScale * enemy.Supply,
                requirement = level switch
                {
                    0 => Needs.Building(BuildingClass.CloneLaboratory, enemy.Supply > 1 ? 1 : 0),
                    1 => Needs.Building(BuildingClass.CloneLaboratory, 1),
                    2 => Needs.MainBuilding(5),
                    _ => Needs.Building(BuildingClass.CloneLaboratory, 2),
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

    /// <summary>
    /// Damage type and area follow from the unit type, so copies keep those of their elder. The
    /// speed depends on range: the spitter's 3 gives 7.5, the brute's 0.9 gives 0. Only damage
    /// grows with the level.
    /// </summary>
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
