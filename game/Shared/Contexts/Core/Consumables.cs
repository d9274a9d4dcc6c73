/*
 * Describes consumables, their slots, amounts and purchase costs in the Core context. Type,
 * amount, maximum and slot are separate components, so one can change without rewriting the rest.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, GenerateStateListener] public sealed class ConsumableAmountComponent : IComponent { public int Value; }

/// <summary>
/// Damage comes in two parts, initial and per tick, each with its own target type, so the two can
/// hit different kinds of target.
/// </summary>
[Core, GenerateStateListener]
public sealed class ConsumableComponent : IComponent
{
    [PrimaryEntityIndex] public ConsumableClass ConsumableType;
    public TemplateId FirstConsumableTemplateId;
    public PriorityType BaitPriorityType;
    public int Cooldown;
    public int Duration;
    public float InitialDamage;
    public DamageTargetType InitialDamageTargetType;
    public float Radius;
    public float TickDamage;
    public DamageTargetType TickDamageTargetType;
    public int TickInterval;
    public TemplateId ProjectileTemplateId;
    public string ResourcePath;
    public bool CanDamageFlying;
    public int Level;
}

[Core, GenerateStateListener]
public sealed class ConsumableEquippedInSlotComponent : IComponent { [PrimaryEntityIndex, GenerateTargetListener] public CoreEntityId Value; }
/// <summary>
/// Nothing ties this to ConsumableAmountComponent; code that raises the amount must apply the limit
/// itself.
/// </summary>
[Core, GenerateStateListener] public sealed class ConsumableMaxAmountComponent : IComponent { public int Value; }
[Core] public sealed class ConsumableNightPurchaseCostsComponent : IComponent { public Costs Value; }
[Core, GenerateStateListener] public sealed class ConsumableSlotComponent : IComponent { [PrimaryEntityIndex] public ConsumableSlotId Value; }
[Core, ContextComponent] public sealed class ConsumableSlotsIndexComponent : IComponent { public int Value; }
/// <summary>
/// Keyed by template, while ConsumableComponent is keyed by ConsumableClass, which gives two
/// separate lookups.
/// </summary>
[Core, GenerateStateListener] public sealed class ConsumableTemplateComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; }
