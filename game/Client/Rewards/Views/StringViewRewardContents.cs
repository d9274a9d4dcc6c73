using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The reward's goods with their amounts, or the pictures of all that may be in it.</summary>
public sealed class StringViewRewardContents : StringLabelView
{
    protected override void Show()
    {
        if (string.IsNullOrEmpty(RawValue))
        {
            Text.Text = "";
            return;
        }

        var reward = Meta.Balance.GetReward(new(RawValue));
        Text.Text = reward.type switch
        {
            RewardBalanceValues.Type.Income => Goods.Describe(reward.income),
            RewardBalanceValues.Type.SurvivorChest => "<sprite=ui/sign/people>",
            _ => string.Join(' ', RewardItems.ContentsOf(reward).Select(picture => $"<sprite={picture}>")),
        };
    }
}
