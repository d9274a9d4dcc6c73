/*
 * Shows one village entity as an item that can stand on a map or in a list. Callbacks registered
 * in InitializeListener fill the views for its owner, day, building level, perished state and win,
 * while villageId and MapSpotIndex are kept for later use. VisitVillage sends villageId in an
 * action, ScrollToMap looks for the item of the same village in the world, and MapSpots.PlaceOn
 * moves an item to a given spot.
 */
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
    /// Needed by VisitVillage, as the action takes a VillageId and not the entity id this view is
    /// bound to.
    /// </summary>
    VillageId villageId;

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
        // The same village can have several of these views. Equal RawValue finds them, and leaving
        // out those with a RectTransform rules out interface items, so that the camera heads for
        // the one in the world. Without a match, a main camera or its CameraInterpolation, nothing
        // moves.
        if (
            SceneObject
                .FindAll<MapVillageView>()
                .Find(view => view.RawValue == RawValue && view.Transform is not RectTransform) is
            { } onMap
        )
            Camera.Main?.Get<CameraInterpolation>()?.LerpTo2D(onMap.Transform, null, true, SecondsToGlide);
    }

    public void VillageOfMapChanged(MetaEntityId newMapEntityId, int newMapSpotIndex) => MapSpotIndex = newMapSpotIndex;

    /// <summary>
    /// Returns to 0, which is also a valid first index, so the number alone does not tell whether
    /// the village is on a map.
    /// </summary>
    public void VillageOfMapRemoved() => MapSpotIndex = 0;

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

    /// <summary>
    /// Goes through the change callback, so that views added there are reset here too.
    /// </summary>
    public void PublicVillageInfoRemoved() => PublicVillageInfoChanged(0, false, 0, 0);

    public void VillageOwnedByPlayerChanged(MetaEntityId newPlayerEntityId) => PlayerViews.Value = newPlayerEntityId;

    public void VillageOwnedByPlayerRemoved() => PlayerViews.Value = MetaEntityId.Empty;

    public void VillageIdChanged(VillageId newValue) => villageId = newValue;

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
        // Nested views are bound to the same entity as this one, so they need no lookup of their
        // own.
        VillageViews.Value = identifier;
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}

static class MapSpots
{
    /// <summary>
    /// Sets position and local scale once, at the time of the call; rotation and parent stay as
    /// they are.
    /// </summary>
    public static void PlaceOn(this MapVillageView village, Transform spot) =>
        (village.Transform.Position, village.Transform.LocalScale) = (spot.Position, spot.LocalScale);
}
