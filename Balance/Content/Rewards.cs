/*
 * Enters rewards in a BalanceTree, along with the bags and loot tables that they point to. AddTo
 * is the way in: it enters the bags first, then rewards that pay a fixed income, pick from a
 * weighted table or hold a single bag, and last the survivor chest with its cycle. The documents
 * are joined only by ids built from names, and the tree doesn't check that an id leads anywhere.
 * Run AddTo once per tree, because BalanceTree.Add throws on an id that is already there.
 */
using static Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.VisualLootType;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;
using Visual = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.VisualLootType;

namespace Balance;

/// <summary>Nights and missions name rewards, rewards name loot tables, and loot tables name bags.</summary>
static class Rewards
{
    public static readonly TemplateId ChestCycle = Id.Of("chestCycles", "Cycle_Default");

    public static void AddTo(BalanceTree tree)
    {
        AddBags(tree);

        AddIncome(tree, "Wood", CommonBag, 90.Wood);
        AddIncome(tree, "Stone", CommonBag, 35.Stone + 30.Wood);
        AddIncome(tree, "Scrap", ValuableBag, 12.Metal + 10.Wire + 4.Parts);
        AddIncome(tree, "Gold", ValuableBag, 25.Gold);
        AddIncome(tree, "Small", TrashBag, 15.Wood + 5.Food);
        AddIncome(tree, "PlayerLevel", RareBag, 20.Gold + 1.Gems + 40.Wood);

        // The weights of each table add up to 100, here 40 + 25 + 25 + 10, so they read as
        // percentages; raise one and lower another to keep that. A row must name a bag from
        // AddBags, since a misspelt one is entered without complaint.
        AddPick(tree, "Night", CommonBag, "ResourceBag_Common", ("Wood", 40), ("Food", 25), ("Ammo", 25), ("Stone", 10));
        AddPick(tree, "Night_First", ValuableBag, "Night", ("Wood", 30), ("Ammo", 25), ("Grenade", 20), ("Gold", 15), ("Parts", 10));
        AddPick(tree, "Consumable", ValuableBag, "Consumables", ("Grenade", 35), ("Flare", 15), ("Molotov", 20), ("Repairkit", 15), ("Flash", 10), ("Turret", 5));
        AddPick(tree, "Weapon", WeaponChestSmall, "Weapons", ("pistol_2", 30), ("shotgun_2", 25), ("assault_2", 20), ("sniper_2", 15), ("heavy_2", 10));

        // Each name needs a person in Survivors.People, because the bag of the same name comes
        // from there.
        foreach (var name in (string[])["Odell", "Juno", "Pike", "Bram"])
            AddSingleBag(tree, $"Survivor_{name}", SurvivorChestSmallBasic);
        foreach (var weapon in BetterWeapons)
            AddSingleBag(tree, Id.Item(weapon), WeaponChestMedium);
        AddSurvivorChest(tree, ("Ines", 40), ("Juno", 20), ("Pike", 20), ("Bram", 10), ("Mara", 5), ("Odell", 5));
    }

    public static TemplateId Add(BalanceTree tree, string name, RewardBalanceValues reward) =>
        tree.Add(Id.Reward(name), new RewardBalanceData { balanceValues = reward });

    public static TemplateId AddBag(BalanceTree tree, string name, RewardBagItemId item, int least = 1, int most = 1, Costs costs = default, RarityType quality = RarityType.Common) =>
        tree.Add(Id.Bag(name), new RewardBagBalanceData { balanceValues = new() { itemId = item, quality = quality, minAmount = least, maxAmount = most, costs = costs } });

    /// <summary>
    /// Range takes a start and a count: with 4 qualities it gives 2, 3 and 4, so quality 1 gets
    /// neither a bag nor a chest here. AddTo and AddBags both read this list, which keeps each
    /// chest matched to a bag.
    /// </summary>
    static IEnumerable<TemplateId> BetterWeapons =>
        from family in Weapons.Families
        from quality in Enumerable.Range(2, Weapons.Qualities - 1)
        select Id.Weapon(family.Name, quality);

