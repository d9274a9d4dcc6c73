/*
 * Turns an effect that has a status type into a timed sign above its target, first creating the
 * target's status entity when it has none.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

static class StatusSigns
{
    /// <summary>Shows the effect's sign above the target, if the effect has one.</summary>
    public static void Show(
        this IStatusEffectVisualisationService signs,
        CoreContext core,
        CoreEntity effect,
        CoreEntity target
    )
    {
        if (!effect.HasStatusEffectType)
            return;

        if (!signs.HasStatusEffect(core, target))
            signs.CreateStatusEffect(core, target);
        // An effect with a type must also carry a priority and a duration.
        signs.CreateStatusEffectVisualization(
            core,
            target,
            effect.StatusEffectPriorityType.Value,
            effect.StatusEffectType.Value,
            effect.StatusEffectDuration.Value
        );
    }
}
