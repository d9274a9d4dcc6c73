namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    """
        ActivateOldestActionSystem
        IfCoreContextIsPausedActivateOldestActionSystem
        """
)]
public sealed partial class ActiveFeature : Feature;

/// <summary>
/// Activates one action a tick, and only when the simulation has applied all that the last one asked for.
/// </summary>
sealed class ActivateOldestActionSystem(
    ActionContext actions,
    CommandContext commands,
    CoreContext core,
    IActionService queue
) : TickContextSystem(core)
{
    bool IsCommandPending => commands.count > (commands.contextEntity.isEnabled ? 1 : 0);

    protected override void Execute(CoreEntity tickEntity)
    {
        if (IsCommandPending || queue.GetOldestActionEntity(actions) is not { IsDestroy: false } action)
            return;

        action.IsActive = true;
        action.IsDestroy = true;
    }
}

/// <summary>
/// Activates the oldest action during a pause. A pause has no ticks to wait for, yet the action that ends it must run.
/// </summary>
sealed class IfCoreContextIsPausedActivateOldestActionSystem(
    ActionContext actions,
    CoreContext core,
    IActionService queue
) : IExecuteSystem
{
    public void Execute()
    {
        if (!core.IsPause || queue.GetOldestActionEntity(actions) is not { IsActiveOnPause: false } action)
            return;

        action.IsActiveOnPause = true;
        action.IsActive = true;
        action.IsDestroy = true;
    }
}

[Children(
    """
        DisableActionSystem
        EndActionSystem
        """
)]
public sealed partial class WaitForMessageActionFeature : Feature;

sealed class DisableActionSystem(ActionContext actions, IActionService queue)
    : ActionSystem(actions, ActionMatcher.WaitForMessage)
{
    protected override void ExecuteOnEach(ActionEntity action) => queue.Disable(action);
}

/// <summary>Ends a waiting action in the moment of its answer, and marks every cancelled one as failed.</summary>
sealed class EndActionSystem(ActionContext actions, MessageContext messages, IActionService queue)
    : IInitializeSystem,
        ITearDownSystem
{
    readonly IGroup<MessageEntity> answered = messages.GetGroup(
        MessageMatcher.AnyOf(MessageMatcher.MessageSuccessful, MessageMatcher.MessageFail)
    );
    readonly IGroup<ActionEntity> cancelled = actions.GetGroup(ActionMatcher.Cancelled);

    public void Initialize()
    {
        answered.OnEntityAdded += End;
        cancelled.OnEntityAdded += MarkAsFailed;
    }

    public void TearDown()
    {
        answered.OnEntityAdded -= End;
        cancelled.OnEntityAdded -= MarkAsFailed;
    }

    static void MarkAsFailed(IGroup<ActionEntity> _, ActionEntity action, int index, IComponent component) =>
        action.IsMessageFail = true;

    void End(IGroup<MessageEntity> _, MessageEntity message, int index, IComponent component)
    {
        if (actions.TryGetEntityWithWaitForMessage(message.id) is not { IsCancelled: false } action)
            return;

        if (message.HasMessageSuccessful)
            action.AddMessageSuccessful(message.MessageSuccessful.ServerResponses);
        action.IsMessageFail = message.IsMessageFail;
        queue.DisableAndDestroy(action);
    }
}
