/*
 * Offers derived services the steps for making sure that a target has a stat, adding a modifier
 * for a holder and changing it later. The core dependency on the holder's id, set in AddModifier,
 * is also how ChangeModifier finds the modifier again.
 */
namespace Wrenfield.Dunmarrow.DMShared;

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
        // Only the first modifier found is changed, so a holder should own just one.
        if (stats.GetEntitiesWithCoreDependency(holder.id).FirstOrDefault() is { } modifier)
        {
            statService.ReplaceStatModifier(modifier, type, value);
            return holder;
        }

        // A missing modifier is logged and then created, so the new value still takes effect.
        log.Exception(
            new NotSupportedException($"Expected to find a modifier for {holder} on {target}! Creating a new one!")
        );
        return AddModifier(holder, statService, stats, target, type, value);
    }
}
