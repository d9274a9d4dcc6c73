/*
 * Follows one surface and turns what happens to it into load and screen time impressions.
 * Configure binds the data and reports the load. While the component is active, OnEndOfFrames
 * wakes once a frame, hands the cameras that OnWillRender collected to the visibility check, and
 * starts or ends the screen time impression by its answer. Disabling, pause, lost focus, quitting
 * and Release go through StopScreenTimeImpressionHandling, which ends a running impression and
 * stops the routine. The end of an impression reads the bound data, so it must come before that
 * data is cleared.
 */
using System.Collections;

namespace Parley;

/// <summary>
/// Each flag is one bit, so they combine: 5 logs loads and ends but no starts, and Everything is 1
/// + 2 + 4 = 7.
/// </summary>
[Flags]
public enum ParleyInGameAdImpressionTrackerLogFlags
{
    None = 0,
    TriggerLoadImpression = 1,
    StartScreenTimeImpression = 2,
    EndScreenTimeImpression = 4,
    Everything = TriggerLoadImpression | StartScreenTimeImpression | EndScreenTimeImpression,
}

/// <summary>Tells scripts of the scene which advertisement was loaded or seen.</summary>
public sealed class ParleyInGameAdImpressionDioramaEvent : SceneEvent<ParleyInGameAdAssetData>;

/// <summary>
/// Tells the facade when an advertisement was put on a surface, and for how long it was seen: large enough, and not too
/// much from the side.
/// </summary>
public partial class ParleyInGameAdImpressionTracker : DioramaBehaviour, IWillRender
{
    /// <summary>
    /// Checked once a frame, so an impression can run slightly over. An advertisement seen for 70
    /// seconds on end gives impressions of about 30, 30 and 10.
    /// </summary>
    public const double ScreenTimeCutoffSeconds = 30;

    const string Tag = "ParleyInGameAdImpressionTracker";

    readonly List<Camera> _renderingCamerasBuiltin = [];
    ParleyInGameAd? _ad;
    ParleyInGameAdTextures? _adTextures;
    int _surfaceIndex;
    string? _sceneObjectName;
    ParleyInGameAdAssetData? _activeAdAsset;
    /// <summary>
    /// Also the mark that an impression is running: set only in StartScreenTimeImpression and
    /// cleared only in EndScreenTimeImpression.
    /// </summary>
    DateTime? _screenTimeImpressionStartTime;
    /// <summary>
    /// Kept in step with Shared.ActiveTrackers: not null while this tracker stands in that list.
    /// </summary>
    Routine? _onEndOfFramesRoutine;

    public ParleyInGameAdImpressionDioramaEvent OnTriggerLoadImpression { get; } = new();
    public ParleyInGameAdImpressionDioramaEvent OnStartScreenTimeImpression { get; } = new();
    public ParleyInGameAdImpressionDioramaEvent OnEndScreenTimeImpression { get; } = new();

    /// <summary>The advertisement on show; null while one picture moves to the next.</summary>
    public ParleyInGameAdAssetData? ActiveAdAsset => _activeAdAsset;

    /// <summary>Since when the advertisement is seen; null while nobody sees it.</summary>
    public DateTime? ScreenTimeImpressionStartTime => _screenTimeImpressionStartTime;
    public HostStopwatch ScreenTimeStopwatch { get; } = new();

    ParleyInGameAdSurfaceData? Surface => _adTextures?.TextureInfo.surfaces.ElementAtOrDefault(_surfaceIndex);

