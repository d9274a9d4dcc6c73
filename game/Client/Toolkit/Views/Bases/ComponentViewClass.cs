namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The fan-outs for the fields of one component, and the listener that fills them.</summary>
[SceneData]
public abstract class ComponentViewClass<TEntityId>
{
    /// <summary>Clears its views first, so nothing of another entity stays.</summary>
    public abstract void SetupListener(TEntityId entityId, IListenerHandle listener);

    public abstract void Clear();

    public abstract void ClearListener(IListenerHandle listener);
}

/// <summary>
/// The fan-outs for the fields of a component that a context has only once, and the listener that fills them.
/// </summary>
[SceneData]
public abstract class UniqueComponentViewClass<TEntityId>
{
    public abstract void SetupListener(IListenerHandle listener);

    public abstract void Clear();

    public abstract void ClearListener(IListenerHandle listener);
}
