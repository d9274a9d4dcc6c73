using IndexType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.IndexRewardType;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What an offer of the day holds: a bag, which for a survivor's cards says who it is.</summary>
public readonly record struct DailyOfferContent(RewardBagBalanceValues Bag, RewardBagItemId Item)
{
    /// <summary>
    /// Whether the item's amount is a number of things. That of a survivor or a weapon means something else.
    /// </summary>
    public bool IsCounted => Item.group is not (RewardBagItemGroup.Survivor or RewardBagItemGroup.Weapon);

    /// <summary>Whether the item is a survivor who has joined already. The cards then bring experience.</summary>
    public bool IsKnownSurvivor =>
        Item.group == RewardBagItemGroup.Survivor
        && ViewContexts.Meta.TryGetEntityWithSurvivorTemplate(new(Item.templateId)) is { IsSurvivorUnlocked: true };

    public static DailyOfferContent Of(TemplateId rewardId, int? rewardIndex)
    {
        var balance = Singletons.BalanceValuesProvider;
        var reward = balance.GetReward(rewardId);
        if (reward.type != RewardBalanceValues.Type.IndexReward)
            throw new ArgumentException("Reward for dailyOffer is not an indexReward!");
        if (rewardIndex is not { } index)
            throw new ArgumentException("RewardIndex is null for dailyShopOffer reward!");

        switch (reward.indexRewardType)
        {
            case IndexType.SurvivorContentBagIndex:
                var cards = balance.GetRewardBag(reward.indexSurvivorContentRewardBagId);
                var people = balance.GetRewardBagSurvivorContentBalanceData(new(cards.itemId.templateId));
                return new(
                    cards,
                    new()
                    {
                        group = RewardBagItemGroup.Survivor,
                        templateId = people.balanceValues.rewards[index].id.value,
                    }
                );
            case IndexType.LootIndex:
                var loot = balance.GetRewardLoot(reward.indexLootTemplateId).balanceValues;
                var bag = balance.GetRewardBag(loot.rewards[index].id);
                return new(bag, bag.itemId);
            default:
                throw new ArgumentException(
                    $"DailyOfferItemUIBehaviour can't process rewardIndexType: {reward.indexRewardType}"
                );
        }
    }
}
