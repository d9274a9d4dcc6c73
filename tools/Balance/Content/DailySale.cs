/*
 * Builds the four daily offers of the shop, from the single bags up to the slots that show them.
 * Offers become bags, AddTable gathers the bags into a loot table with a reward that draws from
 * it, and AddSlot wraps such rewards in tiers and hangs them on a slot. The survivor slot skips
 * the table and points at one bag. C# works out arguments before the call, so what a slot refers
 * to is in the tree before the slot. AddTo finally lists the slot ids under one fixed id.
 */
using IndexType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.IndexRewardType;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Balance;

/// <summary>The four offers that change each day. Each slot draws one of its bags by the date.</summary>
static class DailySale
{
    /// <summary>
    /// A real day of 86400 seconds, not the length of a day in the game, which Calendar sets.
    /// </summary>
    const int DaySeconds = 24 * 3600;

    public static void AddTo(BalanceTree tree)
    {
        // Within a slot the levels must rise in what they need, because the last one that is met
        // wins: with main building 4 both Goods_3 and Goods_4 are met, and Goods_4 is offered. The
        // first level needs nothing, so no player is left without an offer. The array keeps the
        // order of the slot numbers.
        TemplateId[] slots =
        [
            AddTableSlot(
                tree,
                1,
                "Gear",
                ShopMenuSubCategory.Consumable,
                Gear(ConsumableClass.Grenade, 8),
                Gear(ConsumableClass.Flare, 3),
                Gear(ConsumableClass.Molotov, 5),
                Gear(ConsumableClass.Repairkit, 5),
                Gear(ConsumableClass.Flash, 4),
                Gear(ConsumableClass.Turret, 8)
            ),
            AddSlot(
                tree,
                2,
                "Goods",
                ShopMenuSubCategory.ResourceBag,
                (Needs.Nothing, "Goods", AddGoods(tree, "", 120.Wood + 50.Stone + 40.Food + 30.Ammo + 10.Parts, 10)),
                (
                    Needs.MainBuilding(3),
                    "Goods_3",
                    AddGoods(tree, "_3", 250.Wood + 100.Stone + 90.Food + 80.Ammo + 16.Parts, 18)
                ),
                (
                    Needs.MainBuilding(4),
                    "Goods_4",
                    AddGoods(tree, "_4", 350.Wood + 140.Stone + 130.Food + 110.Ammo + 24.Parts, 25)
                ),
                (
                    Needs.MainBuilding(5),
                    "Goods_5",
                    AddGoods(tree, "_5", 500.Wood + 210.Stone + 190.Food + 150.Ammo + 36.Parts, 35)
                )
            ),
            AddSlot(
                tree,
                3,
                "Weapon",
                ShopMenuSubCategory.Weapon,
                (Needs.Nothing, "Weapon", AddTable(tree, "Weapon", Guns(quality: 2, gold: 60))),
                (Needs.MainBuilding(4), "Weapon_3", AddTable(tree, "Weapon_3", Guns(quality: 3, gold: 110))),
                (Needs.MainBuilding(5), "Weapon_4", AddTable(tree, "Weapon_4", Guns(quality: 4, gold: 200)))
            ),
            AddSurvivorSlot(tree, 4, 8.Gems),
        ];
        tree.Add(
            FixedIds.DailyOffers,
            new DailyOffersBalanceData { balanceValues = new() { slotTemplateIds = slots } }
        );
    }

    /// <summary>
    /// Name ends up as the name of the bag, so it must differ between all offers, which is why
    /// kinds, families and qualities are worked into it.
    /// </summary>
    sealed record Offer(string Name, RewardBagItemId Item, int Amount, Costs Price, RarityType Quality);

    /// <summary>Half of what one can carry, so that who still has some doesn't pay for what he can't take.</summary>
    static Offer Gear(ConsumableClass kind, int gold) =>
        new(
            $"Sale_{kind}",
            Rewards.Gear(kind),
            Math.Max(1, Consumables.LimitOf(kind) / 2),
            gold.Gold,
            RarityType.Common
        );

    /// <summary>One of these goods is on sale each day, each at the same price.</summary>
    static RewardBalanceValues AddGoods(BalanceTree tree, string level, Costs goods, int gold) =>
        AddTable(
            tree,
            $"Goods{level}",
            [
                .. Enum.GetValues<ResourceType>()
                    .Where(kind => goods.resource[kind] > 0)
                    .Select(kind => new Offer(
                        $"Sale_{kind}{level}",
                        Rewards.Resource(kind),
                        goods.resource[kind],
                        gold.Gold,
                        RarityType.Common
                    )),
            ]
        );

