/*
 * Fills the balance tree with bags, loot tables and the rewards that hand them out. A reward pays
 * a fixed income, opens named bags, draws from weighted tables, or leads to one of several other
 * rewards by the level of the farmhouse. These parts point to each other by ids built from names,
 * so a name has to be spelled alike where it is added and where it is used. AddTo runs it all,
 * bags first, because AddCase looks them up in the tree. Other content, such as the seasons, adds
 * its own rewards through the public helpers afterwards.
 */
using static Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.VisualLootType;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;
using Visual = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.VisualLootType;

namespace Balance;

/// <summary>Nights and missions name rewards, rewards name loot tables, and loot tables name bags.</summary>
static class Rewards
{
    /// <summary>The level of the farmhouse from which on gifts grow with it.</summary>
    const int FirstRichLevel = 3;

    /// <summary>Small ones are one size, and each level from the first rich one on is another.</summary>
    const int FarmhouseSizes = 4;

    /// <summary>
    /// The weapons have to be in the tree before this runs, because the prizes of the nights are
    /// looked up there and a weapon that is not found gets no reward.
    /// </summary>
    public static void AddTo(BalanceTree tree)
    {
        // Has to come before the cases: AddCase asks the tree for a bag of each size and quietly
        // keeps the plain name where it finds none, so a later call would leave every farmhouse
        // with the small bags.
        AddBags(tree);

        // The four amounts are for everyone, then from farmhouse level 3, 4 and 5 on. The call
        // adds Wood_1 to Wood_4, and a reward named Wood that leads to one of them.
        AddGrowing(tree, "Wood", CommonBag, 90.Wood, 220.Wood, 320.Wood, 450.Wood);
        AddGrowing(
            tree,
            "Stone",
            CommonBag,
            35.Stone + 30.Wood,
            90.Stone + 60.Wood,
            130.Stone + 90.Wood,
            190.Stone + 120.Wood
        );
        AddGrowing(
            tree,
            "Scrap",
            ValuableBag,
            12.Metal + 10.Wire + 4.Parts,
            18.Metal + 15.Wire + 8.Parts,
            25.Metal + 20.Wire + 14.Parts,
            35.Metal + 28.Wire + 22.Parts
        );
        AddGrowing(tree, "Gold", ValuableBag, 25.Gold, 40.Gold, 55.Gold, 75.Gold);
        // AddIncome makes a single reward without tiers, so the 5 gems stay 5 at every level of
        // the farmhouse.
        AddIncome(tree, "Gems", RareBag, 5.Gems);
        // A mission that fails brings these. No success brings less wood, if it brings any.
        AddIncome(tree, "Small", TrashBag, 10.Wood + 5.Food);
        AddIncome(tree, "Medium", CommonBag, 20.Wood + 10.Food);
        AddGrowing(
            tree,
            "Salvage",
            ValuableBag,
            60.Wood + 20.Stone + 15.Ammo,
            120.Wood + 50.Stone + 50.Ammo,
            180.Wood + 80.Stone + 80.Ammo,
            270.Wood + 120.Stone + 120.Ammo
        );
        AddIncome(tree, "PlayerLevel", RareBag, 20.Gold + 1.Gems + 20.Stone);
        AddIncome(tree, "PlayerLevel_Rare", EpicBag, 20.Gold + 5.Gems + 20.Stone);

        // The reward is called Night, but its tables are Loot_ResourceBag_Common,
        // Loot_ResourceBag_Common_2 and so on. The tables that start with Loot_Night belong to
        // Night_First below, so take care not to mix them up.
        AddCase(
            tree,
            "Night",
            CommonBag,
            "ResourceBag_Common",
            picks: 1,
            ("Wood", 40),
            ("Food", 25),
            ("Ammo", 25),
            ("Stone", 10)
        );
        // AddBags makes grenades in one size, so all four tables hold the plain Grenade bag, while
        // the other rows turn into Wood_2, Ammo_2 and the like as the farmhouse grows.
        AddCase(
            tree,
            "Night_First",
            ValuableBag,
            "Night",
            picks: 1,
            ("Wood", 30),
            ("Ammo", 25),
            ("Grenade", 20),
            ("Gold", 15),
            ("Parts", 10)
        );
        AddIncome(tree, "Night_Grim", RareBag, 30.Gold + 10.Parts + 8.Metal + 6.Wire);
        AddIncome(tree, "Night_Nightmare", EpicBag, 60.Gold + 3.Gems + 20.Parts + 15.Metal + 12.Wire);
        // One table serves all levels here, because these bags have no sizes to choose from.
        AddPick(
            tree,
            "Consumable",
            ValuableBag,
            "Consumables",
            [("Grenade", 35), ("Flare", 15), ("Molotov", 20), ("Repairkit", 15), ("Flash", 10), ("Turret", 5)]
        );
        // Has to follow the AddPick above, since it reads the table Loot_Consumables and extends
        // the reward Consumable, both of which that call adds.
        AddFilmBonus(tree, "Consumable", "Consumables");
        // Weights count against the sum of the rows that are open, not against 100. Qualities 2
        // and 3 add up to 147, quality 4 raises that to 220 and quality 5 to 246, so a pistol_2
        // falls from 30 in 147 to 30 in 246 as the farmhouse grows.
        AddPick(
            tree,
            "Weapon",
            WeaponChestSmall,
            "Weapons",
            [
                ("pistol_2", 30),
                ("shotgun_2", 25),
                ("assault_2", 20),
                ("sniper_2", 15),
                ("heavy_2", 10),
                ("melee_2", 15),
                ("flamethrower_2", 8),
                ("launcher_2", 6),
                ("assault_3", 5),
                ("sniper_3", 4),
                ("heavy_3", 3),
                ("melee_3", 3),
                ("flamethrower_3", 2),
                ("launcher_3", 1),
                // These lie in the chests of larger farmhouses only.
                ("pistol_4", 20),
                ("shotgun_4", 20),
                ("melee_4", 15),
                ("flamethrower_4", 10),
                ("launcher_4", 8),
                ("melee_5", 12),
                ("flamethrower_5", 8),
                ("launcher_5", 6),
            ]
        );

        // Mara gets no reward of this kind, yet can still come out of the survivor chest below,
        // which names its people itself.
        foreach (var person in Survivors.People.Where(person => !person.IsMercenary && person.Name != "Mara"))
        {
            // Bag and reward carry the same name under different kinds of id. AddSingleBag relies
            // on that to find the bag.
            AddSurvivorBag(tree, $"Survivor_{person.Name}", Id.Survivor(person.Name), person.Rarity);
            AddSingleBag(tree, $"Survivor_{person.Name}", SurvivorChestSmallBasic);
        }
        // Only prizes that are weapons in the tree pass. Their names must match the bags from
        // AddBags, which are named after the weapon's item.
        foreach (
            var weapon in NightComposer.Prizes.Values.Where(prize => tree.Find(Id.Of("weapons", prize)) is not null)
        )
            AddSingleBag(tree, weapon, WeaponChestMedium);
        AddDismantledWeapons(tree);
        // Nights and missions have brought the last five long before, and who buys a chest hopes for a new face.
        AddSurvivorChest(
            tree,
            ("Ines", 40),
            ("Tove", 15),
            ("Cole", 10),
            ("Ruth", 5),
            ("Juno", 2),
            ("Pike", 2),
            ("Bram", 2),
            ("Mara", 2),
            ("Odell", 2)
        );
    }

