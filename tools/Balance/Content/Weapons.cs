/*
 * Makes the documents of all weapons and projectiles from a few figures for each weapon family.
 * For each family and quality, Weapon works out the values from the family's figures, Rate adds a
 * table of ratings, and the finished document goes into the tree and its id to the weapon shop.
 * Ratings rest on DamagePerTick, so a change to damage, accuracy, critical hits or cooldown moves
 * them too. Weapons refer to projectiles by id, and those ids exist as soon as the class
 * Projectiles is first used.
 */
namespace Balance;

/// <summary>The survivors' weapons: each family in several qualities. Times are ticks.</summary>
static class Weapons
{
    /// <summary>
    /// Qualities run from 1 to 5, and Weapon casts them straight to WeaponRarity, so a new quality
    /// needs a rarity of the same number.
    /// </summary>
    public const int Qualities = 5;

    /// <summary>From this quality on a weapon hurts some kinds of enemies more, and each better one another kind too.</summary>
    const int FirstSpecialQuality = 3;
    const float SpecialDamage = 1.5f;

    /// <summary>How the ammunition of a night grows with each quality.</summary>
    const double AmmoGrowth = 1.7;
    /// <summary>
    /// Also decides which families get a cooldown step from upgrades: those whose cooldown is above
    /// twice this number.
    /// </summary>
    public const int MaxUpgrades = 10;

    /// <summary>A weapon's level, in tables and in <c>maxUpgradeLevel</c>, is its quality plus its upgrades.</summary>
    public const int TopLevel = Qualities + MaxUpgrades;

    /// <summary>
    /// The figures are those of quality 1. Damage and Ammo grow with quality, while Cooldown, Range
    /// and Accuracy are the same for the whole family. Rating is what the quality 1 weapon scores
    /// without upgrades, and Rate scales the others from it. Cooldown must be above 0, because
    /// DamagePerTick divides by it.
    /// </summary>
    public sealed record Family(
        string Name,
        WeaponType Type,
        int Damage,
        int Cooldown,
        float Range,
        float Accuracy,
        int Ammo,
        int Rating
    )
    {
        /// <summary>
        /// By default critical hits raise the average damage by 5%: 1 + 0.05 × (2 - 1) = 1.05.
        /// </summary>
        public (float Chance, float Multiplier) Crit { get; init; } = (0.05f, 2);
        /// <summary>
        /// DamagePerTick leaves out pierce, spread and blast, so what they are worth can show only
        /// in the family's Rating.
        /// </summary>
        public int Pierce { get; init; } = 1;
        public int Spread { get; init; }
        public DamageType Damages { get; init; }
        public float Blast { get; init; }
        public bool ReachesBirds { get; init; } = true;
        public TemplateId Projectile { get; init; } = Projectiles.Bullet;

        /// <summary>Whom its better weapons hurt most. The rules can't name bears and ghosts.</summary>
        public required UnitType[] Against { get; init; }
    }

    // Pistols need no ammunition. Nothing grows in the evening, so whoever had spent all could never end it otherwise.
    public static readonly Family Pistol = new(
        "pistol",
        WeaponType.Pistol,
        Damage: 13,
        Cooldown: 24,
        Range: 6,
        Accuracy: 0.85f,
        Ammo: 0,
        Rating: 20
    )
    {
        Against = [UnitType.Crow, UnitType.Camo, UnitType.Dog],
    };
    public static readonly Family Shotgun = new(
        "shotgun",
        WeaponType.Shotgun,
        Damage: 15,
        Cooldown: 42,
        Range: 4.5f,
        Accuracy: 0.8f,
        Ammo: 8,
        Rating: 24
    )
    {
        Against = [UnitType.Dog, UnitType.Fanatic, UnitType.Zombie],
        Crit = (0.05f, 1.5f),
        Pierce = 3,
        Spread = 40,
        ReachesBirds = false,
    };
    /// <summary>
    /// At 10 ticks the cooldown is too short for a cooldown step, so upgrades leave it as it is.
    /// </summary>
    public static readonly Family Assault = new(
        "assault",
        WeaponType.Assault,
        Damage: 8,
        Cooldown: 10,
        Range: 5.5f,
        Accuracy: 0.7f,
        Ammo: 10,
        Rating: 26
    )
    {
        Against = [UnitType.Fanatic, UnitType.Bandit, UnitType.Crow],
    };
    /// <summary>
    /// Its critical hits add 20% to the average damage, against 5% by default.
    /// </summary>
    public static readonly Family Sniper = new(
        "sniper",
        WeaponType.Sniper,
        Damage: 55,
        Cooldown: 90,
        Range: 9,
        Accuracy: 0.92f,
        Ammo: 8,
        Rating: 26
    )
    {
        Against = [UnitType.Brute, UnitType.Diva, UnitType.Charger],
        Crit = (0.2f, 2),
    };
    public static readonly Family Heavy = new(
        "heavy",
        WeaponType.Heavy,
        Damage: 9,
        Cooldown: 9,
        Range: 6,
        Accuracy: 0.62f,
        Ammo: 14,
        Rating: 32
    )
    {
        Against = [UnitType.Charger, UnitType.Zombie, UnitType.Brute],
        Crit = (0.03f, 2),
        Pierce = 2,
    };