    /// <summary>
    /// Quality 2 carries no suffix and the higher ones do, as in Sale_X and Sale_X_3 for a family
    /// X, so the three tables don't share bag names. The price depends on the quality alone and is
    /// the same for each family.
    /// </summary>
    static Offer[] Guns(int quality, int gold) =>
        [
            .. Weapons.Common.Select(family => new Offer(
                quality == 2 ? $"Sale_{family.Name}" : $"Sale_{family.Name}_{quality}",
                new() { group = RewardBagItemGroup.Weapon, templateId = Id.Weapon(family.Name, quality).value },
                1,
                gold.Gold,
                RarityType.Valuable
            )),
        ];

    /// <summary>
    /// For a slot that offers the same table to everyone: a single level without a need, whose name
    /// serves the slot, the level and the table.
    /// </summary>
    static TemplateId AddTableSlot(
        BalanceTree tree,
        int number,
        string name,
        ShopMenuSubCategory shelf,
        params Offer[] offers
    ) => AddSlot(tree, number, name, shelf, (Needs.Nothing, name, AddTable(tree, name, offers)));

    /// <summary>
    /// Returns a reward that isn't in the tree yet; AddSlot adds it under the name of the level.
    /// The table and its bags, however, are added here.
    /// </summary>
    static RewardBalanceValues AddTable(BalanceTree tree, string name, Offer[] offers)
    {
        var table = Id.Of("rewardLoot", $"Loot_Sale_{name}");
        // Equal weights give each row the same chance, so one of the six gear offers comes up with
        // 1 in 6. The amount is passed as both ends of the range, which fixes it. The query is
        // lazy and adds a bag for each row it yields, so it must be run just once, as the spread
        // below does.
        var rows = offers.Select(offer => new RewardLootBalanceValues
        {
            id = Rewards.AddBag(tree, offer.Name, offer.Item, offer.Amount, offer.Amount, offer.Price, offer.Quality),
            weight = 1,
        });
        tree.Add(
            table,
            new RewardLootBalanceData
            {
                balanceValues = new() { rewards = [.. rows], clientLootId = table.value },
            }
        );
        return new()
        {
            visualLootType = RewardBalanceValues.VisualLootType.CommonBag,
            type = RewardType.IndexReward,
            indexRewardType = IndexType.LootIndex,
            indexLootTemplateId = table,
        };
    }

    /// <summary>
    /// There is nothing to draw, as the reward names its bag directly. The price is in gems, unlike
    /// the gold of the other three slots.
    /// </summary>
    static TemplateId AddSurvivorSlot(BalanceTree tree, int number, Costs price)
    {
        // The id is only referred to here, as the content of the bag; this method doesn't add it.
        var people = Id.Of("rewardBagSurvivorContent", "Content_Common");
        return AddSlot(
            tree,
            number,
            "Survivor",
            ShopMenuSubCategory.Survivor,
            (
                Needs.Nothing,
                "Survivor",
                new()
                {
                    visualLootType = RewardBalanceValues.VisualLootType.SurvivorChestSmallBasic,
                    type = RewardType.IndexReward,
                    indexRewardType = IndexType.SurvivorContentBagIndex,
                    indexSurvivorContentRewardBagId = Rewards.AddBag(
                        tree,
                        "Sale_Survivor",
                        new() { group = RewardBagItemGroup.Survivor, templateId = people.value },
                        60,
                        60,
                        price,
                        RarityType.Valuable
                    ),
                }
            )
        );
    }

    /// <summary>A slot names a reward with tiers: of those whose need is met, a player is offered the last.</summary>
    static TemplateId AddSlot(
        BalanceTree tree,
        int number,
        string name,
        ShopMenuSubCategory shelf,
        params (Requirement Need, string Name, RewardBalanceValues Choices)[] levels
    )
    {
        // At least one level is needed, because the first one lends its look to the whole reward.
        // The level rewards are added while the list is built, so their ids exist before the tiers
        // are stored. Level names must differ across all slots, since they alone tell the reward
        // names apart.
        var tiers = Rewards.Add(
            tree,
            $"SaleTiers_{name}",
            new()
            {
                visualLootType = levels[0].Choices.visualLootType,
                type = RewardType.RewardTiers,
                rewardTiers =
                [
                    .. levels.Select(level => new RewardTier
                    {
                        requirement = level.Need,
                        rewardTemplateId = Rewards.Add(tree, $"Sale_{level.Name}", level.Choices),
                    }),
                ],
            }
        );
        // The number goes into both the id and the seed, so slots with different numbers draw from
        // different seeds on the same date. Changing a seed changes which bag comes up on which
        // day.
        return tree.Add(
            Id.Of("dailyOffers", $"Offer_{number}"),
            new DailyOfferSlotBalanceData
            {
                balanceValues = new()
                {
                    seed = $"offer{number}",
                    intervalUtcSeconds = DaySeconds,
                    rewardId = tiers,
                    subCategory = shelf,
                },
            }
        );
    }
}
