namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Stores and pockets hold only so much, and what is granted beyond that is lost. A buyer has to know before.</summary>
public static partial class RewardRules
{
    /// <summary>How much more of an item the village can take.</summary>
    public static int RoomFor(RewardBagItemId item, VillageConfig village, IBalanceValuesProvider balance)
    {
        switch (item.group)
        {
            case RewardBagItemGroup.Resource:
                var type = (ResourceType)item.type;
                return Math.Max(0, VillageRules.GetStorage(village, balance)[type] - village.resource[type]);
            case RewardBagItemGroup.Consumable:
                var kind = (ConsumableClass)item.type;
                var stock = village.consumable.consumables.GetValueOrDefault(kind);
                var template = stock?.templateId ?? FirstConsumableOf(kind, balance);
                return Math.Max(0, balance.GetConsumable(template).maxAmount - (stock?.amount ?? 0));
            default:
                return int.MaxValue;
        }
    }

    /// <summary>The part of the goods for which there is no room.</summary>
    public static RewardBag[] FindLost(IEnumerable<RewardBag> goods, Func<RewardBagItemId, int> roomFor) =>
        [
            .. goods
                .Select(bag => new RewardBag
                {
                    itemId = bag.itemId,
                    quality = bag.quality,
                    amount = bag.amount - roomFor(bag.itemId),
                    ids = [],
                })
                .Where(bag => bag.amount > 0),
        ];

    /// <summary>Whether there is no room for any of the goods. Who bought them would pay for nothing.</summary>
    public static bool IsAllLost(IReadOnlyCollection<RewardBag> goods, Func<RewardBagItemId, int> roomFor) =>
        goods.Count > 0 && goods.All(bag => roomFor(bag.itemId) == 0);
}
