namespace DioramaEngine;

/// <summary>
/// Brings pages from their files to the device, in the order in which they were asked for. A few at a time are decoded on
/// worker threads, so that their pixels take little memory.
/// </summary>
sealed class PageLoader(EngineHost host)
{
    // Sending so many bytes takes a few milliseconds. A limit in time would not do: a device that first has to end its
    // drawing would get next to nothing.
    public const int MostBytesPerFrame = 4 << 20;

    // Each takes several megabytes until its pixels are sent.
    const int MostDecodedAtOnce = 8;

    readonly Queue<AtlasPage> waiting = [];
    readonly Queue<AtlasPage> waitingInBackground = [];
    readonly List<AtlasPage> underWay = [];

    bool IsIdle => waiting.Count + underWay.Count == 0;

    /// <summary>Loads the page as soon as possible.</summary>
    public void Add(AtlasPage page)
    {
        waiting.Enqueue(page);
        BeginNext();
    }

    /// <summary>Loads the page when nothing else is to be loaded and the game can be seen.</summary>
    public void AddInBackground(AtlasPage page) => waitingInBackground.Enqueue(page);

    /// <summary>Sends what is decoded.</summary>
    /// <param name="wait">Goes on until all pages are there that were asked for.</param>
    public void Send(bool wait)
    {
        var isCovered = host.Service<Stage>().IsWorldCovered;
        if (!isCovered && IsIdle && waitingInBackground.TryDequeue(out var next))
            next.RequestAhead();

        // Behind a loading screen a frame may take long, so all that is left is sent at once.
        var bytesLeft = wait || isCovered ? int.MaxValue : MostBytesPerFrame;
        do
        {
            foreach (var page in underWay)
                page.Send(ref bytesLeft, wait);
            underWay.RemoveAll(static page => !page.IsLoading);
            BeginNext();
        } while (wait && underWay.Count > 0);
        if (underWay.Count == 0)
            PagePixels.FreeMemory();
    }

    void BeginNext()
    {
        while (underWay.Count < MostDecodedAtOnce && waiting.TryDequeue(out var page))
        {
            page.Decode();
            underWay.Add(page);
        }
    }
}
