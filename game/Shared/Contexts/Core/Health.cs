/*
 * Holds health, death and removal state for Core entities. Health is a number, while dead, knocked
 * out and invulnerable are flags beside it.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core] public sealed class DespawnComponent : IComponent;
[Core] public sealed class DespawnTimeComponent : IComponent { public int Value; }
[Core] public sealed class DestroyAfterTicksComponent : IComponent { public int Ticks; }
/// <summary>
/// Not derived from health: a Value of 0 does not make an entity dead until this flag is added.
/// </summary>
[Core, GenerateStateListener] public sealed class DeadComponent : IComponent;
[Core, GenerateStateListener] public sealed class HealthComponent : IComponent { public float Value; }
[Core] public sealed class InvulnerableComponent : IComponent;
[Core] public sealed class KilledByComponent : IComponent { public CoreEntityId InstigatorId; }
/// <summary>
/// Does not cap HealthComponent; code that heals must do so.
/// </summary>
[Core, GenerateStateListener] public sealed class MaxHealthComponent : IComponent { public float Value; }
[Core] public sealed class MortalComponent : IComponent;
[Core, GenerateStateListener] public sealed class HealthBarComponent : IComponent { public HealthBarDisplayType DisplayType; public Vector2 Offset; }
[Core, GenerateStateListener] public sealed class KnockedoutComponent : IComponent;
