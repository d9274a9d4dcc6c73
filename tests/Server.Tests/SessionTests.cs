/*
 * Checks who may call the server and what it keeps of their calls, through tokens, request ids,
 * open lines, limits, the log and the data file. Send and Try work with the current login of
 * TestServer, while server.Server is called directly where a test picks the token itself. Failure
 * has two forms: a refused action comes back as the error of an answer, whereas a request turned
 * away as a whole throws a CallError, whose status Fails compares.
 */
using System.Text;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class SessionTests
{
    static readonly Call Time = new("RequestServerTime");

    [Fact]
    public async Task ARequestSentAgainCountsOnce()
    {
        await using var server = await TestServer.Start();
        var first = await server.Try(Buy("Lantern_00"), "d_buy");
        var stored = server.Stored;
        // After the restart the repeated answer can only come from the data file, not from memory.
        await server.Restart();

        // The script data differs here and the answer is still the first one, so only the call's
        // own parameters decide whether an id is being reused. A changed position, as below, makes
        // it another request.
        Assert.Equal(first, await server.Try(Buy("Lantern_00"), "d_buy", new { isRewardedAdAvailable = true }));
        Assert.Equal(first, await server.Try(new("GetLiveResponse", new { responseId = "d_buy", failOnNone = "0" })));
        Assert.Equal("RequestIdReused", (await server.Try(Buy("Lantern_00", new(24, 22)), "d_buy")).Error);
        Assert.Equal(stored, server.Stored);

        // A refusal isn't kept, so the same id may come back with better parameters.
        Assert.NotNull((await server.Try(Move(Tower, new(0, 0)), "d_move")).Error);
        Assert.Null((await server.Try(Move(Tower, new(24, 22)), "d_move")).Error);
    }

    [Fact]
    public async Task PlayersReachNothingOfEachOther()
    {
        await using var server = await TestServer.Start();
        await server.Try(Buy("Lantern_00"), "d_buy");
        var owner = (await server.Load()).Player._id;
        await server.LogIn("another-device");

        Assert.Equal("UnknownBuilding", (await server.Try(Move(FirstNew, new(24, 22)))).Error);
        // The id d_buy exists, but only for its owner, so the other player gets an empty answer
        // rather than the stored one.
        Assert.Empty((await server.Try(new("GetLiveResponse", new { responseId = "d_buy", failOnNone = "0" }))).Types);
        Assert.Equal(
            "NotAllowed",
            (await server.Try(Time, scriptData: new { useFakePlayerId = true, fakePlayerId = owner })).Error
        );
    }

    [Fact]
    public async Task ATrialCallOfADebugServerIsAnsweredAndUndone()
    {
        await using var server = await TestServer.Start(configure: settings => settings with { Debug = true });

        var answer = await server.Try(Buy("Lantern_00"), scriptData: new { isFakeCall = true });

        Assert.Equal(FirstNew, answer.Get<NewBuildingResponse>().buildingId);
        Assert.DoesNotContain(FirstNew, (await server.Load()).Village.building.buildings.Keys);
    }

    [Theory]
    [InlineData(false, "NotAllowed")]
    [InlineData(true, null)]
    public async Task ACallForDebuggingNeedsADebugServer(bool isDebugServer, string? error)
    {
        await using var server = await TestServer.Start(configure: settings => settings with { Debug = isDebugServer });
        var before = server.Stored;

        Assert.Equal(
            error,
            (await server.Try(new("Cheat", new { cheatKey = "GrantGold", cheatParams = Array.Empty<int>() }))).Error
        );
        Assert.Equal(isDebugServer, server.Stored != before);
    }

    [Fact]
    public async Task TokensRunOutAndAreRenewedAndNoneIsKeptInClear()
    {
        await using var server = await TestServer.Start();
        var first = server.Tokens;
        server.Wait(2 * 3600);

        await Fails(401, () => server.Try(Time));
        // The two tokens aren't interchangeable: a refresh token can't make calls and an access
        // token can't be refreshed. After two hours only the refresh token leads to a new pair.
        await Fails(401, () => server.Server.Call(first.RefreshToken, Time.Id, Time.Payload("1")));
        await Fails(401, () => server.Server.Refresh(first.Token));
        var renewed = await server.Server.Refresh(first.RefreshToken);
        await server.Server.Call(renewed.Token, Time.Id, Time.Payload("2"));
        // The line was opened before the wait and goes on working although the token of that login
        // has run out.
        await server.Line.Call(Time.Id, Time.Payload("3"));

        await server.Server.DisposeAsync();
        // Latin1 turns each byte into one character, so plain text can be found in a binary file
        // without decoding errors. The server is disposed first, so that it has finished writing.
        var traces = Encoding.Latin1.GetString(File.ReadAllBytes(server.File)) + string.Concat(server.Log);
        string[] secrets = [TestServer.DeviceId, renewed.Token.Split('.')[2], renewed.RefreshToken.Split('.')[2]];
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, traces));
        await Fails(503, () => server.Try(Time));
    }

    [Fact]
    public async Task ALoginElsewhereEndsTheSessionButOneOverTheSameLineDoesNot()
    {
        await using var server = await TestServer.Start();
        // Kept because LogIn puts a new line in its place, and the old one is checked below.
        var line = server.Line;
        var again = await server.Server.Login(Identity.Device(TestServer.DeviceId), create: false);
        await line.Call("Authenticate", new Call("Authenticate").Payload("again"));
        await server.Server.Call(again.Token, Time.Id, Time.Payload("1"));
        Assert.DoesNotContain(server.Pushes, IsEnd);

        await server.LogIn();

        Assert.Single(server.Pushes, IsEnd);
        Assert.True(line.Closed.IsCompleted);
        await Fails(401, () => server.Server.Call(again.Token, Time.Id, Time.Payload("2")));
        await Fails(404, () => server.Server.Login(Identity.Device("never-seen"), create: false));

        static bool IsEnd(Push push) => push.Type == "SessionTerminatedMessage";
    }

    [Fact]
    public async Task ASocialLoginCountsOnlyOnceItsTokenIsVerified()
    {
        var verifiers = new Dictionary<IdentityKind, IIdentityVerifier>
        {
            [IdentityKind.Apple] = new Provider(),
            [IdentityKind.GooglePlay] = new Provider(),
        };
        await using var test = await TestServer.Start(configure: settings => settings with { Verifiers = verifiers });
        var server = test.Server;

        // Facebook has no verifier here, so even a token that Provider would accept is refused.
        await Fails(401, () => server.Login(new(IdentityKind.Facebook, "token-of-ann"), create: true));
        await Fails(401, () => server.Login(new(IdentityKind.Apple, "forged"), create: true));
        Assert.True((await server.Login(new(IdentityKind.Apple, "token-of-ann"), create: true)).Created);

        // This login gives a bare user name and no proof, and it still gets a token. Ordinary
        // calls with it are refused until Authenticate brings a proof for the same user: the one
        // for bob is valid but doesn't fit ann.
        var claim = (await server.Login(new(IdentityKind.GooglePlay, "ann"), create: true)).Token;
        await Fails(401, () => server.Call(claim, Time.Id, Time.Payload("1")));
        await Fails(401, () => Authenticate("token-of-bob"));
        await Authenticate("token-of-ann");
        Assert.Null(new Answer(await server.Call(claim, Time.Id, Time.Payload("2"))).Error);

        Task Authenticate(string token) =>
            server.Call(claim, "Authenticate", new Call("Authenticate", new { token }).Payload("login"));
    }

    [Theory]
    [InlineData("a")]
    [InlineData("ninebytes")]
    public async Task ADeviceIdThatCouldBeGuessedIsRefused(string id)
    {
        await using var server = await TestServer.Start();

        // Nine characters are still too few, while the 13 of somebody-else are accepted in another
        // test.
        await Fails(400, () => server.Server.Login(Identity.Device(id), create: true));
    }

    [Fact]
    public async Task NothingIsMadeOfAStrangersPayloadAndAHastyPlayerIsTurnedAway()
    {
        await using var server = await TestServer.Start();
        // Two tokens of one player, so that the limit below is seen to count by player and not by
        // token: 16 calls each make the 32.
        string[] tokens =
        [
            server.Tokens.Token,
            (await server.Server.Login(Identity.Device(TestServer.DeviceId), create: false)).Token,
        ];
        foreach (var token in tokens)
            await server.Server.Call(token, Time.Id, Time.Payload("0"));
        // The payload isn't valid JSON, yet the status is 401, so the token is checked before the
        // payload matters.
        await Fails(401, () => server.Server.Call("guess", Time.Id, "{"));

        List<Task<string>> waiting;
        using (server.HoldUp())
        {
            // The collection expression runs the query at once and so starts all 32 calls. They
            // must not be awaited inside the using block, where they are held up and couldn't
            // finish.
            waiting =
            [
                .. Enumerable
                    .Range(0, 32)
                    .Select(id => server.Server.Call(tokens[id % 2], Time.Id, Time.Payload($"{id}"))),
            ];
            await Fails(429, () => server.Server.Call(tokens[0], Time.Id, Time.Payload("one more")));
        }

        Assert.All(await Task.WhenAll(waiting), answer => Assert.Null(new Answer(answer).Error));
        await server.Send(Time);
    }

    [Fact]
    public async Task APlayerHasTwoLinesAndWhoeverOnlyClaimsToBeHimCutsOffNone()
    {
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                Verifiers = new Dictionary<IdentityKind, IIdentityVerifier>
                {
                    [IdentityKind.GooglePlay] = new Provider(),
                },
            }
        );
        var player = await server.Server.Login(new(IdentityKind.GooglePlay, "ann"), create: true);
        await server.Server.Call(
            player.Token,
            "Authenticate",
            new Call("Authenticate", new { token = "token-of-ann" }).Payload("login")
        );
        var claim = await server.Server.Login(new(IdentityKind.GooglePlay, "ann"), create: false);

        var own = await Listen(player);
        var claimed = await Listen(claim);

        // Only two lines of a login stay open, so a third closes the oldest. Checked after both
        // Listen calls, this also shows that the unproven login, though it names the same player,
        // closed none of the other's lines.
        Assert.Equal([true, false, false], own.Select(line => line.Closed.IsCompleted));
        Assert.Equal([true, false, false], claimed.Select(line => line.Closed.IsCompleted));

        async Task<Connection[]> Listen(SessionTokens tokens)
        {
            var lines = new Connection[3];
            for (var number = 0; number < lines.Length; number++)
                lines[number] = await server.Server.Listen(tokens.Token, _ => { });
            return lines;
        }
    }

    [Fact]
    public async Task OnePlaceBringsOnlySoManyNewPlayers()
    {
        await using var server = await TestServer.Start();
        // This uses up what one network may create for now. Known players from there still get in,
        // another network is counted apart, and ten seconds free at least one place.
        await Task.WhenAll(Enumerable.Range(0, 500).Select(pupil => Login($"pupil-number-{pupil}", "school")));

        await Fails(429, () => Login("one-pupil-more", "school"));
        await Login("pupil-number-1", "school");
        await Login("somebody-else", "home");
        server.Wait(10);
        await Login("one-pupil-more", "school");

        Task<SessionTokens> Login(string device, string network) =>
            server.Server.Login(Identity.Device(device), create: true, network);
    }

    [Fact]
    public async Task APlayerFillsOnlySoManyLinesOfTheLog()
    {
        await using var server = await TestServer.Start();
        var report = new Call("ErrorReport", new { type = "Fault", details = "A line\nof text" });
        server.Log.Clear();

        for (var number = 0; number < 30; number++)
            await server.Send(report);
        Assert.InRange(server.Log.Count, 1, 20);
        Assert.All(server.Log, line => Assert.EndsWith("reports: Fault: A line of text", line));

        // Counted before the next report: if 20 of 30 were written, 10 are missing, and the line
        // saying so comes just before the new report, hence index ^2.
        var missing = 30 - server.Log.Count;
        server.Wait(20);
        await server.Send(report);
        Assert.StartsWith($"{missing} lines of ", server.Log[^2]);
    }

    [Fact]
    public async Task APushWaitsForTheLineToComeBack()
    {
        await using var server = await TestServer.Start();
        // With the line gone the push has no receiver, and the restart shows that it waits in the
        // data file.
        server.Line.Dispose();
        await server.Send(Skip(Evening), StartNight(), FinishNight(new() { won = true }));
        await server.Restart();
        server.Pushes.Clear();

        await server.Server.Listen(server.Tokens.Token, server.Pushes.Add);
        // The second line feeds the same list, so a push delivered twice would be seen.
        await server.Server.Listen(server.Tokens.Token, server.Pushes.Add);

        Assert.Single(server.Pushes, push => push.Type == nameof(ReRollMissionSlotResponse));
    }

    [Theory]
    [InlineData(DataFileFault.FromNewerVersion)]
    [InlineData(DataFileFault.Damaged)]
    public async Task AFileThatCanNotBeUsedIsLeftAlone(DataFileFault fault)
    {
        await using var server = await TestServer.Start();
        await server.Server.DisposeAsync();
        if (fault == DataFileFault.FromNewerVersion)
            server.Query("PRAGMA user_version = 999");
        else
            File.WriteAllText(server.File, "These are the notes of somebody else.");
        // Taken after the damage and before the restart, so that an attempt to repair or convert
        // the file would show.
        var bytes = File.ReadAllBytes(server.File);

        Assert.Equal(fault, (await Assert.ThrowsAsync<DataFileException>(server.Restart)).Fault);
        Assert.Equal(bytes, File.ReadAllBytes(server.File));
    }

    /// <summary>
    /// ThrowsAsync fails if nothing is thrown or if the type isn't exactly CallError, so a request
    /// that succeeds can't pass unnoticed.
    /// </summary>
    static async Task Fails(int status, Func<Task> request) =>
        Assert.Equal(status, (await Assert.ThrowsAsync<CallError>(request)).Status);

    sealed class Provider : IIdentityVerifier
    {
        /// <summary>
        /// Splitting token-of-ann gives an empty part and ann, which is the user; forged stays in
        /// one piece and gives null, meaning not verified.
        /// </summary>
        public Task<string?> Verify(string token) =>
            Task.FromResult(token.Split("token-of-") is ["", var user] ? user : null);
    }
}
