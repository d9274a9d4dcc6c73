/*
 * Disables actions that carry WaitForMessage and finishes each one when the message with the same
 * id gains a success or a failure. The disabling goes through the action queue, while the ending
 * hangs on group events, so it runs inside the very change that adds the answer. Both
 * subscriptions last from Initialize to TearDown.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(DisableActionSystem), typeof(EndActionSystem))]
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
        // Nothing happens when no action waits for this message id, or when the action was
        // cancelled and so already has its failure mark.
        if (actions.TryGetEntityWithWaitForMessage(message.id) is not { IsCancelled: false } action)
            return;

        // The answer goes onto the action before DisableAndDestroy ends it.
        if (message.HasMessageSuccessful)
            action.AddMessageSuccessful(message.MessageSuccessful.ServerResponses);
        action.IsMessageFail = message.IsMessageFail;
        queue.DisableAndDestroy(action);
    }
}