    /// <summary>Reports the advertisements of that surface as loaded, unless it showed them already.</summary>
    /// <param name="ad">The surface in the world.</param>
    /// <param name="adTextures">What it shows.</param>
    /// <param name="surfaceIndex">Of the texture.</param>
    /// <param name="activeAdAsset">The first that is on show.</param>
    /// <param name="transitionsEnabled">Whether the others will have their turn.</param>
    public void Configure(
        ParleyInGameAd ad,
        ParleyInGameAdTextures? adTextures,
        int surfaceIndex,
        ParleyInGameAdAssetData? activeAdAsset,
        bool transitionsEnabled
    )
    {
        ArgumentNullException.ThrowIfNull(ad);
        // Comes first, since the report needs the old asset, texture and path that Unbind clears.
        EndScreenTimeImpression();
        var before = (_adTextures?.TextureInfo.textureId, _surfaceIndex, _sceneObjectName);
        var assetBefore = _activeAdAsset;
        Unbind();
        // Without a texture id or an asset the tracker stays unbound, and the next full call
        // counts as new, since nothing is left to compare with.
        if (adTextures?.TextureInfo.textureId is not { } textureId || activeAdAsset is null)
            return;

        (_ad, _adTextures, _surfaceIndex, _activeAdAsset) = (ad, adTextures, surfaceIndex, activeAdAsset);
        _sceneObjectName = SceneObjectUtils.GetSceneObjectPath(SceneObject);
        // Texture, surface and path must all be the same, and the asset must match. If no asset
        // was on show before, as in the middle of a transition, the loads are reported again.
        if (
            before == (textureId, surfaceIndex, _sceneObjectName)
            && assetBefore is not null
            && activeAdAsset.Matches(assetBefore)
        )
            Log.Info("Re-configured with same ads. Load impressions will not be triggered.");
        else
            TriggerLoadImpressions(transitionsEnabled);
        StartOnEndOfFramesRoutine();
    }

    /// <summary>
    /// If the routine is started again after this, it finds nothing bound and only empties the
    /// camera list until the next Configure.
    /// </summary>
    public void Release()
    {
        StopScreenTimeImpressionHandling(lastWritesEventsToDisk: false);
        Unbind();
    }

    /// <summary>Another one is on show; null while it moves.</summary>
    public void UpdateActiveAdAsset(ParleyInGameAdAssetData? activeAdAsset)
    {
        // With nothing on show the comparison gives null, which is not false, so nothing ends.
        // Otherwise the end comes before the new value is stored, so that the time goes to the old
        // asset.
        if (_activeAdAsset?.Matches(activeAdAsset) == false)
            EndScreenTimeImpression();
        _activeAdAsset = activeAdAsset;
    }

    // While the window is in the background nobody looks out, and the list would grow without end.
    void IWillRender.OnWillRender(Camera camera)
    {
        if (_onEndOfFramesRoutine is not null)
            _renderingCamerasBuiltin.Add(camera);
    }

    /// <summary>
    /// Tied to waking and destruction, not to enabling, so these calls can also reach a disabled
    /// tracker; StartOnEndOfFramesRoutine turns them away by IsActiveAndEnabled.
    /// </summary>
    protected override void OnWake()
    {
        EngineApplication.Paused += SetPaused;
        EngineApplication.FocusChanged += SetFocused;
        EngineApplication.Quitting += OnQuit;
    }

    protected override void OnEnable() => StartOnEndOfFramesRoutine();

    protected override void OnDisable() => StopScreenTimeImpressionHandling(lastWritesEventsToDisk: false);

    protected override void OnDestroy()
    {
        EngineApplication.Paused -= SetPaused;
        EngineApplication.FocusChanged -= SetFocused;
        EngineApplication.Quitting -= OnQuit;
    }

    /// <summary>The player and the facade; null, with a warning, if one is missing.</summary>
    static (string UserId, ParleyConnectInternal Connect)? GetImpressionDependencies()
    {
        var (userId, connect) = (ParleyInGameAds.ImpressionUserId, ParleyConnectInternal.baseInstance);
        if (string.IsNullOrEmpty(userId))
            Log.Warning(
                "Impression user ID not set. Have you set the user ID using ParleyInGameAds.SetImpressionUserId?"
            );
        if (connect is null)
            Log.Warning("ParleyConnectInternal instance was not found.");
        return string.IsNullOrEmpty(userId) || connect is null ? null : (userId, connect);
    }

