/*
 * Turns changes of a click target or a drag pair into ComponentChanged and ComponentRemoved calls
 * for the entity concerned, and delays the clearing of a hand until it has faded.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Keeps one hand for each entity that points at something. A hand fades out before it goes back to its pool.
/// </summary>
public abstract class TutorialHandViewBase : AnyEntityStateViewBase<UIEntityId>
{
    protected override void ClearCreator(SceneObjectCreator creator)
    {
        // An active hand runs the callback at once if it is already invisible, otherwise from a
        // later DoUpdate when its fade ends. A missing or inactive hand is cleared directly.
        if (creator.Instance?.Get<TutorialHandEntityStateViewBase>() is { IsActiveAndEnabled: true } hand)
            hand.FadeOut(() => base.ClearCreator(creator));
        else
            base.ClearCreator(creator);
    }
}

public sealed class TutorialClickHandView : TutorialHandViewBase, ITutorialClickHandTargetAnyStateListener
{
    public void TutorialClickHandTargetChanged(UIEntityId entityId, ButtonEntityId newValue) =>
        ComponentChanged(entityId);

    public void TutorialClickHandTargetRemoved(UIEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceTutorialClickHandTargetAnyStateListener(this);
}

public sealed class TutorialDragHandView : TutorialHandViewBase, IFromToAnimateAnyStateListener
{
    public void FromToAnimateChanged(UIEntityId entityId, ButtonEntityId newFrom, ButtonEntityId newTo)
    {
        // A pair on an entity without the drag hand flag gets no hand. Removals are passed on
        // without this check.
        if (ViewContexts.UI.TryGetEntityWithId(entityId) is { IsTutorialDragHandTarget: true })
            ComponentChanged(entityId);
    }

    public void FromToAnimateRemoved(UIEntityId entityId) => ComponentRemoved(entityId);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceFromToAnimateAnyStateListener(this);
}
