/*
 * Fills the sale page from the daily offer slots and counts down to the end of the day's offers.
 * EntryAt maps list positions to slots, and the reward gets a view type and an asset of its own.
 * The end time is read from the offer in slot 1 whenever the slots change, and DoUpdate turns it
 * into seconds left.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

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
    /// int.MaxValue means that no end is known. The countdown then shows a very large number
    /// instead of zero.
    /// </summary>
    int utcSecondsEnd = int.MaxValue;

    protected override ShopMenuCategoryItemType ShopType => ShopMenuCategoryItemType.Sale;

    public void DailyOfferSlotAddedOrRemoved(ICollection<UIEntityId> entityIds) => Relist();

    public override void ComponentAddedOrRemoved(ICollection<UIEntityId> entityIds)
    {
        base.ComponentAddedOrRemoved(entityIds);
        // Slot 1 is asked because slot 0 may be empty or hold the reward. The listener is replaced
        // each time, since another entity may have taken the slot.
        if (UI.TryGetEntityWithDailyOfferSlot(1) is { } firstOffer)
        {
            listener?.ReplaceDailyOfferDayStateListener(firstOffer.id, this);
            return;
        }
        listener?.TryRemoveDailyOfferDayStateListener();
        // Resets the end, so that the countdown doesn't go on with the time of an offer that is
        // gone.
        DailyOfferDayRemoved();
    }

    public void DailyOfferDayChanged(int newDayIndex, int newUtcSecondsStart, int newUtcSecondsEnd) =>
        utcSecondsEnd = newUtcSecondsEnd;

    public void DailyOfferDayRemoved() => utcSecondsEnd = int.MaxValue;

    public override void DoUpdate()
    {
        base.DoUpdate();
        SlotZeroRemainingSecondsViews.Value = Countdown.SecondsUntil(utcSecondsEnd);
    }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.DailyOfferSlot;

    /// <summary>
    /// Closes the gap when slot 0 is empty: positions 0, 1 and 2 then mean slots 1, 2 and 3. With a
    /// reward in slot 0 they mean slots 0, 1 and 2.
    /// </summary>
    protected override UIEntity? EntryAt(int index) =>
        UI.TryGetEntityWithDailyOfferSlot(UI.TryGetEntityWithDailyOfferSlot(0) is null ? index + 1 : index);

    /// <summary>
    /// Tests the same flag as GetAssetPath. The two have to agree, or a card would be loaded for
    /// the wrong view type. The entity must exist, as a null here throws.
    /// </summary>
    protected override Type GetEntityStateViewType(UIEntityId entityId) =>
        GetEntity(entityId)!.IsDailyLoginReward ? typeof(DailyLoginRewardUI) : typeof(DailyOfferItemUIBehaviour);

    protected override AssetPath GetAssetPath(UIEntityId entity) =>
        GetEntity(entity)!.IsDailyLoginReward ? AssetPath.FromPath(DailyOfferAssetId) : base.GetAssetPath(entity);

    protected override void InitializeListener(IListenerHandle listener)
    {
        base.InitializeListener(listener);
        listener.AddDailyOfferSlotEventListener(this);
    }
}
