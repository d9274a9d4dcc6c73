/*
 * Starts the move to another village, to the player's own or to a sub-village. Each path records
 * the visit in the UI context and sends a request by command or message action. VisitVillageAction
 * is handled by two systems, one for the record and one for the command.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>
/// Asks the server for another village. The interface's feature of the same name then changes the board.
/// </summary>
[Children(typeof(VisitVillageSystem), typeof(VisitHomeVillageSystem), typeof(RequestVillageActionSystem))]
public sealed partial class VisitVillageFeature : Feature;

sealed class VisitVillageSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IStrangerService strangers
) : ActionSystem(actions, ActionMatcher.VisitVillageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A visit already recorded is kept, not overwritten.
        if (ui.HasVisitVillage)
            return;

        var visit = action.VisitVillageAction;
        // Without a village id, the player decides whether this is a stranger's village; otherwise
        // the village itself does.
        ui.SetVisitVillage(visit.PlayerId, visit.VillageId, visit.RequestVillageType).IsVisitStrangerVillage =
            visit.VillageId.IsEmpty()
                ? strangers.IsStrangerPlayer(visit.PlayerId, core)
                : strangers.IsStrangerVillage(visit.VillageId, core, meta);
        if (ui.HasWorldmapUI)
            ui.RemoveWorldmapUI();
    }
}

sealed class VisitHomeVillageSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    CommandContext commands
) : ActionSystem(actions, ActionMatcher.VisitHomeVillageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Going home does nothing before the player id is known, or when the player is home
        // already.
        if (!core.HasPlayerId || IsHome(core.VillageEntity))
            return;

        Actions.CreateEntity().IsRequestMainVillageMessageAction = true;
        // The village id is left empty, and the player id with VillageType.Current says where to
        // go.
        ui.ReplaceVisitVillage(core.PlayerId.Value, VillageId.Empty, VillageType.Current);
        // A raid still open has to be closed, as the player is leaving its village.
        if (core.RaidEntity is not null)
            commands.CreateEntity().IsCloseRaidCommand = true;
    }

    // Whether the player's own village is on the board to stay. After a visit that was refused at once, it is still
    // there but on its way out.
    bool IsHome(CoreEntity? village) =>
        village is { IsDestroy: false }
        && meta.TryGetEntityWithPlayerId(core.PlayerId.Value) is { HasMainVillageId: true } player
        && player.MainVillageId.Value == village.Village.VillageId;
}

sealed class RequestVillageActionSystem(ActionContext actions, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.VisitVillageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        var visit = action.VisitVillageAction;
        commands.CreateEntity().AddRequestVillageCommand(visit.PlayerId, visit.VillageId, visit.RequestVillageType);
    }
}

[Children(typeof(LoadSubVillageActionSystem))]
public sealed partial class SubVillageActionFeature : Feature;

sealed class LoadSubVillageActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.LoadSubVillageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Both ids stay empty, since the sub-village id travels only in the message action below.
        // Replace also overrides a visit recorded before.
        ui.ReplaceVisitVillage(PlayerId.Empty, VillageId.Empty, VillageType.Current);
        Actions.CreateEntity().AddRequestSubVillageMessageAction(action.LoadSubVillageAction.SubVillageId);
    }
}