    /// <summary>
    /// No ammunition at any quality, since 0 stays 0 however often it is multiplied.
    /// </summary>
    public static readonly Family Melee = new(
        "melee",
        WeaponType.Melee,
        Damage: 30,
        Cooldown: 30,
        Range: 3,
        Accuracy: 0.9f,
        Ammo: 0,
        Rating: 22
    )
    {
        Against = [UnitType.Spitter, UnitType.Camo, UnitType.Bandit],
        Pierce = 2,
        Spread = 60,
        ReachesBirds = false,
        Projectile = Projectiles.Hit,
    };
    /// <summary>
    /// A critical multiplier of 1 makes critical hits worth nothing extra. That still holds when
    /// upgrades raise the chance, as the bonus is the chance times 0.
    /// </summary>
    public static readonly Family Flamethrower = new(
        "flamethrower",
        WeaponType.Flamethrower,
        Damage: 6,
        Cooldown: 9,
        Range: 3.5f,
        Accuracy: 0.9f,
        Ammo: 14,
        Rating: 30
    )
    {
        Against = [UnitType.Zombie, UnitType.Camo, UnitType.Fanatic],
        Crit = (0, 1),
        Pierce = 4,
        Spread = 50,
        Damages = DamageType.Fire,
        ReachesBirds = false,
        Projectile = Projectiles.Flame,
    };
    public static readonly Family Launcher = new(
        "launcher",
        WeaponType.Launcher,
        Damage: 39,
        Cooldown: 110,
        Range: 7.5f,
        Accuracy: 0.8f,
        Ammo: 16,
        Rating: 32
    )
    {
        Against = [UnitType.Exploder, UnitType.Spitter, UnitType.Diva],
        Damages = DamageType.Explosive,
        Blast = 1.4f,
        ReachesBirds = false,
        Projectile = Projectiles.Rocket,
    };

    /// <summary>What the first survivors carry, so also what the bosses of the nights guard.</summary>
    public static readonly Family[] Common = [Pistol, Shotgun, Assault, Sniper, Heavy];
    /// <summary>
    /// Static fields are set from top to bottom, so a family has to be declared above the arrays
    /// that list it; further down it would still be null here.
    /// </summary>
    public static readonly Family[] Families = [.. Common, Melee, Flamethrower, Launcher];

    public static void AddTo(BalanceTree tree)
    {
        Projectiles.AddTo(tree);
        // The query is lazy: a weapon's document enters the tree only when AddShop reaches its id,
        // so the query must be walked just once. The order is all qualities of the pistol, then
        // all of the shotgun, and so on.
        Shops.AddShop(
            tree,
            FixedIds.WeaponShop,
            from family in Families
            from quality in Enumerable.Range(1, Qualities)
            select tree.Add(Id.Weapon(family.Name, quality), Rate(Weapon(family, quality), family))
        );
    }

