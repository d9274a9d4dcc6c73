namespace Wrenfield.Dunmarrow.Diorama.Actions;

static class Harvests
{
    /// <summary>
    /// Returns what lies ready in all buildings of this one's class, since one tap empties them all.
    /// </summary>
    public static List<(BuildingId Id, Income Income)> StoredInClassOf(this CoreContext core, CoreEntity building) =>
        [
            .. core.GetEntitiesWithBuildingAndBuildingClass(building.BuildingTemplate.BuildingClass)
                .Where(other => other.HasAccumulatedStoredIncome)
                .Select(other => (other.BuildingTemplate.BuildingId, other.AccumulatedStoredIncome.Value)),
        ];

    /// <summary>Whether a harvest of this building waits for its turn.</summary>
    public static bool IsBeingHarvested(this ActionContext actions, BuildingId id) =>
        actions
            .GetGroup(
                ActionMatcher.AllOf(ActionMatcher.HarvestBuildingMessageAction).NoneOf(ActionMatcher.WaitForMessage)
            )
            .Any(harvest => harvest.HarvestBuildingMessageAction.harvestDetails.ContainsKey(id));
}
