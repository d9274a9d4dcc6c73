/*
 * Keeps the harvest state of buildings up to date along two separate clocks. Real-time harvests
 * count UTC seconds down to a ready flag, while ordinary production follows the game time and
 * fills a stored income. From that income and the free storage a last system works out which
 * buildings are blocked. The systems on game time and storage go through their whole group when
 * something changes, not just through the entity that changed.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(RealTimeHarvestFeature),
    typeof(UpdateGrowingSystem),
    typeof(UpdateStoredIncomeSystem),
    typeof(UpdateMaxIncomeCapReachedSystem)
)]
public sealed partial class HarvestFeature : Feature;

[Children(
    typeof(UpdateRealTimeHarvestableSystem),
    typeof(RemoveRemainingRealTimeHarvestableSecondsOnRealTimeHarvestableReadySystem)
)]
public sealed partial class RealTimeHarvestFeature : Feature;

/// <summary>
/// Buildings that are ready leave the group and stay out until a harvest clears the flag. Ruins
/// aren't counted.
/// </summary>
sealed class UpdateRealTimeHarvestableSystem(MetaContext meta, CoreContext core) : RealtimeSecondsSystem(meta)
{
    readonly IGroup<CoreEntity> counting = core.GetGroup(
        CoreMatcher
            .AllOf(CoreMatcher.RealTimeHarvestable, CoreMatcher.LastRealTimeHarvestedUtcSeconds)
            .NoneOf(CoreMatcher.RealTimeHarvestReady, CoreMatcher.Ruin)
    );

    protected override void ExecuteEverySecond(long currentUtcSeconds)
    {
        // Nothing is lost by pausing outside the day: the rest is worked out from stored
        // timestamps, so the next run by day catches up.
        if (!core.IsDay)
            return;

        foreach (var building in counting)
        {
            var remaining = HarvestRules.GetRemainingRealTimeSeconds(
                building.LastRealTimeHarvestedUtcSeconds.Value,
                building.RealTimeHarvestable.RealtimeHarvestingDurationSeconds,
                currentUtcSeconds
            );
            building.ReplaceRemainingRealTimeSeconds(remaining);
            // One second left still waits, zero or less is ready.
            building.IsRealTimeHarvestReady = remaining < 1;
        }
    }
}

sealed class RemoveRemainingRealTimeHarvestableSecondsOnRealTimeHarvestableReadySystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.RealTimeHarvestReady)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // The flag can be set on a building that never had a countdown, so there may be nothing to
        // remove.
        if (building.HasRemainingRealTimeSeconds)
            building.RemoveRemainingRealTimeSeconds();
    }
}

sealed class UpdateGrowingSystem(CoreContext core)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.GameTime.AddedOrRemoved()),
        core.CreateCollector(CoreMatcher.GrowingState)
    )
{
    readonly IGroup<CoreEntity> growing = core.GetGroup(CoreMatcher.GrowingState);

    protected override void ExecuteOnce()
    {
        foreach (var building in growing)
        {
            var holdsIncome =
                building.HasAccumulatedStoredIncome && building.AccumulatedStoredIncome.Value != Income.Empty;
            // A building also counts as grown before its end time if it holds income. With an end
            // at 500 and the time at 300, any stored income is enough. Without a game time both
            // flags are cleared, which is why the removal of the time triggers this system too.
            var isGrown = core.HasGameTime && (building.GrowingState.EndTime <= core.GameTime.Value || holdsIncome);
            building.IsGrowingFinished = isGrown;
            building.IsGrownState = isGrown;
        }
    }
}

sealed class UpdateStoredIncomeSystem(CoreContext core, Production production)
    : ChangeSystem(core.CreateCollector(CoreMatcher.GameTime), core.CreateCollector(Producing))
{
    /// <summary>
    /// Static because the call to the base constructor uses it, where instance fields can't be
    /// reached yet.
    /// </summary>
    static readonly IMatcher<CoreEntity> Producing = CoreMatcher.AllOf(
        CoreMatcher.BuildingTemplate,
        CoreMatcher.Harvestable,
        CoreMatcher.GrowingState
    );

    readonly IGroup<CoreEntity> producing = core.GetGroup(Producing);

    protected override void ExecuteOnce()
    {
        // While there is no game time the stored incomes stay as they are.
        if (!core.HasGameTime)
            return;

        foreach (var building in producing)
            production.Refresh(building);
    }
}

sealed class UpdateMaxIncomeCapReachedSystem(CoreContext core)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.CurrentVillageStorageIncome.AddedOrRemoved()),
        core.CreateCollector(CoreMatcher.MaxVillageStorageIncome),
        core.CreateCollector(CoreMatcher.AccumulatedStoredIncome)
    )
{
    readonly IGroup<CoreEntity> holding = core.GetGroup(CoreMatcher.AccumulatedStoredIncome);

    protected override void ExecuteOnce()
    {
        foreach (var building in holding)
        {
            // Free storage is shared, so a change in one place can block or unblock every holding
            // building, and all are checked again.
            building.IsMaxIncomeCapReached = HarvestRules.IsBlockedByStorage(
                building.AccumulatedStoredIncome.Value,
                core.FreeStorage()
            );
        }
    }
}
