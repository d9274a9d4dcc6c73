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

/// <summary>Binds views to a clan or player. One that is not known yet gets an entity, whose data is then fetched.</summary>
public static class CommunityIdViews
{
    static MetaContext Meta => ViewContexts.Meta;

    public static void Show(this MetaEntityIdViews views, ClanId id)
    {
        if (id.IsEmpty())
            views.Clear();
        else
            views.Value = (Meta.TryGetEntityWithClanId(id) ?? CreatePlaceholder(entity => entity.AddClanId(id))).id;
    }

    public static void Show(this MetaEntityIdViews views, PlayerId id)
    {
        if (id.IsEmpty())
            views.Clear();
        else
            views.Value = (Meta.TryGetEntityWithPlayerId(id) ?? CreatePlaceholder(entity => entity.AddPlayerId(id))).id;
    }

    static MetaEntity CreatePlaceholder(Action<MetaEntity> addId)
    {
        var entity = Meta.CreateEntity();
        addId(entity);
        entity.IsCommunityData = true;
        return entity;
    }
}
