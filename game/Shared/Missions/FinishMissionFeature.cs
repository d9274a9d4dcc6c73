/*
 * Gives the player the experience stored on a mission when the command to finish it arrives.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(AddExperienceToPlayerOnFinishMissionSystem))]
public sealed partial class FinishMissionFeature : Feature;

sealed class AddExperienceToPlayerOnFinishMissionSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IExperienceService experience,
    ILog log
) : CommandSystem(commands, CommandMatcher.FinishMissionCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // The amount was put on the mission when it started or was loaded, so a mission without
        // ExperienceGain grants nothing. With no player loaded, the mission isn't looked up.
        if (
            meta.LoadedPlayerEntity is { } player
            && log.Require(command, core.TryGetEntityWithMission(command.FinishMissionCommand.MissionId))
                is { HasExperienceGain: true } mission
        )
            experience.GrantPlayerExperience(core, meta.Balance, player, mission.ExperienceGain.Value);
    }
}
