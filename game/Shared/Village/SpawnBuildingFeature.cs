/*
 * Carries out a server response that grants a building: creates it from the id and config in the
 * command, then stores the new building index. A refused response changes neither the sites nor
 * the index.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(SpawnBuildingSystem))]
public sealed partial class SpawnBuildingFeature : Feature;

sealed class SpawnBuildingSystem(CommandContext commands, CoreContext core, BuildingSites sites, ILog log)
    : CommandSystem(commands, CommandMatcher.SpawnBuildingResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var response = command.SpawnBuildingResponseCommand.value;
        // The lookup by id keeps a repeated response from creating the same building twice.
        if (
            !core.HasVillage
            || core.IsStrangerVillage
            || core.TryGetEntityWithBuildingTemplate(response.buildingId) is not null
        )
        {
            log.Refused(command, $"the player's village isn't loaded, or has {response.buildingId} already");
            return;
        }
        sites.Create(response.buildingId, response.buildingConfig);
        core.ReplaceBuildingIndex(response.newBuildingIndex);
    }
}
