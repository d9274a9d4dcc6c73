/*
 * Defines the shared base for views of one reward, with two concrete ones for income and for bags.
 * The parameterless Show sets the amount flag, the id and the picture, then calls either
 * ClearViews or the Show that takes the reward's values. A new reward type needs only those two
 * methods and never has to deal with a null reward.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RewardBalanceDataViews : ReferenceTypeViews<RewardBalanceDataBaseView, RewardViewConfig>;

public abstract class RewardViewConfigView : ReferenceTypeView<RewardViewConfig>
{
    public BoolViews ShowAmountViews = new();

    /// <summary>
    /// A missing config counts the same as one that hides the amount.
    /// </summary>
    protected override void Show() => ShowAmountViews.Value = RawValue?.ShowAmount == true;
}

/// <summary>The view of one type of reward.</summary>
public abstract class RewardBalanceDataBaseView : RewardViewConfigView
{
    public StringViews TemplateId = new();

    /// <summary>The picture of what the reward holds if that is certain, else of its bag or chest.</summary>
    public StringViews PictureViews = new();

    /// <summary>
    /// Sealed so that a subclass cannot leave out the common part or the null check.
    /// </summary>
    protected sealed override void Show()
    {
        base.Show();
        TemplateId.Value = RawValue?.RewardBalanceData.id;
        PictureViews.Value = RawValue is null ? null : RewardItems.PictureOf(RawValue.RewardBalanceData.balanceValues);
        if (RawValue is null)
            ClearViews();
        else
            Show(RawValue.RewardBalanceData.balanceValues);
    }

    /// <summary>
    /// Called only while RawValue is set, so implementations may read it.
    /// </summary>
    protected abstract void Show(RewardBalanceValues reward);

    protected abstract void ClearViews();
}

public sealed class RewardBalanceDataIncomeView : RewardBalanceDataBaseView
{
    public IntViews Amount = new();

    protected override void Show(RewardBalanceValues reward) => Amount.Value = reward.income.TotalAmount();

    protected override void ClearViews() => Amount.Clear();
}

public sealed class RewardBalanceDataRewardBagsView : RewardBalanceDataBaseView
{
    public RewardBagView FirstRewardBagView = null!;

    /// <summary>
    /// Shows the first bag only. The reward must list at least one, or the index throws.
    /// </summary>
    protected override void Show(RewardBalanceValues reward) =>
        FirstRewardBagView.RawValue = reward.rewardBagTemplateIds[0];

    protected override void ClearViews() => FirstRewardBagView.Clear();
}
