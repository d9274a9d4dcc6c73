/*
 * Holds the settings and state of the automatic defence. Switches and tick counters belong to the
 * whole context, while the delays for changing position or leaving a damaged building sit on
 * single entities.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, ContextComponent] public sealed class AutoDefendAICurrentTickComponent : IComponent { public int Value; }
[Core, ContextComponent] public sealed class AutoDefendAITicksComponent : IComponent { public int Value; }
/// <summary>
/// Presence and Enabled are two different things: the component can exist with Enabled false, so
/// test the value as well.
/// </summary>
[Core, ContextComponent, GenerateStateListener] public sealed class AutoDefendComponent : IComponent { public bool Enabled; }
[Core, ContextComponent] public sealed class AutoDefendFocusMainBuildingComponent : IComponent;
[Core, ContextComponent] public sealed class AutoSkillActivationComponent : IComponent { public bool Enabled; }
[Core, ContextComponent] public sealed class DefendAIFocusMainBuildingHPThresholdComponent : IComponent { public float Value; }
/// <summary>
/// Base delay. The modifier is a float and the total an int, so a fractional result must be rounded
/// or cut. The total is stored, not derived, and goes stale if base or modifier changes without it
/// being rewritten.
/// </summary>
[Core] public sealed class DefendAIIdlePositionSwitchMoveDelayComponent : IComponent { public int Value; }
[Core] public sealed class DefendAIIdlePositionSwitchMoveDelayModifierComponent : IComponent { public float Value; }
[Core, ContextComponent] public sealed class FocusMainBuildingEnabledComponent : IComponent;
[Core] public sealed class MoveOutOfBadlyDamagedBuildingComponent : IComponent;
[Core] public sealed class MoveOutOfBadlyDamagedBuildingDelayComponent : IComponent { public int Value; }
[Core] public sealed class MoveOutOfBadlyDamagedBuildingDelayModifierComponent : IComponent { public float Value; }
[Core, ContextComponent] public sealed class RunAutoDefendAIComponent : IComponent;
[Core] public sealed class TotalDefendAIIdlePositionSwitchMoveDelayComponent : IComponent { public int Value; }
[Core] public sealed class TotalMoveOutOfBadlyDamagedBuildingDelayComponent : IComponent { public int Value; }
