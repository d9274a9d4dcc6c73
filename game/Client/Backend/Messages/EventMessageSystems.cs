namespace Wrenfield.Dunmarrow.Diorama.Messages;

/// <summary>Works on each event message of one kind, in the one run that the message lives for.</summary>
public abstract class EventMessageSystem(EventMessageContext events, IMatcher<EventMessageEntity> matcher)
    : EntityReactiveSystem<EventMessageEntity, EventMessageContext>(events)
{
    protected override IMatcher<EventMessageEntity> Matcher => matcher;
    protected override bool UseMatcherFilter => true;
}

/// <summary>Handles the records of one type for as long as the client runs.</summary>
public abstract class RegisterEventMessageSystem<TRecord>(IResponseProvider responses)
    : IInitializeSystem,
        ITearDownSystem
    where TRecord : IServerResponse
{
    public void Initialize() => responses.RegisterResponse<TRecord>(HandleResponse);

    public void TearDown() => responses.RemoveResponse<TRecord>();

    protected abstract void HandleResponse(TRecord reply);
}

/// <summary>Writes one map of the community data onto the entities with its keys, and makes those that are missing.</summary>
public abstract class CommunityDataSystem<TKey, TInfo>(MetaContext meta, ICommunityDataHandlerService handlers)
    : ICommunityDataHandler,
        IInitializeSystem,
        ITearDownSystem
    where TKey : notnull
{
    protected MetaContext Meta => meta;

    public void Initialize() => handlers.RegisterCommunityDataHandler(this);

    public void TearDown() => handlers.RemoveCommunityDataHandler(this);

    public void HandleCommunityData(CommunityData communityData)
    {
        foreach (var (id, info) in MapOf(communityData) ?? [])
            Replace(Find(id) ?? Create(id), info);
    }

    protected abstract Dictionary<TKey, TInfo>? MapOf(CommunityData data);
    protected abstract MetaEntity? Find(TKey id);
    protected abstract void AddKey(MetaEntity entity, TKey id);
    protected abstract void Replace(MetaEntity entity, TInfo info);

    MetaEntity Create(TKey id)
    {
        var entity = meta.CreateEntity();
        AddKey(entity, id);
        entity.IsCommunityData = true;
        return entity;
    }
}
