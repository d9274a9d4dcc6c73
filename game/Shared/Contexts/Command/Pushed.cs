/*
 * Turns response and message types into commands by inheritance: each class derives from the
 * payload type and adds IComponent, so the payload's members are the component's own and there is
 * no wrapper value to read. A member added to a base type therefore shows up on the component too.
 * The one base class C# allows is taken, so these types cannot also derive from ResponseComponent,
 * which the reply commands use.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class CheckpointResetCommandComponent : CheckpointResetResponse, IComponent;
[Command] public sealed class ClanProjectsCommandComponent : ClanProjectsResponse, IComponent;
[Command] public sealed class ClanProjectSlotCommandComponent : ClanProjectSlotResponse, IComponent;
[Command] public sealed class CollectQuestProgressCommandComponent : CollectQuestProgressResponse, IComponent;
[Command] public sealed class CreateClanCommandComponent : CreateClanResponse, IComponent;
[Command] public sealed class CurrentActiveLimitedChallengeCommandComponent : CurrentActiveLimitedChallengeResponse, IComponent;
[Command] public sealed class CurrentActiveLimitedEventCommandComponent : CurrentActiveLimitedEventResponse, IComponent;
/// <summary>
/// ProceedWithDayCommandComponent also carries this base type, there as a field value.
/// </summary>
[Command] public sealed class FinishNightCommandComponent : FinishNightResponse, IComponent;
[Command] public sealed class GameTimeOffsetCommandComponent : GameTimeOffsetResponse, IComponent;
[Command] public sealed class LimitedChallengeChangedMessageCommandComponent : LimitedChallengeChangedMessage, IComponent;
[Command] public sealed class LimitedChallengeScoreChangedCommandComponent : LimitedChallengeScoreChangedResponse, IComponent;
[Command] public sealed class LimitedEventChangedMessageCommandComponent : LimitedEventChangedMessage, IComponent;
[Command] public sealed class NewQuestCommandComponent : NewQuestResponse, IComponent;
[Command] public sealed class PrepareRaidCommandComponent : PrepareRaidResponse, IComponent;
[Command] public sealed class ReRollMissionSlotCommandComponent : ReRollMissionSlotResponse, IComponent;
[Command] public sealed class ResetVillageCommandComponent : ResetVillageResponse, IComponent;
