/*
 * Applies the server's word on missions that were finished or sped up. On a finish, survivors get
 * their experience first, then leave the mission, and last the mission entity is flagged as
 * successful or failed. The experience step finds survivors through their OnMission component, so
 * it must run before the step that removes it. A speed-up replaces the mission's times and, apart
 * from that, the stored energy.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(AddExperienceToSurvivorOnFinishMissionResponseCommandSystem),
    typeof(RemoveOnMissionFromEntityOnFinishMissionResponseCommandSystem),
    typeof(FlagSuccessfulMissionAsSuccessfulOnFinishMissionResponseCommandSystem),
    typeof(FlagFailedMissionAsFailedOnFinishMissionResponseCommandSystem)
)]
public sealed partial class FinishMissionResponseFeature : Feature;

sealed class AddExperienceToSurvivorOnFinishMissionResponseCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IExperienceService experience
) : CommandSystem(commands, CommandMatcher.FinishMissionResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.FinishMissionResponseCommand.value;
        // Failed missions, unknown missions and missions without an ExperienceGain grant nothing.
        if (
            !reply.missionResult.successful
            || core.TryGetEntityWithMission(reply.missionId) is not { HasExperienceGain: true } mission
        )
            return;

        // The gain is not split: 40 experience with a multiplier of 1.5 gives each survivor on the
        // mission 60, subject to the cap applied in GrantSurvivorExperienceCapped.
        var gain = mission.ExperienceGain.Value * meta.Balance.GetMisc().survivorXPMultiplier;
        foreach (var survivor in core.GetEntitiesWithOnMission(reply.missionId))
            experience.GrantSurvivorExperienceCapped(meta, core, meta.Balance, survivor, gain);
    }
}

sealed class RemoveOnMissionFromEntityOnFinishMissionResponseCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.FinishMissionResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Runs for failed missions as well, so survivors are released whatever the result.
        foreach (var survivor in core.GetEntitiesWithOnMission(command.FinishMissionResponseCommand.value.missionId))
            survivor.RemoveOnMission();
    }
}

sealed class FlagSuccessfulMissionAsSuccessfulOnFinishMissionResponseCommandSystem(
    CommandContext commands,
    CoreContext core
) : CommandSystem(commands, CommandMatcher.FinishMissionResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.FinishMissionResponseCommand.value;
        // Writes the result both ways, so a failed mission has the flag set to false instead of
        // keeping an older value.
        core.TryGetEntityWithMission(reply.missionId)?.IsMissionSuccessful = reply.missionResult.successful;
    }
}

sealed class FlagFailedMissionAsFailedOnFinishMissionResponseCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.FinishMissionResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.FinishMissionResponseCommand.value;
        if (reply.missionResult.successful || core.TryGetEntityWithMission(reply.missionId) is not { } mission)
            return;

        // The flag comes with the reward type from the reply, which is stored only for failures.
        mission.IsMissionFailed = true;
        mission.ReplaceMissionFailRewardType(reply.missionResult.resultConfig.failRewardType);
    }
}

[Children(typeof(UpdateActiveMissionResponseSystem), typeof(UpdateMissionSpeedUpEnergyConfigResponseSystem))]
public sealed partial class SpeedUpMissionResponseFeature : Feature;

sealed class UpdateActiveMissionResponseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.SpeedUpMissionResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.SpeedUpMissionResponseCommand.value;
        if (core.TryGetEntityWithMission(reply.missionId) is not { HasActiveMission: true } mission)
            return;

        // The reply has no success chance, so the mission's present one is carried over; replacing
        // the component sets all three values.
        mission.ReplaceActiveMission(reply.startTime, reply.endTime, mission.ActiveMission.SuccessChance);
        // An end equal to the current time counts as finished: with an end of 500, the mission is
        // done at 500 but not at 499. This needs the game time to be set already.
        mission.IsMissionFinished = reply.endTime <= core.GameTime.Value;
    }
}

sealed class UpdateMissionSpeedUpEnergyConfigResponseSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.SpeedUpMissionResponseCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Updates the energy only where the component exists, whether or not the mission itself
        // was found.
        if (core.HasEnergyMissionSpeedUp)
            core.ReplaceEnergyMissionSpeedUp(command.SpeedUpMissionResponseCommand.value.energyConfig);
    }
}
