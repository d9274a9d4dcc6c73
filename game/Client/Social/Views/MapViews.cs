/*
 * Turns map state held in meta entities into values for the interface: the open map, one map's
 * countdown, winner and reward, and the maps on which a player had villages. State views register
 * for the entity identifier handed to InitializeListener, and the callbacks write into their view
 * fields, which pass ids or plain values on. Ids lead from view to view: WorldmapUIMapUIBehaviour
 * looks up the entity of the open map, MapView hands on a countdown entity, and MapCountdownView
 * turns its end time into remaining seconds. PlayerStateViewToPastMapsOfPlayerView gives a
 * player's id to PastMapsOfPlayerView, which filters the entities for its PastMapOfPlayerView
 * items.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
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

    /// <summary>
    /// Remembered so that ShowMap can repeat the lookup when map entities come or go while the same
    /// map stays open.
    /// </summary>
    MapId mapId;

    public void WorldmapUIChanged(MapId newMapId)
    {
        mapId = newMapId;
        ShowMap();
    }

    public void WorldmapUIRemoved() => WorldmapUIChanged(MapId.Empty);

    /// <summary>
    /// The given ids are not examined. ShowMap searches again by mapId, so a map whose entity
    /// arrives after the interface opened is still found, and one whose entity has gone is cleared.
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
        // The open map is known by its MapId, but views need the entity id, hence the lookup.
        // Without a matching entity the views are emptied instead of keeping the previous map.
        if (Meta.TryGetEntityWithMapId(mapId) is { } map)
            mapViews.Value = map.id;
        else
            mapViews.Clear();
    }
}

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
    public MapCountdownStateViews MapCountdownViews = new();

    /// <summary>Whether the map is the one that is open in the interface.</summary>
    public BoolViews IsCurrentMapUIViews = new();
    public BoolViews HasWinnerViews = new();
    public PlayerStateViews WinnerPlayerViews = new();
    public IntViews IndexViews = new();
    public StringViews RewardIdViews = new();
    public TriggerViews RewardClaimInitializedViews = new();

    /// <summary>
    /// This id and worldmapMapId arrive through separate callbacks in either order, so each
    /// callback stores its own and compares the two again. With target 7 and open map 7
    /// IsCurrentMapUIViews is true; opening map 8 turns it false.
    /// </summary>
    MapId targetMapId;
    MapId worldmapMapId;

    /// <summary>Has no effect: no server pays rewards for maps.</summary>
    public void ClaimMapRewards() { }

    public void IsMapRewardsClaimedChanged(bool newValue) => RewardsClaimedViews.Value = newValue;

    /// <summary>
    /// The countdown is an entity of its own that points at this map. The entityId is therefore the
    /// countdown's, and it goes to MapCountdownViews so that nested views can follow it.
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

    public void MapIdRemoved() => MapIdChanged(MapId.Empty);

    public void WorldmapUIChanged(MapId newMapId)
    {
        worldmapMapId = newMapId;
        IsCurrentMapUIViews.Value = targetMapId == worldmapMapId;
    }

    public void WorldmapUIRemoved() => WorldmapUIChanged(MapId.Empty);

    public void MapWinnerChanged(MetaEntityId newPlayerEntityId, MetaEntityId newVillageEntityId) =>
        (HasWinnerViews.Value, WinnerPlayerViews.Value) = (true, newPlayerEntityId);

    public void MapWinnerRemoved() => (HasWinnerViews.Value, WinnerPlayerViews.Value) = (false, MetaEntityId.Empty);

    public void MapRewardsChanged(string[] newRewardLootIds)
    {
        // Just the first loot id is shown: ["a", "b"] gives "a". The pattern matches neither null
        // nor an empty array, so in those cases the view is left untouched.
        if (newRewardLootIds is [var first, ..])
            RewardIdViews.Value = first;
    }

    public void MapRewardsRemoved() => RewardIdViews.Value = "";

    public void RewardResponseCommandAdded(CommandEntityId entityId, RewardResponseCommandComponent component)
    {
        listener?.TryRemoveRewardResponseCommandGroupEventListener();
        RewardClaimInitializedViews.Trigger();
    }

    public void RewardResponseCommandRemoved(CommandEntityId entityId, RewardResponseCommandComponent component) { }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceMapRewardsClaimedStateListener(identifier, this);
        listener.ReplaceMapCountdownTargetListener(identifier, this);
        // Takes no identifier, because the open map belongs to the interface as a whole; the other
        // registrations follow the one map entity.
        listener.ReplaceWorldmapUIContextStateListener(this);
        listener.ReplaceMapIdStateListener(identifier, this);
        listener.ReplaceMapWinnerStateListener(identifier, this);
        listener.ReplaceMapRewardsStateListener(identifier, this);
    }

    /// <summary>
    /// Passes the whole object instead of naming each view, unlike MapCountdownView, which lists
    /// its views one by one.
    /// </summary>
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

/// <summary>How long a map still runs, and whose win has started its countdown.</summary>
public sealed class MapCountdownView
    : MapCountdownStateView,
        IMapCountdownStateListener,
        IMapCountdownOwnerStateListener
{
    public IntViews RemainingTimeViews = new();
    public VillageStateViews OwnerVillageViews = new();
    public PlayerStateViews OwnerPlayerViews = new();

    /// <summary>
    /// Tells OnUpdate whether endUtcSeconds means anything; the 0 stored on removal is not an end
    /// time.
    /// </summary>
    bool countdownActive;
    long endUtcSeconds;

    /// <summary>
    /// Of the reported values the end is enough, since OnUpdate works out the rest from the current
    /// time.
    /// </summary>
    public void MapCountdownChanged(MetaEntityId newMapEntityId, long newStartUtcSeconds, long newEndUtcSeconds) =>
        (endUtcSeconds, countdownActive) = (newEndUtcSeconds, true);

    public void MapCountdownRemoved() => (endUtcSeconds, countdownActive) = (0, false);

    /// <summary>
    /// The callback names the player first and the village second, while the assignment takes them
    /// the other way round. Keep the pairs matched when changing either side.
    /// </summary>
    public void MapCountdownOwnerChanged(MetaEntityId newPlayerEntityId, MetaEntityId newVillageEntityId) =>
        (OwnerVillageViews.Value, OwnerPlayerViews.Value) = (newVillageEntityId, newPlayerEntityId);

    public void MapCountdownOwnerRemoved() => MapCountdownOwnerChanged(MetaEntityId.Empty, MetaEntityId.Empty);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceMapCountdownStateListener(identifier, this);
        listener.ReplaceMapCountdownOwnerStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.Clear(RemainingTimeViews, OwnerVillageViews, OwnerPlayerViews);

    protected override void OnUpdate()
    {
        // Recomputed on each update from the clock, not counted down, so skipped updates cause no
        // drift. With an end of 1000 and a current time of 940 it shows 60; at 1050 the difference
        // of -50 is raised to 0. Clamping comes before the cast, so a very distant end cannot
        // overflow the int.
        if (countdownActive)
            RemainingTimeViews.Value = (int)
                Math.Clamp(endUtcSeconds - Singletons.UtcTimeService.NowInSeconds, 0, int.MaxValue);
    }
}

/// <summary>A map on which a player had a village in one year.</summary>
public sealed class PastMapOfPlayerView
    : PastMapOfPlayerStateView,
        IPastMapOfPlayerStateListener,
        IMostCurrentMapOfPlayerStateListener
{
    public PlayerStateViews PlayerStateViews = new();
    public MapStateViews MapStateViews = new();
    public BoolViews IsMostCurrentMapViews = new();
    public IntViews YearNumberViews = new();

    /// <summary>Opens that map in the interface.</summary>
    public void VisitMap()
    {
        // MapStateViews holds an entity id, but the action needs the MapId. If the entity is
        // unknown or carries no MapId, no action is created.
        if (Meta.TryGetEntityWithId(MapStateViews.Value) is { HasMapId: true } map)
            NewAction().AddSwitchWorldmapAction(map.MapId.Value);
    }

    public void PastMapOfPlayerChanged(MetaEntityId newPlayerEntityId, MetaEntityId newMapEntityId, int newYearNumber)
    {
        (PlayerStateViews.Value, MapStateViews.Value) = (newPlayerEntityId, newMapEntityId);
        YearNumberViews.Value = newYearNumber;
    }

    /// <summary>
    /// IsMostCurrentMapViews is left out because it follows a different component, with its own
    /// removal callback.
    /// </summary>
    public void PastMapOfPlayerRemoved() => Views.Clear(PlayerStateViews, MapStateViews, YearNumberViews);

    /// <summary>
    /// The ids are not needed: the listener is registered for this view's entity, so the call
    /// itself says that this is the most current map.
    /// </summary>
    public void MostCurrentMapOfPlayerChanged(MetaEntityId newPlayerEntityId, MetaEntityId newMapEntityId) =>
        IsMostCurrentMapViews.Value = true;

    public void MostCurrentMapOfPlayerRemoved() => IsMostCurrentMapViews.Value = false;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplacePastMapOfPlayerStateListener(identifier, this);
        listener.ReplaceMostCurrentMapOfPlayerStateListener(identifier, this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}

/// <summary>
/// Keeps a list of past maps for one player. Filter decides which entities belong, and both a new
/// player and a change in the entities run through ComponentAddedOrRemoved.
/// </summary>
public sealed class PastMapsOfPlayerView : MetaEntityGroupStateView<PastMapOfPlayerView>, IPastMapOfPlayerEventListener
{
    [SceneIgnore]
    public MetaEntityId PlayerEntityId
    {
        get;
        set
        {
            // Must be stored before the re-evaluation, because Filter compares each entity with
            // this property. Passing the existing ids checks them again for the new player, though
            // none of the entities has changed.
            field = value;
            ComponentAddedOrRemoved(GetEntityIds());
        }
    }

    public void PastMapOfPlayerAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.PastMapOfPlayer;

    /// <summary>
    /// The component is tested before it is read, so an entity that has just lost it is rejected.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasPastMapOfPlayer: true } map && map.PastMapOfPlayer.PlayerEntityId == PlayerEntityId;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplacePastMapOfPlayerEventListener(this);
}

public sealed class PlayerStateViewToPastMapsOfPlayerView : PlayerStateView
{
    public PastMapsOfPlayerView? pastMapsOfPlayerView;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        pastMapsOfPlayerView?.PlayerEntityId = identifier;

    /// <summary>
    /// Resetting the id runs the filter again, so that the maps of the previous player do not stay
    /// in the list.
    /// </summary>
    protected override void CleanUp() => Alive(pastMapsOfPlayerView)?.PlayerEntityId = MetaEntityId.Empty;
}
