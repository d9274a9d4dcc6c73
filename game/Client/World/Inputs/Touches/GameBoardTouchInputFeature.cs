/*
 * Copies the world parts of a touch into the board's cell coordinates, on the same input entity.
 * Each mirror system names a source and a mirror component, and the MirrorSystem base decides when
 * to drop the old copy and call AddMirror. Copies are made only while there is a board and board
 * touches aren't ignored. When the board is removed, the last system gives the touches that are
 * still open an end, so that systems waiting for one get it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(GameBoardTouchDragSystem),
    typeof(GameBoardTouchEndSystem),
    typeof(GameBoardTouchSystem),
    typeof(GameBoardTouchStartSystem),
    typeof(AddGameBoardTouchEndOnGameboardRemoveSystem)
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
    /// Both conversions below read the board's transform without a check and rely on this one. When
    /// it is false, a change in the source still removes the old mirror, but no new one is made.
    /// </summary>
    protected sealed override bool CanMirror(InputEntity touch) => core.HasGameBoard && !context.IsIgnoreGameBoardTouch;

    protected Vector2 ToCells(Vector2 world) => board.WorldPosition2DToCellCoordinates(world, core.GameBoard.Transform);

    /// <summary>
    /// For differences between two points, such as a drag. They have a length and a direction but
    /// no place on the board, so they don't go through ToCells.
    /// </summary>
    protected Vector2 DirectionToCells(Vector2 world) =>
        board.WorldDirection2DToCellCoordinateDirection(world, core.GameBoard.Transform);
}

sealed class GameBoardTouchDragSystem(InputContext input, CoreContext core, IGameBoardTransformService board)
    : BoardMirrorSystem(input, core, board, InputMatcher.WorldTouchDrag, InputComponentsLookup.GameBoardTouchDrag)
{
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
    /// Touches that have a board position and no end yet. One that has ended is left out, so it
    /// isn't given a second end.
    /// </summary>
    readonly IGroup<InputEntity> open = input.GetGroup(
        InputMatcher.AllOf(InputMatcher.GameBoardTouch).NoneOf(InputMatcher.GameBoardTouchEnd)
    );

    /// <summary>
    /// If a new board is already there when the removal is handled, the touches aren't ended.
    /// </summary>
    protected override bool Filter(CoreEntity entity) => !entity.HasGameBoard;

    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // The last mirrored position and time are used, because without a board there is no
        // transform to convert a newer position with.
        foreach (var touch in open)
            touch.AddGameBoardTouchEnd(touch.GameBoardTouch.GameboardPosition, touch.GameBoardTouch.Time);
    }
}