    /// <summary>
    /// Callers give the bare name and Id.Reward makes the id, so anyone who knows the name can
    /// refer to the reward without holding the returned id.
    /// </summary>
    public static TemplateId Add(BalanceTree tree, string name, RewardBalanceValues reward) =>
        tree.Add(Id.Reward(name), new RewardBalanceData { balanceValues = reward });

    /// <summary>
    /// With the defaults a bag holds exactly one item, which suits gear and weapons; resources and
    /// gold pass a range.
    /// </summary>
    public static TemplateId AddBag(
        BalanceTree tree,
        string name,
        RewardBagItemId item,
        int least = 1,
        int most = 1,
        Costs costs = default,
        RarityType quality = RarityType.Common
    ) =>
        tree.Add(
            Id.Bag(name),
            new RewardBagBalanceData
            {
                balanceValues = new()
                {
                    itemId = item,
                    quality = quality,
                    minAmount = least,
                    maxAmount = most,
                    costs = costs,
                },
            }
        );

    static void AddBags(BalanceTree tree)
    {
        // The pairs follow the order of the farmhouse tiers: 12 to 20 wood in the bag Wood, 60 to
        // 90 in Wood_2, up to 130 to 190 in Wood_4. With fewer pairs, the sizes left out would
        // fall back to the smallest bag in AddCase.
        AddSizes(tree, "Wood", Resource(ResourceType.Wood), (12, 20), (60, 90), (90, 130), (130, 190));
        AddSizes(tree, "Food", Resource(ResourceType.Food), (4, 8), (25, 40), (40, 60), (60, 90));
        AddSizes(tree, "Ammo", Resource(ResourceType.Ammo), (3, 6), (15, 25), (25, 35), (35, 50));
        AddSizes(tree, "Stone", Resource(ResourceType.Stone), (4, 6), (30, 45), (45, 65), (65, 95));
        AddSizes(tree, "Parts", Resource(ResourceType.WeaponParts), (2, 4), (5, 8), (8, 12), (12, 18));
        AddSizes(tree, "Gold", Gold, (8, 12), (12, 18), (18, 26), (26, 38));
        foreach (var kind in Consumables.Kinds)
            AddBag(tree, kind.ToString(), Gear(kind));
        foreach (var family in Weapons.Families)
        {
            // Starts at 2, so weapons of the first quality have no bag and cannot be named in a
            // table.
            for (var quality = 2; quality <= Weapons.Qualities; quality++)
            {
                var weapon = Id.Weapon(family.Name, quality);
                var bag = AddBag(
                    tree,
                    Id.Item(weapon),
                    new() { group = RewardBagItemGroup.Weapon, templateId = weapon.value },
                    quality: RarityType.Valuable
                );
                // Set on the stored data afterwards, as AddBag has no parameter for it. Qualities
                // 2 and 3 are open to all, quality 4 needs a farmhouse of level 4 and quality 5
                // one of level 5.
                tree.Get<RewardBagBalanceData>(bag).balanceValues.mainBuildingLevelRequirement =
                    quality < 4 ? 0 : quality;
            }
        }
    }

