using System.Collections.Concurrent;

namespace DioramaEngine;

sealed record AssetRecipe(Maker? Make, IReadOnlyList<string> Errors, IReadOnlyList<AssetUse> Assets);

/// <summary>Reads data assets and other records from XML. Each call makes a new one; mistakes are logged once.</summary>
public static class SceneFile
{
    /// <summary>Null if the file is missing or its root is no <typeparamref name="T"/>.</summary>
    public static T? ReadAsset<T>(string path)
        where T : class => (T?)Make(SceneLibrary.Current.LoadRecipe(path, typeof(T)));

    /// <summary>For a file that lies elsewhere; the path only names it.</summary>
    public static T? ParseAsset<T>(string xml, string path = "inline.xml")
        where T : class => (T?)Make(SceneLibrary.Current.ParseRecipe(xml, path, typeof(T)));

    internal static object? Make(AssetRecipe recipe)
    {
        foreach (var error in recipe.Errors)
            Log.Once(LogLevel.Error, error);
        return recipe.Make?.Invoke(Instance.None);
    }
}

/// <summary>How an attribute finds an asset by its name. It is asked on the main thread, for each instance.</summary>
public static class SceneAssets
{
    static readonly ConcurrentDictionary<Type, Kind> kinds = new();

    static SceneAssets()
    {
        Register(static path => SceneLibrary.Current.Has(path) ? Template.Load(path) : null, FileNames);
        Register(Sprites.Find, static () => Sprites.Names, static () => EngineHost.Current.Service<Atlas>().PinkSquare);
        Register(
            static name => Sprites.FindClip(name) ?? (AnimationClip?)ReadDataAsset(name, typeof(AnimationClip)),
            static () => Sprites.ClipNames.Concat(FileNames())
        );
        Register(Font.Find, static () => Theme.Current.FontNames);
        Register(static path => EngineHost.Current.Service<ScenePictures>().Find(path));
        Register(PackagedAssets.Load<TextAsset>);

        // The values of a material change while it is used, so each instance gets a material of its own.
        Register(Material.Make);
    }

    /// <param name="find">Null if there is none of that name.</param>
    /// <param name="names">For suggestions.</param>
    /// <param name="standIn">What to use for one that is missing.</param>
    public static void Register<T>(
        Func<string, T?> find,
        Func<IEnumerable<string>>? names = null,
        Func<T>? standIn = null
    )
        where T : class => kinds[typeof(T)] = new(find, names ?? (static () => []), standIn);

    internal static object? Resolve(AssetUse use)
    {
        var kind = KindOf(use.Type);
        if (kind?.Find(use.Name) is { } asset)
            return asset;
        Log.Once(LogLevel.Error, Complain(use, kind));
        return kind?.StandIn?.Invoke();
    }

    /// <summary>What is wrong with the use, or null.</summary>
    internal static string? Check(AssetUse use)
    {
        var kind = KindOf(use.Type);
        return kind?.Find(use.Name) is null ? Complain(use, kind) : null;
    }

    static IEnumerable<string> FileNames() => SceneLibrary.Current.Files().Select(file => file[..^".xml".Length]);

    static Kind? KindOf(Type type) =>
        kinds.GetValueOrDefault(type)
        ?? (type.IsAssignableTo(typeof(DataAsset)) ? new(path => ReadDataAsset(path, type), FileNames, null) : null);

    static object? ReadDataAsset(string name, Type type)
    {
        var path = type == typeof(StateGraph) && !name.Contains('/') ? $"Graphs/{name}" : name;
        return SceneLibrary.Current.Has(path) ? SceneFile.Make(SceneLibrary.Current.LoadRecipe(path, type)) : null;
    }

    static string Complain(AssetUse use, Kind? kind) =>
        kind is null
            ? $"{use.Place}: an attribute can't give a {SceneClass.NameOf(use.Type)}"
            : $"{use.Place}: no {use.Type.Name} '{use.Name}'.{Mistakes.Suggest(use.Name, kind.Names())}";

    sealed record Kind(Func<string, object?> Find, Func<IEnumerable<string>> Names, Func<object>? StandIn);
}
