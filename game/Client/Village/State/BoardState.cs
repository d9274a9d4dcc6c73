/*
 * Derives state for the village view from menus, selection and the board: whether the world canvas
 * is locked or hidden, where the board's corners lie, and whether fog is shown. The systems don't
 * call each other. They react to entity changes and write flags or bounds to the UI context, and
 * an open base editor affects both canvas and fog.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        LockWorldUICanvasSystem
        HideWorldUICanvasSystem
        """
)]
public sealed partial class CanvasUIFeature : Feature;

public sealed class LockWorldUICanvasSystem(UIContext ui)
    : ChangeSystem(
        ui.CreateCollector(
            UIMatcher.WorldUICanvas.Added(),
            UIMatcher.MenuGetsLoaded.AddedOrRemoved(),
            UIMatcher.BaseEditorMenu.AddedOrRemoved(),
            UIMatcher.InSurvivorMovementMode.AddedOrRemoved()
        )
    )
{
    /// <summary>
    /// Survivor movement lifts the editor's lock but not that of a loading menu. Without a canvas
    /// nothing is assigned, and the trigger on its arrival catches up.
    /// </summary>
    protected override void ExecuteOnce() =>
        ui.WorldUICanvasEntity?.IsCanvasLocked =
            ui.IsMenuGetsLoaded || (ui.IsBaseEditorMenu && !ui.IsInSurvivorMovementMode);
}

public sealed class HideWorldUICanvasSystem(UIContext ui)
    : ChangeSystem(ui.CreateCollector(UIMatcher.WorldUICanvas.Added(), UIMatcher.BaseEditorMenu.AddedOrRemoved()))
{
    protected override void ExecuteOnce() => ui.WorldUICanvasEntity?.IsHideCanvas = ui.IsBaseEditorMenu;
}

[Children("CalculateGameBoardBoundsSystem")]
public sealed partial class GameBoardUIFeature : Feature;

public sealed class CalculateGameBoardBoundsSystem(
    CoreContext core,
    UIContext ui,
    IGameBoardTransformService transforms
) : AddedSystem(core, CoreMatcher.GameBoard)
{
    protected override void ExecuteOnEach(CoreEntity board)
    {
        var size = board.GameBoard.GridSize;
        // The order is far corner, x edge, origin, y edge. A 40 by 30 grid passes (40, 30), (40,
        // 0), (0, 0) and (0, 30).
        ui.ReplaceGameBoardWorldPositionBounds(
            Corner(size.x, size.y),
            Corner(size.x, 0),
            Corner(0, 0),
            Corner(0, size.y)
        );

        Vector2 Corner(int x, int y)
        {
            var world = transforms.CellCoordinatesToWorldPosition(new(x, y), 0, board.GameBoard.Transform);
            return new(world.X, world.Y);
        }
    }
}

/// <summary>By day the fog shows what is lit while the player looks at a building site.</summary>
[Children(
    """
        HideFogOfWarOnBuildingDeselectionSystem
        ShowFogOfWarOnBuildingSelectionSystem
        """
)]
public sealed partial class FogOfWarFeature : Feature;

public sealed class HideFogOfWarOnBuildingDeselectionSystem(CoreContext core, UIContext ui)
    : CoreReactiveSystem(core, CoreMatcher.Selected, GroupEvent.Removed)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        // The entity may have been selected again since the event, so its present state is
        // checked. At night and in the editor the fog is left as it is.
        if (Core.IsDay && !entity.IsSelected && !ui.IsBaseEditorMenu)
            ui.IsFogOfWar = false;
    }
}

public sealed class ShowFogOfWarOnBuildingSelectionSystem(CoreContext core, UIContext ui)
    : AddedSystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.Selected)
            .AnyOf(CoreMatcher.Ruin, CoreMatcher.BuildingPrototype, CoreMatcher.Construction)
    )
{
    /// <summary>
    /// The OR can only switch the fog on. Switching it off is left to the deselection system.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity site) => ui.IsFogOfWar |= Core.IsDay && !ui.IsBaseEditorMenu;
}
