namespace DioramaEngine;

/// <summary>
/// A texture on which pages of the atlas lie. Those of the board share large ones, so that a village with a hundred kinds
/// of things is drawn in a few calls. A page keeps its place for good, because sprites know where they are.
/// </summary>
sealed class AtlasSheet(Texture texture)
{
    public const int ColumnWidth = 1024;

    // No page lies on the last rows. Pictures that are still being loaded show this clear part of the texture.
    const int ClearRows = 8;

    // Large ones need fewer calls. But their memory alone would hold up a frame of the game, so they come while it loads.
    const int ColumnsWhileLoading = 2;
    const int HeightWhileLoading = 4096;
    const int SizeInPlay = 1024;

    readonly List<AtlasPage> pages = [];

    // How far each column is filled.
    int[] columns = new int[Math.Max(1, texture.Width / ColumnWidth)];
    bool hasMemory;

    public Texture Texture => texture;

    /// <summary>What pictures show while they are on their way.</summary>
    public Rect ClearPlace { get; } = texture is InterfaceTexture ? InterfaceTexture.ClearPlace : new(0, 1, 0, 0);

    /// <summary>The time when something last had a use for the texture.</summary>
    public double WantedAt { get; private set; }

    /// <summary>
    /// How many bytes a frame must have left to send something here. A texture takes its memory in one piece, which takes
    /// longest of all, so nothing else is sent in the frame before that.
    /// </summary>
    public int BytesToBegin => hasMemory ? 1 : (int)Math.Min(texture.Size, PageLoader.MostBytesPerFrame);

    // Until it has memory, the texture is as large as the pages that the loading game asks for.
    bool MayGrow => !hasMemory && Stage.Current.IsWorldCovered;
    bool IsAnyLoading => pages.Exists(static page => page.IsLoading);
    bool IsAnyLoaded => pages.Exists(static page => page.IsLoaded);

    public static AtlasSheet ForBoard(string name) => new(Make(name, SizeInPlay, SizeInPlay - ClearRows));

    public static AtlasSheet ForOne(string name, int width, int height) => new(Make(name, width, height));

    /// <summary>Reserves the place of a page that is no wider than a column, if there is room.</summary>
    public (int X, int Y)? TryReserve(int height)
    {
        if (MayGrow)
            Grow(height);
        var column = Array.FindIndex(columns, filled => filled + height <= texture.Height - ClearRows);
        if (column < 0)
            return null;

        var top = columns[column];
        columns[column] += height;
        return (column * ColumnWidth, top);
    }

    public void Add(AtlasPage page) => pages.Add(page);

    public void Touch(double now) => WantedAt = now;

    /// <summary>
    /// Gives the texture its memory, at first and after a release. That takes a device as long as sending pixels does,
    /// so this returns how many bytes of them it counts for.
    /// </summary>
    public int Prepare()
    {
        if (hasMemory)
            return 0;

        hasMemory = true;
        if (texture is not InterfaceTexture)
            texture.SetPixels(
                0,
                texture.Height - ClearRows,
                texture.Width,
                ClearRows,
                new byte[4 * texture.Width * ClearRows]
            );
        return (int)texture.Size;
    }

    /// <summary>Loads the pages again whose memory was given back.</summary>
    public void RequestAll()
    {
        foreach (var page in pages)
        {
            if (page.IsWanted)
                page.Request();
        }
    }

    // Gives the texture's memory back. That of the interface stays, since it also holds the glyphs.
    public void Release()
    {
        if (texture is InterfaceTexture || IsAnyLoading || !IsAnyLoaded)
            return;

        texture.Release();
        hasMemory = false;
        foreach (var page in pages)
            page.Forget();
    }

    // The next page goes below the shortest column, so that little is left empty at the end.
    void Grow(int height)
    {
        if (columns[0] > 0 && columns.Length < ColumnsWhileLoading)
            Array.Resize(ref columns, columns.Length + 1);
        var room = Math.Max(columns.Max(), columns.Min() + height) + ClearRows;
        if (room <= HeightWhileLoading)
            texture.Resize(columns.Length * ColumnWidth, room);
    }

    static Texture Make(string name, int width, int height) =>
        new(width, height + ClearRows)
        {
            Name = name,
            Filter = TextureFilter.Mipmaps,
            SmallerCopies = 3,
        };
}
