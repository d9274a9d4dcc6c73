namespace Wrenfield.Dunmarrow.DMShared;

public interface ITargetService
{
    /// <summary>Draws a class, then one of its buildings. It takes two numbers, also when there is no such building.</summary>
    CoreEntity? GetRandomBuilding(
        CoreContext coreContext,
        IRandomNumberService randomNumberService,
        List<BuildingClass> buildingTargets
    );
}

public sealed class TargetService : ITargetService
{
    readonly List<CoreEntity> buildings = [];

    public CoreEntity? GetRandomBuilding(
        CoreContext coreContext,
        IRandomNumberService randomNumberService,
        List<BuildingClass> buildingTargets
    )
    {
        var buildingClass = buildingTargets[randomNumberService.GetRandomInteger(0, buildingTargets.Count)];

        // Sites and ruins have the template too.
        buildings.Clear();
        foreach (var entity in coreContext.GetEntitiesWithBuildingTemplate(buildingClass))
        {
            if (entity.IsBuilding)
                buildings.Add(entity);
        }

        var index = randomNumberService.GetRandomInteger(0, buildings.Count);
        return buildings.Count > 0 ? buildings[index] : null;
    }
}
