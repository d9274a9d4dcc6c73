/*
 * Provides shared results that are done from the start and carry the default value, null for a
 * class or 0 for an int. Sharing one instance works because the base class stores no owners,
 * callbacks or priority.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The shared answer when there is nothing to wait for and nothing to give.</summary>
public abstract class EmptyResult<TSelf, TResult>() : InstantResult<TResult>(default)
    where TSelf : new()
{
    /// <summary>
    /// Each closed type has its own static instance, so EmptyResult&lt;int&gt; and
    /// EmptyResult&lt;string&gt; do not share one.
    /// </summary>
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

    /// <summary>
    /// Does nothing, since the instance is shared and has to stay usable for its other holders.
    /// </summary>
    public void Dispose() { }
}
