namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A loaded bundle.</summary>
public interface IBundle
{
    string Name { get; }
    bool IsUnloaded { get; }
    int DependencyCount { get; }
    string[] Dependencies { get; }
    long Size { get; }

    /// <summary>Loads an asset. Without a type, the ending of its file says what it is.</summary>
    EngineObject LoadAsset(string name, Type? type = null);
    Operation<EngineObject> LoadAssetAsync(string name, Type? type = null);
    string[] GetAllAssetPaths();

    /// <summary>Unloads the bundle, and destroys what was loaded from it.</summary>
    void Unload();
}

/// <summary>A hold on something from a bundle. While anybody retains it, its bundle stays loaded.</summary>
public interface IBundleHandle : IARC, IDisposable
{
    IBundle? Bundle { get; }
    bool IsDisposed { get; }
}

public interface IBundleHandle<out T> : IBundleHandle
{
    T? Asset { get; }
}

public interface IBundleBundleHandle : IBundleHandle
{
    IObjectBundleHandle LoadAsset(string name, Type? type = null);
}

public interface IObjectBundleHandle : IBundleHandle<EngineObject>
{
    bool IsLoaded { get; }
    long Size { get; }

    T? GetAsset<T>()
        where T : class;
}

public interface ISceneBundleHandle : IBundleHandle<Scene>;

/// <summary>The loading of one asset. It is shared by all who ask for that path.</summary>
public interface IObjectProgressResult : IProgressResult<IObjectBundleHandle>, IDisposable
{
    string Name { get; }
    string BundleName { get; }
    bool IsDisposed { get; }
}

/// <summary>The loading of one bundle. It is shared by all who ask for that name.</summary>
public interface IBundleProgressResult : IProgressResult<IBundleBundleHandle>, IDisposable
{
    string Name { get; }
    int DependencyCount { get; }
    bool IsDisposed { get; }
    bool IsLoaded { get; }

    /// <summary>How many owners the job and its handle have together.</summary>
    int TotalRetainCount { get; }
}
