using Wrenfield.Dunmarrow.Diorama.Listener.Action;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Turns a click into one action and tells how it ended. A menu holds one as a field for each control; the generator
/// writes a class for each action marked <c>[ActionButton]</c>, with a <c>Refresh</c> that takes the action's values.
/// </summary>
[SceneData]
public abstract class ActionButtonBase
    : IClearable,
        IMessageSuccessfulGroupEventListener,
        IMessageFailGroupEventListener,
        ICancelledGroupEventListener
{
    public bool NeedsConfirmation;
    public string ConfirmationId = "";

    ActionEntityId actionEntityId;
    IListenerHandle? listener;

    public event Action<IServerResponse[]>? SuccessResponsesReceived;

    /// <summary>Whether the action of the last click hasn't ended yet.</summary>
    public bool IsWaiting => listener is not null;

    /// <summary>What the action's filter said at the last refresh.</summary>
    public BoolViews EnabledViews { get; } = new();
    public TriggerViews Success { get; } = new();
    public TriggerViews Fail { get; } = new();

    /// <summary>
    /// Starts the action without asking its filter: the queue does that, and tells the player why an action is refused.
    /// </summary>
    public void Click()
    {
        ClearListener();
        var action = Singletons.ECS.DioramaContexts.Action.CreateEntity();
        actionEntityId = action.id;
        AddAction(action);
        if (!string.IsNullOrEmpty(ConfirmationId))
            action.AddDialogueId(ConfirmationId);
        if (NeedsConfirmation)
            action.AddRequiresConfirmation(ConfirmationId);

        listener = Singletons.ListenerHandlePool.TryGet();
        listener.AddCancelledGroupEventListener(this);
        listener.AddMessageSuccessfulGroupEventListener(this);
        listener.AddMessageFailGroupEventListener(this);
    }

    /// <summary>A pending action still runs, but its end is not reported.</summary>
    public void Clear()
    {
        EnabledViews.Clear();
        Success.Clear();
        Fail.Clear();
        ClearListener();
        actionEntityId = ActionEntityId.Empty;
    }

    void IMessageSuccessfulGroupEventListener.MessageSuccessfulAdded(
        ActionEntityId entityId,
        MessageSuccessfulComponent component
    )
    {
        if (!Ends(entityId))
            return;

        SuccessResponsesReceived?.Invoke(component.ServerResponses);
        Success.Trigger();
    }

    void IMessageFailGroupEventListener.MessageFailAdded(ActionEntityId entityId) => ReportFailure(entityId);

    void ICancelledGroupEventListener.CancelledAdded(ActionEntityId entityId) => ReportFailure(entityId);

    void IMessageSuccessfulGroupEventListener.MessageSuccessfulRemoved(
        ActionEntityId entityId,
        MessageSuccessfulComponent component
    ) { }

    void IMessageFailGroupEventListener.MessageFailRemoved(ActionEntityId entityId) { }

    void ICancelledGroupEventListener.CancelledRemoved(ActionEntityId entityId) { }

    protected abstract void AddAction(ActionEntity entity);

    void ReportFailure(ActionEntityId entityId)
    {
        if (Ends(entityId))
            Fail.Trigger();
    }

    // Stops listening before anyone is told, since whoever is told may click again.
    bool Ends(ActionEntityId entityId)
    {
        if (entityId != actionEntityId || listener is null)
            return false;

        ClearListener();
        return true;
    }

    void ClearListener() => ListenerHandles.Return(ref listener);
}
