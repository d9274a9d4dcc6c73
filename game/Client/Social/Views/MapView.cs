/*
 * Binds one map entity to the views for its countdown, winner, reward and claimed state.
 * InitializeListener subscribes to these by the entity's id, and the handlers copy what they
 * receive into the view fields. Whether this is the map open in the interface takes two sources,
 * the map's own id and the id in the world map context, which meet in targetMapId and
 * worldmapMapId. GoToWorldmapUIBehaviour inherits all of this and adds its two trigger views.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A map with its countdown, its winner and its reward.</summary>
public class MapView
    : MapStateView,
        IMapRewardsClaimedStateListener,
        IMapCountdownTargetListener,
        IWorldmapUIContextStateListener,
        IMapIdStateListener,
        IMapWinnerStateListener,
        IMapRewardsStateListener,
        IRewardResponseCommandGroupEventListener
{
    public BoolViews RewardsClaimedViews = new();
    public BoolViews HasCountdownViews = new();
    /// <summary>
    /// Holds the id of the map entity and not a time; a view bound to that id can follow the
    /// countdown by itself.
    /// </summary>
    public MapCountdownStateViews MapCountdownViews = new();

    /// <summary>Whether the map is the one that is open in the interface.</summary>
    public BoolViews IsCurrentMapUIViews = new();
    public BoolViews HasWinnerViews = new();
    public PlayerStateViews WinnerPlayerViews = new();
    public IntViews IndexViews = new();
    public StringViews RewardIdViews = new();
    public TriggerViews RewardClaimInitializedViews = new();

    /// <summary>
    /// The two ids come from separate listeners, either of which may report first, so both are kept
    /// and compared again whenever one changes. If the map is 7 and the world map moves from 3 to
    /// 7, IsCurrentMapUIViews turns from false to true.
    /// </summary>
    MapId targetMapId;
    MapId worldmapMapId;

    /// <summary>Has no effect: no server pays rewards for maps.</summary>
    public void ClaimMapRewards() { }

    public void IsMapRewardsClaimedChanged(bool newValue) => RewardsClaimedViews.Value = newValue;

    /// <summary>
    /// Sets the flag and the entity id together, so HasCountdownViews does not report a countdown
    /// while MapCountdownViews is still empty; the removal below resets both in the same way.
    /// </summary>
    public void MapCountdownAdded(MetaEntityId entityId, MapCountdownComponent component) =>
        (HasCountdownViews.Value, MapCountdownViews.Value) = (true, entityId);

    public void MapCountdownRemoved(MetaEntityId entityId, MapCountdownComponent component) =>
        (HasCountdownViews.Value, MapCountdownViews.Value) = (false, MetaEntityId.Empty);

    public void MapIdChanged(MapId newValue)
    {
        targetMapId = newValue;
        IsCurrentMapUIViews.Value = targetMapId == worldmapMapId;
    }

    /// <summary>
    /// Runs the change handler with the empty id, so the comparison with the open map is made
    /// again.
    /// </summary>
    public void MapIdRemoved() => MapIdChanged(MapId.Empty);

    public void WorldmapUIChanged(MapId newMapId)
    {
        worldmapMapId = newMapId;
        IsCurrentMapUIViews.Value = targetMapId == worldmapMapId;
    }

    public void WorldmapUIRemoved() => WorldmapUIChanged(MapId.Empty);

    /// <summary>
    /// Shows the winning player; the village id that comes with him is not used.
    /// </summary>
    public void MapWinnerChanged(MetaEntityId newPlayerEntityId, MetaEntityId newVillageEntityId) =>
        (HasWinnerViews.Value, WinnerPlayerViews.Value) = (true, newPlayerEntityId);

    public void MapWinnerRemoved() => (HasWinnerViews.Value, WinnerPlayerViews.Value) = (false, MetaEntityId.Empty);

    /// <summary>
    /// Shows the first loot id of the list: for "a", "b" it is "a". An empty or null array does not
    /// match the pattern and leaves the former id in place.
    /// </summary>
    public void MapRewardsChanged(string[] newRewardLootIds)
    {
        if (newRewardLootIds is [var first, ..])
            RewardIdViews.Value = first;
    }

    public void MapRewardsRemoved() => RewardIdViews.Value = "";

    public void RewardResponseCommandAdded(CommandEntityId entityId, RewardResponseCommandComponent component)
    {
        // Unsubscribes before the trigger fires, so one subscription answers a single response.
        listener?.TryRemoveRewardResponseCommandGroupEventListener();
        RewardClaimInitializedViews.Trigger();
    }

    public void RewardResponseCommandRemoved(CommandEntityId entityId, RewardResponseCommandComponent component) { }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceMapRewardsClaimedStateListener(identifier, this);
        listener.ReplaceMapCountdownTargetListener(identifier, this);
        // Takes no identifier, since the open map is a state of the whole interface and is
        // compared with this map's id in WorldmapUIChanged.
        listener.ReplaceWorldmapUIContextStateListener(this);
        listener.ReplaceMapIdStateListener(identifier, this);
        listener.ReplaceMapWinnerStateListener(identifier, this);
        listener.ReplaceMapRewardsStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}

/// <summary>
/// A map with a button that leads there. Pressing it has no effect, since no server sends maps to go to.
/// </summary>
public sealed class GoToWorldmapUIBehaviour : MapView
{
    public TriggerViews GoToWorldmapStartedViews = new();
    public TriggerViews GoToWorldmapFailedViews = new();

    public void OnClick() { }
}
