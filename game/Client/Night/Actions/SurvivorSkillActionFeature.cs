/*
 * Turns a tap on a survivor's skill into a command, provided that the survivor can use it now.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(CreateSurvivorSkillCommandOnSurvivorSkillActionSystem))]
public sealed partial class SurvivorSkillActionFeature : Feature;

sealed class CreateSurvivorSkillCommandOnSurvivorSkillActionSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.SurvivorSkillAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // An unknown id gives null and fails the first pattern, so the account is looked up only
        // for a real survivor. A skill that is active still passes, unless its activation is also
        // pending.
        if (
            core.TryGetEntityWithId(action.SurvivorSkillAction.EntityId)
                is { HasActiveSurvivor: true, IsAvailableForNight: true, IsSurvivorSkillActivable: true } survivor
            && meta.AccountOf(survivor) is { IsSurvivorSkillUnlocked: true }
            && !(survivor.IsSurvivorSkillActive && survivor.IsSurvivorSkillActivationPending)
        )
            commands.CreateEntity().AddSurvivorSkillCommand(survivor.id);
    }
}
