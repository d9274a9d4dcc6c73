/*
 * Carries out the commands that refill building health, reset the village and repair it. One
 * ResetVillageCommand is answered by four systems, which free the survivors, empty the production
 * buildings, recompute the stock and clear the night retries. Repairing is a separate command that
 * turns ruins back into buildings through IRuinService.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(ResetBuildingHealthCommandSystem))]
public sealed partial class ResetBuildingHealthCommandFeature : Feature;

[Children(
    typeof(ResetBuildingsSystem),
    typeof(ResetProductionBuildingsSystem),
    typeof(ResetVillageStorageSystem),
    typeof(ResetNightRetryCountSystem)
)]
public sealed partial class ResetVillageCommandFeature : Feature;

[Children(typeof(RepairVillageSystem))]
public sealed partial class RepairVillageCommandFeature : Feature;

sealed class ResetBuildingHealthCommandSystem(CommandContext commands, CoreContext core)
    : ChangeSystem(commands.CreateCollector(CommandMatcher.ResetBuildingHealthCommand))
{
    readonly IGroup<CoreEntity> buildings = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Health, CoreMatcher.MaxHealth)
    );

    protected override void ExecuteOnce()
    {
        // Needs no command data, so several reset commands in one run fill the health just once.
        foreach (var building in buildings)
            building.ReplaceHealth(building.MaxHealth.Value);
    }
}

/// <summary>Calls off whatever the survivors were doing.</summary>
sealed class ResetBuildingsSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildingModificationService modifications
) : CommandSystem(commands, CommandMatcher.ResetVillageCommand)
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(CoreMatcher.ActiveSurvivor);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (var survivor in survivors)
        {
            if (Job.Of(survivor) is { } job)
            {
                // GetWorkplace reads the survivor, so it is asked before Withdraw is given that
                // same survivor.
                var building = core.TryGetEntityWithId(job.GetWorkplace(survivor));
                Builders.Withdraw(core, survivor);
                // The workplace may be gone or no longer match the job. Then the survivor is still
                // freed, but no building is touched.
                if (building is not null && job.Any.Matches(building))
                    CallOff(job, building);
                // RuinService keeps an interrupted upgrade on the ruin under its survivor's id.
                // Removing that info leaves RebuildAll nothing to resume from it.
                foreach (var ruin in core.GetEntitiesWithUpgradeInfo(survivor.Survivor.SurvivorId))
                    ruin.RemoveUpgradeInfo();
            }
            else if (survivor.HasOnMission)
                core.CallOffMission(Commands, survivor.OnMission.MissionId);
            // Reached by idle survivors too, so every one in the group ends as Available.
            survivor.ReplaceSurvivorStatus(SurvivorStatusType.Available);
        }
    }

    /// <summary>
    /// An upgraded building stays and loses its upgrade, a construction is destroyed, and a
    /// gathered resource stays without its gathering state. The last branch takes all other jobs
    /// for gathering, so a new kind of job needs a branch of its own.
    /// </summary>
    void CallOff(Job job, CoreEntity building)
    {
        if (building.HasExperienceGain)
            building.RemoveExperienceGain();

        if (job == Job.Upgrade)
            modifications.RemoveUpgrade(core, meta, building);
        else if (job == Job.Construction)
            building.IsDestroy = true;
        else
        {
            building.RemoveBeingGathered();
            building.RemoveRemainingGatherResourceTime();
            building.IsGatherResourceFinished = false;
        }
    }
}

sealed class ResetProductionBuildingsSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.ResetVillageCommand)
{
    readonly IGroup<CoreEntity> producing = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.BuildingTemplate, CoreMatcher.Harvestable, CoreMatcher.StoredIncome)
    );

    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (var building in producing)
        {
            // Both steps are needed: Production adds growth since the start time to the stored
            // income, so emptying the store alone would leave the grown crop.
            building.ReplaceStoredIncome(Income.Empty);
            BuildingTemplates.StartGrowing(building, meta.GetTemplateOf(building), core.MaxGameTime.Value);
        }
    }
}

sealed class ResetVillageStorageSystem(CommandContext commands, CoreContext core, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.ResetVillageCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // RuinRules needs the stock and its maximum, so nothing is reset until both exist.
        if (!core.HasCurrentVillageStorageIncome || !core.HasMaxVillageStorageIncome)
            return;

        // Only resource is recomputed, and the rest of the stock is written back as it was.
        var stock = core.CurrentVillageStorageIncome.Value;
        stock.resource = RuinRules.GetStockAfterReset(
            stock.resource,
            core.MaxVillageStorageIncome.Value.resource,
            meta.Balance.GetMisc()
        );
        core.ReplaceCurrentVillageStorageIncome(stock);
    }
}

sealed class ResetNightRetryCountSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.ResetVillageCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) => core.ReplaceNightRetryCount(0);
}

sealed class RepairVillageSystem(CommandContext commands, CoreContext core, IRuinService ruins)
    : CommandSystem(commands, CommandMatcher.RepairVillageCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // A village that needs no repair ignores the command, so a second one does nothing.
        if (core.VillageEntity is not { IsVillageNeedsRepair: true } village)
            return;

        ruins.RebuildAll();
        // While this flag is set, RebuildDestroyedBuildingsSystem rebuilds nothing at daybreak, so
        // clearing it matters for the days to come.
        village.IsVillageNeedsRepair = false;
    }
}
