/*
 * Builds the UI entity for one loot case offer in the shop. Create joins the crate's balance data
 * with the reward and costs of the given tier, and ClientServices hands out one factory that is
 * made on first use.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IShopLootCaseFactory
{
    UIEntity Create(TemplateId crateId, RewardTier rewardTier, UIEntityId dependency, int tier, int order);
}

public sealed class ShopLootCaseFactory(UIContext ui, MetaContext meta) : IShopLootCaseFactory
{
    public UIEntity Create(TemplateId crateId, RewardTier rewardTier, UIEntityId dependency, int tier, int order)
    {
        var (crate, reward) = (
            meta.Balance.GetShopLootCrate(crateId),
            meta.Balance.GetReward(rewardTier.rewardTemplateId)
        );
        var item = ui.CreateEntity();
        item.AddShopLootCase(crateId);
        item.AddShopLootCaseCosts(rewardTier.costs);
        // A survivor chest counts its reward bags, other rewards add up their pick counts. Three
        // bag ids give 3 picks, and pick counts of 2 and 1 also give 3.
        item.AddShopLootCasePicks(
            reward.type == RewardBalanceValues.Type.SurvivorChest
                ? reward.survivorChestRewardBagIds.Length
                : reward.pickCounts.Sum()
        );
        item.AddShopLootCaseRarity(crate.rarity);
        item.AddShopLootCaseOrder(order);
        item.AddShopLootCaseTier(tier);
        item.AddShopMenuSubCategory(crate.subCategory);
        item.AddShopMenuItemTemplateId(crateId);
        // Ties the new entity to the one the caller names.
        item.AddDependency(dependency);
        return item;
    }
}

public sealed partial class ClientServices
{
    public IShopLootCaseFactory ShopLootCaseFactory => field ??= new ShopLootCaseFactory(UIContext, MetaContext);
}
