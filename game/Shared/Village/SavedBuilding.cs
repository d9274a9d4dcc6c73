/*
 * Reads a building's saved config and puts parts of it on the new entity. Job and IsDestroyed
 * answer questions about the config, while AddProduction and TryAssignSurvivor write to the entity
 * of a BuildingOrder.
 */
namespace Wrenfield.Dunmarrow.DMShared;

static class SavedBuilding
{
    public static BuildActionType? Job(this BuildingConfig config) => config.buildAction?.actionType;

    /// <summary>
    /// A destroy time of zero means the building stands. RuinService passes zero to rebuild and a
    /// game time to leave a ruin.
    /// </summary>
    public static bool IsDestroyed(this BuildingConfig config) => config.destroyTime != GameTime.Zero;

    public static void AddProduction(this in BuildingOrder order)
    {
        var (building, config) = (order.Entity, order.Config);

        if (building.IsHarvestable)
        {
            var start = config.lastProductionTime;
            // Zero means that no start was saved, so growth begins now. Without a clock it begins
            // at 1, which can't be mistaken for that zero.
            if (start == GameTime.Zero)
                start = order.Core.HasGameTime ? order.Core.GameTime.Value : new GameTime(1);

            BuildingTemplates.StartGrowing(building, order.Template, start);
            building.AddStoredIncome(config.storedIncome);
        }

        // Also when it is 0: a building that was never harvested is ready at once.
        if (building.HasRealTimeHarvestable)
            building.AddLastRealTimeHarvestedUtcSeconds(config.lastHarvestedRealTimeUtcSeconds);
    }

    /// <summary>False when the job names nobody, or somebody who already has one.</summary>
    public static bool TryAssignSurvivor(this in BuildingOrder order)
    {
        // The caller must have made sure that the config has a build action.
        var id = order.Config.buildAction!.assignedSurvivorId;
        if (id == SurvivorId.Empty || order.Core.TryGetEntityWithAssignedSurvivor(id) is not null)
            return false;

        order.Entity.AddAssignedSurvivor(id);
        return true;
    }
}
