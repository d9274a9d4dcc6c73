namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets the toggle beside it switch a developer's tool on, which then stays until it is switched off.</summary>
public sealed class DebugToolSwitch : DioramaBehaviour
{
    const string Tools = "Templates/Debug/Tools";

    /// <summary>
    /// The name of the tool's object. If it is empty, the tool has the name of the toggle's object.
    /// </summary>
    public string tool = "";

    Toggle Toggle => field ??= Get<Toggle>()!;

    protected override void OnWake() => Toggle.Changed.Add(isOn => FindTool()?.SetActive(isOn));

    protected override void OnEnable() => Toggle.SetSilently(FindTool()?.ActiveSelf ?? false);

    /// <summary>
    /// Returns the tool, or null in a game that doesn't run for developers: it has no debug window, in which the bot
    /// lies.
    /// </summary>
    SceneObject? FindTool()
    {
        var name = tool == "" ? Name : tool;
        var found = FindTools().Find(name) ?? SceneObject.Find("Interface/DebugUI")?.Transform.Find(name);
        return found is null && Singletons.IsForDevelopers
            ? throw new InvalidOperationException($"{Tools} has no tool '{name}'.")
            : found?.SceneObject;
    }

    // The tools lie in the scene of the world, so a reload ends them with what they show. Only the bot plays on.
    static Transform FindTools() =>
        (
            SceneObject.Find("World/Tools") ?? Template.Load(Tools).Instantiate(SceneObject.Find("World")?.Transform)
        ).Transform;
}

/// <summary>Wakes an object if the game runs for developers. No server can do that.</summary>
public sealed class ForDevelopersOnly : DioramaBehaviour
{
    public SceneObject target = null!;

    protected override void OnWake() => target.SetActive(Singletons.IsForDevelopers);
}
