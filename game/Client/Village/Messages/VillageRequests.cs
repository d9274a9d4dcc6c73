/*
 * Declares the village's messages as plain data, with delivery options set by attribute.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class HarvestBuildingMessageArgs
{
    public GameTime harvestGameTime;
    /// <summary>
    /// Keyed by building, so one message holds at most one income for each.
    /// </summary>
    public Dictionary<BuildingId, Income> harvestDetails;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RequestMainVillageMessageArgs;

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class MoveMultipleBuildingsMessageArgs
{
    public Dictionary<BuildingId, BuildingState> movedBuildings;
    public bool overrideEnvironmentBuildingsMovable;
}
