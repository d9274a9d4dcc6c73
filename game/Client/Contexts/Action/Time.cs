/*
 * Declares actions for simulation speed and for skipping time by advert, currency or energy. The
 * popup action holds the target time and a pause action's id; the energy skip carries both again,
 * while the advert and currency skips carry nothing.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action]
public sealed class ChangeCombatSimulationSpeedModifierActionComponent : IComponent { public float TimeScaleModifier; public ModifierType ModifierType; }
[Action] public sealed class BuyTimeSkipEnergyActionComponent : IComponent;
[Action] public sealed class CancelSkipTimeActionComponent : IComponent;

[Action]
public sealed class OpenTimeSkipPopupActionComponent : IComponent
{
    public GameTime TargetGameTime;
    public GameTime PreviousGameTime;
    public SkipToTypes SkipType;
    /// <summary>
    /// Refers to another action entity, so that entity must still exist when the id is resolved.
    /// </summary>
    public ActionEntityId PauseActionEntityId;
}

[Action] public sealed class RechargeTimeSkipEnergyByAdActionComponent : IComponent;
[Action] public sealed class SkipTimeByAdActionComponent : IComponent;
[Action] public sealed class SkipTimeByCurrencyActionComponent : IComponent;
[Action] public sealed class SkipTimeByEnergyActionComponent : IComponent { public GameTime TargetGameTime; public ActionEntityId PauseActionEntityId; }
