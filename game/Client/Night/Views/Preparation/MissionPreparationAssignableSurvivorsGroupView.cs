/*
 * Keeps one view for each UI entity that has survivor info and is assignable to a mission, under
 * the chosen parent or else the base class's.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class MissionPreparationAssignableSurvivorsGroupView
    : UIEntityGroupStateView<AssignableSurvivorView>,
        IAssignedSurvivorInfoEventListener
{
    public Transform? parent;

    protected override Transform UseAsParent => parent ?? base.UseAsParent;

    /// <summary>
    /// The ids passed in are ignored, and the group is read again as a whole.
    /// </summary>
    public void AssignedSurvivorInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<UIEntity> GetMatcher() =>
        UIMatcher.AllOf(UIMatcher.AssignedSurvivorInfo, UIMatcher.MissionPreparationAssignable);

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddAssignedSurvivorInfoEventListener(this);
}
