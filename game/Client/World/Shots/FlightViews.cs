/*
 * Draws shots in flight between the entity that carries them and a target that may move.
 * FlightViewBehaviour keeps the source from its own listener callbacks and the target from a
 * TargetProjectileHitPositionListener, and Place blends the two by the Progress a subclass
 * supplies: elapsed seconds in ProjectileViewBehaviour, ticks in
 * DelayedProjectileHitViewBehaviour. Place runs on source and target reports and also on DoUpdate,
 * since Progress moves on between reports. DelayedEffectResourceView stands apart and only passes
 * on delay ticks and the time scale.
 */
using System.Numerics;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Input;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Follows the point at which an entity is hit: its cell, and the negated height in z.</summary>
public sealed class TargetProjectileHitPositionListener : ITransformStateListener, IProjectileHitHeightStateListener
{
    readonly Action<bool, Vector3> onPositionChanged;
    IListenerHandle? listener;
    /// <summary>
    /// Cell and height come in separate callbacks, so the last known half is kept here and joined
    /// with the new one.
    /// </summary>
    Vector3 position;
    bool hasTransform;

    /// <param name="targetId">The first target.</param>
    /// <param name="onPositionChanged">Also learns whether the target still has a place.</param>
    public TargetProjectileHitPositionListener(CoreEntityId targetId, Action<bool, Vector3> onPositionChanged)
    {
        this.onPositionChanged = onPositionChanged;
        ChangeTarget(targetId);
    }

    /// <summary>
    /// Forgets the former target's cell and height before registering, so that they can't be mixed
    /// into reports about the new one.
    /// </summary>
    public void ChangeTarget(CoreEntityId targetId)
    {
        (position, hasTransform) = (default, false);
        var handle = ListenerHandles.Take(ref listener);
        handle.ReplaceTransformStateListener(targetId, this);
        handle.ReplaceProjectileHitHeightStateListener(targetId, this);
    }

    public void RemoveListener() => ListenerHandles.Return(ref listener);

    /// <summary>
    /// If height 2 comes first, it is reported as (0, 0, -2) without a place; a transform at (3, 4)
    /// then reports (3, 4, -2) with one.
    /// </summary>
    public void TransformChanged(Transform2D newValue) => Report(true, new(newValue.Position.Convert(), position.Z));

    public void TransformRemoved() => Report(false, new(0, 0, position.Z));

    public void ProjectileHitHeightChanged(float newValue) => Report(hasTransform, position with { Z = -newValue });

    public void ProjectileHitHeightRemoved() => Report(hasTransform, position with { Z = 0 });

    /// <summary>
    /// Both fields are assigned while the arguments are evaluated, so they are already up to date
    /// when the callback runs.
    /// </summary>
    void Report(bool isPlaced, Vector3 place) => onPositionChanged(hasTransform = isPlaced, position = place);
}

/// <summary>Something that is drawn on the line from its entity's place to its target.</summary>
public abstract class FlightViewBehaviour
    : CoreEntityStateView,
        IUpdatable,
        ITransformStateListener,
        IHeightStateListener,
        ISimulationTimeScaleContextStateListener
{
    public Vector3Views positionViews = new();
    public FloatViews simulationTimeScaleViews = new();
    public BoolViews ProjectileActiveViews = new();
    public Vector2Views projectileDirectionViews = new();

    /// <summary>Whether the shooter's skill was at work.</summary>
    public BoolViews isSkilledViews = new();

    /// <summary>How far the shot may go wide, in hundredths of a cell.</summary>
    public float spread;

    /// <summary>
    /// How far above its entity the picture sets out. The entity stands at the shooter's feet.
    /// </summary>
    public float muzzleHeight;

    TargetProjectileHitPositionListener? follower;
    Vector3 source;
    /// <summary>
    /// Null until a target with a place has been reported; Place then aims at the source itself.
    /// </summary>
    Vector3? target;
    /// <summary>
    /// Drawn once per initialization and added only in Place, so the shot keeps one offset for its
    /// whole flight and DistanceToTarget ignores it.
    /// </summary>
    Vector3 miss;

    /// <summary>
    /// How far the picture has come, from 0 at its entity's place to 1 at the target. While that is unknown, the
    /// picture stays where it is.
    /// </summary>
    protected abstract float? Progress { get; }

    /// <summary>
    /// Measures along the board only; a difference in height doesn't lengthen the flight.
    /// </summary>
    protected float DistanceToTarget => target is { } aim ? (aim - source).AsVector2().Length() : 0;

    public void TransformChanged(Transform2D newValue) => MoveSource(new(newValue.Position.Convert(), source.Z));

    /// <summary>
    /// The source keeps its last place, so a shot already under way goes on from there.
    /// </summary>
    public void TransformRemoved() { }

    /// <summary>
    /// Up is negative z: height 1.5 with a muzzleHeight of 0.5 gives z = -2.
    /// </summary>
    public void HeightChanged(float newValue) => MoveSource(source with { Z = -newValue - muzzleHeight });

    public void HeightRemoved() => HeightChanged(0);

    public void SimulationTimeScaleChanged(float newValue) => simulationTimeScaleViews.Value = newValue;

    public void SimulationTimeScaleRemoved() => simulationTimeScaleViews.Value = 0;

    public void DoUpdate()
    {
        if (!RawValue.IsEmpty())
            Place();
    }

    protected void Follow(CoreEntityId targetId)
    {
        if (follower is null)
            follower = new(targetId, MoveTarget);
        else
            follower.ChangeTarget(targetId);
    }

    /// <summary>
    /// The pattern also fails on null, so a shooter that can't be found counts as unskilled.
    /// </summary>
    protected void ShowSkillOf(CoreEntityId shooter) =>
        isSkilledViews.Value =
            DioramaContexts.SharedInstance.Contexts.core.TryGetEntityWithId(shooter) is { IsSurvivorSkillActive: true };

    /// <summary>
    /// Leaves the target as it was, so the picture can still finish its flight to the last known
    /// point.
    /// </summary>
    protected void StopFollowing() => follower?.RemoveListener();

    protected virtual void OnTargetMoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        var dice = EngineRandom.Shared;
        // The square root spreads the misses evenly over the disc; without it they would crowd
        // around the centre. With spread 50 and a second draw of 0.25, the shot goes 0.5 * 50 /
        // 100 = 0.25 cells wide.
        miss = new(Directions.FromDegrees(360 * dice.NextSingle()) * MathF.Sqrt(dice.NextSingle()) * spread / 100, 0);
        // Must come before the listeners are registered: TransformChanged keeps the z it finds
        // here, which has to hold the muzzle height even if no height is ever reported.
        source = new(0, 0, -muzzleHeight);
        listener.ReplaceTransformStateListener(identifier, this);
        listener.ReplaceHeightStateListener(identifier, this);
        listener.ReplaceSimulationTimeScaleContextStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        StopFollowing();
        // Otherwise a later initialization would start out aiming at the former target.
        target = null;
        ProjectileActiveViews.Value = false;
        positionViews.Clear();
        projectileDirectionViews.Clear();
    }

    void MoveSource(Vector3 place)
    {
        source = place;
        Place();
    }

    // If the target has gone, the picture flies to its last place.
    void MoveTarget(bool isPlaced, Vector3 place)
    {
        if (!isPlaced)
            return;

        target = place;
        // Has to run before Place, because ProjectileViewBehaviour works out here the flight time
        // that Progress then reads.
        OnTargetMoved();
        Place();
    }

    void Place()
    {
        // The sum binds tighter than ??, so a null target makes the whole sum null and the source
        // is taken. The direction is then zero. It is written even while Progress is null, whereas
        // the position is left alone.
        var aim = target + miss ?? source;
        if (Progress is { } share)
            positionViews.Value = Vector3.Lerp(source, aim, Math.Clamp(share, 0, 1));
        projectileDirectionViews.Value = (aim - source).AsVector2();
    }
}

