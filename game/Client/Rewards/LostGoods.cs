namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What of a reward is lost on its way, because the stores are full. It is worked out before they take the rest in.</summary>
public static class LostGoods
{
    /// <summary>Returns the lost part of each loot. The stores take in one loot after the other.</summary>
    public static RewardBag[][] Of(IEnumerable<RewardData> loots)
    {
        // The first win of a night brings an income in the same answer. The stores take that in before the loots.
        var income = DioramaContexts
            .SharedInstance.EventMessage.GetGroup(EventMessageMatcher.FinishNightEventMessage)
            .Aggregate(Income.Empty, (sum, night) => sum + night.FinishNightEventMessage.rewardIncome);
        var takenIn = RewardItems.BagsOf(income).ToDictionary(bag => KindOf(bag.itemId), bag => bag.amount);
        return
        [
            .. loots.Select(loot =>
            {
                // A bag for a film comes only when that has been watched.
                var goods = loot.isAdReward ? [] : RewardItems.Combine(loot.rewardBags);
                var lost = RewardRules.FindLost(goods, item => Math.Max(0, PurchaseRoom.For(item) - TakenIn(item)));
                foreach (var bag in goods)
                    takenIn[KindOf(bag.itemId)] = TakenIn(bag.itemId) + bag.amount;
                return lost;
            }),
        ];

        int TakenIn(RewardBagItemId item) => takenIn.GetValueOrDefault(KindOf(item));
    }

    public static int AmountOf(this IEnumerable<RewardBag> lost, RewardBagItemId item) =>
        lost.FirstOrDefault(bag => KindOf(bag.itemId) == KindOf(item))?.amount ?? 0;

    /// <summary>The goods as they arrived. One of which all was lost stays, with an amount of 0.</summary>
    public static List<RewardBag> Without(this IEnumerable<RewardBag> goods, RewardBag[] lost)
    {
        var missing = lost.GroupBy(bag => KindOf(bag.itemId), bag => bag.amount)
            .ToDictionary(kind => kind.Key, kind => kind.Sum());
        return [.. goods.Select(Arrived)];

        RewardBag Arrived(RewardBag bag)
        {
            var taken = Math.Min(bag.amount, missing.GetValueOrDefault(KindOf(bag.itemId)));
            if (taken == 0)
                return bag;

            missing[KindOf(bag.itemId)] -= taken;
            return new()
            {
                itemId = bag.itemId,
                quality = bag.quality,
                amount = bag.amount - taken,
                ids = bag.ids,
            };
        }
    }

    static (RewardBagItemGroup, int) KindOf(RewardBagItemId item) => (item.group, item.type);
}
