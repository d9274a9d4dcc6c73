/*
 * Stores two timed offers, Settler and Defender, in the balance tree. The goods of the Settler
 * offer are built from the inside out: bags of wood, stone and ammunition, a bundle of three bags
 * for each tier, a reward that holds the tiers, and a store good that names the reward. The
 * private Add then wraps a good in a promotion, and whether it gets a price decides how it is
 * sold.
 */
namespace Balance;

/// <summary>Offers for a short time. None comes before the third day.</summary>
static class Promotions
{
    /// <summary>
    /// In seconds, for the cooldown: five of them are 432,000. The duration is counted in hours
    /// instead.
    /// </summary>
    const int Day = 24 * 3600;

    public static void AddTo(BalanceTree tree)
    {
        (int Wood, int Stone, int Ammo)[] contents = [(150, 60, 30), (280, 120, 80), (400, 150, 110), (600, 210, 150)];
        // A row of contents is one tier, so the first holds 150 wood, 60 stone and 30 ammunition.
        // The row number is part of the names of its bags and its bundle, which keeps their ids
        // apart.
        var bundle = Rewards.Add(
            tree,
            "Settler_Bundle",
            new()
            {
                visualLootType = RewardBalanceValues.VisualLootType.ValuableBag,
                type = RewardBalanceValues.Type.RewardTiers,
                rewardTiers = Rewards.Tiers(contents.Length, i =>
                    AddBundle(
                        tree,
                        $"Settler_{i + 1}",
                        AddGoods($"Wood_{i + 1}", ResourceType.Wood, contents[i].Wood),
                        AddGoods($"Stone_{i + 1}", ResourceType.Stone, contents[i].Stone),
                        AddGoods($"Ammo_{i + 1}", ResourceType.Ammo, contents[i].Ammo)
                    )
                ),
            }
        );
        // Having a price makes this a ShopItem that costs 20 gold. Two days become 48 hours.
        Add(
            tree,
            "Settler",
            StoreGoods.Add(tree, "Settler_Bundle", new() { rewardId = bundle.value }),
            firstDay: 3,
            days: 2,
            price: 20.Gold
        );
        // Names its good by id alone, so the name has to match the one under which the good is
        // stored. Without a price it becomes a VirtualGood with empty costs.
        Add(tree, "Defender", Id.Of("virtualGoods", "Defender_Bundle"), firstDay: 5, days: 3);

        TemplateId AddGoods(string name, ResourceType kind, int amount) =>
            Rewards.AddBag(tree, $"Bundle_{name}", Rewards.Resource(kind), amount, amount);
    }

    /// <summary>A reward of several bags, which a good then names.</summary>
    public static TemplateId AddBundle(BalanceTree tree, string name, params TemplateId[] bags) =>
        Rewards.Add(
            tree,
            $"{name}_Bundle",
            new()
            {
                visualLootType = RewardBalanceValues.VisualLootType.ValuableBag,
                type = RewardBalanceValues.Type.RewardBags,
                rewardBagTemplateIds = bags,
            }
        );

    /// <param name="firstDay">As the player counts.</param>
    /// <param name="price">Without one, the good is sold for money.</param>
    static void Add(BalanceTree tree, string name, TemplateId good, int firstDay, int days, Costs? price = null) =>
        tree.Add(
            Id.Of("promotions", $"Promotion_{name}"),
            new PromotionBalanceValuesData
            {
                balanceValues = new()
                {
                    defaultVirtualGoodId = good,
                    rewardType = price is null ? PromotionRewardType.VirtualGood : PromotionRewardType.ShopItem,
                    shopItemRewardCosts = price ?? Costs.Empty,
                    durationHours = 24 * days,
                    maxTriggerCount = 50,
                    maxPurchaseCount = 50,
                    cooldownInSeconds = 5 * Day,
                    updateEvents = [PromotionUpdateEvent.Authentication, PromotionUpdateEvent.FinishNight],
                    phases = new()
                    {
                        triggerPhases =
                        [
                            new()
                            {
                                requirement = new()
                                {
                                    requirements =
                                    [
                                        new()
                                        {
                                            // Settler, from day 3, gets a least value of 2, and
                                            // Defender, from day 5, gets 4. There is no last day,
                                            // so the offer stays open to players who are further
                                            // on.
                                            type = RequirementType.Day,
                                            // The data count from 0.
                                            min = firstDay - 1,
                                            max = int.MaxValue,
                                        },
                                    ],
                                },
                            },
                        ],
                    },
                },
            }
        );
}
