namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>One kind of number on entities. Each kind has its own generated interface and class.</summary>
public interface IStatService<T>
{
    bool HasStat(StatContext statContext, T target);

    /// <summary>Makes a stat, which starts with the value that the target already has.</summary>
    StatEntity CreateStat(StatContext statContext, T target);

    StatEntity CreateStat(StatContext statContext, T target, float baseValue);
    void ReplaceStat(StatContext statContext, T target, float baseValue);
    StatEntity CreateStatModifier(StatContext statContext, T target, StatModifierType type, float value);

    StatEntity ReplaceStatModifier(
        StatEntity modifierEntity,
        StatEntityId targetEntityId,
        StatModifierType type,
        float value
    );

    StatEntity ReplaceStatModifier(StatEntity modifierEntity, StatModifierType type, float value);
}

/// <summary>What the services of all kinds of stat do. The generated class of a kind names its components.</summary>
public abstract class StatService<T> : IStatService<T>
    where T : Entity
{
    public bool HasStat(StatContext statContext, T target) => FindStat(statContext, target) is not null;

    public StatEntity CreateStat(StatContext statContext, T target) => CreateStat(statContext, target, ValueOf(target));

    public StatEntity CreateStat(StatContext statContext, T target, float baseValue)
    {
        if (HasStat(statContext, target))
            throw new InvalidOperationException($"{GetType().Name}: {target} already has this stat.");

        var stat = statContext.CreateEntity();
        AddKind(stat, target);
        stat.AddStatBase(baseValue);
        AddDependency(stat, target);
        return stat;
    }

    public void ReplaceStat(StatContext statContext, T target, float baseValue)
    {
        if (FindStat(statContext, target) is { } stat)
            stat.ReplaceStatBase(baseValue);
        else
            CreateStat(statContext, target, baseValue);
    }

    public StatEntity CreateStatModifier(StatContext statContext, T target, StatModifierType type, float value)
    {
        var stat = FindStat(statContext, target) ?? CreateStat(statContext, target);
        var modifier = statContext.CreateEntity();
        modifier.AddStatModifier(stat.id, type, value);
        modifier.AddDependency(stat.id);
        return modifier;
    }

    public StatEntity ReplaceStatModifier(
        StatEntity modifierEntity,
        StatEntityId targetEntityId,
        StatModifierType type,
        float value
    )
    {
        // Replacing the modifier also reports a removal. The mark keeps that from recomputing the stat without the
        // modifier.
        modifierEntity.IsStatModifierDirty = true;
        modifierEntity.ReplaceStatModifier(targetEntityId, type, value);
        modifierEntity.IsStatModifierDirty = false;
        return modifierEntity;
    }

    public StatEntity ReplaceStatModifier(StatEntity modifierEntity, StatModifierType type, float value) =>
        ReplaceStatModifier(modifierEntity, modifierEntity.StatModifier.target, type, value);

    protected abstract float ValueOf(T target);
    protected abstract StatEntity? FindStat(StatContext stats, T target);
    protected abstract void AddKind(StatEntity stat, T target);
    protected abstract void AddDependency(StatEntity stat, T target);
}
