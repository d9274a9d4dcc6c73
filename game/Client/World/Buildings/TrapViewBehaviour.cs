namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A trap that shows whether it still works tonight, and whether a click sets it off.</summary>
public sealed class TrapViewBehaviour : BuildingViewBehaviour
{
    /// <summary>Whether the trap has gone off for the last time tonight.</summary>
    public BoolViews isSpentViews = new();

    /// <summary>Whether a click sets the trap off now.</summary>
    public BoolViews awaitsClickViews = new();

    /// <summary>
    /// How much of the wait for the next click is over, from 0 to 1. It stays 0 by day, and for traps without a click.
    /// </summary>
    public FloatViews chargeViews = new();

    protected override void OnUpdate()
    {
        if (Entity is not { IsEffectTrigger: true } trap)
            return;

        isSpentViews.Value = trap is { HasTriggerableAmount: true, TriggerableAmount.Value: < 1 };
        chargeViews.Value = Core.IsNightSpawningStart && trap.IsTriggerableByInput ? ChargeOf(trap) : 0;
        awaitsClickViews.Value = chargeViews.Value >= 1;
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        FanOuts.Clear(isSpentViews, awaitsClickViews);
        chargeViews.Clear();
    }

    static float ChargeOf(CoreEntity trap) =>
        trap.IsEffectTriggerReady ? 1
        : trap is { HasEffectTriggerEndTick: true, EffectTriggerCooldown.Value: > 0 and var cooldown }
            ? Math.Clamp(1 - (trap.EffectTriggerEndTick.Value - Core.Tick.CurrentTick) / (float)cooldown, 0, 0.99f)
        : 0;
}
