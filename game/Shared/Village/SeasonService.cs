/*
 * Sets and removes the village's current season. The season's balance values decide whether
 * harvesting is possible, and the season entity is made dependent on the village it belongs to.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ISeasonService
{
    void ChangeSeason(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId seasonTemplateId,
        CoreEntityId villageEntityId
    );

    void RemoveSeason(CoreContext coreContext);
}

public sealed class SeasonService : ISeasonService
{
    static readonly TemplateId Winter = new("json/seasons/Winter");

    public void ChangeSeason(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId seasonTemplateId,
        CoreEntityId villageEntityId
    )
    {
        // The tutorial night overrides whatever season was asked for, so the values below are read
        // for Winter.
        if (coreContext.HasNight && coreContext.Night.ID == NightRules.TutorialNight)
            seasonTemplateId = Winter;

        var values = metaContext.Balance.GetSeason(seasonTemplateId);
        // Must come before the next two lines, which rely on the season entity being there.
        coreContext.ReplaceSeason(seasonTemplateId);
        coreContext.SeasonEntity!.IsHarvestingPossible = values.harvesting;
        coreContext.SeasonEntity!.ReplaceDependency(villageEntityId);
    }

    public void RemoveSeason(CoreContext coreContext)
    {
        // Lets callers remove a season without checking that there is one.
        if (coreContext.HasSeason)
            coreContext.RemoveSeason();
    }
}
