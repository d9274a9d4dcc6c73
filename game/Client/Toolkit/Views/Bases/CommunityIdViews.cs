namespace Wrenfield.Dunmarrow.Diorama;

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
