/*
 * Plays the device's side of four login providers and the server's verifier with a single user.
 * The login methods hand out the token from the constructor and call back at once, even if it is
 * forged, so the decision falls in Verify alone.
 */
using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama.Tests.Backend;

/// <summary>Stands in for every identity provider, on the device and towards the server. It knows one user.</summary>
sealed class TestIdentity(string token = TestIdentity.GoodToken)
    : IFacebook,
        IGooglePlayGames,
        IGameCenter,
        IAppleSignIn,
        IIdentityVerifier
{
    public const string GoodToken = "proof-of-ann";

    public string Id => "user-ann-0001";
    public string UserName => "Ann";
    public bool IsInitialized => true;
    public bool IsAuthenticated => true;
    public FacebookAccessToken? AccessToken { get; private set; }

    /// <summary>
    /// Looks for the good token anywhere in the proof, so one that wraps it in other text passes
    /// too. Null means that nobody was recognised.
    /// </summary>
    public Task<string?> Verify(string proof) => Task.FromResult(proof.Contains(GoodToken) ? Id : null);

    public void Init(Action done) => done();

    public void ActivateApp() { }

    public void Activate() { }

    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<string> done)
    {
        // Set before the callback, which may already read it; until then it is null.
        AccessToken = new() { TokenString = token, UserId = Id };
        done("");
    }

    public void Authenticate(Action<bool, string> done) => done(true, "");

    public GooglePlayRequestData ReadProof() => new() { Code = token, UserId = Id };

    /// <summary>
    /// Reports success even with a forged token and leaves the failed callback unused.
    /// </summary>
    public void GenerateSignature(Action<GameCenterRequestData> succeeded, Action<string> failed) =>
        succeeded(
            new()
            {
                UserId = Id,
                PublicKeyUrl = "https://example.org/key",
                Timestamp = "1",
                Signature = token,
                Salt = "salt",
                BundleId = "game",
            }
        );

    public void AppleQuickLogin(Action<AppleSignInRequestData?> callback) =>
        callback(new() { IdentityToken = token, UserId = Id });
}
