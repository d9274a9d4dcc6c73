/*
 * Creates the shop's loot cases when the shop menu appears, once the player is loaded, by matching
 * the reward of each listed crate to a tier and passing the hits to the factory.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(CreateShopLootCasesSystem))]
public sealed partial class ShopLootCasesUIFeature : Feature;

/// <summary>One case for each crate that has a tier for this player.</summary>
public sealed class CreateShopLootCasesSystem(
    UIContext ui,
    MetaContext meta,
    IRewardService rewards,
    IShopLootCaseFactory factory
) : UIAddedSystem(ui, UIMatcher.ShopMenu)
{
    protected override void ExecuteOnEach(UIEntity shop)
    {
        if (!meta.IsLoadedPlayer || UI.TryGetEntityWithShopLootCaseOrder(0) is not null)
            return;

        var order = 0;
        foreach (var crateId in meta.Balance.GetShopLootCratesLevels().shopLootCrateIds)
        {
            var reward = meta.Balance.GetReward(meta.Balance.GetShopLootCrate(crateId).rewardTemplateId);
            // A crate without a tier uses up no number, so the cases are numbered 0, 1, 2 without
            // gaps.
            if (rewards.FindRewardTierMatchingRequirement(reward) is { rewardTier: { } tier } found)
                factory.Create(crateId, tier, shop.id, found.tier, order++);
        }
    }
}
