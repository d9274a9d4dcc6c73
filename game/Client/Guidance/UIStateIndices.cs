/*
 * Finds the states and transitions of the guidance graph by key instead of searching through the
 * entities. AddCustomIndices fills the index fields and the lookup methods only read them, so it
 * must have run before the first lookup.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The indices by which the guidance walks its graph of states.
public sealed partial class UIStateContext
{
    EntityIndex<UIStateEntity, UIStateEntityId> transitionsTo = null!;
    EntityIndex<UIStateEntity, UIStateEntityId> transitionsFrom = null!;
    EntityIndex<UIStateEntity, (StateGroupType, object)> stateGroups = null!;
    PrimaryEntityIndex<UIStateEntity, (UIStateType, EntityQuery)> queriedStates = null!;

    public EntitySet<UIStateEntity> GetEntitiesWithTransitionTo(UIStateEntityId to) => transitionsTo.GetEntities(to);

    public EntitySet<UIStateEntity> GetEntitiesWithTransitionFrom(UIStateEntityId from) =>
        transitionsFrom.GetEntities(from);

    /// <summary>
    /// The object is compared by Equals as part of the tuple, so a boxed 0 finds the group that was
    /// made with another boxed 0. The set can hold states and transitions alike, since both can
    /// carry a StateGroup.
    /// </summary>
    public EntitySet<UIStateEntity> GetEntitiesWithStateGroupQuery(StateGroupType groupType, object groupObject) =>
        stateGroups.GetEntities((groupType, groupObject));

    public UIStateEntity? TryGetEntityWithStateAndActiveStateQuery(
        UIStateType uiStateType,
        EntityQuery activeStateQuery
    ) => queriedStates.GetEntity((uiStateType, activeStateQuery));

    partial void AddCustomIndices()
    {
        transitionsTo = AddIndex(CustomDioramaEntityIndices.UIStateTransitionTo, UIStateMatcher.Transition, e =>
            e.Transition.To
        );
        transitionsFrom = AddIndex(CustomDioramaEntityIndices.UIStateTransitionFrom, UIStateMatcher.Transition, e =>
            e.Transition.From
        );
        stateGroups = AddIndex(CustomDioramaEntityIndices.UIStateGroupQuery, UIStateMatcher.StateGroup, e =>
            (e.StateGroup.Type, e.StateGroup.GroupObject)
        );
        // Only entities with both components are listed, under a key meant for one entity, hence
        // the single result or null.
        queriedStates = AddPrimaryIndex(
            CustomDioramaEntityIndices.CustomUIStateActiveQuery,
            UIStateMatcher.AllOf(UIStateMatcher.State, UIStateMatcher.ActiveStateQuery),
            e => (e.State.Type, e.ActiveStateQuery.EntityQuery)
        );
    }
}
