/*
 * Models a survivor's adrenaline charge and the skill it feeds. Gains and the recovery rate are
 * generated stats, the current and maximum charge are plain values, and the skill's pending and
 * active phases are markers. Systems must keep markers, values and ticks consistent, since nothing
 * here links them.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStat] public sealed class AdrenalineActiveGainComponent : IComponent { public float Value; }
[Core, GenerateStateListener] public sealed class AdrenalineCurrentComponent : IComponent { public float Value; }
/// <summary>
/// Stored apart from the current and maximum values, so code that changes either must also add or
/// remove this marker.
/// </summary>
[Core, GenerateStateListener] public sealed class AdrenalineFullComponent : IComponent;
[Core, GenerateStateListener] public sealed class AdrenalineMaxComponent : IComponent { public float Value; }
/// <summary>
/// An absolute tick: at tick 500 with a 20-tick wait, the value is 520.
/// </summary>
[Core] public sealed class AdrenalineNextRecoverTickComponent : IComponent { public long Value; }
[Core, GenerateStat] public sealed class AdrenalinePassiveGainComponent : IComponent { public float Value; }
[Core, GenerateStat] public sealed class AdrenalineRecoveryRateComponent : IComponent { public float Value; }
[Core] public sealed class SurvivorSkillActivableComponent : IComponent;
[Core, GenerateStateListener] public sealed class SurvivorSkillActivationPendingComponent : IComponent;
[Core, GenerateStateListener] public sealed class SurvivorSkillActiveComponent : IComponent;
[Core] public sealed class SurvivorSkillComponent : IComponent { public TemplateId TemplateId; }
[Core, GenerateStateListener] public sealed class SurvivorSkillDurationComponent : IComponent { public int Value; }
/// <summary>
/// Compared with the current tick, whereas the duration components hold lengths.
/// </summary>
[Core] public sealed class SurvivorSkillEndTickComponent : IComponent { public long Value; }
[Core, GenerateStateListener] public sealed class SurvivorTotalSkillDurationComponent : IComponent { public int Value; }
