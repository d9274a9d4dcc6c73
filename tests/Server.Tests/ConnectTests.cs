/*
 * Checks how logins get linked to accounts, how a debug server resets a player and how a
 * maintenance is announced. Each test starts its own in-process server, sends calls as the client
 * would, and reads the error, the player id or the pushes that come back. The server has one
 * current login at a time, so the order of the calls decides which account a request speaks for.
 */
namespace Wrenfield.Dunmarrow.GameServer.Tests;

public sealed class ConnectTests
{
    [Fact]
    public async Task ALoginIsLinkedOnceAndNeverTakenFromItsAccount()
    {
        // Only Facebook gets a verifier here, which is why the Apple call further down is refused
        // although its token is the good one.
        await using var server = await TestServer.Start(configure: settings =>
            settings with
            {
                Verifiers = new Dictionary<IdentityKind, IIdentityVerifier>
                {
                    [IdentityKind.Facebook] = new Verifier(),
                },
            }
        );
        var ann = (await server.Load()).Player._id;
        Assert.Equal((false, ann), await Connect("DeviceConnect", new { deviceId = TestServer.DeviceId }));
        // The user id that the client sends plays no part: the token alone decides who it is, so
        // "forged" is linked to Ann's account without complaint.
        Assert.Equal((false, ann), await Connect("FacebookConnect", new { token = "good", userId = "forged" }));

        await server.LogIn("beas-device");
        // The session now belongs to another device, but "good" stands for the login already
        // linked to Ann. The reply therefore asks for a switch to her account instead of moving
        // the link.
        Assert.Equal((true, ann), await Connect("FacebookConnect", new { token = "good", userId = "bea" }));
        Assert.Equal((true, ann), await Connect("DeviceConnect", new { deviceId = TestServer.DeviceId }));
        Assert.Equal(
            "NotAllowed",
            (await server.Try(new("FacebookConnect", new { token = "bad", userId = "ann" }))).Error
        );
        Assert.Equal(
            "NotAllowed",
            (await server.Try(new("AppleConnect", new { token = "good", userId = "ann" }))).Error
        );
        Assert.Equal("NotAllowed", (await server.Try(new("ResetUser"))).Error);

        async Task<(bool, string)> Connect(string call, object parameters)
        {
            var reply = (await server.Send(new Call(call, parameters))).Get<SocialConnectSuccessResponse>();
            return (reply.UserSwitch, reply.PlayerId);
        }
    }

    [Fact]
    public async Task OnADebugServerAPlayerCanBeginAnewAndTheOldAccountIsKept()
    {
        await using var server = await TestServer.Start(configure: settings => settings with { Debug = true });
        var old = (await server.Load()).Player._id;
        await server.Send(new Call("ResetUser"));
        await server.LogIn();

        Assert.NotEqual(old, (await server.Load()).Player._id);
        // Counting the rows shows that the reset adds a second player and doesn't delete the
        // first.
        Assert.Equal(2L, server.Query("SELECT count(*) FROM player"));
    }

    [Fact]
    public async Task AMaintenanceIsAnnouncedToAllAndToWhoeverComesUntilItClosesTheLogins()
    {
        await using var server = await TestServer.Start();
        // Drops what the start has pushed already, so that the list below begins with the first
        // warning.
        server.Pushes.Clear();
        await server.Server.Warn(
            new()
            {
                startInUtcSeconds = (int)TestWorld.StartUtcSeconds + 60,
                message = "Soon",
                type = "",
            }
        );
        await server.LogIn();
        // The warning names a start 60 seconds after the test's first moment, so this wait reaches
        // it exactly and the next login is refused.
        server.Wait(60);
        Assert.Equal("ServerIsUnderMaintenanceError", (await server.LogIn()).Error);
        await server.Server.Warn(null);
        await server.Load();

        // Each warning calls off the one before it. The login that was refused has left the line before it open.
        var (off, on) = (nameof(CancelMaintenanceWarningMessage), nameof(MaintenanceWarningMessage));
        Assert.Equal(
            [off, on, off, on, off, off],
            server.Pushes.Select(push => push.Type).Where(type => type.Contains("Maintenance"))
        );
    }

    sealed class Verifier : IIdentityVerifier
    {
        public Task<string?> Verify(string token) => Task.FromResult(token == "good" ? "user-ann" : null);
    }
}
