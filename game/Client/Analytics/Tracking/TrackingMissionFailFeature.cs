/*
 * Reports how a mission ended, with its loot. Both systems hear the same
 * FinishMissionResponseCommand and split on missionResult.successful, so a reply leads to a
 * success or a fail report, not both. They run at once, while the mission and its survivors can
 * still be looked up in core.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordMissionSuccessSystem))]
public sealed partial class TrackingMissionSuccessFeature : Feature;

sealed class RecordMissionSuccessSystem(
    CommandContext commands,
    CoreContext core,
    ITracking tracking,
    IRewardLootService rewardLootService
) : TrackCommandSystem(commands, CommandMatcher.FinishMissionResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var reply = command.FinishMissionResponseCommand.value;
        // The reply names the mission only by id, and the template comes from its entity. Without
        // that entity nothing is reported.
        if (reply.missionResult.successful && core.TryGetEntityWithMission(reply.missionId) is { } mission)
            tracking.RecordMissionSuccess(rewardLootService, mission.Mission.MissionTemplateId, reply.LootsDeprecated);
    }
}

[Children(typeof(RecordMissionFailSystem))]
public sealed partial class TrackingMissionFailFeature : Feature;

sealed class RecordMissionFailSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ISurvivorService survivors,
    IRewardLootService rewardLootService
) : TrackCommandSystem(commands, CommandMatcher.FinishMissionResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var reply = command.FinishMissionResponseCommand.value;
        if (reply.missionResult.successful || core.TryGetEntityWithMission(reply.missionId) is not { } mission)
            return;

        // Survivors are found through their link to the mission, which the simulation hasn't
        // touched yet. The query is lazy and runs only when it is read.
        var sent = core.GetEntitiesWithOnMission(reply.missionId).Select(survivor => survivor.Survivor.SurvivorId);
        tracking.RecordMissionFail(
            mission.Mission.MissionTemplateId,
            survivors.GetKnownTemplates(core, meta, sent),
            reply.missionResult.resultConfig.failRewardType,
            reply.LootsDeprecated,
            rewardLootService
        );
    }
}