    /// <summary>
    /// A type number has a meaning only within its group, because each group casts a different enum
    /// to int. Weapons and survivors set no type and are told apart by template id.
    /// </summary>
    static void AddBags(BalanceTree tree)
    {
        AddBag(tree, "Wood", Resource(ResourceType.Wood), 30, 50);
        AddBag(tree, "Food", Resource(ResourceType.Food), 8, 14);
        AddBag(tree, "Ammo", Resource(ResourceType.Ammo), 12, 20);
        AddBag(tree, "Stone", Resource(ResourceType.Stone), 10, 16);
        AddBag(tree, "Parts", Resource(ResourceType.WeaponParts), 2, 4);
        AddBag(tree, "Gold", new() { group = RewardBagItemGroup.Currency, type = (int)CurrencyType.Gold }, 8, 12);
        foreach (var kind in Consumables.Kinds)
            AddBag(tree, kind.ToString(), new() { group = RewardBagItemGroup.Consumable, type = (int)kind, templateId = Id.Consumable(kind).value });
        foreach (var weapon in BetterWeapons)
            AddBag(tree, Id.Item(weapon), new() { group = RewardBagItemGroup.Weapon, templateId = weapon.value }, quality: RarityType.Valuable);
        foreach (var person in Survivors.People)
            AddBag(tree, $"Survivor_{person.Name}", new() { group = RewardBagItemGroup.Survivor, templateId = Id.Survivor(person.Name).value }, quality: person.Rarity);

        static RewardBagItemId Resource(ResourceType type) => new() { group = RewardBagItemGroup.Resource, type = (int)type };
    }

    static void AddIncome(BalanceTree tree, string name, Visual visual, Costs income) =>
        Add(tree, name, new() { visualLootType = visual, type = RewardType.Income, income = income.AsIncome });

    /// <summary>
    /// The reward and its bag share one name, so the bag must be entered under exactly that name.
    /// </summary>
    static void AddSingleBag(BalanceTree tree, string name, Visual visual) =>
        Add(tree, name, new() { visualLootType = visual, type = RewardType.RewardBags, rewardBagTemplateIds = [Id.Bag(name)] });

    /// <summary>
    /// Enters two documents: the loot table, named after the table argument, and the reward that
    /// points to it. Night_First, for example, draws from Loot_Night.
    /// </summary>
    static void AddPick(BalanceTree tree, string name, Visual visual, string table, params (string Bag, int Weight)[] bags)
    {
        var id = Id.Of("rewardLoot", $"Loot_{table}");
        var rows = bags.Select(row => new RewardLootBalanceValues { id = Id.Bag(row.Bag), weight = row.Weight });
        tree.Add(id, new RewardLootBalanceData { balanceValues = new() { rewards = [.. rows], clientLootId = id.value } });
        Add(tree, name, new() { visualLootType = visual, type = RewardType.NRewardLootPicks, rewardLootTemplateIds = [id], pickCounts = [1] });
    }

    /// <summary>
    /// Works from the inside out, because each document holds the id of the one before: content
    /// table, chest, cycle. Two of the ids are fixed, so a tree takes only one such chest.
    /// </summary>
    static void AddSurvivorChest(BalanceTree tree, params (string Name, int Weight)[] people)
    {
        var id = Id.Of("survivorContent", "Content_Common");
        var rows = people.Select(row => new RewardLootSurvivorContentBalanceValues { id = Id.Bag($"Survivor_{row.Name}"), weight = row.Weight });
        tree.Add(id, new RewardBagSurvivorContentBalanceData { balanceValues = new() { rewards = [.. rows], clientLootId = id.value } });
        var chest = Add(tree, "SurvivorChest", new() { visualLootType = SurvivorChestMedium, type = RewardType.SurvivorChest, survivorChestRewardBagIds = [id] });
        tree.Add(ChestCycle, new ChestCycleBalanceData { balanceValues = new() { templateIds = [chest] } });
    }
}
