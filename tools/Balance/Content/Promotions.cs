namespace Balance;

/// <summary>Offers for a short time. None comes before the third day.</summary>
static class Promotions
{
    const int Day = 24 * 3600;

    public static void AddTo(BalanceTree tree)
    {
        var bundle = AddBundle(
            tree,
            "Settler",
            Rewards.AddBag(tree, "Bundle_Wood", Rewards.Resource(ResourceType.Wood), 150, 150),
            Rewards.AddBag(tree, "Bundle_Stone", Rewards.Resource(ResourceType.Stone), 80, 80),
            Rewards.AddBag(tree, "Bundle_Ammo", Rewards.Resource(ResourceType.Ammo), 60, 60)
        );
        Add(
            tree,
            "Settler",
            StoreGoods.Add(tree, "Settler_Bundle", new() { rewardId = bundle.value }),
            firstDay: 3,
            days: 2,
            price: 20.Gold
        );
        Add(tree, "Defender", Id.Of("virtualGoods", "Defender_Bundle"), firstDay: 5, days: 3);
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
