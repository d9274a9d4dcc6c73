namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(CreateClanCreationInfoUISystem), typeof(CreateClanUpdateInfoUISystem), typeof(OpenGoldShopSystem))]
public sealed partial class ClanActionFeature : Feature;

/// <summary>Opens the form for a new clan. It closes with the profile from which it was asked for.</summary>
sealed class CreateClanCreationInfoUISystem(ActionContext actions, UIContext ui, MetaContext meta, IClanService clans)
    : ActionSystem(actions, ActionMatcher.ClanCreationAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.HasClanCreationInfoUI)
            return;

        ui.SetClanCreationInfoUI(clans.CreateClanTemplate(meta).id);
        ui.ClanCreationInfoUIEntity!.AddDependency(action.ClanCreationAction.PlayerProfileEntityId);
    }
}

/// <summary>Opens the form with the clan's own data. It changes a copy, which the server is then asked to take over.</summary>
sealed class CreateClanUpdateInfoUISystem(ActionContext actions, UIContext ui, MetaContext meta, IClanService clans)
    : ActionSystem(actions, ActionMatcher.EditClanInfoAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.HasClanUpdateInfoUI)
            return;

        ui.SetClanUpdateInfoUI(clans.CreateEditClanTemplate(meta, action.EditClanInfoAction.ClanId).id);
        ui.ClanUpdateInfoUIEntity!.AddDependency(action.EditClanInfoAction.ParentUIEntityId);
    }
}

/// <summary>
/// Shows a player who lacks the gold for a clan where to get some. The request for the clan has been refused by then.
/// </summary>
sealed class OpenGoldShopSystem(ActionContext actions, MetaContext meta, ICurrenciesAndResourcesService wallet)
    : ActionSystem(actions, ActionMatcher.CreateClanMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (wallet.CanAfford(meta.Balance.GetClansDefaultBalanceValues().creationCosts))
            return;

        Actions.CreateEntity().IsClosePlayerProfileAction = true;
        Actions.CreateEntity().IsCloseLeaderboardAction = true;
        Actions.OpenTreasureShop();
    }
}

[Children(typeof(ClanChatSpamFilterSystem))]
public sealed partial class ClanChatSpamFilterFeature : Feature;

/// <summary>Counts the messages that were let through, so that the filter can stop a flood of them.</summary>
sealed class ClanChatSpamFilterSystem(ActionContext actions, UIContext ui, IUtcTimeService time)
    : ActionSystem(actions, ActionMatcher.SendClanChatMessageMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ActionFilterImplementations.FilterSendClanChatMessageMessageAction(action, out _))
            ui.ReplaceChatMessageSpamFilter(
                (ui.HasChatMessageSpamFilter ? ui.ChatMessageSpamFilter.TotalSendSinceLastReset : 0) + 1,
                time.NowInSeconds
            );
    }
}
