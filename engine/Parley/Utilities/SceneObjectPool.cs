namespace Parley;

/// <summary>Copies of one object. Those that wait are inactive.</summary>
public sealed class SceneObjectPool : ObjectPool<SceneObject>
{
    Transform? _availableParent;
    Transform? _inUseParent;
    Template? _mould;

    public void Init(Transform? availableParent, Transform? inUseParent, Template mould, int initialCapacity)
    {
        (_availableParent, _inUseParent, _mould) = (availableParent, inUseParent, mould);
        Init(initialCapacity);
    }

    /// <summary>
    /// Lends a copy, and returns this behaviour of it; null if the copies have none, which is logged.
    /// </summary>
    public T? GetObjectComponent<T>()
        where T : DioramaBehaviour
    {
        var obj = GetObject();
        if (obj.Get<T>() is { } component)
            return component;

        Log.Error($"Object does not have component {typeof(T).Name}.");
        ReleaseObject(obj);
        return null;
    }

    public void ReleaseObjectComponent<T>(T component)
        where T : DioramaBehaviour
    {
        ArgumentNullException.ThrowIfNull(component);
        ReleaseObject(component.SceneObject);
    }

    protected override SceneObject CreateObject()
    {
        var copy = EngineObject.Instantiate(_mould!, _availableParent);
        copy.SetActive(false);
        return copy;
    }

    protected override void OnGetObject(SceneObject obj)
    {
        obj.Transform.SetParent(_inUseParent, keepWorldPose: true);
        obj.SetActive(true);
    }

    protected override void OnReleaseObject(SceneObject obj)
    {
        obj.Transform.SetParent(_availableParent, keepWorldPose: true);
        obj.SetActive(false);
    }
}

/// <summary>A pool of copies that a scene file sets up.</summary>
public class ParleySceneObjectPool : DioramaBehaviour
{
    /// <summary>The parent of copies that wait. Unless it is set, that is this object.</summary>
    [SceneField("availableParent")]
    Transform? _availableParent { get; set; }

    /// <summary>The parent of copies that are lent. Unless it is set, that is this object.</summary>
    [SceneField("inUseParent")]
    Transform? _inUseParent { get; set; }

    [SceneField("mould")]
    Template? _mould { get; set; }

    [SceneField("initialCapacity")]
    int _initialCapacity = 16;

    readonly SceneObjectPool _pool = new();

    public virtual SceneObject GetObject() => _pool.GetObject();

    public virtual void ReleaseObject(SceneObject obj) => _pool.ReleaseObject(obj);

    public virtual T? GetObjectComponent<T>()
        where T : DioramaBehaviour => _pool.GetObjectComponent<T>();

    public virtual void ReleaseObjectComponent<T>(T component)
        where T : DioramaBehaviour => _pool.ReleaseObjectComponent(component);

    protected override void OnWake() =>
        _pool.Init(_availableParent ?? Transform, _inUseParent ?? Transform, _mould!, _initialCapacity);
}
