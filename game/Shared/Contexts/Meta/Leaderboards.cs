/*
 * Models leaderboards, their entries and the requests to refresh them as Meta components. A
 * leaderboard entity holds the query settings, and entry entities refer to it by MetaEntityId.
 * Clan, league, score and player entries are told apart by marker components added next to the
 * shared entry data. Update requests are components too, carrying the offset and count of the
 * wanted range.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, ContextComponent] public sealed class ClanLeaderboardComponent : IComponent;
[Meta, GenerateStateListener] public sealed class ClanLeaderboardEntryComponent : IComponent;
[Meta] public sealed class ClanLeaderboardUpdateRequestComponent : IComponent { public int Offset; public int Count; }
[Meta, GenerateStateListener, GenerateEventListener] public sealed class PlayerClanLeaderboardEntryComponent : IComponent;
[Meta, GenerateStateListener] public sealed class FilteredLeaderboardComponent : IComponent { public string Filter; public int Skip; public int Limit; }

[Meta, GenerateStateListener]
public sealed class LeaderboardComponent : IComponent
{
    /// <summary>
    /// No field is indexed, so finding a leaderboard by its short code means going through the
    /// leaderboard entities. Boards may share a short code and differ in the other settings.
    /// </summary>
    public string ShortCode;
    public bool AroundMe;
    public bool IsSocial;
    public int MinRating;
    public int UpdateAfterSeconds;
}

[Meta, GenerateStateListener, GenerateEventListener]
public sealed class LeaderboardEntryComponent : IComponent
{
    /// <summary>
    /// An entry links two entities: the indexed one is the leaderboard it is listed on, which
    /// allows gathering a board's entries, and ContentEntityId refers to the entity with the
    /// content. Rank is not indexed, so a gathered group has to be sorted by the reader.
    /// </summary>
    [EntityIndex] public MetaEntityId LeaderboardEntityId;
    public MetaEntityId ContentEntityId;
    public int Rank;
}

[Meta] public sealed class LeaderboardEntryCountComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class LeaderboardEntryNightNumberComponent : IComponent { public int NightNumber; }
[Meta, GenerateStateListener] public sealed class LeaderboardEntryTrophiesComponent : IComponent { public float Trophies; }
[Meta, GenerateStateListener] public sealed class LeaderboardInvalidShortCodeComponent : IComponent;
[Meta, GenerateStateListener] public sealed class LeaderboardItemActiveComponent : IComponent;
/// <summary>
/// The template id is unique among items, but Order is a plain number, so nothing here stops two
/// items from having the same position.
/// </summary>
[Meta, GenerateStateListener] public sealed class LeaderboardItemComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; public int Order; }
[Meta] public sealed class LeaderboardMinRatingComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class LeaderboardNotSocialComponent : IComponent;
[Meta, GenerateStateListener] public sealed class LeaderboardTotalEntryCountComponent : IComponent { public int Value; }
/// <summary>
/// Uses DateTime, unlike the UTC second integers in other Meta components, so its Kind must be
/// considered before comparing the two.
/// </summary>
[Meta] public sealed class LeaderboardUpdateDateComponent : IComponent { public DateTime Date; }
[Meta, GenerateStateListener] public sealed class LeaderboardUpdateRequestedComponent : IComponent;
[Meta, ContextComponent] public sealed class LeagueLeaderboardComponent : IComponent;
[Meta, GenerateStateListener] public sealed class LeagueLeaderboardEntryComponent : IComponent;
[Meta, GenerateGroupEventListener] public sealed class LeagueLeaderboardUpdateRequestComponent : IComponent { public int Offset; public int Count; }
[Meta, ContextComponent] public sealed class PreviousCompetitiveSeasonLeaderboardComponent : IComponent;
[Meta, GenerateStateListener, GenerateEventListener] public sealed class PlayerLeaderboardEntryComponent : IComponent { public float RankPercentage; }
/// <summary>
/// A plain index, so several ranks can be requested for the same leaderboard at once, each on its
/// own entity.
/// </summary>
[Meta, GenerateStateListener]
public sealed class RequestedLeaderboardEntryComponent : IComponent { [EntityIndex] public MetaEntityId LeaderboardEntityId; public int Rank; }
[Meta, ContextComponent] public sealed class GlobalLeaderboardComponent : IComponent;
[Meta, GenerateStateListener] public sealed class ScoreLeaderboardEntryComponent : IComponent;
[Meta, GenerateGroupEventListener] public sealed class ScoreLeaderboardUpdateRequestComponent : IComponent { public int Offset; public int Count; }
