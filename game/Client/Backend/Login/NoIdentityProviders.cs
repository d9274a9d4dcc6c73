namespace Wrenfield.Dunmarrow.Diorama;

// Proofs of identity are classes, not records: a record would print its token.

public sealed class GooglePlayRequestData
{
    /// <summary>The token that proves the user id.</summary>
    public required string Code { get; init; }
    public required string UserId { get; init; }
    public string DisplayName { get; init; } = "";
}

public sealed class GameCenterRequestData
{
    public required string UserId { get; init; }
    public required string PublicKeyUrl { get; init; }
    public required string Timestamp { get; init; }
    public required string Signature { get; init; }
    public required string Salt { get; init; }
    public required string BundleId { get; init; }
    public string DisplayName { get; init; } = "";

    public override string ToString() =>
        $"UserId: {UserId}\n PublicKeyUrl: {PublicKeyUrl}\n Timestamp: ${Timestamp}\n DisplayName: {DisplayName}\n BundleId: {BundleId}";
}

public sealed class AppleSignInRequestData
{
    public required string IdentityToken { get; init; }
    public required string UserId { get; init; }
    public string ClientId { get; init; } = "";
}

public sealed class FacebookAccessToken
{
    public required string TokenString { get; init; }
    public required string UserId { get; init; }
}

// All callbacks of the providers below come on the main thread.

public interface IFacebook
{
    bool IsInitialized { get; }

    /// <summary>The token of the user; null unless one is logged in.</summary>
    FacebookAccessToken? AccessToken { get; }

    void Init(Action done);
    void ActivateApp();

    /// <summary>Logs a user in. The answer is in the provider's own words, whether or not it worked.</summary>
    void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<string> done);
}

/// <summary>The user of the platform's own social service.</summary>
public interface ISocialUser
{
    bool IsAuthenticated { get; }
    string UserName { get; }
    string Id { get; }

    /// <summary>Signs the user in. The answer says whether that worked and, if not, why.</summary>
    void Authenticate(Action<bool, string> done);
}

public interface IGooglePlayGames : ISocialUser
{
    void Activate();
    GooglePlayRequestData ReadProof();
}

public interface IGameCenter : ISocialUser
{
    void GenerateSignature(Action<GameCenterRequestData> succeeded, Action<string> failed);
}

public interface IAppleSignIn
{
    /// <summary>
    /// Logs the player in with a credential that the device holds, or else by asking him. The answer is null if that
    /// fails.
    /// </summary>
    void AppleQuickLogin(Action<AppleSignInRequestData?> callback);
}

/// <summary>A desktop has none of these providers. Each refuses at once, as it would for a player who declines.</summary>
public sealed class NoIdentityProviders : IFacebook, IGooglePlayGames, IGameCenter, IAppleSignIn
{
    const string Reason = "This platform has no such login.";

    public bool IsInitialized => true;
    public FacebookAccessToken? AccessToken => null;
    public bool IsAuthenticated => false;
    public string UserName => "";
    public string Id => "";

    public void Init(Action done) => done();

    public void ActivateApp() { }

    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<string> done) => done(Reason);

    public void Authenticate(Action<bool, string> done) => done(false, Reason);

    public void Activate() { }

    public GooglePlayRequestData ReadProof() => throw new InvalidOperationException(Reason);

    public void GenerateSignature(Action<GameCenterRequestData> succeeded, Action<string> failed) =>
        failed("GameCenter authentication is only available for iOS");

    public void AppleQuickLogin(Action<AppleSignInRequestData?> callback) => callback(null);
}
