namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(TryFindMatchSystem),
    typeof(MatchmakingActionSystem),
    typeof(StartRaidAfterTimeSystem),
    typeof(SpawnRaidUnitSystem),
    typeof(EndRaidSystem),
    typeof(OrderShieldSystem)
)]
public sealed partial class RaidActionFeature : Feature;

/// <summary>
/// Opens the transition screen, which starts the search for a village to raid once it covers the view.
/// </summary>
sealed class TryFindMatchSystem(ActionContext actions, IMenuService menus, IActionErrorHandler errors)
    : ActionSystem(actions, ActionMatcher.TryFindMatchAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (!ActionFilterImplementations.FilterFindMatchMessageAction(action, out var error))
        {
            errors.HandleError(error);
            action.IsCancelled = true;
            return;
        }

        action.IsConfirmed = true;
        menus.OpenTransitionScreen(
            new TransitionScreenRaidPlayerJob(action.TryFindMatchAction.Reroll, action.IsConfirmedBuyResourcesAction),
            asGlobalPopup: true
        );
    }
}

/// <summary>The village on the board makes room for the one that the server will send.</summary>
sealed class MatchmakingActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.FindMatchMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A search that was refused brings no village, so the present one stays on the board.
        if (!action.IsCancelled)
            ui.ReplaceVisitVillage(PlayerId.Empty, VillageId.Empty, VillageType.Current);
    }
}

/// <summary>
/// Starts a raid that was prepared. Both ways into a raid take its preparation away, so it starts once.
/// </summary>
static class RaidStart
{
    public static void Start(this CoreEntity raid, MessageContext messages, CommandContext commands, IClient client)
    {
        messages.CreateEntity().AddMessage(new StartPendingRaidMessage(client));
        commands.CreateEntity().IsStartPendingRaidCommand = true;
        raid.RemovePrepareRaid();
    }
}

sealed class StartRaidAfterTimeSystem(
    CoreContext core,
    MessageContext messages,
    CommandContext commands,
    IClient client
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Raid, CoreMatcher.RemainingRaidPreparationSeconds))
{
    protected override void ExecuteOnEach(CoreEntity raid)
    {
        if (raid is { HasPrepareRaid: true, RemainingRaidPreparationSeconds.Value: < 1 })
            raid.Start(messages, commands, client);
    }
}

sealed class SpawnRaidUnitSystem(
    ActionContext actions,
    UIContext ui,
    MessageContext messages,
    CoreContext core,
    CommandContext commands,
    IClient client,
    IActionErrorHandler errors,
    IRaidService raids
) : ActionSystem(actions, ActionMatcher.SpawnRaidUnitAction)
{
    readonly IGroup<CoreEntity> selected = core.GetGroup(
        CoreMatcher.AllOf(
            CoreMatcher.Selected,
            CoreMatcher.SelectedLayer,
            CoreMatcher.SpawnableUnit,
            CoreMatcher.AvailableCount
        )
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (core.RaidEntity is not { HasRaidEnd: false } raid || !ui.IsCombatPoolsReady)
            return;

        var position = action.SpawnRaidUnitAction.Position;
        if (FindError(position) is { } error)
            errors.HandleError(new FilterActionError(error));
        else if (selected.First() is { CurrentAvailableCount.Value: > 0 and var left } kind)
        {
            if (raid.HasPrepareRaid)
                raid.Start(messages, commands, client);
            kind.ReplaceCurrentAvailableCount(left - 1);
            commands
                .CreateEntity()
                .AddSpawnRaidUnitCommand(new() { Position = position, UnitToSpawn = kind.SpawnableUnit.UnitToSpawn });
            Audio.PlayAt("sfx_drag_drop", BoardSpace.ToWorld(position));
        }
    }

    string? FindError(Vector2 position) =>
        raids.AllUnitsDeployed() ? "AllUnitsDeployed"
        : selected.count == 0 ? "NoSpawnableUnitSelected"
        // There is no message for a kind of unit that has run out, because its card shows that already.
        : selected.First().CurrentAvailableCount.Value < 1 ? null
        : !core.LightField.Value.IsWithinGameBoardBounds(position) ? "CantSpawnOutsideOfGameBoard"
        : core.LightField.Value.GetNode(position).IsLight ? "CanNotSpawnUnitInLightArea"
        : null;
}

sealed class EndRaidSystem(ActionContext actions, CommandContext commands, CoreContext core)
    : ActionSystem(actions, ActionMatcher.EndRaidAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (core.HasRaid)
            commands.CreateEntity().IsEndRaidCommand = true;
    }
}

/// <summary>Tells the village of a shield whose order has left, since the answer may take long.</summary>
sealed class OrderShieldSystem(ActionContext actions, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.PurchaseVillageShieldMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (!action.IsCancelled)
            commands
                .CreateEntity()
                .AddOrderVillageShieldCommand(action.PurchaseVillageShieldMessageAction.villageShieldTemplateId);
    }
}
