/*
 * Ties a login to the calling player's account, or reports which account already holds it. A login
 * is stored as its kind and a digest of the user id, and points to one player id. DeviceConnect
 * takes the id from the request's own field, the provider calls take it from Request.UserId, and
 * both end in Connect. Identify turns a provider's proof into such a user id. BeginAnew goes the
 * other way and moves the player's logins to a fresh player.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// Links further logins to the account. One that belongs to another account stays there, and the client is told whose
/// it is.
/// </summary>
static class ConnectHandlers
{
    public static readonly CallFamily Calls = new()
    {
        DeviceConnect,
        { FacebookConnect, CallTraits.HasIdentity },
        { GooglePlayConnect, CallTraits.HasIdentity },
        { GameCenterConnect, CallTraits.HasIdentity },
        { AppleConnect, CallTraits.HasIdentity },
        { ResetUser, CallTraits.DebugOnly },
    };

    /// <summary>The provider's id of the user whose proof the request brings; null when it isn't good.</summary>
    public static async Task<string?> Identify(GameServerSettings settings, string id, Request request)
    {
        // The provider is read from the call's name, so a call passed here has to be named after
        // an IdentityKind member plus "Connect".
        var kind = KindOf(id);
        // A provider without a configured verifier gives null, just like a proof that fails.
        if (settings.Verifiers.GetValueOrDefault(kind) is not { } verifier)
            return null;

        // Verify takes a single string, so Game Center's separate fields are packed into one JSON
        // object; the other providers bring one token.
        var proof =
            kind == IdentityKind.GameCenter
                ? Json.SerializeCompact(
                    new
                    {
                        player_id = request.Get<string>("userId"),
                        bundle_id = request.Get<string>("bundleId"),
                        timestamp_seconds = request.Get<string>("timestamp"),
                        salt = request.Get<string>("salt"),
                        signature = request.Get<string>("signature"),
                        public_key_url = request.Get<string>("publicKeyURL"),
                    }
                )
                : request.Get<string>("token");
        return await verifier.Verify(proof).ConfigureAwait(false);
    }

    public static void DeviceConnect(CallContext call)
    {
        var id = call.Request.Get<string>("deviceId");
        Refuse.Unless(Logins.CanBeId(IdentityKind.Device, id), Refusal.BadRequest, "deviceId");
        Connect(call, IdentityKind.Device, id);
    }

    public static void FacebookConnect(CallContext call) => ConnectProven(call, IdentityKind.Facebook);

    public static void GooglePlayConnect(CallContext call) => ConnectProven(call, IdentityKind.GooglePlay);

    public static void GameCenterConnect(CallContext call) => ConnectProven(call, IdentityKind.GameCenter);

    public static void AppleConnect(CallContext call) => ConnectProven(call, IdentityKind.Apple);

    /// <summary>The next login finds a new account. The old one stays in the file.</summary>
    public static void ResetUser(CallContext call) => BeginAnew(call, call.Server.Data);

    /// <param name="call">Whose player begins anew.</param>
    /// <param name="data">Has the account that he begins with.</param>
    public static void BeginAnew(CallContext call, GameData data)
    {
        var fresh = NewPlayer.Create(data, call.UtcSeconds, call.Server.Settings.Seed);
        // The fresh player is added before the logins move to him, so that they don't point to an
        // id that Players doesn't know yet.
        call.Server.Players.Add(fresh);
        Identities.Move(call.Server.Database, call.PlayerId, fresh.Id);
    }

    /// <summary>
    /// Cuts off the last seven letters: "AppleConnect" becomes "Apple". Enum.Parse throws when no
    /// member has that name.
    /// </summary>
    static IdentityKind KindOf(string id) => Enum.Parse<IdentityKind>(id[..^"Connect".Length]);

    static void ConnectProven(CallContext call, IdentityKind kind) =>
        Connect(call, kind, call.Request.UserId ?? throw Refusal.NotAllowed.Because($"{kind} doesn't vouch for this."));

    static void Connect(CallContext call, IdentityKind kind, string userId)
    {
        var digest = Tokens.DigestOf(userId);
        var found = Identities.Find(call.Server.Database, kind, digest);
        if (found is null)
            Identities.Add(call.Server.Database, kind, digest, call.PlayerId);

        // A login that was unknown has just been added for the caller, so it counts as his own, as
        // does one he linked before. Only a login of another player leaves isOwn false, and then
        // found can't be null. Nothing is stored in that case; the reply describes the other
        // account and sets UserSwitch.
        var isOwn = found is null || found == call.PlayerId.value;
        var owner = isOwn ? call.State : call.Server.Players.Look(new(found!))!;
        var account = owner.Account.Peek;
        call.Reply.Add(
            new SocialConnectSuccessResponse
            {
                UserSwitch = !isOwn,
                PlayerId = account._id,
                PlayerName = account.displayName,
                PlayerLevel = account.level.level,
                TutorialFinished = account.longestStreak.day > 0,
            }
        );
    }
}
