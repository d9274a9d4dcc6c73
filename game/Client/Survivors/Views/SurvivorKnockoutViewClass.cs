/*
 * Shows whether a survivor is recovering, and the time and progress that remain. Listen subscribes
 * to the recovering flag, and each change of it restarts the timer, which writes into the views
 * bundled by Recovery.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivorKnockoutViewClass : SurvivorViewClass, IRecoveringStateListener
{
    public BoolViews isRecovering = new();
    public StringViews statusType = new();

    readonly SurvivorTaskTimer timer = new();
    IListenerHandle? listener;

    public GameTimeViews remainingTime { get; } = new();
    public FloatViews remainingProgress { get; } = new();
    public BoolViews finished { get; } = new();

    /// <summary>
    /// Built on first use and then kept. It wraps the same three view objects that the properties
    /// expose, so what the timer writes appears there.
    /// </summary>
    StatusViews Recovery =>
        field ??= new()
        {
            remainingTimeViews = remainingTime,
            remainingProgressViews = remainingProgress,
            finishViews = finished,
        };

    public override void Clear()
    {
        timer.ShowOn(null);
        Views.Clear(isRecovering, statusType);
    }

    public override void ClearListener(IListenerHandle listener)
    {
        base.ClearListener(listener);
        listener.StopListening(timer);
    }

    public void IsRecoveringChanged(bool newValue)
    {
        isRecovering.Value = newValue;
        statusType.Value = newValue ? nameof(SurvivorStatusType.Recovering) : "";
        // The timer's old subscriptions go first, so a repeated event does not leave it following
        // twice.
        listener!.StopListening(timer);
        timer.ShowOn(Recovery);
        if (newValue)
            timer.FollowRecovery(EntityId, listener);
    }

    /// <summary>
    /// The handle is stored before subscribing because IsRecoveringChanged needs it and does not
    /// receive it as an argument.
    /// </summary>
    protected override void Listen(MetaEntityId survivor, IListenerHandle listener) =>
        (this.listener = listener).ReplaceRecoveringStateListener(survivor, this);
}
