/*
 * Fills the balance tree with shops and the goods that they list. AddTo is the entry point: each
 * helper for a good puts its templates into the tree and hands back an id, and the caller gathers
 * these ids into a shop or a list. A call's arguments run first, so goods are in the tree before
 * the shop that names them. Workers and shields are priced on a reward bag and crates on the tier
 * of a reward, while mercenaries and gold packages hold their costs themselves.
 */
namespace Balance;

/// <summary>What gold and gems buy. The shops of buildings, weapons and units stand with their goods.</summary>
static class Shops
{
    /// <summary>
    /// Shield times are counted in seconds, so 7 * Day comes out as 604800.
    /// </summary>
    const int Hour = 3600;
    const int Day = 24 * Hour;

    public static void AddTo(BalanceTree tree)
    {
        // The number is that of the worker the purchase brings. AddWorker asks for number - 1
        // workers, so these two need 2 and 3.
        AddShop(tree, FixedIds.VillageWorkersShop, [AddWorker(tree, 3, 60.Gold), AddWorker(tree, 4, 200.Gold)]);
        // Each cooldown is longer than the shield it follows. Among the three that last whole
        // days, a longer one is cheaper by the day: 8 gems for one day, 7.5 a day for two and
        // about 6.4 a day for seven.
        AddShop(
            tree,
            FixedIds.ShieldShop,
            [
                AddShield(tree, "Guard_2h", 2.Gems, lasts: 2 * Hour, cooldown: Day, onlyGuard: true),
                AddShield(tree, "Shield_1d", 8.Gems, lasts: Day, cooldown: 2 * Day),
                AddShield(tree, "Shield_2d", 15.Gems, lasts: 2 * Day, cooldown: 5 * Day),
                AddShield(tree, "Shield_7d", 45.Gems, lasts: 7 * Day, cooldown: 21 * Day),
            ]
        );
        // A term reads player level, mercenary level, price: Vesna is level 3 for 150 gold from
        // player level 1, and level 6 for 260 gold from player level 8. The names must be those of
        // people in Survivors.People, because AddMercenary builds the survivor's id from them.
        AddShop(
            tree,
            FixedIds.MercenaryShop,
            [
                AddMercenary(
                    tree,
                    "Vesna",
                    (1, 3, 150.Gold),
                    (8, 6, 260.Gold),
                    (14, 8, 400.Gold),
                    (18, 10, 550.Gold),
                    (21, 12, 700.Gold),
                    (24, 14, 900.Gold)
                ),
                AddMercenary(
                    tree,
                    "Harlan",
                    (1, 5, 300.Gold),
                    (8, 8, 450.Gold),
                    (16, 10, 650.Gold),
                    (20, 12, 850.Gold),
                    (23, 14, 1100.Gold)
                ),
                // The membership pays for this one.
                AddMercenary(
                    tree,
                    StoreGoods.Mercenary,
                    (1, 4, Costs.Empty),
                    (8, 7, Costs.Empty),
                    (15, 9, Costs.Empty),
                    (19, 11, Costs.Empty),
                    (22, 13, Costs.Empty)
                ),
            ]
        );

        // The first string names the crate's own templates, and the second names the reward
        // inside, which AddCrate looks up with Id.Reward.
        TemplateId[] crates =
        [
            AddCrate(tree, "Survivor", "SurvivorChest", 20.Gems, ShopMenuSubCategory.SurvivorChest, RarityType.Rare),
            AddCrate(tree, "Weapon", "Weapon", 80.Gold, ShopMenuSubCategory.WeaponCrate, RarityType.Valuable),
            AddCrate(tree, "Resource", "Stone", 15.Gold, ShopMenuSubCategory.ResourceBag, RarityType.Common),
        ];
        // Crates are listed in this table and not through AddShop, so a new crate has to join the
        // array above to be listed.
        tree.Add(
            FixedIds.ShopLootCratesLevels,
            new ShopLootCratesLevelsData { balanceValues = new() { shopLootCrateIds = crates } }
        );

        // The treasure page lists StoreGoods.OnSale, whose ids are made from names. The goods
        // behind those ids come from StoreGoods.AddTo, so dropping that call would leave the page
        // with ids of goods that were never added here.
        DailySale.AddTo(tree);
        StoreGoods.AddTo(tree);
        Promotions.AddTo(tree);
        AddTreasure(tree);
    }

    /// <summary>
    /// Copies the ids in the order given. A lazy sequence is run here, once.
    /// </summary>
    public static void AddShop(BalanceTree tree, TemplateId id, IEnumerable<TemplateId> items) =>
        tree.Add(id, new ShopBalanceData { balanceValues = new() { shopItems = [.. items] } });

    /// <summary>
    /// StoreGoods uses this too, for the mercenary that the membership brings. An id made in
    /// another way there would miss the entry that AddMercenary adds.
    /// </summary>
    public static TemplateId MercenaryId(string name) => Id.Of("mercenaries", $"Mercenary_{name}");

