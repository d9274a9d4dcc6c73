/*
 * Puts the balance provider into the meta context and turns lists from the balance data into
 * entities for shops, clan banners and leaderboards. The provider has to be set first, because the
 * other systems read it through meta.Balance as they initialize; that is why its system heads the
 * list of children. Shops with a plain item list share LoadShopInitializeSystem, which walks the
 * list and leaves the components to its subclasses. When the date changes, the provider is told to
 * refresh its documents, but the entities made here are not built again.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Meta;

[Children(
    typeof(LoadBalanceValuesProviderSystem),
    typeof(UpdateBalanceValuesOnDateChangeSystem),
    typeof(ShopBalanceValuesFeature),
    typeof(LoadLeaderboardInitializeSystem)
)]
public sealed partial class BalanceValuesFeature : Feature;

sealed class LoadBalanceValuesProviderSystem(MetaContext meta, IDependencyProvider<IBalanceValuesProvider> provider)
    : IInitializeSystem,
        ITearDownSystem
{
    /// <summary>
    /// The provider is fetched here and not in the constructor, so constructing the system does not
    /// yet need it.
    /// </summary>
    public void Initialize() => meta.SetBalanceValuesProvider(provider.Get());

    public void TearDown()
    {
        // Teardown can come when no provider is set, for instance if Initialize never ran. The
        // check keeps the removal to the case where there is one.
        if (meta.HasBalanceValuesProvider)
            meta.RemoveBalanceValuesProvider();
    }
}

/// <summary>
/// Needs two contexts: the date is watched in the core context, while the provider that must hear
/// of it hangs on the meta context.
/// </summary>
sealed class UpdateBalanceValuesOnDateChangeSystem(MetaContext meta, CoreContext core)
    : ContextReactiveSystem<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> Matcher => CoreMatcher.Date;

    protected override void ExecuteOnce() => meta.Balance.DateChanged();
}

/// <summary>
/// Makes one entity for each listed leaderboard and decides which kind it is and whether it starts
/// active.
/// </summary>
sealed class LoadLeaderboardInitializeSystem(MetaContext meta) : IInitializeSystem
{
    public void Initialize()
    {
        // Index counts from 0, so the first board gets order 0 and the order follows the list. An
        // id listed twice would give two entities.
        foreach (var (order, templateId) in meta.Balance.GetLeaderboardSetups().leaderboards.Index())
        {
            var template = meta.Balance.GetLeaderboard(templateId);
            var config = template.leaderboardConfig;
            var board = meta.CreateEntity();
            board.AddLeaderboardItem(templateId, order);
            board.AddLeaderboardEntryCount(template.entryCount);
            board.AddLeaderboard(
                config.shortCode,
                config.aroundMe,
                config.isSocial,
                config.minRating,
                config.updateAfterSeconds
            );

            // The type alone marks clan and league boards. Score boards are told apart by short
            // code as well, so this result is needed for both flags below.
            var isScore = template.type == LeaderboardType.Score;
            board.IsClanLeaderboard = template.type == LeaderboardType.Clan;
            board.IsLeagueLeaderboard = template.type == LeaderboardType.League;
            board.IsPreviousCompetitiveSeasonLeaderboard =
                isScore && config.shortCode == LeaderboardService.PreviousTrophiesShortCode;
            board.IsGlobalLeaderboard = isScore && config.shortCode == LeaderboardService.TrophiesShortCode;
            // Reads the flags set just above, so it must stay after them. A league board needs
            // both season components, and the board of the previous season needs that season. A
            // score board with the trophies short code matches neither pattern and falls to the
            // last arm, where isScore makes it active, as does a clan board. Any other type ends
            // up inactive. The result is worked out once, from the context as it is now.
            board.IsLeaderboardItemActive = board switch
            {
                { IsLeagueLeaderboard: true } => meta.HasPartOfCompetitiveSeason
                    && meta.HasCurrentActiveCompetitiveSeason,
                { IsPreviousCompetitiveSeasonLeaderboard: true } => meta.HasPreviousCompetitiveSeason,
                _ => isScore || board.IsClanLeaderboard,
            };
        }
    }
}

[Children(
    typeof(LoadMercenaryShopInitializeSystem),
    typeof(LoadWeaponShopInitializeSystem),
    typeof(LoadPortraitShopInitializeSystem),
    typeof(LoadClanBannerShopInitializeSystem),
    typeof(LoadShieldShopInitializeSystem),
    typeof(LoadEmojiShopInitializeSystem)
)]
public sealed partial class ShopBalanceValuesFeature : Feature;

/// <summary>Makes one entity for each item of a shop, numbered in the order of its list.</summary>
abstract class LoadShopInitializeSystem(MetaContext meta) : IInitializeSystem
{
    /// <summary>
    /// Read from the context at each use, not kept from construction, because the provider is only
    /// set once the systems initialize.
    /// </summary>
    protected IBalanceValuesProvider Balance => meta.Balance;
    protected abstract ShopBalanceValues Shop { get; }

    public void Initialize()
    {
        foreach (var (order, templateId) in Shop.shopItems.Index())
            Fill(meta.CreateEntity(), templateId, order);
    }

    /// <summary>
    /// Adds the shop's own component to a new, empty entity. The order is the position in the
    /// shop's list, starting at 0.
    /// </summary>
    protected abstract void Fill(MetaEntity item, TemplateId templateId, int order);
}

sealed class LoadMercenaryShopInitializeSystem(MetaContext meta) : LoadShopInitializeSystem(meta)
{
    protected override ShopBalanceValues Shop => Balance.GetMercenaryShop();

    protected override void Fill(MetaEntity item, TemplateId templateId, int order) =>
        item.AddMercenaryShopItem(templateId, order);
}

sealed class LoadWeaponShopInitializeSystem(MetaContext meta) : LoadShopInitializeSystem(meta)
{
    protected override ShopBalanceValues Shop => Balance.GetWeaponShop();

    protected override void Fill(MetaEntity item, TemplateId templateId, int order) =>
        item.AddWeaponShopItem(templateId, order);
}

sealed class LoadPortraitShopInitializeSystem(MetaContext meta) : LoadShopInitializeSystem(meta)
{
    protected override ShopBalanceValues Shop => Balance.GetPortraitShop();

    protected override void Fill(MetaEntity item, TemplateId templateId, int order)
    {
        item.AddPortraitShopItem(templateId, order);
        // A hidden portrait still gets its entity and its place in the order; it is merely
        // flagged, so the numbers of the others do not shift.
        item.IsHiddenShopItem = Balance.GetPlayerPortrait(templateId).hidden;
    }
}

/// <summary>
/// Does not use the shared shop base, because the choices are seven separate lists of ids inside
/// the clan document, not one ShopBalanceValues.
/// </summary>
sealed class LoadClanBannerShopInitializeSystem(MetaContext meta) : IInitializeSystem
{
    public void Initialize()
    {
        var banner = meta.Balance.GetClansDefaultBalanceValues().banner;
        Add(ClanBannerType.Icon, banner.icon);
        Add(ClanBannerType.Pattern1, banner.pattern1);
        Add(ClanBannerType.Pattern2, banner.pattern2);
        Add(ClanBannerType.BackgroundColor, banner.backgroundColor);
        Add(ClanBannerType.Pattern1Color, banner.pattern1Color);
        Add(ClanBannerType.Pattern2Color, banner.pattern2Color);
        Add(ClanBannerType.IconColor, banner.iconColor);
    }

    /// <summary>
    /// Numbering starts again at 0 for each part: the first icon and the first icon colour both
    /// have order 0. An order therefore identifies a choice only together with its part. An empty
    /// list adds nothing.
    /// </summary>
    void Add(ClanBannerType part, TemplateId[] choices)
    {
        foreach (var (order, templateId) in choices.Index())
            meta.CreateEntity().AddClanBannerShopItem(templateId, order, part);
    }
}

sealed class LoadShieldShopInitializeSystem(MetaContext meta) : LoadShopInitializeSystem(meta)
{
    protected override ShopBalanceValues Shop => Balance.GetShieldShop();

    protected override void Fill(MetaEntity item, TemplateId templateId, int order) =>
        item.AddShieldShopItem(templateId, order);
}

sealed class LoadEmojiShopInitializeSystem(MetaContext meta) : LoadShopInitializeSystem(meta)
{
    protected override ShopBalanceValues Shop => Balance.GetEmojiShop();

    protected override void Fill(MetaEntity item, TemplateId templateId, int order)
    {
        // The component must go with an id that has an emoji document, since the next line reads
        // that document for the hidden flag.
        item.AddEmojiShopItem(templateId, order);
        item.IsHiddenShopItem = Balance.GetEmoji(templateId).hidden;
    }
}
