/*
 * Shows an action that is waiting for confirmation and answers it. The view holds the waiting
 * action's id, and yes or no becomes a new action that carries this id. The base class settles the
 * yes; a subclass decides what cancelling does.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Action;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An action that waits for the player's yes or no.</summary>
public abstract class ConfirmableViewBase : ActionEntityStateView
{
    public void Confirm() => NewAction().AddConfirmAction(RawValue);

    public abstract void Cancel();
}

public sealed class ConfirmableActionView : ConfirmableViewBase, IRequiresConfirmationStateListener
{
    public StringViews DialogueTemplateIdViews = new();

    public override void Cancel() => NewAction().AddCancelAction(RawValue);

    public void RequiresConfirmationChanged(string newConfirmationTemplateId) =>
        DialogueTemplateIdViews.Value = newConfirmationTemplateId;

    public void RequiresConfirmationRemoved() => DialogueTemplateIdViews.Clear();

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener) =>
        listener.AddRequiresConfirmationStateListener(identifier, this);

    /// <summary>
    /// The text goes too, so that a view used again doesn't start with the last action's dialogue.
    /// </summary>
    protected override void CleanUp() => DialogueTemplateIdViews.Clear();
}
