using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a purchase would bring in vain, because the village's stores are too full for it.</summary>
/// <param name="IsAllLost">There is no room for any of it, so the server refuses the purchase.</param>
public readonly record struct PurchaseRoom(Income Lost, bool IsAllLost)
{
    public static PurchaseRoom For(TemplateId rewardId, int? index = null)
    {
        // What is sold for money may hold no reward.
        if (
            !Core.HasMaxVillageStorageIncome
            || !Core.HasCurrentVillageStorageIncome
            || Meta.Balance.TryGetDocument<RewardBalanceData>(rewardId) is not { } reward
        )
            return default;

        var promised = Singletons.RewardService.Buyer.GetPromised(reward, index);
        var (stored, storage) = (
            Core.CurrentVillageStorageIncome.Value.resource,
            Core.MaxVillageStorageIncome.Value.resource
        );
        return new(WalletRules.FindLost(promised, stored, storage), WalletRules.IsAllLost(promised, stored, storage));
    }
}
