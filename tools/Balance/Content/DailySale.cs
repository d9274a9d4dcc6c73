using IndexType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.IndexRewardType;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Balance;

/// <summary>The four offers that change each day. Each slot draws one of its bags by the date.</summary>
static class DailySale
{
    const int DaySeconds = 24 * 3600;

    public static void AddTo(BalanceTree tree)
    {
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
            AddTableSlot(
                tree,
                2,
                "Goods",
                ShopMenuSubCategory.ResourceBag,
                Goods(ResourceType.Wood, 120, 10),
                Goods(ResourceType.Stone, 60, 10),
                Goods(ResourceType.Food, 60, 8),
                Goods(ResourceType.Ammo, 60, 6),
                Goods(ResourceType.WeaponParts, 10, 12)
            ),
            AddTableSlot(
                tree,
                3,
                "Weapon",
                ShopMenuSubCategory.Weapon,
                [
                    .. Weapons.Common.Select(family => new Offer(
                        $"Sale_{family.Name}",
                        new() { group = RewardBagItemGroup.Weapon, templateId = Id.Weapon(family.Name, 2).value },
                        1,
                        60.Gold,
                        RarityType.Valuable
                    )),
                ]
            ),
            AddSurvivorSlot(tree, 4, 8.Gems),
        ];
        tree.Add(
            FixedIds.DailyOffers,
            new DailyOffersBalanceData { balanceValues = new() { slotTemplateIds = slots } }
        );
    }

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

    static Offer Goods(ResourceType kind, int amount, int gold) =>
        new($"Sale_{kind}", Rewards.Resource(kind), amount, gold.Gold, RarityType.Common);

    static TemplateId AddTableSlot(
        BalanceTree tree,
        int number,
        string name,
        ShopMenuSubCategory shelf,
        params Offer[] offers
    )
    {
        var table = Id.Of("rewardLoot", $"Loot_Sale_{name}");
        var rows = offers.Select(offer => new RewardLootBalanceValues
        {
            id = Rewards.AddBag(tree, offer.Name, offer.Item, offer.Amount, offer.Amount, offer.Price, offer.Quality),
            weight = 1,
        });
        tree.Add(table, new RewardLootBalanceData { balanceValues = new() { rewards = [.. rows] } });
        return AddSlot(
            tree,
            number,
            name,
            shelf,
            new()
            {
                visualLootType = RewardBalanceValues.VisualLootType.CommonBag,
                type = RewardType.IndexReward,
                indexRewardType = IndexType.LootIndex,
                indexLootTemplateId = table,
            }
        );
    }

    static TemplateId AddSurvivorSlot(BalanceTree tree, int number, Costs price)
    {
        var people = Id.Of("rewardBagSurvivorContent", "Content_Common");
        return AddSlot(
            tree,
            number,
            "Survivor",
            ShopMenuSubCategory.Survivor,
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
        );
    }

    /// <summary>A slot names a reward with tiers, so that better players can be offered better things.</summary>
    static TemplateId AddSlot(
        BalanceTree tree,
        int number,
        string name,
        ShopMenuSubCategory shelf,
        RewardBalanceValues choices
    )
    {
        var tiers = Rewards.Add(
            tree,
            $"SaleTiers_{name}",
            new()
            {
                visualLootType = choices.visualLootType,
                type = RewardType.RewardTiers,
                rewardTiers =
                [
                    new()
                    {
                        requirement = Needs.Nothing,
                        rewardTemplateId = Rewards.Add(tree, $"Sale_{name}", choices),
                    },
                ],
            }
        );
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