    /// <summary>
    /// Only pausing and quitting ask for pending events to be written to disk; losing focus,
    /// disabling and Release do not.
    /// </summary>
    void SetPaused(bool isPaused)
    {
        if (isPaused)
            StopScreenTimeImpressionHandling(lastWritesEventsToDisk: true);
        else
            StartOnEndOfFramesRoutine();
    }

    void SetFocused(bool hasFocus)
    {
        if (hasFocus)
            StartOnEndOfFramesRoutine();
        else
            StopScreenTimeImpressionHandling(lastWritesEventsToDisk: false);
    }

    void OnQuit() => StopScreenTimeImpressionHandling(lastWritesEventsToDisk: true);

    void Unbind() => (_ad, _adTextures, _surfaceIndex, _sceneObjectName, _activeAdAsset) = (null, null, 0, null, null);

    void TriggerLoadImpressions(bool triggerForAllAssetsInSurface)
    {
        if (
            GetImpressionDependencies() is not var (userId, connect)
            || _adTextures?.TexturesWithAssets is not { } textures
            || Surface is not { } surface
        )
            return;

        // Assets and textures are paired by index, so the shorter list sets the limit. With 3
        // assets and 2 textures, the indices 0 and 1 are looked at with transitions, only 0
        // without, and none if a list is empty.
        var count = Math.Min(surface.assets.Count, textures.Count);
        for (var i = 0; i < (triggerForAllAssetsInSurface ? count : Math.Min(1, count)); i++)
        {
            if (surface.assets[i] is not ParleyInGameAdAssetDataInternal asset || !textures[i].IsAssetInTexture(asset))
                continue;

            if (!asset.IsTestAsset())
                connect.PushInGameAdLoadImpression(
                    userId,
                    asset.sessionId,
                    _adTextures.TextureInfo.textureId ?? "",
                    surface.surfaceId ?? "",
                    _sceneObjectName ?? "",
                    asset.campaignId ?? "",
                    asset.GetImageURL() ?? "",
                    asset.GetImpressionURLs()
                );
            LogIf(
                ParleyInGameAdImpressionTrackerLogFlags.TriggerLoadImpression,
                "#66FF66",
                $"Load impression triggered: {SceneObject.Name} ({asset.GetImageURL()})"
            );
            OnTriggerLoadImpression.Invoke(asset);
        }
    }

    void StartOnEndOfFramesRoutine()
    {
        // A second start would put the tracker in the list twice, while stopping removes it once,
        // and the count could not come back to zero.
        if (_onEndOfFramesRoutine is not null || !IsActiveAndEnabled)
            return;

        Shared.Current.ActiveTrackers.Add(this);
        _onEndOfFramesRoutine = StartRoutine(OnEndOfFrames());
    }

    void StopScreenTimeImpressionHandling(bool lastWritesEventsToDisk)
    {
        // Before the writing below, so that the push of this last impression has already been
        // made.
        EndScreenTimeImpression();
        if (_onEndOfFramesRoutine is not null)
        {
            StopRoutine(_onEndOfFramesRoutine);
            _onEndOfFramesRoutine = null;
            Shared.Current.ActiveTrackers.Remove(this);
            // Counted after the removal, so that the last one out writes. With three running
            // trackers at a pause the count goes 2, 1, 0, and the third writes.
            if (lastWritesEventsToDisk && ActiveTrackerCount == 0)
                ParleyConnectInternal.baseInstance?.WritePendingInGameAdImpressionEventsToDisk();
        }
        // Cameras of a frame that was cut short must not count when the routine starts again.
        _renderingCamerasBuiltin.Clear();
    }

