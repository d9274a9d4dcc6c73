/*
 * Ends a survivor's recovery for a price that the player has to accept. The first system puts up a
 * question entity with the price, the template id and the id of the parked action. The answer
 * systems reach that entity through FindQuestion, one to accept and one to refuse.
 * RushRecoverSurvivorSystem passes over disabled actions; for the others it works out the price
 * again, then creates a message for the server and a command for the simulation.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>The action is parked while a pop-up asks the player, and pays when it comes up again.</summary>
[Children(typeof(ConfirmRushRecoverSurvivorFeature), typeof(RushRecoverSurvivorSystem))]
public sealed partial class RushRecoverSurvivorFeature : Feature;

[Children(
    typeof(ConfirmRushRecoverSurvivorSystem),
    typeof(EnableRushRecoverSurvivorActionOnConfirmRushRecoverSurvivorSystem),
    typeof(DestroyRushRecoverSurvivorActionOnCancelRushRecoverSurvivorSystem)
)]
public sealed partial class ConfirmRushRecoverSurvivorFeature : Feature;

sealed class ConfirmRushRecoverSurvivorSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IActionService queue
) : AskPriceSystem(actions, ActionMatcher.RushRecoverSurvivorAction, queue)
{
    protected override bool TryAsk(ActionEntity action)
    {
        var templateId = action.RushRecoverSurvivorAction.SurvivorTemplateId;
        // There is one question at a time. A survivor who is unknown or well has no price, so
        // nothing is asked.
        if (meta.PriceOfRecovery(core, wallet, templateId) is not { } price || ui.HasRushRecoverSurvivorInfo)
            return false;

        // This call creates the unique entity that the next line reads, so the two can't change
        // places. The action's id is stored so that the answer can find the action.
        ui.SetCostsForRushRecoverSurvivorInfo(price);
        ui.CostsForRushRecoverSurvivorInfoEntity!.AddRushRecoverSurvivorInfo(templateId, action.id);
        return true;
    }
}

sealed class EnableRushRecoverSurvivorActionOnConfirmRushRecoverSurvivorSystem(ActionContext actions, UIContext ui)
    : AnswerPriceSystem(actions, ActionMatcher.ConfirmRushRecoverSurvivorAction, isAccepted: true, ui.FindQuestion);

sealed class DestroyRushRecoverSurvivorActionOnCancelRushRecoverSurvivorSystem(ActionContext actions, UIContext ui)
    : AnswerPriceSystem(actions, ActionMatcher.CancelRushRecoverSurvivorAction, isAccepted: false, ui.FindQuestion);

sealed class RushRecoverSurvivorSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    CommandContext commands,
    MessageContext messages,
    ICurrenciesAndResourcesService wallet,
    IClient client
) : ActionSystem(actions, ActionMatcher.RushRecoverSurvivorAction)
{
    /// <summary>
    /// The price depends on the game time, so nothing can be charged before there is one.
    /// </summary>
    protected override bool Filter(ActionEntity action) => !action.IsDisabled && core.HasGameTime;

    protected override void ExecuteOnEach(ActionEntity action)
    {
        var templateId = action.RushRecoverSurvivorAction.SurvivorTemplateId;
        // Time may have gone on since the question, so the price is taken anew, and a survivor who
        // is well by now is not charged.
        if (meta.PriceOfRecovery(core, wallet, templateId) is not { } price)
            return;

        if (!wallet.CanAfford(price))
        {
            Actions.OpenTreasureShop();
            return;
        }
        // One reading of the clock serves both message and command, so they name the same moment.
        var now = core.GameTime.Value;
        messages.CreateEntity().AddMessage(new RecoverSurvivorMessage(client, now, templateId));
        commands.CreateEntity().AddRushRecoverSurvivorCommand(now, price, templateId);
    }
}

file static class Recovery
{
    /// <summary>Returns the price of a survivor's recovery; null for one who is well.</summary>
    public static Costs? PriceOfRecovery(
        this MetaContext meta,
        CoreContext core,
        ICurrenciesAndResourcesService wallet,
        TemplateId survivor
    ) =>
        meta.TryGetEntityWithSurvivorTemplate(survivor) is { HasRecoveryGameTimes: true } patient
            ? wallet.GetRequiredCostForRushRecoverSurvivor(
                patient.RecoveryGameTimes.EndRecoveryGameTime,
                core.GameTime.Value,
                meta
            )
            : null;

    /// <summary>
    /// Pairs the question with the id of the action that waits for its answer; null when no
    /// question is up.
    /// </summary>
    public static (UIEntity, ActionEntityId)? FindQuestion(this UIContext ui) =>
        ui.RushRecoverSurvivorInfoEntity is { } question
            ? (question, question.RushRecoverSurvivorInfo.DisabledActionEntityId)
            : null;
}
