/*
 * Drives the transition screen through jobs that are refused, fail, overlap or succeed, and checks
 * that the player always ends up somewhere playable. Most tests open the screen with a job, wait
 * for a sign that it has got far enough, and finish with AssertComesHome. The visit to a stranger
 * feeds in a reply made from the home village's own record. Hashes of the lasting state, taken
 * before the trip, show whether the trip left a mark on it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>One village gives way to another, behind the transition screen.</summary>
public sealed class VisitTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    UIContext UI => client.UI;
    IMenuService Menus => client.Services.MenuService;

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData("revenge")]
    [InlineData("stranger")]
    [InlineData("outpost")]
    public void ARefusedVisitLiftsTheCurtainAndLoadsTheHomeVillage(string target)
    {
        // Taken before the screen opens, so that it describes the home village untouched by the
        // visit.
        var before = client.HashLastingState();

        Menus.OpenTransitionScreen(
            target switch
            {
                "revenge" => new TransitionScreenRaidRevengeJob(client.Services.Client, new("nobody")),
                "stranger" => new TransitionScreenLoadVillageJob(new("nobody"), VillageId.Empty, VillageType.Current),
                _ => new TransitionScreenLoadSubVillageJob(new("nowhere")),
            }
        );
        // The old village has to leave the board first; only then is the screen looked up and its
        // cancellation awaited.
        client.RunUntil(() => !client.Core.HasVillage);
        var screen = One<TransitionScreen>();
        client.RunUntil(() => screen.onCancelled.TriggerCount == 1);

        AssertComesHome();
        Assert.Equal(before, client.HashLastingState());
    }

    [Fact]
    public void IfTheWayHomeFailsTooTheGameIsLoadedAnew()
    {
        // With messages ignored, the load of the home village that follows the refused visit
        // cannot succeed either, which leaves only a restart of the whole game.
        client.Services.MessageContext.IsIgnoreMessages = true;

        Menus.OpenTransitionScreen(new TransitionScreenLoadSubVillageJob(new("nowhere")));

        // Play has to be seen to stop before the wait for loading, or the game that is still
        // running could pass for the reloaded one.
        client.RunUntil(() => !client.Main.IsPlaying);
        client.Loaded();
        AssertComesHome();
    }

    [Theory]
    [InlineData(false)] // the client refuses
    [InlineData(true)] // the server does
    public void ARaidWithoutAMatchEndsItsTransitionAtHome(bool hasArmy)
    {
        client.ExpectsErrors = hasArmy;
        if (hasArmy)
        {
            client.Services.CurrenciesAndResourcesService.Add(new CurrencyConfig { gold = 1000 });
            client.Meta.IsRaidEnabled = true;
            // The unit exists only in the client's own state. The client therefore lets the raid
            // through, and the server, which knows of no unit, refuses it; that refusal is what
            // the log is searched for.
            client.Meta.CreateEntity().AddTrainedUnit(new("json/units/Unit_Dog_Default"), 1, default, 1);
        }

        Menus.OpenTransitionScreen(new TransitionScreenRaidPlayerJob(reroll: false, true));

        AssertComesHome();
        Assert.Equal(hasArmy, client.Log.Any(entry => entry.Contains("refused: NeedUnitsToStartRaid")));
    }

    [Theory]
    [InlineData(0, false)] // before the old village has left the board
    [InlineData(10, false)]
    [InlineData(10, true)]
    public void AStrangersVillageHasItsOwnDisplayUntilItIsClosedOrNoRaidIsFound(int framesUntilAnswer, bool seeksRaid)
    {
        var before = client.HashLastingState();
        // The home record serves as the stranger's village once its id and owner are changed;
        // \"bea\" has to match the player id given to the owner entity and to SetVisitVillage.
        var record = RecordOfHome();
        (record._id, record.ownerPlayerId) = ("far", new("bea"));
        var reply = new RequestVillageResponse
        {
            village = record,
            strangerSurvivorConfigs = [.. record.survivor.survivors.Values.Select(AsStranger)],
        };
        var owner = client.Meta.CreateEntity();
        owner.AddPlayerId(new("bea"));
        owner.ReplacePublicPlayerInfo(new() { displayName = "Bea", level = 7 });
        var passing = UI.CreateEntity();
        // Stands for any UI entity that must not outlive the change of village; its flag reads
        // false once the visit has begun.
        passing.IsDestroyOnVisitVillage = true;

        UI.SetVisitVillage(new("bea"), new("far"), VillageType.Current).IsVisitStrangerVillage = true;
        client.Run(framesUntilAnswer);
        // The reply is put in as a command instead of coming from the server, so the test chooses
        // the frame of its arrival: with 0 frames it comes while the old village is still there.
        client.Commands.CreateEntity().AddRequestVillageResponseCommand(reply);
        client.Run();
        client.RunUntil(() => !UI.HasLoadingProcess);

        Assert.Equal(("far", true), (client.Core.Village.VillageId.value, client.Core.IsStrangerVillage));
        Assert.Equal(("Bea", 7), (UI.StrangerPlayerInfoOnVisit.DisplayName, UI.StrangerPlayerInfoOnVisit.Level));
        Assert.Equal((false, false), (UI.IsHUD_Day, passing.IsDestroyOnVisitVillage));

        if (seeksRaid)
            Menus.OpenTransitionScreen(new TransitionScreenRaidPlayerJob(reroll: true, false));
        else
            client.Play("tap VisitEnemy.Home_Button.button");
        client.RunUntil(() => !UI.IsVisitEnemy);
        client.Run(2);
        Assert.True(Menus.IsTransitionScreenOpen);

        AssertComesHome();
        Assert.False(UI.HasStrangerPlayerInfoOnVisit);
        // Compared one way only: everything that was there before must still be there, while
        // additions such as the owner entity made above are allowed.
        Assert.Empty(before.Except(client.HashLastingState()));
    }

    [Fact]
    public void ASecondJobTakesOverTheScreenAndEndsWithTheMenuThatItOpens()
    {
        var firstStarts = 0;
        Menus.OpenTransitionScreen(new TransitionScreenInstantCompletedJob(() => firstStarts++));
        client.RunUntil(() => firstStarts > 0);

        // The click comes while the screen of the first job is still up, so the menu's job has to
        // take over an open screen. The count of 1 at the end shows that the first job is not
        // started again.
        SceneObject.FindAll<HUDDayUIBehaviour>().First().OnGalaxyClicked();
        client.RunUntil(() => !Menus.IsTransitionScreenOpen);

        Assert.Equal((1, true), (firstStarts, UI.Galaxy_UIEntity?.IsUIMenuActive));
    }

    [Fact]
    public void AJobThatTakesOverTheScreenIsDoneAlsoIfTheFirstOneEndsBeforeIt()
    {
        // This job ends only on request, which lets the second one be queued while the first is
        // certainly unfinished.
        var first = new JobThatWaits();
        Menus.OpenTransitionScreen(first);
        client.RunUntil(() => first.IsStarted);

        var secondStarts = 0;
        Menus.OpenTransitionScreen(new TransitionScreenInstantCompletedJob(() => secondStarts++));
        client.Run(2);
        first.End();

        client.RunUntil(() => !Menus.IsTransitionScreenOpen);
        Assert.Equal(1, secondStarts);
    }

    [Fact]
    public void AMenuThatFailsToLoadLiftsTheCurtain()
    {
        client.ExpectsErrors = true;
        (Menus.Galaxy_UI.name, Menus.Galaxy_UI.assetPath) = (null, "Menus/Nowhere");

        SceneObject.FindAll<HUDDayUIBehaviour>().First().OnGalaxyClicked();

        client.RunUntil(() => !Menus.IsTransitionScreenOpen, withinSeconds: 3);
    }

    /// <summary>
    /// The weapon is simply the first one found in the loaded village, so a village with at least
    /// one survivor weapon must be on the board when this runs.
    /// </summary>
    StrangerSurvivorConfig AsStranger(VillageSurvivorConfig survivor) =>
        new()
        {
            survivorTemplateId = survivor.templateId,
            level = new(),
            stats = new(),
            equippedWeapon = new()
            {
                templateId = client.Core.GetGroup(CoreMatcher.SurvivorWeapon).First().SurvivorWeapon.TemplateId,
            },
        };

    VillageConfig RecordOfHome()
    {
        VillageConfig? record = null;
        // The listener has to be in place before the request is sent. It keeps the first reply
        // only, and as a copy, because the caller overwrites the id and the owner.
        client.Commands.GetGroup(CommandMatcher.RequestVillageResponseCommand).OnEntityAdded += (_, reply, _, _) =>
            record ??= Json.Copy(reply.RequestVillageResponseCommand.value.village);
        client.Send(command =>
            command.AddRequestVillageCommand(client.Core.PlayerId.Value, VillageId.Empty, VillageType.Current)
        );
        return record!;
    }

    void AssertComesHome()
    {
        // Some frames pass first, because at the moment of the call the way home may not have
        // begun and the condition below could already hold.
        client.Run(15);
        client.RunUntil(() => !Menus.IsTransitionScreenOpen && !UI.HasLoadingProcess && client.Shows("HUD_Day"));
        // Errors on the host are tolerated only if they carry this text; an empty log passes as
        // well.
        Assert.All(client.Host.Log.Errors, error => Assert.Contains("FAIL ()", error.Message));
        Assert.Equal((true, false), (HUDDayUIBehaviour.IsAtHome, UI.HasVisitVillage));
    }

    sealed class JobThatWaits : ITransitionScreenJob
    {
        /// <summary>
        /// Null until the screen has registered its callback; calling End before that does nothing.
        /// </summary>
        Action? onSuccess;

        public bool IsStarted { get; private set; }

        public void Start() => IsStarted = true;

        public void End() => onSuccess?.Invoke();

        public void OnSuccess(Action callback) => onSuccess = callback;

        public void OnCancelled(Action callback) { }
    }
}
