using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Stands in for Facebook while logins are tried out. Every device has the same user, so two villages can meet in one
/// login.
/// </summary>
public sealed class LocalFacebook : IFacebook
{
    public bool IsInitialized => true;
    public FacebookAccessToken? AccessToken { get; private set; }

    public void Init(Action done) => done();

    public void ActivateApp() { }

    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<string> done)
    {
        const string User = "player";
        AccessToken = new() { TokenString = TestIdentityVerifier.TokenOf(User), UserId = User };
        done("");
    }
}
