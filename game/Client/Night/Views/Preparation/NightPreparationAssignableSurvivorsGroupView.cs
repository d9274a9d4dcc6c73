/*
 * Keeps a view for each UI entity with survivor info before the night, under the chosen parent or
 * else the base class's.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class NightPreparationAssignableSurvivorsGroupView
    : UIEntityGroupStateView<NightPreparationAssignableSurvivorView>,
        INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener
{
    public Transform? parent;

    protected override Transform UseAsParent => parent ?? base.UseAsParent;

    /// <summary>
    /// Only the fact of a change matters: the ids passed in are ignored and the full group is read
    /// again.
    /// </summary>
    public void NightPreparationAssignableAssignedSurvivorInfoAddedOrRemoved(ICollection<UIEntityId> entityIds) =>
        ComponentAddedOrRemoved(GetEntityIds());

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.AssignedSurvivorInfo;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<INightPreparationAssignableAssignedSurvivorInfoAddedOrRemovedEventListener>(this);
}
