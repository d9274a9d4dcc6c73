/*
 * Shows the villages of one map on prepared spots. The base class filters the village entities by
 * MapEntityId and places each item after its setup; the two subclasses differ in the kind of
 * transforms they hold and return from SpotAt.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The villages of a map, each on its spot.</summary>
public abstract class MapVillagesViewBase : MetaEntityGroupStateView<MapVillageView>, IVillageOfMapEventListener
{
    [SceneIgnore]
    public MetaEntityId MapEntityId
    {
        get;
        set
        {
            // Filter reads this property, so the new map must be stored before the known entities
            // are checked again.
            field = value;
            ComponentAddedOrRemoved(GetEntityIds());
        }
    }

    public void VillageOfMapAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    /// <summary>
    /// Receives the MapSpotIndex of a village, counted from 0. Both implementations index their
    /// list directly, so an index without an entry throws.
    /// </summary>
    protected abstract Transform SpotAt(int index);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.VillageOfMap;

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasVillageOfMap: true } village && village.VillageOfMap.MapEntityId == MapEntityId;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddVillageOfMapEventListener(this);

    protected override void AdjustStateViewAfterSetup(MapVillageView go) => go.PlaceOn(SpotAt(go.MapSpotIndex));
}

/// <summary>The villages of a map in the world.</summary>
public sealed class MapVillagesUIBehaviour : MapVillagesViewBase
{
    public List<Transform> villageTransforms = [];

    protected override Transform SpotAt(int index) => villageTransforms[index];
}

/// <summary>The villages of a map in the interface.</summary>
public sealed class MapVillagesUIBehaviourForUI : MapVillagesViewBase
{
    public List<RectTransform> villageTransforms = [];

    protected override Transform SpotAt(int index) => villageTransforms[index];
}
