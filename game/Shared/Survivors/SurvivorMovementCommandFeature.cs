/*
 * Turns swap commands into moves of survivors between spots. The swap system first plans a whole
 * batch in memory, then emits one leave and one move command per survivor concerned. The leave
 * system is listed before the move system because a move is refused while the spot is taken or the
 * survivor still stands somewhere; two survivors could not change places otherwise. The last
 * system feeds the statistics.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(SwapSurvivorsSystem),
    typeof(LeaveSurvivorSpotSystem),
    typeof(MoveToSurvivorSpotSystem),
    typeof(RecordSwapSurvivorSystem)
)]
public sealed partial class SurvivorMovementCommandFeature : Feature;

/// <summary>Plays the tick's swaps through in order, then sends each survivor straight to where it ended up.</summary>
sealed class SwapSurvivorsSystem(CommandContext commands, CoreContext core, ILog log)
    : ReactiveSystem<CommandEntity>(commands.CreateCollector(CommandMatcher.SwapSurvivorsCommand))
{
    /// <summary>
    /// Holds at most one move per survivor, his final one. GetPlannedOccupant reads it as the state
    /// of the spots after the swaps planned so far.
    /// </summary>
    readonly List<(CoreEntity Survivor, CoreEntity To, bool Walks)> moves = [];

    protected override bool Filter(CommandEntity command) => command.HasSwapSurvivorsCommand;

    protected override void Execute(List<CommandEntity> swaps)
    {
        // A guard may be sent in the tick in which the fight ends. By now all are back in the place of the day, and the
        // server, which hears of no move in a fight, keeps them there.
        if (core is { IsDay: false, IsCombat: false })
            return;

        // The list outlives a run, and leftovers would count as planned occupants.
        moves.Clear();
        foreach (var command in swaps)
        {
            var swap = command.SwapSurvivorsCommand;
            // A refused swap is skipped, and the later ones are still planned.
            if (
                FindOpenSpot(swap.SurvivorSpotFromId) is not { } from
                || FindOpenSpot(swap.SurvivorSpotToId) is not { } to
                || from == to
            )
            {
                log.Refused(command, "a spot is missing or not open");
                continue;
            }

            // Both occupants are read before either is planned. Planning the first one into the
            // target spot would make him the answer for that spot too.
            var (leaving, coming) = (GetPlannedOccupant(from), GetPlannedOccupant(to));
            Plan(leaving, to, swap.HasMoveDelay);
            Plan(coming, from, swap.HasMoveDelay);
        }

        // Each planned survivor was first found as the occupant of a spot, and planning moves
        // nobody, so his present spot is still there.
        foreach (var (survivor, to, walks) in moves)
            Send(survivor, core.SpotOf(survivor)!, to, walks);
    }

    /// <summary>
    /// A spot is not open while its planned occupant is still on his way, so a walk under way
    /// cannot be swapped again.
    /// </summary>
    CoreEntity? FindOpenSpot(SurvivorSpotId id) =>
        core.TryGetEntityWithSurvivorSpot(id) is { HasTransform: true, IsSurvivorCanMoveInSpot: true } spot
        && GetPlannedOccupant(spot) is not { HasMoveDelay: true }
            ? spot
            : null;

    /// <summary>
    /// Starts from the real occupant and corrects him by the plan: a move to the spot names the new
    /// occupant, a move away by the real one leaves it empty.
    /// </summary>
    CoreEntity? GetPlannedOccupant(CoreEntity spot)
    {
        var occupant = core.OccupantOf(spot);
        foreach (var move in moves)
        {
            if (move.To == spot)
                return move.Survivor;
            if (move.Survivor == occupant)
                occupant = null;
        }
        return occupant;
    }

    /// <summary>
    /// An empty side gives a null survivor and no move, which makes the swap a one-way move.
    /// Example: A is in 1, B in 2, and 3 is empty. Swap 1-2 plans A to 2 and B to 1; swap 2-3 then
    /// replaces A's move by one to 3, so he goes straight from 1 to 3.
    /// </summary>
    void Plan(CoreEntity? survivor, CoreEntity to, bool walks)
    {
        if (survivor is not { HasSurvivor: true })
            return;

        for (var index = moves.Count - 1; index >= 0; index--)
        {
            if (moves[index].Survivor == survivor)
                moves.RemoveAt(index);
        }
        moves.Add((survivor, to, walks));
    }

    /// <summary>
    /// The delay comes from the straight distance between the present and the final spot, and is 0
    /// if the swap asks for none or the survivor has no speed.
    /// </summary>
    void Send(CoreEntity survivor, CoreEntity from, CoreEntity to, bool walks)
    {
        var id = survivor.Survivor.SurvivorId;
        var distance = Vector2.Distance(from.Transform.Value.Position, to.Transform.Value.Position);
        var delay = walks && survivor.HasMoveSpeed ? SurvivorRules.GetMoveDelay(distance, survivor.MoveSpeed.Value) : 0;
        if (survivor.IsSelected)
            commands.CreateEntity().AddDeselectCommand(survivor.id);
        commands.CreateEntity().AddLeaveSurvivorSpotCommand(id, from.SurvivorSpot.SpotId);
        commands.CreateEntity().AddMoveToSurvivorSpotCommand(id, to.SurvivorSpot.SpotId, delay);
    }
}

sealed class LeaveSurvivorSpotSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.LeaveSurvivorSpotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var leave = command.LeaveSurvivorSpotCommand;
        // A survivor who is no longer in the named spot stays where he is.
        if (
            log.Require(command, core.TryGetEntityWithSurvivor(leave.SurvivorId)) is { } survivor
            && core.SpotOf(survivor)?.SurvivorSpot.SpotId == leave.SpotId
        )
            survivor.RemoveStationedInSurvivorSpot();
    }
}

sealed class MoveToSurvivorSpotSystem(CommandContext commands, CoreContext core, MetaContext meta, ILog log)
    : CommandSystem(commands, CommandMatcher.MoveToSurvivorSpotCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var move = command.MoveToSurvivorSpotCommand;
        if (
            log.Require(command, core.TryGetEntityWithSurvivorSpot(move.SpotId)) is not { } spot
            || core.OccupantOf(spot) is not null
            || log.Require(command, core.TryGetEntityWithSurvivor(move.SurvivorId))
                is not { IsKnockedout: false, IsDead: false, HasStationedInSurvivorSpot: false } survivor
        )
            return;

        // The delay is stored twice: MoveDelay is counted down and removed, while TotalMoveDelay
        // keeps the full length.
        survivor.AddStationedInSurvivorSpot(spot.id);
        survivor.ReplaceMoveDelay(move.MoveDelay);
        survivor.ReplaceTotalMoveDelay(move.MoveDelay);

        // After a fight everybody returns to the spot of the day.
        if (!core.IsCombat)
            meta.AccountOf(survivor)?.ReplaceAssignedToSurvivorSpot(move.SpotId);
    }
}

sealed class RecordSwapSurvivorSystem(CommandContext commands, CoreContext core, IStatisticsService statistics)
    : ChangeSystem(commands.CreateCollector(CommandMatcher.SwapSurvivorsCommand))
{
    protected override void ExecuteOnce()
    {
        if (!core.IsAutoDefending())
            statistics.RecordSwapSurvivor();
    }
}
