/*
 * Checks that the server's state and the client's agree after every kind of interruption:
 * quitting, reloading, refused requests, a lost session, a second device, a long pause and failing
 * frames. Most tests take a hash of the lasting state, interrupt the game and compare the hash
 * afterwards. Restart ends the game either by quitting or by a reload, and AwaitReload follows a
 * reload until the next game is up. Each test plays on its own client, which Dispose ends.
 */
using Wrenfield.Dunmarrow.Diorama.Tests.Backend;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class RestartTests : IDisposable
{
    static readonly BuildingId TowerId = new(2);

    readonly TestClient client = TestClient.Start();

    /// <summary>
    /// Looked up at each use, because a restart replaces the entities and a kept reference would
    /// point into the game before it.
    /// </summary>
    CoreEntity Tower => client.Core.GetEntityWithBuildingTemplate(TowerId);

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // a reload, which keeps the systems and empties the contexts under them
    public void AllIsAsItWasAfterARestart(bool quits)
    {
        // Taken only to prove that the hash notices the moves below; otherwise two equal hashes
        // would say nothing.
        var untouched = client.HashLastingState();
        client.BuildField(new(23, 22), Acting.Mara);
        var tree = client.Core.GetGroup(CoreMatcher.GatherableRequirementFulfilled).First().BuildingTemplate.BuildingId;
        client.Send(command => command.AddStartGatherResourceCommand(Acting.Odell, tree, client.Now));
        MoveTower(new(20, 25));
        var played = client.HashLastingState();

        Restart(quits);

        Assert.NotEqual(untouched, played);
        Assert.Equal(played, client.HashLastingState());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RequestsThatStillWaitAreSentFirst(bool quits)
    {
        var before = Tower.GridPosition.Value;
        // The five requests are made in one go, so some can still be waiting when the game ends.
        // Only the last place, x = 24, may be found afterwards.
        foreach (var x in (int[])[20, 21, 22, 23, 24])
            MoveTower(new(x, 25));
        client.Run();
        var moved = Tower.GridPosition.Value;

        Restart(quits);

        Assert.NotEqual(before, moved);
        Assert.Equal(moved, Tower.GridPosition.Value);
    }

    [Fact]
    public void AReloadLeavesNoObjectsOfTheLastGameBehind()
    {
        // The baseline is counted after a first reload, so that like is compared with like: both
        // counts belong to a game that a reload has started.
        Restart(quits: false);
        var before = SceneObject.All(includeInactive: true).Count();

        Restart(quits: false);

        Assert.Equal(before, SceneObject.All(includeInactive: true).Count());
    }

    [Fact]
    public void ARefusedRequestReloadsTheServersStateAndTakesThoseBehindItAlong()
    {
        client.ExpectsErrors = true;
        var untouched = client.HashLastingState();
        var server = client.Services.Client;

        // No building has the id 9999, so the server refuses this. The move behind it would be
        // valid by itself, but it was made on a state that the server does not share, so it has to
        // vanish too, without an error of its own.
        server.SendMessage(new MoveBuildingMessage(server, new(9999), new(20, 25), false));
        MoveTower(new(20, 25));
        AwaitReload();

        Assert.Equal(untouched, client.HashLastingState());
        Assert.Contains("MoveBuildingMessage", Assert.Single(client.Host.Log.Errors).Message);
    }

    /// <summary>The client takes a worker's price at once. Here it pays the second with gold that only it knows of.</summary>
    [Fact]
    public void WhatTheClientAppliedBeforeARefusalIsUndone()
    {
        var offer = client.Meta.GetEntities(MetaMatcher.VillageWorkerShopItem)[0].VillageWorkerShopItem.TemplateId;
        client.Act(action => action.AddPurchaseVillageWorkerAction(offer));
        // The hash includes the first purchase, which the server accepted. The reload must return
        // exactly here, without the added currencies and without the second worker.
        var paid = client.HashLastingState();

        client.Services.CurrenciesAndResourcesService.Add(new CurrencyConfig(100_000, 100_000));
        client.Contexts.Action.CreateEntity().AddPurchaseVillageWorkerAction(offer);
        AwaitReload();

        Assert.Equal(paid, client.HashLastingState());
    }

    [Fact]
    public void AnEndedSessionIsReplacedAndPlayGoesOn()
    {
        var (player, session) = (client.Services.Client.UserId, client.Services.Client.SessionId);

        client.Services.Client.Disconnect();
        // The player stays the same and only the session changes, so the game reconnects without
        // becoming a new account.
        AwaitReload();

        Assert.Equal(player, client.Services.Client.UserId);
        Assert.NotEqual(session, client.Services.Client.SessionId);
    }

    /// <summary>Two devices that each log in again by themselves would end each other's session for ever.</summary>
    [Fact]
    public async Task AVillageThatIsOpenedElsewhereRestsUntilThePlayerWantsToGoOnHere()
    {
        var server = (LocalTransport)NakamaInstance.Instance.Transport;
        await OtherDevice.LogIn(server.Wire, client.Services.Client.DeviceId!);
        // The login of the other device ran in between, so the client's own host is made current
        // again before the client is driven on.
        client.Host.MakeCurrent();

        client.Play("wait Ok_Button");
        // Twenty seconds without a tap show that the client does not log in again by itself; its
        // state must not have moved on.
        client.Wait(20);
        Assert.Equal(ApplicationState.ClientReady, client.Main.ApplicationState);

        client.Play("tap Ok_Button");
        client.Loaded();
    }

    [Theory]
    [InlineData(-5, false)]
    [InlineData(5, true)]
    public void ALongPauseReloadsAndAShortOneOnlyAsksForTheTime(int secondsOverTimeOut, bool reloads)
    {
        EngineApplication.Report(paused: true, focused: false);
        // Five seconds to either side of the limit from the balance decide between a reload and
        // merely asking for the time.
        client.Skip(TimeSpan.FromSeconds(client.Balance.GetMisc().appTimeoutSeconds + secondsOverTimeOut));
        Assert.False(new CrashHandler().DoesCrashFileExists);

        EngineApplication.Report(paused: false, focused: true);
        client.Wait(1);
        client.Loaded();

        Assert.Equal(reloads, client.Log.Contains("[App Restart]: Restarting app because of time elapsed."));
        Assert.Equal(!reloads, client.Log.Contains("[Main] RemoveApplicationPauseUtcSeconds"));
        Assert.True(new CrashHandler().DoesCrashFileExists);
        // Whichever way the game came back, it must still save: a move made now has to survive a
        // further restart.
        MoveTower(new(20, 25));
        var moved = client.HashLastingState();
        Assert.Equal(moved, client.Restart().HashLastingState());
    }

    [Theory]
    [InlineData(false, "Detected Reload")]
    [InlineData(true, "Failed on UpdateInternal")]
    public void OnlyTheFifthFailingFrameInARowHasConsequences(bool strict, string fifthReport)
    {
        client.ExpectsErrors = true;
        client.Services.ClientSettings.SetBoolValue(client.Services.ClientSettings.StrictUpdateLoopKey, strict);
        // Four failures, one good frame, then five failures. The good frame has to reset the
        // count, or the consequence would come with the fifth failure overall instead of the
        // ninth.
        var frames = new Queue<bool>([.. "xxxx.xxxxx".Select(frame => frame == 'x')]);
        client.Services.OnUpdate.OnUpdate += () =>
        {
            if (frames.TryDequeue(out var fails) && fails)
                throw new InvalidOperationException();
        };

        client.Run(frames.Count);

        // Nine frames fail and each leaves one report. The first eight read alike; the last is the
        // fifth in a row, and its text depends on the strict setting.
        string[] reports = [.. Enumerable.Repeat("Failed on UpdateInternal", 8), fifthReport];
        Assert.Equal(reports, client.Host.Log.Errors.Select(error => error.Exception!.Message));
        // Only the strict loop has stopped playing by the end of that frame.
        Assert.Equal(strict, !client.Main.IsPlaying);
    }

    public void Dispose() => client.Dispose();

    void Restart(bool quits)
    {
        if (quits)
            client.Restart();
        else
        {
            client.UI.ReplaceReloadApp(false, true);
            AwaitReload();
        }
    }

    /// <summary>
    /// Waits for the old game to stop before it waits for loading to finish, so that the game still
    /// running is not taken for the new one.
    /// </summary>
    void AwaitReload()
    {
        client.RunUntil(() => !client.Main.IsPlaying);
        client.Loaded();
    }

    void MoveTower(Vector2 place) => client.Commands.CreateEntity().AddMoveEntityCommand(Tower.id, place, false);
}
