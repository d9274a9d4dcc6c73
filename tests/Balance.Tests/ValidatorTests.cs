/*
 * Runs Validator.Check over the shipped balance data, once untouched and once for each deliberate
 * mistake, and compares the findings by file, field and severity. Mistakes pairs a readable name
 * with the place where the error must show up and a delegate that makes the broken tree.
 * MistakeNames feeds those names to NamesFileAndField, which looks the entry up again and builds
 * its tree only then. In, Building and Whole are the three ways to write an entry, from a change
 * in one record to a change in the whole tree. The two remaining tests cover data without findings
 * and a finding that is a mere warning.
 */
namespace Balance.Tests;

public sealed class ValidatorTests
{
    /// <summary>
    /// Building hands its change the balanceValues, so a change writes tower.meta.health while the
    /// validator reports balanceValues.meta.health. This prefix supplies the part that the lambda
    /// doesn't show.
    /// </summary>
    const string Meta = "balanceValues.meta.";
    /// <summary>
    /// A level above the first, because some mistakes need a level below it: health 100 is too
    /// little only next to that level, and an upgrade that points back to Id.Building("Tower")
    /// closes a circle.
    /// </summary>
    static readonly TemplateId Tower = Id.Building("Tower", 2);
    static readonly TemplateId Main = Id.Building("MainBuilding");
    /// <summary>
    /// Has two parts: the record that is broken in its own entries, and an existing but unsuitable
    /// wave for the night of the Camo lesson.
    /// </summary>
    static readonly TemplateId Wave = Id.Of("waves", "Night_004_W2");
    /// <summary>
    /// Besides being broken itself, it serves as a valid id in the wrong place, as a ware of the
    /// weapon shop, and as the lone member of a group that has more loot than enemies.
    /// </summary>
    static readonly TemplateId Dog = Id.Unit("Dog_Default");
    static readonly TemplateId Pistol = Id.Weapon("pistol", 1);
    static readonly TemplateId Mara = Id.Survivor("Mara");

    /// <summary>
    /// File and Field say where the finding must appear, which needn't be where the change was
    /// made: too many fences are set in the Fence record but reported at the level of main building
    /// 5. Make is a delegate so that no tree is built or changed before the test asks for it.
    /// </summary>
    sealed record Mistake(string File, string Field, Func<BalanceTree> Make);

