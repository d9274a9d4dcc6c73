/*
 * Runs the automatic defence, which moves survivors between spots during a fight. A night or raid
 * tunes the defence entity; its counter then falls each tick, and at zero RunAutoDefendAI is set.
 * The steps built on AutoDefendRunSystem answer that flag in the listed order: raise alarms, man
 * the main building, then attacked spots, then alarmed ones. ResetAutoDefendAISystem must stay
 * behind them, as it clears the flag and reloads the counter. Apart from these runs, survivors in
 * badly damaged buildings are flagged to flee and leave after a delay.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(InitializeAutoDefendAISystem),
    typeof(CheckMainBuildingFocusOnMainBuildingHpChangesSystem),
    typeof(ReduceAutoDefendAITickSystem),
    typeof(RunAutoDefendAIOnAutoDefendAITickSystem),
    typeof(ReduceMoveOutOfBadlyDamageBuildingDelayGroupSystem),
    typeof(ReduceSurvivorDefendAIPositionSwitchDelaySystem),
    typeof(DetectEnemiesInRangeOfSurvivorSpotSystem),
    typeof(FlagSurvivorToMoveOutOfBadlyDamagedBuildingSystem),
    typeof(TryMoveSurvivorOutOfBadlyDamagedBuildingSystem),
    typeof(TryMoveSurvivorToMainBuildingOnMainBuildingFocusSystem),
    typeof(TryMoveSurvivorToAttackedSpotSystem),
    typeof(TryMoveSurvivorToAlarmedSpotOnSurvivorAlarmedSystem),
    typeof(ResetAutoDefendAISystem),
    typeof(DeactivateAutoDefendSystem)
)]
public sealed partial class DefendAIFeature : Feature;

/// <summary>One step of a run of the auto-defence, which thinks only every few ticks.</summary>
abstract class AutoDefendRunSystem(CoreContext core) : AddedSystem(core, CoreMatcher.RunAutoDefendAI)
{
    protected abstract void Run();

    protected sealed override void ExecuteOnEach(CoreEntity defence)
    {
        // Checked again here, so a run that was flagged does nothing if the defence has been
        // switched off meanwhile.
        if (Core.IsAutoDefending())
            Run();
    }
}

sealed class InitializeAutoDefendAISystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Night, CoreMatcher.Raid))
{
    protected override void ExecuteOnEach(CoreEntity occasion)
    {
        var misc = meta.Balance.GetMisc();
        // Raids have their own balance values. An existing defence entity keeps its on or off
        // state and is only retuned, while a new one starts switched off.
        var values = occasion.HasRaid ? misc.raidAutoDefendAI : misc.autoDefendAIBalanceValues;
        (Core.AutoDefendEntity ?? Core.SetAutoDefend(false)).TuneAutoDefence(values);
    }
}

sealed class CheckMainBuildingFocusOnMainBuildingHpChangesSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.MainTarget, CoreMatcher.Building, CoreMatcher.Health))
{
    protected override void ExecuteOnEach(CoreEntity main)
    {
        // TuneAutoDefence sets the threshold only when the focus is enabled, so that flag must be
        // checked before the threshold is read. The comparison is strict: health exactly at the
        // threshold doesn't switch the focus on, and health back at or above it switches the focus
        // off.
        if (Core.IsAutoDefending() && Core.AutoDefendEntity is { IsFocusMainBuildingEnabled: true } defence)
            defence.IsAutoDefendFocusMainBuilding =
                main.Health.Value / main.MaxHealth.Value < defence.DefendAIFocusMainBuildingHPThreshold.Value;
    }
}

sealed class ReduceAutoDefendAITickSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AutoDefendAICurrentTick)
{
    protected override void ExecuteOnEach(CoreEntity defence)
    {
        // The counter stands still outside a fight or while the defence is off, and it stops at 0
        // instead of going negative.
        if (Core.IsCombat && Core.IsAutoDefending())
            defence.ReplaceAutoDefendAICurrentTick(Math.Max(defence.AutoDefendAICurrentTick.Value - 1, 0));
    }
}

sealed class RunAutoDefendAIOnAutoDefendAITickSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AutoDefendAICurrentTick)
{
    protected override void ExecuteOnEach(CoreEntity defence)
    {
        // With AutoDefendAITicks at 3, the counter goes 2, 1, 0 over three ticks, and the 0 sets
        // the flag. TuneAutoDefence also writes the counter, hence the repeated checks for a fight
        // and an active defence.
        if (Core.IsCombat && Core.IsAutoDefending() && defence.AutoDefendAICurrentTick.Value < 1)
            defence.IsRunAutoDefendAI = true;
    }
}

sealed class ReduceMoveOutOfBadlyDamageBuildingDelayGroupSystem(CoreContext core)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(
                CoreMatcher.MoveOutOfBadlyDamagedBuilding,
                CoreMatcher.MoveOutOfBadlyDamagedBuildingDelay,
                CoreMatcher.AvailableForNight
            )
            .NoneOf(CoreMatcher.Knockedout)
    )
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // Stops at 0, the value at which TryMoveSurvivorOutOfBadlyDamagedBuildingSystem lets the
        // survivor go. Knocked-out survivors don't count down.
        if (Core.IsAutoDefending() && survivor.MoveOutOfBadlyDamagedBuildingDelay.Value is > 0 and var delay)
            survivor.ReplaceMoveOutOfBadlyDamagedBuildingDelay(delay - 1);
    }
}

/// <summary>
/// Counts down only while the survivor is idle: one who is aiming, waiting on a move delay or
/// knocked out keeps the remaining delay.
/// </summary>
sealed class ReduceSurvivorDefendAIPositionSwitchDelaySystem(CoreContext core)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.DefendAIIdlePositionSwitchMoveDelay, CoreMatcher.AvailableForNight)
            .NoneOf(CoreMatcher.Knockedout, CoreMatcher.MoveDelay, CoreMatcher.AimTarget)
    )
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        var delay = survivor.DefendAIIdlePositionSwitchMoveDelay.Value;
        if (delay > 0 && Core.IsCombat && Core.IsAutoDefending())
            survivor.ReplaceDefendAIIdlePositionSwitchMoveDelay(delay - 1);
    }
}

sealed class DetectEnemiesInRangeOfSurvivorSpotSystem(CoreContext core, IQuadTreeReadOnly<CoreEntity> bodies)
    : AutoDefendRunSystem(core)
{
    readonly IGroup<CoreEntity> lookouts = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.SurvivorSpot, CoreMatcher.SafeSurvivorSpot, CoreMatcher.DetectionRange)
    );

    protected override void Run()
    {
        foreach (var spot in lookouts)
        {
            // Only an idle spot becomes alarmed, so a spot already marked as attacked isn't
            // downgraded. The state is checked before the search of the quad tree, which spares
            // that search for the other spots.
            if (
                spot is { HasSurvivorSpotState: true, SurvivorSpotState.Value: SurvivorSpotStates.Idle }
                && bodies.Exists(new(spot.DetectionRange.Shape), IsVisibleEnemy)
            )
                spot.ReplaceSurvivorSpotState(SurvivorSpotStates.Alarmed);
        }
    }

    static bool IsVisibleEnemy(CoreEntity body) =>
        body is { IsUnit: true, HasHitbox: true, IsDead: false, IsHidden: false };
}

/// <summary>
/// Reacts when a spot stops being safe and orders its occupant to flee. It only sets the flag and
/// the delay; the move itself is made by TryMoveSurvivorOutOfBadlyDamagedBuildingSystem.
/// </summary>
sealed class FlagSurvivorToMoveOutOfBadlyDamagedBuildingSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.SafeSurvivorSpot)
{
    protected override void ExecuteOnEach(CoreEntity spot)
    {
        if (!spot.HasSurvivorSpot || !Core.IsAutoDefending() || Core.OccupantOf(spot) is not { } survivor)
            return;

        // Nobody flees from the main building: when it falls, the night is lost anyway.
        if (!Core.HasRaid && Core.BuildingOf(spot) is { BuildingTemplate.BuildingClass: BuildingClass.MainBuilding })
            return;

        // The product is cut to whole ticks: a total of 50 with a modifier of 0.75 gives 37.5,
        // stored as 37. A survivor without a total gets 0 and may leave at once. One with a total
        // must also have a modifier, which is read unchecked.
        var delay = survivor.HasTotalMoveOutOfBadlyDamagedBuildingDelay
            ? survivor.TotalMoveOutOfBadlyDamagedBuildingDelay.Value
                * survivor.MoveOutOfBadlyDamagedBuildingDelayModifier.Value
            : 0;
        survivor.IsMoveOutOfBadlyDamagedBuilding = true;
        survivor.ReplaceMoveOutOfBadlyDamagedBuildingDelay((int)delay);
    }
}

sealed class TryMoveSurvivorOutOfBadlyDamagedBuildingSystem(
    CoreContext core,
    CommandContext commands,
    ISurvivorSpotService spots,
    ISurvivorSpotMovementService movement
)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(
                CoreMatcher.MoveOutOfBadlyDamagedBuilding,
                CoreMatcher.MoveOutOfBadlyDamagedBuildingDelay,
                CoreMatcher.AvailableForNight,
                CoreMatcher.StationedInSurvivorSpot
            )
            .NoneOf(CoreMatcher.Knockedout, CoreMatcher.MoveDelay)
    )
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // The checks run in order, so a refuge is sought only once the delay is over. If there is
        // no refuge or the move is refused, flag and delay stay, and the next tick tries again.
        if (
            Core.IsAutoDefending()
            && survivor.MoveOutOfBadlyDamagedBuildingDelay.Value < 1
            && spots.GetFreeSurvivorSpotInSaveBuilding(Core) is { } refuge
            && spots.AutoDefendTryMoveSurvivor(Core, commands, survivor, refuge, movement)
        )
        {
            // Both go together after a successful move. Otherwise the survivor would still match
            // this system and be moved on from the refuge.
            survivor.IsMoveOutOfBadlyDamagedBuilding = false;
            survivor.RemoveMoveOutOfBadlyDamagedBuildingDelay();
        }
    }
}

sealed class TryMoveSurvivorToMainBuildingOnMainBuildingFocusSystem(CoreContext core, IAutoDefendAIService defence)
    : AutoDefendRunSystem(core)
{
    protected override void Run()
    {
        if (Core is not { IsAutoDefendFocusMainBuilding: true, MainTargetEntity: { } main })
            return;

        foreach (var spot in Core.GetEntitiesWithDependency(main.id))
        {
            // One move per run: the loop ends at the first spot for which a free survivor was
            // found, even if the move itself was refused. The later steps for attacked and alarmed
            // spots still take their turn in the same run.
            if (
                spot is { HasSurvivorSpotState: true, SurvivorSpotState.Value: not SurvivorSpotStates.Idle }
                && defence.TryMoveSurvivorToAttackedSpot(spot)
            )
                return;
        }
    }
}

sealed class TryMoveSurvivorToAttackedSpotSystem(CoreContext core, IAutoDefendAIService defence)
    : AutoDefendRunSystem(core)
{
    protected override void Run()
    {
        foreach (var spot in Core.GetEntitiesWithSurvivorSpotState(SurvivorSpotStates.Attacked))
        {
            // An attacked spot may be occupied, as long as its occupant has no target to aim at.
            // Spots that aren't worth manning are passed over before any survivor is sought.
            if (Core.IsWorthManning(spot) && defence.TryMoveSurvivorToAttackedSpot(spot))
                return;
        }
    }
}

sealed class TryMoveSurvivorToAlarmedSpotOnSurvivorAlarmedSystem(
    CoreContext core,
    IQuadTreeReadOnly<CoreEntity> bodies,
    IAutoDefendAIService defence
) : AutoDefendRunSystem(core)
{
    readonly AreaSearch search = new(bodies);

    protected override void Run()
    {
        foreach (var spot in Core.GetEntitiesWithSurvivorSpotState(SurvivorSpotStates.Alarmed))
        {
            // Unlike attacked spots, alarmed ones are filled only when empty. The nearest enemy is
            // passed on so that the chosen survivor is one who can reach it from this spot.
            if (
                Core.OccupantOf(spot) is null
                && Core.IsWorthManning(spot)
                && FindNearestEnemy(spot) is { } enemy
                && defence.FindClosestFreeSurvivorAndTryMove(spot, enemy.id)
            )
                return;
        }
    }

    CoreEntity? FindNearestEnemy(CoreEntity spot)
    {
        // Without a detection range there is no area to search, so the spot counts as having no
        // enemy and is skipped.
        if (!spot.HasDetectionRange)
            return null;

        var nearest = new Nearest(spot.Transform.Value.Position);
        foreach (var enemy in search.Near(new(spot.DetectionRange.Shape), IsEnemy))
            nearest.Consider(enemy);
        return nearest.Entity;
    }

    /// <summary>
    /// Hidden enemies count here, whereas IsVisibleEnemy leaves them out when raising the alarm.
    /// </summary>
    static bool IsEnemy(CoreEntity body) => body is { IsUnit: true, HasHitbox: true, IsDead: false };
}

sealed class ResetAutoDefendAISystem(CoreContext core) : AddedSystem(core, CoreMatcher.RunAutoDefendAI)
{
    protected override void ExecuteOnEach(CoreEntity defence)
    {
        // Clearing the flag lets the next zero raise it anew. Reloading the counter in the same
        // step starts a full interval; left at 0, it would not wait before the next run.
        defence.IsRunAutoDefendAI = false;
        defence.ReplaceAutoDefendAICurrentTick(defence.AutoDefendAITicks.Value);
    }
}

/// <summary>An order to flee ends with the fight, or the survivor would leave a whole building the next night.</summary>
sealed class DeactivateAutoDefendSystem(CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Combat.Removed()))
{
    readonly IGroup<CoreEntity> fleeing = core.GetGroup(CoreMatcher.MoveOutOfBadlyDamagedBuildingDelay);

    protected override void ExecuteOnce()
    {
        // If a new fight has already begun, its defence entity is kept. Otherwise the entity is
        // marked for destruction, and once it is gone InitializeAutoDefendAISystem makes the next
        // one switched off.
        if (!core.IsCombat)
            core.AutoDefendEntity?.IsDestroy = true;

        foreach (var survivor in fleeing)
        {
            survivor.IsMoveOutOfBadlyDamagedBuilding = false;
            survivor.RemoveMoveOutOfBadlyDamagedBuildingDelay();
        }
    }
}
