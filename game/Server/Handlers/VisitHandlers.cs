/*
 * Shows villages to their visitors and keeps what the visitors leave there. RequestVillage answers
 * from the player's own state if the village is his, and otherwise from the stored owner, with the
 * owner's profile and whether the visitor likes it. The calls that write a like or a reaction go
 * through VisitedVillage first, which refuses a player's own village and one without an owner.
 * RequestVillageReactions has no such check, so a player can read the reactions in his own village
 * as well.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Other players' villages, and the likes and emojis that visitors leave there.</summary>
static class VisitHandlers
{
    public static readonly CallFamily Calls = new()
    {
        { RequestVillage, CallTraits.ReadOnly },
        LikeVillage,
        UnLikeVillage,
        ReactToVillage,
        { RequestVillageReactions, CallTraits.ReadOnly },
    };

    /// <summary>
    /// A request for 200 reactions gets 50, and one for a negative number gets none.
    /// </summary>
    const int MaxPageSize = 50;

    /// <summary>Of his own villages a player gets only the one that he plays in: he would go on playing in an old copy.</summary>
    public static void RequestVillage(CallContext call)
    {
        var villageId = call.Request.Get<VillageId>("villageId");
        if (call.GetSubVillage(villageId) is { } outpost)
        {
            call.Reply.Add(new RequestVillageResponse { village = outpost, strangerSurvivorConfigs = [] });
            return;
        }

        // Without a village id the request must name the owner. With one, the owner comes from the
        // database and the request's owner is not looked at.
        var ownerId = villageId.IsEmpty() ? call.Request.Get<PlayerId>("ownerPlayerId") : OwnerOf(call, villageId);
        if (ownerId == call.PlayerId)
        {
            Advance.ToLoad(call);
            call.Reply.Add(new RequestVillageResponse { village = call.Village, strangerSurvivorConfigs = [] });
            return;
        }

        var type = call.Request.Get<VillageType>("requestVillageType");
        var owner = call.Server.Players.Read(ownerId) ?? throw Refusal.NotAvailable.Because("There is no such player.");
        var village = Visits.ShownVillage(call.Server, owner, type, call.UtcSeconds);
        call.Reply.Community.publicPlayerInfos = new() { [ownerId] = Profiles.Of(call, owner) };
        // The like is looked up by the id of the village that is shown, since the requested id may
        // be empty.
        call.Reply.Add(
            new RequestVillageResponse
            {
                village = village,
                type = type,
                strangerSurvivorConfigs = Visits.SurvivorsOf(owner, village, call.Balance),
                loadedPlayerLikedVillage = Likes(call, new(village._id)),
            }
        );
    }

    // Likes and reactions are written under the player of the session. The id that the request names as well could be
    // anybody's.

    public static void LikeVillage(CallContext call) =>
        ChangeLike(call, "INSERT OR IGNORE INTO village_like VALUES ($1, $2)");

    /// <summary>
    /// Taking back a like that isn't there deletes no row and is answered like any other.
    /// </summary>
    public static void UnLikeVillage(CallContext call) =>
        ChangeLike(call, "DELETE FROM village_like WHERE village = $1 AND player = $2");

    /// <summary>The latest emoji counts, and so does its mail: nobody can fill another's inbox by reacting again.</summary>
    public static void ReactToVillage(CallContext call)
    {
        var (village, ownerId) = VisitedVillage(call);
        var emoji = call.Request.Get<TemplateId>("emojiTemplateId");
        Refuse.Unless(call.Player.emojis.unlocked.Contains(emoji), Refusal.NotAllowed, "The emoji is still locked.");

        // A new reaction replaces the visitor's earlier one and carries the current time, so it
        // moves to the end of the pages that RequestVillageReactions gives.
        call.Server.Database.Execute(
            "INSERT OR REPLACE INTO village_reaction VALUES ($1, $2, $3, $4)",
            village.value,
            call.PlayerId.value,
            emoji.value,
            call.UtcSeconds
        );
        var owner = call.Open(ownerId);
        // This must come before the new mail is sent, because the filter would match that one too.
        // It doesn't look at the village: a reaction in another village of the same owner also
        // removes the earlier mail.
        call.Server.RemoveMails(ownerId, mail =>
            mail.type == MailBodyTypes.VillageReactionMail && mail.actorPlayerId == call.PlayerId
        );
        owner.SendMail(
            new()
            {
                type = MailBodyTypes.VillageReactionMail,
                actorPlayerId = call.PlayerId,
                emojiTemplateId = emoji,
            },
            call.Balance.GetMisc().villageReactionMailDurationTime
        );
    }

    /// <summary>
    /// Answers with a page of the emojis in a village, the oldest first, so that new ones move no page.
    /// </summary>
    public static void RequestVillageReactions(CallContext call)
    {
        var village = call.Request.Get<VillageId>("villageId");
        var start = Math.Max(call.Request.Get<int>("currentIndex"), 0);
        // Reactions of the same second are ordered by player. Without that their order could
        // differ between two requests, and a page might repeat or miss some.
        var reactions = call.Server.Database.All(
            "SELECT player, emoji FROM village_reaction WHERE village = $1 ORDER BY time, player LIMIT $2 OFFSET $3",
            row => (Player: new PlayerId(row.GetString(0)), Emoji: new TemplateId(row.GetString(1))),
            village.value,
            Math.Clamp(call.Request.Get<int>("amountOfItemsToFetch"), 0, MaxPageSize),
            start
        );
        call.Reply.Community.publicPlayerInfos = Profiles.Of(call, reactions.Select(each => each.Player));
        // The next index counts the rows found: from 50 with 20 rows it is 70, and past the end it
        // stays at the start. The totals are for the whole village, not the page. ToDictionary
        // throws if a player occurs twice, so there must be one reaction for each.
        call.Reply.Add(
            new RequestVillageReactionsResponse
            {
                reactions = reactions.ToDictionary(each => each.Player, each => each.Emoji),
                nextIndex = start + reactions.Count,
                totalNumberOfReactions = Visits.CountReactions(call.Server, village),
                totalNumberOfLikes = Visits.CountLikes(call.Server, village),
                loadedPlayerLikedVillage = Likes(call, village),
            }
        );
    }

    /// <summary>The visitor sees the new count beside the heart.</summary>
    static void ChangeLike(CallContext call, string sql)
    {
        var (village, owner) = VisitedVillage(call);
        // Both statements take the village as $1 and the player as $2; a new one must keep to
        // that. The profile is made after this, or it would show the old count.
        call.Server.Database.Execute(sql, village.value, call.PlayerId.value);
        call.Reply.Community.publicPlayerInfos = Profiles.Of(call, [owner]);
    }

    /// <summary>
    /// A village without a row is no error here. The callers have to notice it: VisitedVillage asks
    /// whether the id is empty, and RequestVillage whether such a player can be read.
    /// </summary>
    static PlayerId OwnerOf(CallContext call, VillageId village) =>
        new(
            call.Server.Database.First(
                "SELECT owner FROM village WHERE id = $1",
                row => row.GetString(0),
                village.value
            ) ?? ""
        );

    static (VillageId Id, PlayerId Owner) VisitedVillage(CallContext call)
    {
        var village = call.Request.Get<VillageId>("villageId");
        var owner = OwnerOf(call, village);
        Refuse.Unless(!owner.IsEmpty() && owner != call.PlayerId, Refusal.NotAllowed, "That is no other's village.");
        return (village, owner);
    }

    static bool Likes(CallContext call, VillageId village) =>
        call.Server.Database.Number(
            "SELECT count(*) FROM village_like WHERE village = $1 AND player = $2",
            village.value,
            call.PlayerId.value
        ) > 0;
}
