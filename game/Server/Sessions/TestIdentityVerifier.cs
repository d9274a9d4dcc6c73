namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Believes whoever names himself. It is for trying out logins on one machine, and for nothing else.</summary>
public sealed class TestIdentityVerifier : IIdentityVerifier
{
    const string Prefix = "test-user-";

    /// <summary>What a server with test services takes in place of Facebook's word.</summary>
    public static IReadOnlyDictionary<IdentityKind, IIdentityVerifier> ForFacebook { get; } =
        new Dictionary<IdentityKind, IIdentityVerifier> { [IdentityKind.Facebook] = new TestIdentityVerifier() };

    public static string TokenOf(string userId) => Prefix + userId;

    public Task<string?> Verify(string token) =>
        Task.FromResult(token.StartsWith(Prefix, StringComparison.Ordinal) ? token[Prefix.Length..] : null);
}
