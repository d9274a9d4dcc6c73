using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a purchase would bring in vain, because the village has no room for it.</summary>
/// <param name="IsAllLost">There is no room for any of it, so the server refuses the purchase.</param>
public sealed record PurchaseRoom(IReadOnlyList<RewardBag> Lost, bool IsAllLost)
{
    public static PurchaseRoom Enough { get; } = new([], false);

    public static PurchaseRoom For(TemplateId rewardId, int? index = null)
    {
        // Goods that are sold for money may name no reward, and then nothing of them can be lost.
        if (Meta.Balance.TryGetDocument<RewardBalanceData>(rewardId) is not { } reward)
            return Enough;

        var promised = Singletons.RewardService.Buyer.GetPromised(reward, index);
        return new(RewardRules.FindLost(promised, For), RewardRules.IsAllLost(promised, For));
    }

    /// <summary>
    /// Returns how much of the item the village has room for, as <see cref="RewardRules.RoomFor"/> says it of the saved
    /// village.
    /// </summary>
    public static int For(RewardBagItemId item)
    {
        switch (item.group)
        {
            case RewardBagItemGroup.Resource:
                return Core.FreeStorage().resource[(ResourceType)item.type];
            case RewardBagItemGroup.Consumable:
                var kind = (ConsumableClass)item.type;
                return Core.TryGetEntityWithConsumable(kind) is { } stock
                    ? Math.Max(0, stock.ConsumableMaxAmount.Value - stock.ConsumableAmount.Value)
                    : Meta.Balance.GetConsumable(RewardRules.FirstConsumableOf(kind, Meta.Balance)).maxAmount;
            default:
                return int.MaxValue;
        }
    }
}
