/*
 * Keeps one IAP entity per shop offer, filled from the balance data and linked to the store
 * product with the same product id. Offers and products may arrive in either order: Load looks for
 * a product that is already there, and the systems reacting to IAPProduct link offers that came
 * first. When a product disappears, the stored link leads back to its offers, which are then made
 * inactive. Two further systems keep level-dependent rewards up to date, one when an offer gains
 * the requirement and one when the player's level changes.
 */
namespace Wrenfield.Dunmarrow.Diorama.Store;

/// <summary>The shop's offers behind the store's products. Only those that the store lists are active.</summary>
[Children(
    typeof(LoadIAPGoodsOnBalanceValuesProviderSystem),
    typeof(AddIAPGoodProductOnIAPProductAddedSystem),
    typeof(FlagIAPGoodActiveOnIAPProductAddedSystem),
    typeof(FlagIAPGoodInactiveOnIAPProductRemovedSystem),
    typeof(AddIAPGoodPlayerLevelRequirementRewardOnIAPGoodPlayerLevelRequirementAddedSystem),
    typeof(UpdateIAPGoodPlayerLevelRequirementRewardOnPlayerLevelSystem)
)]
public sealed partial class IAPGoodsFeature : Feature;

/// <summary>New balance data change the goods in place: cards on the screen may show them.</summary>
sealed class LoadIAPGoodsOnBalanceValuesProviderSystem(MetaContext meta, IAPContext iap)
    : MetaAddedSystem(meta, MetaMatcher.BalanceValuesProvider)
{
    protected override void ExecuteOnEach(MetaEntity provider)
    {
        foreach (var id in Meta.Balance.GetIAPGoods().virtualGoodTemplateIds)
            Load(id, Meta.Balance.GetIAPGood(id));
    }

    void Load(TemplateId id, VirtualGoodBalanceValues values)
    {
        // Reuses the entity already known under this template id, so reloading doesn't produce a
        // second offer and references to the entity stay valid.
        var good = iap.TryGetEntityWithIAPGoodShopData(id) ?? iap.CreateEntity();
        good.ReplaceIAPGoodShopData(id, values.virtualGoodId, values.titleId, values.visualizationId);
        // The product systems find offers through this id, so it must be set even while the store
        // doesn't list the product.
        good.ReplaceIAPGoodProductId(values.productId);
        // A good without a reward still gets the component, built from empty text, so an old
        // reward doesn't survive a reload.
        good.ReplaceIAPGoodReward(new(values.rewardId ?? ""));
        good.ReplaceIAPGoodGemReward(values.gemAmount);
        good.ReplaceIAPGoodGoldReward(values.goldAmount);
        good.ReplaceIAPGoodType(values.type);
        good.IsIAPGoodBestOffer = values.isBestOffer;
        // This flag selects the offer for both level reward systems; an empty level reward keeps
        // it out.
        good.IsIAPGoodPlayerLevelRequirement = !values.playerLevelReward.IsEmpty();
        good.IsIAPGoodActiveInNight = values.isActiveInNight;
        // Both flags come from the same balance value and so always agree after a load.
        good.IsIAPGoodActiveWhenLimitedChallengeActive = good.IsIAPGoodGoldpass = values.isLimitedGoldpassGood;
        good.IsIAPGoodAdFreeMode = values.isAdFreeModeGood;

        var product = iap.TryGetEntityWithIAPProduct(values.productId);
        // Set in both directions, because a reload may give the offer a product id that the store
        // doesn't list.
        good.IsIAPGoodActive = product is not null;
        if (product is not null)
            good.ReplaceIAPGoodProduct(product.id);
    }
}

sealed class AddIAPGoodProductOnIAPProductAddedSystem(IAPContext iap) : IAPAddedSystem(iap, IAPMatcher.IAPProduct)
{
    protected override void ExecuteOnEach(IAPEntity product)
    {
        // Several offers may share one product id, and each of them gets the link. The link stores
        // the product's entity id, which remains usable after the IAPProduct component is gone.
        foreach (var good in IAP.GetEntitiesWithIAPGoodProductId(product.IAPProduct.ProductId))
            good.ReplaceIAPGoodProduct(product.id);
    }
}

sealed class FlagIAPGoodActiveOnIAPProductAddedSystem(IAPContext iap) : IAPAddedSystem(iap, IAPMatcher.IAPProduct)
{
    protected override void ExecuteOnEach(IAPEntity product)
    {
        // Covers offers loaded before the store's products arrived, which Load had left inactive.
        foreach (var good in IAP.GetEntitiesWithIAPGoodProductId(product.IAPProduct.ProductId))
            good.IsIAPGoodActive = true;
    }
}

sealed class FlagIAPGoodInactiveOnIAPProductRemovedSystem(IAPContext iap)
    : EntityReactiveSystem<IAPEntity, IAPContext>(iap)
{
    protected override IMatcher<IAPEntity> Matcher => IAPMatcher.IAPProduct;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    /// <summary>
    /// Skips a product whose component was removed and added again before this system ran, so its
    /// offers don't go inactive by mistake.
    /// </summary>
    protected override bool Filter(IAPEntity product) => !product.HasIAPProduct;

    protected override void ExecuteOnEach(IAPEntity product)
    {
        // Searches by entity id, because the removed component took the product id with it.
        foreach (var good in context.GetEntitiesWithIAPGoodProduct(product.id))
            good.IsIAPGoodActive = false;
    }
}

sealed class AddIAPGoodPlayerLevelRequirementRewardOnIAPGoodPlayerLevelRequirementAddedSystem(
    IAPContext iap,
    MetaContext meta,
    IPlayerLevelRequirementRewardService rewards
) : IAPAddedSystem(iap, IAPMatcher.IAPGoodPlayerLevelRequirement)
{
    /// <summary>
    /// Gives a newly flagged offer its reward at once, without waiting for the next change of
    /// level.
    /// </summary>
    protected override void ExecuteOnEach(IAPEntity good) => rewards.UpdateLevelReward(meta, good);
}

sealed class UpdateIAPGoodPlayerLevelRequirementRewardOnPlayerLevelSystem(
    MetaContext meta,
    IAPContext iap,
    IPlayerLevelRequirementRewardService rewards
) : ContextReactiveSystem<MetaEntity, MetaContext>(meta)
{
    /// <summary>
    /// Both components are required, so only loaded offers with a level requirement are updated.
    /// </summary>
    readonly IGroup<IAPEntity> goods = iap.GetGroup(
        IAPMatcher.AllOf(IAPMatcher.IAPGoodShopData, IAPMatcher.IAPGoodPlayerLevelRequirement)
    );

    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.Level;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce()
    {
        // One change of level affects every such offer, so the whole group is gone through once
        // per pass.
        foreach (var good in goods)
            rewards.UpdateLevelReward(context, good);
    }
}
