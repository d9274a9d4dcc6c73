/*
 * Turns a village template from the balance data into a complete village record, so that code
 * working on saved villages can use it unchanged. Create builds the record, with buildings and
 * guards under fresh ids, and GetGuards gives the survivor data of the same guards in the same
 * order. Both look the template up by its id and keep no state, so they can be called in either
 * order. Whether a village counts as deserted depends on its owner id alone, which Create takes
 * from its caller unchecked.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Villages of the balance data, as records that the simulation loads like any other.</summary>
public static class VillageTemplateRules
{
    /// <summary>
    /// The prefix that marks an owner id as a template's; the comparison is case-sensitive, and an
    /// id without a value doesn't match.
    /// </summary>
    const string Folder = "json/villages/";

    /// <summary>A village that nobody lives in is its own owner.</summary>
    public static bool IsDeserted(PlayerId owner) => owner.value?.StartsWith(Folder, StringComparison.Ordinal) == true;

    /// <summary>
    /// Ids count from 1 in template order and index holds the next free one: three guards get 1 to
    /// 3, and MoveIn would give a newcomer 4. A guard's spot names its building by such an id, so
    /// reordering the template's buildings moves guards elsewhere.
    /// </summary>
    public static VillageConfig Create(
        TemplateId templateId,
        VillageId id,
        PlayerId owner,
        IBalanceValuesProvider balance
    )
    {
        var template = balance.GetDocument<VillageTemplateBalanceData>(templateId).balanceValues;
        // The template's day must exist in the balance data, or reading its weather below throws.
        var (grid, today) = (balance.GetGrid(), balance.TryGetDay(template.day)!);
        // Empty queues and lists are set explicitly because rules such as UnitRules.IsBusy read
        // their lengths without a null check.
        return new()
        {
            _id = id.value,
            version = 1,
            ownerPlayerId = owner,
            environment = new()
            {
                size = grid.size,
                buildableOffset = grid.buildableOffset,
                buildableSize = grid.buildableSize,
                villageTemplateId = templateId,
            },
            day = new()
            {
                number = template.day,
                weather = today.dayWeather,
                forecastWeather = today.dayWeather,
                season = today.season,
            },
            days = FixedIds.Days,
            building = new()
            {
                index = template.buildings.Length + 1,
                buildings = template
                    .buildings.Index()
                    .ToDictionary(
                        entry => new BuildingId(entry.Index + 1),
                        entry =>
                            BuildRules.CreateBuilding(
                                entry.Item.templateId,
                                balance.GetBuilding(entry.Item.templateId),
                                entry.Item.position,
                                entry.Item.rotated,
                                builtUtcSeconds: 0
                            )
                    ),
            },
            survivor = new()
            {
                index = template.guards.Length + 1,
                survivors = template
                    .guards.Index()
                    .ToDictionary(
                        entry => new SurvivorId(entry.Index + 1),
                        entry => new VillageSurvivorConfig
                        {
                            templateId = entry.Item.survivor.survivorTemplateId,
                            stationedInSpotId = entry.Item.spot,
                        }
                    ),
            },
            consumable = new() { consumables = [], slots = [] },
            resource = template.resource,
            mission = new() { missions = [], slots = [] },
            workers = new(),
            units = new()
            {
                trainedUnits = [],
                trainingQueue = new() { queue = [] },
                upgrade = new() { queue = [] },
            },
            shield = new() { boughtShields = [] },
            gameTimeConfig = new() { factor = 1 },
        };
    }

    /// <summary>What the simulation must know of those who guard it, as of any stranger's survivors.</summary>
    public static StrangerSurvivorConfig[] GetGuards(TemplateId templateId, IBalanceValuesProvider balance) =>
        [
            .. balance
                .GetDocument<VillageTemplateBalanceData>(templateId)
                .balanceValues.guards.Select(guard => guard.survivor),
        ];
}
