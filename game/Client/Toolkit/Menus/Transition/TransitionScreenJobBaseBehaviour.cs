/*
 * Holds the callbacks and listener handle of a transition job, from the start until End clears
 * them, and supplies a job that succeeds as soon as it starts.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A job ends once, with success or cancelled; its listeners end with it.</summary>
public abstract class TransitionScreenJobBaseBehaviour : ITransitionScreenJob
{
    Action? onSuccessAction;
    Action? onCancelledAction;
    IListenerHandle? listenerHandle;

    protected static DioramaContexts Contexts => DioramaContexts.SharedInstance;

    void ITransitionScreenJob.Start() => Start(ListenerHandles.Take(ref listenerHandle));

    /// <summary>
    /// A later registration replaces the earlier one, so a job has one callback for each outcome.
    /// </summary>
    void ITransitionScreenJob.OnSuccess(Action callback) => onSuccessAction = callback;

    void ITransitionScreenJob.OnCancelled(Action callback) => onCancelledAction = callback;

    public void OnCancelled() => End(onCancelledAction);

    protected abstract void Start(IListenerHandle listener);

    protected void OnSuccess() => End(onSuccessAction);

    /// <summary>
    /// The callback arrives as an argument, so it survives the clearing of both fields. A second
    /// ending then passes null and invokes nothing.
    /// </summary>
    void End(Action? callback)
    {
        (onSuccessAction, onCancelledAction) = (null, null);
        ListenerHandles.Return(ref listenerHandle);
        callback?.Invoke();
    }
}

public sealed class TransitionScreenInstantCompletedJob(Action? onStartAction = null) : TransitionScreenJobBaseBehaviour
{
    protected override void Start(IListenerHandle listener)
    {
        onStartAction?.Invoke();
        OnSuccess();
    }
}