    /// <summary>What a weapon does in a tick on average, misses and critical hits included.</summary>
    public static double DamagePerTick(WeaponBalanceValues weapon, int upgrades)
    {
        var stats = WeaponRules.GetStats(weapon, upgrades);
        // With damage 13, accuracy 0.85, a 0.05 chance of double damage and a cooldown of 24, this
        // is 13 × 0.85 × 1.05 / 24, about 0.48.
        return stats.damage * stats.accuracy * (1 + stats.crit * (stats.critMultiplier - 1)) / stats.cooldown;
    }

    /// <summary>The game recommends the gun with the higher rating, so ratings follow the damage.</summary>
    static WeaponBalanceValues Rate(WeaponBalanceValues weapon, Family family)
    {
        // Rating points for each unit of damage per tick, taken from the family's plain quality 1
        // weapon. A pistol with twice the damage per tick of that one is thus rated 40 instead of
        // 20.
        var share = family.Rating / DamagePerTick(Weapon(family, quality: 1), upgrades: 0);
        weapon.powerRating = new() { weaponLevelPowerRatings = Curve.Table(TopLevel, RatingAt) };
        return weapon;

        // Row 0 stands for level 1, and a level is quality plus upgrades. For quality 3, rows 0 to
        // 2 mean no upgrades and row 12 means 10. The clamp gives rows below the weapon's own
        // quality its plain rating, and rows past its last upgrade the highest one.
        int RatingAt(int index) =>
            (int)Math.Round(share * DamagePerTick(weapon, Math.Clamp(index + 1 - weapon.quality, 0, MaxUpgrades)));
    }

    /// <summary>
    /// Quality 1 has the family's own figures, as growth counts from quality - 1. Ammunition of 8
    /// becomes 8, 14, 23, 39 and 67. Take gets -1 and 0 for the first two qualities and so yields
    /// nobody; quality 3 adds the first kind in Against, and quality 5 has all three, so their
    /// order matters.
    /// </summary>
    static WeaponBalanceValues Weapon(Family family, int quality)
    {
        const AttackStateType OnHit = AttackStateType.OnProjectileHit;
        // Rounded to a whole number first; each upgrade then adds a tenth of it, so ten upgrades
        // add the same damage once more. The tenth is a float because a whole-number division
        // would turn 8 / 10 into 0. A cooldown step of 1 adds up to 10 ticks over ten upgrades,
        // which is all the cooldown an assault weapon has.
        var damage = Curve.GrowFinely(family.Damage, Tuning.WeaponGrowth, quality - 1);
        return new()
        {
            quality = quality,
            rarity = (WeaponRarity)quality,
            ammoPerDay = Curve.GrowFinely(family.Ammo, AmmoGrowth, quality - 1),
            weaponTypeId = family.Type,
            range = family.Range,
            damage = damage,
            accuracy = new() { accuracyType = OnHit, value = family.Accuracy },
            crit = new()
            {
                critType = OnHit,
                chance = family.Crit.Chance,
                multiplier = family.Crit.Multiplier,
            },
            cooldown = family.Cooldown,
            projectileSpeed = 15, // cells a second
            effectAngle = family.Spread,
            delay = 3,
            canDamageFlying = family.ReachesBirds,
            damageType = family.Damages,
            areaOfEffect = family.Blast,
            pierce = family.Pierce,
            possibleTargets = DamageTargetType.Unit,
            unitModificators =
            [
                .. family
                    .Against.Take(quality - FirstSpecialQuality + 1)
                    .Select(kind => new UnitDamageModificators { unitType = kind, dmgMultiplier = SpecialDamage }),
            ],
            magazine = new() { capacity = 30, reloadTime = 60 },
            projectileLevelValues = Projectiles.Always(family.Projectile),
            maxUpgradeLevel = quality + MaxUpgrades,
            upgradeValues = new()
            {
                damage = damage / 10f,
                cooldown = family.Cooldown > 2 * MaxUpgrades ? 1 : 0,
                range = 0.05f,
                accuracy = new() { accuracyType = OnHit, value = 0.01f },
                crit = new() { critType = OnHit, chance = 0.005f },
            },
            makeNoiseShape = Shapes.Circle(5),
        };
    }
}

