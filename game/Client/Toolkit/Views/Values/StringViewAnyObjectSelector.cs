namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Loads the asset that a table names for its text. Only the latest one counts, and it is held while it is shown.</summary>
public abstract class StringViewAnyObjectSelector<TDictionary, T>
    : StringView,
        IAsyncResultListener<IObjectBundleHandle>
    where TDictionary : AnyObjectDictionary<T>
    where T : EngineObject
{
    readonly Retainable<IObjectProgressResult> request = new();
    readonly Retainable<IObjectBundleHandle> handle = new();

    public TDictionary? Dictionary { get; set; }

    /// <summary>The hold on the asset that is shown.</summary>
    [SceneIgnore]
    public IObjectBundleHandle? BundleHandle
    {
        get => handle.Value;
        set => handle.SetValue(value, this);
    }

    protected override bool ShowsPreset => Dictionary is not null;

    public void OnReady(IAsyncResult<IObjectBundleHandle> result)
    {
        if (result != request.Value)
            return;

        // The new asset is applied before the load is released, so that it has an owner all the time.
        if (result is { IsCancelled: false, Result: { } loaded })
            ApplyObject(true, loaded, loaded.GetAsset<T>());
        else
            OnLoadFailed();
        if (result == request.Value)
            Await(null);
    }

    /// <summary>Shows the asset. Without the key there is neither a handle nor an asset.</summary>
    protected virtual void ApplyObject(bool foundKey, IObjectBundleHandle? bundleHandle, T? asset)
    {
        BundleHandle = bundleHandle;
        Apply(asset);
    }

    protected abstract void Apply(T? asset);

    /// <summary>Called when the load has failed. What is shown stays.</summary>
    protected virtual void OnLoadFailed() { }

    protected override IProgressResult? OnValueChanged()
    {
        Show();
        return request.Value;
    }

    protected override void Show() => SetObject(Value);

    protected void SetObject(string key)
    {
        Await(Dictionary is not null && Dictionary.TryGetObject(key, out IObjectProgressResult? load) ? load : null);
        if (request.Value is { } awaited)
            awaited.AddListener(this);
        else
            ApplyObject(false, null, null);
    }

    // The slot itself is the owner of the load. The view can't be, because it already retains the work that it reports,
    // and nobody may retain twice.
    protected void Await(IObjectProgressResult? load) => request.SetValue(load, request);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Await(null);
        BundleHandle = null;
    }
}

public sealed class StringViewSpriteDictionarySelector
    : StringViewAnyObjectSelector<SpriteDictionaryDictionary, SpriteDictionary>
{
    public StringViewSpriteRendererSpriteSelector StringViewSpriteRendererSpriteSelector
    {
        get => field = Found(field);
        set;
    }

    protected override void Apply(SpriteDictionary? asset)
    {
        StringViewSpriteRendererSpriteSelector.IconDictionary = asset;
        StringViewSpriteRendererSpriteSelector.ForceUpdate();
    }
}

public sealed class StringViewMouldSelector : StringViewAnyObjectSelector<MouldDictionary, Template>
{
    [SceneField]
    SceneObjectView? sceneObjectView;

    /// <summary>The view that gets the template. A new one gets the present template at once.</summary>
    public SceneObjectView? SceneObjectView
    {
        get => sceneObjectView = TryFind(sceneObjectView);
        set
        {
            sceneObjectView = value;
            UpdateValue();
        }
    }

    protected override void Apply(Template? asset) => SceneObjectView?.RawValue = asset;
}

/// <summary>Loads the sprite whose path is its text.</summary>
public sealed class StringViewAsyncSpriteLoader : StringView
{
    public AsyncSpriteView AsyncSpriteView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => AsyncSpriteView.Load(AssetPath.FromPath(Value));
}
