/*
 * Resets the completion flag, makes the request that a subclass defines, then listens until the
 * flag turns true.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks for another village, and ends with the loading process that follows.</summary>
public abstract class TransitionScreenLoadingJob
    : TransitionScreenJobBaseBehaviour,
        ILoadingProcessCompletedContextStateListener
{
    public void IsLoadingProcessCompletedChanged(bool isCompleted)
    {
        if (isCompleted)
            OnSuccess();
    }

    protected abstract void Request();

    protected override void Start(IListenerHandle listener)
    {
        // Cleared first, so that a true left by an earlier load isn't taken for the end of this
        // one.
        Contexts.UI.IsLoadingProcessCompleted = false;
        Request();
        listener.AddLoadingProcessCompletedContextStateListener(this);
    }
}
