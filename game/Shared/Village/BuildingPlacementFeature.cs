/*
 * Keeps the flags of buildings in step with being lifted and with the day. A lifted building is
 * marked while it doesn't fit, and losing Lifted clears that mark. DayGridMovable says that a
 * building may be moved by day, and GridMovable says that it can be moved now: the start of a day
 * sets it, the end clears it, and a change of the permission during the day is copied over.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(MoveBuildingsDropPositionGroupSystem),
    typeof(RemoveInvalidDropPositionForUnliftedEntitiesSystem),
    typeof(AddBuildingHighlightOnLiftedBuilding),
    typeof(MakeDayGridMovableComponentsGridMovableOnDayStartSystem),
    typeof(MakeDayGridMovableComponentsUnmovableOnDayEndSystem),
    typeof(ChangeGridMovableToDayGridMovableOnDayGridMovableChangedSystem)
)]
public sealed partial class BuildingPlacementFeature : Feature;

sealed class MoveBuildingsDropPositionGroupSystem(CoreContext core, BuildingGround ground)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Lifted, CoreMatcher.Transform, CoreMatcher.GridSize))
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // Without a rigid body the mark is left as it is, not cleared.
        if (building.IsRigidBody)
            building.IsAtInvalidDropPosition = !ground.Fits(building);
    }
}

sealed class RemoveInvalidDropPositionForUnliftedEntitiesSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.Lifted)
{
    protected override void ExecuteOnEach(CoreEntity building) => building.IsAtInvalidDropPosition = false;
}

sealed class AddBuildingHighlightOnLiftedBuilding(CoreContext core) : ChangedSystem(core, CoreMatcher.Lifted)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // A prototype has no BuildingTemplate and gets its highlight from its factory, so it is
        // passed over here.
        if (building.HasBuildingTemplate)
            building.IsHighlightBuilding = building.IsLifted;
    }
}

sealed class MakeDayGridMovableComponentsGridMovableOnDayStartSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.Day)
{
    readonly IGroup<CoreEntity> movableByDay = core.GetGroup(CoreMatcher.DayGridMovable);

    protected override void ExecuteOnEach(CoreEntity day)
    {
        foreach (var building in movableByDay)
            building.IsGridMovable = true;
    }
}

sealed class MakeDayGridMovableComponentsUnmovableOnDayEndSystem(CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Day.Removed()))
{
    readonly IGroup<CoreEntity> movableByDay = core.GetGroup(CoreMatcher.DayGridMovable);

    protected override void ExecuteOnce()
    {
        // The collector only tells that Day was removed at some point. If a new day has begun
        // since, the buildings must stay movable.
        if (core.IsDay)
            return;

        foreach (var building in movableByDay)
            building.IsGridMovable = false;
    }
}

sealed class ChangeGridMovableToDayGridMovableOnDayGridMovableChangedSystem(CoreContext core)
    : ChangedSystem(core, CoreMatcher.DayGridMovable)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // Outside the day nothing is copied, as the next day start goes through the group anyway.
        if (Core.IsDay)
            building.IsGridMovable = building.IsDayGridMovable;
    }
}
