/*
 * Shows its view only while time is skipped by ad and a rewarded film is on offer, which is
 * checked when the behaviour changes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AdSkipTimeBehaviourView : UIListenerBaseBehaviour, ITimeSkipBehaviourContextStateListener
{
    public BoolViews adSkipTimeBehaviourViews = new();

    public void TimeSkipBehaviourChanged(TimeSkipBehaviours newValue) =>
        adSkipTimeBehaviourViews.Value = newValue == TimeSkipBehaviours.Ad && RewardedFilm.IsOffered;

    public void TimeSkipBehaviourRemoved() => adSkipTimeBehaviourViews.Clear();

    /// <summary>
    /// Clearing before the listener is added keeps a value from earlier use from staying visible.
    /// </summary>
    protected override void BeforeInitialize() => adSkipTimeBehaviourViews.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddTimeSkipBehaviourContextStateListener(this);
}
