/*
 * Shows the tier of a tiered reward that the reward service finds to match: its index, the reward
 * it gives and its costs. If the reward has another type or no tier matches, the views are
 * cleared, so no earlier tier stays on show.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RewardBalanceDataRewardTiersView : RewardBalanceDataBaseView
{
    public TemplateIdViews RewardTemplateId = new();
    public StringViews RewardStringViews = new();
    public IntViews RewardTier = new();
    public CostsViews Costs = new();

    protected override void Show(RewardBalanceValues reward)
    {
        if (
            reward.type != RewardBalanceValues.Type.RewardTiers
            || Singletons.RewardService.FindRewardTierMatchingRequirement(reward) is not ({ } tier, var index)
        )
        {
            ClearViews();
            return;
        }
        RewardTier.Value = index;
        RewardTemplateId.Value = tier.rewardTemplateId;
        RewardStringViews.Value = tier.rewardTemplateId.value;
        Costs.Value = tier.costs;
    }

    protected override void ClearViews() => Views.Clear(RewardTemplateId, RewardStringViews, RewardTier, Costs);
}
