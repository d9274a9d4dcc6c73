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
    public CoreEntity? GetRandomBuilding(
        CoreContext coreContext,
        IRandomNumberService randomNumberService,
        List<BuildingClass> buildingTargets
    )
    {
        var buildingClass = buildingTargets[randomNumberService.GetRandomInteger(0, buildingTargets.Count)];

        var buildings = coreContext.GetEntitiesWithBuildingAndBuildingClass(buildingClass);
        var toSkip = randomNumberService.GetRandomInteger(0, buildings.Count);
        foreach (var building in buildings)
        {
            if (toSkip-- == 0)
                return building;
        }
        return null;
    }
}
