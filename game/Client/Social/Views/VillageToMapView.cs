/*
 * Passes on the map of a village: the listener on the village's entity reports the map's entity
 * id, which goes to the nested map views, and removal replaces it with Empty.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hands on the map on which a village stands.</summary>
public sealed class VillageToMapView : VillageStateView, IVillageOfMapStateListener
{
    public MapStateViews MapStateViews = new();

    /// <summary>
    /// The spot index is not used, so a move within the same map assigns the same id again.
    /// </summary>
    public void VillageOfMapChanged(MetaEntityId newMapEntityId, int newMapSpotIndex) =>
        MapStateViews.Value = newMapEntityId;

    public void VillageOfMapRemoved() => MapStateViews.Value = MetaEntityId.Empty;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceVillageOfMapStateListener(identifier, this);

    protected override void CleanUp() => MapStateViews.Clear();
}
