/*
 * Decides whether a requirement is met by the present state of the game. RequirementRules holds
 * the decision, and Facts hands it the values it may ask for from the two contexts. State that is
 * missing reads as 0, null or false. RequirementTriggers names the changes after which an answer
 * can differ, so a new fact in Facts needs its collector there.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IRequirementService
{
    bool ValidateRequirement(MetaContext metaContext, CoreContext coreContext, Requirement requirement);
}

public sealed class RequirementService : IRequirementService
{
    public bool ValidateRequirement(MetaContext metaContext, CoreContext coreContext, Requirement requirement) =>
        RequirementRules.IsMet(requirement, new Facts(metaContext, coreContext));

    /// <summary>Everything that can change whether a requirement is met.</summary>
    public static ICollector[] RequirementTriggers(Contexts contexts) =>
        [
            contexts.meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.LoadedPlayer, MetaMatcher.Level)),
            contexts.core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Level)),
            contexts.core.CreateCollector(CoreMatcher.Date),
            contexts.core.CreateCollector(CoreMatcher.AllOf(CoreMatcher.PlayerId, CoreMatcher.PlayerTrophiesRating)),
            contexts.meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.SubVillage, MetaMatcher.Unlocked)),
        ];

    /// <summary>
    /// Holds only the two contexts and reads a value when it is asked for, so it keeps no copy that
    /// could grow old.
    /// </summary>
    readonly struct Facts(MetaContext meta, CoreContext core) : IRequirementFacts
    {
        public int PlayerLevel => meta.LoadedPlayerEntity is { HasLevel: true } player ? player.Level.Value : 0;

        public int Day => core.HasDate ? core.Date.Day : 0;

        public int Trophies =>
            core.PlayerIdEntity is { HasPlayerTrophiesRating: true } player
                ? (int)player.PlayerTrophiesRating.Trophies
                : 0;

        /// <summary>
        /// Buildings without a level are passed over. Levels 2 and 5 give 5, while null means that
        /// no building of the class has a level.
        /// </summary>
        public int? GetHighestLevel(BuildingClass buildingClass)
        {
            int? highest = null;
            foreach (var building in core.GetEntitiesWithBuildingTemplate(buildingClass))
            {
                if (building.HasLevel)
                    highest = Math.Max(highest ?? int.MinValue, building.Level.Value);
            }
            return highest;
        }

        /// <summary>
        /// A null id counts as locked and is never looked up.
        /// </summary>
        public bool IsSubVillageUnlocked(string mappingId) =>
            mappingId is not null && meta.TryGetEntityWithSubVillage(mappingId) is { IsUnlocked: true };
    }
}
