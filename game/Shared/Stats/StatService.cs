namespace Wrenfield.Dunmarrow.DMShared;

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
        // A replacement is heard as a removal too, which would otherwise recompute the stat on the spot.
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

/// <summary>Ties a modifier to a holder entity in Core, so that it ends when the holder is flagged for destruction.</summary>
public abstract class StatModifierEffectService(ILog log)
{
    protected static void EnsureStat(IStatService<CoreEntity> statService, StatContext stats, CoreEntity target)
    {
        if (!statService.HasStat(stats, target))
            statService.CreateStat(stats, target);
    }

    protected static CoreEntity AddModifier(
        CoreEntity holder,
        IStatService<CoreEntity> statService,
        StatContext stats,
        CoreEntity target,
        StatModifierType type,
        float value
    )
    {
        statService.CreateStatModifier(stats, target, type, value).AddCoreDependency(holder.id);
        return holder;
    }

    protected CoreEntity ChangeModifier(
        CoreEntity holder,
        IStatService<CoreEntity> statService,
        StatContext stats,
        CoreEntity target,
        StatModifierType type,
        float value
    )
    {
        EnsureStat(statService, stats, target);
        if (stats.GetEntitiesWithCoreDependency(holder.id).FirstOrDefault() is { } modifier)
        {
            statService.ReplaceStatModifier(modifier, type, value);
            return holder;
        }

        log.Exception(
            new NotSupportedException($"Expected to find a modifier for {holder} on {target}! Creating a new one!")
        );
        return AddModifier(holder, statService, stats, target, type, value);
    }
}
