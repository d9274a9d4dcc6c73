/*
 * Turns stat points into modifiers on a target by way of the stat service that belongs to each
 * effect. Both public methods take the same path: GetService picks the service, SurvivorRules
 * works out the amount, and TryModify creates the modifier if the target has that stat. They
 * differ in what the modifier's life is tied to: an effect entity given by the caller, or a new
 * one handed back.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Turns points of a survivor's stats into modifiers.</summary>
public interface ISurvivorStatEffectFactory
{
    /// <summary>Makes the modifiers of a stat. They end with the effect.</summary>
    void CreateStatEffects(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntity targetEntity,
        SurvivorStatType survivorStatType,
        int survivorStatAmount,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider,
        CoreEntity effectEntity
    );

    /// <summary>Makes one modifier, which ends with the entity that is returned.</summary>
    CoreEntity? TryCreateStatEffect(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntity targetEntity,
        SurvivorStatEffectType survivorStatEffectType,
        StatModifierType statModifierType,
        float value,
        int survivorStatAmount,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider
    );
}

public sealed class SurvivorStatEffectFactory : ISurvivorStatEffectFactory
{
    public void CreateStatEffects(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntity targetEntity,
        SurvivorStatType survivorStatType,
        int survivorStatAmount,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider,
        CoreEntity effectEntity
    )
    {
        // One stat can have several rows in the balance, each with its own effect, modifier type
        // and value. Each row is handled on its own, so one that yields no modifier doesn't stop
        // the others.
        foreach (var row in metaContext.Balance.TryGetSurvivorStatOfType(survivorStatType))
        {
            var service = GetService(statEffectsServicesProvider, row.survivorStatEffectType);
            var amount = SurvivorRules.GetEffectAmount(survivorStatAmount, row.value);
            // The dependency is what ties the modifier to the effect entity. A modifier added
            // without it would not end with the effect.
            TryModify(statContext, targetEntity, service, row.statModifierType, amount)
                ?.AddCoreDependency(effectEntity.id);
        }
    }

    /// <summary>
    /// Takes effect, type and value from the caller instead of from the balance rows. The caller
    /// has to keep the returned entity, since destroying it is the way to end the modifier; null
    /// means that nothing was created.
    /// </summary>
    public CoreEntity? TryCreateStatEffect(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntity targetEntity,
        SurvivorStatEffectType survivorStatEffectType,
        StatModifierType statModifierType,
        float value,
        int survivorStatAmount,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider
    )
    {
        var service = GetService(statEffectsServicesProvider, survivorStatEffectType);
        var amount = SurvivorRules.GetEffectAmount(survivorStatAmount, value);
        if (TryModify(statContext, targetEntity, service, statModifierType, amount) is not { } modifier)
            return null;

        // Made only once there is a modifier, so a failed attempt leaves no empty entity behind.
        var holder = coreContext.CreateEntity();
        modifier.AddCoreDependency(holder.id);
        return holder;
    }

    /// <summary>
    /// Gives null both for an effect without a service and for a target that lacks the stat.
    /// MissionRewardBonus, for example, has no service, so HasStat is not even called.
    /// </summary>
    static StatEntity? TryModify(
        StatContext stats,
        CoreEntity target,
        IStatService<CoreEntity>? service,
        StatModifierType type,
        float amount
    ) =>
        service is not null && service.HasStat(stats, target)
            ? service.CreateStatModifier(stats, target, type, amount)
            : null;

    /// <summary>
    /// Null and the exception mean different things. The four effects listed together before the
    /// default are known but produce no modifier here, and callers pass over them quietly. A value
    /// that isn't listed throws, so a new SurvivorStatEffectType needs an entry here before any
    /// balance row uses it.
    /// </summary>
    static IStatService<CoreEntity>? GetService(
        ISurvivorStatEffectsServicesProvider services,
        SurvivorStatEffectType effect
    ) =>
        effect switch
        {
            SurvivorStatEffectType.DamageBonus => services.SurvivorDamageBonusStatService,
            SurvivorStatEffectType.CriticalHitChanceBonus => services.SurvivorCritChanceStatService,
            SurvivorStatEffectType.BuildTimeReduction => services.BuildSpeedStatService,
            SurvivorStatEffectType.MissionSuccessBonus => services.MissionSuccessBonusStatService,
            SurvivorStatEffectType.PositionSwitchTimeReduction => services.MoveSpeedStatService,
            SurvivorStatEffectType.CriticalHitDamageBonus => services.SurvivorCritDamageBonusStatService,
            SurvivorStatEffectType.AccuracyBonus => services.SurvivorAccuracyStatService,
            SurvivorStatEffectType.ResourceCostReduction => services.BuildResourceEfficiencyStatService,
            SurvivorStatEffectType.WalkSpeedBonus => services.SurvivorWalkSpeedStatService,
            SurvivorStatEffectType.AdrenalineGainAmountIncrease => services.AdrenalineActiveGainStatService,
            SurvivorStatEffectType.AdrenalinePassiveAmountIncrease => services.AdrenalinePassiveGainStatService,
            SurvivorStatEffectType.ExtraDamageOnLowHPBonus
            or SurvivorStatEffectType.MissionRewardBonus
            or SurvivorStatEffectType.FocusGenerationBonus
            or SurvivorStatEffectType.MissionTimeReduction => null,
            _ => throw new NotImplementedException($"Can't find Implementation for StatEffect: {effect}"),
        };
}
