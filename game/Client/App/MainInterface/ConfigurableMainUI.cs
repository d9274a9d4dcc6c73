namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads the scenes that its file or the stored overrides choose, and shows nothing of its own.</summary>
public sealed class ConfigurableMainUI : MainUIBase
{
    public bool loadAudio;
    public bool loadUI;

    public override IProgressResult<ISceneBundleHandle[]> LoadScenes()
    {
        Log.Info("[Main] LoadScenes");
        List<string> scenes = [];
        if (loadUI)
            scenes.Add(InterfaceScene);
        if (loadAudio)
            scenes.Add(AudioScene);
        return Load(scenes);
    }

    protected override void OnWake()
    {
        if (IsSet("Override"))
        {
            (loadAudio, loadUI) = (IsSet("Audio"), IsSet("UI"));
            if (!loadUI)
                new SceneObject("HeadlessGUI").Add<HeadlessGUI>();
        }
    }

    static bool IsSet(string name) => Preferences.GetInt($"Configuration.{name}") == 1;
}
