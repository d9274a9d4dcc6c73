/*
 * Puts on a new building entity the components that don't depend on its job or on whether it is
 * destroyed. BuildingFactory runs this module first, so the later ones find template, level, size,
 * position and health in place. Most values come from the balance template, while position,
 * rotation and lock come from the saved record.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What every building has, whatever state it is in.</summary>
sealed class BaseBuildingFactoryModule(ICorePowerRatingStatService powerRatings, IPhysicsService physics)
    : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => true;

    public void Build(in BuildingOrder order)
    {
        var (building, config, template) = (order.Entity, order.Config, order.Template);
        var values = template.meta;
        // A rotated building swaps its sides: 2 by 3 in the template becomes 3 by 2 on the grid.
        // The transform below is made from the swapped size as well.
        var size = config.rotated ? new Int2(values.size.y, values.size.x) : values.size;

        // The village entity must exist before any building is made.
        building.AddDependency(order.Core.VillageEntity!.id);
        building.AddBuildingTemplate(config.templateId, order.Id, values.buildingClass);
        building.AddLevel(values.level);
        building.AddGridSize(size);
        physics.ReplaceGridPosition(
            order.Core,
            building,
            config.position,
            BuildingTemplates.GetTransform(config.position, size)
        );
        building.IsPlayerBuildingGroup = values.buildingGroup == BuildingGroup.Player;
        building.IsEnvironmentBuildingGroup = values.buildingGroup == BuildingGroup.Environment;
        // Full health is the template's maximum with the current bonuses applied.
        BuildingTemplates.SetFullHealth(
            building,
            template,
            order.Bonuses.GetBuildingMaxHealthAppliedWithBonus(order.Meta, template)
        );

        building.IsSelectableAtDay = true;
        building.IsRotated = config.rotated;
        building.AddSelectedLayer(SelectedLayerType.BuildingAndConstruction);
        building.IsHarvestable = values.isHarvestable;
        building.IsEnergyHarvestable = values.isEnergyHarvestable;
        BuildingTemplates.SetRealTimeHarvest(building, template);
        BuildingTemplates.SetNextUpgrade(building, template);
        building.IsGridLocked = config.locked;
        building.IsDayGridMovable = values.movable;
        building.IsGridRotatable = values.rotatable;
        BuildingTemplates.SetInputCollider(building, template);
        physics.SetRigidBody(building, isRigidBody: true, isDynamicRigidBody: false);

        // Reads the group flag set above, so it can't move ahead of it. Environment buildings, and
        // those rated 0, get no power rating stat.
        if (building.IsPlayerBuildingGroup && values.powerRating > 0)
            powerRatings.CreateStat(order.Stats, building, values.powerRating);
    }
}
