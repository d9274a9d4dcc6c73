namespace Parley;

/// <summary>Lends objects and takes them back. The one that waited longest goes out first.</summary>
public abstract class ObjectPool<T>
{
    readonly List<T> _available = [];
    readonly List<T> _inUse = [];

    /// <summary>Makes so many objects ahead.</summary>
    public virtual void Init(int initialCapacity)
    {
        for (var i = 0; i < initialCapacity; i++)
            _available.Add(CreateObject());
    }

    public virtual T GetObject()
    {
        var obj = _available.Count == 0 ? CreateObject() : _available[0];
        if (_available.Count > 0)
            _available.RemoveAt(0);
        _inUse.Add(obj);
        OnGetObject(obj);
        return obj;
    }

    public virtual void ReleaseObject(T obj)
    {
        OnReleaseObject(obj);
        _available.Add(obj);
        _inUse.Remove(obj);
    }

    protected abstract T CreateObject();

    protected abstract void OnGetObject(T obj);

    protected abstract void OnReleaseObject(T obj);
}
