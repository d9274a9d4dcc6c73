/*
 * Keeps one group for each matcher and updates the groups whenever an entity's components change.
 * A change at an index reaches just the groups listed for that index. UpdateMembership first
 * brings all of them up to date, collecting the handlers to call, and then Deliver calls these.
 * Replacing a component follows its own path, and LeaveRemainingGroups completes the destruction
 * of an entity.
 */
using System.Runtime.CompilerServices;

namespace Tessel;

public partial class Context<TEntity>
{
    readonly record struct Notice(Group<TEntity> Group, GroupChanged<TEntity> Handlers);

    sealed class NoComponent : IComponent;

    /// <summary>
    /// Passed with index -1 when an entity leaves a group without any component having caused it.
    /// </summary>
    static readonly IComponent Nothing = new NoComponent();

    readonly Dictionary<IMatcher<TEntity>, Group<TEntity>> groups = [];

    // Groups that an entity without components still belongs to: losing its components doesn't take it out of them.
    readonly List<Group<TEntity>> undemandingGroups = [];

    // A stack of changes under way: a handler's own changes put their notices above those of the outer one.
    readonly List<Notice> notices = [];
    /// <summary>
    /// The groups whose matcher names each index. An inner array is replaced and never altered, so
    /// a loop over one goes on undisturbed when a handler creates a group.
    /// </summary>
    Group<TEntity>[][] groupsForIndex;
    TEntity? blank;

    public TEntity[] GetEntities(IMatcher<TEntity> matcher) => ContextExtension.GetEntities(this, matcher);

    public IGroup<TEntity> GetGroup(IMatcher<TEntity> matcher) =>
        groups.TryGetValue(matcher, out var group) ? group : CreateGroup(matcher);

    Group<TEntity> CreateGroup(IMatcher<TEntity> matcher)
    {
        var group = new Group<TEntity>(this, matcher);
        // Entities that already match join without any handler being told.
        foreach (var entity in entities)
            group.HandleEntitySilently(entity);

        groups.Add(matcher, group);
        foreach (var index in matcher.indices)
            groupsForIndex[index] = [.. groupsForIndex[index], group];
        // The blank entity is never activated or given components, so a match means that the
        // matcher asks for none.
        if (matcher.Matches(blank ??= MakeEntity(-1)))
            undemandingGroups.Add(group);

        OnGroupCreated?.Invoke(this, group);
        return group;
    }

    internal sealed override void ComponentAdded(Entity entity, int index, IComponent component)
    {
        Observer?.ComponentAdded(this, entity, index, component);
        UpdateMembership(Unsafe.As<TEntity>(entity), index, component);
    }

    internal sealed override void ComponentRemoved(Entity entity, int index, IComponent component)
    {
        // A disabled entity's removals aren't reported one by one, as Destroy has already told the
        // observer of its end. The groups are updated all the same.
        if (entity.isEnabled)
            Observer?.ComponentRemoved(this, entity, index);
        UpdateMembership(Unsafe.As<TEntity>(entity), index, component);
    }

    internal sealed override void ComponentReplaced(Entity changed, int index, IComponent previous, IComponent replacement)
    {
        var entity = Unsafe.As<TEntity>(changed);
        Observer?.ComponentReplaced(this, entity, index, replacement);
        var concerned = groupsForIndex[index];
        // This pass ends before UpdateEntity is first called, so nothing run from there meets a
        // group whose followers are still to be updated.
        foreach (var group in concerned)
            group.UpdateFollowers(entity);
        foreach (var group in concerned)
            group.UpdateEntity(entity, index, previous, replacement);
    }

    // Every group and index is right before the first handler runs.
    void UpdateMembership(TEntity entity, int index, IComponent component)
    {
        var start = notices.Count;
        foreach (var group in groupsForIndex[index])
        {
            if (group.HandleEntity(entity) is { } handlers)
                notices.Add(new Notice(group, handlers));
        }
        if (notices.Count > start)
            Deliver(start, entity, index, component);
    }

    void Deliver(int start, TEntity entity, int index, IComponent component)
    {
        // If this change has notices 0 to 2, a change made by the first handler puts its own from
        // 3 on and removes them before returning. The end is therefore fixed now, and notices are
        // read by position, since a list enumerator would fail once the list had grown.
        var end = notices.Count;
        try
        {
            for (var i = start; i < end; i++)
                notices[i].Handlers(notices[i].Group, entity, index, component);
        }
        finally
        {
            // Runs even if a handler throws, so that no stale notices stay behind on the stack.
            notices.RemoveRange(start, notices.Count - start);
        }
    }

    void LeaveRemainingGroups(TEntity entity)
    {
        // Goes by position because a handler may create a group, which can lengthen this list.
        for (var i = 0; i < undemandingGroups.Count; i++)
            undemandingGroups[i].Dismiss(entity)?.Invoke(undemandingGroups[i], entity, -1, Nothing);
    }
}
