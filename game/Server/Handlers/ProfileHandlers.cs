/*
 * Lets a player claim a name and choose a portrait, and answers questions about his own and other
 * profiles. Both calls that write to the player go through TellOwnProfile, so that the reply
 * carries the profile as it stands after the change. SearchPlayer and SeasonsOf read the database:
 * the one turns a range of names into profiles, the other splits a player's season scores into the
 * running season and the earlier ones for GetPlayerProfile.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A player's name and portrait, and what others may see of him.</summary>
static class ProfileHandlers
{
    public static readonly CallFamily Calls = new()
    {
        ClaimPlayerDisplayName,
        SetPlayerPortrait,
        { GetPlayerProfile, CallTraits.ReadOnly },
        { GetPublicPlayersProfiles, CallTraits.ReadOnly },
        { SearchPlayer, CallTraits.ReadOnly },
        { UpdatePlayerCountdowns, CallTraits.ReadOnly },
    };

    /// <summary>
    /// Upper limit for one page of a search, whatever limit the client asks for.
    /// </summary>
    const int MaxPageSize = 100;
    const int WelcomeMailSeconds = 30 * 24 * 3600;

    /// <summary>Two players may have the same name, since a refusal would reload the game of the second.</summary>
    public static void ClaimPlayerDisplayName(CallContext call)
    {
        var (player, name) = (call.Player, call.Request.Get<string>("name"));
        // A repeated claim skips the whole block: the first name stays, shield and mail aren't
        // given again, and the reply below carries the stored name instead of the one just sent.
        if (!player.claimedDisplayName)
        {
            Refuse.Unless(TextRules.IsPlayerName(name), Refusal.BadRequest, "name");
            (player.displayName, player.claimedDisplayName) = (name, true);
            // Both ends are worked out from the old values before either is assigned, so the
            // second doesn't see the first one's change.
            var shield = call.Village.shield;
            (shield.shieldEndUtcSeconds, shield.villageGuardEndUtcSeconds) = ShieldRules.Welcome(
                shield.shieldEndUtcSeconds,
                shield.villageGuardEndUtcSeconds,
                call.Balance.GetRaid(),
                call.UtcSeconds
            );
            call.SendMail(
                new()
                {
                    type = MailBodyTypes.LocalizedMail,
                    title = "Mail_Welcome_Title",
                    subtitle = "Mail_Welcome_Subtitle",
                    content = "Mail_Welcome_Text",
                },
                WelcomeMailSeconds
            );
        }
        call.Reply.Add(new ClaimPlayerDisplayNameResponse { displayName = player.displayName });
        TellOwnProfile(call);
        // Stands outside the block above, so it also runs when the name was claimed before.
        SeasonHandlers.JoinRunning(call);
    }

    public static void SetPlayerPortrait(CallContext call)
    {
        var (portraits, wanted) = (call.Player.portraits, call.Request.Get<TemplateId>("portraitTemplateId"));
        // Checked before the selection changes, so a refusal leaves the old portrait in place.
        Refuse.Unless(portraits.unlocked.Contains(wanted), Refusal.NotAllowed, "The portrait is still locked.");
        portraits.selected = wanted;
        TellOwnProfile(call);
    }

    public static void GetPlayerProfile(CallContext call)
    {
        var state = call.Server.Players.Look(call.Request.Get<PlayerId>("requestedPlayerId"))
            ?? throw Refusal.BadRequest.Because("requestedPlayerId");
        // Current is null for a player without a score in a running season. The league then falls
        // back to the empty one below.
        var (current, earlier) = SeasonsOf(call, state);
        ClanHandlers.DescribeMembership(call, state.Id);
        // The seasons may be null despite the exclamation marks, which only quiet the compiler.
        // With 300 trophies now and 400 and 500 in earlier seasons, latest first, the previous run
        // is the one with 400 and the best the one with 500. MaxBy skips null keys and keeps the
        // first of equals, so the current season wins a tie, and a player without any season gets
        // null.
        call.Reply.Add(
            new GetPlayerProfileResponse
            {
                publicPlayerInfo = Profiles.Ranked(call, state, current?.leagueId ?? LeagueId.Empty, rank: 0),
                activeVillageId = state.Account.Peek.mainVillageId.value,
                currentCompetitiveSeasonRun = current!,
                previousCompetitiveSeasonRun = earlier.FirstOrDefault()!,
                bestCompetitiveSeasonRun = earlier.Prepend(current).MaxBy(season => season?.trophies)!,
            }
        );
    }

    /// <summary>
    /// Answers with the profiles of those whom the player sees every day: himself and his clan.
    /// </summary>
    public static void GetPublicPlayersProfiles(CallContext call) =>
        call.Reply.Community.publicPlayerInfos = Profiles.Of(
            call,
            [call.PlayerId, .. call.Clan?.Members.Select(member => member.PlayerId) ?? []]
        );

    /// <summary>Players share no maps here, so nobody runs against another's clock.</summary>
    public static void UpdatePlayerCountdowns(CallContext call) =>
        call.Reply.Add(
            new UpdatePlayerCountdownsResponse
            {
                maps = [],
                players = [],
                unclaimedCountdowns = [],
                lostCountdowns = [],
                claimableMapRewards = [],
            }
        );

    /// <summary>Finds names that begin with the text. The index leads straight to them, however many players there are.</summary>
    public static void SearchPlayer(CallContext call)
    {
        var query = call.Request.Get<string>("searchQuery");
        Refuse.Unless(TextRules.IsPlayerQuery(query), Refusal.BadRequest, "searchQuery");
        // The text is compared with folded_name, so it has to be folded as well.
        var first = Database.Fold(query.Trim());
        // Closes the range behind the names that share the beginning: for "ann" it takes in "ann"
        // and "anna" but not "ano". The end itself is excluded.
        var behind = first + char.MaxValue;
        const string Found = "FROM player WHERE folded_name >= $1 AND folded_name < $2";
        // Names may occur twice, so the id settles their order and keeps pages from overlapping. A
        // limit of 500 becomes 100, a negative one gives an empty page, and a negative skip starts
        // at the first name.
        var found = call.Server.Database.All(
            $"SELECT id {Found} ORDER BY folded_name, id LIMIT $3 OFFSET $4",
            row => new PlayerId(row.GetString(0)),
            first,
            behind,
            Math.Clamp(call.Request.Get<int>("limit"), 0, MaxPageSize),
            Math.Max(call.Request.Get<int>("skip"), 0)
        );
        call.Reply.Community.publicPlayerInfos = Profiles.Of(call, found);
        // The count uses the same range but neither limit nor offset, so it covers all matches and
        // not just this page.
        call.Reply.Add(
            new SearchPlayerResponse
            {
                playerIds = [.. found.Select(id => id.value)],
                totalCount = (int)call.Server.Database.Number($"SELECT count(*) {Found}", first, behind),
            }
        );
    }

    /// <summary>The season that the player takes part in, and his earlier ones with the latest first.</summary>
    static (PlayerProfileCompetitiveSeasonConfig? Current, PlayerProfileCompetitiveSeasonConfig[] Earlier) SeasonsOf(
        CallContext call,
        PlayerState player
    )
    {
        // Null when the player takes part in no season. No row equals null, so all his scores then
        // count as earlier ones.
        var running = player.Account.Peek.activeCompetitiveSeason?.competitiveSeasonTemplateId;
        // A season that the balance no longer knows has no start and sorts behind the others.
        // GetPlayerProfile relies on this order when it takes the first earlier season as the
        // previous one.
        var seasons = call
            .Server.Database.All(
                "SELECT season, league, trophies FROM season_score WHERE player = $1",
                row => new PlayerProfileCompetitiveSeasonConfig
                {
                    competitiveSeasonTemplateId = new(row.GetString(0)),
                    leagueId = new(row.GetString(1)),
                    leagueTemplateId = Standing.TemplateOf(new(row.GetString(1))),
                    trophies = row.GetFloat(2),
                },
                player.Id.value
            )
            .OrderByDescending(season =>
                call.Balance.TryGetCompetitiveSeason(season.competitiveSeasonTemplateId)?.startUtcSeconds
            )
            .ToList();
        return (
            seasons.Find(season => season.competitiveSeasonTemplateId == running),
            [.. seasons.Where(season => season.competitiveSeasonTemplateId != running)]
        );
    }

    /// <summary>The player also sees himself as others do, such as beside his emoji in a village.</summary>
    static void TellOwnProfile(CallContext call) =>
        call.Reply.Community.publicPlayerInfos = new() { [call.PlayerId] = Profiles.Of(call, call.State) };
}
