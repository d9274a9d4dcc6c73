/*
 * Tests of leaving the home village and coming back, through a transition job or a visit set
 * directly in the UI context. Each test has its own client, triggers the change and runs frames;
 * the visits and raids end in AssertComesHome, which waits until the screen has closed and the day
 * HUD shows. Comparing HashLastingState before and after shows whether the trip left the player's
 * own data alone.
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
        client.ExpectsErrors = true;
        var before = client.HashLastingState();

        Menus.OpenTransitionScreen(
            target switch
            {
                "revenge" => new TransitionScreenRaidRevengeJob(client.Services.Client, new("nobody")),
                "stranger" => new TransitionScreenLoadVillageJob(new("nobody"), VillageId.Empty, VillageType.Current),
                _ => new TransitionScreenLoadSubVillageJob(new("nowhere")),
            }
        );
        // Waits for the home village to leave first, or the checks below could pass on a village
        // that was never unloaded.
        client.RunUntil(() => !client.Core.HasVillage);

        AssertComesHome();
        Assert.Equal(before, client.HashLastingState());
    }

    [Fact]
    public void ARaidWithoutAMatchEndsItsTransitionAtHome()
    {
        client.ExpectsErrors = true;
        client.Services.CurrenciesAndResourcesService.Add(new CurrencyConfig { gold = 1000 });

        Menus.OpenTransitionScreen(new TransitionScreenRaidPlayerJob(reroll: false, true));

        AssertComesHome();
    }

    [Theory]
    [InlineData(0)] // before the old village has left the board
    [InlineData(10)]
    public void AStrangersVillageHasItsOwnDisplayWhoseCloseButtonLeadsHome(int framesUntilAnswer)
    {
        var before = client.HashLastingState();
        // A copy of the home village under another id and owner gives a complete record to answer
        // the visit with.
        var record = RecordOfHome();
        (record._id, record.ownerPlayerId) = ("far", new("bea"));
        record.survivor.survivors.Clear();
        var owner = client.Meta.CreateEntity();
        owner.AddPlayerId(new("bea"));
        owner.ReplacePublicPlayerInfo(new() { displayName = "Bea", level = 7 });
        var passing = UI.CreateEntity();
        passing.IsDestroyOnVisitVillage = true;

        UI.SetVisitVillage(new("bea"), new("far"), VillageType.Current).IsVisitStrangerVillage = true;
        client.Run(framesUntilAnswer);
        client.Commands.CreateEntity().AddRequestVillageResponseCommand(new() { village = record });
        client.Run();
        client.RunUntil(() => !UI.HasLoadingProcess);

        Assert.Equal(("far", true), (client.Core.Village.VillageId.value, client.Core.IsStrangerVillage));
        Assert.Equal(("Bea", 7), (UI.StrangerPlayerInfoOnVisit.DisplayName, UI.StrangerPlayerInfoOnVisit.Level));
        // The flag reads false once the visit has destroyed the marked entity.
        Assert.Equal((false, false), (UI.IsHUD_Day, passing.IsDestroyOnVisitVillage));

        client.Play("tap VisitEnemy.Panel_Resize.Button_Close.button");
        client.RunUntil(() => !UI.IsVisitEnemy);
        client.Run(2);
        Assert.True(Menus.IsTransitionScreenOpen);

        AssertComesHome();
        Assert.False(UI.HasStrangerPlayerInfoOnVisit);
        // Except works one way: an old entry that is lost or changed fails the test, while added
        // entries are allowed.
        Assert.Empty(before.Except(client.HashLastingState()));
    }

    [Fact]
    public void ASecondJobTakesOverTheScreenAndEndsWithTheMenuThatItOpens()
    {
        var firstStarts = 0;
        Menus.OpenTransitionScreen(new TransitionScreenInstantCompletedJob(() => firstStarts++));
        client.RunUntil(() => firstStarts > 0);

        SceneObject.FindAll<HUDDayUIBehaviour>().Single().OnGalaxyClicked();
        client.RunUntil(() => !Menus.IsTransitionScreenOpen);

        // The first job's callback must not run again when the second job takes the screen, so the
        // count stays 1.
        Assert.Equal((1, true), (firstStarts, UI.Galaxy_UIEntity?.IsUIMenuActive));
    }

    VillageConfig RecordOfHome()
    {
        VillageConfig? record = null;
        // Subscribed before the request goes out, so the reply can't be missed. The copy lets
        // callers edit the record without touching the reply, and ??= keeps the first one.
        client.Commands.GetGroup(CommandMatcher.RequestVillageResponseCommand).OnEntityAdded += (_, reply, _, _) =>
            record ??= Json.Copy(reply.RequestVillageResponseCommand.value.village);
        client.Send(command =>
            command.AddRequestVillageCommand(client.Core.PlayerId.Value, VillageId.Empty, VillageType.Current)
        );
        return record!;
    }

    void AssertComesHome()
    {
        // These frames let a transition that was just requested begin, since the condition below
        // could already hold before it does.
        client.Run(15);
        client.RunUntil(() => !Menus.IsTransitionScreenOpen && !UI.HasLoadingProcess && client.Shows("HUD_Day"));
        // An empty log passes too, but each logged error must be a NotAvailable one.
        Assert.All(client.Host.Log.Errors, error => Assert.Contains("NotAvailable", error.Message));
        Assert.Equal((true, false), (HUDDayUIBehaviour.IsAtHome, UI.HasVisitVillage));
    }
}
