namespace DioramaEngine;

sealed record TemplateContent(
    TreePlan? Plan,
    IReadOnlyList<string> Errors,
    IReadOnlyList<AssetUse> Assets,
    HashSet<string> UsedFiles
);

/// <summary>A scene file with its values parsed, ready to make any number of instances on any host.</summary>
public sealed class Template : EngineObject
{
    internal Template(string path, TemplateContent content)
    {
        (Path, Content) = (path, content);
        Name = content.Plan?.Objects[0].Name ?? System.IO.Path.GetFileNameWithoutExtension(path);
    }

    /// <summary>From the content folder.</summary>
    public string Path { get; }

    /// <summary>Whether the template is written inside another one, whose file <see cref="Path"/> names.</summary>
    public bool IsInPlace { get; internal init; }

    /// <summary>Each with file, line and column. They are logged when the first instance is made.</summary>
    public IReadOnlyList<string> Errors => Content.Errors;

    /// <summary>The ids of its controls, in the order of the file.</summary>
    public IEnumerable<string> ControlIds => Content.Plan?.Behaviours.Select(b => b.ControlId).OfType<string>() ?? [];

    internal TemplateContent Content { get; set; }

    /// <inheritdoc cref="SceneLibrary.Load"/>
    public static Template Load(string path) => SceneLibrary.Current.Load(path);

    /// <summary>Reads the file on a worker thread and hands the template over in a later frame.</summary>
    public static void LoadAsync(string path, Action<Template> done)
    {
        var library = SceneLibrary.Current;
        EngineHost.Current.RunOnWorker(() => library.Load(path), done);
    }

    /// <inheritdoc cref="SceneLibrary.Parse"/>
    public static Template Parse(string xml, string path = "inline.xml") => SceneLibrary.Current.Parse(xml, path);

    /// <summary>Whether its root has such a behaviour.</summary>
    public bool Has<T>() => Content.Plan?.Objects[0].Behaviours.Exists(plan => plan.Class.Is<T>()) == true;

    /// <param name="parent">Null for a root of the active scene.</param>
    /// <param name="active">False leaves it asleep until it is activated; true leaves it to the file.</param>
    public SceneObject Instantiate(Transform? parent = null, bool active = true)
    {
        LogErrors();
        if (Content.Plan is not { } plan)
            return new SceneObject(Name, parent, active);

        var root = plan.Build(parent);
        root.Host.Service<HotReload>().Note(this, root);
        root.SetActive(active && plan.Objects[0].IsActive);
        return root;
    }

    /// <summary>Makes an instance and gives that behaviour of its root.</summary>
    public T Instantiate<T>(Transform? parent = null, bool active = true)
        where T : class =>
        Instantiate(parent, active).Get<T>()
        ?? throw new InvalidOperationException($"The root of content/{Path} has no {typeof(T).Name}.");

    // Hosts share a template, so none of them can end it.
    private protected override void TearDown() { }

    void LogErrors()
    {
        foreach (var error in Errors)
            Log.Once(LogLevel.Error, error);
    }
}

public abstract partial class EngineObject
{
    /// <summary>With <paramref name="keepWorldPose"/> the pose in the file counts in the world, not in the parent.</summary>
    public static SceneObject Instantiate(Template template, Transform? parent = null, bool keepWorldPose = false)
    {
        if (!keepWorldPose)
            return template.Instantiate(parent);

        var root = template.Instantiate(parent: null, active: false);
        root.Transform.SetParent(parent);
        root.SetActive(template.Content.Plan?.Objects[0].IsActive ?? true);
        return root;
    }
}

public sealed partial class EngineHost
{
    /// <summary>Makes an instance of a scene file. Interface without a canvas of its own gets one over the screen.</summary>
    public SceneObject Load(string path)
    {
        MakeCurrent();
        return Load(Template.Load(path));
    }

    /// <inheritdoc cref="Load(string)"/>
    public SceneObject Load(Template template)
    {
        MakeCurrent();
        var needsCanvas = template.Content.Plan?.Objects[0].HasRect == true && !template.Has<Canvas>();
        return template.Instantiate(needsCanvas ? Canvas.CreateOverlay("Canvas").Transform : null);
    }
}
