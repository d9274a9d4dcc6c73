/*
 * Keeps competitive seasons, leagues and rating brackets. Season entities are keyed by template
 * id, and context components point to the current, latest, next and previous one by MetaEntityId.
 * These pointers are independent values, so moving to another season means updating each pointer
 * that is affected.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, GenerateStateListener]
public sealed class CompetitiveSeasonComponent : IComponent { [PrimaryEntityIndex] public TemplateId CompetitiveSeasonTemplateId; }
[Meta, ContextComponent, GenerateStateListener] public sealed class CurrentActiveCompetitiveSeasonComponent : IComponent { public MetaEntityId Value; }
[Meta, ContextComponent] public sealed class LatestCompetitiveSeasonComponent : IComponent { public MetaEntityId Value; }
[Meta, ContextComponent, GenerateStateListener] public sealed class NextActiveCompetitiveSeasonComponent : IComponent { public MetaEntityId Value; }
[Meta, ContextComponent] public sealed class PreviousCompetitiveSeasonComponent : IComponent { public MetaEntityId Value; }
[Meta, ContextComponent] public sealed class LeagueComponent : IComponent { [PrimaryEntityIndex] public LeagueId LeagueId; }
/// <summary>
/// Holds the league id together with its template id in one component, so both are replaced in the
/// same step and listeners do not see a mismatched pair.
/// </summary>
[Meta, ContextComponent, GenerateStateListener]
public sealed class LeagueInfoComponent : IComponent { public LeagueId LeagueId; public TemplateId LeagueTemplateId; }
[Meta, GenerateStateListener] public sealed class PartOfLeagueComponent : IComponent { public MetaEntityId LeagueMetaEntityId; }
[Meta, ContextComponent] public sealed class PartOfCompetitiveSeasonComponent : IComponent { public MetaEntityId Value; }
/// <summary>
/// Its data is inherited from CompletedCompetitiveSeasonConfig, so changes to that class also
/// change this component.
/// </summary>
[Meta, ContextComponent] public sealed class PendingCompletedCompetitiveSeasonComponent : CompletedCompetitiveSeasonConfig, IComponent;
[Meta, ContextComponent, GenerateStateListener] public sealed class CurrentRatingBracketComponent : IComponent { public MetaEntityId Value; }
/// <summary>
/// Two independent primary indexes: a bracket can be found by template or by position, and both
/// values must be unique among brackets.
/// </summary>
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class RatingBracketComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; [PrimaryEntityIndex] public int Index; }
[Meta, ContextComponent, GenerateStateListener]
public sealed class DailyCompetitiveSeasonRewardComponent : IComponent { public int RequiredWinCount; public int CurrentWinCount; public int LastClaimedUtcSeconds; }
