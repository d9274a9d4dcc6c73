using IndexType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.IndexRewardType;

namespace Wrenfield.Dunmarrow.Diorama;

public interface IDailyOfferFactory
{
    /// <summary>Puts today's offer of a slot, counted from 0, into the sale.</summary>
    UIEntity SetDailyOffer(int slotNumber);
}

public sealed class DailyOfferFactory(UIContext ui, MetaContext meta, IUtcTimeService time, IRewardService rewards)
    : IDailyOfferFactory
{
    public UIEntity SetDailyOffer(int slotNumber)
    {
        // The sale's first place belongs to the reward for coming back.
        if (ui.TryGetEntityWithDailyOfferSlot(slotNumber + 1) is not { } entry)
            (entry = ui.CreateEntity()).AddDailyOfferSlot(slotNumber + 1);

        var slot = meta.Balance.GetDailyOfferSlotByNumber(slotNumber);
        var day = DailyOfferRules.GetDay(slot, time.NowInSeconds);
        var offer = DailyOfferRules.Find(slotNumber, day, rewards.Buyer);
        var start = slot.startUtcSeconds + slot.intervalUtcSeconds * day;
        entry.ReplaceDailyOffer(offer.RewardId, offer.Price, offer.Index);
        entry.ReplaceDailyOfferDay(day, start, start + slot.intervalUtcSeconds - 1);
        entry.ReplaceShopMenuSubCategory(slot.subCategory);
        entry.ReplaceShopMenuItemTemplateId(offer.RewardId);
        return entry;
    }
}

/// <summary>What an offer of the day holds: a bag, which for a survivor's cards says who it is.</summary>
public readonly record struct DailyOfferContent(RewardBagBalanceValues Bag, RewardBagItemId Item)
{
    /// <summary>
    /// Whether the item's amount is a number of things. That of a survivor or a weapon means something else.
    /// </summary>
    public bool IsCounted => Item.group is not (RewardBagItemGroup.Survivor or RewardBagItemGroup.Weapon);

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

public sealed partial class ClientServices
{
    public IDailyOfferFactory DailyOfferFactory =>
        field ??= new DailyOfferFactory(UIContext, MetaContext, UtcTimeService, RewardService);
}
