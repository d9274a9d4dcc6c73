/*
 * Mirrors the context-wide flag for an outstanding daily reward into bool views. They are cleared
 * before initializing, and from then on the listener writes each new value of the flag.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whether today's reward waits.</summary>
public sealed class DailyLoginUIBehaviour : UIListenerBaseBehaviour, IOutstandingDailyLoginRewardContextStateListener
{
    public BoolViews isOutstandingRewardViews = new();

    public void IsOutstandingDailyLoginRewardChanged(bool newValue) => isOutstandingRewardViews.Value = newValue;

    protected override void BeforeInitialize() => isOutstandingRewardViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddOutstandingDailyLoginRewardContextStateListener(this);
}
