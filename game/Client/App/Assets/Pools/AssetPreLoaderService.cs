namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Fills the pools with the views of a fight before it starts.</summary>
public interface IAssetPreLoaderService
{
    /// <summary>Prepares the pools for the night or raid that is starting.</summary>
    IProgressResult PreparePoolsForCombat(CoreContext coreContext, MetaContext metaContext);

    /// <summary>Prepares the pools for an account that was saved in the middle of a night.</summary>
    IProgressResult PreparePoolsForCombat(
        VillageConfig villageConfig,
        PlayerConfig playerConfig,
        MetaContext metaContext,
        NightInfo nightInfo
    );
}

public sealed class AssetPreLoaderService : IAssetPreLoaderService
{
    public IProgressResult PreparePoolsForCombat(CoreContext coreContext, MetaContext metaContext) =>
        Prepare(CombatViews.Of(coreContext, metaContext));

    public IProgressResult PreparePoolsForCombat(
        VillageConfig villageConfig,
        PlayerConfig playerConfig,
        MetaContext metaContext,
        NightInfo nightInfo
    ) =>
        Prepare(
            CombatViews.Of(
                villageConfig,
                playerConfig,
                nightInfo,
                // The simulation gets its balance data only when it starts, which may be after this.
                metaContext.HasBalanceValuesProvider
                    ? metaContext.Balance
                    : Singletons.BalanceValuesProvider
            )
        );

    static IProgressResult Prepare(CombatViews views)
    {
        // The menus of the day have the largest pictures, and the fight needs their memory.
        Sprites.Release("picture/");
        Sprites.Release("figure/");

        // These pictures are loaded ahead. An enemy, a carried guard or a ruin would ask for them only when it comes,
        // and loading a page of the atlas takes longer than a frame.
        Sprites.Preload("building/ruin/");
        foreach (var path in views.Default.Keys.Concat(views.Circular.Keys))
        {
            if (!ViewPath.TryParse(path, out var view))
                continue;
            Sprites.Preload(view.Picture);

            // The handbook shows an enemy's whole body.
            if (view.Picture.StartsWith("unit/", StringComparison.Ordinal))
                LoadFigure(view);
        }
        foreach (var path in views.Led)
        {
            if (ViewPath.TryParse(path, out var view))
                LoadFigure(view);
        }

        IAsyncResult[] preparations =
        [
            .. Prepare(views.Circular, PoolingTypes.Circular),
            .. Prepare(views.Default, PoolingTypes.Default),
        ];
        return Singletons.Executor.WaitFor(preparations);
    }

    static void LoadFigure(ViewPath view) => Sprites.Preload($"figure/{Path.GetFileName(view.Picture)}");

    static IEnumerable<IAsyncResult> Prepare(IReadOnlyDictionary<string, int> counts, PoolingTypes type) =>
        counts.Select(view => Singletons.AsyncPool.Prepare(AssetPath.FromPath(view.Key), view.Value, type));
}
