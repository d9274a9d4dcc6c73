/*
 * Pays out harvests on command. An ordinary harvest may name several buildings and takes from each
 * no more than is wanted, held and free in storage; a real-time harvest pays one building's fixed
 * income and starts its waiting time anew.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(HarvestOnConfirmHarvestCommandSystem), typeof(HarvestOnConfirmRealTimeHarvestCommandSystem))]
public sealed partial class HarvestablesCommandFeature : Feature;

sealed class HarvestOnConfirmHarvestCommandSystem(
    CommandContext commands,
    CoreContext core,
    ICurrenciesAndResourcesService wallet,
    Production production,
    ILog log
) : CommandSystem(commands, CommandMatcher.HarvestBuildingCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // More may have grown since the player pressed. The server counts up to the press, and so must the client.
        var pressed = command.HarvestBuildingCommand.HarvestGameTime;
        // The order matters here: buildings with a lower id are paid first and use up storage the
        // later ones would need.
        foreach (var (id, wanted) in command.HarvestBuildingCommand.HarvestDetails.OrderBy(entry => entry.Key.value))
        {
            if (
                core.TryGetEntityWithBuildingTemplate(id) is not { IsHarvestable: true, HasGrowingState: true } building
            )
            {
                log.Refused(command, $"{id} produces nothing");
                continue;
            }

            var held = production.GetHeld(building, pressed);
            // Free storage is asked anew for each building, after the earlier ones were paid. With
            // 50 wanted and 30 free, 30 goes on to be limited by what is held.
            var taken = HarvestRules.Limit(Income.Min(wanted, core.FreeStorage()), held);
            wallet.Add(taken);
            // What didn't fit isn't lost but goes back into the building as its starting amount.
            production.Restart(building, held - taken, pressed);
        }
    }
}

sealed class HarvestOnConfirmRealTimeHarvestCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.ConfirmRealTimeHarvestCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            core.TryGetEntityWithBuildingTemplate(command.ConfirmRealTimeHarvestCommand.BuildingId)
            is not { IsRealTimeHarvestReady: true } building
        )
        {
            log.Refused(command, "no harvest is ready there");
            return;
        }

        // Unlike the harvest above, this pays the full income without looking at the free storage.
        wallet.Add(building.RealTimeHarvestable.RealtimeHarvestIncome);
        building.ReplaceLastRealTimeHarvestedUtcSeconds(meta.UTCSeconds.Value);
        building.IsRealTimeHarvestReady = false;
    }
}
