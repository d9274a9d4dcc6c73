/*
 * Reports the start of a night in two steps, because the player's choice and the server's answer
 * arrive as separate commands. On StartNightCommand the first system stores the choice in the UI
 * context as TrackingStartNight. On StartNightResponseCommand the second takes that entity, marks
 * it for destruction and records the event. A response with nothing stored before it is ignored.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(TrackStartNightResponseCommandSystem), typeof(RecordStartNightSystem))]
public sealed partial class TrackingStartNightFeature : Feature;

/// <summary>Keeps what the player chose until the server has let the night begin.</summary>
sealed class TrackStartNightResponseCommandSystem(
    UIContext ui,
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    IStoryService stories
) : TrackCommandSystem(commands, CommandMatcher.StartNightCommand)
{
    readonly IGroup<CoreEntity> fighters = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AvailableForNight)
    );

    protected override void Track(CommandEntity command)
    {
        var start = command.StartNightCommand;
        // A context without ammo consumption counts as a cost of 0 ammo, so the stored costs are
        // still filled in.
        var costs = Costs.Ammo(core.HasAmmoConsumption ? core.AmmoConsumption.Value : 0);
        // Replacing overwrites a choice still waiting, so the response is paired with the latest
        // command.
        ui.ReplaceTrackingStartNight(
            [.. fighters.Select(fighter => fighter.Survivor.SurvivorId).Distinct()],
            start.TemplateId,
            start.DifficultyIndex,
            start.BuyResources ? wallet.GetBuyResourcesCosts(meta, costs) : costs,
            start.BuyResources,
            stories.GetCurrentStoryType(meta, core)
        );
    }
}

sealed class RecordStartNightSystem(
    CommandContext commands,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ISurvivorService survivors,
    IPlayerEconomyService economy,
    IPowerRatingService ratings,
    IStoryService stories
) : TrackCommandSystem(commands, CommandMatcher.StartNightResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        if (ui.TrackingStartNightEntity is not { } pending)
            return;

        // Marked before the difficulty is checked, so that a choice which the return below drops
        // doesn't stay behind for a later response.
        pending.IsDestroy = true;
        var (start, balance) = (pending.TrackingStartNight, meta.Balance);
        var id = command.StartNightResponseCommand.value.nightInfo.id;
        var night = balance.TryGetNight(id);
        // An index outside the night's difficulties yields no entry, and then nothing is recorded.
        if (night.difficulties.ElementAtOrDefault(start.DifficultyIndex) is not { } difficulty)
            return;

        // Ratings, storage income and story type are read now, while survivors, costs and
        // difficulty index come from the stored choice. The required ratings are scaled by
        // difficulty: a multiplier of 1.5 on a minimum of 200 gives 300.
        tracking.RecordStartNight(
            id,
            start.DifficultyIndex,
            [.. start.UsedSurvivorForNight.Select(survivor => survivors.GetTemplateForId(core, meta, survivor))],
            core.HasCurrentVillageStorageIncome ? core.CurrentVillageStorageIncome.Value.resource.ammo : 0,
            start.BuyResources,
            start.Costs,
            ratings.CalculateVillageTotalPowerRating(core, meta, core.VillageEntity!.id, balance),
            ratings.GetNotDestroyedBuildingsTotalPowerRating(core),
            ratings.GetSurvivorAvailableForNightTotalPowerRating(core, meta, balance),
            ratings.GetEquippedWeaponsTotalPowerRating(core, meta, balance),
            difficulty.powerRatingMultiplier * night.powerRatingBase.powerRatingRequirementMin,
            difficulty.powerRatingMultiplier * night.powerRatingBase.powerRatingRequirementMax,
            stories.GetCurrentStoryType(meta, core),
            economy.CreateSnapshot(core)
        );
    }
}
