/*
 * Binds the shared shelf logic of GoodsShelf to the components of the currency page. The base
 * class decides when to show, hide and number entries, while the overrides here read and write the
 * matching components, choose the section and judge what is on sale.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The treasure page: gems for money, and gold for gems. The night has a choice of its own.</summary>
public sealed class CurrencyShelf(MetaContext meta, UIContext ui, IAPContext store) : GoodsShelf(meta, ui, store)
{
    public override IMatcher<MetaEntity> Items => MetaMatcher.CurrencyShopItem;
    public override IMatcher<MetaEntity> Ordered => MetaMatcher.CurrencyShopItemIndex;
    public override IMatcher<UIEntity> Entries => UIMatcher.CurrencyShopItemInfo;

    protected override MetaEntity? ItemOf(TemplateId good) => Meta.TryGetEntityWithCurrencyShopItem(good);

    protected override MetaEntityId ItemOf(UIEntity entry) => entry.CurrencyShopItemInfo.EntityId;

    protected override (TemplateId, CurrencyShopItemType) GoodOf(MetaEntity item) =>
        (item.CurrencyShopItem.TemplateId, item.CurrencyShopItem.Type);

    protected override bool IsActive(MetaEntity item) => item.IsCurrencyShopItemActive;

    protected override int OrderOf(MetaEntity item) => item.CurrencyShopItemIndex.Order;

    protected override UIEntity? EntryOf(MetaEntityId item) => UI.TryGetEntityWithCurrencyShopItemInfo(item);

    protected override void AddInfo(UIEntity entry, MetaEntityId item) => entry.AddCurrencyShopItemInfo(item);

    protected override void RemoveInfo(UIEntity entry) => entry.RemoveCurrencyShopItemInfo();

    /// <summary>
    /// Null means no known section. The base then leaves an earlier section in place, and an entry
    /// that never had one isn't offered.
    /// </summary>
    protected override ShopMenuSubCategory? SectionOf(MetaEntity? package) =>
        package?.HasGoldPurchaseProduct == true ? ShopMenuSubCategory.Gold : null;

    /// <summary>
    /// A product needs a gem reward above 0 to be placed, so one with a reward of 0 gets no
    /// section.
    /// </summary>
    protected override ShopMenuSubCategory? SectionOf(IAPEntity product) =>
        product is { HasIAPGoodGemReward: true, IAPGoodGemReward.Value: > 0 } ? ShopMenuSubCategory.Gem : null;

    /// <summary>
    /// The night and challenge flags are set only together with the active one, so IsOnSale can
    /// test either of them alone.
    /// </summary>
    protected override void SetOffered(UIEntity entry, bool isActive, bool inNight, bool inChallenge)
    {
        entry.IsCurrencyShopItemInfoActive = isActive;
        entry.IsCurrencyShopItemInfoActiveInNight = isActive && inNight;
        entry.IsCurrencyShopItemInfoActiveWhenLimitedChallengeActive = isActive && inChallenge;
    }

    /// <summary>
    /// At night only the night flag counts. By day a challenge good sells only while a challenge
    /// with a buyable gold pass runs, and other goods follow the active flag.
    /// </summary>
    protected override bool IsOnSale(UIEntity entry, bool isDay, bool isChallenge) =>
        !isDay ? entry.IsCurrencyShopItemInfoActiveInNight
        : entry.IsCurrencyShopItemInfoActiveWhenLimitedChallengeActive ? isChallenge
        : entry.IsCurrencyShopItemInfoActive;

    protected override void SetPlace(UIEntity entry, int place) => entry.AddActiveCurrencyShopItemIndex(place);

    /// <summary>
    /// SetPlace adds the index and doesn't replace it, so old places have to be cleared before
    /// numbering.
    /// </summary>
    protected override void ClearPlace(UIEntity entry)
    {
        if (entry.HasActiveCurrencyShopItemIndex)
            entry.RemoveActiveCurrencyShopItemIndex();
    }
}
