/*
 * Collects entities as groups report them added or removed, so that a system can handle them later
 * in one go. The extensions turn matchers into triggers and triggers into a collector, which
 * subscribes to its groups on construction. From then on each event runs Collect, which stores and
 * retains the entity. The reader walks the collected entities and then calls
 * ClearCollectedEntities, which releases them; until then they pile up and their objects can't be
 * reused.
 */
namespace Tessel;

/// <summary>
/// The changes of a group that a collector gathers. A replaced component counts as a removal and an addition.
/// </summary>
public enum GroupEvent : byte
{
    Added,
    Removed,
    AddedOrRemoved,
}

public readonly record struct TriggerOnEvent<TEntity>(IMatcher<TEntity> matcher, GroupEvent groupEvent)
    where TEntity : Entity;

public interface ICollector
{
    int count { get; }
    void Activate();

    /// <summary>Stops collecting and forgets what was collected.</summary>
    void Deactivate();
    void ClearCollectedEntities();

    IEnumerable<TCast> GetCollectedEntities<TCast>()
        where TCast : Entity;
}

/// <summary>Gathers the entities that entered or left some groups, each once, and retains them until cleared.</summary>
public interface ICollector<TEntity> : ICollector
    where TEntity : Entity
{
    EntitySet<TEntity> collectedEntities { get; }
}

/// <summary>What a container of systems reads of a collector, without a virtual call, to pass over an idle system.</summary>
public abstract class Collector
{
    private protected Collector() { }

    /// <summary>
    /// Kept in step with collectedEntities by hand: Collect raises it and ClearCollectedEntities
    /// zeroes it.
    /// </summary>
    public int count { get; private protected set; }
}

/// <inheritdoc cref="ICollector{TEntity}"/>
public sealed class Collector<TEntity> : Collector, ICollector<TEntity>
    where TEntity : Entity
{
    readonly IGroup<TEntity>[] groups;
    readonly GroupEvent[] groupEvents;
    readonly GroupChanged<TEntity> collect;

    public Collector(IGroup<TEntity> group, GroupEvent groupEvent)
        : this([group], [groupEvent]) { }

    public Collector(IGroup<TEntity>[] groups, GroupEvent[] groupEvents)
    {
        if (groups.Length != groupEvents.Length)
            throw new CollectorException(
                $"Unbalanced count with groups ({groups.Length}) and group events ({groupEvents.Length}).",
                "Group and group events count must be equal."
            );

        // Both arrays are kept, not copied, and Activate reads them again, so the caller must not
        // change them afterwards.
        this.groups = groups;
        this.groupEvents = groupEvents;
        collect = Collect;
        Activate();
    }

    public EntitySet<TEntity> collectedEntities { get; } = new();

    /// <summary>
    /// The cast is lazy: an entity of another type throws during the walk, and a walk begun after
    /// clearing finds nothing.
    /// </summary>
    public IEnumerable<TCast> GetCollectedEntities<TCast>()
        where TCast : Entity => collectedEntities.Cast<TCast>();

    public void Activate()
    {
        // Unsubscribing first makes a repeated call harmless. Otherwise handlers would be attached
        // twice, and Deactivate, which takes off one per entry, would leave some behind.
        Unsubscribe();
        for (var i = 0; i < groups.Length; i++)
        {
            // Each test excludes the opposite event, so AddedOrRemoved passes both and subscribes
            // twice, while Added passes only this one.
            if (groupEvents[i] != GroupEvent.Removed)
                groups[i].OnEntityAdded += collect;
            if (groupEvents[i] != GroupEvent.Added)
                groups[i].OnEntityRemoved += collect;
        }
    }

    public void Deactivate()
    {
        // Handlers go first, so that nothing set off by the releases can be collected again.
        Unsubscribe();
        ClearCollectedEntities();
    }

    public void ClearCollectedEntities()
    {
        if (count == 0)
            return;

        // Releases must match the retains in Collect, one per entity and with the same owner. The
        // set is emptied only afterwards, because this walk reads it.
        foreach (var entity in collectedEntities)
            entity.Release(this);
        collectedEntities.Clear();
        count = 0;
    }

    public override string ToString() => $"Collector({string.Join(", ", groups.AsEnumerable())})";

    void Unsubscribe()
    {
        foreach (var group in groups)
        {
            group.OnEntityAdded -= collect;
            group.OnEntityRemoved -= collect;
        }
    }

    /// <summary>
    /// Nothing checks later whether the entity still matches: by the time it is read it may have
    /// left the group or been destroyed.
    /// </summary>
    void Collect(IGroup<TEntity> group, TEntity entity, int index, IComponent component)
    {
        // An entity that is already in the set is not retained again; SafeAERC would throw on a
        // second retain by the same owner.
        if (!collectedEntities.Add(entity))
            return;

        entity.Retain(this);
        count++;
    }
}

public sealed class CollectorException(string message, string hint) : TesselException(message, hint);

public static class TriggerOnEventMatcherExtension
{
    public static TriggerOnEvent<TEntity> Added<TEntity>(this IMatcher<TEntity> matcher)
        where TEntity : Entity => new(matcher, GroupEvent.Added);

    public static TriggerOnEvent<TEntity> Removed<TEntity>(this IMatcher<TEntity> matcher)
        where TEntity : Entity => new(matcher, GroupEvent.Removed);

    public static TriggerOnEvent<TEntity> AddedOrRemoved<TEntity>(this IMatcher<TEntity> matcher)
        where TEntity : Entity => new(matcher, GroupEvent.AddedOrRemoved);
}

public static class CollectorContextExtension
{
    public static ICollector<TEntity> CreateCollector<TEntity>(
        this IContext<TEntity> context,
        IMatcher<TEntity> matcher
    )
        where TEntity : Entity => context.CreateCollector(matcher.Added());

    /// <summary>
    /// Splits the triggers into two arrays in which the same position belongs to the same trigger,
    /// as the constructor expects.
    /// </summary>
    public static ICollector<TEntity> CreateCollector<TEntity>(
        this IContext<TEntity> context,
        params TriggerOnEvent<TEntity>[] triggers
    )
        where TEntity : Entity =>
        new Collector<TEntity>(
            Array.ConvertAll(triggers, trigger => context.GetGroup(trigger.matcher)),
            Array.ConvertAll(triggers, trigger => trigger.groupEvent)
        );
}
