/*
 * Applies server replies about buildings, each of which arrives as a command entity with the reply
 * in its value. Bought resources and changed buildings are passed on as new commands, so the state
 * change itself happens where those commands are handled. A harvest is written straight to the
 * building's core entity by two systems that react to the same reply.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(BuyResourcesForBuildingResponseSystem))]
public sealed partial class BuyResourcesForBuildingResponseFeature : Feature;

sealed class BuyResourcesForBuildingResponseSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.BuyResourcesForBuildingResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.BuyResourcesForBuildingResponseCommand.value;
        // Cost and income travel in one command, so whoever handles it can settle both together.
        Commands.CreateEntity().AddBuyResourcesCommand(reply.currencyCosts, reply.income);
    }
}

[Children(
    typeof(SetLastHarvestedRealTimeOnHarvestRealtimeBuildingResponseSystem),
    typeof(RemoveRealTimeHarvestableReadyOnHarvestRealtimeBuildingResponseSystem)
)]
public sealed partial class HarvestRealtimeBuildingResponseFeature : Feature;

sealed class SetLastHarvestedRealTimeOnHarvestRealtimeBuildingResponseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.HarvestRealtimeBuildingResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.HarvestRealtimeBuildingResponseCommand.value;
        // The server's time is stored, not the local clock. A building that is not found is
        // skipped without an error.
        core.TryGetEntityWithBuildingTemplate(reply.buildingId)
            ?.ReplaceLastRealTimeHarvestedUtcSeconds(reply.lastHarvestedRealtimeUtcSeconds);
    }
}

sealed class RemoveRealTimeHarvestableReadyOnHarvestRealtimeBuildingResponseSystem(
    CommandContext commands,
    CoreContext core
) : CommandSystem(commands, CommandMatcher.HarvestRealtimeBuildingResponseCommand)
{
    /// <summary>
    /// Clears the ready flag on the same building whose harvest time the system above replaces, so
    /// the two must keep using the same lookup.
    /// </summary>
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.TryGetEntityWithBuildingTemplate(
            command.HarvestRealtimeBuildingResponseCommand.value.buildingId
        )?.IsRealTimeHarvestReady = false;
}

[Children(typeof(ChangeBuildingResponseSystem))]
public sealed partial class ChangeBuildingResponseFeature : Feature;

sealed class ChangeBuildingResponseSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.ChangeBuildingResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.ChangeBuildingResponseCommand.value;
        Commands.CreateEntity().AddChangeBuildingCommand(reply.buildingId, reply.newTemplateId);
    }
}
