namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What a requirement can ask of an account and its village.</summary>
public interface IRequirementFacts
{
    int PlayerLevel { get; }
    int Day { get; }
    int Trophies { get; }

    /// <summary>
    /// The highest level that the village's buildings of the class have; null when there is none.
    /// </summary>
    int? GetHighestLevel(BuildingClass buildingClass);
    bool IsSubVillageUnlocked(string mappingId);
}

public static class RequirementRules
{
    public static bool IsMet<TFacts>(Requirement requirement, TFacts facts)
        where TFacts : IRequirementFacts =>
        requirement.requirement switch
        {
            RequirementTypes.PlayerLevel => facts.PlayerLevel >= requirement.playerLevel,
            RequirementTypes.MainBuildingLevel => (facts.GetHighestLevel(BuildingClass.MainBuilding) ?? 0)
                >= requirement.buildingLevel,
            RequirementTypes.BuildingClassLevel => facts.GetHighestLevel(requirement.buildingClass)
                >= requirement.buildingLevel,
            RequirementTypes.StoryNight => facts.Day >= requirement.storyNight,
            RequirementTypes.Trophy => facts.Trophies >= requirement.trophies,
            RequirementTypes.SubVillage => facts.IsSubVillageUnlocked(requirement.subVillageMappingId),
            // Requirements of the type None are never met. Where the balance data mean "always", they ask for the
            // lowest player level.
            _ => false,
        };
}
