namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>A host with the executor, the loaders and the pools, over a content folder of its own. Counters and pools check.</summary>
public sealed class TestAssets : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("dunmarrow-assets-").FullName;

    /// <param name="files">Paths in the content folder with their texts.</param>
    public TestAssets(params (string Path, string Text)[] files)
    {
        Directory.CreateDirectory(PathOf("content"));
        foreach (var (path, text) in files)
            Write($"content/{path}", text);
        Host = new(HostOptions.Headless() with { ContentFolder = PathOf("content"), DataFolder = PathOf("data") });
        Factory = Start(Host);
    }

    public EngineHost Host { get; }
    public ServiceFactory Factory { get; }

    /// <summary>Takes the steps of the start-up that views need to load what they show.</summary>
    public static ServiceFactory Start(EngineHost host)
    {
        host.MakeCurrent();
        var factory = new ServiceFactory(
            new() { arc = ServiceConfiguration.Arc.Safe, bundles = ServiceConfiguration.Bundles.Download },
            new DioramaBuild()
        );
        var main = new SceneObject("Main");
        Singletons.AppHealthContext = new()
        {
            timeManager = new TimeManager(),
            arcFactory = factory.CreateARCFactory(),
            genericPools = new GenericPools(new SafeGenericPoolFactory()),
            onUpdate = main.Add<FrameEvent>(),
            executor = main.Add<ClientExecutor>(),
        };
        Singletons.ClientContext = new();
        Singletons.OfflineAssetContext = factory.CreateOfflineAssets(PackagedBundles.ReadManifest());
        Singletons.AssetContext = factory.CreateAssets(
            new AutoMappingPathInfoParser(new()),
            new SceneObject("Pool").Transform
        );
        return factory;
    }

    public string PathOf(string path) => Path.Combine(folder, path);

    public void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(path))!);
        File.WriteAllText(PathOf(path), text);
    }

    /// <summary>Runs frames until it is done. It stays retained.</summary>
    public TResult Await<TResult>(TResult result)
        where TResult : IAsyncResult
    {
        result.Retain(new object());
        Host.RunUntil(() => result.IsDone);
        return result;
    }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