/// <summary>
/// A shot that flies by simulation time at the speed given by its projectile. The flight time is
/// worked out only when the target is reported, so the speed has to be known by then.
/// </summary>
public sealed class ProjectileViewBehaviour : FlightViewBehaviour, IProjectileStateListener, ITargetStateListener
{
    const float LeastSpeed = 0.01f;

    float speed;
    float startedAt;
    float flightSeconds;

    /// <summary>
    /// Started at 10 with a flight of 2 seconds, the shot is at 0.25 when the time is 10.5. A
    /// flight time of 0 means not yet known or too slow, and holds the picture at its source.
    /// </summary>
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
        // Only the step from inactive to active starts the clock. Later changes to the same
        // projectile must not, or the picture would jump back to its source.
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
    /// Distance 6 at speed 3 takes 2 seconds, counted from startedAt even if the target moves
    /// later. Epsilon keeps a zero distance, or a negative speed, above 0, so that Progress runs
    /// past 1 and is clamped to the target instead of staying at the source.
    /// </summary>
    protected override void OnTargetMoved() =>
        flightSeconds = Math.Abs(speed) < LeastSpeed ? 0 : Math.Max(DistanceToTarget / speed, float.Epsilon);
}

/// <summary>A shot whose hit lands some ticks later.</summary>
public sealed class DelayedProjectileHitViewBehaviour : FlightViewBehaviour, IDelayedProjectileHitStateListener
{
    int startTick;
    int endTick;

    protected override float? Progress
    {
        // Adds the elapsed part of the current tick, so the picture glides instead of stepping.
        // From tick 20 to 24, at tick 21 and a half, it is (1 + 0.5) / 4 = 0.375. Without a tick
        // the result is null and the picture doesn't move.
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
        // The ticks are stored first because a report about the target runs Place, which reads
        // them through Progress.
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

/// <summary>An effect on the board, which may go off after a delay.</summary>
public sealed class DelayedEffectResourceView
    : ResourceView,
        ISimulationTimeScaleContextStateListener,
        IRemainingEffectDelayTicksStateListener
{
    public IntViews remainingTicksViews = new();
    public FloatViews simulationTimeViews = new();

    public void SimulationTimeScaleChanged(float newValue) => simulationTimeViews.Value = newValue;

    /// <summary>
    /// Clears the views, where FlightViewBehaviour writes 0 in the same case.
    /// </summary>
    public void SimulationTimeScaleRemoved() => simulationTimeViews.Clear();

    /// <summary>
    /// The views hold ints, so the remaining ticks have to fit into one.
    /// </summary>
    public void RemainingEffectDelayTicksChanged(long newValue) => remainingTicksViews.Value = (int)newValue;

    public void RemainingEffectDelayTicksRemoved() => remainingTicksViews.Clear();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        listener.ReplaceSimulationTimeScaleContextStateListener(this);
        listener.ReplaceRemainingEffectDelayTicksStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        remainingTicksViews.Clear();
        simulationTimeViews.Clear();
    }
}
