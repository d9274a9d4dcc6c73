/*
 * Turns a reward id into a child object that shows the reward. Show looks up the balance data,
 * picks the view type by the reward's type and the template by the settings, and has the creator
 * set both up with a new RewardViewConfig. The child is cleared before each new one and on
 * destruction.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the reward whose id is its value, by the template that its settings name.</summary>
public class RewardView : TemplateIdView
{
    /// <summary>
    /// Has to be set before an id that is not empty, because Show reads it without a null check.
    /// </summary>
    public RewardViewSettings RewardViewSettings = null!;
    public Transform? Parent;

    readonly SceneObjectCreator creator = new();

    /// <summary>
    /// Returns a reward of any other type as it is.
    /// </summary>
    public static RewardBalanceData Unpack(RewardBalanceData reward) =>
        reward.balanceValues.type == RewardType.RewardTiers
            ? Singletons.RewardService.GetRewardFromRewardTierBalanceValues(reward)
            : reward;

    /// <summary>
    /// Show calls this first, so what an override clears has to be set after the id.
    /// </summary>
    public virtual void CleanUp() => creator.Clear<RewardViewConfigView>(static view => view.Clear());

    protected override void Show()
    {
        CleanUp();
        if (Value.IsEmpty())
            return;

        var settings = RewardViewSettings;
        // After unpacking, the type and the id used below are those of the tier's reward, not of
        // the tiered one.
        var reward = settings.UnpackRewardTierReward
            ? Unpack(Meta.Balance.GetRewardData(Value))
            : Meta.Balance.GetRewardData(Value);
        var rewardType = reward.balanceValues.type;
        var viewType = ViewTypeOf(rewardType);
        var mould =
            settings.RewardExceptionMoulds?.HasKey(reward.id) == true
                ? settings.RewardExceptionMoulds.GetObject(reward.id)
                : settings.RewardTypeMoulds.GetObject(rewardType.ToString());
        // A new config for each reward keeps the one in the shared settings unchanged.
        var config = new RewardViewConfig(settings.RewardConfig, settings) { RewardBalanceData = reward };
        creator.Setup(
            viewType,
            view => ((RewardViewConfigView)view).RawValue = config,
            mould.path,
            Parent ?? Transform
        );
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CleanUp();
    }

    /// <summary>
    /// Each type returned here must derive from RewardViewConfigView, since Show casts to it. A
    /// type without a case throws, as None does.
    /// </summary>
    static Type ViewTypeOf(RewardType rewardType) =>
        rewardType switch
        {
            RewardType.NRewardLootPicks => typeof(RewardBalanceDataNRewardLootPicksView),
            RewardType.GemOnly => typeof(RewardBalanceDataGemOnlyView),
            RewardType.SurvivorChest => typeof(RewardBalanceDataSurvivorChestView),
            RewardType.RewardTiers => typeof(RewardBalanceDataRewardTiersView),
            RewardType.Income => typeof(RewardBalanceDataIncomeView),
            RewardType.RewardBags => typeof(RewardBalanceDataRewardBagsView),
            RewardType.RewardContainer => typeof(RewardBalanceDataRewardContainerView),
            _ => throw new ArgumentOutOfRangeException(nameof(rewardType), rewardType, null),
        };
}
