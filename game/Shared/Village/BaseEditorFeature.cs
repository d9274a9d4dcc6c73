/*
 * Carries out the base editor's commands, which collect buildings into the bar or put them back
 * where a given layout has them. The three collecting systems differ only in IsMeant, which picks
 * the buildings, while CollectSystem walks all buildings and strips the chosen ones of their place
 * on the board. ResetBuildingsPositionSystem does the reverse and gives back what Collect removed.
 * A building stays an entity throughout, and IsCollectedBuilding tells whether it is in the bar.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(CollectAllBuildingsSystem),
    typeof(CollectBuildingsClassSystem),
    typeof(CollectBuildingSystem),
    typeof(ResetBuildingsPositionSystem)
)]
public sealed partial class BaseEditorFeature : Feature;

sealed class CollectAllBuildingsSystem(
    CommandContext commands,
    CoreContext core,
    BuildingGround ground,
    IPhysicsService physics
) : CollectSystem(commands, CommandMatcher.CollectAllBuildingsCommand, core, ground, physics)
{
    protected override bool IsMeant(CommandEntity command, CoreEntity building) => Collectable.Matches(building);
}

sealed class CollectBuildingsClassSystem(
    CommandContext commands,
    CoreContext core,
    BuildingGround ground,
    IPhysicsService physics
) : CollectSystem(commands, CommandMatcher.CollectBuildingsClassCommand, core, ground, physics)
{
    /// <summary>
    /// Narrows the shared filter to one building class, so locked buildings of that class stay on
    /// the board.
    /// </summary>
    protected override bool IsMeant(CommandEntity command, CoreEntity building) =>
        Collectable.Matches(building)
        && building.BuildingTemplate.BuildingClass == command.CollectBuildingsClassCommand.TargetBuildingClass;
}

sealed class CollectBuildingSystem(
    CommandContext commands,
    CoreContext core,
    BuildingGround ground,
    IPhysicsService physics,
    ILog log
) : CollectSystem(commands, CommandMatcher.CollectBuildingCommand, core, ground, physics)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var id = command.CollectBuildingCommand.TargetBuildingId;
        // The lookup only checks that the building exists. An unknown id goes to the log and ends
        // here, where the loop in the base class would match nothing and say nothing.
        if (log.Require(command, Core.TryGetEntityWithBuildingTemplate(id)) is not null)
            base.ExecuteOnEach(command);
    }

    protected override bool IsMeant(CommandEntity command, CoreEntity building) =>
        building.BuildingTemplate.BuildingId == command.CollectBuildingCommand.TargetBuildingId;
}

/// <summary>Takes buildings off the board and into the base editor's bar.</summary>
abstract class CollectSystem(
    CommandContext commands,
    IMatcher<CommandEntity> matcher,
    CoreContext core,
    BuildingGround ground,
    IPhysicsService physics
) : CommandSystem(commands, matcher)
{
    /// <summary>
    /// Shared by the two bulk commands. It leaves out environment buildings, those already in the
    /// bar, the main target and whatever is locked to the grid.
    /// </summary>
    protected static readonly IMatcher<CoreEntity> Collectable = CoreMatcher
        .AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.PlayerBuildingGroup)
        .NoneOf(CoreMatcher.CollectedBuilding, CoreMatcher.MainTarget, CoreMatcher.GridLocked);

    readonly IGroup<CoreEntity> buildings = core.GetGroup(CoreMatcher.BuildingTemplate);

    protected CoreContext Core => core;

    protected abstract bool IsMeant(CommandEntity command, CoreEntity building);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Collect doesn't remove BuildingTemplate, so a building stays in this group while the
        // loop runs.
        foreach (var building in buildings)
        {
            if (IsMeant(command, building))
                Collect(building);
        }
    }

    void Collect(CoreEntity building)
    {
        // Physics gets the building while its transform, input collider and grid position are
        // still there. Further down it would get one without them.
        physics.PrepareForDestroy(core, building);
        // The checks here and below are needed because a building can arrive without these
        // components. Collecting by id doesn't leave out one that is already in the bar.
        if (building.HasResource)
            building.RemoveResource();
        if (building.HasTransform)
            building.RemoveTransform();
        if (building.HasLocalTransform)
            building.RemoveLocalTransform();
        if (building.HasLocalInputCollider)
            building.RemoveLocalInputCollider();
        if (building.HasGridPosition)
            building.RemoveGridPosition();
        if (building.HasBuildingStateBeforeRotation)
            building.RemoveBuildingStateBeforeRotation();
        ground.Lift(building);
        // Buildings lie unrotated in the bar. Restore takes the rotation from the saved state, not
        // from the building.
        ground.SetRotated(building, false);
        building.IsSelected = false;
        // The mark speaks of a position that the building no longer has.
        building.IsAtInvalidDropPosition = false;
        building.IsCollectedBuilding = true;
    }
}

sealed class ResetBuildingsPositionSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    BuildingGround ground,
    IPhysicsService physics
) : CommandSystem(commands, CommandMatcher.ResetBuildingsCommand)
{
    readonly IGroup<CoreEntity> buildings = core.GetGroup(CoreMatcher.BuildingTemplate);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var states = command.ResetBuildingsCommand.BuildingPositions;
        foreach (var building in buildings)
        {
            // A building that the command's layout doesn't name keeps its present state, whether
            // on the board or in the bar.
            if (states.TryGetValue(building.BuildingTemplate.BuildingId, out var state))
                Restore(building, state);
        }
    }

    void Restore(CoreEntity building, BuildingState state)
    {
        // Rotation goes first, because the transform is made from GridSize, whose sides are
        // swapped in a rotated building.
        ground.SetRotated(building, state.Rotated);
        // GetTransform knows only position and size, so the mirroring has to be added from the
        // saved rotation.
        var transform = BuildingTemplates.GetTransform(state.Position, building.GridSize.Value) with
        {
            IsIsoMirrored = state.Rotated,
        };
        physics.ReplaceGridPosition(core, building, state.Position, transform);

        var template = meta.GetTemplateOf(building);
        // A building that was merely moved still has its collider and look, and only one that was
        // collected needs them back.
        if (!building.HasLocalInputCollider)
            BuildingTemplates.SetInputCollider(building, template);
        // A building still under construction gets its construction look back, not the finished
        // one.
        if (!building.HasResource)
            building.SetLook(building.HasConstruction ? template.view.constructionResource : template.view.resource);
        if (building.HasBuildingStateBeforeRotation)
            building.RemoveBuildingStateBeforeRotation();
        // Comes after the grid position is set, so the building is put down at its restored place.
        if (building.IsLifted)
            ground.PutDown(building);
        building.IsCollectedBuilding = false;
    }
}
