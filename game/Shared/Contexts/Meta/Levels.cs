/*
 * Describes levelling of Meta entities: current and previous level, experience, upgrade costs and
 * power rating. The numbers are stored side by side and nothing here derives one from another, so
 * code that raises a level must also write the related values.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, GenerateStateListener] public sealed class ExperienceComponent : IComponent { public float Value; }
[Meta, ComponentName("Level"), GenerateStateListener] public sealed class MetaLevelComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class MaxExperienceComponent : IComponent { public float Value; }
/// <summary>
/// Only a marker with no number in it; the level itself is read from MetaLevelComponent.
/// </summary>
[Meta, GenerateStateListener] public sealed class MaxLevelComponent : IComponent;
[Meta] public sealed class PreviousLevelComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class RushUpgradeCostComponent : IComponent { public Costs Cost; }
[Meta, GenerateStateListener] public sealed class UpgradableComponent : IComponent;
[Meta, GenerateStateListener] public sealed class UpgradeCostComponent : IComponent { public Costs Cost; }
[Meta, GenerateStateListener, GenerateStat] public sealed class MetaPowerRatingComponent : IComponent { public float Value; }
[Meta, ComponentName("TotalPowerRating"), GenerateStateListener] public sealed class MetaTotalPowerRatingComponent : IComponent { public float Value; }
[Meta, GenerateStateListener] public sealed class UnlockedComponent : IComponent;
