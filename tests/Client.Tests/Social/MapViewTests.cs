/*
 * Checks the views around the map on a bare ViewStage, with entities written by hand into the
 * static contexts Meta, UI and Core. xUnit makes a new instance for each test, so each begins with
 * one map named Valley and one player, and AddVillage adds villages that belong to both. A test
 * loads or builds a view, gives it an entity id, and calls stage.Run so that changes in the
 * entities reach the view before it is read.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>No server sends maps, so these views have no screen yet.</summary>
public sealed class MapViewTests : IDisposable
{
    static readonly MapId Valley = new("valley");

    /// <summary>
    /// Initializers run from top to bottom, so the stage exists before the two entities are created
    /// and before the constructor names the map.
    /// </summary>
    readonly ViewStage stage = new();
    readonly MetaEntity map = Meta.CreateEntity();
    readonly MetaEntity player = Meta.CreateEntity();

    public MapViewTests() => map.AddMapId(Valley);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheBoardOfAMapFollowsEachNewRanking()
    {
        // The later winner is created first, so the expected order can't come from the order of
        // creation. Both reached day 12, and then the earlier win stands higher.
        var (late, early) = (AddVillage(day: 12, wonAt: 2000), AddVillage(day: 12, wonAt: 1000));
        new MapLeaderboardFactory().CreateOrUpdate(Valley, Meta, UI);
        new MapLeaderboardEntryFactory().CreateOrUpdate(Valley, Meta, UI);
        var board = stage.Load<LeaderboardMapView>(
            """
            <LeaderboardMapView layout="Column" mapLeaderboardView="List">
              <MapLeaderboardUIBehaviour name="List" layout="Column">
                <item>
                  <MapLeaderboardEntrySortedView layout="Row">
                    <MapVillageView layout="Row" bind="mapVillageView"><Text bind="mainBuildingLevelViews"/></MapVillageView>
                    <Text bind="rankViews"/>
                  </MapLeaderboardEntrySortedView>
                </item>
              </MapLeaderboardUIBehaviour>
            </LeaderboardMapView>
            """
        );
        // The board is found by the id of the map entity, while the factories above take the
        // MapId.
        board.Setup(map.id);
        stage.Run(2);
        // Each row reads as the village's number and then its rank, counted from 0: the village
        // with 1000 has rank 0, the one with 2000 rank 1.
        Assert.Equal("1,000|0|2,000|1", ViewStage.TextsOf(board));

        // Day 13 beats day 12, so this village takes the lead although its win is still the later
        // one. The entries are then made anew from the changed villages.
        late.ReplacePublicVillageInfo(13, false, 2000, 3000);
        new MapLeaderboardEntryFactory().CreateOrUpdate(Valley, Meta, UI);
        stage.Run(2);
        Assert.Equal("2,000|0|1,000|1", ViewStage.TextsOf(board));
        // The text alone would not show which village a row is bound to, so the second row is also
        // checked by its id.
        Assert.Equal(early.id, board.All<MapVillageView>()[1].RawValue);
    }

    [Fact]
    public void AMapShowsItsFirstRewardAndACountdownThatEndsAtZero()
    {
        var view = stage.Load<MapView>(
            """
            <GoToWorldmapUIBehaviour layout="Column">
              <MapCountdownView bind="mapCountdownViews"><Text bind="remainingTimeViews"/></MapCountdownView>
            </GoToWorldmapUIBehaviour>
            """
        );
        map.AddMapRewards(["Chest", "Bag"]);
        // This countdown is over, so it must read "0" and not fall below it, while the map still
        // counts as having a countdown.
        Meta.CreateEntity().AddMapCountdown(map.id, 0, 1);
        view.Setup(map.id);
        stage.Run(2);
        Assert.Equal(
            ("0", "Chest", true),
            (ViewStage.TextsOf(view), view.RewardIdViews.Value, view.HasCountdownViews.Value)
        );

        // An empty list of rewards has no first one. The view then keeps the id it showed last.
        map.ReplaceMapRewards([]);
        stage.Run();
        Assert.Equal("Chest", view.RewardIdViews.Value);
    }

    [Fact]
    public void AVillageStandsOnItsSpot()
    {
        var village = AddVillage(day: 3, wonAt: 0);
        // AddVillage puts a village on spot 0. Spot 1 is used here so that a list that always
        // takes the first place would fail.
        village.ReplaceVillageOfMap(map.id, 1);
        var villages = stage.Load<MapVillagesUIBehaviour>(
            "<MapVillagesUIBehaviour><item><MapVillageView/></item></MapVillagesUIBehaviour>"
        );
        villages.villageTransforms = [new SceneObject().Transform, new SceneObject().Transform];
        // The spot is an index into villageTransforms, so spot 1 must bring the village to (3, 4,
        // 0).
        villages.villageTransforms[1].Position = new(3, 4, 0);

        villages.MapEntityId = map.id;
        stage.Run(2);

        Assert.Equal(new(3, 4, 0), villages.GetView(village.id)!.Transform.Position);
    }

    [Fact]
    public void AStandingVillageTakesThePlaceOfOneThatFell()
    {
        var (first, second) = (AddVillage(day: 1, wonAt: 0), AddVillage(day: 2, wonAt: 0));
        var view = Showing.New<PlayerToUnperishedVillageView>();
        view.Setup(player.id);
        stage.Run();
        // Either village may be shown at first, so the test reads which one it is and lets exactly
        // that one fall.
        var shown = view.VillageViews.Value;
        Assert.Contains(shown, new[] { first.id, second.id });

        Meta.GetEntityWithId(shown).IsVillagePerished = true;
        stage.Run();
        // If the first was shown, the second must follow, and the other way round. Once both have
        // fallen, the view holds the empty id.
        Assert.Equal(shown == first.id ? second.id : first.id, view.VillageViews.Value);

        (first.IsVillagePerished, second.IsVillagePerished) = (true, true);
        stage.Run();
        Assert.Equal(MetaEntityId.Empty, view.VillageViews.Value);
    }

    [Fact]
    public void APlayerWithoutANameIsUnknownAndTheOneWhoPlaysIsMarked()
    {
        var view = stage.Load<MapPlayerView>(
            """<MapPlayerView layout="Row"><Text bind="displayName"/><Text text="You" bind="loadedPlayerViews"/></MapPlayerView>"""
        );
        player.AddPublicPlayerInfo(1, "", default, 0, 0, false, 0, false, "", new(), new(), 0, 0);
        view.Setup(player.id);
        stage.Run(2);
        // The label "You" stands in the layout from the start, but it is missing from the texts
        // until the player is marked as the loaded one.
        Assert.Equal("unknown", ViewStage.TextsOf(view));

        player.IsLoadedPlayer = true;
        stage.Run(2);
        Assert.Equal("unknown|You", ViewStage.TextsOf(view));
    }

    [Fact]
    public void ViewsHandOnTheMapThePlayerAndTheVillageThatTheyShow()
    {
        var (inWorld, onScreen) = (Showing.New<MapVillagesUIBehaviour>(), Showing.New<MapVillagesUIBehaviourForUI>());
        var (past, place) = (Showing.New<PastMapsOfPlayerView>(), Showing.New<MapLeaderboardEntryView>());
        var (toWorld, toScreen) = (
            Put(new MapStateViewToMapVillagesView { mapVillagesUiBehaviour = inWorld }),
            Put(new MapStateViewToMapVillagesForUIView { mapVillagesUiBehaviourForUI = onScreen })
        );
        // The map's id goes through two steps here: from the world map to its two state views, and
        // from each of these to its own list of villages.
        Put(new WorldmapUIMapUIBehaviour { mapViews = new() { Views = { toWorld, toScreen } } });
        Put(new PlayerStateViewToPastMapsOfPlayerView { pastMapsOfPlayerView = past }).Setup(player.id);
        var toMap = Showing.New<VillageToMapView>();
        var toPlace = Put(new VillageToMapLeaderboardEntryView { MapStateViews = place });
        // The loaded village is handed to two views in the same way, one that looks up its map and
        // one that looks up its place on the board.
        Put(new LoadedVillageUIBehaviour { VillageViews = new() { Views = { toMap, toPlace } } });

        UI.ReplaceWorldmapUI(Valley);
        var village = AddVillage(day: 3, wonAt: 0);
        var otherMap = Meta.CreateEntity();
        // The village moves to a map other than the one on screen, so the id from the world map
        // and the id from the village can't be mistaken for each other.
        village.ReplaceVillageOfMap(otherMap.id, 0);
        village.AddVillageId(new("home"));
        // The village in Core carries the same id, "home", as the entity in Meta, and by this the
        // loaded village is found.
        Core.ReplaceVillage(new("home"), new("ann"));
        var entry = UI.CreateEntity();
        entry.AddMapLeaderboardEntry(default, 1, 1, default, village.id, default);
        stage.Run(2);

        Assert.Equal((map.id, map.id, player.id), (inWorld.MapEntityId, onScreen.MapEntityId, past.PlayerEntityId));
        Assert.Equal((otherMap.id, entry.id), (toMap.MapStateViews.Value, place.RawValue));

        // Without an open world map the list must let go of its map and not keep the last one.
        UI.RemoveWorldmapUI();
        stage.Run();
        Assert.Equal(MetaEntityId.Empty, inWorld.MapEntityId);

        // The caller fills the view's links in an object initializer, so they are set before the
        // view joins its scene object.
        static T Put<T>(T view)
            where T : DioramaBehaviour => new SceneObject().Add(view);
    }

    /// <summary>
    /// Makes a village on spot 0 of the shared map, owned by the shared player, with wonAt in both
    /// of the last two numbers. A test that needs another spot or map replaces VillageOfMap
    /// afterwards.
    /// </summary>
    MetaEntity AddVillage(int day, int wonAt)
    {
        var village = Meta.CreateEntity();
        village.AddVillageOfMap(map.id, 0);
        village.AddPublicVillageInfo(day, false, wonAt, wonAt);
        village.AddVillageOwnedByPlayer(player.id);
        return village;
    }
}
