/*
 * Answers the calls with which a client logs in, loads its account and asks for the time, an
 * earlier reply or its settings to be kept. The table names each handler with its traits. A
 * handler gets one CallContext, reads from its Request, changes the player or village that it
 * carries and adds records to its Reply. Authenticate comes here by way of
 * GameServer.Authenticate, which first tries to prove a session that isn't verified yet.
 * RequestAccount brings the village up to date before it sends it.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Logging in and loading.</summary>
static class AccountHandlers
{
    /// <summary>
    /// GameServer picks out Authenticate by its method name, so renaming that method would also
    /// change the id that clients must send.
    /// </summary>
    public static readonly CallFamily Calls = new()
    {
        { Authenticate, CallTraits.ReadOnly | CallTraits.BeforeLoad },
        { GetLiveResponse, CallTraits.ReadOnly },
        { RequestServerTime, CallTraits.ReadOnly },
        { RequestAccount, CallTraits.ReadOnly | CallTraits.BeforeLoad },
        { RequestMainVillage, CallTraits.ReadOnly },
        SavePlayerSettings,
        EnsureConsumableSlots,
        { AdFreeModeUnlocked, CallTraits.ReadOnly },
        { GetDownloadable, CallTraits.ReadOnly },
    };

    const string EveryVersion = "*";
    const int MaxCrashLength = 100;
    /// <summary>
    /// Counted over the four dictionaries together, so a key that stands in two of them counts
    /// twice. 5000 entries pass and 5001 are refused.
    /// </summary>
    const int MaxSettings = 5000;
    /// <summary>
    /// Measured in characters of the serialized text, 262,144 of them, not in bytes.
    /// </summary>
    const int MaxSettingsLength = 256 * 1024;

    /// <summary>
    /// Maintenance is looked up before anything else, so a login that is refused for it leaves the
    /// player's other sessions open.
    /// </summary>
    public static void Authenticate(CallContext call)
    {
        if (call.Server.Outbox.FindRunningMaintenance() is { } maintenance)
            throw new RefusedException(Refusal.ServerIsUnderMaintenance, "Logins are closed.", maintenance);
        foreach (var ended in call.Server.Sessions.EndOthers(call.Session))
            call.Server.Outbox.Terminate(ended, call.UtcSeconds);

        // This id is made anew at each login. The log and the reply must carry the same one, or a
        // session that a client names later couldn't be found in the log.
        var (player, sessionId) = (call.Player, Guid.NewGuid().ToString());
        LogLogin(call, sessionId);
        call.Reply.Add(
            "AuthenticationSuccessResponse",
            new
            {
                authenticationToken = "",
                supportedVersion = EveryVersion,
                sessionId,
                playerId = player._id,
                player.userName,
                player.displayName,
                // There is nothing to download, since all content ships with the game.
                downloadables = new DownloadablesConfig { downloadables = [] },
                serverUtcSeconds = call.UtcSeconds,
                raid = call.GetAttack(),
                tutorialFinished = player.longestStreak.day > 0,
                segment = SegmentConfig.None with
                {
                    templateOverrides = [],
                },
                player.level,
                bundleHash = call.Server.Data.BundleHash,
                player.creationDate,
                backendParameters = call.Server.Settings.Debug
                    ? new BackendParameters { debug = true, trackLatency = true }
                    : default,
            }
        );
    }

    /// <summary>
    /// The four parts are texts of JSON inside the reply, and they are made right here, not when
    /// the call ends as with other records. Whatever changes the player or the village must
    /// therefore come before the reply is added, or the client wouldn't see it.
    /// </summary>
    public static void RequestAccount(CallContext call)
    {
        Advance.ToLoad(call);
        call.SettleRaids();
        // News that still waits for the player would only repeat what the account says.
        call.Server.Outbox.DropWaiting(call.PlayerId);
        call.Private.awaitsNews = true;

        call.Reply.Add(
            "RequestAccountResponse",
            new
            {
                player = Json.SerializeCompact(call.Player),
                village = Json.SerializeCompact(call.Village),
                settings = Json.SerializeCompact(call.ViewSettings),
                shopItems = Json.SerializeCompact(call.ItemsOnSale()),
            }
        );
    }

    /// <summary>The way home, from wherever the player is.</summary>
    public static void RequestMainVillage(CallContext call)
    {
        call.LeaveRaid();
        call.Reply.Add(new NewActiveVillageResponse { villageId = new(call.Village._id) });
    }

    /// <summary>
    /// A stored reply is looked up under the player as well as the id, and takes the place of this
    /// call's own text. When there is none, failOnNone decides between a refusal and a reply
    /// without records.
    /// </summary>
    public static void GetLiveResponse(CallContext call)
    {
        if (call.Server.Replies.Find(call.PlayerId, call.Request.Get<string>("responseId")) is { } stored)
            call.Reply.Repeat(stored.Text);
        else
            Refuse.Unless(!call.Request.Flag("failOnNone"), Refusal.BadRequest, "responseId");
    }

    /// <summary>The content ships with the game, so nothing is left to download.</summary>
    public static void GetDownloadable(CallContext call) =>
        call.Reply.AddScriptData("downloadables", new DownloadablesConfig { downloadables = [] });

    /// <summary>Asked before every film: those who have paid for it are spared them.</summary>
    public static void AdFreeModeUnlocked(CallContext call) =>
        call.Reply.Add(new AdFreeModeUnlockedResponse { adFreeModeUnlocked = call.Player.AdFreeModeUnlocked });

    public static void RequestServerTime(CallContext call) =>
        call.Reply.Add(
            "RequestServerTimeResponse",
            new
            {
                nowInSeconds = call.UtcSeconds,
                version = EveryVersion,
                bundleHash = call.Server.Data.BundleHash,
                villageUnderAttack = call.GetAttack() is not null,
            }
        );

    /// <summary>
    /// Deletions come before the new values, in all four dictionaries. A key "a" that is deleted
    /// and also given among the ints thus leaves the bools, floats or strings and ends up as an
    /// int.
    /// </summary>
    public static void SavePlayerSettings(CallContext call)
    {
        var (saved, given) = (call.ViewSettings, call.Request.Get<PlayerViewSettings>("settings"));
        // A missing or null list deletes nothing, but a null inside the list makes Request refuse
        // the call.
        var deleted = call.Request.GetOr<string?[]>("deletedKeys", []);
        call.FollowClock(given.ints);
        var count =
            Merge(saved.bools, given.bools)
            + Merge(saved.floats, given.floats)
            + Merge(saved.strings, given.strings)
            + Merge(saved.ints, given.ints);
        // Checked after merging, because the limits hold for all that would be kept and not just
        // for what this call brings.
        Refuse.Unless(
            count <= MaxSettings && Json.SerializeCompact(saved).Length <= MaxSettingsLength,
            Refusal.BadRequest,
            "There are too many settings."
        );

        int Merge<T>(Dictionary<string, T> into, Dictionary<string, T>? values)
        {
            foreach (var key in deleted.OfType<string>())
                into.Remove(key);
            foreach (var (key, value) in values ?? [])
                into[key] = value;
            return into.Count;
        }
    }

    /// <summary>
    /// Can be called again at any time: a slot that exists is left as it is, even if its
    /// requirement is no longer met. The kinds are sorted so that the order of the dictionary
    /// doesn't decide which gear gets the free slots.
    /// </summary>
    public static void EnsureConsumableSlots(CallContext call)
    {
        var stock = call.Village.consumable;
        foreach (var (index, slot) in call.Balance.GetConsumableSlots().slots.Index())
        {
            var id = ConsumableRules.GetSlotId(index);
            // The index stays above the ids added: slot 3 raises an index of 2 to 4, and leaves
            // one of 6 alone.
            if (call.Meets(slot.slotRequirement) && stock.slots.TryAdd(id, new()))
                stock.slotsIndex = Math.Max(stock.slotsIndex, id.value + 1);
        }
        // Gear that was won or bought before there was a slot for it waits in the stock.
        foreach (var kind in stock.consumables.Keys.Where(kind => stock.consumables[kind].amount > 0).Order())
            ConsumableRules.EquipInFreeSlot(stock, kind);
    }

    // A client that crashed names the session in which that happened, so a host finds its login and its reports.
    static void LogLogin(CallContext call, string sessionId)
    {
        // A CrashFile that is missing or no text is passed over, so it can't make a login fail.
        call.Server.PlayerLog.Write(call.PlayerId, $"{call.PlayerId} logged in. Session: {sessionId}");
        if (call.Request.OptionalScriptText("CrashFile") is { } crash)
            call.Server.PlayerLog.Write(
                call.PlayerId,
                $"{call.PlayerId} reports a crash: {CallContext.ForLog(crash, MaxCrashLength)}"
            );
    }
}
