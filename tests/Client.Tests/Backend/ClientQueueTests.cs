/*
 * Tests how the backend client queues, repeats and abandons requests when the line or the server
 * misbehaves. A test prepares faults, replies or a gate on the line of a ConnectedClient, sends
 * messages and runs frames until a state is reached. It then compares the requests the line
 * recorded with what the client and the server's account hold. Many tests share QueueTwo, which
 * sends two purchases back to back, and AssertBothBuilt, which proves that each took effect once.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

public sealed class ClientQueueTests
{
    static readonly TemplateId Lantern = new("json/buildings/Building_Lantern_00");

    /// <summary>
    /// Faults are used up one per request, and requests after the last fault go through. In the
    /// longest case a is refused as overloaded, then loses its answer, then succeeds; b is lost
    /// once and then succeeds, which gives "a a a b b".
    /// </summary>
    [Theory]
    [InlineData(false, "a b")]
    [InlineData(true, "a a b", Fault.RequestLost)]
    [InlineData(true, "a a b", Fault.AnswerLost)] // carried out twice, unless the server knows the id
    [InlineData(true, "a a a b b", Fault.Overloaded, Fault.AnswerLost, Fault.None, Fault.RequestLost)]
    [InlineData(false, "a GetLiveResponse b", Fault.AlreadyProcessed)]
    [InlineData(true, "a a b", Fault.SessionOver)]
    public void EachRequestCountsOnceAndInOrder(bool warns, string sent, params Fault[] faults)
    {
        using var game = new ConnectedClient();
        var warned = false;
        // The flag latches, so a warning that has been withdrawn by the end of the test is still
        // noticed.
        game.Client.ConnectionAvailable += available => warned |= !available;
        Array.ForEach(faults, game.Line.Faults.Enqueue);

        var (a, b) = QueueTwo(game);
        game.RunUntil(() => b.State == MessageState.Success);

        // A request is named by its id, which is how a repeat is recognised: it carries the id of
        // the first attempt. Requests with another id, such as GetLiveResponse, appear under their
        // event key.
        var names = game.Line.Requests.Select(request =>
            (string)request["requestId"]! is var id && id == a.RequestId ? "a"
            : id == b.RequestId ? "b"
            : (string)request["eventKey"]!
        );
        Assert.Equal(sent, string.Join(' ', names));
        Assert.Equal(warns, warned);
        AssertBothBuilt(game);
    }

    [Fact]
    public void ASlowAnswerShowsTheSignAndHoldsTheQueue()
    {
        using var game = new ConnectedClient();
        var gate = new TaskCompletionSource();
        // Answers are held back until the gate completes, so the client sees a slow server and not
        // a broken line.
        game.Line.Gate = gate.Task;

        var (_, b) = QueueTwo(game);
        // The warning has to appear between 4.3 and 4.7 seconds of waiting.
        game.Run(4.3f);
        Assert.True(game.IsConnectionGood);
        game.Run(0.4f);
        Assert.False(game.IsConnectionGood);
        // The one request is a. While its answer is outstanding, b must not be sent.
        Assert.Single(game.Line.Requests);

        gate.SetResult();
        game.RunUntil(() => b.State == MessageState.Success);
        AssertBothBuilt(game);
    }

    [Fact]
    public void PlayGoesOnWhenTheServerIsBack()
    {
        using var game = new ConnectedClient();
        game.StopServer();

        var (_, b) = QueueTwo(game);
        // Forty seconds without a server must neither fail the messages nor drop them, since both
        // are expected to succeed once it is back.
        game.Run(40);
        Assert.False(game.IsConnectionGood);
        Assert.Empty(game.Line.Requests);

        game.Line.StartServer();
        game.RunUntil(() => b.State == MessageState.Success);
        AssertBothBuilt(game);
    }

    [Theory]
    [InlineData(Fault.Refused)]
    [InlineData(Fault.Garbled)]
    public void AFailedRequestDropsThoseBehindItAndReloads(Fault fault)
    {
        using var game = new ConnectedClient();
        game.Line.Faults.Enqueue(fault);

        var (a, b) = QueueTwo(game);
        game.Run(1);

        // The failed request ends in Error, the one behind it is cancelled unsent, and a single
        // restart is asked for. The popup names the id of the failed request so that it can be
        // found again.
        Assert.Equal((MessageState.Error, MessageState.Cancelled, 1), (a.State, b.State, game.Restarts));
        Assert.Contains(a.RequestId, Assert.IsType<RequestError>(Assert.Single(game.Popups)).BodyText);
    }

    [Fact]
    public void ARefusalThatIsOnlyShownFailsItsEntityAndTheQueueGoesOn()
    {
        using var game = new ConnectedClient();
        var messages = game.Services.MessageContext;
        List<string> outcomes = [];
        messages.GetGroup(MessageMatcher.MessageFail).OnEntityAdded += (_, _, _, _) => outcomes.Add("failed");
        messages.GetGroup(MessageMatcher.MessageSuccessful).OnEntityAdded += (_, _, _, _) => outcomes.Add("done");

        // These messages are entities in the message context, and nothing sends them until a
        // messenger exists.
        messages.CreateEntity().AddMessage(new AcceptDefeatMessage(game.Client));
        messages.CreateEntity().AddMessage(new GetLatestMailTimestampMessage(game.Client));
        game.Run(1);
        Assert.Empty(game.Line.Requests);

        // The messenger also picks up the messages that were already waiting when it was created.
        using var messenger = new ClientMessenger(game.Services);
        game.Run(1);
        // With this switch on, the third message fails without reaching the server, so the number
        // of requests stays at two.
        messages.IsIgnoreMessages = true;
        messages.CreateEntity().AddMessage(new GetLatestMailTimestampMessage(game.Client));
        game.Run(1);

        Assert.Equal(["failed", "done", "failed"], outcomes);
        Assert.Equal(["NoNightInProgress"], game.ActionErrors);
        // Two requests, no restart, and no message entity left behind, whether it failed or
        // succeeded.
        Assert.Equal(
            (2, 0, 0),
            (game.Line.Requests.Count, game.Restarts, messages.GetGroup(MessageMatcher.Message).count)
        );
    }

    [Fact]
    public void WhatThrowsWhileSendingOrApplyingDoesNotBlockTheQueue()
    {
        using var game = new ConnectedClient();
        game.Services.ResponseProvider.RegisterResponse<BuyGoodsResponse>(_ => throw new InvalidOperationException());
        // One reply with four records: the first throws when applied, the second can not be read,
        // the third has an unknown type. The last is good and must still be applied.
        game.Line.Replies.Enqueue(
            """
            {"scriptData": {"liveResponse": {"requestId": "x", "response": [
                {"type": "BuyGoodsResponse", "content": {}},
                {"type": "CostsResponse", "content": {"costs": "unreadable"}},
                {"type": "Unknown", "content": {}},
                {"type": "KillGoalResponse", "content": {}}]}}}
            """
        );

        // The null exception makes the message throw while it is being sent. It ends in Error
        // without using up the prepared reply, which is left for the next message.
        Assert.Equal(MessageState.Error, game.Send(new LogExceptionMessage(game.Client, null!)));
        Assert.Equal(MessageState.Success, game.Send(new EnsureConsumableSlotsMessage(game.Client)));

        Assert.Equal(
            (0, 1),
            (game.Count(CommandMatcher.CostsResponseCommand), game.Count(CommandMatcher.KillGoalResponseCommand))
        );
        // The failed send and the three unusable records make four errors.
        Assert.Equal(4, game.Host.Log.Errors.Count);
        Assert.Single(game.Host.Log.Errors, error => error.Message.StartsWith("Unknown was skipped"));
    }

    [Fact]
    public void PausingSendsWhatWaitsAndResumingGoesOn()
    {
        using var game = new ConnectedClient();
        game.LoadAccount();
        var (_, b) = QueueTwo(game);
        var resumed = false;

        // Pausing has to send b at once, without a frame in between and without waiting for the
        // answer to a. Afterwards the connection closes.
        NakamaInstance.Instance.OnApplicationPause(true, null);
        Assert.NotEqual(MessageState.Idle, b.State);
        game.Run(1);
        Assert.False(game.Services.Backend.Available);

        NakamaInstance.Instance.OnApplicationPause(false, () => resumed = true);
        // The callback marks the end of resuming, so the account is compared only after the
        // connection is back.
        game.RunUntil(() => resumed);
        AssertBothBuilt(game);
    }

    /// <summary>
    /// Code 7 is tried six times in all, the first attempt and five more, before it is reported as
    /// a bad request. The other two codes end the purchase after one attempt.
    /// </summary>
    [Theory]
    [InlineData("7", 6, BuyVirtualGoodsFailureType.BadRequest)] // tried again, but not for ever
    [InlineData("5", 1, BuyVirtualGoodsFailureType.AlreadyProcessed)]
    [InlineData("2", 1, BuyVirtualGoodsFailureType.Invalid)]
    public void APurchaseEndsWithTheServersVerdict(string code, int attempts, BuyVirtualGoodsFailureType expected)
    {
        using var game = new ConnectedClient();
        // Ten replies are more than the six attempts need, so the line can not run out and let a
        // purchase through.
        for (var i = 0; i < 10; i++)
            game.Line.Replies.Enqueue($$$"""{"error": {"verificationError": "{{{code}}}"}}""");
        BuyVirtualGoodsFailureType? failure = null;

        game.Client.SendMessage(new FakeBuyGoodsMessage(game.Client, _ => { }, (_, type) => failure = type, "gold_1"));
        game.RunUntil(() => failure is not null);

        Assert.Equal((expected, attempts), (failure, game.Line.Requests.Count));
        Assert.Contains(game.Host.Log.Entries, entry => entry.Message == $"Fail due to VerificationError: {code}");
    }

    [Fact]
    public void AReceiptOfTheStoresSandboxIsSentAgainAsOne()
    {
        using var game = new ConnectedClient();
        // Code 7 repeats the request as it was, and code 4 repeats it with the sandbox mark. The
        // answers 7, 4, 7, 2 therefore give two requests without the mark and two with it, since
        // the mark survives a further repeat, and code 2 ends the purchase.
        foreach (var code in (string[])["7", "4", "7", "2"])
            game.Line.Replies.Enqueue($$$"""{"error": {"verificationError": "{{{code}}}"}}""");
        var hasFailed = false;

        game.Client.SendMessage(new FakeBuyGoodsMessage(game.Client, _ => { }, (_, _) => hasFailed = true, "gold_1"));
        game.RunUntil(() => hasFailed);

        Assert.Equal([null, null, 1, 1], game.Line.Requests.Select(request => (int?)request["isSandbox"]));
    }

    [Fact]
    public void ALoginWithoutAServerReportsAndTheNextOneWorks()
    {
        using var game = new ConnectedClient(logIn: false);
        List<AuthenticationFailureReason> reasons = [];
        game.Login.AuthenticationFailed += (reason, _) => reasons.Add(reason);

        // The four logins differ in what the client believes: no server gives Timeout, a connected
        // device unknown to the server gives UserAccountNotFound, and a connected Facebook account
        // gives FacebookError. With both flags cleared the last one succeeds.
        game.StopServer();
        game.LogIn();
        game.Line.StartServer();
        game.UI.IsDeviceConnected = true;
        game.LogIn();
        game.UI.IsFacebookConnected = true;
        game.LogIn();
        (game.UI.IsDeviceConnected, game.UI.IsFacebookConnected) = (false, false);
        var login = game.LogIn().Result!;

        Assert.Equal(
            [
                AuthenticationFailureReason.Timeout,
                AuthenticationFailureReason.UserAccountNotFound,
                AuthenticationFailureReason.FacebookError,
            ],
            reasons
        );
        Assert.Equal(login.playerId, game.LoadAccount().player._id);
        Assert.Contains(game.Host.Log.Entries, entry => entry.Message.Contains("No authentication found."));
        // Neither the session token nor the device id may be written to the log.
        Assert.DoesNotContain(game.Host.Log.Entries, entry =>
            entry.ToString().Contains(game.Client.AuthToken!) || entry.ToString().Contains(DeviceInfo.Id)
        );
    }

    [Fact]
    public async Task ALoginElsewhereEndsTheSessionAndIsNotFought()
    {
        using var game = new ConnectedClient();
        var terminated = 0;
        game.Client.SessionTerminated += () => terminated++;

        // The second login uses the same device id, which makes it the same account.
        await OtherDevice.LogIn(game.Line.Wire, game.Client.DeviceId!);
        // The code after the await may resume on another thread, so this host is made current
        // again before the backend runs.
        game.Host.MakeCurrent();
        // The push ends the session here. The line closes from the other side.
        NakamaInstance.Instance.BackendManager.RunUntil(
            () => terminated > 0 && !game.Services.Backend.Available,
            TimeSpan.FromMinutes(1)
        );
        // Twenty seconds leave time for an unwanted new login, which would take the account back
        // from the other device.
        game.Run(20);

        Assert.Equal((1, false, false), (terminated, game.Client.IsUserLoggedIn, game.Services.Backend.Available));
    }

    /// <summary>
    /// Both messages are sent before a frame runs, so b waits behind a. They differ only in the x
    /// position, 23 and 24, by which AssertBothBuilt tells them apart.
    /// </summary>
    static (BuyBuildingMessage, BuyBuildingMessage) QueueTwo(ConnectedClient game)
    {
        var a = new BuyBuildingMessage(game.Client, game.Utc, default, Lantern, new(23, 21), isRotated: false);
        var b = new BuyBuildingMessage(game.Client, game.Utc, default, Lantern, new(24, 21), isRotated: false);
        game.Client.SendMessage(a);
        game.Client.SendMessage(b);
        return (a, b);
    }

    static void AssertBothBuilt(ConnectedClient game)
    {
        var buildings = game.LoadAccount().village.building;
        // The index of a new village is the first id given to a building added later. Filtering by
        // it leaves what the test built, and a request carried out twice would show up as a third
        // building.
        var first = TestWorld.ReadNewVillage().building.index;
        Assert.Equal(
            [23, 24],
            buildings
                .buildings.Where(each => each.Key.value >= first)
                .OrderBy(each => each.Key.value)
                .Select(each => each.Value.position.x)
        );
        Assert.Equal(2, game.Count(CommandMatcher.NewBuildingResponseCommand));
        Assert.True(game.IsConnectionGood);
        Assert.False(game.UI.HasReloadApp);
        // Faults the client recovers from must not be logged as errors.
        Assert.Empty(game.Host.Log.Errors);
    }
}
