/*
 * Copies the start, movement, end and present place of a touch into world coordinates, using the
 * camera as it stands at that moment. MirrorSystem reacts to a source component, takes the old
 * mirror off, and lets AddMirror write a new one if CanMirror agrees. WorldMirrorSystem supplies
 * the projection and asks for a world start first, so WorldTouchStartSystem must run before the
 * other three or a new touch misses its first mirrors.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

// Each part of a touch is mirrored from pixels into the world, and from there onto the board's cells.

/// <summary>Keeps a mirror in step with its source: it goes with the source, and is made anew when that changes.</summary>
abstract class MirrorSystem(InputContext input, IMatcher<InputEntity> source, int mirror)
    : EntityReactiveSystem<InputEntity, InputContext>(input)
{
    protected sealed override IMatcher<InputEntity> Matcher => source;
    /// <summary>
    /// Removals count too; otherwise a mirror would outlive its source.
    /// </summary>
    protected sealed override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    protected abstract bool CanMirror(InputEntity touch);
    protected abstract void AddMirror(InputEntity touch);

    protected sealed override void ExecuteOnEach(InputEntity touch)
    {
        // AddMirror adds and does not replace, so the old component has to be gone first.
        if (touch.HasComponent(mirror))
            touch.RemoveComponent(mirror);
        if (source.Matches(touch) && CanMirror(touch))
            AddMirror(touch);
    }
}

[Children(
    typeof(WorldTouchStartSystem),
    typeof(WorldTouchDragSystem),
    typeof(WorldTouchEndSystem),
    typeof(WorldTouchSystem)
)]
public sealed partial class WorldTouchInputFeature : Feature;

abstract class WorldMirrorSystem(InputContext input, ICamera camera, IMatcher<InputEntity> source, int mirror)
    : MirrorSystem(input, source, mirror)
{
    protected bool CameraExists => camera.CameraExists;

    protected override bool CanMirror(InputEntity touch) => touch.HasWorldTouchStart && CameraExists;

    protected Vector2 ToWorld(Vector2 pixel) =>
        Maths.ScreenToWorldPoint(
            pixel,
            camera.CameraTransform,
            new(camera.PixelRect.Width, camera.PixelRect.Height),
            camera.OrthographicSize
        );
}

sealed class WorldTouchStartSystem(InputContext input, ICamera camera)
    : WorldMirrorSystem(input, camera, InputMatcher.TouchStart, InputComponentsLookup.WorldTouchStart)
{
    /// <summary>
    /// The inherited rule asks for WorldTouchStart, the very component made here, and would keep it
    /// from ever being made.
    /// </summary>
    protected override bool CanMirror(InputEntity touch) => CameraExists;

    protected override void AddMirror(InputEntity touch) =>
        touch.AddWorldTouchStart(ToWorld(touch.TouchStart.ScreenPosition), touch.TouchStart.Time);
}

sealed class WorldTouchDragSystem(InputContext input, ICamera camera)
    : WorldMirrorSystem(input, camera, InputMatcher.TouchDrag, InputComponentsLookup.WorldTouchDrag)
{
    /// <summary>
    /// A movement is a difference and not a point, so the world place of pixel zero is subtracted
    /// to cancel the camera's own position. If pixel (0, 0) lies at (5, 5) and pixel (20, 0) at (7,
    /// 5), a drag of (20, 0) becomes (2, 0).
    /// </summary>
    protected override void AddMirror(InputEntity touch) =>
        touch.AddWorldTouchDrag(
            ToWorld(touch.TouchDrag.DeltaScreenPosition) - ToWorld(Vector2.Zero),
            touch.TouchDrag.DeltaTime
        );
}

sealed class WorldTouchEndSystem(InputContext input, ICamera camera)
    : WorldMirrorSystem(input, camera, InputMatcher.TouchEnd, InputComponentsLookup.WorldTouchEnd)
{
    protected override void AddMirror(InputEntity touch) =>
        touch.AddWorldTouchEnd(ToWorld(touch.TouchEnd.ScreenPosition), touch.TouchEnd.Time);
}

sealed class WorldTouchSystem(InputContext input, ICamera camera)
    : WorldMirrorSystem(input, camera, InputMatcher.Touch, InputComponentsLookup.WorldTouch)
{
    /// <summary>
    /// Touch is replaced at each report of a held finger, so a resting finger gets a new world
    /// place when the camera moves.
    /// </summary>
    protected override void AddMirror(InputEntity touch) =>
        touch.AddWorldTouch(touch.Touch.FingerId, ToWorld(touch.Touch.ScreenPosition), touch.Touch.Time);
}
