/*
 * Holds back certain social actions until the player has claimed a display name, then lets them
 * run. ValidateDisplayNameSystem parks the action and opens the name menu with its id. The claim
 * made there sends a command and is parked as well, and ContinueOnceNamedSystem releases the
 * waiting action when the claimed name arrives. Cancelling closes the menu and cancels the waiting
 * action instead.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>What players do among others waits until they have chosen a name.</summary>
[Children(
    typeof(ValidateDisplayNameSystem),
    typeof(ClaimPlayerDisplayNameActionSystem),
    typeof(ContinueOnceNamedSystem),
    typeof(CancelClaimPlayerDisplayNameSystem)
)]
public sealed partial class ClaimPlayerDisplayNameActionFeature : Feature;

sealed class ValidateDisplayNameSystem(
    ActionContext actions,
    CoreContext core,
    IActionService queue,
    IMenuService menus
)
    : ActionSystem(
        actions,
        ActionMatcher.OpenLeaderboardAction,
        ActionMatcher.JoinClanMessageAction,
        ActionMatcher.CreateClanMessageAction,
        ActionMatcher.GetPlayerProfileAction,
        ActionMatcher.TryFindMatchAction
    )
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // While no player name is loaded, the action goes through unhindered; only a name known to
        // be unclaimed stops it.
        if (!core.HasPlayerName || core.PlayerName.ClaimedDisplayName)
            return;

        queue.DisableAndRequeue(action);
        menus.OpenClaimPlayerDisplayName(action.id, action.HasJoinClanMessageAction, asGlobalPopup: true);
    }
}

/// <summary>The claim stays until the server has answered it, since the action behind it needs the name.</summary>
sealed class ClaimPlayerDisplayNameActionSystem(
    ActionContext actions,
    CoreContext core,
    UIContext ui,
    CommandContext commands,
    IActionService queue
) : ActionSystem(actions, ActionMatcher.ClaimPlayerDisplayNameAction)
{
    protected override void ExecuteOnEach(ActionEntity claim)
    {
        ui.ClaimPlayerDisplayNameEntity?.IsDestroy = true;
        if (core is { HasPlayerName: true, PlayerName.ClaimedDisplayName: true })
            return;

        commands.CreateEntity().AddClaimPlayerDisplayNameCommand(claim.ClaimPlayerDisplayNameAction.DisplayName);
        // The claim must outlive this run, because it carries the PauseActionEntityId that
        // ContinueOnceNamedSystem needs.
        queue.DisableAndRequeue(claim);
    }
}

sealed class ContinueOnceNamedSystem(ActionContext actions, CoreContext core, IActionService queue)
    : AddedSystem(core, CoreMatcher.PlayerName)
{
    readonly IGroup<ActionEntity> claims = actions.GetGroup(ActionMatcher.ClaimPlayerDisplayNameAction);

    protected override void ExecuteOnEach(CoreEntity player)
    {
        // PlayerName can also arrive with a name not yet claimed, and that must not release
        // anything.
        if (!player.PlayerName.ClaimedDisplayName)
            return;

        foreach (var claim in claims.GetEntities())
        {
            // The waiting action may be gone by now; the claim is destroyed either way.
            if (actions.TryGetEntityWithId(claim.ClaimPlayerDisplayNameAction.PauseActionEntityId) is { } waiting)
                queue.EnableAndRequeue(waiting);
            queue.DisableAndDestroy(claim);
        }
    }
}

sealed class CancelClaimPlayerDisplayNameSystem(ActionContext actions, UIContext ui, IActionService queue)
    : ActionSystem(actions, ActionMatcher.CancelClaimPlayerDisplayNameAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        ui.ClaimPlayerDisplayNameEntity?.IsDestroy = true;
        // The action was parked, not destroyed, so it has to be cancelled here or it would go on
        // waiting.
        if (Actions.TryGetEntityWithId(action.CancelClaimPlayerDisplayNameAction.PauseActionEntityId) is { } waiting)
            queue.Cancel(waiting);
    }
}
