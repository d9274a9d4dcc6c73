/*
 * Runs calls of two players against one server and its SQLite file, and checks what is written,
 * what is dropped from memory and what outlives a restart. Start adds a clan row and two calls
 * made for these tests: Collect changes the clan, the caller and another player at once, and Look
 * notes in seen which PlayerState object it was given. LogIn decides who sends the calls that
 * follow, and without a name it goes back to the first player. What was stored is read with
 * server.Query, past the server's memory.
 */
using Microsoft.Data.Sqlite;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>Calls that change more than their caller, and the file that many players share.</summary>
public sealed class SeveralPlayersTests
{
    const string ClanId = "the-clan";
    const int MailSeconds = 3600;

    static readonly int StartGold = TestWorld.ReadNewPlayer().currency.gold;

    /// <summary>
    /// Holds references and not copies, so that a test can tell a state kept in memory from one
    /// that was loaded again.
    /// </summary>
    readonly List<PlayerState> seen = [];

    [Fact]
    public async Task AllThatACallOpensIsSavedOrNothing()
    {
        await using var server = await Start();
        var ann = (await server.Load()).Player._id;
        await server.LogIn("beas-device");

        // Bea is the caller and Ann has to pay one gold more than she owns. Pay refuses as the
        // last step of Collect, when the clan, Bea's gold and Ann's inbox have already been
        // changed.
        Assert.Equal("CanNotAfford", (await server.Try(Collect(ann, StartGold + 1))).Error);
        // Whatever was left behind in memory would be written now.
        await server.Send(Collect(ann, 0));
        Assert.Equal($"{StartGold},{StartGold} 0.0", Holdings());

        await server.Send(Collect(ann, 5));
        await server.Restart();
        Assert.Equal($"{StartGold - 5},{StartGold + 5} 5.0", Holdings());
        await server.LogIn();
        Assert.Equal(StartGold - 5, (await server.Load()).Player.currency.gold);

        // Gives one text such as "95,105 5.0", with the gold of the players first and then the
        // clan's trophies, which SQLite prints as a real number.
        object Holdings() =>
            server.Query(
                "SELECT group_concat(account ->> '$.currency.gold') || ' ' || (SELECT trophies FROM clan) FROM player"
            )!;
    }

    [Fact]
    public async Task ARefusalForgetsOnlyWhatItsCallHadOpened()
    {
        await using var server = await Start();
        await server.Send(new Call(nameof(Look)));
        await server.LogIn("beas-device");
        await server.Send(new Call(nameof(Look)));

        // No building has the id 999, so Bea's call is refused after her state was opened. Ann's
        // state takes no part in it.
        Assert.Equal("UnknownBuilding", (await server.Try(Rotate(new(999)))).Error);

        await server.Send(new Call(nameof(Look)));
        await server.LogIn();
        await server.Send(new Call(nameof(Look)));
        // The entries are Ann, Bea, Bea after the refusal, and Ann again. Bea's state had to be
        // loaded anew, while Ann's is still the same object.
        Assert.NotSame(seen[1], seen[2]);
        Assert.Same(seen[0], seen[3]);
    }

    [Fact]
    public void TheOneUnusedForLongestMakesRoom()
    {
        var kept = new RecentlyUsed<string, int>(capacity: 2);
        kept.Set("Ann", 1);
        kept.Set("Bea", 2);
        // Reading counts as use. Without this line Ann would be the oldest entry and would have to
        // go instead of Bea.
        Assert.True(kept.TryGet("Ann", out _));

        kept.Set("Cem", 3);

        Assert.Equal(
            (true, false, true),
            (kept.TryGet("Ann", out _), kept.TryGet("Bea", out _), kept.TryGet("Cem", out _))
        );
    }

    [Fact]
    public async Task AMailWaitsInTheInboxUntilItsTimeIsOver()
    {
        await using var server = await Start();
        var ann = (await server.Load()).Player._id;
        await server.LogIn("beas-device");
        await server.Send(Collect(ann, 1));
        // Bea sent the call, but the mail went to Ann, so Bea's own inbox answers 0.
        Assert.Equal(0, await LatestMail());

        await server.LogIn();
        Assert.Contains(nameof(UpdateInboxMessage), server.Pushes.Select(push => push.Type));
        Assert.Equal(TestWorld.StartUtcSeconds, await LatestMail());
        // Exactly the lifetime of the mail passes, so it has to be gone at 3600 seconds and not
        // just after them.
        server.Wait(MailSeconds);
        Assert.Equal(0, await LatestMail());

        async Task<int> LatestMail() =>
            (await server.Send(new Call("GetLatestMailTimestamp")))
                .Get<GetLatestMailTimestampResponse>()
                .latestMailTimestamp;
    }

