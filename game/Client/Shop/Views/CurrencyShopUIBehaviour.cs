/*
 * Lists the entries of the treasure page and follows a different entry event by day than by night.
 * IsDayChanged stores the phase, swaps the listener through ListenToEntries and refreshes the
 * page. By day an entry event leads to Relist, at night to UpdateCountAndComponents, and changes
 * of the limited challenge count by day only.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Gems and gold. The night has a choice of its own.</summary>
public sealed class CurrencyShopUIBehaviour
    : ChallengeShopBehaviour,
        IDayContextStateListener,
        IActiveCurrencyShopItemInfoAddedOrRemovedEventListener,
        IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener
{
    static readonly ShopMenuSubCategory[] AllPossibleCurrencyShopSubCategories =
    [
        ShopMenuSubCategory.Gem,
        ShopMenuSubCategory.Gold,
    ];

    bool isDay;

    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Treasure;
    protected override IReadOnlyList<ShopMenuSubCategory> AllPossibleSubCategories =>
        AllPossibleCurrencyShopSubCategories;

    public void IsDayChanged(bool newValue)
    {
        // Stored first, because ListenToEntries picks the event by this field.
        isDay = newValue;
        ListenToEntries();
        UpdateCountAndComponents();
    }

    public void ActiveCurrencyShopItemInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    public void ActiveNightCurrencyShopItemInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        UpdateCountAndComponents();

    protected override void ChallengeChanged()
    {
        // The night's entries don't follow the limited challenge, so there is nothing to refresh.
        if (!isDay)
            return;

        UpdateCountAndComponents();
        ListenToEntries();
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ActiveCurrencyShopItemIndex;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithActiveCurrencyShopItemIndex(index);

    /// <summary>
    /// Gems and gold share one view type, so the entry itself isn't looked at.
    /// </summary>
    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(CurrencyShopItemUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddDayContextStateListener(this);

        // A new listener hears of a flag only if it is set, so the night has to be noticed here.
        if (!Core.IsDay)
            IsDayChanged(false);
    }

    void ListenToEntries()
    {
        // Both are taken off before one is added. This keeps at most one of the two registered,
        // also when the method runs twice in the same phase, as it does after a challenge change.
        listener?.TryRemoveListener(typeof(IActiveCurrencyShopItemInfoAddedOrRemovedEventListener));
        listener?.TryRemoveListener(typeof(IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener));
        if (isDay)
            listener?.Add<IActiveCurrencyShopItemInfoAddedOrRemovedEventListener>(this);
        else
            listener?.Add<IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener>(this);
    }
}
