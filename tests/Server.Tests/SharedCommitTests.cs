namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>Calls of several players that wait at the same time are written together.</summary>
public sealed class SharedCommitTests : IDisposable
{
    const int Players = 4;

    /// <summary>The test and <see cref="Wait"/> meet here when that has begun, and again when it may end.</summary>
    readonly Barrier meeting = new(participantCount: 2);

    [Fact]
    public async Task ACallThatFailsIsUndoneAloneAndWithoutACommitNoneIsAccepted()
    {
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                Calls = [.. settings.Calls, new() { Earn, BreakCommit }, new() { { Wait, CallTraits.ReadOnly } }],
            }
        );
        var tokens = new string[Players];
        for (var player = 0; player < Players; player++)
        {
            await server.LogIn($"device-of-{player}");
            tokens[player] = server.Tokens.Token;
            await server.Load();
        }
        server.Pushes.Clear();
        var gold = Gold();

        var answers = await Together(Earns(1), Earns(-1), Earns(10));
        Assert.Equal([null, "CanNotAfford", null], answers.Select(answer => answer.Error));
        Assert.Equal(gold + 11, Gold());
        Assert.Equal(2, server.Pushes.Count);

        answers = await Together(Earns(100), new Call(nameof(BreakCommit)), Earns(1000));
        Assert.All(answers, answer => Assert.Equal("InternalError", answer.Error));
        Assert.Equal((gold + 11, 2), (Gold(), server.Pushes.Count));

        // The clients send their requests again, and what was left in memory of the first attempt would count now.
        answers = await Together(Earns(100), Earns(0), Earns(1000));
        Assert.All(answers, answer => Assert.Null(answer.Error));
        Assert.Equal(gold + 1111, Gold());

        static Call Earns(int amount) => new(nameof(Earn), new { amount });

        long Gold() => (long)server.Query("SELECT sum(account ->> '$.currency.gold') FROM player")!;

        async Task<Answer[]> Together(params Call[] calls)
        {
            var first = Send(tokens[^1], new(nameof(Wait)));
            Meet();
            var others = calls.Select((call, player) => Send(tokens[player], call)).ToList();
            Meet();
            await first;
            return await Task.WhenAll(others);
        }

        async Task<Answer> Send(string token, Call call) =>
            new(await server.Server.Call(token, call.Id, call.Payload($"{call}")));
    }

    [Fact]
    public async Task AFullDiskIsOneLineInTheLogAndNothingIsLost()
    {
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                Calls = [.. settings.Calls, new() { { SetDiskSize, CallTraits.ReadOnly } }],
            }
        );
        await server.Send(new Call(nameof(SetDiskSize), new { pages = 1 }));
        server.Log.Clear();
        var stored = server.Stored;

        // Each has something new to keep, so that the file has to grow.
        for (var number = 0; number < 5; number++)
            Assert.Equal("InternalError", (await server.Try(Save(number), "d_save")).Error);

        Assert.Contains("full", Assert.Single(server.Log));
        Assert.Equal(stored, server.Stored);
        await server.Send(new Call(nameof(SetDiskSize), new { pages = 1_000_000 }));
        Assert.Null((await server.Try(Save(1), "d_save")).Error);

        static Call Save(int number) =>
            new(
                "SavePlayerSettings",
                new { settings = new PlayerViewSettings { strings = { ["key"] = new($"{number}"[0], 100_000) } } }
            );
    }

    public void Dispose() => meeting.Dispose();

    void Meet() => Assert.True(meeting.SignalAndWait(TimeSpan.FromMinutes(1)));

    /// <summary>Keeps the calls after it waiting. Only a read-only call runs again when it is repeated.</summary>
    void Wait(CallContext call)
    {
        Meet();
        Meet();
    }

    static void Earn(CallContext call)
    {
        var amount = call.Request.Get<int>("amount");
        call.Earn(Income.Gold(amount));
        call.Push(new UpdateInboxMessage());
        Refuse.Unless(amount >= 0, Refusal.CanNotAfford, "amount");
    }

    /// <summary>SQLite takes no fewer pages than the file has already.</summary>
    static void SetDiskSize(CallContext call) =>
        call.Server.Database.ExecuteScript($"PRAGMA max_page_count = {call.Request.Get<int>("pages")}");

    /// <summary>Leaves something behind that the commit won't take.</summary>
    static void BreakCommit(CallContext call) =>
        call.Server.Database.ExecuteScript(
            "PRAGMA defer_foreign_keys = ON; INSERT INTO village VALUES ('nowhere', 'nobody', '{}')"
        );
}
