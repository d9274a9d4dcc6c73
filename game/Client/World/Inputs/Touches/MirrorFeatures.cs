/*
 * Keeps copies of a touch's screen data in world and cell coordinates, on the touch's own entity.
 * MirrorSystem holds the shared steps, and its subclasses say when a copy is possible and how it
 * is made. The world systems react to the screen components and the board systems react to the
 * world ones, so a change or removal passes down the chain, and the world step has to come first.
 * The last system closes touches that are still open when the board is removed.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

// Each part of a touch is mirrored from pixels into the world, and from there onto the board's cells.

/// <summary>Keeps a mirror in step with its source: it goes with the source, and is made anew when that changes.</summary>
abstract class MirrorSystem(InputContext input, IMatcher<InputEntity> source, int mirror)
    : EntityReactiveSystem<InputEntity, InputContext>(input)
{
    protected sealed override IMatcher<InputEntity> Matcher => source;
    /// <summary>
    /// Removal has to count as well, or a mirror would outlive its source.
    /// </summary>
    protected sealed override GroupEvent GroupEvent => GroupEvent.AddedOrRemoved;

    protected abstract bool CanMirror(InputEntity touch);
    protected abstract void AddMirror(InputEntity touch);

    protected sealed override void ExecuteOnEach(InputEntity touch)
    {
        // The old mirror goes first in each case, so it can't stay behind when the source is gone
        // or can't be mirrored now, and AddMirror can rely on the component being absent.
        if (touch.HasComponent(mirror))
            touch.RemoveComponent(mirror);
        // The source is checked again because the event may have been its removal. When a drag
        // component goes, its world mirror is removed and not made again, and that removal makes
        // the board mirror go in the same way.
        if (source.Matches(touch) && CanMirror(touch))
            AddMirror(touch);
    }
}

[Children(
    """
        WorldTouchStartSystem
        WorldTouchDragSystem
        WorldTouchEndSystem
        WorldTouchSystem
        """
)]
public sealed partial class WorldTouchInputFeature : Feature;

abstract class WorldMirrorSystem(InputContext input, ICamera camera, IMatcher<InputEntity> source, int mirror)
    : MirrorSystem(input, source, mirror)
{
    protected bool CameraExists => camera.CameraExists;

    /// <summary>
    /// A touch that began without a camera has no world start, so its other parts stay out of the
    /// world too, and with them out of the board. This is why the start system is listed first.
    /// </summary>
    protected override bool CanMirror(InputEntity touch) => touch.HasWorldTouchStart && CameraExists;

    /// <summary>
    /// Reads the camera without a check, so it may be called only after CanMirror has found one.
    /// </summary>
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
    /// The base rule asks for the world start, which is what this system makes, so only the camera
    /// is required here.
    /// </summary>
    protected override bool CanMirror(InputEntity touch) => CameraExists;

    /// <summary>
    /// Uses the camera as it stands when the start appears. Later camera moves don't shift this
    /// point, since only a change of the screen start runs this again.
    /// </summary>
    protected override void AddMirror(InputEntity touch) =>
        touch.AddWorldTouchStart(ToWorld(touch.TouchStart.ScreenPosition), touch.TouchStart.Time);
}

sealed class WorldTouchDragSystem(InputContext input, ICamera camera)
    : WorldMirrorSystem(input, camera, InputMatcher.TouchDrag, InputComponentsLookup.WorldTouchDrag)
{
    /// <summary>
    /// ToWorld converts positions, so the camera's place is part of both results and cancels out in
    /// the subtraction. If pixel zero lies at (10, 4) and the delta converts to (10.5, 4), the drag
    /// is (0.5, 0).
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
    protected override void AddMirror(InputEntity touch) =>
        touch.AddWorldTouch(touch.Touch.FingerId, ToWorld(touch.Touch.ScreenPosition), touch.Touch.Time);
}

[Children(
    """
        GameBoardTouchDragSystem
        GameBoardTouchEndSystem
        GameBoardTouchSystem
        GameBoardTouchStartSystem
        AddGameBoardTouchEndOnGameboardRemoveSystem
        """
)]
public sealed partial class GameBoardTouchInputFeature : Feature;

abstract class BoardMirrorSystem(
    InputContext input,
    CoreContext core,
    IGameBoardTransformService board,
    IMatcher<InputEntity> source,
    int mirror
) : MirrorSystem(input, source, mirror)
{
    /// <summary>
    /// Sealed, so all board mirrors obey the same rule. It also protects the conversions below,
    /// which read the board's transform unchecked.
    /// </summary>
    protected sealed override bool CanMirror(InputEntity touch) => core.HasGameBoard && !context.IsIgnoreGameBoardTouch;

    protected Vector2 ToCells(Vector2 world) => board.WorldPosition2DToCellCoordinates(world, core.GameBoard.Transform);

    protected Vector2 DirectionToCells(Vector2 world) =>
        board.WorldDirection2DToCellCoordinateDirection(world, core.GameBoard.Transform);
}

sealed class GameBoardTouchDragSystem(InputContext input, CoreContext core, IGameBoardTransformService board)
    : BoardMirrorSystem(input, core, board, InputMatcher.WorldTouchDrag, InputComponentsLookup.GameBoardTouchDrag)
{
    /// <summary>
    /// The source is already a difference in world units, so it is converted as a direction and not
    /// as a position. The time passes through unchanged.
    /// </summary>
    protected override void AddMirror(InputEntity touch) =>
        touch.AddGameBoardTouchDrag(
            DirectionToCells(touch.WorldTouchDrag.DeltaWorldPosition),
            touch.WorldTouchDrag.DeltaTime
        );
}

sealed class GameBoardTouchEndSystem(InputContext input, CoreContext core, IGameBoardTransformService board)
    : BoardMirrorSystem(input, core, board, InputMatcher.WorldTouchEnd, InputComponentsLookup.GameBoardTouchEnd)
{
    protected override void AddMirror(InputEntity touch) =>
        touch.AddGameBoardTouchEnd(ToCells(touch.WorldTouchEnd.WorldPosition), touch.WorldTouchEnd.Time);
}

sealed class GameBoardTouchSystem(InputContext input, CoreContext core, IGameBoardTransformService board)
    : BoardMirrorSystem(input, core, board, InputMatcher.WorldTouch, InputComponentsLookup.GameBoardTouch)
{
    protected override void AddMirror(InputEntity touch) =>
        touch.AddGameBoardTouch(
            touch.WorldTouch.FingerId,
            ToCells(touch.WorldTouch.WorldPosition),
            touch.WorldTouch.Time
        );
}

sealed class GameBoardTouchStartSystem(InputContext input, CoreContext core, IGameBoardTransformService board)
    : BoardMirrorSystem(input, core, board, InputMatcher.WorldTouchStart, InputComponentsLookup.GameBoardTouchStart)
{
    protected override void AddMirror(InputEntity touch) =>
        touch.AddGameBoardTouchStart(ToCells(touch.WorldTouchStart.WorldPosition), touch.WorldTouchStart.Time);
}

/// <summary>Ends all touches where they were when the village goes from under them.</summary>
sealed class AddGameBoardTouchEndOnGameboardRemoveSystem(CoreContext core, InputContext input)
    : CoreReactiveSystem(core, CoreMatcher.GameBoard, GroupEvent.Removed)
{
    /// <summary>
    /// The end is excluded so that a touch which already has one isn't given another.
    /// </summary>
    readonly IGroup<InputEntity> open = input.GetGroup(
        InputMatcher.AllOf(InputMatcher.GameBoardTouch).NoneOf(InputMatcher.GameBoardTouchEnd)
    );

    /// <summary>
    /// A board that has been put back before this runs leaves the touches open.
    /// </summary>
    protected override bool Filter(CoreEntity entity) => !entity.HasGameBoard;

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // Nothing can be converted to cells without the board, so the touch ends at its last known
        // cell position and time.
        foreach (var touch in open)
            touch.AddGameBoardTouchEnd(touch.GameBoardTouch.GameboardPosition, touch.GameBoardTouch.Time);
    }
}
