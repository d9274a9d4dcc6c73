/*
 * Keeps the computed value of each stat in step with its base and its modifiers. A removed
 * modifier is handled within the group event, while changed bases and modifiers are collected and
 * handled when their systems execute. These paths meet in Recompute, which asks the formula
 * service and writes the Stat component. Modifiers of type Set also get a rising number, which the
 * formula uses to choose between them.
 */
namespace Wrenfield.Dunmarrow.DMShared.Stat;

[Children(
    typeof(PriorityIndexIntializeSystem),
    typeof(StatModifierRemovedInitializeSystem),
    typeof(StatBaseChangedSystem),
    typeof(StatModifierChangedSystem)
)]
public sealed partial class StatFrameworkFeature : Feature;

/// <summary>Numbers the modifiers that set a stat, so that the newest wins.</summary>
public sealed class PriorityIndexIntializeSystem(StatContext stats) : GroupEventSystem<StatEntity, StatContext>(stats)
{
    int nextPriority;

    protected override IMatcher<StatEntity> Matcher => StatMatcher.StatModifier;

    protected override void EntityAdded(StatEntity entity)
    {
        // A Set modifier that is replaced gets a new, higher number, so it counts as the newest
        // again.
        if (entity.StatModifier.type == StatModifierType.Set)
            entity.ReplacePriorityIndex(nextPriority++);
    }

    protected override void EntityRemoved(StatEntity entity, IComponent component)
    {
        if (entity.isEnabled && entity.HasPriorityIndex)
            entity.RemovePriorityIndex();
    }
}

public sealed class StatModifierRemovedInitializeSystem(StatContext stats, IStatFormulaService formula)
    : GroupEventSystem<StatEntity, StatContext>(stats)
{
    protected override IMatcher<StatEntity> Matcher => StatMatcher.StatModifier;

    protected override void EntityRemoved(StatEntity entity, IComponent component)
    {
        // The target comes from the removed component, since the entity may no longer hold it.
        if (!entity.IsStatModifierDirty)
            formula.Recompute(context, ((StatModifierComponent)component).target);
    }
}

public sealed class StatBaseChangedSystem(StatContext stats, IStatFormulaService formula)
    : EntityReactiveSystem<StatEntity, StatContext>(stats)
{
    protected override IMatcher<StatEntity> Matcher => StatMatcher.StatBase;

    protected override void ExecuteOnEach(StatEntity entity) => formula.Recompute(context, entity.id);
}

public sealed class StatModifierChangedSystem(StatContext stats, IStatFormulaService formula)
    : EntityCollectionReactiveSystem<StatEntity, StatContext>(stats)
{
    readonly HashSet<StatEntityId> recomputed = [];

    protected override IMatcher<StatEntity> Matcher => StatMatcher.StatModifier;
    protected override bool UseMatcherFilter => true;

    protected override void Execute(List<StatEntity> entities)
    {
        recomputed.Clear();
        foreach (var modifier in entities)
        {
            // The formula reads all modifiers of a stat, so one pass per target is enough however
            // many of them changed.
            if (recomputed.Add(modifier.StatModifier.target))
                formula.Recompute(context, modifier.StatModifier.target);
        }
    }
}

static class StatRecomputation
{
    public static void Recompute(this IStatFormulaService formula, StatContext stats, StatEntityId id)
    {
        // Starting from StatBase and not from the last result keeps modifiers from being applied
        // twice. A stat that is gone or has no base is skipped.
        if (stats.TryGetEntityWithId(id) is { isEnabled: true, HasStatBase: true } stat)
            stat.ReplaceStat(formula.Calculate(stats, stat.StatBase.value, id));
    }
}
