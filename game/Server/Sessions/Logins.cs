using System.Text;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>From an identity to a session. A device id is as good as a password, so only its digest is kept.</summary>
sealed class Logins(ServerParts server)
{
    // So many new players may come from one network at once: the pupils of a school may all begin in the same lesson.
    const int NewPlayersAtOnce = 500;
    const int SecondsForNewPlayer = 10;

    const int MaxIdBytes = 256;

    // A device's id is its password too, so one that could be guessed is refused.
    const int MinDeviceIdBytes = 10;

    readonly Allowance<string> newPlayers = new(server.Clock, NewPlayersAtOnce, SecondsForNewPlayer);

    /// <summary>
    /// Finds out who logs in: returns the id of the device or of the provider's user. Can be called on any thread.
    /// </summary>
    public async Task<string> Identify(Identity identity)
    {
        var userId = identity.Credential;
        if (identity.Kind != IdentityKind.Device)
        {
            var verifier = VerifierOf(identity.Kind);
            // Google Play's token only comes with Authenticate.
            if (identity.Kind != IdentityKind.GooglePlay)
                userId = await verifier.Verify(identity.Credential).ConfigureAwait(false)
                    ?? throw CallError.Unauthenticated($"{identity.Kind} doesn't know this token.");
        }
        return CanBeId(identity.Kind, userId)
            ? userId
            : throw CallError.Invalid($"Such an id has {MinBytesOf(identity.Kind)} to {MaxIdBytes} bytes.");
    }

    /// <summary>Whether such an id could log in.</summary>
    public static bool CanBeId(IdentityKind kind, string userId) =>
        Encoding.UTF8.GetByteCount(userId) is var bytes && bytes >= MinBytesOf(kind) && bytes <= MaxIdBytes;

    /// <summary>Whether the token in the payload is that of the user whom the login named. For any thread.</summary>
    public async Task<bool> Proves(Session session, string payload)
    {
        string token;
        try
        {
            using var request = Request.Parse(payload);
            token = request.Get<string>("token");
        }
        catch (RefusedException)
        {
            return false;
        }
        return await VerifierOf(IdentityKind.GooglePlay).Verify(token).ConfigureAwait(false) is { } userId
            && Tokens.DigestOf(userId) == session.Claim;
    }

    public SessionTokens Login(IdentityKind kind, string userId, bool create, string? network)
    {
        var digest = Tokens.DigestOf(userId);
        var known = Find(kind, digest);
        if (known is null && create && network is not null && !newPlayers.Take(network))
            throw CallError.TooManyAccounts();
        var player =
            known is not null ? new PlayerId(known)
            : create ? CreatePlayer(kind, digest)
            : throw CallError.NotFound("User account not found.");
        var tokens = server.Sessions.Open(player, claim: kind == IdentityKind.GooglePlay ? digest : null);
        return tokens with { Created = known is null };
    }

    public LostVillage? FindLostVillage(string deviceId)
    {
        if (Find(IdentityKind.Device, Tokens.DigestOf(deviceId)) is not null)
            return null;

        var last = server.Database.First(
            "SELECT id FROM player ORDER BY last_active DESC LIMIT 1",
            row => new LostVillage(new(row.GetString(0)), Day: 0)
        );
        return last is null ? null : last with { Day = server.Players.Look(last.Owner)!.Village.Peek.day!.number };
    }

    public PlayerId Adopt(LostVillage village, string deviceId)
    {
        AddIdentity(IdentityKind.Device, Tokens.DigestOf(deviceId), village.Owner);
        return village.Owner;
    }

    static int MinBytesOf(IdentityKind kind) => kind == IdentityKind.Device ? MinDeviceIdBytes : 1;

    string? Find(IdentityKind kind, string digest) => Identities.Find(server.Database, kind, digest);

    void AddIdentity(IdentityKind kind, string digest, PlayerId player) =>
        Identities.Add(server.Database, kind, digest, player);

    PlayerId CreatePlayer(IdentityKind kind, string digest)
    {
        var state = NewPlayer.Create(server.Data, server.Clock.UtcSeconds, server.Settings.Seed);
        server.Players.Add(state);
        AddIdentity(kind, digest, state.Id);
        return state.Id;
    }

    IIdentityVerifier VerifierOf(IdentityKind kind) =>
        server.Settings.Verifiers.GetValueOrDefault(kind)
        ?? throw CallError.Unauthenticated($"This server isn't set up for logins with {kind}.");
}
