/*
 * Runs a raid from its preparation to its end. Damage to a building lowers its remaining loot, the
 * sum over the buildings lowers the raid's remaining loot, and the difference to the total goes to
 * the attacker. Beside this, clocks are renewed once a second, and ruins and dead units update the
 * stars and the destroy rate. A raid ends by command, by time, or when the win buildings or the
 * attacker's units are gone; the last system then cleans up, whichever it was.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(DetermineMatchmakingCostsSystem),
    typeof(UpdateRemainingRaidPreparationTimeSystem),
    typeof(StartRaidSystem),
    typeof(ReduceRemainingRaidTimeSystem),
    typeof(UpdateRemainingRaidResourcesForBuildingSystem),
    typeof(UpdateRemainingTotalRaidResourcesSystem),
    typeof(UpdateAttackingPlayerCurrentResourcesSystem),
    typeof(EndRaidConditionalSystem),
    typeof(EndRaidTimeSystem),
    typeof(EndRaidSystem)
)]
public sealed partial class RaidCoreFeature : Feature;

sealed class DetermineMatchmakingCostsSystem(CoreContext core, MetaContext meta, ICurrenciesAndResourcesService wallet)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.MainTarget))
{
    /// <summary>
    /// Reacts to the main building, so the price is worked out anew when that building changes. It
    /// is the price of a first search, not of a reroll, and a stranger's village leaves it as it
    /// is.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity main)
    {
        if (meta.IsRaidEnabled && !Core.IsStrangerVillage)
            Core.ReplaceMatchmakingCosts(
                wallet.GetCorrespondingRaidMatchCosts(meta, Core, reroll: false, buyResources: false)
            );
    }
}

sealed class UpdateRemainingRaidPreparationTimeSystem(MetaContext meta, CoreContext core) : RealtimeSecondsSystem(meta)
{
    protected override void ExecuteEverySecond(long now)
    {
        // Worked out from the deadline and not counted down, so a skipped second does no harm: a
        // deadline of 1030 at second 1010 gives 20.
        if (core.RaidEntity is { HasPrepareRaid: true } raid)
            raid.ReplaceRemainingRaidPreparationSeconds((int)(raid.PrepareRaid.PreparationEndUtcSeconds - now));
    }
}

sealed class StartRaidSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.RaidStarted)
{
    /// <summary>
    /// Ruins are left out, so a building already down before the raid does not count towards the
    /// win.
    /// </summary>
    readonly IGroup<CoreEntity> buildings = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.PlayerBuildingGroup, CoreMatcher.BuildingTemplate).NoneOf(CoreMatcher.Ruin)
    );

    protected override void ExecuteOnEach(CoreEntity raid)
    {
        foreach (var building in buildings)
            building.IsRaidWinConditionBuilding = meta
                .Balance.GetBuilding(building.BuildingTemplate.TemplateId)
                .meta.isPartOfRaidWinCondition;

        // Must follow the loop, which sets the flags counted here. The total is the base of the
        // destroy rate, and its presence tells EndRaidConditionalSystem that the raid has begun.
        raid.ReplaceRaidTotalWinConditionBuildings(buildings.Count(building => building.IsRaidWinConditionBuilding));
        if (raid.HasRemainingRaidPreparationSeconds)
            raid.RemoveRemainingRaidPreparationSeconds();
        // Without this, the raid's clock would show nothing until the next second begins.
        raid.ReplaceRemainingRaidSeconds(meta.Balance.GetRaid().raidDurationSeconds);
    }
}

sealed class ReduceRemainingRaidTimeSystem(MetaContext meta, CoreContext core) : RealtimeSecondsSystem(meta)
{
    protected override void ExecuteEverySecond(long now)
    {
        // RaidEnd stops the clock, so the seconds left at the end remain readable.
        if (core.RaidEntity is { HasRaidStarted: true, HasRaidEnd: false } raid)
            raid.ReplaceRemainingRaidSeconds((int)(raid.RaidStarted.RaidEndUtcSeconds - now));
    }
}

sealed class UpdateRemainingRaidResourcesForBuildingSystem(CoreContext core)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.AvailableStartRaidResources, CoreMatcher.Health, CoreMatcher.MaxHealth)
    )
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // Buildings heal when the fight is over. That must not take the loot back.
        if (Core.RaidEntity is { HasRaidStarted: true, HasRaidEnd: false })
            building.ReplaceAvailableRaidResources(
                RaidRules.GetRemainingLoot(
                    building.AvailableStartRaidResources.Value,
                    building.Health.Value,
                    building.MaxHealth.Value
                )
            );
    }
}

sealed class UpdateRemainingTotalRaidResourcesSystem(CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.AvailableRaidResources))
{
    readonly IGroup<CoreEntity> stores = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.AvailableRaidResources).NoneOf(CoreMatcher.Destroy)
    );

    /// <summary>
    /// Runs once for a whole batch of changed buildings and adds up all stores afresh.
    /// </summary>
    protected override void ExecuteOnce()
    {
        var remaining = ResourceConfig.Empty;
        foreach (var building in stores)
            remaining += building.AvailableRaidResources.Value;
        // An unchanged sum is not written, as writing it would set off
        // UpdateAttackingPlayerCurrentResourcesSystem for nothing.
        if (core.RaidEntity is { } raid && raid.RemainingTotalRaidResources.Value != remaining)
            raid.ReplaceRemainingTotalRaidResources(remaining);
    }
}

sealed class UpdateAttackingPlayerCurrentResourcesSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.RemainingTotalRaidResources)
{
    protected override void ExecuteOnEach(CoreEntity raid)
    {
        // Preparing a raid sets the remaining loot too, and that must not count as a gain.
        if (!raid.HasRaidStarted)
            return;

        // With a total of 1000 and 600 remaining, 400 are collected. This is added to the start
        // resources and not to the current ones, so a second run does not pay the same loot twice.
        var collected = raid.TotalRaidResources.Value - raid.RemainingTotalRaidResources.Value;
        raid.ReplaceAttackingPlayerCurrentResources(
            RaidRules.AddLoot(raid.AttackingPlayerStartResources.Value, collected, raid.AttackingPlayerStorage.Value)
        );
        raid.ReplaceAttackingPlayerTotalCollectedResources(collected);
    }
}

sealed class EndRaidConditionalSystem(CoreContext core, IRaidService raids)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Ruin.Added(), CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Dead).Added())
    )
{
    readonly IGroup<CoreEntity> standing = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.RaidWinConditionBuilding).NoneOf(CoreMatcher.Dead)
    );

    protected override void ExecuteOnce()
    {
        // The total is missing until StartRaidSystem has run, so deaths before the start change
        // nothing. After the end, the result stays as it was.
        if (core.RaidEntity is not { HasRaidTotalWinConditionBuildings: true, HasRaidEnd: false } raid)
            return;

        var rate = RaidRules.GetDestroyRate(standing.count, raid.RaidTotalWinConditionBuildings.Value);
        // Stars and rate are written before the raid can end below, so the blow that ends it still
        // counts.
        raid.ReplaceRaidStarsEarned(raids.DetermineStarsEarned(core, rate));
        raid.ReplaceRaidVillageDestroyRate(rate);
        if (standing.count == 0 || raids.AllUnitsDeployedAndDead())
            raid.EndRaid();
    }
}

sealed class EndRaidTimeSystem(CoreContext core) : AddedSystem(core, CoreMatcher.RemainingRaidSeconds)
{
    protected override void ExecuteOnEach(CoreEntity raid)
    {
        // Testing for less than 1 also catches a negative value after a skipped second. The raid
        // may have ended in another way already, and must not end twice.
        if (raid is { RemainingRaidSeconds.Value: < 1, HasRaidEnd: false })
            raid.EndRaid();
    }
}

sealed class EndRaidSystem(CoreContext core) : AddedSystem(core, CoreMatcher.RaidEnd)
{
    protected override void ExecuteOnEach(CoreEntity raid)
    {
        // Just the combat goes. The raid entity stays with its results until CloseRaidCommand
        // destroys it.
        Core.CombatEntity?.IsDestroy = true;
        if (raid.HasPrepareRaid)
            raid.RemovePrepareRaid();
    }
}
