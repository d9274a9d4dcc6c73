/*
 * Finds the Meta entity for the map open in the interface and hands its id to the map views. The
 * map id and the entity come from different sources and in either order, so mapId is kept and
 * ShowMap looks again whenever one of them changes.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The map that is open in the interface, as soon as the player has heard of it.</summary>
public sealed class WorldmapUIMapUIBehaviour
    : UIListenerBaseBehaviour,
        IWorldmapUIContextStateListener,
        IMapIdEventListener
{
    public MapStateViews mapViews = new();
    public BoolViews hasMapViews = new();

    MapId mapId;

    public void WorldmapUIChanged(MapId newMapId)
    {
        mapId = newMapId;
        ShowMap();
    }

    public void WorldmapUIRemoved() => WorldmapUIChanged(MapId.Empty);

    /// <summary>
    /// Ignores which entities changed and repeats the lookup by mapId, which covers the open map
    /// both appearing and disappearing.
    /// </summary>
    public void MapIdAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ShowMap();

    public override void CleanUp() => mapViews.Clear();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddWorldmapUIContextStateListener(this);
        listener.AddMapIdEventListener(this);
    }

    void ShowMap()
    {
        // Without an entity the views are cleared, so that a map shown earlier does not linger.
        if (Meta.TryGetEntityWithMapId(mapId) is { } map)
            mapViews.Value = map.id;
        else
            mapViews.Clear();
    }
}
