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
