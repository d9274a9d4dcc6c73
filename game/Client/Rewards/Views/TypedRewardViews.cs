/*
 * Holds the views for the types of reward. Setting a RewardViewConfig on one runs the sealed Show
 * of RewardBalanceDataBaseView, which fills the template id and the picture and then calls the
 * Show of the type with the balance values, or ClearViews if there is no config. Container and
 * survivor chest views also create child items, which they have to clear themselves.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RewardBalanceDataViews : ReferenceTypeViews<RewardBalanceDataBaseView, RewardViewConfig>;

/// <summary>
/// RewardView casts each view it creates to this type to hand over the config.
/// </summary>
public abstract class RewardViewConfigView : ReferenceTypeView<RewardViewConfig>
{
    public BoolViews ShowAmountViews = new();

    protected override void Show() => ShowAmountViews.Value = RawValue?.ShowAmount == true;
}

/// <summary>The view of one type of reward.</summary>
public abstract class RewardBalanceDataBaseView : RewardViewConfigView
{
    public StringViews TemplateId = new();

    /// <summary>The picture of what the reward holds if that is certain, else of its bag or chest.</summary>
    public StringViews PictureViews = new();

    /// <summary>
    /// Sealed so that each type gets the shared views filled and the null check made; a type adds
    /// its part in the two methods below.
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
    /// Runs only with a config in place, so RawValue may be read without a check. ClearViews does
    /// not run before it, so each view that depends on the reward has to be set or cleared here.
    /// </summary>
    protected abstract void Show(RewardBalanceValues reward);

    /// <summary>
    /// Has to take back all that Show sets, as nothing else does so when the config becomes null.
    /// </summary>
    protected abstract void ClearViews();
}

/// <summary>
/// Shows one loot table at a time, with the number of picks from it, next to the totals of the
/// whole reward.
/// </summary>
public class RewardBalanceDataNRewardLootPicksView : RewardBalanceDataBaseView
{
    public TemplateIdViews RewardLootTemplateId = new();
    public IntViews Amount = new();
    public IntViews PickCountsLength = new();
    public IntViews PickCount = new();
    public EnumViews VisualLootTypeViews = new();

    /// <summary>
    /// The two arrays belong together by index. An index past the end of either gives the default
    /// instead of throwing: with two tables, index 2 shows a default id. Needs a config, as
    /// RawValue is read without a check.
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
        // The number of loot tables, not of picks.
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
        // The base has just set the number of loot tables here, so the 0 has to come after it.
        Amount.Value = 0;
    }
}

public sealed class RewardBalanceDataIncomeView : RewardBalanceDataBaseView
{
    public IntViews Amount = new();

    /// <summary>
    /// One sum over the whole income, whatever goods it is made of.
    /// </summary>
    protected override void Show(RewardBalanceValues reward) => Amount.Value = reward.income.TotalAmount();

    protected override void ClearViews() => Amount.Clear();
}

public sealed class RewardBalanceDataRewardBagsView : RewardBalanceDataBaseView
{
    public RewardBagView FirstRewardBagView = null!;

    /// <summary>
    /// Shows the first bag alone and needs a reward that names at least one.
    /// </summary>
    protected override void Show(RewardBalanceValues reward) =>
        FirstRewardBagView.RawValue = reward.rewardBagTemplateIds[0];

    protected override void ClearViews() => FirstRewardBagView.Clear();
}

/// <summary>
/// Shows the tier that the reward service finds to match, not the whole list of tiers.
/// </summary>
public sealed class RewardBalanceDataRewardTiersView : RewardBalanceDataBaseView
{
    public TemplateIdViews RewardTemplateId = new();
    public StringViews RewardStringViews = new();
    public IntViews RewardTier = new();
    public CostsViews Costs = new();

    protected override void Show(RewardBalanceValues reward)
    {
        // The pattern also takes the result apart: it fails if there is no tier, and otherwise
        // gives the tier and its index. The type is checked first, so the service is asked about
        // tiered rewards only.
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

/// <summary>How much a reward holds, whatever its type.</summary>
public sealed class RewardBalanceDataSimpleView : RewardBalanceDataBaseView
{
    public IntViews amount = new();

    protected override void Show(RewardBalanceValues reward)
    {
        // Taken from RawValue because Unpack needs the whole RewardBalanceData, while the
        // parameter has just its values. A tiered reward is thereby measured by the reward behind
        // it.
        var unpacked = RewardView.Unpack(RawValue!.RewardBalanceData).balanceValues;
        // What the number means depends on the type: three loot tables give 3, and an income gives
        // its total. A type without a case throws.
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

public sealed class RewardBalanceDataSurvivorChestView : RewardBalanceDataBaseView
{
    const string CardPath = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/CardInfoView.mould";

    /// <summary>
    /// A rarity's place here is its index in counts, and Show assigns the four count views in this
    /// same order.
    /// </summary>
    static readonly RarityType[] rarities =
    [
        RarityType.Common,
        RarityType.Rare,
        RarityType.Luxurios,
        RarityType.Supreme,
    ];

    public bool DontCreateCardInfos;
    public EnumViews VisualLootTypeViews = new();
    public IntViews AllCardCountViews = new();
    public IntViews CommonCountViews = new();
    public IntViews RareCountViews = new();
    public IntViews LuxuriousCountViews = new();
    public IntViews SupremeCountViews = new();

    readonly PooledValueItems<RewardCardInfo> cards = new();

    protected override void Show(RewardBalanceValues reward)
    {
        var counts = new int[rarities.Length];
        foreach (var bag in reward.survivorChestRewardBagIds.Select(Meta.Balance.GetRewardBag))
        {
            // A rarity that is not listed has no place in counts and throws, so no bag is left out
            // of the sum unnoticed.
            if (Array.IndexOf(rarities, bag.quality) is not (>= 0 and var place))
                throw new InvalidOperationException($"SurvivorBag doesn't support the rarity: {bag.quality}");
            // maxAmount is added, so for bags that can vary the counts are upper limits.
            counts[place] += bag.maxAmount;
        }

        VisualLootTypeViews.Value = reward.visualLootType;
        AllCardCountViews.Value = counts.Sum();
        (CommonCountViews.Value, RareCountViews.Value, LuxuriousCountViews.Value, SupremeCountViews.Value) = (
            counts[0],
            counts[1],
            counts[2],
            counts[3]
        );
        // The counts are shown either way; the flag only leaves out the card items. Rarities with
        // a count of 0 get no card.
        if (!DontCreateCardInfos)
            cards.Show(
                [
                    .. rarities
                        .Zip(counts, (rarity, count) => new RewardCardInfo(rarity, count))
                        .Where(card => card.CardAmount > 0),
                ],
                CardPath,
                Transform
            );
    }

    protected override void ClearViews()
    {
        cards.Clear();
        Views.Clear(
            VisualLootTypeViews,
            AllCardCountViews,
            CommonCountViews,
            RareCountViews,
            LuxuriousCountViews,
            SupremeCountViews
        );
    }
}

/// <summary>
/// Shows one rarity of a survivor chest with its number of cards.
/// </summary>
public sealed class CardInfoView : ValueTypeView<RewardCardInfo>
{
    public StringViews RarityViews = new();
    public IntViews CardAmountViews = new();

    public override void Clear()
    {
        base.Clear();
        Views.Clear(RarityViews, CardAmountViews);
    }

    protected override void Show() =>
        (RarityViews.Value, CardAmountViews.Value) = (RawValue.RarityType.ToString(), RawValue.CardAmount);
}

/// <summary>
/// Shows each distinct reward of a container once, as an item with its amount.
/// </summary>
public sealed class RewardBalanceDataRewardContainerView : RewardBalanceDataBaseView
{
    const string ItemPath = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/RewardContainerItemView.mould";

    /// <summary>
    /// One creator for each item on show. An item can be cleared only through its creator, so the
    /// list must not lose one.
    /// </summary>
    readonly List<SceneObjectCreator> items = [];

    protected override void Show(RewardBalanceValues reward)
    {
        // Show can run again for a new reward without ClearViews in between, and the old items
        // would then stay beside the new ones.
        ClearViews();
        // Five ids of which three are equal give three items at most, one of them with the amount
        // 3.
        foreach (var (id, amount) in reward.rewardContainerRewardTemplateIds.CountBy(id => id))
        {
            var info = new RewardContainerItemInfo(amount, id, RawValue!.RewardViewSettings);
            items.Add(new());
            items[^1].Setup<RewardContainerItemView>(item => Fill(item, info), ItemPath, Transform);
        }
    }

    protected override void ClearViews()
    {
        // The items have to be cleared before the list is emptied, as it holds the creators that
        // reach them.
        items.ForEach(static item => item.Clear<RewardContainerItemView>(static view => view.Clear()));
        items.Clear();
    }

    static void Fill(RewardContainerItemView item, RewardContainerItemInfo info)
    {
        // Comes before the id, because showing the id reads the settings. Without settings in the
        // config the item keeps its own.
        item.RewardViewSettings = info.RewardViewSettings ?? item.RewardViewSettings;
        item.RawValue = info.RewardTemplateId;
        // Comes last, because showing the id runs CleanUp, which clears the amount views of the
        // item.
        item.SetAmount(info.Amount);
    }
}
