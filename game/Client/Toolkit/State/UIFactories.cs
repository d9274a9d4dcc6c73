/*
 * Builds or fills UI entities for loading progress, building prices and shop loot cases, and
 * offers the factories through ClientServices. The factories keep no entities themselves: a new
 * one goes back to the caller, and the price is written onto an entity that the caller passes in.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface ILoadingProgressFactory
{
    /// <summary>One more thing that the loading process waits for. The caller fills it, and marks it as done.</summary>
    UIEntity Create(UIContext uiContext);
}

public sealed class LoadingProgressFactory : ILoadingProgressFactory
{
    public UIEntity Create(UIContext uiContext)
    {
        var progress = uiContext.CreateEntity();
        // Progress starts at 0; whoever asked for the entity has to raise it and mark it as done.
        progress.AddLoadingProgress(0);
        return progress;
    }
}

public interface IBuildingCostsFactory
{
    /// <summary>Gives the entity the price that the builder leaves of it.</summary>
    void UpdateCostsForBuilding(Costs initialCosts, SurvivorId assignedSurvivorId, UIEntity targetEntity);
}

public sealed class BuildingCostsFactory(CoreContext core, IStatCalculationService stats) : IBuildingCostsFactory
{
    /// <summary>
    /// Without an assigned survivor the initial costs are stored unchanged; otherwise the stat
    /// service works them out for that survivor. Replacing the component allows repeated calls on
    /// one entity, for instance when the survivor changes.
    /// </summary>
    public void UpdateCostsForBuilding(Costs initialCosts, SurvivorId assignedSurvivorId, UIEntity targetEntity) =>
        targetEntity.ReplaceUICosts(
            assignedSurvivorId.IsEmpty()
                ? initialCosts
                : stats.CalculateBuildCosts(core, initialCosts, assignedSurvivorId)
        );
}

public interface IShopLootCaseFactory
{
    UIEntity Create(TemplateId crateId, RewardTier rewardTier, UIEntityId dependency, int tier, int order);
}

public sealed class ShopLootCaseFactory(UIContext ui, MetaContext meta) : IShopLootCaseFactory
{
    public UIEntity Create(TemplateId crateId, RewardTier rewardTier, UIEntityId dependency, int tier, int order)
    {
        // Both lookups come before the entity is made, so one that throws leaves no half-filled
        // item behind.
        var (crate, reward) = (
            meta.Balance.GetShopLootCrate(crateId),
            meta.Balance.GetReward(rewardTier.rewardTemplateId)
        );
        var item = ui.CreateEntity();
        item.AddShopLootCase(crateId);
        item.AddShopLootCaseCosts(rewardTier.costs);
        // A survivor chest counts one pick per bag id, so three bags give 3. Other rewards add up
        // their pick counts: 2 and 3 give 5.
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
        item.AddDependency(dependency);
        return item;
    }
}

public sealed partial class ClientServices
{
    public ILoadingProgressFactory LoadingProgressFactory { get; init; } = new LoadingProgressFactory();
    /// <summary>
    /// Built on first read and then kept, because an initializer couldn't use the other properties
    /// of this instance. The contexts and services read at that moment stay in use.
    /// </summary>
    public IBuildingCostsFactory BuildingCostsFactory =>
        field ??= new BuildingCostsFactory(CoreContext, StatCalculationService);
    public IDailyOfferFactory DailyOfferFactory =>
        field ??= new DailyOfferFactory(UIContext, MetaContext, UtcTimeService, RewardService);
    public IShopLootCaseFactory ShopLootCaseFactory => field ??= new ShopLootCaseFactory(UIContext, MetaContext);
}
