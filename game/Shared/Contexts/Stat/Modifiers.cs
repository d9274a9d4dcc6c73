/*
 * Carries the numbers behind stats: a modifier is an entity of its own that points at its stat
 * through an indexed target, so one stat can have many.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Stat] public sealed class PriorityIndexComponent : IComponent { [PrimaryEntityIndex] public int value; }
[Stat] public sealed class StatBaseComponent : IComponent { public float value; }
[Stat] public sealed class StatComponent : IComponent { public float value; }
[Stat] public sealed class StatModifierComponent : IComponent { [EntityIndex] public StatEntityId target; public StatModifierType type; public float value; }
[Stat] public sealed class StatModifierDirtyComponent : IComponent;
