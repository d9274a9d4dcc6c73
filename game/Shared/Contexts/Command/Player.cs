/*
 * Carries the arguments for loading a player and for names, portraits, levels, leagues, profiles,
 * settings and player search, as components without logic.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// Has the same payload as ClaimPlayerDisplayNameCommandComponent but is a separate type, so a
/// handler for one does not see the other.
/// </summary>
[Command] public sealed class ChangePlayerDisplayNameCommandComponent : IComponent { public string Value; }
[Command, GenerateGroupEventListener] public sealed class ClaimPlayerDisplayNameCommandComponent : IComponent { public string Value; }
[Command, GenerateGroupEventListener] public sealed class ClaimPlayerLevelRewardCommandComponent : IComponent { public int Level; }
[Command, GenerateGroupEventListener] public sealed class JoinCompetitiveSeasonCommandComponent : IComponent { public TemplateId CompetitiveSeasonTemplateId; }
[Command, GenerateGroupEventListener] public sealed class LeaveCompetitiveSeasonCommandComponent : IComponent;
/// <summary>
/// ExludePlayers is false by default, so a sender has to opt out of players explicitly.
/// </summary>
[Command, GenerateGroupEventListener] public sealed class GetLeagueInfoCommandComponent : IComponent { public LeagueId LeagueId; public bool ExludePlayers; }
[Command] public sealed class LoadPlayerCommandComponent : IComponent { public PlayerConfig PlayerConfig; }
[Command] public sealed class PlayerLevelUpCommandComponent : IComponent { public int NextLevel; }
[Command, GenerateGroupEventListener] public sealed class SetPlayerPortraitCommandComponent : IComponent { public TemplateId TemplateId; }
[Command] public sealed class UnlockPlayerPortraitCommandComponent : IComponent { public TemplateId Value; }
[Command, GenerateGroupEventListener] public sealed class GetPlayerProfileCommandComponent : IComponent { public PlayerId RequestedPlayerId; }
/// <summary>
/// Settings and removed keys go in one command; DeletedKeys is null, not empty, until set.
/// </summary>
[Command, GenerateGroupEventListener]
public sealed class SavePlayerSettingsCommandComponent : IComponent { public PlayerViewSettings PlayerSettings; public string[] DeletedKeys; }
[Command] public sealed class ReloadPlayerIdCommandComponent : IComponent { public PlayerId Value; }

[Command]
public sealed class SearchPlayerCommandComponent : IComponent
{
    public MetaEntityId LeaderboardEntityId;
    public string SearchQuery;
    /// <summary>
    /// Skip and Limit select the page: 40 and 20 ask for entries 41 to 60.
    /// </summary>
    public int Skip;
    public int Limit;
}

[Command, GenerateGroupEventListener] public sealed class UpdatePlayerCountdownsCommandComponent : IComponent;
