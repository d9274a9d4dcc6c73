/*
 * Shows a reward's loot tables one at a time, each with its pick count. Show sets the totals and
 * starts at index 0, and NextLoot can then move to another table. The gem variant differs only in
 * its amount.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public class RewardBalanceDataNRewardLootPicksView : RewardBalanceDataBaseView
{
    public TemplateIdViews RewardLootTemplateId = new();
    public IntViews Amount = new();
    public IntViews PickCountsLength = new();
    public IntViews PickCount = new();
    public EnumViews VisualLootTypeViews = new();

    /// <summary>
    /// Needs a reward to be set. Tables and counts share the index, and one past the end gives a
    /// default: with two tables and one count, index 1 shows the second table and 0 picks.
    /// </summary>
    public void NextLoot(int lootIndex)
    {
        var reward = RawValue!.RewardBalanceData.balanceValues;
        RewardLootTemplateId.Value = reward.rewardLootTemplateIds.ElementAtOrDefault(lootIndex);
        PickCount.Value = reward.pickCounts.ElementAtOrDefault(lootIndex);
    }

    protected override void Show(RewardBalanceValues reward)
    {
        NextLoot(0);
        // Counts the loot tables, not the picks made from them.
        Amount.Value = reward.rewardLootTemplateIds.Length;
        PickCountsLength.Value = reward.pickCounts.Length;
        VisualLootTypeViews.Value = reward.visualLootType;
    }

    protected override void ClearViews() =>
        Views.Clear(RewardLootTemplateId, Amount, PickCountsLength, PickCount, VisualLootTypeViews);
}

public sealed class RewardBalanceDataGemOnlyView : RewardBalanceDataNRewardLootPicksView
{
    protected override void Show(RewardBalanceValues reward)
    {
        base.Show(reward);
        // Must follow base.Show, which would otherwise put the number of tables back.
        Amount.Value = 0;
    }
}
