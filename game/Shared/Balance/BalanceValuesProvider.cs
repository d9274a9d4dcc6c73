/*
 * Serves typed balance documents by template id, reading through a cache. Requests end in TryGet,
 * which asks the cache first and the source only on a miss; Get wraps it and turns a missing
 * document into an exception. Methods for levels, days, waves and offers build on this: they fetch
 * a table, then pick one entry by index, rarity or id. When events come or go, the affected ids
 * are cleared, so the next request reads them from the source again. The override for rush values
 * lives in a field beside the cache.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Reads each document when it is first asked for and keeps it. For one thread; the records are read-only.</summary>
public sealed partial class BalanceValuesProvider(IGenericBalanceValuesProvider source, IBalanceValuesCache cache)
    : IBalanceValuesProvider,
        IDisposable
{
    readonly AvoidColliderConfiguration avoidCollider = new() { pushBackForce = 0.051f, fallOffDistance = 0.06f };
    readonly CostFieldCostBalanceValues costFieldCost = new()
    {
        buildingBaseCost = 10,
        buildingHealthPerCostIncrease = 99,
    };
    RushBuildingBalanceValues? rushBuildingOverride;
    SurvivorStatsBalanceValues? survivorStats;

    /// <summary>
    /// Each provider made this way gets a cache of its own, so two of them share no entries.
    /// </summary>
    public BalanceValuesProvider(IGenericBalanceValuesProvider source)
        : this(source, new DictionaryBalanceValuesCache()) { }

    public T GetDocument<T>(TemplateId templateId)
        where T : IdData => Get<T>(templateId);

    /// <summary>
    /// Gives null where GetDocument throws, for callers that can go on without the document.
    /// </summary>
    public T? TryGetDocument<T>(TemplateId templateId)
        where T : IdData => TryGet<T>(templateId, Persistence.Permanent);

    public AvoidColliderConfiguration GetAvoidCollider() => avoidCollider;

    public CostFieldCostBalanceValues GetCostFieldCost() => costFieldCost;

    /// <summary>
    /// The override wins as long as it is set. It isn't a cache entry, so clearing the cache leaves
    /// it in force until it is discarded.
    /// </summary>
    public RushBuildingBalanceValues GetRushBuilding() => rushBuildingOverride ?? GetMisc().rushBuildings;

    public void OverrideRushBuildingBalanceValues(RushBuildingBalanceValues newValues) =>
        rushBuildingOverride = newValues;

    public void DiscardOverrideRushBuildingBalanceValues() => rushBuildingOverride = null;

    /// <summary>
    /// An empty id means that there is no effect, so it gives null without a lookup.
    /// </summary>
    public EffectBalanceValues? TryGetEffect(TemplateId templateId) =>
        templateId.IsEmpty() ? null : GetEffect(templateId);

    public ProjectileBalanceValues? TryGetProjectile(TemplateId templateId) =>
        templateId.IsEmpty() ? null : GetProjectile(templateId);

    /// <summary>
    /// Takes two steps: the misc document maps the rarity to a template id, and that id leads to
    /// the level table. Get throws if the table is missing.
    /// </summary>
    public SurvivorLevelBalanceValues GetSurvivorLevels(RarityType rarityType) =>
        Get<SurvivorLevelBalanceValues>(GetMisc().survivorLevelPerRarity.AsCachedDictionary()[rarityType]);

    /// <summary>
    /// The table depends only on the survivor's rarity, so survivors of the same rarity share one.
    /// </summary>
    public SurvivorLevelBalanceValues GetSurvivorLevels(TemplateId survivorTemplateId) =>
        GetSurvivorLevels(GetSurvivor(survivorTemplateId).meta.rarity);

    /// <summary>
    /// The value is used directly as the index, so 0 gives the first entry of levelValues.
    /// </summary>
    public SurvivorLevelValues? TryGetSurvivorLevel(RarityType rarityType, int value) =>
        EntryOrNull(GetSurvivorLevels(rarityType).levelValues, value);

    public SurvivorLevelValues? TryGetSurvivorLevel(TemplateId survivorTemplateId, int value) =>
        EntryOrNull(GetSurvivorLevels(survivorTemplateId).levelValues, value);

    public PlayerLevel? TryGetPlayerLevel(int value) => EntryOrNull(GetPlayerLevels().level, value);

    public SurvivorLevelPowerRatingBalanceValues TryGetSurvivorPowerRatingForLevel(int level) =>
        Get<SurvivorLevelPowerRatingsBalanceData>(FixedIds.SurvivorLevelPowerRatings).balanceValues.powerRatings[level];

    public SurvivorStatsBalanceValues GetSurvivorStats() => survivorStats ??= CollectSurvivorStats();

    public SurvivorStatBalanceValues[] TryGetSurvivorStatOfType(SurvivorStatType statType) =>
        GetSurvivorStats().survivorStats[statType];

    public DaySetupData? TryGetDay(int number) => EntryOrNull(GetDays().days, number);

    /// <summary>
    /// A number past the last day gives null before any night is looked up.
    /// </summary>
    public NightBalanceData? TryGetNightByDayNumber(int number) =>
        TryGetDay(number) is { } day ? GetNight(day.night) : null;

    public NightBalanceData TryGetNight(NightId nightId) => GetNight(new(nightId.value));

    /// <summary>
    /// The wave id carries both its night and its index there. An index past the night's last wave
    /// gives null.
    /// </summary>
    public WaveSpawningData? TryGetWaveSpawn(WaveId waveId) =>
        EntryOrNull(TryGetNight(waveId.nightId).waves, waveId.waveIndex);

    public DailyOfferSlotBalanceValues GetDailyOfferSlotByNumber(int number) =>
        GetDailyOfferSlot(GetDailyOffers().slotTemplateIds[number]);

    /// <summary>
    /// Searches by the mercenary that an item sells, not by the item's own id. It resolves the shop
    /// items in order and stops at the first match; without one it gives null.
    /// </summary>
    public MercenaryBalanceData? GetMercenaryForMercenaryTemplateId(TemplateId mercenaryTemplateId) =>
        GetMercenaryShop().shopItems.Select(GetMercenary).FirstOrDefault(item => item.mercenary == mercenaryTemplateId);

    /// <summary>
    /// The first good with this product id wins. An unknown product gives TemplateId.Empty, which
    /// callers must check for.
    /// </summary>
    public TemplateId GetIAPGoodTemplateIdForProductId(string productId) =>
        GetIAPGoods()
            .virtualGoodTemplateIds.FirstOrDefault(id => GetIAPGood(id).productId == productId, TemplateId.Empty);

    /// <summary>
    /// Builds a new dictionary on each call. An id listed twice makes ToDictionary throw.
    /// </summary>
    public Dictionary<TemplateId, VirtualGoodBalanceValues> CreateIAPGoodsDictionary() =>
        GetIAPGoods().virtualGoodTemplateIds.ToDictionary(id => id, GetIAPGood);

    // A saved account can name a season that the data no longer have.
    public CompetitiveSeasonBalanceValues? TryGetCompetitiveSeason(TemplateId templateId) =>
        TryGetDocument<CompetitiveSeasonBalanceData>(templateId)?.balanceValues;

    public CompetitiveSeasonBalanceValues? GetCompetitiveSeason(TemplateId templateId) =>
        TryGetCompetitiveSeason(templateId);

    public RatingBracketInfo GetRatingBracketInfoForSeason(TemplateId seasonTemplateId, int bracketNumber) =>
        GetCompetitiveSeasonBalanceData(seasonTemplateId).balanceValues.GetAtIndex(bracketNumber);

    public RatingBracketInfo GetRatingBracketInfoForSeason(
        TemplateId seasonTemplateId,
        TemplateId ratingBracketTemplateId
    ) => GetCompetitiveSeasonBalanceData(seasonTemplateId).balanceValues.Get(ratingBracketTemplateId);

    public void DateChanged() => cache.Clear(Persistence.Date);

    /// <summary>
    /// Clears the keys, not the values, because documents are cached under the id that was asked
    /// for.
    /// </summary>
    public void EventAdded(Dictionary<TemplateId, TemplateId> addedOverrides) => cache.Clear(addedOverrides.Keys);

    public void EventRemoved(Dictionary<TemplateId, TemplateId> removedOverrides) => cache.Clear(removedOverrides.Keys);

    public void ClearCache() => cache.Clear();

    public string[] GetAllJSONIds() => [.. source.GetAllIds().Select(path => BalanceFolder.TemplateIdOf(path).value)];

    /// <summary>
    /// The provider disposes of its source if that can be disposed of, so the source must not be
    /// shared with something that outlives it.
    /// </summary>
    public void Dispose() => (source as IDisposable)?.Dispose();

    T Get<T>(TemplateId templateId, Persistence persistence = Persistence.Permanent)
        where T : IdData =>
        TryGet<T>(templateId, persistence)
        ?? throw new MissingBalanceValuesException(templateId, $"{typeof(T).Name} does not exist for {templateId}");

    /// <summary>
    /// The persistence counts only when a document is stored; on a hit it is ignored. A missing
    /// document isn't stored, so asking for it again goes back to the source.
    /// </summary>
    T? TryGet<T>(TemplateId templateId, Persistence persistence)
        where T : IdData
    {
        if (cache.TryGetBalanceValues(templateId, out T? document))
            return document;

        document = source.Get<T>(templateId);
        if (document is not null)
            cache.Cache(templateId, document, persistence);
        return document;
    }

    /// <summary>
    /// Gathers the listed stat documents into one table keyed by stat type. If two have the same
    /// type, the later one replaces the earlier.
    /// </summary>
    SurvivorStatsBalanceValues CollectSurvivorStats()
    {
        var table = new SurvivorStatsBalanceValues { survivorStats = [] };
        foreach (var stat in GetSurvivorStatsList().survivorStatTemplateIds.Select(GetSurvivorStat))
            table.survivorStats[stat.survivorStatType] = stat.survivorStats;
        return table;
    }

    /// <summary>
    /// Checks only the upper end: with 3 entries, index 2 gives the last and 3 gives null. The
    /// index must not be negative.
    /// </summary>
    static T? EntryOrNull<T>(IReadOnlyList<T> entries, int index)
        where T : class => index < entries.Count ? entries[index] : null;
}
