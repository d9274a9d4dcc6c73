namespace Wrenfield.Dunmarrow.GameServer;

public enum IdentityKind
{
    Device,
    Facebook,
    GooglePlay,
    GameCenter,
    Apple,
}

/// <param name="Credential">
/// The id of a device or a Google Play user, the token of Facebook or Apple, or Game Center's signature as JSON.
/// </param>
public readonly record struct Identity(IdentityKind Kind, string Credential)
{
    public static Identity Device(string id) => new(IdentityKind.Device, id);

    public override string ToString() => Kind.ToString();
}

/// <summary>Asks a provider whose token this is.</summary>
public interface IIdentityVerifier
{
    /// <summary>Returns the provider's id of the user; null when the token isn't good.</summary>
    Task<string?> Verify(string token);
}

/// <param name="Created">The login made a new account.</param>
public sealed record SessionTokens(string Token, string RefreshToken, bool Created)
{
    public override string ToString() => nameof(SessionTokens);
}
