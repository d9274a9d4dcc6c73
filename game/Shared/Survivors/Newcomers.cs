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

        // The slots are numbered from 0, so the next one is usually the number of survivors. But after somebody has
        // left, that one may be taken.
        var slot = core.GetGroup(CoreMatcher.ActiveSurvivor).count;
        while (core.TryGetEntityWithSlotIndex(slot) is not null)
            slot++;
        Place(id, templateId, slot, spot: null);
    }

    /// <summary>
    /// Puts a survivor into the village. Unless a spot is given, it is chosen among those that nobody has a claim to,
    /// by the same rule as on the server.
    /// </summary>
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
