/*
 * Reports a started mission to tracking when a StartMissionCommand arrives, with the mission's
 * template, the templates of the two assigned survivors, and the price.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordStartMissionSystem))]
public sealed partial class TrackingStartMissionFeature : Feature;

sealed class RecordStartMissionSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ISurvivorService survivors,
    ICurrenciesAndResourcesService wallet
) : TrackCommandSystem(commands, CommandMatcher.StartMissionCommand)
{
    protected override void Track(CommandEntity command)
    {
        var start = command.StartMissionCommand;
        // A missing entity fails this pattern too, so an unknown id records nothing. Both
        // components are needed: the template comes from one and the start costs from the other.
        if (
            core.TryGetEntityWithId(start.MissionEntityId)
            is not { HasMission: true, HasAvailableMission: true } mission
        )
            return;

        SurvivorId[] sent = [start.FirstAssignedSurvivor, start.SecondAssignedSurvivor];
        var costs = mission.AvailableMission.StartCosts;
        tracking.RecordStartMission(
            mission.Mission.MissionTemplateId,
            survivors.GetKnownTemplates(core, meta, sent),
            start.BuyResources,
            start.BuyResources ? wallet.GetBuyResourcesCosts(meta, costs) : costs
        );
    }
}