/// <summary>
/// The ids are made without the tree, so they can be used before AddTo has added the documents
/// behind them.
/// </summary>
static class Projectiles
{
    public static readonly TemplateId Hit = Id.Projectile("Hit");
    public static readonly TemplateId Bullet = Id.Projectile("Bullet");
    public static readonly TemplateId Flame = Id.Projectile("Flame");
    public static readonly TemplateId Rocket = Id.Projectile("Rocket");
    public static readonly TemplateId Acid = Id.Projectile("Acid");
    public static readonly TemplateId Burst = Id.Projectile("Burst");
    public static readonly TemplateId Song = Id.Projectile("Song");
    public static readonly TemplateId Lightning = Id.Projectile("Lightning");
    public static readonly TemplateId Hailstone = Id.Projectile("Hailstone");

    public static readonly TemplateId Ember = Id.Projectile("Ember");
    public static readonly TemplateId Corrosion = Id.Projectile("Corrosion");
    public static readonly TemplateId Frost = Id.Projectile("Frost");
    public static readonly TemplateId Gust = Id.Projectile("Gust");

    public static void AddTo(BalanceTree tree)
    {
        // AddLasting adds two documents: first the effect, named after the last part of the
        // projectile's id, then the projectile that points to it.
        AddLasting(Ember, "projectile/acid", "effect/spark", Effects.Arson(damage: 3, ticks: 90, radius: 1));
        AddLasting(
            Corrosion,
            null,
            "effect/acid",
            Effects.Weaken(DamageTargetType.Building, DamageType.Default, factor: 1.6f, ticks: 300, radius: 2.5f)
        );
        AddLasting(Frost, null, "effect/ice", Effects.Stun(ticks: 90, radius: 1.5f));
        var gust = Effects.Daze(ticks: 150, radius: 2.5f);
        // Survivors get a duration of their own, 60 ticks against the 150 above. It has to be set
        // before AddLasting puts the effect into the tree.
        gust.survivorStunDurationTicks = 60;
        AddLasting(Gust, null, "effect/ice", gust);
        tree.Add(Hit, Make(hit: "effect/dust"));
        tree.Add(Bullet, Make(muzzle: "effect/muzzle", flight: "projectile/bullet", hit: "effect/spark"));
        tree.Add(Flame, Make(muzzle: "effect/flame"));
        tree.Add(Rocket, Make(muzzle: "effect/muzzle", flight: "projectile/rocket", hit: "effect/explosion"));
        tree.Add(Acid, Make(flight: "projectile/acid", hit: "effect/acid"));
        tree.Add(Burst, Make(hit: "effect/explosion"));
        tree.Add(Lightning, Make(hit: "effect/lightning"));
        tree.Add(Hailstone, Make(hit: "effect/ice"));
        tree.Add(Song, Make(flight: "projectile/song", hit: "effect/dust"));

        // What is hit suffers from it for a while.
        void AddLasting(TemplateId id, string? flight, string hit, EffectBalanceValues effect) =>
            tree.Add(
                id,
                Make(
                    flight: flight,
                    hit: hit,
                    effects: new() { projectileHitEffectId = Effects.Add(tree, Id.Item(id), effect) }
                )
            );
    }

    /// <summary>
    /// A single row for level 0, so no higher level brings another projectile.
    /// </summary>
    public static WeaponProjectileLevelValues[] Always(TemplateId projectile) =>
        [new() { level = 0, projectileTemplateId = projectile }];

    public static ProjectileBalanceData Make(
        string? muzzle = null,
        string? flight = null,
        string? hit = null,
        ProjectileBalanceValues.Meta? effects = null
    )
    {
        // The flight picture serves twice, for the projectile and for its delayed hit.
        var view = new ProjectileBalanceValues.View
        {
            shotFiredResource = Look(ViewKind.Muzzle, muzzle),
            projectileResource = Look(ViewKind.Projectile, flight),
            delayedProjectileHitResource = Look(ViewKind.Projectile, flight),
            projectileHitResource = Look(ViewKind.Hit, hit),
        };
        return new()
        {
            balanceValues = new() { meta = effects ?? new(), view = view },
        };
    }

    /// <summary>
    /// Without a picture it returns an empty property, not null, so Make can fill each field of the
    /// view whichever pictures are left out.
    /// </summary>
    static MouldProperty Look(ViewKind kind, string? picture) => picture is null ? new() : Looks.Of(kind, picture);
}
