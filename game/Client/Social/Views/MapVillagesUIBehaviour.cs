using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The villages of a map in the world, each on its spot.</summary>
public sealed class MapVillagesUIBehaviour : MetaEntityGroupStateView<MapVillageView>, IVillageOfMapEventListener
{
    public List<Transform> villageTransforms = [];

    [SceneIgnore]
    public MetaEntityId MapEntityId
    {
        get;
        set
        {
            field = value;
            ComponentAddedOrRemoved(GetEntityIds());
        }
    }

    public void VillageOfMapAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.VillageOfMap;

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasVillageOfMap: true } village && village.VillageOfMap.MapEntityId == MapEntityId;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddVillageOfMapEventListener(this);

    protected override void AdjustStateViewAfterSetup(MapVillageView go) =>
        go.PlaceOn(villageTransforms[go.MapSpotIndex]);
}

public sealed class MapStateViewToMapVillagesView : MapStateView
{
    public MapVillagesUIBehaviour? mapVillagesUiBehaviour;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        mapVillagesUiBehaviour?.MapEntityId = identifier;

    protected override void CleanUp() => Alive(mapVillagesUiBehaviour)?.MapEntityId = MetaEntityId.Empty;
}
