/*
 * Loads advertisements into a scene and makes their impressions visible for debugging. The
 * director hands its camera to the static ParleyInGameAds, loads a fixed set of textures and, once
 * they have arrived, configures each ad group it finds. Independently of it, one display lists
 * recent impressions in pooled labels, and a toggle switches the trackers' debug boxes.
 */
namespace Parley;

/// <summary>Loads advertisements onto the surfaces of its scene.</summary>
public class InGameAdSampleDirector : DioramaBehaviour
{
    static readonly string[] TextureIds = ["TestLandscape", "TestSquare", "TestProgrammatic"];

    [SceneField]
    InputField _userIdInputField { get; set; } = null!;

    [SceneField]
    Label _statusText { get; set; } = null!;

    [SceneField]
    ParleyInGameAdLoader _adLoader { get; set; } = null!;

    [SceneField]
    Camera _impressionCamera { get; set; } = null!;

    public virtual void OnUserIDDone(string? userID) => ParleyInGameAds.SetImpressionUserId(userID);

    public virtual void OnLoadInGameAds()
    {
        _statusText.Text = "Loading in-game ads...";
        _adLoader.LoadInGameAds(_userIdInputField.Text, TextureIds, OnInGameAdsLoaded);
    }

    protected override void OnWake()
    {
        _statusText.Text = "No in-game ads loaded.";
        ParleyInGameAds.SetImpressionCamera(_impressionCamera);
    }

    /// <summary>
    /// ParleyInGameAds is static and outlives the scene, so the camera is taken back before it can
    /// be used after its end.
    /// </summary>
    protected override void OnDestroy() => ParleyInGameAds.SetImpressionCamera(null);

    protected virtual void OnInGameAdsLoaded(string? userId, bool success)
    {
        if (IsDestroyed)
            return;
        _userIdInputField.Text = userId;
        // The answer may name another player than the field did, so impressions are credited to
        // that one from here on.
        OnUserIDDone(userId);
        _statusText.Text = success ? "Loaded in-game ads successfully." : "Loading in-game ads failed.";
        // Runs after a failure too, so the groups are configured whatever the result.
        foreach (var group in SceneObject.FindAll<ParleyInGameAdGroup>())
            group.Configure();
    }
}

/// <summary>Says for a moment what the impression trackers have noticed.</summary>
public class InGameAdSampleDebugImpressionDisplay : DioramaBehaviour
{
    [SceneField]
    float _impressionInfoTextLifetime = 1;

    /// <summary>
    /// Label i shows entry i of _impressionInfos, oldest first. UpdateTexts brings both lists to
    /// the same length.
    /// </summary>
    readonly List<Label> _texts = [];
    readonly List<ImpressionInfo> _impressionInfos = [];
    /// <summary>
    /// Set by Push and cleared by OnUpdate, so several impressions in one frame cost a single
    /// update of the labels.
    /// </summary>
    bool _impressionPushed;

    [SceneField]
    ParleySceneObjectPool _textPool { get; set; } = null!;

    public virtual void PushLoadImpression(ParleyInGameAdAssetData asset) => Push("Load", asset);

    public virtual void PushStartScreenTimeImpression(ParleyInGameAdAssetData asset) => Push("Start", asset);

    public virtual void PushEndScreenTimeImpression(ParleyInGameAdAssetData asset) => Push("End", asset);

    protected override void OnUpdate()
    {
        // An entry goes once it is older than the lifetime: with 1 second, one pushed at 10 is
        // still there at 11 and leaves in the first frame after.
        var expired = _impressionInfos.RemoveAll(info => Time.Now - info.PushTimestamp > _impressionInfoTextLifetime);
        if (expired > 0 || _impressionPushed)
            UpdateTexts();
        _impressionPushed = false;
    }

    void Push(string what, ParleyInGameAdAssetData asset)
    {
        // Keeps what follows the last slash, so "ads/summer/cat.png" gives "cat.png". Without an
        // address, or for another class of asset, only the word is shown.
        var picture = (asset as ParleyInGameAdAssetDataInternal)?.GetImageURL()?.Split('/')[^1];
        _impressionInfos.Add(new($"{what} {picture}", Time.Now));
        _impressionPushed = true;
    }

    void UpdateTexts()
    {
        for (var i = 0; i < _impressionInfos.Count; i++)
        {
            if (i == _texts.Count)
            {
                _texts.Add(_textPool.GetObjectComponent<Label>()!);
                // A label from the pool may stand anywhere among its siblings; moving it to the
                // end keeps the order of the entries.
                _texts[i].Transform.SetAsLast();
            }
            _texts[i].Text = _impressionInfos[i].Text;
        }
        // Returns surplus labels from the end, so that removing one doesn't shift those still to
        // be visited. With 3 labels and 1 entry, labels 2 and 1 go back and label 0 stays.
        for (var i = _texts.Count - 1; i >= _impressionInfos.Count; i--)
        {
            _textPool.ReleaseObjectComponent(_texts[i]);
            _texts.RemoveAt(i);
        }
    }

    readonly record struct ImpressionInfo(string Text, float PushTimestamp);
}

/// <summary>A switch for the boxes that show which advertisements count as seen.</summary>
public class InGameAdSampleDebugVisualizeImpressions : DioramaBehaviour
{
    [SceneField]
    Toggle _toggle { get; set; } = null!;

    public virtual void EnforceToggleState() => SetDebugVisualizeImpressions(_toggle.IsOn);

    protected override void OnStart()
    {
        // Empties the event first, so this handler is the only one once start-up is done, then
        // applies the toggle's present state, which raises no change of its own.
        _toggle.Changed.Clear();
        EnforceToggleState();
        _toggle.Changed.Add(SetDebugVisualizeImpressions);
    }

    /// <summary>
    /// The setting is static: it holds for trackers everywhere and stays as it is when this object
    /// goes.
    /// </summary>
    static void SetDebugVisualizeImpressions(bool isOn) =>
        ParleyInGameAdImpressionTracker.GlobalDebugVisualizeImpressions = isOn;
}
