/*
 * Binds the shared shelf logic of GoodsShelf to the components of the promotion page. The base
 * class drives showing, hiding and numbering through these overrides. Unlike the currency page,
 * this one has a single section and makes no difference between day and night.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The page of bundles, subscriptions and offers for a short time.</summary>
public sealed class PromotionShelf(MetaContext meta, UIContext ui, IAPContext store) : GoodsShelf(meta, ui, store)
{
    public override IMatcher<MetaEntity> Items => MetaMatcher.PromotionShopItem;
    public override IMatcher<MetaEntity> Ordered => MetaMatcher.PromotionShopItemIndex;
    public override IMatcher<UIEntity> Entries => UIMatcher.PromotionShopItemInfo;

    protected override MetaEntity? ItemOf(TemplateId good) => Meta.TryGetEntityWithPromotionShopItem(good);

    protected override MetaEntityId ItemOf(UIEntity entry) => entry.PromotionShopItemInfo.EntityId;

    protected override (TemplateId, CurrencyShopItemType) GoodOf(MetaEntity item) =>
        (item.PromotionShopItem.TemplateId, item.PromotionShopItem.Type);

    protected override bool IsActive(MetaEntity item) => item.IsPromotionShopItemActive;

    protected override int OrderOf(MetaEntity item) => item.PromotionShopItemIndex.Order;

    protected override UIEntity? EntryOf(MetaEntityId item) => UI.TryGetEntityWithPromotionShopItemInfo(item);

    protected override void AddInfo(UIEntity entry, MetaEntityId item) => entry.AddPromotionShopItemInfo(item);

    protected override void RemoveInfo(UIEntity entry) => entry.RemovePromotionShopItemInfo();

    /// <summary>
    /// The section is fixed whatever the package holds, so a missing section never keeps an entry
    /// off this page.
    /// </summary>
    protected override ShopMenuSubCategory? SectionOf(MetaEntity? package) => ShopMenuSubCategory.Promotion;

    protected override ShopMenuSubCategory? SectionOf(IAPEntity product) => ShopMenuSubCategory.Promotion;

    /// <summary>
    /// The night value is dropped, as this page has no component for it. A challenge good gets both
    /// flags, a plain one just the first.
    /// </summary>
    protected override void SetOffered(UIEntity entry, bool isActive, bool inNight, bool inChallenge)
    {
        entry.IsPromotionShopItemInfoActive = isActive;
        entry.IsPromotionShopItemInfoActiveWhenLimitedChallengeActive = isActive && inChallenge;
    }

    /// <summary>
    /// The challenge flag must be tested first, because such a good is also flagged active. Without
    /// a running challenge that sells the gold pass it is off sale, while a plain active good stays
    /// on.
    /// </summary>
    protected override bool IsOnSale(UIEntity entry, bool isDay, bool isChallenge) =>
        entry.IsPromotionShopItemInfoActiveWhenLimitedChallengeActive
            ? isChallenge
            : entry.IsPromotionShopItemInfoActive;

    protected override void SetPlace(UIEntity entry, int place) => entry.AddActivePromotionShopItemIndex(place);

    /// <summary>
    /// Entries that are off sale have no place, so the check comes before the removal. Clearing is
    /// also needed before SetPlace, which adds the component anew.
    /// </summary>
    protected override void ClearPlace(UIEntity entry)
    {
        if (entry.HasActivePromotionShopItemIndex)
            entry.RemoveActivePromotionShopItemIndex();
    }
}
