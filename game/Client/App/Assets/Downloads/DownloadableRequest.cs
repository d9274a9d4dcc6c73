namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// One bundle's place in the downloader's queue. It does nothing until it is started, then tries until the bundle has
/// arrived. Unless it keeps the bundle loaded, it ends without one: the file is in the cache.
/// </summary>
public sealed class DownloadableRequest(string bundleName, IBundleDownloadService downloadService) : BundleJob
{
    // The player hears only of downloads that something waits for, and those have a display of their own.
    static readonly DummyCRCErrorHandler silent = new();

    readonly Retainable<IDownloadProgressResult<IBundle>> download = new();
    IBundle[] dependencies = [];

    public string BundleName => bundleName;
    public bool IsLowPriority { get; internal set; } = true;
    public bool KeepLoadedAfterDownload { get; private set; }
    public bool HasStarted => download.Value is not null;
    public override bool IsBlocking { get; set; }
    public override DownloadProgress Progress => download.Value?.Progress ?? base.Progress;

    internal void KeepLoaded(IBundle[] withDependencies) =>
        (KeepLoadedAfterDownload, dependencies) = (true, withDependencies);

    internal void StartDownload()
    {
        download.SetValue(downloadService.Download(bundleName, silent, dependencies), this);
        download.Value!.IsBlocking = IsBlocking;
    }

    /// <summary>
    /// Ends the request without a download, since the bundle has turned up in the cache meanwhile.
    /// </summary>
    internal void Skip() => SetResult(null);

    internal void Cancel() => SetCancelled();

    protected override bool InternalExecute()
    {
        if (download.Value is not { IsDone: true } done)
            return IsDone && !HasStarted;

        var isWanted = KeepLoadedAfterDownload && !IsCancelled;
        if (!isWanted)
            done.Result?.Unload();
        if (IsDone)
            return true;

        if (done.Exception is null)
            SetResult(isWanted ? done.Result : null);
        else
            StartDownload();
        return IsDone;
    }

    protected override void OnFinished() => download.UnsetValue(this);
}
