/*
 * Adds what a building has only while it stands and works, such as storage, look, hitbox, light,
 * collider and production. BuildingFactory calls Build only if Condition accepts the saved record,
 * and after the base module, so size and position are already set.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A complete building: it blocks, shines, stores, produces and can be destroyed.</summary>
sealed class BuildingBuildingFactoryModule(IPhysicsService physics, ICostFieldCostsService costFieldCosts)
    : IBuildingFactoryModule
{
    /// <summary>
    /// The alternatives belong to the pattern after "is", so the building must be undestroyed and
    /// its job must be none, Upgrade or Gather. One being upgraded therefore still works, while a
    /// destroyed one fails whatever its job.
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
        if (template.session.attackableWithoutSpots)
            building.AddAimTargetableByUnits(building.id);
        // Replace, not Add: if a main target is already set, this building takes over.
        if (values.buildingClass == BuildingClass.MainBuilding)
            core.ReplaceMainTarget(building);

        building.SetLook(template.view.resource);
        building.IsSelectableAtNight = template.session.clickableAtNight;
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

        // Comes last, so the costs are worked out from a building that has all of the components
        // above. What later modules add isn't there yet.
        var costValues = order.Meta.Balance.GetCostFieldCost();
        building.ReplacePathfindingCosts(costFieldCosts.GetCostsForEntity(building, costValues));
    }
}
