/*
 * Places the villages of a map on prepared spots, in the world or in the interface, and links
 * maps, players and villages by entity id. MapStateViewToMapVillagesView and its interface
 * counterpart pass a map's id to a group view, which filters the village entities by that map and
 * puts each MapVillageView on the transform at its MapSpotIndex. VillageToMapView,
 * PlayerToUnperishedVillageView and LoadedVillageUIBehaviour go the other ways: from village to
 * map, from player to a standing village, and from the loaded village's id to its entity.
 * Assigning Empty or clearing undoes each link.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A village on its spot of a map.</summary>
public sealed class MapVillageView
    : VillageStateView,
        IVillageOfMapStateListener,
        IPublicVillageInfoStateListener,
        IVillageOwnedByPlayerStateListener,
        IVillageIdStateListener,
        IWinnerOfMapStateListener
{
    const float SecondsToGlide = 0.3f;

    public BoolViews IsPerishedViews = new();
    public IntViews DayNumberViews = new();
    public IntViews MainBuildingLevelViews = new();
    public PlayerStateViews PlayerViews = new();
    public TriggerViews LoadVillageStartedViews = new();

    /// <summary>Views inside this one that show the same village.</summary>
    public VillageStateViews VillageViews = new();
    public BoolViews IsWinnerOfMapViews = new();
    public BoolViews IsStrangerVillageViews = new();

    /// <summary>
    /// Arrives through VillageIdChanged, apart from the entity id in RawValue. VisitVillage must
    /// send this one, while ScrollToMap compares the other.
    /// </summary>
    VillageId villageId;

    /// <summary>
    /// Read by the group views when they place this item, so VillageOfMapChanged has to have run by
    /// then; before that it is 0.
    /// </summary>
    [SceneIgnore]
    public int MapSpotIndex { get; private set; }

    /// <summary>
    /// Visits the village. The request names no player, because the village itself says whom it belongs to.
    /// </summary>
    public void VisitVillage()
    {
        NewAction().AddVisitVillageAction(PlayerId.Empty, villageId, VillageType.Current);
        LoadVillageStartedViews.Trigger();
    }

    /// <summary>Leads from the village in a list to the same one on the map.</summary>
    public void ScrollToMap()
    {
        // Searches the scene's village views for one with the same entity that does not lie in the
        // interface, which the missing RectTransform shows. A list item thus cannot find itself.
        // If there is no such view, or no main camera with a CameraInterpolation, the click does
        // nothing.
        if (
            SceneObject
                .FindAll<MapVillageView>()
                .Find(view => view.RawValue == RawValue && view.Transform is not RectTransform) is
            { } onMap
        )
            Camera.Main?.Get<CameraInterpolation>()?.LerpTo2D(onMap.Transform, null, true, SecondsToGlide);
    }

    public void VillageOfMapChanged(MetaEntityId newMapEntityId, int newMapSpotIndex) => MapSpotIndex = newMapSpotIndex;

    public void VillageOfMapRemoved() => MapSpotIndex = 0;

    /// <summary>
    /// The time of the last won night is received but not shown; the other three values go straight
    /// to their views.
    /// </summary>
    public void PublicVillageInfoChanged(
        int newDayNumber,
        bool newIsPerished,
        int newMainBuildingLevel,
        int newLastWonNightUtcSeconds
    )
    {
        (IsPerishedViews.Value, DayNumberViews.Value) = (newIsPerished, newDayNumber);
        MainBuildingLevelViews.Value = newMainBuildingLevel;
    }

    public void PublicVillageInfoRemoved() => PublicVillageInfoChanged(0, false, 0, 0);

    public void VillageOwnedByPlayerChanged(MetaEntityId newPlayerEntityId) => PlayerViews.Value = newPlayerEntityId;

    public void VillageOwnedByPlayerRemoved() => PlayerViews.Value = MetaEntityId.Empty;

    public void VillageIdChanged(VillageId newValue) => villageId = newValue;

    /// <summary>
    /// Puts Empty in place of the old id, so that a later visit does not name a village this entity
    /// no longer has.
    /// </summary>
    public void VillageIdRemoved() => villageId = VillageId.Empty;

    public void WinnerOfMapChanged(MetaEntityId newMapEntityId) => IsWinnerOfMapViews.Value = true;

    public void WinnerOfMapRemoved() => IsWinnerOfMapViews.Value = false;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddVillageOfMapStateListener(identifier, this);
        listener.AddPublicVillageInfoStateListener(identifier, this);
        listener.AddVillageOwnedByPlayerStateListener(identifier, this);
        listener.AddVillageIdStateListener(identifier, this);
        listener.AddWinnerOfMapStateListener(identifier, this);
        // Passes the entity on to the nested views, which then register for it by themselves.
        VillageViews.Value = identifier;
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}

/// <summary>The villages of a map in the world, each on its spot.</summary>
public sealed class MapVillagesUIBehaviour : MetaEntityGroupStateView<MapVillageView>, IVillageOfMapEventListener
{
    /// <summary>
    /// Indexed by MapSpotIndex, so the order in the list decides where a village stands. It needs
    /// an entry for each index in use.
    /// </summary>
    public List<Transform> villageTransforms = [];

    [SceneIgnore]
    public MetaEntityId MapEntityId
    {
        get;
        set
        {
            // Store first, then re-evaluate: Filter reads this property, and in the reverse order
            // the villages would still be chosen for the previous map.
            field = value;
            ComponentAddedOrRemoved(GetEntityIds());
        }
    }

    public void VillageOfMapAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.VillageOfMap;

    /// <summary>
    /// Accepts a village that has a VillageOfMap component naming the current map. An entity
    /// without the component is rejected before its value is read.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasVillageOfMap: true } village && village.VillageOfMap.MapEntityId == MapEntityId;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddVillageOfMapEventListener(this);

    /// <summary>
    /// Runs after setup because the spot comes from the item's own MapSpotIndex. Index 2 takes the
    /// third transform; an index outside the list throws an ArgumentOutOfRangeException.
    /// </summary>
    protected override void AdjustStateViewAfterSetup(MapVillageView go) =>
        go.PlaceOn(villageTransforms[go.MapSpotIndex]);
}

/// <summary>The villages of a map in the interface, each on its spot.</summary>
public sealed class MapVillagesUIBehaviourForUI : MetaEntityGroupStateView<MapVillageView>, IVillageOfMapEventListener
{
    /// <summary>
    /// Holds RectTransforms, where MapVillagesUIBehaviour holds plain Transforms. PlaceOn accepts
    /// both, since a RectTransform is a Transform.
    /// </summary>
    public List<RectTransform> villageTransforms = [];

    [SceneIgnore]
    public MetaEntityId MapEntityId
    {
        get;
        set
        {
            // The filter depends on this value, so it is set before the known entities are checked
            // again.
            field = value;
            ComponentAddedOrRemoved(GetEntityIds());
        }
    }

    public void VillageOfMapAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.VillageOfMap;

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity) is { HasVillageOfMap: true } village && village.VillageOfMap.MapEntityId == MapEntityId;

    protected override void InitializeListener(IListenerHandle listener) => listener.AddVillageOfMapEventListener(this);

    /// <summary>
    /// Looks up the spot by the index the village reported; an index beyond the list throws.
    /// </summary>
    protected override void AdjustStateViewAfterSetup(MapVillageView go) =>
        go.PlaceOn(villageTransforms[go.MapSpotIndex]);
}

static class MapSpots
{
    /// <summary>
    /// Copies where the spot is and how large it is, but not its rotation, and does not attach the
    /// village to it. A spot that moves later does not take the village along from here.
    /// </summary>
    public static void PlaceOn(this MapVillageView village, Transform spot) =>
        (village.Transform.Position, village.Transform.LocalScale) = (spot.Position, spot.LocalScale);
}

public sealed class MapStateViewToMapVillagesView : MapStateView
{
    public MapVillagesUIBehaviour? mapVillagesUiBehaviour;

    /// <summary>
    /// Setting the property is enough to rebuild the group, because its setter runs the filter
    /// again. If no group is assigned, nothing happens.
    /// </summary>
    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        mapVillagesUiBehaviour?.MapEntityId = identifier;

    /// <summary>
    /// Moves the group off the old map, so its villages do not linger after this view is released.
    /// </summary>
    protected override void CleanUp() => Alive(mapVillagesUiBehaviour)?.MapEntityId = MetaEntityId.Empty;
}

public sealed class MapStateViewToMapVillagesForUIView : MapStateView
{
    public MapVillagesUIBehaviourForUI? mapVillagesUiBehaviourForUI;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        mapVillagesUiBehaviourForUI?.MapEntityId = identifier;

    /// <summary>
    /// Alive stands between the reference and the assignment, which is skipped when it yields null.
    /// </summary>
    protected override void CleanUp() => Alive(mapVillagesUiBehaviourForUI)?.MapEntityId = MetaEntityId.Empty;
}

/// <summary>Hands on the map on which a village stands.</summary>
public sealed class VillageToMapView : VillageStateView, IVillageOfMapStateListener
{
    public MapStateViews MapStateViews = new();

    /// <summary>
    /// The spot index is ignored, as the nested views need just the map.
    /// </summary>
    public void VillageOfMapChanged(MetaEntityId newMapEntityId, int newMapSpotIndex) =>
        MapStateViews.Value = newMapEntityId;

    public void VillageOfMapRemoved() => MapStateViews.Value = MetaEntityId.Empty;

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceVillageOfMapStateListener(identifier, this);

    protected override void CleanUp() => MapStateViews.Clear();
}

/// <summary>Hands on a village of a player that still stands, and another when that one falls.</summary>
public sealed class PlayerToUnperishedVillageView : PlayerStateView, IUnperishedVillageOwnedByPlayerTargetListener
{
    public VillageStateViews VillageViews = new();

    /// <summary>
    /// True while VillageViews holds a standing village; it keeps further arrivals from replacing
    /// the one on display.
    /// </summary>
    bool hasValue;

    public void UnperishedVillageOwnedByPlayerAdded(MetaEntityId entityId)
    {
        // The first village wins. If A is shown and B is added, A stays; B gets its turn in the
        // search that follows a removal.
        if (!hasValue)
            (VillageViews.Value, hasValue) = (entityId, true);
    }

    public void UnperishedVillageOwnedByPlayerRemoved(MetaEntityId entityId)
    {
        // Searches all of the player's villages again instead of comparing entityId with the shown
        // one. With A fallen and B standing, B is shown; with none standing, the view becomes
        // Empty and hasValue false, so that the next arrival is accepted.
        var other = Meta.GetEntitiesWithVillageOwnedByPlayer(RawValue)
            .FirstOrDefault(village => !village.IsVillagePerished);
        (VillageViews.Value, hasValue) = (other?.id ?? MetaEntityId.Empty, other is not null);
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.Add<IUnperishedVillageOwnedByPlayerTargetListener>(identifier, this);

    protected override void CleanUp()
    {
        VillageViews.Clear();
        // Must be reset with the view, or the first village of the next player would be turned
        // away by UnperishedVillageOwnedByPlayerAdded.
        hasValue = false;
    }
}

/// <summary>The village on the screen, the player's own or another's.</summary>
public sealed class LoadedVillageUIBehaviour : UIListenerBaseBehaviour, IVillageContextStateListener
{
    public VillageStateViews VillageViews = new();

    /// <summary>
    /// Translates the village id into an entity id at the moment of the change. If the entity is
    /// not known then, the view is set to Empty, so the previous village does not stay on show.
    /// </summary>
    public void VillageChanged(VillageId newVillageId, PlayerId newOwnerPlayerId) =>
        VillageViews.Value = Meta.TryGetEntityWithVillageId(newVillageId)?.id ?? MetaEntityId.Empty;

    public void VillageRemoved() => VillageViews.Value = MetaEntityId.Empty;

    public override void CleanUp() => VillageViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddVillageContextStateListener(this);
}
