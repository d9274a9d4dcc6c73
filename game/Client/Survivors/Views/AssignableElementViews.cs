/*
 * Keeps a group of slot views in step with the interface entities that the assignable element
 * matcher selects, passing each change in the group to the base class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class AssignableElementViews
    : UIEntityGroupStateView<AssignableElementViewBase>,
        IAssignableElementEventListener
{
    public Transform? DroppableElementItemParent;

    /// <summary>
    /// Without a parent of its own, the base's parent is used.
    /// </summary>
    protected override Transform UseAsParent => DroppableElementItemParent ?? base.UseAsParent;

    public void AssignableElementAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.AssignableElement;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddAssignableElementEventListener(this);
}
