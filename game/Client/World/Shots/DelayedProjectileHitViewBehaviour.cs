/*
 * Draws a shot whose progress is counted in simulation ticks, from a start tick to an end tick.
 * DelayedProjectileHitChanged stores the ticks, then follows the target and turns the views on;
 * the base class reads Progress whenever it places the picture. Removal stops the following and
 * turns the active flag off.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A shot whose hit lands some ticks later.</summary>
public sealed class DelayedProjectileHitViewBehaviour : FlightViewBehaviour, IDelayedProjectileHitStateListener
{
    int startTick;
    int endTick;

    protected override float? Progress
    {
        // With start 100, end 110, current tick 104 and half a tick elapsed, this gives 4.5 / 10 =
        // 0.45. Equal ticks divide by 1, not 0.
        get
        {
            var (core, input) = (DioramaContexts.SharedInstance.Contexts.core, DioramaContexts.SharedInstance.Input);
            var betweenTicks = input.HasTimePerTick ? input.RemainingSimulationTime.Value / input.TimePerTick.Value : 0;
            return core.HasTick
                ? (core.Tick.CurrentTick - startTick + betweenTicks) / Math.Max(1, endTick - startTick)
                : null;
        }
    }

    public void DelayedProjectileHitChanged(
        ProjectileInfo newProjectileInfo,
        int newStartTick,
        int newEndTick,
        CoreEntityId newTargetEntityId,
        CoreEntityId newInstigatorEntityId,
        DamageTargetType newPossibleTargets
    )
    {
        (startTick, endTick) = (newStartTick, newEndTick);
        Follow(newTargetEntityId);
        ShowSkillOf(newInstigatorEntityId);
        ProjectileActiveViews.Value = true;
    }

    public void DelayedProjectileHitRemoved()
    {
        StopFollowing();
        ProjectileActiveViews.Value = false;
    }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceDelayedProjectileHitStateListener(identifier, this);
    }
}
