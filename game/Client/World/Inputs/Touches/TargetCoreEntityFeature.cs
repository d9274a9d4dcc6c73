using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Inputs;

sealed class TryToAssignNewTouchEventToUISystem(InputContext input, ITouchInput source)
    : TouchSystem(input, InputMatcher.TouchStart)
{
    protected override void ExecuteOnEach(InputEntity touch)
    {
        if (touch.HasTouch && source.IsTouchOverUI(touch.Touch))
            touch.HasTargetUI = touch.IsDragConsumed = true;
    }
}

[Children(
    typeof(TryToAssignNewTouchEventToCoreEntitySystem),
    typeof(TryToAssignNewDragEventToSelectedEntitySystem),
    typeof(TryToAssignNewTouchEventToLootDropEntitySystem)
)]
public sealed partial class TargetCoreEntityFeature : Feature;

/// <summary>Aims a touch that began on the board at something under the finger.</summary>
abstract class AssignTargetSystem(InputContext input, IMatcher<InputEntity> trigger) : TouchSystem(input, trigger)
{
    protected static CoreEntity? FirstUnder(Shape2D finger, IGroup<CoreEntity> candidates)
    {
        foreach (var candidate in candidates)
        {
            if (candidate.HasInputCollider && Shape2D.Overlaps(candidate.InputCollider.InputShape, finger))
                return candidate;
        }
        return null;
    }

    protected abstract CoreEntity? FindTarget(Shape2D finger);

    protected sealed override void ExecuteOnEach(InputEntity touch)
    {
        if (
            touch is { HasGameBoardTouchStart: true, HasTargetUI: false }
            && FindTarget(Shape2D.Circle(touch.GameBoardTouchStart.GameboardPosition, Input.TouchTolerance.Value))
                is { } target
        )
            touch.ReplaceTargetCoreEntity(target.id);
    }
}

/// <summary>
/// Finds what a new touch aims at. The nearest outline wins; of several around the finger, the one with the nearest
/// middle. Among buildings, the one whose picture is touched comes first.
/// </summary>
sealed class TryToAssignNewTouchEventToCoreEntitySystem(
    InputContext input,
    CoreContext core,
    UIContext ui,
    UIStateContext states,
    IQuadTreeReadOnly<CoreEntity> entityBoundsTree,
    BuildingPictures pictures
) : AssignTargetSystem(input, InputMatcher.GameBoardTouchStart)
{
    const float CellsAroundLesson = 3;

    readonly List<CoreEntity> candidates = [];

    protected override CoreEntity? FindTarget(Shape2D finger)
    {
        // The lesson's hand points at a hidden enemy, often in the middle of a crowd. A press beside him means him.
        if (
            ui.HasClickCamoQuestActive
            && core.TryGetEntityWithId(ui.ClickCamoQuestActive.targetCamo) is { HasTransform: true } hidden
            && Vector2.DistanceSquared(hidden.Transform.Value.Position, finger.Offset)
                < CellsAroundLesson * CellsAroundLesson
        )
            return hidden;

        // A tree may stand before the building that the hand points at. A press there means the building.
        if (
            states.ActiveTransitionEntity
                is {
                    HasStateGroup: true,
                    StateGroup: { Type: StateGroupType.SelectableBuilding, GroupObject: BuildingId wanted }
                }
            && core.TryGetEntityWithBuildingTemplate(wanted) is { HasInputCollider: true } building
            && Shape2D.Overlaps(building.InputCollider.InputShape, finger)
        )
            return building;

        // Enemies crowd around a trap that waits for its click. A press there means the trap.
        if (pictures.WaitingTrapAt(finger.Offset) is { } trap)
            return trap;

        candidates.Clear();
        entityBoundsTree.Query(candidates, new Bounds(finger), static entity => entity.HasInputCollider);

        CoreEntity? best = null;
        var bestRank = (Outline: float.MaxValue, Middle: float.MaxValue);
        foreach (var candidate in candidates)
        {
            var shape = candidate.InputCollider.InputShape;
            var rank = (
                Outline: Math.Max(Shape2D.GetSquareDistance(shape, Shape2D.Point(finger.Offset)), 0),
                Middle: Vector2.DistanceSquared(shape.Offset, finger.Offset)
            );
            if (rank.CompareTo(bestRank) < 0 && (rank.Outline == 0 || Shape2D.Overlaps(shape, finger)))
                (best, bestRank) = (candidate, rank);
        }
        return best is { HasGridSize: false } ? best : pictures.Over(finger.Offset) ?? best;
    }
}

sealed class TryToAssignNewDragEventToSelectedEntitySystem(
    InputContext input,
    CoreContext core,
    BuildingPictures pictures
) : AssignTargetSystem(input, InputMatcher.Drag)
{
    readonly IGroup<CoreEntity> selected = core.GetGroup(CoreMatcher.Selected);

    protected override CoreEntity? FindTarget(Shape2D finger) =>
        FirstUnder(finger, selected) ?? pictures.Over(finger.Offset, static entity => entity.IsSelected);
}

sealed class TryToAssignNewTouchEventToLootDropEntitySystem(InputContext input, CoreContext core, UIContext ui)
    : AssignTargetSystem(input, InputMatcher.GameBoardTouchStart)
{
    readonly IGroup<CoreEntity> loot = core.GetGroup(Touching.LyingLoot);

    // The night stands still until the hidden enemy of the lesson is pressed. Loot that lies on him would keep it so.
    protected override CoreEntity? FindTarget(Shape2D finger) =>
        ui.HasClickCamoQuestActive ? null : FirstUnder(finger, loot);
}
