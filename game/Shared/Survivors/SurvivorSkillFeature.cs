/*
 * Handles the command to use a survivor's skill. It sets one of two flags, active or pending, and
 * leaves the effects and times to the systems that watch these flags.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(SurvivorSkillCommandSystem))]
public sealed partial class SurvivorSkillFeature : Feature;

sealed class SurvivorSkillCommandSystem(CommandContext commands, CoreContext core, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.SurvivorSkillCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            log.Require(command, core.TryGetEntityWithId(command.SurvivorSkillCommand.EntityId))
                is not { HasSurvivorSkill: true } survivor
            || !SurvivorService.IsLivingSurvivor(meta, survivor)
        )
            return;

        // A skill starts at once only if the survivor stands still, has a target and the skill
        // needs no aim target. In the other cases it waits as pending until
        // SurvivorSkillActivationPendingTickSystem lets it start.
        if (
            survivor is { HasMoveDelay: false, HasAimTarget: true }
            && !meta.Balance.GetSurvivorSkill(survivor.SurvivorSkill.TemplateId).needsAimTarget
        )
            survivor.IsSurvivorSkillActive = true;
        else
            survivor.IsSurvivorSkillActivationPending = true;
    }
}
