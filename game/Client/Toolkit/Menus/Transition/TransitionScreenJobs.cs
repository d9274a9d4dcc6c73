using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A job ends once, with success or cancelled; its listeners end with it.</summary>
public abstract class TransitionScreenJobBaseBehaviour : ITransitionScreenJob
{
    Action? onSuccessAction;
    Action? onCancelledAction;
    IListenerHandle? listenerHandle;

    protected static DioramaContexts Contexts => DioramaContexts.SharedInstance;

    void ITransitionScreenJob.Start() => Start(ListenerHandles.Take(ref listenerHandle));

    void ITransitionScreenJob.OnSuccess(Action callback) => onSuccessAction = callback;

    void ITransitionScreenJob.OnCancelled(Action callback) => onCancelledAction = callback;

    public void OnCancelled() => End(onCancelledAction);

    protected abstract void Start(IListenerHandle listener);

    protected void OnSuccess() => End(onSuccessAction);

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

/// <summary>Ends when the menu that the function opens has become active.</summary>
public sealed class TransitionScreenOpenMenuJob(Func<UIEntityId> menuOpenEntity)
    : TransitionScreenJobBaseBehaviour,
        IUIMenuActiveStateListener
{
    protected override void Start(IListenerHandle listener)
    {
        var menu = Contexts.UI.GetEntityWithId(menuOpenEntity());

        // A menu that fails to load never becomes active, but its entity is destroyed.
        menu.OnDestroyEntity += _ => OnCancelled();
        listener.ReplaceUIMenuActiveStateListener(menu.id, this);
    }

    public void IsUIMenuActiveChanged(bool isActive)
    {
        if (isActive)
            OnSuccess();
    }
}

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
        Contexts.UI.IsLoadingProcessCompleted = false;
        Request();
        listener.AddLoadingProcessCompletedContextStateListener(this);
    }
}
