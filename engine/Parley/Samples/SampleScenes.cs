namespace Parley;

/// <summary>What the ways from one sample scene to the next have in common.</summary>
static class SampleScenes
{
    /// <summary>Turns the screen if need be, and opens the scene in place of the present one, which brings its own facade.</summary>
    public static async Task Open(string name, ScreenOrientation? orientation = null)
    {
        foreach (var root in Scenes.Active.Roots.ToArray())
            root.SceneObject.SetActive(false);
        if (orientation is { } wanted)
        {
            Screen.Orientation = wanted;
            while (Screen.Orientation != wanted)
                await Task.Yield();
        }
        EngineObject.Destroy(ParleyConnect.instance?.SceneObject);
        Scenes.OpenAsync(name);
    }

    /// <summary>
    /// Returns what was typed as a country or a language, cut to the two letters that their fields take.
    /// </summary>
    public static string CodeOf(string? typed) => typed is null or { Length: <= 2 } ? typed ?? "" : typed[..2];
}

/// <summary>Opens the scene that belongs to the screen's orientation.</summary>
public class SampleParleySceneSwitcher : DioramaBehaviour
{
    [SceneField]
    List<TargetSceneByOrientations> _targetScenesByOrientations { get; } = [];

    public virtual void SwitchScene()
    {
        if (_targetScenesByOrientations.Find(one => one.Orientations.Contains(Screen.Orientation)) is { } target)
            Host.RunAsync(() => SampleScenes.Open(target.TargetSceneName));
        else
            Log.Warning("Target scene not found.");
    }

    protected override void OnWake()
    {
        var names = _targetScenesByOrientations.Select(target => target.TargetSceneName).Distinct().ToList();
        if (SceneUtils.AreScenesInBuild(names))
            return;
        Log.Info("Not all target scenes are in Build Settings. Destroying scene switcher.");
        Destroy(SceneObject);
    }

    [SceneData]
    public sealed class TargetSceneByOrientations
    {
        public string TargetSceneName = "";
        public List<ScreenOrientation> Orientations = [];
    }
}

/// <summary>A button that turns the screen and opens the scene made for that.</summary>
public class SampleParleyOrientationSwitcher : DioramaBehaviour
{
    [SceneField]
    string _portraitSceneName = "DefaultSamplePortrait";

    [SceneField]
    string _landscapeSceneName = "DefaultSampleLandscape";

    public virtual void SwitchOrientation()
    {
        if (Scenes.Active.Name == _portraitSceneName)
            Host.RunAsync(() => SampleScenes.Open(_landscapeSceneName, ScreenOrientation.Landscape));
        else
            Host.RunAsync(() => SampleScenes.Open(_portraitSceneName, ScreenOrientation.Portrait));
    }

    protected override void OnWake()
    {
        if (SceneUtils.AreScenesInBuild([_portraitSceneName, _landscapeSceneName]))
        {
            Get<Button>()!.Clicked.Clear();
            Get<Button>()!.Clicked.Add(SwitchOrientation);
            return;
        }
        Log.Info("Portrait and Landscape scene are not in Build Settings. Destroying orientation switcher.");
        Destroy(SceneObject);
    }
}

public class SampleParleyShowHideButton : DioramaBehaviour
{
    public SceneObject? Target;

    protected override void OnWake()
    {
        Get<Button>()!.Clicked.Clear();
        Get<Button>()!.Clicked.Add(() => Target?.SetActive(!Target.ActiveSelf));
    }
}

public class SampleParleyShowHideToggle : DioramaBehaviour
{
    public SceneObject? Target;

    [SceneField]
    Toggle _toggle { get; set; } = null!;

    protected override void OnWake()
    {
        _toggle.Changed.Clear();
        SetShow(_toggle.IsOn);
        _toggle.Changed.Add(SetShow);
    }

    void SetShow(bool show) => Target?.SetActive(show);
}

public class SampleParleyVersionText : DioramaBehaviour
{
    [SceneField]
    Label? _text { get; set; }

    protected override void OnWake() => _text?.Text = ParleyConnect.Version;
}
