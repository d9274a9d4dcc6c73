/*
 * Lets one focused entity restrict what the player can do with the others. The focused id and its
 * rule flags sit on the input context, where all systems here look them up through HasFocusRule.
 * Forbidden select and deselect commands are stripped as they are added, and touches on other
 * entities lose their target.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(DontSelectFocusCoreEntitiesSystem),
    typeof(DontDeselectFocusCoreEntitiesSystem),
    typeof(RemoveTargetCoreEntityWhenNotFocusedSystem)
)]
public sealed partial class InputFocusCoreEntityFeature : Feature;

static class InputFocus
{
    /// <summary>
    /// False without a focus, so nothing is held back then. Flags 2 and 4 together make 6, which
    /// has rule 4 but not rule 1.
    /// </summary>
    public static bool HasFocusRule(this InputContext input, FocusType rule) =>
        input.HasFocusCoreEntity && input.FocusCoreEntity.FocusType.HasFlag(rule);
}

/// <summary>
/// Takes a command back while it is being made, if the focus forbids it. So no system ever sees that command.
/// </summary>
abstract class FocusVetoSystem(
    CommandContext commands,
    InputContext input,
    IMatcher<CommandEntity> kind,
    FocusType rule
) : GroupEventSystem<CommandEntity, CommandContext>(commands)
{
    protected sealed override IMatcher<CommandEntity> Matcher => kind;

    protected sealed override void EntityAdded(CommandEntity command)
    {
        if (!input.HasFocusRule(rule))
            return;

        // Only the matcher's first component is removed, so kind has to stand for a single
        // component.
        command.RemoveComponent(kind.indices[0]);
        command.IsDestroy = true;
    }
}

sealed class DontSelectFocusCoreEntitiesSystem(CommandContext commands, InputContext input)
    : FocusVetoSystem(commands, input, CommandMatcher.SelectCommand, FocusType.DontAllowSelect);

sealed class DontDeselectFocusCoreEntitiesSystem(CommandContext commands, InputContext input)
    : FocusVetoSystem(commands, input, CommandMatcher.DeselectCommand, FocusType.DontAllowDeselect);

sealed class RemoveTargetCoreEntityWhenNotFocusedSystem(InputContext input)
    : TouchSystem(input, InputMatcher.TargetCoreEntity)
{
    protected override void ExecuteOnEach(InputEntity touch)
    {
        if (
            Input.HasFocusRule(FocusType.BlockOtherInput)
            && touch.TargetCoreEntity.CoreEntityId != Input.FocusCoreEntity.Value
        )
            touch.RemoveTargetCoreEntity();
    }
}
