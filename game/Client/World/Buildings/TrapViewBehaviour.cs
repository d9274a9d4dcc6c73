namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A trap that shows whether it still works tonight, and whether a click sets it off.</summary>
public sealed class TrapViewBehaviour : BuildingViewBehaviour
{
    const float SignRadius = 0.5f;

    /// <summary>Whether the trap has gone off for the last time tonight.</summary>
    public BoolViews isSpentViews = new();

    /// <summary>Whether a click sets the trap off now.</summary>
    public BoolViews awaitsClickViews = new();

    /// <summary>
    /// How much of the wait for the next click is over, from 0 to 1. It stays 0 by day, and for traps without a click.
    /// </summary>
    public FloatViews chargeViews = new();

    public SpriteRenderer sign = null!;
    BuildingPictures? shownAmong;

    public bool HasSignAt(System.Numerics.Vector3 point) =>
        System.Numerics.Vector3.Distance(point, sign.Transform.Position) <= SignRadius;

    protected override void OnEnable()
    {
        base.OnEnable();
        (shownAmong = Singletons.Client?.BuildingPictures)?.Add(this);
    }

    protected override void OnDisable()
    {
        shownAmong?.Remove(this);
        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        if (Entity is not { IsEffectTrigger: true } trap)
            return;

        isSpentViews.Value = trap is { HasTriggerableAmount: true, TriggerableAmount.Value: < 1 };
        awaitsClickViews.Value = Core.IsNightSpawningStart && ClickTraps.Waiting.Matches(trap);
        chargeViews.Value =
            awaitsClickViews.Value ? 1
            : Core.IsNightSpawningStart && trap.IsTriggerableByInput ? ChargeOf(trap)
            : 0;
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        FanOuts.Clear(isSpentViews, awaitsClickViews);
        chargeViews.Clear();
    }

    static float ChargeOf(CoreEntity trap) =>
        trap is { HasEffectTriggerEndTick: true, EffectTriggerCooldown.Value: > 0 and var cooldown }
            ? Math.Clamp(1 - (trap.EffectTriggerEndTick.Value - Core.Tick.CurrentTick) / (float)cooldown, 0, 0.99f)
            : 0;
}
