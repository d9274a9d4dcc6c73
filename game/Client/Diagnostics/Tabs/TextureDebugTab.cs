/*
 * Shows either a sortable table of textures or, after a press on a count, the loaded sprites that
 * use one of them. LoadedSprites groups the loader's finished sprite assets by texture and serves
 * both views. Each drawing computes everything anew; only the sorting, the view and the name of
 * the chosen texture are kept. RenderAssets falls back to the table by itself when the chosen
 * texture has no retained sprite left.
 */
using System.Globalization;
using static Wrenfield.Dunmarrow.Diorama.StringExtensions;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The textures in memory, and which loaded assets are cut from them.</summary>
public sealed class TextureDebugTab : IDebugTab
{
    TextureSorting textureSorting;
    RenderMode renderMode;
    string? textureName;

    public enum TextureSorting
    {
        None,
        NameAsc,
        NameDesc,
        SizeAsc,
        SizeDesc,
        RefCountAsc,
        RefCountDesc,
    }

    public enum RenderMode
    {
        Default,
        TextureRefs,
    }

    public string Name => "Texture";
    public bool IsEnabled => true;
    public int WindowWidth => 600;

    public void RenderPage()
    {
        if (renderMode == RenderMode.TextureRefs)
            RenderAssets();
        else if (Singletons.AssetLoaderService is null)
            Gui.Label("There is no AssetLoaderService yet, therefor there are no textures to show.");
        else
            RenderTextures();
    }

    // What the engine draws for itself has no name.
    static string NameOf(Texture texture) =>
        texture.Name == "" ? $"({texture.Width} x {texture.Height})" : texture.Name;

    /// <summary>
    /// Several sprites can share one texture, so a sheet with three loaded sprites gives one group
    /// of three. Assets that are unfinished, have no result or are not exactly of type Sprite are
    /// left out.
    /// </summary>
    static ILookup<Texture, IObjectProgressResult> LoadedSprites(int leastRetains) =>
        Singletons
            .AssetLoaderService.AllObjects.Where(asset =>
                asset.IsDone
                && asset.Result?.Asset?.GetType() == typeof(Sprite)
                && asset.Result.RetainCount >= leastRetains
            )
            .ToLookup(asset => ((Sprite)asset.Result!.Asset!).Texture);

    void RenderTextures()
    {
        // Most pictures come with the program and belong to no asset, yet theirs are the largest textures.
        var sprites = LoadedSprites(leastRetains: 0);
        // Union lists each texture once. A texture without sprites isn't in the lookup, which then
        // returns an empty sequence, so its count is 0.
        var textures = Sorted(sprites.Select(group => group.Key).Union(Texture.All), texture =>
            sprites[texture].Count()
        );

        // The table is drawn column by column. Rows line up only because all columns walk the same
        // sorted list and add one cell for each texture.
        using var table = Gui.Row();
        using (Gui.Column())
        {
            DebugGUI.ToggleButton("Bundle Name", ref textureSorting, TextureSorting.NameAsc, TextureSorting.NameDesc);
            textures.ForEach(texture => Gui.Label(NameOf(texture).Limit(44, LimitMode.Center)));
        }
        using (Gui.Column())
        {
            DebugGUI.ToggleButton("Refs", ref textureSorting, TextureSorting.RefCountAsc, TextureSorting.RefCountDesc);
            foreach (var texture in textures)
            {
                // The count includes sprites with no retains, but the view it opens lists only
                // those with at least one, so that list can be shorter.
                if (Gui.Button($"{sprites[texture].Count()}"))
                    (renderMode, textureName) = (RenderMode.TextureRefs, texture.Name);
            }
        }
        using (Gui.Column())
        {
            DebugGUI.ToggleButton("Size", ref textureSorting, TextureSorting.SizeAsc, TextureSorting.SizeDesc);
            // Divides twice by 1024, so a size of 1,572,864 is shown as 1.5MB.
            textures.ForEach(texture =>
                Gui.Label((texture.Size / 1024f / 1024).ToString("0.0MB", CultureInfo.InvariantCulture))
            );
        }
        using (Gui.Column())
        {
            Gui.Label("X");
            foreach (var texture in textures)
            {
                // Textures of the program itself can't be destroyed here, because this window is drawn with them.
                if (!sprites.Contains(texture))
                    Gui.Label("");
                else if (Gui.Button("X"))
                    EngineObject.Destroy(texture);
            }
        }
    }

    /// <summary>
    /// Builds a finished list, so the sorting runs once for a drawing and not once for each column.
    /// Without a chosen sorting the order of the union is kept.
    /// </summary>
    List<Texture> Sorted(IEnumerable<Texture> textures, Func<Texture, int> countOf) =>
        [
            .. textureSorting switch
            {
                TextureSorting.NameAsc => textures.OrderBy(texture => texture.Name),
                TextureSorting.NameDesc => textures.OrderByDescending(texture => texture.Name),
                TextureSorting.SizeAsc => textures.OrderBy(texture => texture.Size),
                TextureSorting.SizeDesc => textures.OrderByDescending(texture => texture.Size),
                TextureSorting.RefCountAsc => textures.OrderBy(countOf),
                TextureSorting.RefCountDesc => textures.OrderByDescending(countOf),
                _ => textures,
            },
        ];

    void RenderAssets()
    {
        // The texture is found again by name, as only that was stored. With no match, for instance
        // after the last retain was released, the table returns at the next drawing.
        if (LoadedSprites(leastRetains: 1).FirstOrDefault(group => group.Key.Name == textureName) is not { } assets)
        {
            renderMode = RenderMode.Default;
            return;
        }
        if (Gui.Button("Back"))
            renderMode = RenderMode.Default;
        foreach (var asset in assets)
            Gui.Label(asset.Name);
    }
}
