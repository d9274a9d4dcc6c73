/*
 * Moves a shot by simulation time. ProjectileChanged starts the clock and takes the speed, a
 * target report turns distance and speed into flightSeconds through OnTargetMoved, and the base
 * class places the picture by Progress.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ProjectileViewBehaviour : FlightViewBehaviour, IProjectileStateListener, ITargetStateListener
{
    const float LeastSpeed = 0.01f;

    float speed;
    float startedAt;
    float flightSeconds;

    protected override float? Progress => flightSeconds > 0 ? (Now - startedAt) / flightSeconds : 0;

    static float Now =>
        DioramaContexts.SharedInstance.Input is { HasSimulationTime: true } input ? input.SimulationTime.Value : 0;

    public void ProjectileChanged(
        ProjectileInfo newProjectileInfo,
        float newRange,
        float newEffectAngle,
        bool newSnipeTarget,
        DamageTargetType newPossibleTargets,
        CoreEntityId newInstigatorEntityId,
        CoreEntityId newWeaponId
    )
    {
        // While the shot is active, further changes keep its start time, speed and skill;
        // ProjectileRemoved lets the next change start anew.
        if (!ProjectileActiveViews.Value)
        {
            (startedAt, speed, flightSeconds) = (Now, newProjectileInfo.projectileSpeed, 0);
            ShowSkillOf(newInstigatorEntityId);
        }
        ProjectileActiveViews.Value = true;
    }

    public void ProjectileRemoved() => ProjectileActiveViews.Value = false;

    public void TargetChanged(CoreEntityId newEntityId) => Follow(newEntityId);

    public void TargetRemoved() => StopFollowing();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceProjectileStateListener(identifier, this);
        listener.ReplaceTargetStateListener(identifier, this);
    }

    /// <summary>
    /// Distance 5 at speed 10 gives half a second. Speeds under LeastSpeed give 0, which keeps the
    /// picture at its source.
    /// </summary>
    protected override void OnTargetMoved() =>
        flightSeconds = Math.Abs(speed) < LeastSpeed ? 0 : Math.Max(DistanceToTarget / speed, float.Epsilon);
}
