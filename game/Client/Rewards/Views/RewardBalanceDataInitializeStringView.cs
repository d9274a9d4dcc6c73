/*
 * Looks up the reward that the text names and passes it, wrapped in a new config, to the view
 * assigned for its type. It draws nothing itself.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Wrenfield.Dunmarrow.Diorama;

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
        // Empty text names no reward, so nothing is looked up and the views stay as they are.
        if (string.IsNullOrEmpty(RawValue))
            return;

        var reward = Meta.Balance.GetRewardData(new(RawValue));
        // A type without a case, such as RewardBags, gives null, as does a field left unassigned.
        // The assignment below is then skipped.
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
