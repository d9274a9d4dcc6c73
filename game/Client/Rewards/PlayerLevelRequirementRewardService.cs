/*
 * Looks up the bonus loot table that a shop good gives at a player's level, with TemplateId.Empty
 * as the answer when there is none.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IPlayerLevelRequirementRewardService
{
    /// <summary>Returns the bonus that comes with a good for a player of that level; empty if there is none.</summary>
    TemplateId GetFirstOrEmptyPlayerLevelRequirementReward(
        MetaContext metaContext,
        TemplateId virtualGoodTemplateId,
        int playerLevel
    );
}

public sealed class PlayerLevelRequirementRewardService : IPlayerLevelRequirementRewardService
{
    public TemplateId GetFirstOrEmptyPlayerLevelRequirementReward(
        MetaContext metaContext,
        TemplateId virtualGoodTemplateId,
        int playerLevel
    )
    {
        var rewards = metaContext.Balance.GetIAPGood(virtualGoodTemplateId).playerLevelReward;
        // The last entry in list order that the level reaches wins, so the entries need ascending
        // levels: with 1, 5 and 10, level 7 gets the entry for 5. If that entry has no loot
        // tables, earlier ones are not tried.
        return
            !rewards.IsEmpty()
            && metaContext
                .Balance.GetPlayerLevelRequirementReward(rewards)
                .playerLevel.LastOrDefault(entry => entry.requiredPlayerLevel <= playerLevel)
                is { rewardLootTableIds: [var first, ..] }
            ? first
            : TemplateId.Empty;
    }
}
