/*
 * Shows whether a Meta entity has started or ended, and the seconds left until either.
 * InitializeListener subscribes the view to four separate states of the same entity, and each
 * Changed callback writes a single view, so the flags and the counts do not update as one.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class StartEndRealTimeView
    : MetaEntityStateView,
        IRemainingTimeUntilStartStateListener,
        IRemainingTimeUntilEndStateListener,
        IStartedStateListener,
        IEndedStateListener
{
    public BoolViews isStartedViews = new();
    public BoolViews isEndedViews = new();
    public IntViews remainingTimeUntilStartViews = new();
    public IntViews remainingTimeUntilEndViews = new();

    /// <summary>
    /// Clamps to the range of int instead of wrapping: 5,000,000,000 is shown as 2,147,483,647,
    /// where a plain cast would give 705,032,704.
    /// </summary>
    public void RemainingTimeUntilStartChanged(long newUtcSeconds) =>
        remainingTimeUntilStartViews.Value = int.CreateSaturating(newUtcSeconds);

    /// <summary>
    /// Does nothing, so the last count stays until a new one arrives or CleanUp clears it.
    /// </summary>
    public void RemainingTimeUntilStartRemoved() { }

    public void RemainingTimeUntilEndChanged(long newUtcSeconds) =>
        remainingTimeUntilEndViews.Value = int.CreateSaturating(newUtcSeconds);

    public void RemainingTimeUntilEndRemoved() { }

    public void IsStartedChanged(bool newValue) => isStartedViews.Value = newValue;

    public void IsEndedChanged(bool newValue) => isEndedViews.Value = newValue;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddRemainingTimeUntilEndStateListener(identifier, this);
        listener.AddRemainingTimeUntilStartStateListener(identifier, this);
        listener.AddStartedStateListener(identifier, this);
        listener.AddEndedStateListener(identifier, this);
    }

    protected override void CleanUp() =>
        Views.Clear(isStartedViews, isEndedViews, remainingTimeUntilStartViews, remainingTimeUntilEndViews);
}
