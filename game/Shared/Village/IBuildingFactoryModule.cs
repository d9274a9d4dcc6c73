/*
 * Builds the entity of a saved building out of modules, each of which adds the components for one
 * aspect. Condition picks the modules by the saved job and by whether the building was destroyed,
 * and several can apply: an intact building under upgrade gets the base, the complete building,
 * the repair flag, the upgrade and its spots. They all write to the same entity, so order counts.
 * The base sets the flags that production relies on, and the hitbox must exist before the spots
 * are made.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>One aspect of a building, such as its spots, construction or ruin. The factory asks each in turn.</summary>
public interface IBuildingFactoryModule
{
    /// <summary>
    /// Judges by the saved config alone, never by the entity, so the answer doesn't depend on which
    /// modules ran before.
    /// </summary>
    bool Condition(BuildingConfig buildingConfig);

    void Build(in BuildingOrder order);
}

/// <summary>What every building has, whatever state it is in.</summary>
sealed class BaseBuildingFactoryModule(ICorePowerRatingStatService powerRatings, IPhysicsService physics)
    : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => true;

    public void Build(in BuildingOrder order)
    {
        var (building, config, template) = (order.Entity, order.Config, order.Template);
        var values = template.meta;
        // A rotated building swaps its sides, so 2 by 3 becomes 3 by 2. The grid size and the
        // transform must both use this size, or the building would stand beside the cells it
        // occupies.
        var size = config.rotated ? new Int2(values.size.y, values.size.x) : values.size;

        // The village entity must exist before the first building is made.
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
        BuildingTemplates.SetFullHealth(
            building,
            template,
            order.Bonuses.GetBuildingMaxHealthAppliedWithBonus(order.Meta, template)
        );

        building.IsSelectableAtDay = true;
        building.IsRotated = config.rotated;
        building.AddSelectedLayer(SelectedLayerType.BuildingAndConstruction);
        // AddProduction reads this flag later, so the base has to run before the modules that add
        // production.
        building.IsHarvestable = values.isHarvestable;
        building.IsEnergyHarvestable = values.isEnergyHarvestable;
        BuildingTemplates.SetRealTimeHarvest(building, template);
        BuildingTemplates.SetNextUpgrade(building, template);
        building.IsGridLocked = config.locked;
        building.IsDayGridMovable = values.movable;
        building.IsGridRotatable = values.rotatable;
        BuildingTemplates.SetInputCollider(building, template);
        physics.SetRigidBody(building, isRigidBody: true, isDynamicRigidBody: false);

        // Relies on the group flag set above. A rating of 0 gets no stat.
        if (building.IsPlayerBuildingGroup && values.powerRating > 0)
            powerRatings.CreateStat(order.Stats, building, values.powerRating);
    }
}

/// <summary>A complete building: it blocks, shines, stores, produces and can be destroyed.</summary>
sealed class BuildingBuildingFactoryModule(IPhysicsService physics, ICostFieldCostsService costFieldCosts)
    : IBuildingFactoryModule
{
    /// <summary>
    /// The pattern covers all three cases, so the destroyed check holds for each of them: a
    /// destroyed building under upgrade is a ruin and doesn't come here.
    /// </summary>
    public bool Condition(BuildingConfig config) =>
        !config.IsDestroyed() && config.Job() is null or BuildActionType.Upgrade or BuildActionType.Gather;

    public void Build(in BuildingOrder order)
    {
        var (building, template, core) = (order.Entity, order.Template, order.Core);
        var values = template.meta;

        building.IsMortal = true;
        building.IsGatherableResource = values.isGatherable;
        building.IsBuilding = true;
        BuildingTemplates.SetStorage(building, order.Config.storage);
        // The building itself becomes the target, for those that can be attacked without anyone in
        // their spots.
        if (template.session.attackableWithoutSpots)
            building.AddAimTargetableByUnits(building.id);
        if (values.buildingClass == BuildingClass.MainBuilding)
            core.ReplaceMainTarget(building);

        building.SetLook(template.view.resource);
        building.IsSelectableAtNight = template.session.clickableAtNight;
        // SurvivorSpotsBuildingFactoryModule asks for the hitbox to decide whether spots can be
        // attacked, so this has to be done by then.
        BuildingTemplates.SetHitbox(building, template);

        // Its light would give a hidden trap away to a raider.
        if (!(template.view.hideBuildingFromStrangerPlayer && core.HasRaid))
            BuildingTemplates.SetLightArea(building, template);

        BuildingTemplates.SetCollider(core, building, template, physics);
        order.AddProduction();
        building.AddDamageWeaknessNormal(template.session.dmgModifier);

        if (values.hasTriggerableEffect)
        {
            building.IsEffectTrigger = true;
            building.IsTriggerableInfiniteAmount = values.triggerableEffect.infiniteAmount;
            building.AddTriggerableAmount(values.triggerableEffect.maxAmount);
        }

        var costValues = order.Meta.Balance.GetCostFieldCost();
        // The costs are worked out from the entity, so this stays at the end, once the components
        // above are in place.
        building.ReplacePathfindingCosts(costFieldCosts.GetCostsForEntity(building, costValues));
    }
}

sealed class BuildingComponentsBuildingFactoryModule : IBuildingFactoryModule
{
    /// <summary>
    /// Having no job differs from Build, so it passes. An intact building under repair passes too,
    /// though the complete building module turns it down.
    /// </summary>
    public bool Condition(BuildingConfig config) => !config.IsDestroyed() && config.Job() != BuildActionType.Build;

    public void Build(in BuildingOrder order) => order.Entity.IsRepairable = RuinRules.IsRepairable(order.Template);
}

sealed class GatherableBuildingFactoryModule : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => config.Job() == BuildActionType.Gather;

    public void Build(in BuildingOrder order)
    {
        var (building, action) = (order.Entity, order.Config.buildAction!);

        // The call does the assigning as well as answering, so it must be made exactly once. A job
        // without its survivor is loaded as paused and not dropped.
        building.IsGatherResourcePaused = !order.TryAssignSurvivor();
        building.AddBeingGathered(action.startTime, action.endTime, order.Config.gatherIncome);
        // The time left is taken as saved and isn't worked out from the start and end times.
        building.AddRemainingGatherResourceTime(new GameTime(action.remainingSeconds));
        building.AddExperienceGain(order.Config.experienceGain);
    }
}

/// <summary>A repair runs without a survivor.</summary>
sealed class RepairBuildingFactoryModule : IBuildingFactoryModule
{
    public bool Condition(BuildingConfig config) => config.Job() == BuildActionType.Repair;

    public void Build(in BuildingOrder order)
    {
        var (site, action) = (order.Entity, order.Config.buildAction!);

        // A repair uses the same components as a new construction, and this flag tells the two
        // apart. No pause flag is written, as there is no survivor to wait for.
        site.IsRepair = true;
        site.AddRemainingConstructionTime(new GameTime(action.remainingSeconds));
        site.AddConstruction(action.startTime, action.endTime);
        site.SetLook(order.Template.view.constructionResource);
    }
}

sealed class UpgradeBuildingFactoryModule : IBuildingFactoryModule
{
    /// <summary>
    /// Applies to intact buildings and ruins alike, beside the module that gives either its look.
    /// </summary>
    public bool Condition(BuildingConfig config) => config.Job() == BuildActionType.Upgrade;

    public void Build(in BuildingOrder order)
    {
        var (building, action) = (order.Entity, order.Config.buildAction!);

        building.IsUpgradePaused = !order.TryAssignSurvivor();
        building.AddRemainingUpgradeTime(new GameTime(action.remainingSeconds));
        // The construction look is stored with the upgrade and isn't set on the entity, which
        // keeps the look of the building or ruin.
        building.AddUpgrade(action.startTime, action.endTime, BuildingTemplates.GetConstructionLook(order.Template));
        building.AddExperienceGain(order.Config.experienceGain);
    }
}

sealed class ConstructionBuildingFactoryModule : IBuildingFactoryModule
{
    /// <summary>
    /// Of all the modules just the base goes with this one when nothing was destroyed, so a site
    /// has no hitbox, production or spots yet.
    /// </summary>
    public bool Condition(BuildingConfig config) => config.Job() == BuildActionType.Build;

    public void Build(in BuildingOrder order)
    {
        var (site, action) = (order.Entity, order.Config.buildAction!);

        site.IsConstructionPaused = !order.TryAssignSurvivor();
        site.AddRemainingConstructionTime(new GameTime(action.remainingSeconds));
        site.AddConstruction(action.startTime, action.endTime);
        site.AddExperienceGain(order.Config.experienceGain);
        site.SetLook(order.Template.view.constructionResource);
    }
}

sealed class SurvivorSpotsBuildingFactoryModule(IPhysicsService physics) : IBuildingFactoryModule
{
    /// <summary>
    /// A building being gathered is complete but gets no spots, which is the difference from the
    /// condition of the complete building.
    /// </summary>
    public bool Condition(BuildingConfig config) =>
        !config.IsDestroyed() && config.Job() is null or BuildActionType.Upgrade;

    public void Build(in BuildingOrder order)
    {
        var building = order.Entity;
        var isAttackable = building.HasHitbox || building.HasLocalHitbox;
        // A template without spots counts as an empty list, and no entities are made.
        var spots = order.Template.session.survivorSpots ?? [];

        for (var index = 0; index < spots.Length; index++)
        {
            // The position in the template's list is part of the id, so reordering the list gives
            // existing spots other ids. The third spot of a building has index 2.
            var id = new SurvivorSpotId(index, order.Id);
            BuildingTemplates.SetSpot(order.Core.CreateEntity(), building, id, spots[index], isAttackable, physics);
        }
    }
}

sealed class RuinBuildingFactoryModule : IBuildingFactoryModule
{
    /// <summary>
    /// A destroyed building under repair isn't a ruin but a site, and RepairBuildingFactoryModule
    /// gives it its look.
    /// </summary>
    public bool Condition(BuildingConfig config) =>
        config.IsDestroyed() && config.Job() is null or BuildActionType.Upgrade;

    public void Build(in BuildingOrder order)
    {
        var ruin = order.Entity;
        ruin.IsRuin = true;
        ruin.SetLook(order.Template.view.ruinResource);

        // The ruin keeps the production for the rebuilt building. Otherwise every bad night would cost a field its
        // crop, or make a building ready to harvest.
        if (!order.Core.IsPerishedVillage)
            order.AddProduction();
    }
}

/// <summary>
/// Reads the saved config for the modules above, so that they share one meaning of job, destroyed
/// and production.
/// </summary>
file static class SavedBuilding
{
    /// <summary>
    /// Null stands for no job, and the conditions test for it. The modules that use buildAction
    /// without a check rely on their condition having ruled null out.
    /// </summary>
    public static BuildActionType? Job(this BuildingConfig config) => config.buildAction?.actionType;

    /// <summary>
    /// A destroy time of zero means the building stands.
    /// </summary>
    public static bool IsDestroyed(this BuildingConfig config) => config.destroyTime != GameTime.Zero;

    /// <summary>
    /// The two kinds of production are independent, and a building may have both, one or neither.
    /// </summary>
    public static void AddProduction(this in BuildingOrder order)
    {
        var (building, config) = (order.Entity, order.Config);

        if (building.IsHarvestable)
        {
            // Zero stands for no production yet, which then starts at the current game time.
            // Without a game time it starts at 1, as 0 would again read as never started.
            var start = config.lastProductionTime;
            if (start == GameTime.Zero)
                start = order.Core.HasGameTime ? order.Core.GameTime.Value : new GameTime(1);

            BuildingTemplates.StartGrowing(building, order.Template, start);
            building.AddStoredIncome(config.storedIncome);
        }

        // The component is added even when the time is 0: a building that was never harvested is ready at once.
        if (building.HasRealTimeHarvestable)
            building.AddLastRealTimeHarvestedUtcSeconds(config.lastHarvestedRealTimeUtcSeconds);
    }

    /// <summary>False when the job names nobody, or somebody who already has one.</summary>
    public static bool TryAssignSurvivor(this in BuildingOrder order)
    {
        // Needs a saved action, so it may only be called by modules whose condition asks for a
        // job.
        var id = order.Config.buildAction!.assignedSurvivorId;
        if (id == SurvivorId.Empty || order.Core.TryGetEntityWithAssignedSurvivor(id) is not null)
            return false;

        // From here on the lookup above finds this survivor. If two buildings name survivor 5, the
        // one built first gets him and the other is loaded as paused.
        order.Entity.AddAssignedSurvivor(id);
        return true;
    }
}
