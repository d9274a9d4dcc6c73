/*
 * Reduces a reward to one number, chosen by its type: how many loot tables or chest bags it names,
 * or the total of its income.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How much a reward holds, whatever its type.</summary>
public sealed class RewardBalanceDataSimpleView : RewardBalanceDataBaseView
{
    public IntViews amount = new();

    protected override void Show(RewardBalanceValues reward)
    {
        // A tiered reward is replaced by the one the service finds for it, and that one's type
        // decides. Types without a case throw.
        var unpacked = RewardView.Unpack(RawValue!.RewardBalanceData).balanceValues;
        amount.Value = unpacked.type switch
        {
            RewardBalanceValues.Type.None or RewardBalanceValues.Type.GemOnly => 0,
            RewardBalanceValues.Type.NRewardLootPicks => unpacked.rewardLootTemplateIds.Length,
            RewardBalanceValues.Type.SurvivorChest => unpacked.survivorChestRewardBagIds.Length,
            RewardBalanceValues.Type.Income => unpacked.income.TotalAmount(),
            _ => throw new ArgumentOutOfRangeException($"type: {unpacked.type}"),
        };
    }

    protected override void ClearViews() => amount.Clear();
}
