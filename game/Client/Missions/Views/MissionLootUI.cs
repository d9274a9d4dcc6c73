using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A card for each thing that a mission has brought home.</summary>
public sealed class MissionLootUI : DioramaBehaviour
{
    public Template item = null!;
    public BoolViews hasLootViews = new();

    readonly PooledValueItems<RewardBag> cards = new();

    protected override void OnEnable()
    {
        if (Singletons.ClientContext is null)
            return;

        RewardData[] loots = UI.FinishMissionInfoEntity is { HasFinishedMissionRewardInfo: true } info
            ? info.FinishedMissionRewardInfo.Loots
            : [];
        var bags = RewardItems.Combine(loots.SelectMany(loot => loot.rewardBags));
        cards.Show(bags, PooledTemplates.PathOf(item), Transform);
        hasLootViews.Value = bags.Count > 0;
    }

    protected override void OnDisable() => cards.Clear();
}
