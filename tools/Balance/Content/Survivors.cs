/*
 * Puts the survivors, their stats and skills, and the level tables into the tree. AddTo runs the
 * steps: Values turns a row of People into balance values, AddStats makes a template from each row
 * of StatEffects, AddSkills adds the two skills that the rows name, and AddLevels adds the
 * experience tables. Skills and level tables are known by ids in static fields, so a row can name
 * a skill before it is added. LevelsPerRarity stands apart from AddTo and points to the same level
 * tables.
 */
using static Wrenfield.Dunmarrow.DMShared.SurvivorStatEffectType;

namespace Balance;

/// <summary>The people, their stats and skills, and the levels of survivors and player.</summary>
static class Survivors
{
    /// <summary>
    /// Between 21 levels lie 20 steps. The experience tables have Levels entries, while
    /// statCountPerLevel and the power ratings have Levels + 1.
    /// </summary>
    const int Levels = 20;
    const int PlayerLevels = 30;

    /// <summary>From this one on, a level of the player takes more than one night.</summary>
    const int FirstRareLevel = 15;

    public sealed record Person(
        string Name,
        Weapons.Family Weapon,
        RarityType Rarity,
        int Health,
        int HealthPerLevel,
        TemplateId Skill,
        IntStatValues Stats
    )
    {
        /// <summary>
        /// Follows from the weapon type unless the row sets its own. People with the same weapon
        /// would share a picture, so Ines, who has a pistol like Mara, names another.
        /// </summary>
        public string Picture { get; init; } = $"survivor/{Weapon.Type}";

        /// <summary>Joins for pay alone, so no chest holds one.</summary>
        public bool IsMercenary { get; init; }

        /// <summary>
        /// The base to which levelPowerRating adds 6 a level: a common survivor has 20, and three
        /// levels later 38. The last case takes Rare and whatever rarity has no case of its own.
        /// </summary>
        public int Rating =>
            Rarity switch
            {
                RarityType.Common => 20,
                RarityType.Valuable => 26,
                _ => 34,
            };
    }

    /// <summary>
    /// Static fields are set in the order in which they stand, and the rows of People copy Focus
    /// and Blast. Both must stay above People, or the rows would get a default id.
    /// </summary>
    static readonly TemplateId Focus = Id.Of("survivorSkills", "Skill_Focus");
    static readonly TemplateId Blast = Id.Of("survivorSkills", "Skill_Blast");
    static readonly TemplateId CommonLevels = Id.Of("survivorLevels", "SurvivorLevel_Common");
    static readonly TemplateId RareLevels = Id.Of("survivorLevels", "SurvivorLevel_Rare");

    /// <summary>
    /// After the rarity come health and health per level, and Stats takes weapons, eyesight, speed,
    /// crafting, food, morale and intelligence. Pike has 100 health, gains 7 a level, sees best
    /// with an eyesight of 6 and eats 4 a day. Shops finds the mercenaries by name, so a new name
    /// here must change there too.
    /// </summary>
    public static readonly Person[] People =
    [
        new("Mara", Weapons.Pistol, RarityType.Common, 120, 8, Focus, Stats(3, 3, 3, 3, 4, 2, 2)),
        new("Odell", Weapons.Shotgun, RarityType.Common, 150, 10, Blast, Stats(3, 2, 2, 4, 5, 3, 1)),
        new("Juno", Weapons.Assault, RarityType.Valuable, 120, 8, Focus, Stats(4, 3, 4, 2, 4, 3, 3)),
        new("Pike", Weapons.Sniper, RarityType.Valuable, 100, 7, Focus, Stats(4, 6, 2, 2, 4, 2, 4)),
        new("Bram", Weapons.Heavy, RarityType.Rare, 180, 12, Blast, Stats(6, 3, 1, 5, 6, 4, 2)),
        new("Ines", Weapons.Pistol, RarityType.Valuable, 110, 8, Focus, Stats(4, 5, 5, 2, 3, 4, 6))
        {
            Picture = "survivor/Pistol-Ines",
        },
        new("Tove", Weapons.Melee, RarityType.Common, 200, 14, Focus, Stats(5, 2, 4, 4, 5, 4, 1)),
        new("Cole", Weapons.Flamethrower, RarityType.Valuable, 150, 10, Focus, Stats(4, 2, 3, 3, 4, 3, 2)),
        new("Ruth", Weapons.Launcher, RarityType.Rare, 120, 8, Blast, Stats(5, 4, 2, 5, 4, 3, 5)),
        new("Vesna", Weapons.Sniper, RarityType.Valuable, 110, 8, Focus, Stats(5, 6, 3, 1, 4, 3, 3))
        {
            Picture = "survivor/Sniper-Vesna",
            IsMercenary = true,
        },
        new("Harlan", Weapons.Heavy, RarityType.Rare, 200, 12, Blast, Stats(7, 4, 1, 1, 6, 5, 2))
        {
            Picture = "survivor/Heavy-Harlan",
            IsMercenary = true,
        },
        new(StoreGoods.Mercenary, Weapons.Assault, RarityType.Valuable, 130, 9, Focus, Stats(5, 4, 4, 2, 4, 4, 3))
        {
            Picture = "survivor/Assault-Sabine",
            IsMercenary = true,
        },
    ];

