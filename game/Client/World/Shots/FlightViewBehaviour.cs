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
    Vector3 position;
    bool hasTransform;

    /// <param name="targetId">The first target.</param>
    /// <param name="onPositionChanged">Also learns whether the target still has a place.</param>
    public TargetProjectileHitPositionListener(CoreEntityId targetId, Action<bool, Vector3> onPositionChanged)
    {
        this.onPositionChanged = onPositionChanged;
        ChangeTarget(targetId);
    }

    public void ChangeTarget(CoreEntityId targetId)
    {
        (position, hasTransform) = (default, false);
        var handle = ListenerHandles.Take(ref listener);
        handle.ReplaceTransformStateListener(targetId, this);
        handle.ReplaceProjectileHitHeightStateListener(targetId, this);
    }

    public void RemoveListener() => ListenerHandles.Return(ref listener);

    public void TransformChanged(Transform2D newValue) => Report(true, new(newValue.Position.Convert(), position.Z));

    public void TransformRemoved() => Report(false, new(0, 0, position.Z));

    public void ProjectileHitHeightChanged(float newValue) => Report(hasTransform, position with { Z = -newValue });

    public void ProjectileHitHeightRemoved() => Report(hasTransform, position with { Z = 0 });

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
    Vector3? target;
    Vector3 miss;

    /// <summary>
    /// How far the picture has come, from 0 at its entity's place to 1 at the target. While that is unknown, the
    /// picture stays where it is.
    /// </summary>
    protected abstract float? Progress { get; }

    protected float DistanceToTarget => target is { } aim ? (aim - source).AsVector2().Length() : 0;

    public void TransformChanged(Transform2D newValue) => MoveSource(new(newValue.Position.Convert(), source.Z));

    public void TransformRemoved() { }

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

    protected void ShowSkillOf(CoreEntityId shooter) =>
        isSkilledViews.Value =
            DioramaContexts.SharedInstance.Contexts.core.TryGetEntityWithId(shooter) is { IsSurvivorSkillActive: true };

    protected void StopFollowing() => follower?.RemoveListener();

    protected virtual void OnTargetMoved() { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        base.InitializeListener(identifier, listener);
        var dice = EngineRandom.Shared;
        miss = new(Directions.FromDegrees(360 * dice.NextSingle()) * MathF.Sqrt(dice.NextSingle()) * spread / 100, 0);
        source = new(0, 0, -muzzleHeight);
        listener.ReplaceTransformStateListener(identifier, this);
        listener.ReplaceHeightStateListener(identifier, this);
        listener.ReplaceSimulationTimeScaleContextStateListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        StopFollowing();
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
        OnTargetMoved();
        Place();
    }

    void Place()
    {
        var aim = target + miss ?? source;
        if (Progress is { } share)
            positionViews.Value = Vector3.Lerp(source, aim, Math.Clamp(share, 0, 1));
        projectileDirectionViews.Value = (aim - source).AsVector2();
    }
}
