/*
 * Keeps the set of entities that satisfy one matcher, updated one entity at a time as changes are
 * reported. HandleEntity tests the entity and goes on to Admit or Dismiss, which alter the set,
 * clear the cached array, tell the followers and hand back the event's handlers for the caller to
 * raise. A replaced component that leaves membership alone goes through UpdateFollowers and
 * UpdateEntity instead. Indices are followers, so their lookups already agree with the set when
 * handlers run.
 */
using System.Collections;

namespace Tessel;

/// <inheritdoc cref="IGroup{TEntity}"/>
public sealed class Group<TEntity> : IGroup<TEntity>
    where TEntity : Entity
{
    readonly EntitySet<TEntity> members = new();
    IGroupFollower<TEntity>[] followers = [];
    /// <summary>
    /// Null until GetEntities is called and again after each change of membership. A replaced
    /// component leaves it valid, since it holds entities and not components.
    /// </summary>
    TEntity[]? entitiesCache;
    Stack<GetEntitiesResult<TEntity>.Lease>? leases;

    internal Group(Context context, IMatcher<TEntity> matcher)
    {
        Context = context;
        this.matcher = matcher;
    }

    public event GroupChanged<TEntity>? OnEntityAdded;
    public event GroupChanged<TEntity>? OnEntityRemoved;
    public event GroupUpdated<TEntity>? OnEntityUpdated;

    public IMatcher<TEntity> matcher { get; }
    public int count => members.Count;

    internal Context Context { get; }

    public bool ContainsEntity(TEntity entity) => members.Contains(entity);

    public TEntity[] GetEntities() => entitiesCache ??= members.ToArray();

    public List<TEntity> GetEntities(List<TEntity> buffer)
    {
        buffer.Clear();
        foreach (var entity in members)
            buffer.Add(entity);
        return buffer;
    }

    public GetEntitiesResult<TEntity> GetEntitiesCached() => new(members, leases ??= new());

    /// <summary>
    /// An empty group gives null, one member gives that member, and two already throw.
    /// </summary>
    public TEntity? GetSingleEntity() =>
        members.Count > 1 ? throw new GroupSingleEntityException<TEntity>(this) : members.FirstOrDefault();

    public TEntity? GetFirstEntity() => members.FirstOrDefault();

    public EntitySet<TEntity> AsEnumerable() => members;

    public EntitySet<TEntity>.Enumerator GetEnumerator() => members.GetEnumerator();

    IEnumerator<TEntity> IEnumerable<TEntity>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Followers are kept, so indices stay up to date after this.
    /// </summary>
    public void RemoveAllEventHandlers()
    {
        OnEntityAdded = null;
        OnEntityRemoved = null;
        OnEntityUpdated = null;
    }

    public override string ToString() => $"Group({matcher})";

    /// <summary>
    /// A new array replaces the old one, so a loop over the followers that is already running isn't
    /// disturbed.
    /// </summary>
    internal void Follow(IGroupFollower<TEntity> follower) => followers = [.. followers, follower];

    internal void Unfollow(IGroupFollower<TEntity> follower) => followers = [.. followers.Except([follower])];

    /// <summary>
    /// Followers still hear of the change; only the returned handlers are dropped.
    /// </summary>
    internal void HandleEntitySilently(TEntity entity) => HandleEntity(entity);

    /// <summary>Brings the membership up to date and returns the handlers that have yet to hear of it.</summary>
    internal GroupChanged<TEntity>? HandleEntity(TEntity entity) =>
        matcher.Matches(entity) ? Admit(entity) : Dismiss(entity);

    /// <summary>
    /// Doesn't ask the matcher, so it also takes out an entity that still matches. Null means that
    /// it wasn't a member or that nobody subscribed.
    /// </summary>
    internal GroupChanged<TEntity>? Dismiss(TEntity entity)
    {
        if (!members.Remove(entity))
            return null;

        // Cleared before the followers run, so one that calls GetEntities gets the new membership.
        entitiesCache = null;
        foreach (var follower in followers)
            follower.Left(entity);
        return OnEntityRemoved;
    }

    GroupChanged<TEntity>? Admit(TEntity entity)
    {
        // A disabled entity is turned away, and Add is false for one that is already in, so an
        // entry is announced once.
        if (!entity.isEnabled || !members.Add(entity))
            return null;

        entitiesCache = null;
        foreach (var follower in followers)
            follower.Entered(entity);
        return OnEntityAdded;
    }

    internal void UpdateFollowers(TEntity entity)
    {
        if (followers.Length == 0 || !members.Contains(entity))
            return;

        foreach (var follower in followers)
            follower.Changed(entity);
    }

    internal void UpdateEntity(TEntity entity, int index, IComponent previous, IComponent replacement)
    {
        if ((OnEntityAdded is null && OnEntityRemoved is null && OnEntityUpdated is null) || !members.Contains(entity))
            return;

        OnEntityRemoved?.Invoke(this, entity, index, previous);
        OnEntityAdded?.Invoke(this, entity, index, replacement);
        OnEntityUpdated?.Invoke(this, entity, index, previous, replacement);
    }
}

/// <summary>Is kept up to date together with a group, before any of the group's handlers runs.</summary>
interface IGroupFollower<in TEntity>
{
    void Entered(TEntity entity);
    void Changed(TEntity entity);
    void Left(TEntity entity);
}

public sealed class GroupSingleEntityException<TEntity>(IGroup<TEntity> group)
    : TesselException(
        $"Cannot get the single entity from {group}!\nGroup contains {group.count} entities:",
        string.Join('\n', group.AsEnumerable())
    )
    where TEntity : Entity;
