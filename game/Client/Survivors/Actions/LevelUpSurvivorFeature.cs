/*
 * Checks a request to level up a survivor, then creates a message for the server and a command for
 * the simulation with the same values. A refused request is reported and cancelled before either
 * exists, so neither side acts on it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(LevelUpSurvivorMessageActionSystem))]
public sealed partial class LevelUpSurvivorFeature : Feature;

/// <summary>The level rises at once. Which stats rise with it, only the server's answer tells.</summary>
sealed class LevelUpSurvivorMessageActionSystem(
    ActionContext actions,
    CommandContext commands,
    MessageContext messages,
    IClient client,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.LevelUpSurvivorMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (!ActionFilterImplementations.FilterLevelUpSurvivorMessageAction(action, out var error))
        {
            errors.HandleError(error);
            action.IsCancelled = true;
            return;
        }

        // Read once, so that message and command can't disagree on whether resources are bought.
        var (levelUp, buys) = (action.LevelUpSurvivorMessageAction, action.IsConfirmedBuyResourcesAction);
        action.WaitFor(
            messages,
            new LevelUpSurvivorMessage(client, levelUp.survivorTemplateId, levelUp.isRushLevelUpSurvivor, buys)
        );
        commands
            .CreateEntity()
            .AddLevelUpSurvivorCommand(levelUp.survivorTemplateId, levelUp.isRushLevelUpSurvivor, buys);
    }
}
