/*
 * Switches the display of visitors' reactions on and off, and pauses single reactions in it. The
 * mode flag and the current index live in the UI context.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(SetVillageReactionsModeSystem), typeof(ToggleDisplayVillageReactionsActiveStateActionSystem))]
public sealed partial class VillageReactionsActionsFeature : Feature;

/// <summary>Shows the player's own village with the emojis that visitors have left, or ends that.</summary>
sealed class SetVillageReactionsModeSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MessageContext messages,
    IClient client
) : ActionSystem(actions, ActionMatcher.SetVillageReactionsModeAction)
{
    const int PageSize = 10;

    protected override void ExecuteOnEach(ActionEntity action)
    {
        ui.IsVillageReactionsMode = action.SetVillageReactionsModeAction.Value;
        // Reset on leaving as well as on entering, so each showing starts from the first reaction.
        ui.CreateOrReplaceVillageReactionsCurrentIndex(0);
        // Only entering asks for reactions, starting at 0 with a page of 10; it needs a loaded
        // village.
        if (ui.IsVillageReactionsMode)
            messages
                .CreateEntity()
                .AddMessage(new RequestVillageReactionsMessage(client, core.Village.VillageId, 0, PageSize));
    }
}

sealed class ToggleDisplayVillageReactionsActiveStateActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ToggleActiveDisplayVillageReactionAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var toggle = action.ToggleActiveDisplayVillageReactionAction;
        // Outside the reaction display the toggle is ignored, and so is an entity that no longer
        // exists.
        if (ui.IsHUD_VillageReaction)
            ui.TryGetEntityWithId(toggle.UIEntityId)?.IsPause = toggle.Value;
    }
}