    /// <summary>What one point of a stat adds. Food has no effect: it is what the survivor eats in a day.</summary>
    static readonly (SurvivorStatType Stat, (SurvivorStatEffectType Type, float Value)[] Effects)[] StatEffects =
    [
        (SurvivorStatType.Weapons, [(DamageBonus, 0.07f)]),
        (SurvivorStatType.Eyesight, [(AccuracyBonus, 0.01f), (CriticalHitChanceBonus, 0.005f)]),
        (SurvivorStatType.Speed, [(PositionSwitchTimeReduction, 0.04f)]),
        (SurvivorStatType.Crafting, [(BuildTimeReduction, 0.04f), (ResourceCostReduction, 0.01f)]),
        (SurvivorStatType.Food, []),
        (SurvivorStatType.Morale, [(AdrenalineGainAmountIncrease, 4), (AdrenalinePassiveAmountIncrease, 4)]),
        (SurvivorStatType.Intelligence, [(MissionSuccessBonus, 0.01f)]),
    ];

    /// <summary>
    /// The two lists run in parallel: the table at an index belongs to the rarity at the same
    /// index. Whatever is below Rare takes CommonLevels and the rest RareLevels, so the choice
    /// leans on the numeric order of the enum.
    /// </summary>
    public static SurvivorLevelPerRarityBalanceValues LevelsPerRarity()
    {
        RarityType[] rarities = [.. Enum.GetValues<RarityType>().Order()];
        return new()
        {
            rarityTypes = rarities,
            survivorLevelBalanceValuesTemplateIds =
            [
                .. rarities.Select(rarity => rarity < RarityType.Rare ? CommonLevels : RareLevels),
            ],
        };
    }

    public static void AddTo(BalanceTree tree)
    {
        // Select is lazy, so nobody is in the tree until the list below is filled from it. It may
        // be run just once, since a second pass would add each survivor again.
        var people = People.Select(person =>
            tree.Add(Id.Survivor(person.Name), new SurvivorBalanceData { balanceValues = Values(person) })
        );
        tree.Add(FixedIds.Survivors, new SurvivorSetupBalanceData { balanceValues = new() { survivor = [.. people] } });
        AddStats(tree);
        AddSkills(tree);
        AddLevels(tree);
    }

    /// <summary>
    /// The parameters share one type and callers pass them by position, so two swapped numbers
    /// would still compile.
    /// </summary>
    static IntStatValues Stats(
        int weapons,
        int eyesight,
        int speed,
        int crafting,
        int food,
        int morale,
        int intelligence
    ) =>
        new()
        {
            weapons = weapons,
            eyesight = eyesight,
            speed = speed,
            crafting = crafting,
            food = food,
            morale = morale,
            intelligence = intelligence,
        };

    /// <summary>
    /// Stats is called twice to make two objects, so the 0 for food in the weights leaves baseStats
    /// and the row alone. The times in the adrenaline comment follow from the 3000 that are missing
    /// at the start: at 40 a second they take 75 seconds, and at 40 + 60 they take 30.
    /// </summary>
    static SurvivorBalanceValues Values(Person person)
    {
        var stats = person.Stats;
        return new()
        {
            meta = new()
            {
                defaultWeaponTemplateId = Id.Weapon(person.Weapon.Name, 1).value,
                baseStats = Stats(
                    stats.weapons,
                    stats.eyesight,
                    stats.speed,
                    stats.crafting,
                    stats.food,
                    stats.morale,
                    stats.intelligence
                ),
                // People grow where they are good, and a level never makes anybody hungrier.
                statWeights = Stats(
                    stats.weapons,
                    stats.eyesight,
                    stats.speed,
                    stats.crafting,
                    0,
                    stats.morale,
                    stats.intelligence
                ),
                rarity = person.Rarity,
                isMercenary = person.IsMercenary,
                statCountPerLevel = Curve.Table(Levels + 1, _ => 1),
                basePowerRating = person.Rating,
                levelPowerRating = 6,
                equippableWeaponType = person.Weapon.Type,
                replaceCosts = 20.Gold,
            },
            session = new()
            {
                // These two are factors: 0 would mean no damage at all.
                damageBonus = 1,
                criticalHitDamageBonus = 1,
                // A fight starts with 6000, so the skill is ready after 30 to 75 seconds.
                adrenalineMax = 9000,
                adrenalineGain = 60,
                passiveAdrenalineGain = 40,
                recoveryRate = 30,
                survivorSkillId = person.Skill,
                baseHealth = person.Health,
                healthPerLevel = person.HealthPerLevel,
                hearNoiseShape = Shapes.Circle(6),
            },
            view = new() { resource = Looks.Of(ViewKind.Survivor, person.Picture) },
        };
    }

