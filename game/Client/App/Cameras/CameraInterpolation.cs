using Numerics = System.Numerics;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Glides the camera on its object to a place, to a zoom or after an entity. It is enabled while it does.</summary>
public sealed class CameraInterpolation : DioramaBehaviour
{
    const float ZoomReached = 0.03f;
    const float PlaceReached = 0.5f;
    const float EntityReached = 0.25f;
    const float CounterMovement = 0.2f;

    Numerics.Vector3? target;
    CoreEntityId? followed;
    float targetZoom;
    float positionSmoothing;
    float zoomSmoothing;
    bool cancelsOnCounterMovement;
    Action? completed;

    Numerics.Vector3 velocity;
    float zoomVelocity;
    Numerics.Vector3 lastGoal;
    float lastDistance;
    float lastZoomGap;

    TouchCamera Controller => field ??= Get<TouchCamera>() ?? SceneObject.Add<TouchCamera>();

    public bool IsCurrentlyLerping() => Enabled;

    public void LerpTo(
        Numerics.Vector3 targetPosition,
        Action? complete,
        bool cancelOnCounterMovement,
        float smoothDamp
    ) =>
        LerpWithOrthographicSize(
            targetPosition,
            Controller.Zoom,
            complete,
            cancelOnCounterMovement,
            smoothDamp,
            zoomSmoothing
        );

    public void LerpTo(Transform target, Action? complete, bool cancelOnCounterMovement, float smoothDamp) =>
        LerpTo(target.Position, complete, cancelOnCounterMovement, smoothDamp);

    /// <summary>Glides to a target, while the camera keeps its own depth.</summary>
    public void LerpTo2D(Transform target, Action? complete, bool cancelOnCounterMovement, float smoothDamp) =>
        LerpTo(target.Position with { Z = Transform.Position.Z }, complete, cancelOnCounterMovement, smoothDamp);

    public void LerpWithOrthographicSize(
        Numerics.Vector3 targetPosition,
        float orthographicTarget,
        Action? complete,
        bool cancelOnCounterMovement,
        float positionSmoothDamp,
        float sizeSmoothDamp
    )
    {
        LerpToOrthographicSize(orthographicTarget, complete, cancelOnCounterMovement, sizeSmoothDamp);
        (target, positionSmoothing) = (targetPosition, positionSmoothDamp);
    }

    public void LerpToOrthographicSize(
        float orthographicTarget,
        Action? complete,
        bool cancelOnCounterMovement,
        float sizeSmoothDamp
    )
    {
        // A zoom or a place that the controller doesn't allow would never be reached.
        targetZoom = Math.Clamp(orthographicTarget, Controller.MinZoom, Controller.MaxZoom);
        (target, followed, zoomSmoothing) = (null, null, sizeSmoothDamp);
        (completed, cancelsOnCounterMovement) = (complete, cancelOnCounterMovement);
        lastDistance = lastZoomGap = float.MaxValue;
        Controller.StopMovement();
        Enabled = true;
    }

    public void LerpToEntity(
        CoreEntityId entityId,
        float orthographicTarget,
        Action? complete,
        bool cancelOnCounterMovement,
        float positionSmoothDamp,
        float sizeSmoothDamp
    )
    {
        LerpWithOrthographicSize(
            Transform.Position,
            orthographicTarget,
            complete,
            cancelOnCounterMovement,
            positionSmoothDamp,
            sizeSmoothDamp
        );
        followed = entityId;
    }

    protected override void OnLateUpdate()
    {
        if (followed is { } id)
        {
            if (PlaceOf(id) is not { } place)
            {
                End();
                return;
            }
            if (target is not null)
                target = place;
        }

        var goal = target is { } wanted ? Controller.Clamp(wanted) : Transform.Position;
        var distance = Numerics.Vector3.Distance(Transform.Position, goal);
        var zoomGap = Math.Abs(Controller.Zoom - targetZoom);

        // Zooming changes how far the camera may go, and so moves the goal. The distance is therefore measured to the
        // goal of the last frame.
        var isOpposed =
            Numerics.Vector3.Distance(Transform.Position, lastGoal) - CounterMovement > lastDistance
            || zoomGap > lastZoomGap;
        var hasArrived =
            followed is null || target is null
                ? zoomGap < ZoomReached && distance < PlaceReached
                : lastDistance < EntityReached;
        if (hasArrived || (cancelsOnCounterMovement && isOpposed))
        {
            // The evening remembers the zoom for the next morning, so what is left of the way would add up each night.
            if (zoomGap < ZoomReached)
                Controller.Zoom = targetZoom;
            End();
            return;
        }

        if (target is not null)
            Transform.Position = Spring.Step(Transform.Position, goal, ref velocity, positionSmoothing, Time.Delta);
        Controller.Zoom = Spring.Step(Controller.Zoom, targetZoom, ref zoomVelocity, zoomSmoothing, Time.Delta);
        (lastGoal, lastDistance) = (goal, Numerics.Vector3.Distance(Transform.Position, goal));
        lastZoomGap = Math.Abs(Controller.Zoom - targetZoom);
    }

    Numerics.Vector3? PlaceOf(CoreEntityId id)
    {
        if (DioramaContexts.SharedInstance.Contexts.core.TryGetEntityWithId(id) is not { } entity)
            return null;
        if (!entity.HasViewPosition && !entity.HasTransform)
            return null;

        // Only an entity that moves has a view position.
        var cell = entity.HasViewPosition ? entity.ViewPosition.Value : entity.Transform.Value.Position;
        return EntityServices.GetWorldPositionForGameBoardPosition(cell, 0).Convert() with { Z = Transform.Position.Z };
    }

    // The callback comes last, so that it may start the next glide.
    void End()
    {
        (Enabled, target, followed) = (false, null, null);
        completed?.Invoke();
    }
}
