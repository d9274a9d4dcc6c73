/*
 * Holds what the stat effect systems share: which effects belong to a stat, and how the points of
 * such an effect reach the factory that makes the stat effects for a survivor.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Raises one of a survivor's stats for as long as an effect lives.</summary>
public sealed class SurvivorBoosts(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    ISurvivorStatEffectFactory factory,
    ISurvivorStatEffectsServicesProvider services
)
{
    /// <summary>
    /// The arms must match those in Apply, which reads the component selected here. Speed has no
    /// arm of its own, so a new stat without one would be treated as Speed in both.
    /// </summary>
    internal static IMatcher<CoreEntity> MatcherOf(SurvivorStatType stat) =>
        stat switch
        {
            SurvivorStatType.Morale => CoreMatcher.SurvivorMoraleStatEffect,
            SurvivorStatType.Weapons => CoreMatcher.SurvivorWeaponStatEffect,
            SurvivorStatType.Eyesight => CoreMatcher.SurvivorEyesightStatEffect,
            _ => CoreMatcher.SurvivorSpeedStatEffect,
        };

    internal void Apply(CoreEntity effect, SurvivorStatType stat, CoreEntity? target)
    {
        // Callers may pass null, for an empty spot or an instigator that is gone.
        if (target is not { HasSurvivor: true })
            return;

        var points = stat switch
        {
            SurvivorStatType.Morale => effect.SurvivorMoraleStatEffect.Value,
            SurvivorStatType.Weapons => effect.SurvivorWeaponStatEffect.Value,
            SurvivorStatType.Eyesight => effect.SurvivorEyesightStatEffect.Value,
            _ => effect.SurvivorSpeedStatEffect.Value,
        };
        factory.CreateStatEffects(core, meta, stats, target, stat, points, services, effect);
    }
}
