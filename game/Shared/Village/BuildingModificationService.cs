/*
 * Edits a live building entity in place: it starts an upgrade with a survivor, strips the
 * upgrade's components, or gives the building another template. The methods don't call each other.
 * RemoveUpgrade leaves the template alone and ChangeBuilding doesn't call RemoveUpgrade, so the
 * caller has to combine them. The class has no fields; contexts and services come in with each
 * call.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Changes a building in place; each method returns that building.</summary>
public interface IBuildingModificationService
{
    CoreEntity AddUpgrade(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity buildingEntity,
        SurvivorId assignedSurvivorId,
        float experienceGain,
        long buildDurationSeconds,
        IAssignSurvivorService assignSurvivorService
    );

    CoreEntity RemoveUpgrade(CoreContext coreContext, MetaContext metaContext, CoreEntity buildingEntity);

    /// <summary>Swaps the template, such as for the next level, and heals the building.</summary>
    CoreEntity ChangeBuilding(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity buildingEntity,
        TemplateId newBuildingTemplateId,
        IPhysicsService physicsService,
        ICostFieldCostsService costFieldCostsService,
        IBonusesService bonusesService
    );
}

public sealed class BuildingModificationService : IBuildingModificationService
{
    public CoreEntity AddUpgrade(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity buildingEntity,
        SurvivorId assignedSurvivorId,
        float experienceGain,
        long buildDurationSeconds,
        IAssignSurvivorService assignSurvivorService
    )
    {
        // The building must have a NextUpgrade. That level only supplies the look during the work,
        // as the building keeps its current template until ChangeBuilding is called.
        var next = metaContext.GetBuilding(buildingEntity.NextUpgrade.NextBuildingTemplateId);
        var survivor = coreContext.GetEntityWithSurvivor(assignedSurvivorId);
        var now = coreContext.GameTime.Value;
        // At game time 100 a duration of 60 gives an end of 160. The long is narrowed to int, so
        // the duration has to fit in 32 bits.
        var end = new GameTime(now.seconds + (int)buildDurationSeconds);

        buildingEntity.AddUpgrade(now, end, BuildingTemplates.GetConstructionLook(next));
        buildingEntity.ReplaceExperienceGain(experienceGain);
        assignSurvivorService.AssignSurvivorToBuilding(survivor, buildingEntity);
        return buildingEntity;
    }

    public CoreEntity RemoveUpgrade(CoreContext coreContext, MetaContext metaContext, CoreEntity buildingEntity)
    {
        // Unlike the two components below, the upgrade isn't checked for, so the caller must know
        // that there is one. The survivor isn't touched here either.
        buildingEntity.RemoveUpgrade();

        // An upgrade that is rushed in its first tick has no remaining time yet.
        if (buildingEntity.HasRemainingUpgradeTime)
            buildingEntity.RemoveRemainingUpgradeTime();
        if (buildingEntity.HasExperienceGain)
            buildingEntity.RemoveExperienceGain();
        return buildingEntity;
    }

    public CoreEntity ChangeBuilding(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity building,
        TemplateId newBuildingTemplateId,
        IPhysicsService physicsService,
        ICostFieldCostsService costFieldCostsService,
        IBonusesService bonusesService
    )
    {
        var balance = metaContext.Balance;
        var template = balance.GetBuilding(newBuildingTemplateId);
        // Read before the template component is replaced and then written back with it, so the
        // building keeps its id. The spot ids below are built from the same id and therefore still
        // match.
        var id = building.BuildingTemplate.BuildingId;

        building.ReplaceBuildingTemplate(newBuildingTemplateId, id, template.meta.buildingClass);
        building.ReplaceLevel(template.meta.level);
        BuildingTemplates.SetFullHealth(
            building,
            template,
            bonusesService.GetBuildingMaxHealthAppliedWithBonus(metaContext, template)
        );
        BuildingTemplates.SetStorage(building, template.meta.storage);

        // The building becomes its own aim target. When the new template lacks the flag, a target
        // left by the old template has to be taken off.
        if (template.session.attackableWithoutSpots)
            building.ReplaceAimTargetableByUnits(building.id);
        else if (building.HasAimTargetableByUnits)
            building.RemoveAimTargetableByUnits();

        BuildingTemplates.SetNextUpgrade(building, template);
        BuildingTemplates.SetRealTimeHarvest(building, template);
        building.SetLook(template.view.resource);
        BuildingTemplates.SetHitbox(building, template);
        BuildingTemplates.SetLightArea(building, template);
        BuildingTemplates.SetCollider(coreContext, building, template, physicsService);
        BuildingTemplates.SetInputCollider(building, template);
        building.ReplaceDamageWeaknessNormal(template.session.dmgModifier);

        // Spots are kept, so that their survivors stay where they are.
        var spots = template.session.survivorSpots ?? [];
        // A null list counts as empty. Going from two spots to three finds the entities for
        // indexes 0 and 1 and creates one for index 2.
        for (var index = 0; index < spots.Length; index++)
        {
            var spotId = new SurvivorSpotId(index, id);
            var spot = coreContext.TryGetEntityWithSurvivorSpot(spotId) ?? coreContext.CreateEntity();
            BuildingTemplates.SetSpot(spot, building, spotId, spots[index], isAttackable: true, physicsService);
        }

        // The costs are asked for with the entity itself, so this comes after its new template and
        // collider are set.
        var costs = costFieldCostsService.GetCostsForEntity(building, balance.GetCostFieldCost());
        physicsService.ReplacePathfindingCosts(coreContext, building, costs);
        return building;
    }
}
