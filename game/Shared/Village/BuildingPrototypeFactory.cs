/*
 * Creates a selected, lifted entity at a grid cell, with the look, colliders, light and spots of
 * its template. It carries BuildingPrototype instead of BuildingTemplate and takes no building id.
 * The purchase systems know it by that component, read the template id from it and mark it for
 * destruction at the end.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Makes the building that the player carries around before it is bought.</summary>
public interface IBuildingPrototypeFactory<TEntity, TContext>
{
    TEntity Create(TContext context, TemplateId buildingTemplateId, Vector2 position);
}

public sealed class BuildingPrototypeFactory(
    IPhysicsService physics,
    IDependencyProvider<IBalanceValuesProvider> balance
) : IBuildingPrototypeFactory<CoreEntity, CoreContext>
{
    public CoreEntity Create(CoreContext context, TemplateId buildingTemplateId, Vector2 position)
    {
        var template = balance.Get().GetBuilding(buildingTemplateId);
        // The transform below is worked out from this cell and not from the position, so the
        // prototype starts on the grid: (3.2, 4.8) becomes cell (3, 5).
        var cell = position.RoundToInt2();

        var prototype = context.CreateEntity();
        prototype.AddBuildingPrototype(buildingTemplateId);
        prototype.IsHighlightBuilding = true;
        prototype.AddGridPosition(cell);
        prototype.AddGridSize(template.meta.size);
        prototype.AddLocalTransform(BuildingTemplates.GetTransform(cell, template.meta.size));
        physics.SetIsLifted(context, prototype, true);

        prototype.IsGridMovable = template.meta.movable;
        // Puts the prototype among the entities whose GridMovable is switched when a day starts or
        // ends.
        prototype.IsDayGridMovable = template.meta.movable;
        prototype.IsGridRotatable = template.meta.rotatable;
        prototype.IsSelectableAtDay = true;
        prototype.IsSelected = true;
        prototype.AddSelectedLayer(SelectedLayerType.BuildingAndConstruction);
        prototype.SetLook(template.view.resource);
        BuildingTemplates.SetInputCollider(prototype, template);

        // These spots get no SurvivorSpotId, since that needs a building id.
        foreach (var values in template.session.survivorSpots ?? [])
        {
            var view = values.attackRange;
            var spot = context.CreateEntity();
            spot.AddSurvivorSpotPrototype(values.attackRangeMultiplier, view.direction, view.angle, view.offset);
            BuildingTemplates.AttachSpot(spot, prototype, values);
        }

        physics.SetRigidBody(prototype, isRigidBody: true, isDynamicRigidBody: false);
        BuildingTemplates.SetLightArea(prototype, template);
        return prototype;
    }
}
