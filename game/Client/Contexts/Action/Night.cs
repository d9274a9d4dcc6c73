/*
 * Declares the actions around a night: preparing, choosing a difficulty, starting, accepting
 * defeat or retrying, and going on to the day. Message requests inherit their payload, while
 * StartNightActionComponent gets its fields from the args class declared beside it.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action, SimpleMessageAction(generateFilter: false), ActionButton] public sealed class AcceptDefeatMessageActionComponent : AcceptDefeatMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true)] public sealed class ConfirmStarvationMessageActionComponent : ConfirmStarvationMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: true), ActionButton]
public sealed class RetryNightMessageActionComponent : RetryNightMessageArgs, IComponent;
[Action, ActionButton] public sealed class StartNightActionComponent : StartNightArgs, IComponent;
/// <summary>
/// Kept as a plain class so the fields can be used without the component. An unset difficultyIndex
/// is 0, which cannot be told apart from a deliberate choice of index 0.
/// </summary>
public class StartNightArgs { public TemplateId nightTemplateId; public int difficultyIndex; }
[Action] public sealed class AutoDefendActionComponent : IComponent { public bool SetActive; }
[Action] public sealed class ToggleNightPreviewModeActionComponent : IComponent { public bool Value; }
[Action] public sealed class ConfirmDayPreparationActionComponent : IComponent;
[Action] public sealed class DynamicTutorialSystemConfirmedComponent : IComponent;
[Action] public sealed class IgnoreFutureLowPowerRatingTutorialActionComponent : IComponent;
[Action] public sealed class OpenNightCampaignActionComponent : IComponent;
[Action] public sealed class CancelNightPreparationActionComponent : IComponent;
[Action] public sealed class NightPreparationActionComponent : IComponent { public TemplateId NightTemplateId; }
[Action] public sealed class SelectNightDifficultyActionComponent : IComponent { public int DifficultyIndex; }
/// <summary>
/// Carries the whole response, so the step into the day has the night's result at hand. ConsumeFood
/// defaults to false and must be set when food is to be used up.
/// </summary>
[Action] public sealed class ProceedWithDayActionComponent : IComponent { public FinishNightResponse Value; public bool ConsumeFood; }
[Action] public sealed class SurvivorSkillActionComponent : IComponent { public CoreEntityId EntityId; }
