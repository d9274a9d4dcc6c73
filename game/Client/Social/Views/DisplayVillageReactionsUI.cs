/*
 * Keeps one DisplayVillageReactionUI for each entity that the matcher picks, and shows or hides
 * them together. The event listener passes the changed ids to the base class, while the visibility
 * context only changes the alpha of the shared canvas group.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The emojis that visitors have left, as they show over a village.</summary>
public sealed class DisplayVillageReactionsUI
    : UIEntityGroupStateView<DisplayVillageReactionUI>,
        IDisplayVillageReactionEventListener,
        ISetVisibilityForVillageReactionsContextStateListener
{
    public CanvasGroup canvasGroup
    {
        // Found or added on the first read and then kept, unless one has been assigned before.
        get => field ??= SceneObject.GetOrAdd<CanvasGroup>();
        set;
    }

    public void DisplayVillageReactionAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    public void SetVisibilityForVillageReactionsChanged(bool newValue) => canvasGroup.Alpha = newValue ? 1 : 0;

    public void SetVisibilityForVillageReactionsRemoved() { }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.DisplayVillageReaction;

    protected override void InitializeListener(IListenerHandle listener)
    {
        listener.AddDisplayVillageReactionEventListener(this);
        listener.AddSetVisibilityForVillageReactionsContextStateListener(this);
    }
}
