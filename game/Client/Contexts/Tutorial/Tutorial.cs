/*
 * Holds the state of the tutorial on two levels. Context-wide components tell that a tutorial
 * runs, which step and guide step it has reached, and which balance values or fake responses
 * apply. Components on entities describe step sequences, dependencies, start amounts and locks. A
 * lock names what it locks by CoreEntityId, so it lives in the tutorial context, apart from its
 * target.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// This step sits on an entity, whereas TutorialStepComponent holds the step of the whole context.
/// Setting one does not change the other by itself.
/// </summary>
[Tutorial] public sealed class ChangeTutorialStepComponent : IComponent { public TutorialStep Value; }
[Tutorial, ContextComponent] public sealed class GuideStepComponent : IComponent { public int Value; }
[Tutorial, ContextComponent] public sealed class GuideStepStartupComponent : IComponent { public int Value; }
[Tutorial] public sealed class InitializeComponent : IComponent;
[Tutorial] public sealed class SequenceCompletedComponent : IComponent;
[Tutorial, ContextComponent] public sealed class TutorialAdWatchBonusComponent : IComponent;
[Tutorial, ContextComponent, GenerateStateListener] public sealed class TutorialComponent : IComponent;
[Tutorial] public sealed class TutorialLockBuildingPositionComponent : IComponent { public CoreEntityId Target; }
[Tutorial] public sealed class TutorialLockBuildingRotationComponent : IComponent { public CoreEntityId Target; }
/// <summary>
/// The position and rotation locks need only a target. This one also names the template of the next
/// building, so it is tied to a particular upgrade.
/// </summary>
[Tutorial] public sealed class TutorialLockBuildingUpgradeComponent : IComponent { public CoreEntityId Target; public TemplateId NextBuildingTemplateId; }
[Tutorial, ContextComponent] public sealed class TutorialLockCanFocusUnitsComponent : IComponent;
[Tutorial] public sealed class TutorialLockConsumablePurchasableComponent : IComponent { public CoreEntityId Target; }
[Tutorial, ContextComponent] public sealed class TutorialLockRushBuildingBalanceValuesComponent : IComponent { public RushBuildingBalanceValues Value; }
[Tutorial, ContextComponent] public sealed class TutorialLockTimeBalanceValuesComponent : IComponent { public TimeBalanceValues Value; }
/// <summary>
/// Type is the primary key, so a consumable class has one start amount at most.
/// </summary>
[Tutorial] public sealed class TutorialStartConsumableAmountComponent : IComponent { [PrimaryEntityIndex] public ConsumableClass Type; public int Amount; }
[Tutorial, ContextComponent] public sealed class TutorialStepComponent : IComponent { public TutorialStep Value; }
[Tutorial] public sealed class TutorialStepDependencyComponent : IComponent { public TutorialStep Dependency; }
/// <summary>
/// The key is a TutorialStep, so two entities must not hold a sequence for the same step.
/// </summary>
[Tutorial, GenerateAnyStateListener] public sealed class TutorialStepSequenceComponent : IComponent { [PrimaryEntityIndex] public TutorialStep Sequence; }
[Tutorial, ContextComponent] public sealed class TutorialUseFakeResponsesComponent : IComponent;
