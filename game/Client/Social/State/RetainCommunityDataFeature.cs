/*
 * Keeps count of the users of community data through the retain service. RetainSystem turns each
 * listener added to or removed from a marked entity into a Retain or a Release.
 * RetainClanInfoEntitySystem does the same for the clan of the loaded player, which is held by
 * membership and needs no listener. Retains and releases have to pair up, or the count drifts.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Counts who still looks at what is known of other players and clans.</summary>
[Children(typeof(RetainSystem), typeof(LoadedPlayerFeature))]
public sealed partial class RetainCommunityDataFeature : Feature;

public sealed class RetainSystem(IListenerProvider listeners, IRetainService retaining, MetaContext meta)
    : IInitializeSystem,
        ITearDownSystem,
        IListenerEventHandler<MetaEntityId>
{
    /// <summary>
    /// Listener events reach this system only between Initialize and TearDown.
    /// </summary>
    public void Initialize() => listeners.AddListenerEventHandler(this);

    public void TearDown() => listeners.RemoveListenerEventHandler(this);

    public void OnListenerAdded(IListenerBase listener, MetaEntityId entityId)
    {
        // Entities without the community mark are not counted, and an id that no longer leads to
        // an entity is passed over.
        if (meta.TryGetEntityWithId(entityId) is { IsCommunityData: true })
            retaining.Retain(entityId);
    }

    public void OnListenerRemoved(IListenerBase listener, MetaEntityId entityId)
    {
        // The mark is tested again here, so it has to stay on the entity while listeners are
        // attached for the two calls to match.
        if (meta.TryGetEntityWithId(entityId) is { IsCommunityData: true })
            retaining.Release(entityId);
    }
}

[Children(typeof(RetainClanInfoEntitySystem))]
public sealed partial class LoadedPlayerFeature : Feature;

/// <summary>
/// Holds the clan's id apart from the player's entity, so that OnRemove can release by the id it is
/// handed instead of reading the entity's member info.
/// </summary>
public readonly record struct LoadedPlayerClanIdData(ClanId ClanId);

/// <summary>The player's own clan is kept for as long as he is a member.</summary>
public sealed class RetainClanInfoEntitySystem(MetaContext meta, IRetainService retaining)
    : StateChangeSystem<MetaEntity, MetaEntityId, MetaContext, LoadedPlayerClanIdData>(meta)
{
    protected override IMatcher<MetaEntity> Matcher =>
        MetaMatcher.AllOf(MetaMatcher.PublicClanMemberInfo, MetaMatcher.LoadedPlayer);

    protected override LoadedPlayerClanIdData CreateStateData(MetaEntity entity) =>
        new(entity.PublicClanMemberInfo.clanId);

    protected override void OnAdd(MetaEntity entity, LoadedPlayerClanIdData stateData)
    {
        // The clan may not be known yet. An entity with nothing but its id is made then, so that
        // there is something to retain.
        if (context.TryGetEntityWithClanId(stateData.ClanId) is not { } clan)
            (clan = context.CreateEntity()).AddClanId(stateData.ClanId);
        retaining.Retain(clan.id);
    }

    protected override void OnRemove(MetaEntity entity, LoadedPlayerClanIdData stateData)
    {
        // If the clan's entity is already gone there is nothing left to release, and none is made
        // for it.
        if (context.TryGetEntityWithClanId(stateData.ClanId) is { } clan)
            retaining.Release(clan.id);
    }
}

/// <summary>Forgets what nobody has looked at for a while.</summary>
[Unlisted("Lists that are opened again still look for their rows, and what a session sees takes little memory.")]
public sealed class ReleaseSystem(MetaContext meta, IUtcTimeService time) : GroupEntityExecuteSystem<MetaEntity>(meta)
{
    const int SecondsKept = 30;

    protected override IMatcher<MetaEntity> GroupMatcher => MetaMatcher.ReleaseTimeUtcSeconds;

    /// <summary>
    /// With a release time of 100, an entity is still kept at 130 and marked at 131. The |= leaves
    /// a mark set elsewhere in place.
    /// </summary>
    protected override void Execute(MetaEntity entity) =>
        entity.IsDestroy |= entity.ReleaseTimeUtcSeconds.Value + SecondsKept < time.NowInSeconds;
}
