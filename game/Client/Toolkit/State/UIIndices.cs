/*
 * Adds to UIContext the lookups whose keys are computed by hand. AddCustomIndices builds each
 * index from a name, a matcher that picks the entities and a function that takes the key from
 * their components. The lookup methods then build the same key from their arguments, so the order
 * and meaning of a tuple's parts must agree in both places.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// The indices that no marker describes: keys of several fields, second keys, and groups of two components.
public sealed partial class UIContext
{
    /// <summary>
    /// These fields hold null until AddCustomIndices has run, despite their non-nullable types, so
    /// no lookup may come before it.
    /// </summary>
    PrimaryEntityIndex<UIEntity, (object, string)> updateEvents = null!;
    PrimaryEntityIndex<UIEntity, MetaEntityId> mapLeaderboardEntries = null!;
    PrimaryEntityIndex<UIEntity, (UIEntityId, int)> listSlots = null!;
    EntityIndex<UIEntity, ButtonEntityId> dragHandsFrom = null!;
    EntityIndex<UIEntity, ButtonEntityId> dragHandsTo = null!;
    PrimaryEntityIndex<UIEntity, (TemplateId, bool, bool)> collectedBuildings = null!;

    /// <summary>
    /// FSMUpdateEventHandler asks here before it queues an event, which keeps a pair of machine and
    /// event name from waiting twice.
    /// </summary>
    public UIEntity? TryGetEntityWithFSMUpdateEvent(object stateMachine, string eventName) =>
        updateEvents.GetEntity((stateMachine, eventName));

    public UIEntity? TryGetEntityWithMapLeaderboardEntry(MetaEntityId villageEntityId) =>
        mapLeaderboardEntries.GetEntity(villageEntityId);

    /// <summary>
    /// Null means that the list has no entity for this index yet; PagedLists.Row then makes one.
    /// </summary>
    public UIEntity? TryGetEntityWithFixedCountScrollSnapIndex(UIEntityId listEntityId, int index) =>
        listSlots.GetEntity((listEntityId, index));

    /// <summary>
    /// Several hands may start from one button, hence a set here and not a single entity.
    /// </summary>
    public EntitySet<UIEntity> GetEntitiesWithTutorialDragHandTargetFrom(ButtonEntityId fromId) =>
        dragHandsFrom.GetEntities(fromId);

    public EntitySet<UIEntity> GetEntitiesWithTutorialDragHandTargetTo(ButtonEntityId toId) =>
        dragHandsTo.GetEntities(toId);

    public UIEntity? TryGetEntityWithCollectedBuilding(
        TemplateId buildingTemplateId,
        bool isConstruction,
        bool isBeingUpgraded
    ) => collectedBuildings.GetEntity((buildingTemplateId, isConstruction, isBeingUpgraded));

    partial void AddCustomIndices()
    {
        // Both drag-hand indices need the two components: one marks the entity as a hand's target,
        // the other holds the From and To that serve as keys.
        var dragHands = UIMatcher.AllOf(UIMatcher.TutorialDragHandTarget, UIMatcher.FromToAnimate);
        updateEvents = AddPrimaryIndex(CustomDioramaEntityIndices.CustomFSMUpdateEvent, UIMatcher.FSMUpdateEvent, e =>
            (e.FSMUpdateEvent.FSM, e.FSMUpdateEvent.EventName)
        );
        mapLeaderboardEntries = AddPrimaryIndex(
            CustomDioramaEntityIndices.CustomMapLeaderboardEntry,
            UIMatcher.MapLeaderboardEntry,
            e => e.MapLeaderboardEntry.VillageEntityId
        );
        // A row is found only once it has both its list and its index. Index 12 alone would be
        // ambiguous between lists, so the key pairs it with the list's id.
        listSlots = AddPrimaryIndex(
            CustomDioramaEntityIndices.CustomFixedCountScrollSnapIndex,
            UIMatcher.AllOf(UIMatcher.PartOfFixedCountScrollSnap, UIMatcher.Index),
            e => (e.PartOfFixedCountScrollSnap.Value, e.Index.Value)
        );
        dragHandsFrom = AddIndex(CustomDioramaEntityIndices.UITutorialDragHandTargetFrom, dragHands, e =>
            e.FromToAnimate.From
        );
        dragHandsTo = AddIndex(CustomDioramaEntityIndices.UITutorialDragHandTargetTo, dragHands, e =>
            e.FromToAnimate.To
        );
        collectedBuildings = AddPrimaryIndex(
            CustomDioramaEntityIndices.CollectedBuilding,
            UIMatcher.CollectedBuildingBarItemInfo,
            e => KeyOf(e.CollectedBuildingBarItemInfo)
        );

        // The two flags are part of the key, so one building template can have up to four entries.
        static (TemplateId, bool, bool) KeyOf(CollectedBuildingBarItemInfoComponent item) =>
            (item.BuildingTemplateId, item.IsConstruction, item.IsBeingUpgraded);
    }
}
