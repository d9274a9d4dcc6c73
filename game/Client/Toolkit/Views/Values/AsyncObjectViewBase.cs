namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A view whose value is the load of an asset. It shows nothing until that is done.</summary>
public abstract class AsyncObjectViewBase<T>
    : ReferenceTypeView<IObjectProgressResult>,
        IAsyncResultListener<IObjectBundleHandle>
    where T : EngineObject
{
    readonly HeldAsset<T> asset;

    protected AsyncObjectViewBase() => asset = new(SetValue);

    public override IObjectProgressResult? RawValue
    {
        get => _Value;
        set
        {
            // The same load can come again, and must not lose its last owner in between.
            value?.Retain(this);
            asset.Follow(null);
            if ((_Value = value) is not null)
                asset.Follow(value);
            value?.Release(this);
            UpdateValue();
        }
    }

    public sealed override void Clear() => RawValue = null;

    [SceneIgnore]
    public void OnReady(IAsyncResult<IObjectBundleHandle> result) => asset.OnReady(result);

    /// <summary>Starts the load; an empty path clears the view.</summary>
    public void Load(AssetPath path) =>
        RawValue = path.IsEmpty ? null : Singletons.AssetLoaderService?.GetAssetAsync<T>(path.path);

    protected abstract void SetValue(T? value);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        asset.Release();
    }
}

public abstract class AsyncObjectViewsBase<T, TView, TViews> : AsyncObjectViewBase<T>
    where T : EngineObject
    where TView : ReferenceTypeView<T>
    where TViews : ReferenceTypeViews<TView, T>, new()
{
    public TViews Views { get; } = new();

    protected override void SetValue(T? value) => Views.Value = value;
}

/// <summary>
/// Hands on a sprite that is being loaded. Without views of its own, it shows the sprite on the image or renderer of
/// its object.
/// </summary>
[BindsThrough(typeof(AsyncSpriteView), typeof(Image))]
[BindsThrough(typeof(AsyncSpriteView), typeof(SpriteRenderer))]
public sealed class AsyncSpriteView : AsyncObjectViewsBase<Sprite, SpriteView, SpriteViews>
{
    protected override void SetValue(Sprite? value)
    {
        base.SetValue(value);
        if (Views.Views.Count > 0)
            return;
        Get<Image>()?.NeedsSprite = true;
        Get<IShowsSprite>()?.Sprite = value;
    }
}

public sealed class AsyncAnimatorControllerView : AsyncObjectViewBase<AnimatorController>
{
    public Animator Animator
    {
        get => field = Found(field);
        set;
    }

    protected override void SetValue(AnimatorController? value) => Animator.Controller = value;
}

public abstract class AsyncSceneObjectViewBase : AsyncObjectViewBase<Template>;

public sealed class AsyncSceneObjectViewInstantiate : AsyncSceneObjectViewBase
{
    public Transform Parent
    {
        get => field = Found(field);
        set;
    }
    public SceneObject? Instance { get; private set; }

    protected override void SetValue(Template? value)
    {
        Destroy(Instance);
        Instance = value?.Instantiate(Parent);
    }
}

public sealed class SceneObjectEvent : SceneEvent<Template?>;

public sealed class AsyncSceneObjectViewLoad : AsyncSceneObjectViewBase
{
    public SceneObjectEvent SceneObjectChanged { get; } = new();

    public override IObjectProgressResult? RawValue
    {
        get => base.RawValue;
        set
        {
            SceneObjectChanged.Invoke(null);
            base.RawValue = value;
        }
    }

    protected override void SetValue(Template? value) => SceneObjectChanged.Invoke(value);
}

public abstract class SceneObjectView : ReferenceTypeView<Template>;

/// <summary>Keeps one instance of its latest template.</summary>
public sealed class SceneObjectViewInstantiateObject : SceneObjectView
{
    SceneObject? instance;

    public Transform Parent
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        Destroy(instance);
        instance = RawValue?.Instantiate(Parent);
    }
}
