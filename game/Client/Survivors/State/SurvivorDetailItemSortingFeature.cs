/*
 * Gives each item of the survivor list its place. The base system gathers the triggers and writes
 * the places, SortSurvivorDetailItemsSystem builds a ranking from number keys, and each concrete
 * system supplies its sorting type and its keys. Since the sorting types differ, at most one
 * system writes after a change. A new order needs an enum value, a system, and an entry in the
 * list of children.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>One system for each order of the list. All hear of changes; the one whose order is chosen writes it.</summary>
[Children(
    typeof(SortSurvivorDetailItemsByCraftingStatSystem),
    typeof(SortSurvivorDetailItemsByEyesightStatSystem),
    typeof(SortSurvivorDetailItemsByFoodStatSystem),
    typeof(SortSurvivorDetailItemsByIntelligenceStatSystem),
    typeof(SortSurvivorDetailItemsByMoraleStatSystem),
    typeof(SortSurvivorDetailItemsBySpeedStatSystem),
    typeof(SortSurvivorDetailItemsByWeaponsStatSystem),
    typeof(SortSurvivorDetailItemsByPowerRatingSystem),
    typeof(SortSurvivorDetailItemsBySurvivorCardsSystem),
    typeof(SortSurvivorDetailItemsBySurvivorClassSystem),
    typeof(SortSurvivorDetailItemsBySurvivorIdSystem),
    typeof(SortSurvivorDetailItemsBySurvivorLevelSystem),
    typeof(SortSurvivorDetailItemsBySurvivorRaritySystem)
)]
public sealed partial class SurvivorDetailItemSortingFeature : Feature;

public abstract class SortSurvivorDetailItemsBaseSystem(DioramaContexts contexts)
    : MultiContextReactiveSystem<DioramaContexts>(contexts)
{
    readonly IGroup<UIEntity> items = contexts.UI.GetGroup(UIMatcher.SurvivorDetailsItem);

    protected abstract SurvivorDetailsSortingType SortingType { get; }

    /// <summary>
    /// Names the changes that matter to one order; GetTriggers adds those that matter to all.
    /// </summary>
    protected abstract List<ICollector> GetUpdateSortingTriggers(DioramaContexts contexts);

    /// <summary>Returns less than 0 when the first item comes before the second.</summary>
    protected abstract int Compare(UIEntity first, UIEntity second);

    protected static ICollector SurvivorActiveTrigger(DioramaContexts contexts) =>
        contexts.Contexts.core.CreateCollector(CoreMatcher.ActiveSurvivor.AddedOrRemoved());

    protected static ICollector SurvivorUnlockedTrigger(DioramaContexts contexts) =>
        contexts.Contexts.meta.CreateCollector(
            MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked).AddedOrRemoved()
        );

    /// <summary>
    /// A new choice of order is a trigger too, so the system that belongs to it sorts at once,
    /// without waiting for a survivor to change.
    /// </summary>
    protected override ICollector[] GetTriggers(DioramaContexts contexts) =>
        [
            .. GetUpdateSortingTriggers(contexts),
            contexts.UI.CreateCollector(UIMatcher.SurvivorDetailsItem.AddedOrRemoved()),
            contexts.UI.CreateCollector(UIMatcher.SurvivorDetailsSortingType.Added()),
        ];

    protected override void ExecuteOnce()
    {
        // Systems of other orders stop here and leave the places as they are. No system has the
        // type None, so choosing it keeps the last order.
        if (
            !contexts.UI.HasSurvivorDetailsSortingType
            || contexts.UI.SurvivorDetailsSortingType.SortingType != SortingType
        )
            return;

        // Places count from 0. The sort is stable, so items that compare as equal keep the
        // sequence in which the group gave them. The list is complete before the first place is
        // written.
        foreach (var (place, item) in items.Order(Comparer<UIEntity>.Create(Compare)).ToList().Index())
            item.ReplaceSurvivorDetailsItemOrder(place);
    }
}

/// <summary>Ranks survivors by a number. One who lacks it ranks below all who have it.</summary>
sealed class SurvivorItemComparer(DioramaContexts contexts, Func<MetaEntity, float?> key) : IComparer<UIEntity>
{
    /// <summary>
    /// Nullable.Compare puts null below any number, even a negative one. This comparison is
    /// ascending; the sorting system turns it round.
    /// </summary>
    public int Compare(UIEntity? x, UIEntity? y) => Nullable.Compare(KeyOf(x!), KeyOf(y!));

    /// <summary>
    /// The item must carry a meta id. If that id leads to no entity, the key is null, as for a
    /// survivor who lacks the value.
    /// </summary>
    float? KeyOf(UIEntity item) =>
        contexts.Contexts.meta.TryGetEntityWithId(item.DragDroppableMetaInfo.MetaEntityId) is { } survivor
            ? key(survivor)
            : null;
}

/// <summary>Those who have joined come first, and the more powerful where the keys are equal.</summary>
public abstract class SortSurvivorDetailItemsSystem(
    DioramaContexts contexts,
    SurvivorDetailsSortingType order,
    params Func<MetaEntity, float?>[] keys
) : SortSurvivorDetailItemsBaseSystem(contexts)
{
    /// <summary>
    /// The sequence of the keys decides: joined first, then the system's own keys, then power. A
    /// joined survivor of level 2 comes before a level 9 who hasn't joined. Of two joined survivors
    /// at level 4, power 300 comes before power 250.
    /// </summary>
    readonly IComparer<UIEntity> ranking = ((Func<MetaEntity, float?>[])[HasJoined, .. keys, PowerOf])
        .Select(IComparer<UIEntity> (key) => new SurvivorItemComparer(contexts, key))
        .Aggregate(ComparerExtensions.CombineComparer);

    protected sealed override SurvivorDetailsSortingType SortingType => order;

    /// <summary>
    /// The arguments are swapped so that high numbers come first. Keys of 5, none and 8 give the
    /// order 8, 5, none.
    /// </summary>
    protected sealed override int Compare(UIEntity first, UIEntity second) => ranking.Compare(second, first);

    /// <summary>
    /// Joining changes the first key, so each order has to hear of it. Subclasses whose keys change
    /// in other ways add their triggers to these.
    /// </summary>
    protected override List<ICollector> GetUpdateSortingTriggers(DioramaContexts contexts) =>
        [SurvivorActiveTrigger(contexts), SurvivorUnlockedTrigger(contexts)];

    /// <summary>
    /// The matcher includes the template, so only survivors set it off, not other meta entities
    /// with the same component.
    /// </summary>
    protected static ICollector Changes(DioramaContexts contexts, IMatcher<MetaEntity> component) =>
        contexts.Contexts.meta.CreateCollector(
            MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, component).AddedOrRemoved()
        );

    protected static SurvivorBalanceValues.Meta KindOf(DioramaContexts contexts, MetaEntity survivor) =>
        contexts.Contexts.meta.Balance.GetSurvivor(survivor.SurvivorTemplate.TemplateId).meta;

    /// <summary>
    /// Never null, so this key splits the list into exactly two groups.
    /// </summary>
    static float? HasJoined(MetaEntity survivor) => survivor.IsSurvivorUnlocked ? 1 : 0;

    /// <summary>
    /// A missing rating counts as 0 here, unlike a missing stat, so it ties with a rating of 0.
    /// </summary>
    static float? PowerOf(MetaEntity survivor) => survivor.HasMetaPowerRating ? survivor.MetaPowerRating.Value : 0;
}

/// <summary>
/// A survivor without the stat gives null and comes after one whose stat is 0, within the same
/// joined group. The six stat systems below work alike, each with its own component.
/// </summary>
public sealed class SortSurvivorDetailItemsByCraftingStatSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorCraftingStat, survivor =>
        survivor.HasSurvivorCraftingStat ? survivor.SurvivorCraftingStat.Value : null
    );

public sealed class SortSurvivorDetailItemsByEyesightStatSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorEyesightStat, survivor =>
        survivor.HasSurvivorEyesightStat ? survivor.SurvivorEyesightStat.Value : null
    );

public sealed class SortSurvivorDetailItemsByFoodStatSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorFoodStat, survivor =>
        survivor.HasSurvivorFoodStat ? survivor.SurvivorFoodStat.Value : null
    );

public sealed class SortSurvivorDetailItemsByIntelligenceStatSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorIntelligenceStat, survivor =>
        survivor.HasSurvivorIntelligenceStat ? survivor.SurvivorIntelligenceStat.Value : null
    );

public sealed class SortSurvivorDetailItemsByMoraleStatSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorMoraleStat, survivor =>
        survivor.HasSurvivorMoraleStat ? survivor.SurvivorMoraleStat.Value : null
    );

public sealed class SortSurvivorDetailItemsBySpeedStatSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorSpeedStat, survivor =>
        survivor.HasSurvivorSpeedStat ? survivor.SurvivorSpeedStat.Value : null
    );

public sealed class SortSurvivorDetailItemsByWeaponsStatSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorWeaponsStat, survivor =>
        survivor.HasSurvivorWeaponsStat ? survivor.SurvivorWeaponsStat.Value : null
    );

/// <summary>
/// Passes no key of its own: after the joined test, the power key that ends each ranking decides
/// alone.
/// </summary>
public sealed class SortSurvivorDetailItemsByPowerRatingSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.PowerRating);

/// <summary>Those who can still learn come first, the nearest to the next level in front.</summary>
public sealed class SortSurvivorDetailItemsBySurvivorCardsSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(
        contexts,
        SurvivorDetailsSortingType.SurvivorCard,
        survivor => survivor.IsMaxLevel ? 0 : 1,
        survivor => survivor.HasExperience ? survivor.Experience.Value : null
    )
{
    /// <summary>
    /// Experience can change while the list is shown, and the places must follow it.
    /// </summary>
    protected override List<ICollector> GetUpdateSortingTriggers(DioramaContexts contexts) =>
        [.. base.GetUpdateSortingTriggers(contexts), Changes(contexts, MetaMatcher.Experience)];
}

/// <summary>
/// The key is the number of the weapon type in the balance values, so survivors of one type stand
/// together, the highest number first.
/// </summary>
public sealed class SortSurvivorDetailItemsBySurvivorClassSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorClass, survivor =>
        (float)KindOf(contexts, survivor).equippableWeaponType
    );

/// <summary>
/// Only survivors in the village have this id. The others give null and follow them, sorted by
/// power, and the highest id comes first.
/// </summary>
public sealed class SortSurvivorDetailItemsBySurvivorIdSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorId, survivor =>
        contexts.Contexts.core.TryGetEntityWithActiveSurvivor(survivor.id)?.Survivor.SurvivorId.value
    );

public sealed class SortSurvivorDetailItemsBySurvivorLevelSystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorLevel, survivor =>
        survivor.HasLevel ? survivor.Level.Value : null
    )
{
    /// <summary>
    /// A new level changes the key, so it must start a new sort.
    /// </summary>
    protected override List<ICollector> GetUpdateSortingTriggers(DioramaContexts contexts) =>
        [.. base.GetUpdateSortingTriggers(contexts), Changes(contexts, MetaMatcher.Level)];
}

/// <summary>
/// Rarity comes from the balance values of the template, not from the survivor's own entity; the
/// highest enum number comes first.
/// </summary>
public sealed class SortSurvivorDetailItemsBySurvivorRaritySystem(DioramaContexts contexts)
    : SortSurvivorDetailItemsSystem(contexts, SurvivorDetailsSortingType.SurvivorRarity, survivor =>
        (float)KindOf(contexts, survivor).rarity
    );