    /// <summary>
    /// Adds a bag for small farmhouses, and a larger one for each of their later levels. Otherwise the prize of a late
    /// night would be what the village makes in a few seconds.
    /// </summary>
    static void AddSizes(BalanceTree tree, string name, RewardBagItemId item, params (int Least, int Most)[] amounts)
    {
        foreach (var (size, (least, most)) in amounts.Index())
            AddBag(tree, OfSize(name, size), item, least, most);
    }

    /// <summary>
    /// Sizes count from 0: size 0 of Wood is Wood and size 1 is Wood_2. The first has no suffix, so
    /// a table that ignores sizes can use the plain name. Rewards differ: there the first is
    /// Name_1, and the plain name is the one with the tiers.
    /// </summary>
    static string OfSize(string name, int size) => size == 0 ? name : $"{name}_{size + 1}";

    /// <summary>
    /// The format has to match the name that AddDismantledWeapons builds, with two digits at least:
    /// level 7 gives Dismantled_07.
    /// </summary>
    public static TemplateId OfDismantledWeapon(int level) => Id.Reward($"Dismantled_{level:00}");

    /// <summary>
    /// Adds a reward for a dismantled weapon of each level. It gives about as many parts as the weapon's last upgrade
    /// took.
    /// </summary>
    static void AddDismantledWeapons(BalanceTree tree)
    {
        // Both ends of the range grow by the same factor, 28 percent a level, so the spread keeps
        // its proportion. The exponent is level - 1, which leaves level 1 at the base of 2 to 4
        // parts.
        const double Growth = 1.28;
        for (var level = 1; level <= Weapons.TopLevel; level++)
        {
            var name = $"Dismantled_{level:00}";
            AddBag(
                tree,
                name,
                Resource(ResourceType.WeaponParts),
                Curve.GrowFinely(2, Growth, level - 1),
                Curve.GrowFinely(4, Growth, level - 1)
            );
            AddSingleBag(tree, name, CommonBag);
        }
    }

    public static RewardBagItemId Gold => new() { group = RewardBagItemGroup.Currency, type = (int)CurrencyType.Gold };

    public static RewardBagItemId Resource(ResourceType type) =>
        new() { group = RewardBagItemGroup.Resource, type = (int)type };

    public static RewardBagItemId Gear(ConsumableClass kind) =>
        new()
        {
            group = RewardBagItemGroup.Consumable,
            type = (int)kind,
            templateId = Id.Consumable(kind).value,
        };

    /// <summary>The amount is the experience that a survivor gets who is already there.</summary>
    static TemplateId AddSurvivorBag(BalanceTree tree, string name, TemplateId content, RarityType quality) =>
        AddBag(
            tree,
            name,
            new() { group = RewardBagItemGroup.Survivor, templateId = content.value },
            40,
            60,
            quality: quality
        );

    static void AddIncome(BalanceTree tree, string name, Visual visual, Costs income) =>
        Add(
            tree,
            name,
            new()
            {
                visualLootType = visual,
                type = RewardType.Income,
                income = income.AsIncome,
            }
        );

    /// <summary>A large farmhouse makes more in a day, so each of its levels brings more too.</summary>
    static void AddGrowing(BalanceTree tree, string name, Visual visual, params Costs[] incomes)
    {
        // The numbered rewards are named as AddTiers expects them, from 1 on without a gap.
        for (var i = 0; i < incomes.Length; i++)
            AddIncome(tree, $"{name}_{i + 1}", visual, incomes[i]);
        AddTiers(tree, name, visual, incomes.Length);
    }

    /// <summary>Joins the rewards <c>Name_1</c>, <c>Name_2</c> and so on to one that grows with the farmhouse.</summary>
    static void AddTiers(BalanceTree tree, string name, Visual visual, int count) =>
        Add(
            tree,
            name,
            new()
            {
                visualLootType = visual,
                type = RewardType.RewardTiers,
                rewardTiers = Tiers(count, i => Id.Reward($"{name}_{i + 1}")),
            }
        );

