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

    // Others need the rest of the threads.
    const int Workers = 4;

    // Of those whose pixels the main thread has to send. Each takes several megabytes until then.
    const int MostUnsent = 8;

    readonly SemaphoreSlim workers = new(Workers);
    readonly List<AtlasPage> waiting = [];
    readonly Queue<AtlasPage> waitingInBackground = [];
    readonly List<AtlasPage> underWay = [];

    public bool IsIdle => waiting.Count + underWay.Count == 0;

    /// <summary>Loads the page as soon as possible.</summary>
    public void Add(AtlasPage page)
    {
        waiting.Add(page);
        BeginNext(isFrameOver: false);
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
            BeginNext(isFrameOver: true);
        } while (wait && underWay.Count > 0);
        if (underWay.Count == 0)
            PagePixels.FreeMemory();
    }

    // A texture that may still grow waits for all the pages of the frame.
    void BeginNext(bool isFrameOver)
    {
        // GL lets the main thread wait while a worker sends. Only a loading screen can bear that.
        var isSentAside = host.Options.DrawDevice!.UploadsAside && host.Service<Stage>().IsWorldCovered;
        var most = isSentAside ? int.MaxValue : MostUnsent;
        for (var i = 0; i < waiting.Count && underWay.Count < most; i++)
        {
            var page = waiting[i];
            if (!isFrameOver && page.Sheet.MayGrow)
                continue;

            waiting.RemoveAt(i--);
            page.Decode(workers, isSentAside);
            underWay.Add(page);
        }
    }
}
