/*
 * Checks what the server keeps of a player who has gone, by counting her rows in the database
 * while a hand-moved clock runs on. Ann plays and drops her line, Bea mails her, and LeftAfter
 * then counts four times on the same file. Its waits add up, so the counts belong to 23 hours, 25
 * hours, 8 days and 1 hour, and 38 days and 1 hour.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>Ann plays for an hour and never comes back. Bea stays.</summary>
public sealed class SweepingTests
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    [Fact]
    public async Task OfAPlayerWhoLeftOnlyHisLastRequestStaysAndStillCountsOnce()
    {
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                Calls = [.. settings.Calls, new() { Write }],
            }
        );
        var ann = (await server.Load()).Player._id;
        await server.Send(Rotate(Tower));
        var last = await server.Try(Buy("Lantern_00"), "d_last");
        await server.Try(Rotate(Tower), "not durable");
        // Read before Bea logs in, because LogIn replaces both Tokens and Line.
        var refreshToken = server.Tokens.RefreshToken;
        server.Line.Dispose();
        await server.LogIn("beas-device");
        await server.Send(new Call(nameof(Write), new { to = ann }));

        Assert.Equal("3 replies, 1 news, 1 letters, 1 sessions", await LeftAfter(Day - Hour));
        Assert.Equal("1 replies, 0 news, 1 letters, 1 sessions", await LeftAfter(2 * Hour));
        await server.Restart();
        var (stored, token) = (server.Stored, (await server.Server.Refresh(refreshToken)).Token);
        // The purchase is repeated under its first id after a restart. The answer must equal the
        // first one and the stored data must not change, or the lantern would be bought twice.
        Assert.Equal(last, new(await server.Server.Call(token, "BuyBuilding", Buy("Lantern_00").Payload("d_last"))));
        Assert.Equal(stored, server.Stored);
        Assert.Equal("1 replies, 0 news, 1 letters, 1 sessions", await LeftAfter(7 * Day));
        Assert.Equal("1 replies, 0 news, 0 letters, 0 sessions", await LeftAfter(30 * Day));

        async Task<object?> LeftAfter(int seconds)
        {
            server.Wait(seconds);
            await server.LogIn("beas-device");
            // Counting before the sweep has ended could still find rows that it is about to
            // delete.
            await server.Server.Sweeping;
            return server.Query(
                """
                SELECT (SELECT count(*) FROM reply WHERE player = $1) || ' replies, '
                    || (SELECT count(*) FROM push WHERE player = $1) || ' news, '
                    || (SELECT count(*) FROM mail WHERE player = $1) || ' letters, '
                    || (SELECT count(*) FROM session WHERE player = $1) || ' sessions'
                """,
                ann
            );
        }
    }

    static void Write(CallContext call) =>
        call.Open(call.Request.Get<PlayerId>("to"))
            .SendMail(new() { type = MailBodyTypes.LiteralMail, title = "Where are you?" }, 7 * Day);
}