    /// <summary>The player's level decides which of the terms hold.</summary>
    static TemplateId AddMercenary(
        BalanceTree tree,
        string name,
        params (int PlayerLevel, int Level, Costs Price)[] terms
    ) =>
        tree.Add(
            MercenaryId(name),
            new MercenaryBalanceData
            {
                mercenary = Id.Survivor(name),
                balanceValues = new()
                {
                    meta = new()
                    {
                        mercenaryLevels =
                        [
                            .. terms.Select(term => new MercenaryLevelBalanceValues
                            {
                                playerRank = term.PlayerLevel,
                                level = new() { level = term.Level },
                                costs = term.Price.currency,
                            }),
                        ],
                    },
                },
            }
        );

    static TemplateId AddWorker(BalanceTree tree, int number, Costs price)
    {
        // The price stands on the bag. The unlock below holds just the condition and the link to
        // this bag.
        var bag = Rewards.AddBag(
            tree,
            $"Worker_{number}",
            new() { group = RewardBagItemGroup.VillageWorker },
            costs: price
        );
        // For Workers_4 requiredWorkers is 3, so the fourth worker builds on the third.
        return tree.Add(
            Id.Of("villageWorkers", $"Workers_{number}"),
            new VillageWorkersUnlockBalanceData
            {
                balanceValues = new() { requiredWorkers = number - 1, rewardBagTemplateId = bag },
            }
        );
    }

    static TemplateId AddShield(
        BalanceTree tree,
        string name,
        Costs price,
        int lasts,
        int cooldown,
        bool onlyGuard = false
    )
    {
        // Bag and shield point at each other, so the id is made before either is added: the bag
        // needs it as its content, and the shield then needs the id of the bag.
        var id = Id.Of("shields", name);
        var bag = Rewards.AddBag(
            tree,
            name,
            new() { group = RewardBagItemGroup.VillageShield, templateId = id.value },
            costs: price
        );
        return tree.Add(
            id,
            new ShieldBalanceData
            {
                balanceValues = new()
                {
                    rewardBagTemplateId = bag,
                    shieldDurationSeconds = lasts,
                    shieldCooldownSeconds = cooldown,
                    onlyGuard = onlyGuard,
                },
            }
        );
    }

    /// <summary>A crate has no price of its own: the tier of its reward has.</summary>
    static TemplateId AddCrate(
        BalanceTree tree,
        string name,
        string content,
        Costs price,
        ShopMenuSubCategory shelf,
        RarityType rarity
    )
    {
        // This reward wraps the real one in a single tier, which gives the price a place to stand.
        // The shelf also picks the look, and a shelf without a case of its own, such as
        // ResourceBag, gets the common bag.
        var reward = Rewards.Add(
            tree,
            $"Crate_{name}",
            new()
            {
                visualLootType = shelf switch
                {
                    ShopMenuSubCategory.SurvivorChest => RewardBalanceValues.VisualLootType.SurvivorChestMedium,
                    ShopMenuSubCategory.WeaponCrate => RewardBalanceValues.VisualLootType.WeaponChestSmall,
                    _ => RewardBalanceValues.VisualLootType.CommonBag,
                },
                type = RewardBalanceValues.Type.RewardTiers,
                rewardTiers =
                [
                    new()
                    {
                        requirement = Needs.Nothing,
                        rewardTemplateId = Id.Reward(content),
                        costs = price,
                    },
                ],
            }
        );
        return tree.Add(
            Id.Of("shopLootCrates", $"Crate_{name}"),
            new ShopLootCrateData
            {
                balanceValues = new()
                {
                    rarity = rarity,
                    rewardTemplateId = reward,
                    subCategory = shelf,
                },
            }
        );
    }

    /// <summary>The treasure page: gems for money where there is a store, and gold for gems.</summary>
    static void AddTreasure(BalanceTree tree)
    {
        // The order counts, because the tier with index n takes the first n + 1. Tier 0 shows
        // Gold_Small alone, and from tier 1 on both are shown, since Take simply stops at the end
        // of the array. The packages are added once, before the loop, and the tiers share their
        // ids.
        TemplateId[] packages =
        [
            AddGoldPackage(tree, "Gold_Small", 100, 10.Gems),
            AddGoldPackage(tree, "Gold_Big", 600, 50.Gems),
        ];
        // Newcomers could never pay for the chest.
        foreach (var (tier, id) in FixedIds.CurrencyShopTiers.Index())
            tree.Add(
                id,
                new CurrencyShopSetupBalanceData
                {
                    balanceValues = new()
                    {
                        shopItems =
                        [
                            .. StoreGoods.OnSale,
                            .. packages
                                .Take(tier + 1)
                                .Select(package => new CurrencyShopItemConfig
                                {
                                    shopItemType = CurrencyShopItemType.VirtualGoodItem,
                                    templateId = package,
                                }),
                        ],
                    },
                }
            );
    }

    /// <summary>
    /// The id serves as the title id as well, and the picture follows from the name, so a renamed
    /// package asks for another title and picture. The small package gives 10 gold for a gem and
    /// the big one 12.
    /// </summary>
    static TemplateId AddGoldPackage(BalanceTree tree, string name, int gold, Costs price)
    {
        var id = Id.Of("goldPackages", name);
        return tree.Add(
            id,
            new GoldPackageBalanceData
            {
                balanceValues = new()
                {
                    meta = new()
                    {
                        amount = gold,
                        costs = price,
                        titleId = id.value,
                        visualizationId = StoreGoods.PictureOf(name),
                    },
                },
            }
        );
    }
}
