/*
 * Follows the UI context's batch of bundles through two listener handles and turns its events into
 * progress views. The first handle, taken in Setup, hears whether a batch is loading; if so, the
 * second is attached to that batch's entity, and an input entity that multiplies the simulation
 * time by 0 holds the game. The sizes that arrive are stored, and ShowSizes works out the totals
 * anew after each. RemoveTarget returns the handles, resets the views and ends the pause.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows a download that takes a while, and holds the simulation meanwhile.</summary>
public sealed class BundleLoadingProgressUI
    : DioramaBehaviour,
        ILoadingBundlesContextStateListener,
        ICurrentlyLoadingBundleProgressStateListener,
        ICurrentlyLoadingBundleStateListener,
        ITotalBundlesToLoadStateListener,
        IFinishedBundleSizeStateListener,
        IForceInstantDownloadStateListener
{
    /// <summary>
    /// A float, so that dividing whole bytes by it keeps the fraction: 1572864 bytes give 1.5.
    /// </summary>
    const float BytesPerMegabyte = 1 << 20;

    public BoolViews LoadingBundlesViews = new();
    public IntViews BundleCountViews = new();
    public IntViews CurrentBundleViews = new();
    public IntViews TotalSizeViews = new();
    public FloatViews TotalMegabyteSizeViews = new();
    public IntViews TotalDownloadedSizeViews = new();
    public FloatViews TotalDownloadedMegabyteSizeViews = new();
    public FloatViews CurrentBundleProgressViews = new();
    public FloatViews TotalProgressViews = new();
    public BoolViews ForceInstantDownload = new();
    public bool AutoSetup = true;

    IListenerHandle? listener;
    IListenerHandle? batchListener;
    InputEntityId pauseId;
    int finishedSize;
    int currentDownloadedSize;

    static DioramaContexts Contexts => DioramaContexts.SharedInstance;

    public void Setup()
    {
        SceneObject.SetActive(true);
        // A repeated Setup first gives the old handles back, which would otherwise be lost to the
        // pool.
        RemoveTarget();
        (listener, batchListener) = (Singletons.ListenerHandlePool.TryGet(), Singletons.ListenerHandlePool.TryGet());
        listener.AddLoadingBundlesContextStateListener(this);
    }

    public void RemoveTarget()
    {
        if (listener is null)
            return;

        Singletons.ListenerHandlePool?.Return(listener);
        Singletons.ListenerHandlePool?.Return(batchListener!);
        listener = batchListener = null;
        LoadingBundlesViews.Clear();
        ForceInstantDownload.Clear();
        // The Removed handlers write zeros, which also resets finishedSize and
        // currentDownloadedSize for the next batch.
        CurrentlyLoadingBundleRemoved();
        CurrentlyLoadingBundleProgressRemoved();
        FinishedBundleSizeRemoved();
        TotalBundlesToLoadRemoved();
        ClearPause();
    }

    public void Pause()
    {
        // Without this, a second Pause would overwrite pauseId and nothing here could lift the
        // first modifier again.
        Unpause();
        var pause = Contexts.Input.CreateEntity();
        pause.AddSimulationTimeModifier(ModifierType.Multiply, 0);
        pauseId = pause.id;
    }

    public void Unpause() => ClearPause();

    public void ClearPause()
    {
        // The entity may be gone by now, so it is looked up by id. Its modifier is removed as
        // well, so ending the pause doesn't depend on when the marked entity goes.
        if (Contexts.Input.TryGetEntityWithId(pauseId) is { HasSimulationTimeModifier: true } pause)
        {
            pause.RemoveSimulationTimeModifier();
            pause.IsDestroy = true;
        }
        pauseId = default;
    }

    public void IsLoadingBundlesChanged(bool newValue)
    {
        // Drops the listeners of the former batch first, so its late events can't mix with those
        // of a new one. The handle itself is kept.
        batchListener!.ClearListeners();
        if (newValue && Contexts.UI.LoadingBundlesEntity is { id: var batch })
        {
            Pause();
            batchListener.AddCurrentlyLoadingBundleProgressStateListener(batch, this);
            batchListener.AddCurrentlyLoadingBundleStateListener(batch, this);
            batchListener.AddTotalBundlesToLoadStateListener(batch, this);
            batchListener.AddFinishedBundleSizeStateListener(batch, this);
            batchListener.AddForceInstantDownloadStateListener(batch, this);
        }
        else
            Unpause();
        LoadingBundlesViews.Value = newValue;
    }

    public void CurrentlyLoadingBundleChanged(int newIndex) => CurrentBundleViews.Value = newIndex;

    public void CurrentlyLoadingBundleRemoved() => CurrentlyLoadingBundleChanged(0);

    public void CurrentlyLoadingBundleProgressChanged(float newValue, int newBytes)
    {
        (CurrentBundleProgressViews.Value, currentDownloadedSize) = (newValue, newBytes);
        ShowSizes();
    }

    public void CurrentlyLoadingBundleProgressRemoved() => CurrentlyLoadingBundleProgressChanged(0, 0);

    public void TotalBundlesToLoadChanged(int newValue, int newTotalSize)
    {
        (BundleCountViews.Value, TotalSizeViews.Value) = (newValue, newTotalSize);
        ShowSizes();
    }

    public void TotalBundlesToLoadRemoved() => TotalBundlesToLoadChanged(0, 0);

    public void FinishedBundleSizeChanged(int newValue)
    {
        finishedSize = newValue;
        ShowSizes();
    }

    public void FinishedBundleSizeRemoved() => FinishedBundleSizeChanged(0);

    public void IsForceInstantDownloadChanged(bool newValue) => ForceInstantDownload.Value = newValue;

    protected override void OnEnable()
    {
        // With AutoSetup off, the owner has to call Setup and RemoveTarget itself.
        if (AutoSetup)
            Setup();
    }

    protected override void OnDisable()
    {
        if (AutoSetup)
            RemoveTarget();
    }

    void ShowSizes()
    {
        // The bytes of the current bundle are added to those of the finished ones: 300 and 50 of
        // 1000 give 350 and a progress of 0.35.
        var (downloaded, total) = (finishedSize + currentDownloadedSize, TotalSizeViews.Value);
        TotalMegabyteSizeViews.Value = total / BytesPerMegabyte;
        TotalDownloadedSizeViews.Value = downloaded;
        TotalDownloadedMegabyteSizeViews.Value = downloaded / BytesPerMegabyte;
        // The total is 0 until it is announced and after a reset, and dividing by it would give no
        // usable number.
        TotalProgressViews.Value = total == 0 ? 0 : (float)downloaded / total;
    }
}
