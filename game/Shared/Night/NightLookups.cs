namespace Wrenfield.Dunmarrow.DMShared;

public static class NightLookups
{
    /// <summary>What all kills of this night are worth, whoever made them.</summary>
    public static float SumNightExperience(this StatisticsContext statistics)
    {
        var sum = 0f;
        foreach (var record in statistics.GetGroup(StatisticsMatcher.NightExperience))
            sum += record.NightExperience.Value;
        return sum;
    }

    /// <summary>The main building, standing or dead, but not its ruin.</summary>
    public static CoreEntity? FindMainBuilding(this CoreContext core) =>
        core.GetEntitiesWithBuildingAndBuildingClass(BuildingClass.MainBuilding).FirstOrDefault();
}
