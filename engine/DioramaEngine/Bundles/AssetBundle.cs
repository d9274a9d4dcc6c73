namespace DioramaEngine;

/// <summary>
/// Assets that come and go together: a folder or a zip file. A folder without a list offers all its files. Paths compare
/// without case, ending and "(Clone)". What goes wrong is one line in the log and gives null.
/// </summary>
public sealed class AssetBundle : EngineObject
{
    const string CloneMark = "(Clone)";

    readonly BundleFiles files;
    readonly AssetReader reader = new(SceneLibrary.Current);
    readonly Shelf shelf = EngineHost.Current.Service<Shelf>();
    readonly Dictionary<string, BundleEntry> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<(BundleEntry, Type), EngineObject> assets = [];

    internal AssetBundle(BundleFiles files)
    {
        (this.files, Name) = (files, files.Manifest.Name);
        foreach (var entry in Manifest.Assets)
        {
            entries[entry.Path] = entry;
            entries.TryAdd(Path.ChangeExtension(entry.Path, null), entry);
        }
        shelf.Bundles.Add(this);
    }

    public static IReadOnlyList<AssetBundle> Loaded => EngineHost.Current.Service<Shelf>().Bundles;

    public BundleManifest Manifest => files.Manifest;
    public IEnumerable<string> AssetNames => Manifest.Assets.Select(asset => asset.Path);

    /// <summary>The bytes of all its assets.</summary>
    public long Size => Manifest.Assets.Sum(asset => asset.Size);

    public static AssetBundle? Open(string path) => Try(() => new AssetBundle(new(path)), Unopened(path));

    public static Operation<AssetBundle> OpenAsync(string path) =>
        Operation<AssetBundle>.Start(() => new BundleFiles(path), files => new(files), Unopened(path));

    public bool Contains(string path) => Find(path) is not null;

    public T? Load<T>(string path)
        where T : EngineObject => (T?)Load(path, typeof(T));

    /// <summary>Without a type, a file is what its ending says: a template or data asset, a texture, a sound or a text.</summary>
    public EngineObject? Load(string path, Type? type = null) => Try(() => Prepare(path, type)()(), Unloaded(path));

    public Operation<T> LoadAsync<T>(string path)
        where T : EngineObject => Operation<T>.Start(Prepare(path, typeof(T)), finish => (T)finish(), Unloaded(path));

    /// <inheritdoc cref="Load(string, Type?)"/>
    public Operation<EngineObject> LoadAsync(string path, Type? type = null) =>
        Operation<EngineObject>.Start(Prepare(path, type), finish => finish(), Unloaded(path));

    /// <summary>Closes it; with <paramref name="all"/>, the assets that were loaded from it are destroyed too.</summary>
    public void Unload(bool all)
    {
        foreach (var asset in all ? assets.Values.ToList() : [])
            DestroyNow(asset is Sprite sprite ? sprite.Texture : asset);
        DestroyNow(this);
    }

    private protected override void TearDown()
    {
        assets.Clear();
        files.Dispose();
        shelf.Bundles.Remove(this);
        base.TearDown();
    }

    static string Unopened(string path) => $"The bundle {path} can't be opened";

    static T? Try<T>(Func<T> load, string failure)
        where T : class
    {
        try
        {
            return load();
        }
        catch (Exception exception) when (exception is InvalidDataException || SafeFile.IsFileError(exception))
        {
            Log.Error($"{failure}: {exception.Message}");
            return null;
        }
    }

    string Unloaded(string path) => $"'{path}' of the bundle {Name} can't be loaded";

    BundleEntry? Find(string path)
    {
        path = path.Replace(CloneMark, "").Trim();
        return entries.GetValueOrDefault(path) ?? entries.GetValueOrDefault(Path.ChangeExtension(path, null));
    }

    // The outer function may run on any thread; the one that it returns belongs to the main thread.
    Func<Func<EngineObject>> Prepare(string path, Type? type)
    {
        if (IsDestroyed || Find(path) is not { } entry)
            return () =>
                throw new InvalidDataException(IsDestroyed ? "The bundle is unloaded." : "There is no such asset.");

        var wanted = type ?? typeof(EngineObject);
        if (Alive(assets.GetValueOrDefault((entry, wanted))) is { } known)
            return () => () => known;
        return () =>
        {
            var finish = reader.Prepare(Path.Combine(files.Root, entry.File), files.Read(entry.File), wanted);
            return () => assets[(entry, wanted)] = Alive(assets.GetValueOrDefault((entry, wanted))) ?? finish();
        };
    }

    sealed class Shelf : IDisposable
    {
        public List<AssetBundle> Bundles { get; } = [];

        public void Dispose() => Bundles.ToList().ForEach(DestroyNow);
    }
}
