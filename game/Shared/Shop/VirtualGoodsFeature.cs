/*
 * Holds three independent Meta systems. One turns the balance's video categories into entities
 * once, at initialization. One reacts to currency shop items and builds a purchasable gold package
 * for those that qualify. One keeps the completed flag of a limited challenge in step with the
 * player's score.
 */
namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(typeof(CreateVideoPlaybackItemsOnInitializeSystem))]
public sealed partial class BeaconNetworkFeature : Feature;

sealed class CreateVideoPlaybackItemsOnInitializeSystem(MetaContext meta) : IInitializeSystem
{
    public void Initialize()
    {
        // A missing category list counts as empty, so no entities are made. Each video becomes one
        // entity that also carries the id of its category.
        foreach (var category in meta.Balance.GetMisc().beaconNetwork.videoCategories ?? [])
        foreach (var video in category.videoInfos)
        {
            var item = meta.CreateEntity();
            item.AddVideoPlaybackItem(video.videoId, video.videoTitle);
            item.AddVideoCategory(category.categoryId);
        }
    }
}

[Children(typeof(CreateVirtualGoodsOnCurrencyShopItemSystem))]
public sealed partial class VirtualGoodsFeature : Feature;

sealed class CreateVirtualGoodsOnCurrencyShopItemSystem(MetaContext meta)
    : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher => MetaMatcher.CurrencyShopItem;

    /// <summary>
    /// HasCurrencyShopItem is tested first because the item's type and template id are read from
    /// that component. The search for "goldPackages" is case-sensitive, so an id with
    /// "goldpackages" is passed over.
    /// </summary>
    protected override bool Filter(MetaEntity entity) =>
        entity is { HasCurrencyShopItem: true, CurrencyShopItem.Type: CurrencyShopItemType.VirtualGoodItem }
        && entity.CurrencyShopItem.TemplateId.value.Contains("goldPackages", StringComparison.Ordinal);

    protected override void ExecuteOnEach(MetaEntity entity)
    {
        // The same good from the shop's last list is marked for destruction by now, but holds its id until the end of
        // this pass.
        var templateId = entity.CurrencyShopItem.TemplateId;
        // Taking the data off the old good frees the template id before the new good claims it
        // below.
        context.TryGetEntityWithVirtualGoodShopData(templateId)?.RemoveVirtualGoodShopData();

        var package = context.Balance.GetGoldPackage(templateId).meta;
        var good = context.CreateEntity();
        good.AddVirtualGoodShopData(templateId, templateId.value, package.titleId, package.visualizationId);
        good.AddGoldPurchaseProduct(package.amount, package.costs);
        good.AddDependency(entity.id);
    }
}

[Children(typeof(SetLimitedChallengeCompletedSystem))]
public sealed partial class LimitedChallengesFeature : Feature;

sealed class SetLimitedChallengeCompletedSystem(MetaContext meta) : EntityReactiveSystem<MetaEntity, MetaContext>(meta)
{
    protected override IMatcher<MetaEntity> Matcher =>
        MetaMatcher.AllOf(MetaMatcher.ActiveLimitedChallenge, MetaMatcher.ActiveLimitedChallengePlayerConfig);
    /// <summary>
    /// Removal counts too: an entity that loses either component is looked at again, fails the
    /// matcher test and has its flag cleared.
    /// </summary>
    protected override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    /// <summary>
    /// Only the last reward's threshold counts. With scoreNeeded of 10, 50 and 100, a score of 99
    /// gives false and 100 gives true. An empty reward list gives false.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity entity) =>
        entity.IsLimitedChallengeCompleted =
            CachedMatcher.Matches(entity)
            && context.Balance.GetLimitedChallenge(entity.ActiveLimitedChallenge.LimitedChallengeTemplateId).rewards
                is [.., var last]
            && entity.ActiveLimitedChallengePlayerConfig.Score >= last.scoreNeeded;
}
