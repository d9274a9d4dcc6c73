namespace DioramaEngine;

/// <summary>
/// A texture on which pages of the atlas lie. Those of the board share large ones, so that a village with a hundred kinds
/// of things is drawn in a few calls. A page keeps its place for good, because sprites know where they are.
/// </summary>
sealed class AtlasSheet(Texture texture)
{
    public const int ColumnWidth = 1024;

    const int Width = 2048;
    const int Height = 4096;

    readonly List<AtlasPage> pages = [];
    readonly int[] columns = new int[Width / ColumnWidth];

    public Texture Texture => texture;

    /// <summary>The time when something last had a use for it.</summary>
    public double WantedAt { get; private set; }

    bool IsAnyLoading => pages.Exists(static page => page.IsLoading);
    bool IsAnyLoaded => pages.Exists(static page => page.IsLoaded);

    public static AtlasSheet ForBoard(string name) => new(Make(name, Width, Height));

    public static AtlasSheet ForOne(string name, int width, int height) => new(Make(name, width, height));

    /// <summary>Reserves the place of a page that is no wider than a column, if there is room.</summary>
    public (int X, int Y)? TryReserve(int height)
    {
        var column = Array.FindIndex(columns, filled => filled + height <= Height);
        if (column < 0)
            return null;

        var top = columns[column];
        columns[column] += height;
        return (column * ColumnWidth, top);
    }

    public void Add(AtlasPage page) => pages.Add(page);

    public void Touch(double now) => WantedAt = now;

    /// <summary>Brings back what has been released.</summary>
    public void RequestAll()
    {
        foreach (var page in pages)
            page.Request();
    }

    // The interface's texture also holds the glyphs, so it stays.
    public void Release()
    {
        if (texture is InterfaceTexture || IsAnyLoading || !IsAnyLoaded)
            return;

        texture.Release();
        foreach (var page in pages)
            page.Forget();
    }

    static Texture Make(string name, int width, int height) =>
        new(width, height)
        {
            Name = name,
            Filter = TextureFilter.Mipmaps,
            SmallerCopies = 3,
        };
}
