/*
 * Fills the reward cards when the object is enabled and clears them when it is disabled. The loot
 * comes from the finished mission's info: ad rewards are skipped, the remaining bags are combined,
 * and what was lost is taken off before the cards are shown.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A card for each thing that a mission has brought home.</summary>
public sealed class MissionLootUI : DioramaBehaviour
{
    public Template item = null!;
    public Transform parent = null!;
    public BoolViews hasLootViews = new();
    public PurchaseRoomUI? purchaseRoomUI;

    readonly PooledValueItems<RewardBag> cards = new();

    protected override void OnEnable()
    {
        if (Singletons.ClientContext is null)
            return;

        // Info without a reward gives two empty lists, so no card shows and hasLootViews turns
        // false.
        var (loots, lost) = UI.FinishMissionInfoEntity is { HasFinishedMissionRewardInfo: true } info
            ? (info.FinishedMissionRewardInfo.Loots, info.LostGoods.Value)
            : ([], []);
        var brought = loots.Where(loot => !loot.isAdReward).SelectMany(loot => loot.rewardBags);
        var bags = RewardItems.Combine(brought).Without(lost);
        purchaseRoomUI?.Show(new(lost, IsAllLost: false));
        cards.Show(bags, PooledTemplates.PathOf(item), parent);
        hasLootViews.Value = bags.Count > 0;
    }

    protected override void OnDisable() => cards.Clear();
}
