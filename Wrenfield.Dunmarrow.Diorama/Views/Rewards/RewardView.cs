/*
 * Turns a reward id into the scene object that shows it. RewardView looks the reward up in the
 * balance data, picks a template path from its settings and hands a RewardViewConfig to the view
 * made from it. RewardContainerItemView wraps a RewardView and adds the amount, while
 * RewardBalanceDataInitializeStringView only passes the reward to a view that one of its fields
 * already holds. A RewardView needs its settings before an id is shown, because Show reads them to
 * find the template.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

[SceneData]
public sealed class RewardViewConfig
{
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

    /// <summary>By the name of the reward's type.</summary>
    public AssetPathDictionary RewardTypeMoulds = new();

    /// <summary>By the reward's id. They come before those of the types.</summary>
    public AssetPathDictionary? RewardExceptionMoulds;
    /// <summary>
    /// When true, a reward of the type RewardTiers is first swapped for the one that RewardService
    /// gets from its tier values, so the mould and the data shown are both those of that reward.
    /// </summary>
    public bool UnpackRewardTierReward;
}

/// <summary>Shows the reward whose id is its value, by the template that its settings name.</summary>
public class RewardView : TemplateIdView
{
    public RewardViewSettings RewardViewSettings = null!;
    public Transform? Parent;

    readonly SceneObjectCreator creator = new();

    public static RewardBalanceData Unpack(RewardBalanceData reward) =>
        reward.balanceValues.type == RewardBalanceValues.Type.RewardTiers
            ? Singletons.RewardService.GetRewardFromRewardTierBalanceValues(reward)
            : reward;

    public virtual void CleanUp() => creator.Clear<RewardViewConfigView>(static view => view.Clear());

    protected override void Show()
    {
        // The former view goes first, so an empty value leaves nothing on show.
        CleanUp();
        if (Value.IsEmpty())
            return;

        var settings = RewardViewSettings;
        var reward = settings.UnpackRewardTierReward
            ? Unpack(Meta.Balance.GetRewardData(Value))
            : Meta.Balance.GetRewardData(Value);
        var rewardType = reward.balanceValues.type;
        // Refused before the lookup, so these types fail even when the exceptions hold a mould for
        // the reward's id.
        if (rewardType is RewardBalanceValues.Type.None or RewardBalanceValues.Type.IndexReward)
            throw new InvalidOperationException($"{reward.id} is of the type {rewardType}, which has no view.");

        // A GemOnly reward whose id is a key of the exceptions gets that mould; one whose id is
        // not gets the mould under the key "GemOnly". Null exceptions count as having no keys.
        var mould =
            settings.RewardExceptionMoulds?.HasKey(reward.id) == true
                ? settings.RewardExceptionMoulds.GetObject(reward.id)
                : settings.RewardTypeMoulds.GetObject(rewardType.ToString());
        var config = new RewardViewConfig
        {
            ShowAmount = settings.RewardConfig.ShowAmount,
            RewardBalanceData = reward,
            RewardViewSettings = settings,
        };
        creator.Setup<RewardViewConfigView>(view => view.RawValue = config, mould.path, Parent ?? Transform);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CleanUp();
    }
}

public readonly record struct RewardContainerItemInfo(
    int Amount,
    TemplateId RewardTemplateId,
    RewardViewSettings? RewardViewSettings
);

/// <summary>One reward of a container, with its number if it is there more than once.</summary>
public sealed class RewardContainerItemView : ValueTypeView<RewardContainerItemInfo>
{
    public IntViews AmountViews = new();
    public BoolViews ShowAmount = new();

    public RewardView Reward
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// An amount of 1 is set but not flagged for showing; 3 sets both the number and the flag.
    /// </summary>
    public void SetAmount(int amount) => (AmountViews.Value, ShowAmount.Value) = (amount, amount > 1);

    protected override void Show()
    {
        // Settings that come with the item win; without them the view keeps those it has. They go
        // in before the id, which is shown by them.
        Reward.RewardViewSettings = RawValue.RewardViewSettings ?? Reward.RewardViewSettings;
        Reward.RawValue = RawValue.RewardTemplateId;
        SetAmount(RawValue.Amount);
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
            RewardBalanceValues.Type.NRewardLootPicks => RewardLootPicks,
            RewardBalanceValues.Type.GemOnly => RewardGemOnly,
            RewardBalanceValues.Type.RewardTiers => RewardRewardTiers,
            RewardBalanceValues.Type.Income => RewardIncome,
            RewardBalanceValues.Type.SurvivorChest => SurvivorChest,
            _ => null,
        };
        // For a type without a case, or a field left null, nothing is set. The other views keep
        // what they had.
        view?.RawValue = new() { RewardBalanceData = reward };
    }
}
