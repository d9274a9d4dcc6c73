/*
 * Logs a client in through one identity provider, with a genuine or a forged proof, against a
 * server whose verifiers accept only the good token. The provider's account is first created
 * through the API over the same line, so the service finds an existing account to switch to. A
 * genuine proof must lead the client to it, and a forged one must be refused.
 */
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

public sealed class SocialLoginTests
{
    [Theory]
    [InlineData(IdentityKind.Facebook, true)]
    [InlineData(IdentityKind.Apple, true)]
    [InlineData(IdentityKind.GooglePlay, true)]
    [InlineData(IdentityKind.GameCenter, true)]
    [InlineData(IdentityKind.Facebook, false)]
    [InlineData(IdentityKind.GooglePlay, false)] // the user id alone is enough for a session, but not for rights
    public void OnlyAProofThatTheProviderConfirmsOpensItsAccount(IdentityKind kind, bool genuine)
    {
        // Only the device side gets the forged token; the verifiers that TestLine.Install gives
        // the server keep their default one.
        var provider = new TestIdentity(genuine ? TestIdentity.GoodToken : "forged-proof");
        TestLine line = null!;
        using var client = TestClient.Start(() => line = TestLine.Install(kind));
        var (contexts, settings, server) = (client.Contexts, client.Services.ClientSettings, client.Services.Client);
        var devicePlayer = server.UserId;
        IConnectService service = kind switch
        {
            IdentityKind.Facebook => new FacebookConnectService(contexts, settings, server, provider),
            IdentityKind.Apple => new AppleSignInConnectService(contexts, settings, server, provider),
            IdentityKind.GooglePlay => new GooglePlayConnectService(contexts, settings, server, provider),
            _ => new GameCenterConnectService(contexts, settings, server, provider),
        };
        var api = new Nakama.Client("http", "localhost", 0, GameServerSettings.DefaultServerKey, line);
        const string good = TestIdentity.GoodToken;
        var account = Task.Run(() =>
            kind switch
            {
                IdentityKind.Facebook => api.AuthenticateFacebookAsync(good),
                IdentityKind.Apple => api.AuthenticateAppleAsync(good, null, true, null),
                IdentityKind.GooglePlay => api.AuthenticateCustomAsync(provider.Id),
                _ => api.AuthenticateGameCenterAsync("game", provider.Id, "key", "salt", good, "1", null, true, null),
            }
        );
        // The task is not awaited, since the client belongs to this thread.
        Assert.True(SpinWait.SpinUntil(() => account.IsCompletedSuccessfully, TimeSpan.FromMinutes(1)));

        // Stays null until one of the two callbacks has run, which is what ends RunUntil.
        string? outcome = null;
        service.Login(login => outcome = login.playerId, (_, _) => outcome = "refused");
        client.RunUntil(() => outcome is not null);

        Assert.Equal(genuine ? server.UserId : "refused", outcome);
        // Without this, a login that merely stayed on the device's account would pass the
        // comparison above.
        Assert.NotEqual(devicePlayer, outcome);
        // Both tokens contain the word "proof", so one search covers the genuine and the forged
        // case.
        Assert.DoesNotContain(client.Log, entry => entry.Contains("proof"));
    }
}