    IEnumerator OnEndOfFrames()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            // The records hold arrays from the shared pool, which must go back before the list is
            // cleared. They are kept until the next end of frame, so that Shared.Draw can show
            // them in between.
            foreach (var data in _debugImpressionData)
                Shared.Current.AreasAndAngles.ReleaseArray(data.ScreenAreasAndAngles);
            _debugImpressionData.Clear();
            HandleImpressionsForFrame(GlobalDebugVisualizeImpressions ? _debugImpressionData : null);
        }
    }

    void HandleImpressionsForFrame(List<DebugImpressionData>? output)
    {
        // An impression that goes on too long ends, and the next one begins in the next frame.
        if (
            _screenTimeImpressionStartTime is not null
            && ScreenTimeStopwatch.ElapsedMilliseconds / 1000.0 >= ScreenTimeCutoffSeconds
        )
        {
            EndScreenTimeImpression();
            return;
        }

        if (_adTextures is not null && _activeAdAsset is not null)
        {
            var isSeen = ValidateScreenTimeImpressionBuiltin(_renderingCamerasBuiltin, output);
            // Only a change acts: a running impression goes on while the advertisement is seen,
            // and ending does nothing if none runs.
            if (isSeen && _screenTimeImpressionStartTime is null)
                StartScreenTimeImpression();
            else if (!isSeen)
                EndScreenTimeImpression();
        }
        _renderingCamerasBuiltin.Clear();
    }

    void StartScreenTimeImpression()
    {
        _screenTimeImpressionStartTime = DateTimeUtils.UtcNow;
        ScreenTimeStopwatch.Restart();
        LogIf(
            ParleyInGameAdImpressionTrackerLogFlags.StartScreenTimeImpression,
            "#99FF99",
            $"Screen time impression started: {SceneObject.Name} ({(_activeAdAsset as ParleyInGameAdAssetDataInternal)?.GetImageURL()})"
        );
        OnStartScreenTimeImpression.Invoke(_activeAdAsset!);
    }

    /// <summary>
    /// Returns at once if no impression runs, so callers needn't ask first. Unlike a load, an end
    /// raises its event even when the user or the facade is missing; only the push is left out.
    /// </summary>
    void EndScreenTimeImpression()
    {
        if (_screenTimeImpressionStartTime is not { } start)
            return;

        // Cleared before the event is raised, so that a listener that calls Release doesn't report
        // the same impression twice.
        _screenTimeImpressionStartTime = null;
        ScreenTimeStopwatch.Stop();
        var milliseconds = ScreenTimeStopwatch.ElapsedMilliseconds;
        var asset = (ParleyInGameAdAssetDataInternal)_activeAdAsset!;
        // The end is the start plus the measured time, not a second look at the clock: a start at
        // 12:00:00 and 4500 ms give an end at 12:00:04.5.
        if (GetImpressionDependencies() is var (userId, connect) && !asset.IsTestAsset())
            connect.PushInGameAdScreenTimeImpression(
                userId,
                asset.sessionId,
                _adTextures?.TextureInfo.textureId ?? "",
                Surface?.surfaceId ?? "",
                _sceneObjectName ?? "",
                asset.campaignId ?? "",
                asset.GetImageURL() ?? "",
                asset.GetImpressionURLs(),
                new(start, start.AddMilliseconds(milliseconds))
            );
        var address = string.IsNullOrEmpty(asset.GetImageURL()) ? "" : $"{asset.GetImageURL()}, ";
        LogIf(
            ParleyInGameAdImpressionTrackerLogFlags.EndScreenTimeImpression,
            "#CCFFCC",
            $"Screen time impression ended: {SceneObject.Name} ({address}{milliseconds}ms)"
        );
        OnEndScreenTimeImpression.Invoke(asset);
    }

    static void LogIf(ParleyInGameAdImpressionTrackerLogFlags flag, string color, string text) =>
        LogUtils.ConditionalLog(GlobalLogFlags.HasFlag(flag), color, Tag, text);
}