    /// <summary>
    /// Must stay below the ids above. Static fields are initialised in the order of the text, and
    /// In, Building and Whole use the ids at once to form the file names; placed higher, the
    /// dictionary would be filled with default ids. The key is also the name of the test case, so
    /// it has to be unique.
    /// </summary>
    static readonly Dictionary<string, Mistake> Mistakes = new()
    {
        ["an id that doesn't exist"] = In<WaveData>(Wave, "unitGroups[0].unitGroup", wave =>
            wave.unitGroups[0].unitGroup = Id.Of("unitGroups", "Nobody")
        ),
        ["an id of the wrong kind"] = In<UnitBalanceValues>(Dog, "weaponId", dog => dog.weaponId = Tower),
        ["a needed id left empty"] = In<UnitBalanceValues>(Dog, "weaponId", dog => dog.weaponId = default),
        ["a shop with the wrong wares"] = In<ShopBalanceData>(FixedIds.WeaponShop, "balanceValues.shopItems[1]", shop =>
            shop.balanceValues.shopItems[1] = Dog
        ),
        ["a missing record"] = In<UnitBalanceValues>(Dog, "hitbox", dog => dog.hitbox = null!),
        ["an unknown enumeration value"] = In<UnitBalanceValues>(Dog, "unitType", dog => dog.unitType = (UnitType)40),
        ["vanishing too soon"] = In<UnitBalanceValues>(Dog, "despawnTime", dog => dog.despawnTime = 4),
        ["a look outside the scheme"] = In<UnitBalanceValues>(Dog, "resource", dog => dog.resource = new("dog.png")),
        ["a requirement that can't be met"] = In<UnitBalanceValues>(
            Dog,
            "trainingConfig.requirement.requirement",
            dog => dog.trainingConfig.requirement.requirement = RequirementTypes.Day
        ),
        ["a chance above 1"] = In<WeaponBalanceValues>(Pistol, "crit.chance", pistol => pistol.crit.chance = 5),
        ["a cooldown upgraded away"] = In<WeaponBalanceValues>(Pistol, "cooldown", pistol =>
            pistol.upgradeValues.cooldown = 3
        ),
        ["a worse gun with a better rating"] = In<WeaponBalanceValues>(
            Id.Weapon("pistol", 2),
            "powerRating.weaponLevelPowerRatings[1]",
            pistol => pistol.powerRating.weaponLevelPowerRatings[1] = 29
        ),
        ["no projectile before the first upgrade"] = In<WeaponBalanceValues>(Pistol, "projectileLevelValues", pistol =>
            pistol.projectileLevelValues[0].level = 1
        ),
        ["a harmless survivor"] = In<SurvivorBalanceData>(Mara, "balanceValues.session.damageBonus", mara =>
            mara.balanceValues.session.damageBonus = 0
        ),
        ["a minimum above its maximum"] = In<RewardBagBalanceData>(Id.Bag("Wood"), "balanceValues.minAmount", bag =>
            bag.balanceValues.minAmount = 51
        ),
        ["a negative price"] = Building(Tower, Meta + "cost.currency.gold", tower =>
            tower.meta.cost.currency.gold = -1
        ),
        ["a price beyond the storage"] = Building(Tower, Meta + "cost.resource.wood", tower =>
            tower.meta.cost.resource.wood = 1450
        ),
        ["an upgrade that weakens"] = Building(Tower, Meta + "health", tower => tower.meta.health = 100),
        ["an upgrade with fewer spots"] = Building(Tower, "balanceValues.session.survivorSpots", tower =>
            tower.session.survivorSpots = []
        ),
        ["a circle of levels"] = Building(Tower, Meta + "upgradeTemplateId", tower =>
            tower.meta.upgradeTemplateId = Id.Building("Tower").value
        ),
        ["a round hit area"] = Building(Tower, "balanceValues.session.survivorSpots[0].hitbox", tower =>
            tower.session.survivorSpots[0].hitbox.shapeType = ShapeType.Circle
        ),
        ["a main building beyond repair"] = Building(Main, Meta + "buildingParts.repairable.isRepairable", main =>
            main.meta.buildingParts.repairable.isRepairable = false
        ),
        ["more fences than the board has room for"] = new(
            Id.Building("MainBuilding", 5) + ".json",
            Meta + "level",
            () =>
                Shipped.With<BuildingBalanceData>(Id.Building("Fence"), fence =>
                    fence.balanceValues.meta.maxCount[^1].maxCount = 100
                )
        ),
        ["two main buildings"] = Building(Main, Meta + "maxCount", main => main.meta.maxCount[0].maxCount = 2),
        ["a night without a wave"] = In<NightBalanceData>(Id.Night(4), "waves", night => night.waves.Clear()),
        ["a wave without an area"] = In<WaveData>(Wave, "unitGroups[0].spawnArea.assetPaths", wave =>
            wave.unitGroups[0].spawnArea.assetPaths = []
        ),
        ["more loot than enemies"] = In<UnitGroupData>(
            Id.Of("unitGroups", "Night_001_W2_G1"),
            "unitTemplateIds",
            group => group.unitTemplateIds = [Dog]
        ),
        ["the lesson without its Camo"] = In<NightBalanceData>(FixedIds.CamouflageLessonNight, "waves[0].wave", night =>
            night.waves[0].wave = Wave
        ),
        ["an angle step that leaves a gap"] = In<MiscBalanceValues>(
            FixedIds.Misc,
            "pathfinding.unitSpawnDistanceAngleStep",
            misc => misc.pathfinding.unitSpawnDistanceAngleStep = 7
        ),
        ["a price table that starts late"] = In<MiscBalanceValues>(
            FixedIds.Misc,
            "rushBuildings.rushBuildingCosts",
            misc => misc.rushBuildings.rushBuildingCosts[0].timeToFinish = 60
        ),
        ["a key without text"] = In<NightBalanceData>(Id.Night(4), "nightDetails.comment", night =>
            night.nightDetails.comment = "unwritten"
        ),
        ["a building without a name"] = Whole(Tower + ".json", "id", tree => tree.Texts.Remove(Tower.value)),
        ["a document that the code needs"] = Whole(FixedIds.Raid + ".json", "id", tree => tree.Remove(FixedIds.Raid)),
        ["a tower inside the house"] = Whole(TreeWriter.VillageFile, "building.buildings[Building #2].position", tree =>
            tree.NewAccount.Buildings[new(2)].position = new(18, 18)
        ),
    };

