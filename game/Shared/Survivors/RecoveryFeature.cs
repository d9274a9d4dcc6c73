/*
 * Follows each recovery from the moment an account gets RecoveryGameTimes until the components are
 * taken off again. Two systems react to new times, and those built on RecoveryClockSystem react to
 * the clock; between them they keep the remaining time and the recovering and ready marks current.
 * Once an account is marked ready, RecoverSurvivorSystem clears the recovery and makes the
 * survivor available. The last two systems carry the recovery over to the village survivor: his
 * status, and his withdrawal from a job or a mission.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(UpdateRemainingRecoveryTimeOnRecoveryGameTimesChangedSystem),
    typeof(SetRemainingRecoveryTimeOnSetRecoveryGameTimesSystem),
    typeof(UpdateIsRecoveringOnRecoveryEndGameTimeSystem),
    typeof(CheckRecoveryTimesForFinishSystem),
    typeof(UpdateRemainingRecoveryTimeOnGameTimeSystem),
    typeof(RecoverSurvivorSystem),
    typeof(UpdateSurvivorStatusSystem),
    typeof(UnassignSurvivorSystem)
)]
public sealed partial class RecoveryFeature : Feature;

sealed class UpdateRemainingRecoveryTimeOnRecoveryGameTimesChangedSystem(MetaContext meta, CoreContext core)
    : MetaAddedSystem(meta, MetaMatcher.RecoveryGameTimes)
{
    protected override void ExecuteOnEach(MetaEntity account)
    {
        // Without a clock there is no current time to compare with. The next system needs none, so
        // a new recovery still gets its remaining time.
        if (!core.HasGameTime)
            return;

        // The recovery counts from now on, not from the morning's first second: the server stops a knocked-out
        // builder's job at dusk.
        account.IsRecovering |= account.EndsAfter(core.GameTime.Value);
        // Refreshes an existing value only. The first one is made by the next system, from the
        // start time.
        if (account.HasRemainingRecoveryGameTime)
            account.UpdateRemainingTime(core.GameTime.Value);
    }
}

sealed class SetRemainingRecoveryTimeOnSetRecoveryGameTimesSystem(MetaContext meta)
    : MetaAddedSystem(meta, MetaMatcher.RecoveryGameTimes)
{
    protected override void ExecuteOnEach(MetaEntity account)
    {
        // Gives a new recovery its full length, whatever the clock shows: a start of 100 and an
        // end of 160 give 60.
        if (!account.HasRemainingRecoveryGameTime)
            account.UpdateRemainingTime(account.RecoveryGameTimes.StartRecoveryGameTime);
    }
}

/// <summary>Works on each survivor in recovery when the game time has changed.</summary>
abstract class RecoveryClockSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.GameTime)
{
    /// <summary>
    /// Membership guarantees RecoveryGameTimes, which the updates read without a check.
    /// </summary>
    readonly IGroup<MetaEntity> patients = meta.GetGroup(MetaMatcher.RecoveryGameTimes);

    protected abstract void Update(MetaEntity account, GameTime now);

    /// <summary>
    /// Sealed, so that a derived system supplies just the step for one account and can't skip the
    /// check of the village. Without a village the pattern fails too, and nothing is updated.
    /// </summary>
    protected sealed override void ExecuteOnEach(CoreEntity clock)
    {
        // Another player's village has a clock of its own.
        if (Core.VillageEntity is not { IsStrangerVillage: false })
            return;

        foreach (var account in patients)
            Update(account, clock.GameTime.Value);
    }
}

sealed class UpdateIsRecoveringOnRecoveryEndGameTimeSystem(CoreContext core, MetaContext meta)
    : RecoveryClockSystem(core, meta)
{
    /// <summary>
    /// A plain assignment, so this also lowers the mark when the end is reached, while the system
    /// for changed times can only raise it.
    /// </summary>
    protected override void Update(MetaEntity account, GameTime now) => account.IsRecovering = account.EndsAfter(now);
}

/// <summary>
/// Marks survivors who have recovered. Dragging the time bar doesn't heal anybody, and a paid recovery is never taken
/// back.
/// </summary>
sealed class CheckRecoveryTimesForFinishSystem(CoreContext core, MetaContext meta) : RecoveryClockSystem(core, meta)
{
    protected override void Update(MetaEntity account, GameTime now) =>
        account.IsRecoveryReady |= !Core.IsFreezeTime && !account.EndsAfter(now);
}

sealed class UpdateRemainingRecoveryTimeOnGameTimeSystem(CoreContext core, MetaContext meta)
    : RecoveryClockSystem(core, meta)
{
    protected override void Update(MetaEntity account, GameTime now) => account.UpdateRemainingTime(now);
}

/// <summary>
/// Needs both triggers. An account can become ready while time is frozen, for instance by a paid
/// recovery; it is passed over then, and the end of the freeze brings the system back to it.
/// </summary>
sealed class RecoverSurvivorSystem(MetaContext meta, CoreContext core)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.RecoveryReady),
        core.CreateCollector(CoreMatcher.FreezeTime.Removed())
    )
{
    /// <summary>
    /// Asks for both time components because the loop removes both.
    /// </summary>
    readonly IGroup<MetaEntity> ready = meta.GetGroup(
        MetaMatcher.AllOf(
            MetaMatcher.RecoveryReady,
            MetaMatcher.RecoveryGameTimes,
            MetaMatcher.RemainingRecoveryGameTime
        )
    );

    protected override void ExecuteOnce()
    {
        if (core.IsFreezeTime)
            return;

        foreach (var account in ready)
        {
            account.RemoveRecoveryGameTimes();
            account.RemoveRemainingRecoveryGameTime();
            account.IsRecoveryReady = false;
            account.IsRecovering = false;
            // He may not be in the village at all, and a status other than Recovering is left as
            // it is.
            if (
                core.TryGetEntityWithActiveSurvivor(account.id) is
                { SurvivorStatus.Value: SurvivorStatusType.Recovering } survivor
            )
                survivor.ReplaceSurvivorStatus(SurvivorStatusType.Available);
        }
    }
}

sealed class UpdateSurvivorStatusSystem(CoreContext core, MetaContext meta)
    : RelativeReactiveSystems<CoreEntity, CoreContext, MetaEntity, MetaContext>(core, meta)
{
    protected override IMatcher<CoreEntity> ReferenceMatcher => CoreMatcher.GameTime;
    protected override IMatcher<MetaEntity> TargetMatcher => MetaMatcher.RecoveryGameTimes;

    /// <summary>
    /// Writes the status only if it differs, so a tick of the clock doesn't repeat it. The way back
    /// to Available is left to RecoverSurvivorSystem.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity clock, MetaEntity account)
    {
        if (
            account.EndsAfter(clock.GameTime.Value)
            && referenceContext.TryGetEntityWithActiveSurvivor(account.id)
                is { SurvivorStatus.Value: not SurvivorStatusType.Recovering } survivor
        )
            survivor.ReplaceSurvivorStatus(SurvivorStatusType.Recovering);
    }
}

/// <summary>
/// Reacts to the recovering mark, not to the clock. Builders.Withdraw is tried first, and a mission
/// is considered only if that returns false.
/// </summary>
sealed class UnassignSurvivorSystem(MetaContext meta, CoreContext core, CommandContext commands)
    : MetaAddedSystem(meta, MetaMatcher.Recovering)
{
    readonly IGroup<CommandEntity> results = commands.GetGroup(CommandMatcher.FinishMissionResponseCommand);

    protected override void ExecuteOnEach(MetaEntity account)
    {
        if (!account.HasPlayerSurvivor || core.TryGetEntityWithActiveSurvivor(account.id) is not { } survivor)
            return;

        // A mission that is ending isn't called off: the survivor was hurt on it, and the player has yet to see its
        // result.
        if (!Builders.Withdraw(core, survivor) && survivor.HasOnMission && !IsEnding(survivor.OnMission.MissionId))
            core.CallOffMission(commands, survivor.OnMission.MissionId);
    }

    /// <summary>
    /// A mission counts as ending as long as a command with its result exists.
    /// </summary>
    bool IsEnding(MissionId mission) =>
        results.GetEntities().Any(result => result.FinishMissionResponseCommand.value.missionId == mission);
}

file static class Recovery
{
    /// <summary>
    /// An end that equals the current time is over: with an end of 160, this is true at 159 and
    /// false at 160.
    /// </summary>
    public static bool EndsAfter(this MetaEntity account, GameTime now) =>
        account.RecoveryGameTimes.EndRecoveryGameTime > now;

    /// <summary>
    /// Never goes below zero: an end of 160 at a time of 170 gives zero, not -10.
    /// </summary>
    public static void UpdateRemainingTime(this MetaEntity account, GameTime now) =>
        account.ReplaceRemainingRecoveryGameTime(
            GameTime.Max(account.RecoveryGameTimes.EndRecoveryGameTime - now, GameTime.Zero)
        );
}
