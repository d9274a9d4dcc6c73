namespace Wrenfield.Dunmarrow.Diorama.Store;

static class LevelRewards
{
    /// <summary>Updates the reward that comes on top of a good. It depends on the player's level.</summary>
    public static void UpdateLevelReward(
        this IPlayerLevelRequirementRewardService rewards,
        MetaContext meta,
        IAPEntity good
    )
    {
        if (meta.LoadedPlayerEntity is not { HasLevel: true } player)
            return;

        var reward = rewards.GetFirstOrEmptyPlayerLevelRequirementReward(
            meta,
            good.IAPGoodShopData.TemplateId,
            player.Level.Value
        );
        if (!reward.IsEmpty())
            good.ReplaceIAPGoodPlayerLevelRequirementReward(reward);
        else if (good.HasIAPGoodPlayerLevelRequirementReward)
            good.RemoveIAPGoodPlayerLevelRequirementReward();
    }
}