    static void AddStats(BalanceTree tree)
    {
        // Lazy as well, and run once by the list below. The row for Food still gets a template,
        // with an empty list of effects. Values count per point, so Bram's 6 points in Weapons
        // give a damage bonus of 6 * 0.07 = 0.42.
        var stats = StatEffects.Select(row =>
            tree.Add(
                Id.Of("survivorStats", $"Stat_{row.Stat}"),
                new SurvivorStatBalanceData
                {
                    survivorStatType = row.Stat,
                    survivorStats =
                    [
                        .. row.Effects.Select(effect => new SurvivorStatBalanceValues
                        {
                            survivorStatEffectType = effect.Type,
                            value = effect.Value,
                        }),
                    ],
                }
            )
        );
        tree.Add(
            FixedIds.SurvivorStats,
            new SurvivorStatsDataBalanceData { balanceValues = new() { survivorStatTemplateIds = [.. stats] } }
        );
    }

    static void AddSkills(BalanceTree tree)
    {
        // Used for the raised stat and for the skill itself, so that both run out together.
        const int FocusTicks = 240;
        // The effect lasts 30 ticks, but the change of the stat that it brings runs for 240. By
        // StatEffects, 40 more points in Weapons add 40 * 0.07 = 2.8 to the damage bonus.
        var focus = new EffectBalanceValues
        {
            duration = 30,
            shape = Shapes.Circle(0.5f),
            survivorStatModification = new()
            {
                duration = FocusTicks,
                affectsOnlyItself = true,
                survivorStatModificators = [new() { survivorStatType = SurvivorStatType.Weapons, statAdd = 40 }],
            },
            resource = Looks.Of(ViewKind.Effect, "effect/levelup"),
        };
        // Focus hangs on the moment of firing and changes the shooter alone, so its shot gets no
        // flight picture. Blast below hangs on the hit.
        var focusShot = Projectiles.Make(effects: new() { shotFiredEffectId = Effects.Add(tree, "Focus", focus) });
        AddSkill(tree, Focus, focusShot, new() { duration = FocusTicks });

        var blast = Effects.Add(tree, "Blast", Effects.Explosion(damage: 150, radius: 2.6f));
        var blastShot = Projectiles.Make(
            muzzle: "effect/muzzle",
            flight: "projectile/rocket",
            effects: new() { projectileHitEffectId = blast }
        );
        // The explosion happens where the rocket hits, so this skill needs a target to aim at,
        // unlike Focus.
        AddSkill(tree, Blast, blastShot, new() { duration = 30, needsAimTarget = true });
    }

    /// <summary>
    /// The shot's id is derived from the skill's, so each skill has a projectile of its own. The
    /// link is written into skill.view, which callers don't set, so the values must come with a
    /// view already. The shot is added first because the skill stores its id.
    /// </summary>
    static void AddSkill(BalanceTree tree, TemplateId id, ProjectileBalanceData shot, SurvivorSkillBalanceValues skill)
    {
        skill.view.projectileId = tree.Add(Id.Projectile(Id.Item(id)), shot);
        tree.Add(id, new SurvivorSkillBalanceData { balanceValues = skill });
    }

    static void AddLevels(BalanceTree tree)
    {
        tree.Add(CommonLevels, LevelTable(firstExperience: 40));
        tree.Add(RareLevels, LevelTable(firstExperience: 55));
        // A level's worth is each survivor's own levelPowerRating, so the shared table adds nothing.
        tree.Add(
            FixedIds.SurvivorLevelPowerRatings,
            new SurvivorLevelPowerRatingsBalanceData
            {
                balanceValues = new()
                {
                    powerRatings = Curve.Table(Levels + 1, _ => new SurvivorLevelPowerRatingBalanceValues()),
                },
            }
        );
        // Levels count from 0: those up to 14 give the plain reward, and from 15 on the rare one.
        // Level 29 is the last, and int.MaxValue stands as its need.
        tree.Add(
            FixedIds.PlayerLevels,
            new PlayerLevelBalanceValues { level = Curve.Table(PlayerLevels, level => new PlayerLevel
                {
                    rewardLootTableIds = [Id.Reward(level < FirstRareLevel ? "PlayerLevel" : "PlayerLevel_Rare")],
                    // The last level is the highest one, as the display says. Nobody completes it.
                    expNeededForLevelUp = level < PlayerLevels - 1 ? Curve.Grow(60, 1.25, level) : int.MaxValue,
                }) }
        );
    }

    /// <summary>
    /// The common and the rare table differ in experience alone. Food stays at 20 for each level,
    /// while the gold starts from 10 and grows by the same 1.3 as the experience. For 40 missing
    /// points the two gem fields come to 1 + 40 * 0.05 = 3.
    /// </summary>
    static SurvivorLevelBalanceValues LevelTable(int firstExperience) =>
        new() { levelValues = Curve.Table(Levels, level => new SurvivorLevelValues
            {
                expNeededForLevelUp = Curve.Grow(firstExperience, 1.3, level),
                costs = 20.Food + Curve.Grow(10.Gold, 1.3, level),
                baseGemCost = 1,
                gemCostPerExperiencePoint = 0.05f,
            }) };
}