    /// <summary>
    /// Passes on the names alone, as xUnit can serialise a string and list every mistake as a case
    /// of its own, which it couldn't do with a record that holds a delegate.
    /// </summary>
    public static TheoryData<string> MistakeNames => [.. Mistakes.Keys];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheShippedDataHaveNeitherErrorNorWarning(bool withTutorialNight)
    {
        var tree = Shipped.Tree;
        // Has to come before the check, since the validator also reports on the village of the new
        // account, as the entry with the tower inside the house shows.
        tree.NewAccount = NewAccount.Make(tree, withTutorialNight);

        // Warnings count here too, so a shipped document that nothing refers to fails this test as
        // well.
        Assert.Empty(Validator.Check(tree));
    }

    [Theory]
    [MemberData(nameof(MistakeNames))]
    public void NamesFileAndField(string name)
    {
        var mistake = Mistakes[name];

        // Warnings are dropped first: a mistake that is reported as a mere warning makes the test
        // fail.
        var errors = Validator.Check(mistake.Make()).Where(finding => !finding.IsWarning);

        // Looks for the expected pair among the errors and allows others beside it, because one
        // change can break several rules at once.
        Assert.Contains((mistake.File, mistake.Field), errors.Select(error => (error.File, error.Field)));
    }

    [Fact]
    public void OnlyWarnsOfADocumentThatNothingNames()
    {
        var tree = Shipped.Tree;
        // The record is added under a new id and no other record is made to refer to it, which is
        // the sole thing wrong with this tree.
        tree.Add(Id.Of("spawnAreas", "Area_Forgotten"), new SpawningAreaData());

        // Single also proves that the rest of the tree adds no finding of its own.
        var finding = Assert.Single(Validator.Check(tree));

        Assert.Equal(("json/spawnAreas/Area_Forgotten.json", true), (finding.File, finding.IsWarning));
    }

    /// <summary>
    /// The type argument has to match the record behind the id, as the change works on its fields.
    /// The extension is added here, so callers pass the bare id.
    /// </summary>
    static Mistake In<T>(TemplateId id, string field, Action<T> change)
        where T : IdData => new(id + ".json", field, () => Shipped.With(id, change));

    /// <summary>
    /// Saves the entries from writing balanceValues in each change, but leaves the field as it is
    /// given; it must still be the full path.
    /// </summary>
    static Mistake Building(TemplateId id, string field, Action<BuildingBalanceValues> change) =>
        In<BuildingBalanceData>(id, field, building => change(building.balanceValues));

    /// <summary>
    /// For changes that no single record holds, such as a removed text, a removed document or a
    /// moved building. Unlike In it takes the file name as it is, so the caller adds the extension.
    /// </summary>
    static Mistake Whole(string file, string field, Action<BalanceTree> change) => new(file, field, () =>
        {
            // Kept in a local so that the tree that is changed is the very one that is returned.
            var tree = Shipped.Tree;
            change(tree);
            return tree;
        });
}
