/*
 * Holds event messages whose payload is wrapped in ResponseComponent or written out as fields,
 * instead of being inherited. The league and score leaderboards each have a pair of components,
 * one for a successful update with its data and one for a failed update with just the template id.
 * EventMessageActiveComponent is a plain flag.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[EventMessage, ComponentName("Active")] public sealed class EventMessageActiveComponent : IComponent;
[EventMessage] public sealed class FinishMissionEventMessageComponent : ResponseComponent<FinishMissionResponse>;
[EventMessage] public sealed class KnockedoutSurvivorEventMessageComponent : ResponseComponent<SurvivorKnockoutResponse>;
[EventMessage] public sealed class LeagueChangeEventMessageComponent : ResponseComponent<LeagueChangeEvent>;
[EventMessage] public sealed class LeagueInfoUpdateFailedEventMessageComponent : IComponent { public TemplateId LeagueId; }

[EventMessage]
public sealed class LeagueInfoUpdateSuccessEventMessageComponent : IComponent
{
    public TemplateId LeagueId;
    /// <summary>
    /// Can be null even though the update succeeded, so check it before looking up a player.
    /// </summary>
    public Dictionary<PlayerId, LeaderboardUserData>? PublicPlayerInfos;
    /// <summary>
    /// Offset and EntryCount describe a section of the leaderboard and TotalEntryCount the whole of
    /// it, so the two counts can differ.
    /// </summary>
    public int Offset;
    public int EntryCount;
    public int TotalEntryCount;
}

[EventMessage] public sealed class PlayerProfileEventMessageComponent : ResponseComponent<GetPlayerProfileResponse>;
[EventMessage] public sealed class StartPromotionEventMessageComponent : ResponseComponent<PromotionStartMessage>;
[EventMessage] public sealed class RatingBracketChangeEventMessageComponent : ResponseComponent<RatingBracketChangeEvent>;
[EventMessage] public sealed class RewardEventMessageComponent : ResponseComponent<RewardResponse>;
[EventMessage] public sealed class ScoreLeaderboardUpdateFailedEventMessageComponent : IComponent { public TemplateId LeaderboardTemplateId; }

[EventMessage]
public sealed class ScoreLeaderboardUpdateSuccessEventMessageComponent : IComponent
{
    public TemplateId LeaderboardTemplateId;
    public List<LeaderboardEntry> LeaderboardEntries;
    /// <summary>
    /// Kept apart from LeaderboardEntries and nullable, so a reader has to handle a successful
    /// update that has no entry for the player.
    /// </summary>
    public LeaderboardPlayerEntry? LeaderboardPlayerEntry;
    public int TotalEntryCount;
    public LeaderboardDataResponseType ResponseType;
}

[EventMessage] public sealed class StoreUpdateEventMessageComponent : ResponseComponent<StoreUpdateMessage>;
