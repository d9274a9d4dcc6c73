/*
 * Shows a container reward as one child item for each distinct reward id, with the number of times
 * that id occurs. The list of creators holds each item made, so that ClearViews can clear them
 * before the next Show.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RewardBalanceDataRewardContainerView : RewardBalanceDataBaseView
{
    const string ItemPath = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/RewardContainerItemView.mould";

    readonly List<SceneObjectCreator> items = [];

    protected override void Show(RewardBalanceValues reward)
    {
        ClearViews();
        // Ids a, b, a give two items: a with 2 and b with 1.
        foreach (var (id, amount) in reward.rewardContainerRewardTemplateIds.CountBy(id => id))
        {
            var info = new RewardContainerItemInfo(amount, id, RawValue!.RewardViewSettings);
            items.Add(new());
            items[^1].Setup<RewardContainerItemView>(item => Fill(item, info), ItemPath, Transform);
        }
    }

    protected override void ClearViews()
    {
        items.ForEach(static item => item.Clear<RewardContainerItemView>(static view => view.Clear()));
        items.Clear();
    }

    static void Fill(RewardContainerItemView item, RewardContainerItemInfo info)
    {
        item.RewardViewSettings = info.RewardViewSettings ?? item.RewardViewSettings;
        item.RawValue = info.RewardTemplateId;
        // Must follow RawValue, because showing the id runs CleanUp, which clears the amount.
        item.SetAmount(info.Amount);
    }
}
