namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>
/// A page of the shop that sells goods: of the store for money, or packages for gems. The account says what stands on
/// the shelf, and the good itself whether it is on sale now. Each item has one UI entity, which joins the two.
/// </summary>
public abstract class GoodsShelf(MetaContext meta, UIContext ui, IAPContext store)
{
    protected MetaContext Meta => meta;
    protected UIContext UI => ui;

    public abstract IMatcher<MetaEntity> Items { get; }
    public abstract IMatcher<MetaEntity> Ordered { get; }
    public abstract IMatcher<UIEntity> Entries { get; }

    bool IsGoldpassOnSale =>
        meta is { HasActiveLimitedChallenge: true, ActiveLimitedChallenge.LimitedChallengeTemplateId: var challenge }
        && !challenge.IsEmpty()
        && meta.Balance.GetLimitedChallenge(challenge).hasBuyableGoldpass;

    /// <summary>Brings the entry of an item up to date. A good that hasn't arrived yet completes it later.</summary>
    public void Show(MetaEntity item)
    {
        var (good, type) = GoodOf(item);
        if (EntryOf(item.id) is not { } entry)
            AddInfo(entry = ui.CreateEntity(), item.id);

        switch (type)
        {
            case CurrencyShopItemType.VirtualGoodItem:
                var package = meta.TryGetEntityWithVirtualGoodShopData(good);
                if (package is not null)
                    entry.ReplaceVirtualGoodItem(package.id);
                Offer(entry, good, SectionOf(package), IsActive(item), inNight: true, inChallenge: false);
                break;
            case CurrencyShopItemType.IAPGood:
                if (store.TryGetEntityWithIAPGoodShopData(good) is not { } product)
                {
                    Offer(entry, good, SectionOf(package: null), isActive: false, inNight: false, inChallenge: false);
                    break;
                }
                entry.ReplaceIAPGoodItem(product.id);
                if (product.IAPGoodType.Type == VirtualGoodBalanceValues.VirtualGoodType.Subscription)
                    entry.ReplaceShopMenuHiddenSubCategory(ShopMenuHiddenSubCategory.Subscription);
                Offer(
                    entry,
                    good,
                    SectionOf(product),
                    IsActive(item) && product.IsIAPGoodActive,
                    product.IsIAPGoodActiveInNight,
                    product.IsIAPGoodActiveWhenLimitedChallengeActive
                );
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(item), type, null);
        }
    }

    public void ShowGood(TemplateId good)
    {
        if (ItemOf(good) is { } item)
            Show(item);
    }

    /// <summary>
    /// Takes a package that is gone out of the sale. It can't be bought, though its item may still stand on the shelf.
    /// </summary>
    public void Hide(MetaEntity package)
    {
        if (ui.TryGetEntityWithVirtualGoodItem(package.id) is not { } entry || !Entries.Matches(entry))
            return;

        entry.RemoveVirtualGoodItem();
        SetOffered(entry, isActive: false, inNight: false, inChallenge: false);
    }

    public void RemoveEntriesWithoutItem()
    {
        foreach (var entry in ui.GetEntities(Entries))
        {
            if (meta.TryGetEntityWithId(ItemOf(entry)) is { IsDestroy: false } item && Items.Matches(item))
                continue;

            // An entry that is flagged here stays until the end of the pass. It gives up its keys at once, because the
            // server's next list may need them.
            ClearPlace(entry);
            RemoveInfo(entry);
            if (entry.HasIAPGoodItem)
                entry.RemoveIAPGoodItem();
            if (entry.HasVirtualGoodItem)
                entry.RemoveVirtualGoodItem();
            if (entry.HasShopMenuItemTemplateId)
                entry.RemoveShopMenuItemTemplateId();
            entry.IsDestroy = true;
        }
    }

    /// <summary>Numbers what is on sale now, from 0.</summary>
    public void Number(bool isDay)
    {
        foreach (var entry in ui.GetEntities(Entries))
            ClearPlace(entry);

        var isChallenge = IsGoldpassOnSale;
        var onSale = meta.GetEntities(Ordered)
            .OrderBy(OrderOf)
            .Select(item => EntryOf(item.id))
            .Where(entry => entry is not null && IsOnSale(entry, isDay, isChallenge));
        foreach (var (place, entry) in onSale.Index())
            SetPlace(entry!, place);
    }

    protected abstract MetaEntity? ItemOf(TemplateId good);
    protected abstract MetaEntityId ItemOf(UIEntity entry);
    protected abstract (TemplateId, CurrencyShopItemType) GoodOf(MetaEntity item);
    protected abstract bool IsActive(MetaEntity item);
    protected abstract int OrderOf(MetaEntity item);
    protected abstract UIEntity? EntryOf(MetaEntityId item);
    protected abstract void AddInfo(UIEntity entry, MetaEntityId item);
    protected abstract void RemoveInfo(UIEntity entry);
    protected abstract ShopMenuSubCategory? SectionOf(MetaEntity? package);
    protected abstract ShopMenuSubCategory? SectionOf(IAPEntity product);
    protected abstract void SetOffered(UIEntity entry, bool isActive, bool inNight, bool inChallenge);
    protected abstract bool IsOnSale(UIEntity entry, bool isDay, bool isChallenge);
    protected abstract void SetPlace(UIEntity entry, int place);
    protected abstract void ClearPlace(UIEntity entry);

    void Offer(
        UIEntity entry,
        TemplateId good,
        ShopMenuSubCategory? section,
        bool isActive,
        bool inNight,
        bool inChallenge
    )
    {
        // Only one entry can have this id, and the other shelf may already be showing the same good.
        if ((UI.TryGetEntityWithShopMenuItemTemplateId(good) ?? entry) == entry)
            entry.ReplaceShopMenuItemTemplateId(good);
        if (section is { } known)
            entry.ReplaceShopMenuSubCategory(known);

        // The page can't place an item that is in no section.
        SetOffered(entry, isActive && entry.HasShopMenuSubCategory, inNight, inChallenge);
    }
}
