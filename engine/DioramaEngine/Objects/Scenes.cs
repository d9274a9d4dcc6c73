namespace DioramaEngine;

/// <summary>Loads scene files beside what is there already, and unloads them with all their objects.</summary>
public static class Scenes
{
    static ObjectRegistry Registry => EngineHost.Current.Objects;

    public static IReadOnlyList<Scene> Loaded => Registry.Scenes;

    /// <summary>Where new root objects go. Loading a scene doesn't change it.</summary>
    public static Scene Active
    {
        get => Registry.ActiveScene;
        set =>
            Registry.ActiveScene = value.IsLoaded
                ? value
                : throw new ArgumentException($"The scene {value.Name} is unloaded.");
    }

    /// <summary>Loads "Scenes/&lt;name&gt;.xml"; of a path only the last step counts.</summary>
    public static SceneLoad LoadAsync(string name, bool activate = true)
    {
        var load = new SceneLoad(activate);
        Template.LoadAsync($"Scenes/{Path.GetFileNameWithoutExtension(name)}", load.Take);
        return load;
    }

    /// <summary>Loads a scene that came in a bundle.</summary>
    public static SceneLoad LoadAsync(Template template, bool activate = true)
    {
        var load = new SceneLoad(activate);
        EngineHost.Current.Post(() => load.Take(template));
        return load;
    }

    /// <summary>Loads a scene in place of the active one. All objects of that are gone before the first of the new one wakes.</summary>
    public static SceneLoad OpenAsync(string name)
    {
        var load = new SceneLoad(activate: true) { Replaces = Active };
        Template.LoadAsync($"Scenes/{Path.GetFileNameWithoutExtension(name)}", load.Take);
        return load;
    }

    public static Operation UnloadAsync(Scene scene)
    {
        if (scene == Registry.LastingScene)
            throw new ArgumentException("The lasting scene can't be unloaded.", nameof(scene));

        var unloading = new Operation();
        EngineHost.Current.Post(() =>
        {
            Registry.Unload(scene);
            unloading.Finish();
        });
        return unloading;
    }
}

/// <summary>A scene on its way. Once its file is read it stands at 0.9 until it may be activated.</summary>
public sealed class SceneLoad : Operation<Scene>
{
    Template? template;
    bool allowsActivation;

    internal SceneLoad(bool activate) => allowsActivation = activate;

    internal Scene? Replaces { get; init; }

    public bool AllowsActivation
    {
        get => allowsActivation;
        set
        {
            allowsActivation = value;
            EngineHost.Current.Post(TryActivate);
        }
    }

    internal void Take(Template read)
    {
        (template, Progress) = (read, 0.9f);
        if (read.Content.Plan is not null)
        {
            TryActivate();
            return;
        }

        var error = string.Join('\n', read.Errors);
        Log.Error(error);
        Finish(error);
    }

    void TryActivate()
    {
        if (IsDone || !allowsActivation || template is null)
            return;

        Result = new(Path.GetFileNameWithoutExtension(template.Path));
        var objects = EngineHost.Current.Objects;
        objects.Scenes.Add(Result);
        if (Replaces is not null)
        {
            if (Replaces.IsLoaded && Replaces != objects.LastingScene)
                objects.Unload(Replaces);
            objects.ActiveScene = Result;
        }
        var root = template.Instantiate(active: false);
        root.Scene = Result;
        root.SetActive(true);
        Finish();
    }
}
