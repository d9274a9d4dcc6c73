/*
 * Applies a list of roster changes, each of which pairs a survivor id with a template. An empty
 * template means that the survivor only leaves, an empty id that somebody joins without a
 * predecessor. The whole list is checked and paid for before anybody moves, so a refusal changes
 * nothing.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(ReplaceSurvivorSystem))]
public sealed partial class ReplaceSurvivorFeature : Feature;

/// <summary>The successor takes over id, slot and spot. All leave before any come, so that two can trade places.</summary>
sealed class ReplaceSurvivorSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ISurvivorService survivors,
    ICurrenciesAndResourcesService wallet,
    Newcomers newcomers,
    ILog log
) : CommandSystem(commands, CommandMatcher.ReplaceSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var entries = command.ReplaceSurvivorCommand.Survivor;
        // Entries that keep their template are left out of the check and the moves. The price is
        // still worked out from the full list.
        var changes = entries.FindAll(entry => entry.templateId != GetOldTemplate(entry));
        if (!CanApply(changes))
        {
            log.Refused(command, "it names an unknown survivor, or one twice");
            return;
        }

        var price = SurvivorRules.GetReplaceCosts(entries, GetOldTemplate, meta.Balance);
        if (!wallet.TryPay(price, command, log))
            return;

        var places = changes
            .Where(change => change.survivorId != SurvivorId.Empty)
            .Select(change => (change, Place: Vacate(change.survivorId)))
            .ToList();
        // False sorts before true, so those who inherit a spot are placed first. Place then
        // chooses spots for the others from what is left.
        foreach (
            var (change, place) in places
                .Where(each => each.change.templateId != TemplateId.Empty)
                .OrderBy(each => each.Place.Spot is null)
        )
            newcomers.Place(change.survivorId, change.templateId, place.Slot, place.Spot);
        // These come last, because Add looks for a free slot, and the vacated ones belong to the
        // successors.
        foreach (var change in changes.Where(change => change.survivorId == SurvivorId.Empty))
            newcomers.Add(change.templateId, command);
    }

    TemplateId GetOldTemplate(ReplaceSurvivorConfig entry) => survivors.GetTemplateForId(core, meta, entry.survivorId);

    /// <summary>
    /// Whoever leaves must have a template, nobody may leave or come twice, and whoever comes must
    /// have an account and be either absent from the village or among those leaving. So A for B
    /// together with B for A passes.
    /// </summary>
    bool CanApply(List<ReplaceSurvivorConfig> changes)
    {
        var leaving = changes.Where(change => change.survivorId != SurvivorId.Empty).Select(GetOldTemplate).ToList();
        var coming = changes.Select(change => change.templateId).Where(id => id != TemplateId.Empty).ToList();
        return !leaving.Contains(TemplateId.Empty)
            && leaving.Distinct().Count() == leaving.Count
            && coming.Distinct().Count() == coming.Count
            && coming.TrueForAll(id =>
                meta.TryGetEntityWithSurvivorTemplate(id) is { } account
                && (leaving.Contains(id) || core.TryGetEntityWithActiveSurvivor(account.id) is null)
            );
    }

    (int Slot, CoreEntity? Spot) Vacate(SurvivorId id)
    {
        var survivor = core.GetEntityWithSurvivor(id);
        // Read before the components behind them are removed below.
        var place = (survivor.SlotIndex.Value, core.SpotOf(survivor));
        Builders.Withdraw(core, survivor);
        if (meta.AccountOf(survivor) is { HasAssignedToSurvivorSpot: true } account)
            account.RemoveAssignedToSurvivorSpot();
        if (survivor.HasStationedInSurvivorSpot)
            survivor.RemoveStationedInSurvivorSpot();
        // The entity is destroyed later, by the command. Id and slot have to be free at once,
        // since the successor takes them over.
        survivor.RemoveSurvivor();
        survivor.RemoveActiveSurvivor();
        survivor.RemoveSlotIndex();
        Commands.CreateEntity().AddDestroySurvivorCommand(survivor.id);
        return place;
    }
}
