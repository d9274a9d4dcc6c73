/*
 * Fetches pages of leaderboards and leagues and hands them to callbacks. LeaderboardMessageBase
 * builds the request from the offset and short code of its subclasses, and joins the ranks in the
 * reply with the player data. GetLeaderboardMessage finds the season itself, while
 * GetCompetitiveSeasonLeaderboardMessage is given one and starts at the top. League pages have a
 * message of their own, which passes the player data on unjoined.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public delegate void GetLeaderboardDataSuccess(
    TemplateId leaderboardTemplateId,
    List<LeaderboardEntry> leaderboardEntries,
    LeaderboardPlayerEntry? leaderboardPlayerEntry,
    int totalEntryCount,
    LeaderboardDataResponseType responseType
);
public delegate void GetLeaderboardDataFailure(TemplateId leaderboardTemplateId);
public delegate void GetLeagueInfoDataSuccess(
    TemplateId leagueId,
    int offset,
    int entryCount,
    Dictionary<PlayerId, LeaderboardUserData> publicPlayerInfos,
    int totalEntryCount
);
public delegate void GetLeagueInfoDataFailure(TemplateId leagueId);

/// <summary>Asks for a page of ranks, and joins each row with what the reply tells about its player.</summary>
public abstract class LeaderboardMessageBase(
    IClient client,
    TemplateId leaderboardTemplateId,
    int entryCount,
    bool isSocial,
    GetLeaderboardDataSuccess? onSuccess,
    GetLeaderboardDataFailure? onFailure
) : NakamaTypeNamedLogEventMessage(client)
{
    protected const string Trophies = "TrophiesRating";

    protected abstract int Offset { get; }
    protected abstract string ShortCode { get; }
    /// <summary>
    /// Whether the player's own entry is added after the rows of the page.
    /// </summary>
    protected abstract bool ListsOwnRow { get; }
    protected int EntryCount => entryCount;

    protected override bool SendsPlatform => false;
    protected override RequestParameters Parameters =>
        [("offset", Offset), ("entryCount", entryCount), ("leaderboardShortCode", ShortCode), ("social", isSocial)];

    /// <summary>
    /// Changes the row in place. An override has to call this one too, or the common fields stay
    /// unset.
    /// </summary>
    protected virtual void Fill(LeaderboardEntry row, LeaderboardUserData player)
    {
        row.playerLevel = player.level;
        row.longestStreak = player.longestStreak;
        row.userName = player.displayName;
        row.trophies = player.trophies;
        row.portraitTemplateId = player.portraitTemplateId;
        row.isVip = player.isVip;
    }

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        // Without this record the rows can't be joined with players, so the reply counts as a
        // failure although the request succeeded.
        if (serverResponses.GetFirstOrDefault<LeaderboardDataResponse>() is not { } page)
        {
            onFailure?.Invoke(leaderboardTemplateId);
            return;
        }

        // The ranks come from the raw reply, the players from the parsed record. A row without a
        // known player is dropped, so 20 rows with 18 known players leave 18. ToList matters,
        // since a lazy query would parse the rows anew and lose what Fill writes.
        var rows = (response.BaseData.GetDataContainerList("leaderboardData") ?? [])
            .Select(row => Json.DeserializeFast<LeaderboardEntry>(row.JSON))
            .Where(row => page.playerDatas.ContainsKey(row.userId))
            .ToList();
        // Added after the filter, so this row may lack player data, and Fill is then skipped for
        // it. The callback also gets the same object as the player's entry, so Fill completes
        // both.
        if (ListsOwnRow && page.playerScoreInfo is { } own)
            rows.Add(own);
        foreach (var row in rows)
        {
            if (page.playerDatas.TryGetValue(row.userId, out var player))
                Fill(row, player);
        }
        onSuccess?.Invoke(
            leaderboardTemplateId,
            rows,
            page.playerScoreInfo,
            page.totalEntryCount,
            LeaderboardDataResponseType.Default
        );
    }

    protected override void OnFail(ITypedResponse response)
    {
        // These refusals are answers and not faults. They go to onSuccess with an empty list, and
        // the response type tells the reason; only the remaining errors reach onFailure.
        if (response.Errors?.GetString("leaderboardShortCode") is "INVALID" or "NO_ENTRY")
            onSuccess?.Invoke(leaderboardTemplateId, [], null, 0, LeaderboardDataResponseType.InvalidShortCode);
        else if (response.Errors.HasErrorValue("currentUser", "NOTSOCIAL"))
            onSuccess?.Invoke(leaderboardTemplateId, [], null, 0, LeaderboardDataResponseType.NotSocial);
        else
            onFailure?.Invoke(leaderboardTemplateId);
    }
}

/// <summary>
/// The offset is the rank wanted in the middle, not the start of the page. With 20 entries, 100
/// starts the page at 90, while 4 starts it at 0, and the rank then stands above the middle.
/// </summary>
public sealed class GetLeaderboardMessage(
    IClient client,
    TemplateId leaderboardTemplateId,
    int entryCount,
    int offset,
    string shortCode,
    bool isSocial,
    GetLeaderboardDataSuccess? onSuccess,
    GetLeaderboardDataFailure? onFailure
) : LeaderboardMessageBase(client, leaderboardTemplateId, entryCount, isSocial, onSuccess, onFailure)
{
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.LogError;

    /// <summary>The page begins earlier, so that the rank that was asked for stands in its middle.</summary>
    protected override int Offset => Math.Max(0, offset - EntryCount / 2);
    /// <summary>
    /// Worked out on first use and then kept, so a resend asks for the same season even if another
    /// has begun. A season with the template value "s1" gives "TrophiesRating.s1"; without a
    /// season, the caller's code is used unchanged.
    /// </summary>
    protected override string ShortCode =>
        field ??= Season() is { } season
            ? $"{Trophies}.{season.CompetitiveSeason.CompetitiveSeasonTemplateId.value}"
            : shortCode;
    protected override bool ListsOwnRow => true;

    protected override void Fill(LeaderboardEntry row, LeaderboardUserData player)
    {
        base.Fill(row, player);
        row.displayNameRichText = player.displayNameRichText;
        row.totalAmountOfLikes = player.totalAmountOfVillageLikes;
        row.totalAmountOfReactions = player.totalAmountOfVillageReactions;
    }

    /// <summary>
    /// Only the trophy code and its "Previous" form belong to a season. Other codes, a missing
    /// client or a missing season give null. The Has checks guard the reads of Value.
    /// </summary>
    MetaEntity? Season() =>
        (shortCode, Singletons.Client?.MetaContext) switch
        {
            (Trophies, { HasLatestCompetitiveSeason: true } meta) => meta.TryGetEntityWithId(
                meta.LatestCompetitiveSeason.Value
            ),
            ($"Previous{Trophies}", { HasPreviousCompetitiveSeason: true } meta) => meta.TryGetEntityWithId(
                meta.PreviousCompetitiveSeason.Value
            ),
            _ => null,
        };
}

public sealed class GetCompetitiveSeasonLeaderboardMessage(
    IClient client,
    TemplateId leaderboardTemplateId,
    int entryCount,
    string shortCode,
    bool isSocial,
    string competitiveSeason,
    GetLeaderboardDataSuccess? onSuccess,
    GetLeaderboardDataFailure? onFailure
) : LeaderboardMessageBase(client, leaderboardTemplateId, entryCount, isSocial, onSuccess, onFailure)
{
    public override bool IsDurable => false;
    public override MessageResponseErrorBehaviour ResponseErrorBehaviour => MessageResponseErrorBehaviour.Ignore;

    protected override bool DoGzip => false;
    protected override int Offset => 0;
    /// <summary>
    /// Only the trophy code takes the season as a suffix; other codes go out unchanged.
    /// </summary>
    protected override string ShortCode => shortCode == Trophies ? $"{Trophies}.{competitiveSeason}" : shortCode;
    protected override bool ListsOwnRow => false;
}

/// <summary>
/// The server is asked by leagueId, but the callbacks get leagueTemplateId.
/// </summary>
public sealed class GetLeagueInfoLeaderboardMessage(
    IClient client,
    LeagueId leagueId,
    TemplateId leagueTemplateId,
    int limit,
    int offset,
    GetLeagueInfoDataSuccess? onSuccess,
    GetLeagueInfoDataFailure? onFailure
) : NakamaTypeNamedLogEventMessage(client)
{
    public override bool IsDurable => false;

    protected override RequestParameters Parameters => [("leagueId", leagueId), ("offset", offset), ("limit", limit)];

    protected override void OnSuccess(ITypedResponse response, IServerResponse?[]? serverResponses)
    {
        // offset and limit repeat the request and not the reply, so limit doesn't tell how many
        // players came back.
        if (serverResponses.GetFirstOrDefault<GetLeagueInfoResponse>() is { } page)
            onSuccess?.Invoke(leagueTemplateId, offset, limit, page.publicPlayerInfos, page.totalEntryCount);
        else
            OnFail(response);
    }

    protected override void OnFail(ITypedResponse response) => onFailure?.Invoke(leagueTemplateId);
}
