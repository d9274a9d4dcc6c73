/*
 * Turns player profile and portrait actions into commands for the server, and closes the profile
 * window. The systems keep no state: requesting a profile only sends the player's id and opens
 * nothing here, while closing works on the window's UI entity.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(CreateGetPlayerProfileCommandOnGetPlayerProfileActionSystem),
    typeof(FlagPlayerProfileUIDestroyOnClosePlayerProfileActionSystem)
)]
public sealed partial class PlayerProfileActionFeature : Feature;

/// <summary>The profile opens when the server has answered.</summary>
sealed class CreateGetPlayerProfileCommandOnGetPlayerProfileActionSystem(ActionContext actions, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.GetPlayerProfileAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddGetPlayerProfileCommand(action.GetPlayerProfileAction.RequestedPlayerId);
}

sealed class FlagPlayerProfileUIDestroyOnClosePlayerProfileActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ClosePlayerProfileAction)
{
    /// <summary>
    /// Closing without an open profile does nothing, as the null check skips the flag.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.Player_Profile_PopUpEntity?.IsDestroy = true;
}

[Children(typeof(CreateSetPlayerPortraitCommandOnSetPlayerPortraitActionSystem))]
public sealed partial class PlayerPortraitActionFeature : Feature;

sealed class CreateSetPlayerPortraitCommandOnSetPlayerPortraitActionSystem(
    ActionContext actions,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.SetPlayerPortraitAction)
{
    /// <summary>
    /// Sends the template id alone; the portrait on show is not changed here.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) =>
        commands.CreateEntity().AddSetPlayerPortraitCommand(action.SetPlayerPortraitAction.TemplateId);
}
