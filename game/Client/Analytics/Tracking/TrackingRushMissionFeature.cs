/*
 * Reports a paid rush of a running mission when the player confirms it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordRushMissionSystem))]
public sealed partial class TrackingRushMissionFeature : Feature;

sealed class RecordRushMissionSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ICurrenciesAndResourcesService wallet
) : TrackAtOnceSystem<ActionEntity, ActionContext>(actions, ActionMatcher.ConfirmRushMissionAction)
{
    protected override void Track(ActionEntity action)
    {
        // Only an active mission has an end time, and the cost is worked out from that and the
        // current game time. An unknown or inactive mission isn't reported.
        if (
            core.TryGetEntityWithMission(action.ConfirmRushMissionAction.MissionId)
            is not { HasActiveMission: true } mission
        )
            return;

        var now = core.GameTime.Value;
        tracking.RecordRushMission(
            mission.Mission.MissionTemplateId,
            now,
            wallet.GetRequiredCostForRushMission(mission.ActiveMission.EndTime, now, meta)
        );
    }
}
