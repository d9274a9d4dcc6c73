/*
 * Holds the concrete pages of the shop, each of which tells the scrolling base class its type, its
 * matcher, its entry at an index and its card view. Most make their cards anew when their entries
 * change. Three need more: daily offers shift their index around the reward slot and run a
 * countdown, the currency page listens to different entries by day and by night, and the
 * promotions page renews its listener with each challenge. A last, separate view tells whether the
 * server is shared.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The buildings page. The card at each place is the entity whose shop order equals the index, so
/// the orders must run from 0 without gaps to fill the row.
/// </summary>
public sealed class BuildingShopUIBehaviour : ScrollShopBaseBehaviour, IBuildingShopOrderEventListener
{
    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Buildings;

    public void BuildingShopOrderAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.BuildingShopOrder;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithBuildingShopOrder(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(BuildMenuItemUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddBuildingShopOrderEventListener(this);
    }
}

/// <summary>
/// The shields page. It adds nothing to the base class but its entries, found by shield index, and
/// the listener that makes the cards anew.
/// </summary>
public sealed class ShieldShopUIBehaviour : ScrollShopBaseBehaviour, IShopShieldEventListener
{
    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Shields;

    public void ShopShieldAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopShield;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithShopShield(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(ShopShieldUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddShopShieldEventListener(this);
    }
}

/// <summary>
/// The loot case page, with entries found by their order number. As on the other pages, the base
/// listeners must be registered along with its own.
/// </summary>
public sealed class ShopLootCaseGroupStateView : ScrollShopBaseBehaviour, IShopLootCaseOrderEventListener
{
    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.LootCases;

    public void ShopLootCaseOrderAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ShopLootCaseOrder;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithShopLootCaseOrder(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(ShopLootCaseUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddShopLootCaseOrderEventListener(this);
    }
}

/// <summary>The day's offers, and before them the reward for coming back while that lies in slot 0.</summary>
public sealed class DailyOfferUIBehaviour
    : ScrollShopBaseBehaviour,
        IDailyOfferSlotEventListener,
        IDailyOfferDayStateListener
{
    /// <summary>The card of the reward.</summary>
    public string DailyOfferAssetId = "";
    public IntViews SlotZeroRemainingSecondsViews = new();

    /// <summary>
    /// When the day of the offers ends. The largest int stands for no known end.
    /// </summary>
    int utcSecondsEnd = int.MaxValue;

    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Sale;

    public void DailyOfferSlotAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    /// <summary>
    /// Relist gets here too, through UpdateCountAndComponents. The offer in slot 1 supplies the end
    /// time for the page, and as another entity may now hold that slot, the listener is moved to
    /// its id each time. Without such an offer the listener goes and the end time is reset, or the
    /// countdown would go on with the old day.
    /// </summary>
    public override void ComponentAddedOrRemoved(ICollection<UIEntityId> entityIds)
    {
        base.ComponentAddedOrRemoved(entityIds);
        if (UI.TryGetEntityWithDailyOfferSlot(1) is { } firstOffer)
        {
            listener?.ReplaceDailyOfferDayStateListener(firstOffer.id, this);
            return;
        }
        listener?.TryRemoveDailyOfferDayStateListener();
        DailyOfferDayRemoved();
    }

    public void DailyOfferDayChanged(int newDayIndex, int newUtcSecondsStart, int newUtcSecondsEnd) =>
        utcSecondsEnd = newUtcSecondsEnd;

    public void DailyOfferDayRemoved() => utcSecondsEnd = int.MaxValue;

    public override void DoUpdate()
    {
        base.DoUpdate();
        // Worked out anew each frame from the end time, so it needs no timer state of its own.
        SlotZeroRemainingSecondsViews.Value = Countdown.SecondsUntil(utcSecondsEnd);
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.DailyOfferSlot;

    /// <summary>
    /// Closes the gap when slot 0 is empty. With a reward in slot 0, indices 0 and 1 are slots 0
    /// and 1; without it they are slots 1 and 2, so the row still starts at index 0.
    /// </summary>
    protected override UIEntity? EntryAt(int index) =>
        UI.TryGetEntityWithDailyOfferSlot(UI.TryGetEntityWithDailyOfferSlot(0) is null ? index + 1 : index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) =>
        GetEntity(entityId)!.IsDailyLoginReward ? typeof(DailyLoginRewardUI) : typeof(DailyOfferItemUIBehaviour);

    /// <summary>
    /// The reward's card comes from the path set on this page, an offer's card from the base class.
    /// The same flag picks the view type above, so the two must agree.
    /// </summary>
    protected override AssetPath GetAssetPath(UIEntityId entity) =>
        GetEntity(entity)!.IsDailyLoginReward ? AssetPath.FromPath(DailyOfferAssetId) : base.GetAssetPath(entity);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddDailyOfferSlotEventListener(this);
    }
}

/// <summary>A page whose entries change when a limited challenge begins or ends.</summary>
public abstract class ChallengeShopBehaviour : ScrollShopBaseBehaviour, IActiveLimitedChallengeAnyStateListener
{
    public void ActiveLimitedChallengeChanged(
        MetaEntityId entityId,
        int newStartTimeUtcMinutes,
        int newEndTimeUtcMinutes,
        int newRewardIndex,
        TemplateId newLimitedChallengeTemplateId
    ) => ChallengeChanged();

    public void ActiveLimitedChallengeRemoved(MetaEntityId entityId) => ChallengeChanged();

    /// <summary>
    /// Called for both the start and the end of a challenge, without saying which. An override must
    /// read the present state itself.
    /// </summary>
    protected abstract void ChallengeChanged();

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddActiveLimitedChallengeAnyStateListener(this);
    }
}

/// <summary>Gems and gold. The night has a choice of its own.</summary>
public sealed class CurrencyShopUIBehaviour
    : ChallengeShopBehaviour,
        IDayContextStateListener,
        IActiveCurrencyShopItemInfoAddedOrRemovedEventListener,
        IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener
{
    /// <summary>
    /// Keeps this page from serving scroll requests for sections that belong to others.
    /// </summary>
    static readonly ShopMenuSubCategory[] AllPossibleCurrencyShopSubCategories =
    [
        ShopMenuSubCategory.Gem,
        ShopMenuSubCategory.Gold,
    ];

    /// <summary>
    /// Decides which of the two entry listeners is registered, and whether challenges matter.
    /// </summary>
    bool isDay;

    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Treasure;
    protected override IReadOnlyList<ShopMenuSubCategory> AllPossibleSubCategories =>
        AllPossibleCurrencyShopSubCategories;

    public void IsDayChanged(bool newValue)
    {
        // Must be set before ListenToEntries, which chooses by it.
        isDay = newValue;
        ListenToEntries();
        UpdateCountAndComponents();
    }

    public void ActiveCurrencyShopItemInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    /// <summary>
    /// Unlike the day's event, this one only updates the count and leaves the cards in view as they
    /// are.
    /// </summary>
    public void ActiveNightCurrencyShopItemInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        UpdateCountAndComponents();

    protected override void ChallengeChanged()
    {
        // By night the page doesn't react to challenges.
        if (!isDay)
            return;

        UpdateCountAndComponents();
        ListenToEntries();
    }

    /// <summary>
    /// Day and night entries share this index, so the matcher and EntryAt need no distinction
    /// between them.
    /// </summary>
    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ActiveCurrencyShopItemIndex;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithActiveCurrencyShopItemIndex(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(CurrencyShopItemUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddDayContextStateListener(this);

        // A flag is reported at first only if it is set.
        if (!Core.IsDay)
            IsDayChanged(false);
    }

    /// <summary>
    /// Both listeners are taken off before one is added, so at most one of them is registered and
    /// repeated calls don't add it twice. It is called at each change of day and, by day, at each
    /// challenge.
    /// </summary>
    void ListenToEntries()
    {
        listener?.TryRemoveListener(typeof(IActiveCurrencyShopItemInfoAddedOrRemovedEventListener));
        listener?.TryRemoveListener(typeof(IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener));
        if (isDay)
            listener?.Add<IActiveCurrencyShopItemInfoAddedOrRemovedEventListener>(this);
        else
            listener?.Add<IActiveNightCurrencyShopItemInfoAddedOrRemovedEventListener>(this);
    }
}

/// <summary>
/// The promotions page, with entries found by their promotion index.
/// </summary>
public sealed class PromotionShopUIBehaviour : ChallengeShopBehaviour, IActivePromotionShopItemIndexEventListener
{
    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Promotions;

    public void ActivePromotionShopItemIndexAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    /// <summary>
    /// Recounts without making the cards anew, then registers this page again for index changes.
    /// Those do remake the cards, through Relist.
    /// </summary>
    protected override void ChallengeChanged()
    {
        UpdateCountAndComponents();
        listener?.ReplaceActivePromotionShopItemIndexEventListener(this);
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.ActivePromotionShopItemIndex;

    protected override UIEntity? EntryAt(int index) => UI.TryGetEntityWithActivePromotionShopItemIndex(index);

    protected override Type GetEntityStateViewType(UIEntityId entityId) => typeof(PromotionShopItemUI);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.ReplaceActivePromotionShopItemIndexEventListener(this);
    }
}

/// <summary>Whether the game server has other players, who could raid this village.</summary>
public sealed class SharedServerView : UIListenerBaseBehaviour
{
    public BoolViews isShared = new();

    public override void CleanUp() => isShared.Clear();

    /// <summary>
    /// Read once when the view is set up; nothing here follows a later change of server.
    /// </summary>
    protected override void Initialize(IListenerHandle listener) => isShared.Value = !NakamaInstance.Instance.IsLocal;
}
