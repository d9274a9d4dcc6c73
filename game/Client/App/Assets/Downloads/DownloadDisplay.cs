/*
 * Gathers the bundles that are being waited for into one UI entity, which outlives the last of
 * them by a short while. Add creates the entity if there is none and raises its totals, Finish
 * counts off what has arrived, and Update shows the view and retires the entity. Update adds
 * DeltaTime to the timers at each call, so it has to be called once per frame. A shown wait that
 * was too slow leaves an entity of its own, from which HasBeenTooSlow is worked out.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The entity that the loading view reads while the player waits for bundles, and the watch on how slow that is.</summary>
sealed class DownloadDisplay(UIContext ui, ITimeProvider time, BundleDownloaderConfig config)
{
    const float ShownAfterSeconds = 1.5f;
    const float LingerSeconds = 0.2f;
    const float SlowWaitMemorySeconds = 300;

    UIEntityId id;
    /// <summary>
    /// Counts from Begin until the view is shown, then again from 0, so the speed is measured over
    /// the shown time only.
    /// </summary>
    float downloadingSeconds;
    float completeSeconds;

    public bool HasBeenTooSlow { get; private set; }

    UIEntity? Entity => ui.TryGetEntityWithId(id) is { HasTotalBundlesToLoad: true } entity ? entity : null;

    public void Add(int size)
    {
        var entity = Entity ?? Begin();
        entity.ReplaceTotalBundlesToLoad(
            entity.TotalBundlesToLoad.Value + 1,
            entity.TotalBundlesToLoad.TotalSize + size
        );
    }

    public void Finish(int size)
    {
        if (Entity is not { } entity)
            return;

        entity.ReplaceFinishedBundleSize(entity.FinishedBundleSize.Value + size);
        entity.ReplaceCurrentlyLoadingBundle(entity.CurrentlyLoadingBundle.Index + 1);
    }

    public void MarkForced() => Entity?.IsForceInstantDownload = true;

    public void Update(List<DownloadableRequest> active, bool isComplete, bool measuresSpeed)
    {
        if (Entity is not { } entity)
            return;

        downloadingSeconds += time.DeltaTime;
        if (downloadingSeconds > ShownAfterSeconds && !entity.IsLoadingBundles)
            (entity.IsLoadingBundles, downloadingSeconds) = (true, 0);
        ShowProgress(entity, active);

        if (!isComplete)
            return;
        if (completeSeconds <= LingerSeconds)
        {
            completeSeconds += time.DeltaTime;
            return;
        }

        // Has to read IsLoadingBundles before it is cleared below; waits too short to be shown
        // aren't judged. For example, 3,000,000 bytes in 6 shown seconds make 500,000 per second,
        // which is slow if the recommended rate is higher.
        if (
            measuresSpeed
            && entity.IsLoadingBundles
            && entity.TotalBundlesToLoad.TotalSize / downloadingSeconds < config.recommendedBytesPerSecond
        )
            NoteSlowWait();
        entity.IsLoadingBundles = false;
        entity.IsDestroy = true;
        // Entity is null from here on, so the next Add begins a new one with fresh totals.
        id = UIEntityId.Empty;
    }

    static void ShowProgress(UIEntity entity, List<DownloadableRequest> active)
    {
        var (fraction, bytes) = (0f, 0L);
        foreach (var request in active)
        {
            if (request.IsLowPriority)
                continue;
            fraction += request.Progress.progress;
            bytes += (long)request.Progress.downloadedBytes;
        }
        if (active.Count == 0)
            entity.ReplaceCurrentlyLoadingBundleProgress(1, 0);
        else
            entity.ReplaceCurrentlyLoadingBundleProgress(fraction / active.Count, (int)(bytes / active.Count));
    }

    UIEntity Begin()
    {
        var entity = ui.CreateEntity();
        entity.AddTotalBundlesToLoad(0, 0);
        entity.AddCurrentlyLoadingBundle(0);
        entity.AddFinishedBundleSize(0);
        (id, downloadingSeconds, completeSeconds) = (entity.id, 0, 0);
        return entity;
    }

    void NoteSlowWait()
    {
        var now = time.SecondsSinceStartup;
        ui.CreateEntity().AddFailedBundleDownloadSpeed(now);

        var recent = 0;
        foreach (var wait in ui.GetGroup(UIMatcher.FailedBundleDownloadSpeed))
        {
            // With now at 1000, a wait noted at 699 is discarded and one at 700 still counts.
            if (wait.FailedBundleDownloadSpeed.SecondsSinceStartup < now - SlowWaitMemorySeconds)
                wait.IsDestroy = true;
            else
                recent++;
        }
        // Once true it stays true, even after the waits behind it have been discarded.
        HasBeenTooSlow |= recent == config.forceInstantDownloadOnTimesOfLowDownloadSpeed;
    }
}
