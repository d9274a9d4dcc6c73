/*
 * Shows one scheduled event: its picture, its text, its place in the order, whether it has started
 * and the time left until its start and end. Most listeners write straight to the views. The start
 * and end times and the popup config are kept in fields instead, because OpenEventPopup needs them
 * when the tile is tapped.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An event that runs or comes. A tap tells what it is about.</summary>
public sealed class ScheduledEventItemUI
    : UIEntityStateView,
        IScheduledLimitedEventStateListener,
        IStartedStateListener,
        IRemainingTimeUntilEndStateListener,
        IRemainingTimeUntilStartStateListener,
        IScheduledLimitedEventOrderStateListener,
        IStartEndRealTimeStateListener
{
    public BoolViews StartedViews = new();
    /// <summary>
    /// Kept apart from the number, so that 0 seconds left can be told from no remaining time at
    /// all.
    /// </summary>
    public BoolViews HasRemainingTimeUntilStart = new();
    public IntViews RemainingTimeUntilStartViews = new();
    public BoolViews HasRemainingTimeUntilEnd = new();
    public IntViews RemainingTimeUntilEndViews = new();
    public SpriteViews imageSpriteViews = new();
    public StringViews imageTextViews = new();
    public IntViews orderViews = new();

    /// <summary>
    /// A point in time in UTC seconds, not a span: it is compared with the clock and handed to the
    /// popup as its target. The same goes for endsIn, and both are 0 while no times are known.
    /// </summary>
    long startsIn;
    long endsIn;
    /// <summary>
    /// Null while there is no event to open, which makes a tap do nothing.
    /// </summary>
    BackendPopupConfig? popupConfig;

    /// <summary>
    /// Asks the clock, not StartedViews, whether the popup counts towards the start or the end.
    /// With a start at 1000 and an end at 5000, a tap at 999 targets 1000 and shows the start,
    /// while a tap at 1000 targets 5000.
    /// </summary>
    public void OpenEventPopup()
    {
        if (popupConfig is null)
            return;

        // An event is told that it has started within a second, and by then the player may have pressed its tile.
        var isComing = Singletons.UtcTimeService.NowInSeconds < startsIn;
        (popupConfig.showStartsInTime, popupConfig.targetViewTime) = (isComing, isComing ? startsIn : endsIn);
        // What the player asks for needn't wait until he is back in the village.
        popupConfig.openRule = BackendPopupOpenRule.OnlyNotInNight;
        UI.CreateEntity().AddBackendPopupQueue(popupConfig);
    }

    public void ScheduledLimitedEventChanged(BackendPopupConfig newView)
    {
        // The tile builds its own config from the one it is told of, because OpenEventPopup writes
        // the time, the target and the open rule into it.
        popupConfig = new(newView);
        BackendPopup.ShowPicture(newView.imageKey, imageSpriteViews);
        imageTextViews.Value = newView.locaImageText;
    }

    public void ScheduledLimitedEventRemoved() => popupConfig = null;

    public void IsStartedChanged(bool newValue) => StartedViews.Value = newValue;

    /// <summary>
    /// The seconds come as a long and the views hold an int. Saturating stops at the largest int
    /// instead of wrapping round: 3000000000 becomes 2147483647, not a negative number.
    /// </summary>
    public void RemainingTimeUntilEndChanged(long newUtcSeconds) =>
        (HasRemainingTimeUntilEnd.Value, RemainingTimeUntilEndViews.Value) = (
            true,
            int.CreateSaturating(newUtcSeconds)
        );

    public void RemainingTimeUntilEndRemoved() => Views.Clear(HasRemainingTimeUntilEnd, RemainingTimeUntilEndViews);

    public void RemainingTimeUntilStartChanged(long newUtcSeconds) =>
        (HasRemainingTimeUntilStart.Value, RemainingTimeUntilStartViews.Value) = (
            true,
            int.CreateSaturating(newUtcSeconds)
        );

    public void RemainingTimeUntilStartRemoved() =>
        Views.Clear(HasRemainingTimeUntilStart, RemainingTimeUntilStartViews);

    public void ScheduledLimitedEventOrderChanged(int newOrder) => orderViews.Value = newOrder;

    public void ScheduledLimitedEventOrderRemoved() => orderViews.Clear();

    public void StartEndRealTimeChanged(long newStartUtcSeconds, long newEndUtcSeconds) =>
        (startsIn, endsIn) = (newStartUtcSeconds, newEndUtcSeconds);

    public void StartEndRealTimeRemoved() => (startsIn, endsIn) = (0, 0);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceScheduledLimitedEventStateListener(identifier, this);
        listener.ReplaceStartedStateListener(identifier, this);
        listener.ReplaceRemainingTimeUntilEndStateListener(identifier, this);
        listener.ReplaceRemainingTimeUntilStartStateListener(identifier, this);
        listener.ReplaceScheduledLimitedEventOrderStateListener(identifier, this);
        listener.ReplaceStartEndRealTimeStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // The times and the config are no views, so they are reset by hand in the next step. A
        // config left behind would let a tap open the last event.
        Views.ClearAllOf(this);
        (startsIn, endsIn, popupConfig) = (0, 0, null);
    }
}
