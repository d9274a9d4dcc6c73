namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The start screen of a test build: which of its parts are to run.</summary>
public sealed class BuildConfigurationScreen : DioramaBehaviour
{
    /// <summary>
    /// The switches of the parts. Each is stored under "Configuration." and its object's name.
    /// </summary>
    public List<Toggle> switches = [];

    public void Continue()
    {
        switches.ForEach(toggle => Preferences.SetInt(KeyOf(toggle), toggle.IsOn ? 1 : 0));
        Scenes.LoadAsync("ConfigurableMain");
        Destroy(SceneObject);
    }

    protected override void OnWake() =>
        switches.ForEach(toggle => toggle.SetSilently(Preferences.GetInt(KeyOf(toggle)) == 1));

    static string KeyOf(Toggle toggle) => $"Configuration.{toggle.Name}";
}
