/*
 * Holds what the tutorial shows: the guide text, the hand that points at a button and the movement
 * between two buttons. Targets appear in two forms, as an IInteractableUIId and as the
 * ButtonEntityId of an actual button entity.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[UI] public sealed class DynamicTutorialAmountDisplayedComponent : IComponent { public int failSafeValue; public int regularTutorialValue; }
[UI, GenerateAnyStateListener] public sealed class DynamicTutorialCloseComponent : IComponent;
/// <summary>
/// A float that does not advance by itself; it is separate from the DynamicTutorialCloseComponent
/// flag, which has the listener.
/// </summary>
[UI] public sealed class DynamicTutorialCloseTimerComponent : IComponent { public float value; }
[UI, ContextComponent] public sealed class FailedToOpenComponent : IComponent;
[UI] public sealed class IgnoreInputComponent : IComponent;
[UI, GenerateStateListener, GenerateAnyStateListener]
public sealed class FromToAnimateComponent : IComponent { public ButtonEntityId From; public ButtonEntityId To; }
/// <summary>
/// Names both ends by interface id, while FromToAnimateComponent holds button entity ids and
/// notifies listeners.
/// </summary>
[UI] public sealed class FromToAnimateIdsComponent : IComponent { public IInteractableUIId FromEntityId; public IInteractableUIId ToEntityId; }
[UI] public sealed class TutorialClickHandComponent : IComponent { public IInteractableUIId TargetEntityId; }
/// <summary>
/// The key is shared, so several hands may target one button.
/// </summary>
[UI, GenerateStateListener, GenerateAnyStateListener]
public sealed class TutorialClickHandTargetComponent : IComponent { [EntityIndex] public ButtonEntityId Value; }
[UI, GenerateAnyStateListener] public sealed class TutorialDragHandTargetComponent : IComponent;
[UI, GenerateAnyStateListener] public sealed class TutorialGuideActiveComponent : IComponent;
[UI] public sealed class TutorialGuideActiveOnMenuActiveComponent : IComponent { public MenuConfig TargetMenuConfig; }
[UI, GenerateStateListener] public sealed class TutorialGuideComponent : IComponent { public string LocaText; public string OptionalGuideId; }
[UI, Unique] public sealed class TutorialGuideDisplayedComponent : IComponent;