    [Fact]
    public async Task OnlyTheRepliesThatARepeatMayNeedAreKept()
    {
        await using var server = await TestServer.Start();
        await server.Load();
        // Loading only reads and leaves no reply behind, so the count below starts from zero.
        Assert.Equal(0L, server.Query("SELECT count(*) FROM reply"));

        for (var number = 0; number < 3 * ReplyStore.Kept; number++)
            await server.Send(Rotate(Tower));
        // Old replies may be removed in batches, hence a range. With no removal there would be
        // three times Kept.
        Assert.InRange((long)server.Query("SELECT count(*) FROM reply")!, ReplyStore.Kept, 2 * ReplyStore.Kept);
    }

    [Fact]
    public async Task AnOldFileIsTakenOver()
    {
        await using var server = await TestServer.Start(
            (player, _) =>
                (player.claimedDisplayName, player.displayName, player.trophiesRating.trophies) = (true, "Örn", 7)
        );
        await server.Send(Rotate(Tower));
        var stored = server.Stored;
        // The server has to let go of the file before it is moved and written anew.
        await server.Server.DisposeAsync();
        WriteAsFirstVersion(server.File);

        await server.Restart();

        Assert.Equal(stored, server.Stored);
        Assert.Equal(
            $"ÖRN 7.0 {TestWorld.StartUtcSeconds}",
            server.Query("SELECT folded_name || ' ' || trophies || ' ' || last_active FROM player WHERE name = 'Örn'")
        );
        Assert.True(File.Exists(server.File + ".version1"));
        await server.LogIn();
        await server.Send(Rotate(Tower));
    }

    static void WriteAsFirstVersion(string file)
    {
        var newer = file + ".newer";
        File.Move(file, newer);
        // Without pooling the connection really closes at the end of the method, and the server
        // finds the file free.
        using var connection = new SqliteConnection($"Data Source={file};Pooling=false");
        connection.Open();
        // The columns of player are named because the newer table has more of them. The other
        // tables are copied whole, which works only as long as they have as many columns as in the
        // first step.
        using var command = new SqliteCommand(
            $"""
            {Migrations.Steps[0]}
            PRAGMA user_version = 1;
            ATTACH '{newer}' AS newer;
            INSERT INTO player SELECT id, account, settings, private FROM newer.player;
            INSERT INTO village SELECT * FROM newer.village;
            INSERT INTO identity SELECT * FROM newer.identity;
            INSERT INTO reply SELECT * FROM newer.reply;
            """,
            connection
        );
        command.ExecuteNonQuery();
    }

    /// <summary>A server that also answers the calls below.</summary>
    async Task<TestServer> Start()
    {
        var server = await TestServer.Start(configure: settings =>
            settings with
            {
                Calls = [.. settings.Calls, new() { Collect, { Look, CallTraits.ReadOnly } }],
            }
        );
        // The table exists only once the server has started, so the clan can't be added earlier.
        server.Query("INSERT INTO clan (id, document) VALUES ($1, '{}')", ClanId);
        return server;
    }

    static Call Collect(string from, int gold) => new(nameof(Collect), new { from, gold });

    /// <summary>The fee is booked first, so that a member who can't pay it undoes three changes.</summary>
    static void Collect(CallContext call)
    {
        var fee = call.Request.Get<int>("gold");
        call.Server.Clans.Open(ClanId)!.trophies += fee;
        call.Earn(Income.Gold(fee));
        var member = call.Open(call.Request.Get<PlayerId>("from"));
        member.SendMail(new() { type = MailBodyTypes.LiteralMail, title = "The fee is due." }, MailSeconds);
        member.Pay(Costs.Gold(fee));
    }

    void Look(CallContext call) => seen.Add(call.State);
}
