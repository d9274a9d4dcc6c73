using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public sealed class RewardViewConfig
{
    public RewardViewConfig() { }

    public RewardViewConfig(RewardViewConfig copyConfig, RewardViewSettings rewardViewSettings) =>
        (ShowAmount, RewardViewSettings) = (copyConfig.ShowAmount, rewardViewSettings);

    public bool ShowAmount;

    [SceneIgnore]
    public RewardBalanceData RewardBalanceData = null!;

    [SceneIgnore]
    public RewardViewSettings? RewardViewSettings;
}

/// <summary>Which template shows which reward.</summary>
public sealed class RewardViewSettings : DataAsset
{
    public RewardViewConfig RewardConfig = new();

    /// <summary>Templates by the name of the reward's type.</summary>
    public AssetPathDictionary RewardTypeMoulds = new();

    /// <summary>Templates by the reward's id, which come before those of the types.</summary>
    public AssetPathDictionary? RewardExceptionMoulds;
    public bool UnpackRewardTierReward;
}

/// <summary>Shows the reward whose id is its value, by the template that its settings name.</summary>
public class RewardView : TemplateIdView
{
    public RewardViewSettings RewardViewSettings = null!;
    public Transform? Parent;

    readonly SceneObjectCreator creator = new();

    public static RewardBalanceData Unpack(RewardBalanceData reward) =>
        reward.balanceValues.type == RewardType.RewardTiers
            ? Singletons.RewardService.GetRewardFromRewardTierBalanceValues(reward)
            : reward;

    public virtual void CleanUp() => creator.Clear<RewardViewConfigView>(static view => view.Clear());

    protected override void Show()
    {
        CleanUp();
        if (Value.IsEmpty())
            return;

        var settings = RewardViewSettings;
        var reward = settings.UnpackRewardTierReward
            ? Unpack(Meta.Balance.GetRewardData(Value))
            : Meta.Balance.GetRewardData(Value);
        var rewardType = reward.balanceValues.type;
        var viewType = ViewTypeOf(rewardType);
        var mould =
            settings.RewardExceptionMoulds?.HasKey(reward.id) == true
                ? settings.RewardExceptionMoulds.GetObject(reward.id)
                : settings.RewardTypeMoulds.GetObject(rewardType.ToString());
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

/// <summary>The settings say how it looks, and don't count for equality.</summary>
public readonly record struct RewardContainerItemInfo(
    int Amount,
    TemplateId RewardTemplateId,
    RewardViewSettings? RewardViewSettings
)
{
    public bool Equals(RewardContainerItemInfo other) =>
        Amount == other.Amount && RewardTemplateId == other.RewardTemplateId;

    public override int GetHashCode() => HashCode.Combine(Amount, RewardTemplateId);
}

/// <summary>One reward of a container, with its number if it is there more than once.</summary>
public sealed class RewardContainerItemView : RewardView
{
    public IntViews AmountViews = new();
    public BoolViews ShowAmount = new();

    public void SetAmount(int amount) => (AmountViews.Value, ShowAmount.Value) = (amount, amount > 1);

    public override void CleanUp()
    {
        base.CleanUp();
        Views.Clear(AmountViews, ShowAmount);
    }
}

/// <summary>Hands the reward that its text names to the one of its views that is made for that type.</summary>
public sealed class RewardBalanceDataInitializeStringView : StringView
{
    public RewardViewConfigView? RewardLootPicks;
    public RewardViewConfigView? RewardGemOnly;
    public RewardViewConfigView? RewardRewardTiers;
    public RewardViewConfigView? RewardIncome;
    public RewardViewConfigView? SurvivorChest;

    protected override void Show()
    {
        if (string.IsNullOrEmpty(RawValue))
            return;

        var reward = Meta.Balance.GetRewardData(new(RawValue));
        var view = reward.balanceValues.type switch
        {
            RewardType.NRewardLootPicks => RewardLootPicks,
            RewardType.GemOnly => RewardGemOnly,
            RewardType.RewardTiers => RewardRewardTiers,
            RewardType.Income => RewardIncome,
            RewardType.SurvivorChest => SurvivorChest,
            _ => null,
        };
        view?.RawValue = new() { RewardBalanceData = reward };
    }
}