    /// <summary>The first tier is for all, the others for one more level of the farmhouse each.</summary>
    public static RewardTier[] Tiers(int count, Func<int, TemplateId> reward) =>
        Curve.Table(count, i => new RewardTier
        {
            requirement = i == 0 ? Needs.Nothing : Needs.MainBuilding(FirstRichLevel + i - 1),
            rewardTemplateId = reward(i),
        });

    /// <summary>
    /// Only builds the bag's id from the reward's own name, so a bag of that name has to be added
    /// as well.
    /// </summary>
    static void AddSingleBag(BalanceTree tree, string name, Visual visual) =>
        Add(
            tree,
            name,
            new()
            {
                visualLootType = visual,
                type = RewardType.RewardBags,
                rewardBagTemplateIds = [Id.Bag(name)],
            }
        );

    /// <summary>Adds a case of so many finds. Each level of the farmhouse draws from a table with bags of its size.</summary>
    public static void AddCase(
        BalanceTree tree,
        string name,
        Visual visual,
        string table,
        int picks,
        params (string Bag, int Weight)[] bags
    )
    {
        for (var size = 0; size < FarmhouseSizes; size++)
        {
            // The names are worked out when AddPick's argument is built below, still in the same
            // round. That matters because the query reads the loop's own size variable, which
            // moves on afterwards.
            var sized = bags.Select(row =>
                tree.Find(Id.Bag(OfSize(row.Bag, size))) is null ? row : (OfSize(row.Bag, size), row.Weight)
            );
            AddPick(tree, $"{name}_{size + 1}", visual, OfSize(table, size), [.. sized], picks);
        }
        AddTiers(tree, name, visual, FarmhouseSizes);
    }

    public static void AddPick(
        BalanceTree tree,
        string name,
        Visual visual,
        string table,
        (string Bag, int Weight)[] bags,
        int picks = 1
    )
    {
        // The table is named apart from the reward, so each call needs a table name of its own as
        // well as a reward name.
        var id = Id.Of("rewardLoot", $"Loot_{table}");
        var rows = bags.Select(row => new RewardLootBalanceValues { id = Id.Bag(row.Bag), weight = row.Weight });
        tree.Add(id, new RewardLootBalanceData { balanceValues = new() { rewards = [.. rows] } });
        Add(
            tree,
            name,
            new()
            {
                visualLootType = visual,
                type = RewardType.NRewardLootPicks,
                rewardLootTemplateIds = [id],
                pickCounts = [picks],
            }
        );
    }

    /// <summary>
    /// Adds what a film brings. Whoever has watched it draws once more from the reward's table.
    /// </summary>
    static void AddFilmBonus(BalanceTree tree, string name, string table)
    {
        // The film's table takes over the rows of the usual one, so a change to the odds there
        // holds for both. What sets it apart is adReward.
        var id = Id.Of("rewardLoot", $"Loot_{table}_Film");
        tree.Add(
            id,
            new RewardLootBalanceData
            {
                balanceValues = new()
                {
                    rewards = tree.Get<RewardLootBalanceData>(
                        Id.Of("rewardLoot", $"Loot_{table}")
                    ).balanceValues.rewards,
                    adReward = true,
                },
            }
        );
        // Changes the stored reward in place. The two lists belong together by position, so each
        // gets one entry: the counts go from [1] to [1, 1], the second for the film.
        var reward = tree.Get<RewardBalanceData>(Id.Reward(name)).balanceValues;
        (reward.rewardLootTemplateIds, reward.pickCounts) = (
            [.. reward.rewardLootTemplateIds, id],
            [.. reward.pickCounts, 1]
        );
    }

    static void AddSurvivorChest(BalanceTree tree, params (string Name, int Weight)[] people)
    {
        // The chest's bag points to this list of people, where other survivor bags point to one
        // person. The weights add up to 80, so Ines has half of them and each of the last five 2
        // in 80.
        var id = Id.Of("rewardBagSurvivorContent", "Content_Common");
        var rows = people.Select(row => new RewardLootSurvivorContentBalanceValues
        {
            id = Id.Survivor(row.Name),
            weight = row.Weight,
        });
        tree.Add(id, new RewardBagSurvivorContentBalanceData { balanceValues = new() { rewards = [.. rows] } });
        var bag = AddSurvivorBag(tree, "SurvivorChest", id, RarityType.Rare);
        Add(
            tree,
            "SurvivorChest",
            new()
            {
                visualLootType = SurvivorChestMedium,
                type = RewardType.SurvivorChest,
                survivorChestRewardBagIds = [bag],
            }
        );
    }
}
