/*
 * Adds up the cards of a survivor chest by rarity, shows the four counts and their sum, and
 * creates a card item for each rarity that occurs. The rarities array ties it together, since its
 * order is also that of the counts.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RewardBalanceDataSurvivorChestView : RewardBalanceDataBaseView
{
    const string CardPath = "Moulds/DunmarrowEngineMoulds/PoolResources/Menu/CardInfoView.mould";

    /// <summary>
    /// Show reads counts[0] to counts[3] as common, rare, luxurious and supreme, so a change of
    /// order here must be made there too.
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
            // IndexOf gives -1 for a rarity that is not listed, which throws before the counts
            // reach the views.
            if (Array.IndexOf(rarities, bag.quality) is not (>= 0 and var place))
                throw new InvalidOperationException($"SurvivorBag doesn't support the rarity: {bag.quality}");
            // Two rare bags with a maxAmount of 3 and 2 make counts[1] 5.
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
        // Counts of 4, 0, 1, 0 give two cards: common with 4 and luxurious with 1.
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
