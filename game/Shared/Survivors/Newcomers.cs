namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Brings survivors of the account into the village.</summary>
public sealed class Newcomers(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    ISurvivorFactory factory,
    ISurvivorService survivors,
    ISurvivorStatEffectsServicesProvider statServices
)
{
    /// <summary>
    /// Brings a survivor into the village, behind the others. He gets the next id, unless the command names one.
    /// </summary>
    public void Add(TemplateId templateId, CommandEntity command)
    {
        var nextId = core.SurvivorIndex.Value;
        var id = command.HasNewSurvivorIdCommand ? command.NewSurvivorIdCommand.SurvivorId : new SurvivorId(nextId);
        core.ReplaceSurvivorIndex(nextId + 1);

        // One who has left from the middle has left a gap.
        var slot = core.GetGroup(CoreMatcher.ActiveSurvivor).count;
        while (core.TryGetEntityWithSlotIndex(slot) is not null)
            slot++;
        Place(id, templateId, slot, spot: null);
    }

    /// <summary>Without a spot of its own it takes the first that nobody has a claim to, as it does on the server.</summary>
    public void Place(SurvivorId id, TemplateId templateId, int slot, CoreEntity? spot)
    {
        var config = new VillageSurvivorConfig
        {
            templateId = templateId,
            stationedInSpotId = spot?.SurvivorSpot.SpotId
                ?? VillageRules.ChooseSpot(
                    core.AllSpotIds(meta).Except(core.ClaimedSpotIds(meta)),
                    core.GetGroup(CoreMatcher.Survivor).count,
                    id => core.TryGetEntityWithBuildingTemplate(id)?.BuildingTemplate.BuildingClass
                ),
        };
        factory.CreateVillageSurvivor(
            core,
            meta,
            stats,
            id,
            config,
            statServices,
            survivors,
            meta.Balance,
            nightInfo: null,
            slot
        );
    }
}
