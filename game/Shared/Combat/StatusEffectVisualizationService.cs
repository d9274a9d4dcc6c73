/*
 * Keeps the signs shown above an entity while effects act on it. The entities form a chain: a
 * status entity points to the target, and a sign entity for each effect points to the status
 * entity. CreateStatusEffect must therefore run before CreateStatusEffectVisualization, and the
 * sign to show is looked up with the status entity, not the target.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Which status sign is shown above an entity.</summary>
public interface IStatusEffectVisualisationService
{
    bool HasStatusEffect(CoreContext coreContext, CoreEntity target);
    CoreEntity CreateStatusEffect(CoreContext coreContext, CoreEntity target);

    CoreEntity CreateStatusEffectVisualization(
        CoreContext coreContext,
        CoreEntity target,
        PriorityType priority,
        string effectType,
        long effectDuration
    );

    /// <summary>
    /// The sign of the strongest status effect. The target is the status effect's own entity.
    /// </summary>
    string GetPrioritizedEffectVisualisation(CoreContext coreContext, CoreEntity target);
}

public sealed class StatusEffectVisualizationService : IStatusEffectVisualisationService
{
    public bool HasStatusEffect(CoreContext coreContext, CoreEntity target) =>
        coreContext.TryGetEntityWithStatusEffect(target.id) is not null;

    public CoreEntity CreateStatusEffect(CoreContext coreContext, CoreEntity target)
    {
        var status = coreContext.CreateEntity();
        status.AddStatusEffect(target.id);
        status.AddDependency(target.id);
        return status;
    }

    public CoreEntity CreateStatusEffectVisualization(
        CoreContext coreContext,
        CoreEntity target,
        PriorityType priority,
        string effectType,
        long effectDuration
    )
    {
        // The status entity must exist by now; HasStatusEffect tells whether it does.
        var statusId = coreContext.GetEntityWithStatusEffect(target.id).id;
        var sign = coreContext.CreateEntity();
        sign.AddStatusEffectVisualisation(statusId, effectType);
        sign.AddStatusEffectPriorityType(priority);
        sign.AddDependency(statusId);
        // Each sign lives for its own duration, so a short one can go while others stay on the
        // same status entity.
        coreContext.DestroyAfter(sign, effectDuration);
        return sign;
    }

    public string GetPrioritizedEffectVisualisation(CoreContext coreContext, CoreEntity target)
    {
        var (shown, highest) = ("", PriorityType.None);
        foreach (var sign in coreContext.GetEntitiesWithStatusEffectVisualisation(target.id))
        {
            // Between signs of equal priority the later one wins, and signs without a priority are
            // skipped. If none qualifies, the result is an empty string.
            if (sign.HasStatusEffectPriorityType && sign.StatusEffectPriorityType.Value >= highest)
                (shown, highest) = (sign.StatusEffectVisualisation.EffectType, sign.StatusEffectPriorityType.Value);
        }
        return shown;
    }
}
