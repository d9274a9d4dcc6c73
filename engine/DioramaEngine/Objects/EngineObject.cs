namespace DioramaEngine;

/// <summary>Whatever has a name and can be destroyed: scene objects, their behaviours, assets.</summary>
public abstract partial class EngineObject
{
    static int lastId;

    public virtual string Name { get; set; } = "";
    public int Id { get; } = Interlocked.Increment(ref lastId);

    /// <summary>Whether the object was destroyed. A destroyed object is not null, so this is the test.</summary>
    public bool IsDestroyed { get; private protected set; }

    /// <summary>Returns the object, or null if it is destroyed.</summary>
    public static T? Alive<T>(T? target)
        where T : EngineObject => target is { IsDestroyed: false } ? target : null;

    /// <summary>Destroys the object at the end of this frame, or of the first one after the delay in scaled seconds.</summary>
    public static void Destroy(EngineObject? target, float delay = 0)
    {
        if (target is { IsDestroyed: false })
            EngineHost.Current.Objects.DestroyLater(target, delay);
    }

    public static void DestroyNow(EngineObject? target)
    {
        if (target is { IsDestroyed: false })
            target.TearDown();
    }

    public override string ToString() => $"{GetType().Name} '{Name}'";

    private protected virtual void TearDown() => IsDestroyed = true;
}

/// <summary>Settings without a place in a scene, read from XML: styles, tables, menu settings.</summary>
[SceneData]
public abstract class DataAsset : EngineObject
{
    /// <summary>Called once, when all fields are read.</summary>
    protected internal virtual void OnLoaded() { }
}
