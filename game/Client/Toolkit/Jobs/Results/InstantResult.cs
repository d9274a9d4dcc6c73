namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A result that is done from the start. It counts no owners and keeps no callbacks.</summary>
public class InstantResult<T>(T? result) : IProgressResult<T>
{
    public T? Result => result;
    public bool IsDone => true;
    public Exception? Exception => null;
    public bool IsCancelled => false;
    public float Progress => 1;
    public int RetainCount => 0;

    public int Priority
    {
        get => 0;
        set { }
    }

    public void AddCallback(Action callback) => callback();

    public void AddCallback(Action<IAsyncResult<T>> callback) => callback(this);

    public void AddListener(IReadyListener listener) => listener.OnReady();

    public void AddListener(IListener<IAsyncResult<T>> listener) => listener.OnReady(this);

    public bool Retain(object reference) => false;

    public bool Release(object reference) => false;

    public bool ReleaseAny() => false;

    public virtual string CreateRetainString() => "No retains on InstantResult.";
}

/// <summary>The shared answer when there is nothing to wait for and nothing to give.</summary>
public abstract class EmptyResult<TSelf, TResult>() : InstantResult<TResult>(default)
    where TSelf : new()
{
    public static TSelf Instance { get; } = new();

    public override string CreateRetainString() => "No retains on EmptyResult.";
}

public sealed class EmptyResult<T> : EmptyResult<EmptyResult<T>, T>;

public sealed class GenericEmptyResult : EmptyResult<GenericEmptyResult, object>;

public sealed class EmptySceneResult : EmptyResult<EmptySceneResult, ISceneBundleHandle>;

public sealed class EmptyScenesResult : EmptyResult<EmptyScenesResult, List<ISceneBundleHandle>>;

public sealed class EmptySceneObjectResult : EmptyResult<EmptySceneObjectResult, SceneObject>
{
    public override string CreateRetainString() => "No retains on EmptySceneObjectResult.";
}

public sealed class EmptyResult : EmptyResult<EmptyResult, IObjectBundleHandle>, IObjectProgressResult
{
    public string Name => "";
    public string BundleName => "";
    public bool IsDisposed => false;

    public void Dispose() { }
}
