/*
 * Works out which bags of today's gift would be lost for lack of room, and shows them as a line of
 * pictures and amounts. Show recalculates everything, and runs when the outstanding flag changes
 * or PurseWatch calls it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Warns that the full stores would lose the gift of the day, or a part of it.</summary>
public sealed class GiftRoomUI : UIListenerBaseBehaviour, IOutstandingDailyLoginRewardContextStateListener
{
    public StringViews noRoomViews = new();
    public BoolViews lacksRoomViews = new();

    public void IsOutstandingDailyLoginRewardChanged(bool newValue) => Show();

    protected override void BeforeInitialize() => Views.Clear(noRoomViews, lacksRoomViews);

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddOutstandingDailyLoginRewardContextStateListener(this);
        new PurseWatch(Show).ListenOn(listener);
    }

    void Show()
    {
        // Stays at Enough if no gift is outstanding or the calendar has no current index.
        var room = PurchaseRoom.Enough;
        if (
            Core.IsOutstandingDailyLoginReward
            && UI.DailyLoginRewardInfosEntity is { HasDailyLoginRewardCurrentIndex: true } calendar
        )
        {
            // The index goes straight into the reward list, so it must lie within it.
            var gift = Meta.Balance.GetDailyLogin().rewards[calendar.DailyLoginRewardCurrentIndex.Value];
            room = PurchaseRoom.For(gift.reward.templateId);
        }
        lacksRoomViews.Value = room.Lost.Count > 0;
        // Two lost bags of 5 and 20 become two picture-and-amount pairs, two spaces apart.
        noRoomViews.Value = Localization.Format(
            "Label_GiftCanWait",
            string.Join("  ", room.Lost.Select(bag => $"<sprite={RewardItems.PictureOf(bag.itemId)}> {bag.amount}"))
        );
    }
}
