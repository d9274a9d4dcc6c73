/*
 * Takes the rush of a clan project from request to payment, and handles the choice of a project
 * slot. ConfirmRushClanProjectBuildPhaseSystem works out a price and puts a question, with the
 * project and the id of the waiting action, on one UI entity. The confirm and cancel actions each
 * have a system that finds that entity through FindRushQuestion and answers it.
 * RushClanProjectBuildPhaseActionSystem passes over disabled actions, works the price out again,
 * and then either opens the shop or sends the message and the command.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>To rush a project, the action is parked while a pop-up asks the player, and pays when it comes up again.</summary>
[Children(
    typeof(ConfirmRushClanProjectBuildPhaseFeature),
    typeof(RushClanProjectBuildPhaseActionSystem),
    typeof(SelectClanProjectActionSystem)
)]
public sealed partial class ClanProjectActionFeature : Feature;

[Children(
    typeof(ConfirmRushClanProjectBuildPhaseSystem),
    typeof(EnableRushClanProjectBuildPhaseActionSystem),
    typeof(DestroyRushClanProjectBuildPhaseActionSystem)
)]
public sealed partial class ConfirmRushClanProjectBuildPhaseFeature : Feature;

sealed class ConfirmRushClanProjectBuildPhaseSystem(
    ActionContext actions,
    UIContext ui,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IUtcTimeService time,
    IActionService queue
) : AskPriceSystem(actions, ActionMatcher.RushClanProjectBuildPhaseAction, queue)
{
    protected override bool TryAsk(ActionEntity action)
    {
        var projectId = action.RushClanProjectBuildPhaseAction.ClanProjectTemplateId;
        // No question is put for a project without a price, nor while another question is open, so
        // this system adds no second one.
        if (meta.PriceOfRest(wallet, time, projectId) is not { } price || ui.HasRushClanProjectBuildPhaseInfo)
            return false;

        // The costs must be set first, because the next line fetches the entity by them.
        ui.SetCostsForRushClanProjectBuildPhaseInfo(price);
        ui.CostsForRushClanProjectBuildPhaseInfoEntity!.AddRushClanProjectBuildPhaseInfo(projectId, action.id);
        return true;
    }
}

sealed class EnableRushClanProjectBuildPhaseActionSystem(ActionContext actions, UIContext ui)
    : AnswerPriceSystem(
        actions,
        ActionMatcher.ConfirmRushClanProjectBuildPhaseAction,
        isAccepted: true,
        ui.FindRushQuestion
    );

sealed class DestroyRushClanProjectBuildPhaseActionSystem(ActionContext actions, UIContext ui)
    : AnswerPriceSystem(
        actions,
        ActionMatcher.CancelRushClanProjectBuildPhaseAction,
        isAccepted: false,
        ui.FindRushQuestion
    );

sealed class RushClanProjectBuildPhaseActionSystem(
    ActionContext actions,
    MetaContext meta,
    CommandContext commands,
    MessageContext messages,
    ICurrenciesAndResourcesService wallet,
    IUtcTimeService time,
    IClient client
) : ActionSystem(actions, ActionMatcher.RushClanProjectBuildPhaseAction)
{
    protected override bool Filter(ActionEntity action) => !action.IsDisabled;

    protected override void ExecuteOnEach(ActionEntity action)
    {
        var projectId = action.RushClanProjectBuildPhaseAction.ClanProjectTemplateId;
        // The price from the pop-up isn't reused. The end of the building time may have come
        // nearer, or the project may no longer be building, and then nothing is sent or paid.
        if (meta.PriceOfRest(wallet, time, projectId) is not { } price)
            return;

        if (!wallet.CanAfford(price))
        {
            // A player who can't afford the price is sent to the shop, with no message and no
            // command.
            Actions.OpenTreasureShop();
            return;
        }
        messages.CreateEntity().AddMessage(new FinishClanProjectMessage(client, projectId, isRush: true));
        commands.CreateEntity().AddRushClanProjectBuildPhaseCommand(price);
    }
}

sealed class SelectClanProjectActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SelectClanProjectAction)
{
    protected override void ExecuteOnEach(ActionEntity action) =>
        ui.ReplaceSelectedClanProjectSlot(action.SelectClanProjectAction.Value);
}

/// <summary>
/// Asking and paying share PriceOfRest, so both hold to the same rule for what can be rushed:
/// started, and with a known start and end.
/// </summary>
file static class ClanProjects
{
    /// <summary>
    /// Returns the price of the building time that is left; null for a project that isn't being built.
    /// </summary>
    public static Costs? PriceOfRest(
        this MetaContext meta,
        ICurrenciesAndResourcesService wallet,
        IUtcTimeService time,
        TemplateId projectId
    ) =>
        meta.TryGetEntityWithClanProjectTemplateId(projectId)
            is { HasClanProject: true, ClanProject.HasStarted: true, HasStartEndRealTime: true } project
            ? wallet.GetRequiredCostsForRushClanProjectBuildPhase(
                project.StartEndRealTime.EndUtcSeconds,
                time.NowInSeconds,
                meta
            )
            : null;

    /// <summary>
    /// Pairs the question with the id of the action it holds back; null while no question is open.
    /// </summary>
    public static (UIEntity, ActionEntityId)? FindRushQuestion(this UIContext ui) =>
        ui.RushClanProjectBuildPhaseInfoEntity is { } question
            ? (question, question.RushClanProjectBuildPhaseInfo.DisabledActionEntityId)
            : null;
}
