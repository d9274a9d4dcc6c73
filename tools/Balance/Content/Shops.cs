namespace Balance;

/// <summary>What gold, gems and money buy. The shops of buildings, weapons and units stand with their goods.</summary>
static class Shops
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    public static readonly TemplateId[] Portraits = Curve.Table(4, i => Id.Of("portraits", $"Portrait_{i + 1}"));
    public static readonly TemplateId[] Emojis =
    [
        .. ((string[])["Hello", "Thanks", "Help", "Win"]).Select(name => Id.Of("emojis", $"Emoji_{name}")),
    ];

    public static void AddTo(BalanceTree tree)
    {
        AddShop(tree, FixedIds.VillageWorkersShop, [AddWorker(tree, 3, 60.Gold), AddWorker(tree, 4, 200.Gold)]);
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
        AddShop(tree, FixedIds.PortraitShop, Portraits.Select(id => tree.Add(id, new PlayerPortraitBalanceData())));
        AddShop(tree, FixedIds.EmojiShop, Emojis.Select(id => tree.Add(id, new EmojiBalanceData())));
        AddShop(tree, FixedIds.MercenaryShop, []);
        AddShop(tree, FixedIds.MembershipShop, []);

        TemplateId[] crates =
        [
            AddCrate(tree, "Survivor", "SurvivorChest", 20.Gems, ShopMenuSubCategory.SurvivorChest, RarityType.Rare),
            AddCrate(tree, "Resource", "Stone", 15.Gold, ShopMenuSubCategory.ResourceBag, RarityType.Common),
        ];
        tree.Add(
            FixedIds.ShopLootCratesLevels,
            new ShopLootCratesLevelsData { balanceValues = new() { shopLootCrateIds = crates } }
        );

        TemplateId[] offers =
        [
            AddOffer(tree, 1, "Consumable", ShopMenuSubCategory.Consumable),
            AddOffer(tree, 2, "Wood", ShopMenuSubCategory.ResourceBag),
        ];
        tree.Add(
            FixedIds.DailyOffers,
            new DailyOffersBalanceData { balanceValues = new() { slotTemplateIds = offers } }
        );

        AddStore(tree);
    }

    public static void AddShop(BalanceTree tree, TemplateId id, IEnumerable<TemplateId> items) =>
        tree.Add(id, new ShopBalanceData { balanceValues = new() { shopItems = [.. items] } });

    static TemplateId AddWorker(BalanceTree tree, int number, Costs price)
    {
        var bag = Rewards.AddBag(
            tree,
            $"Worker_{number}",
            new() { group = RewardBagItemGroup.VillageWorker },
            costs: price
        );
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
                    shieldTemplateId = id,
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
        var reward = Rewards.Add(
            tree,
            $"Crate_{name}",
            new()
            {
                visualLootType =
                    shelf == ShopMenuSubCategory.SurvivorChest
                        ? RewardBalanceValues.VisualLootType.SurvivorChestMedium
                        : RewardBalanceValues.VisualLootType.CommonBag,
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

    static TemplateId AddOffer(BalanceTree tree, int number, string reward, ShopMenuSubCategory shelf) =>
        tree.Add(
            Id.Of("dailyOffers", $"Offer_{number}"),
            new DailyOfferSlotBalanceData
            {
                balanceValues = new()
                {
                    seed = $"offer{number}",
                    intervalUtcSeconds = Day,
                    rewardId = Id.Reward(reward),
                    subCategory = shelf,
                },
            }
        );

    static void AddStore(BalanceTree tree)
    {
        // "adremover" or "goldpass" inside a product id switches that feature on.
        TemplateId[] goods =
        [
            AddGood(
                "Gold_Small",
                new()
                {
                    productId = "wrenfield.gold.small",
                    goldAmount = 100,
                    visualizationId = "icon/gold",
                }
            ),
            AddGood(
                "Gold_Big",
                new()
                {
                    productId = "wrenfield.gold.big",
                    goldAmount = 600,
                    visualizationId = "icon/gold",
                    isBestOffer = true,
                }
            ),
            AddGood(
                "AdFree",
                new()
                {
                    productId = "wrenfield.adremover",
                    visualizationId = "ui/sign/film",
                    type = VirtualGoodBalanceValues.VirtualGoodType.NonConsumable,
                    isAdFreeModeGood = true,
                }
            ),
        ];
        tree.Add(
            FixedIds.VirtualGoods,
            new VirtualGoodsBalanceData { balanceValues = new() { virtualGoodTemplateIds = goods } }
        );

        foreach (var tier in FixedIds.CurrencyShopTiers)
        {
            var items = goods.Select(id => new CurrencyShopItemConfig
            {
                shopItemType = CurrencyShopItemType.IAPGood,
                templateId = id,
            });
            tree.Add(tier, new CurrencyShopSetupBalanceData { balanceValues = new() { shopItems = [.. items] } });
        }

        TemplateId AddGood(string name, VirtualGoodBalanceValues good)
        {
            var id = Id.Of("virtualGoods", name);
            good.virtualGoodId = good.titleId = id.value;
            return tree.Add(id, new VirtualGoodBalanceData { balanceValues = good });
        }
    }
}
