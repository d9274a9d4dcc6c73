/*
 * Builds the entities of an effect from its balance record. CreateEffectInstance makes the entity
 * that waits for the delay, and CreateEffectProjectileInstance makes the one that deals the
 * damage, plus separate entities for slow-down, stun, stat boosts and weakness. If the record has
 * a delay and names a delayed effect, the second method also calls the first, so that the other
 * effect follows later. The factory keeps no state: everything comes from the record, the contexts
 * and the arguments.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IEffectFactory
{
    /// <summary>Makes the part of an effect that waits for its delay.</summary>
    CoreEntity CreateEffectInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId triggerEntityId,
        TemplateId effectTemplateId,
        Transform2D transform
    );

    /// <summary>Makes a whole effect. Returns null outside a fight.</summary>
    CoreEntity? CreateEffectProjectileInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId instigatorEntityId,
        TemplateId effectTemplateId,
        Transform2D transform
    );
}

/// <summary>Turns an effect's record into entities: one for its damage, bait and look, and one for each lasting part.</summary>
public sealed class EffectFactory : IEffectFactory
{
    public CoreEntity CreateEffectInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId triggerEntityId,
        TemplateId effectTemplateId,
        Transform2D transform
    )
    {
        var effect = metaContext.Balance.GetEffect(effectTemplateId);
        var delayedId = effect.delayedDamageEffectTemplateId;

        var instance = coreContext.CreateEntity();
        // The waiting entity carries the id of the effect that is made when the delay ends. That
        // is the delayed effect if the record names one, and otherwise this effect itself.
        instance.AddEffectTemplate(delayedId.IsEmpty() ? effectTemplateId : delayedId);
        instance.AddEffectTriggeredBy(triggerEntityId);
        // At tick 100 with a delay of 30, the end tick is 130 and the remaining count starts at
        // 30. The end tick decides when the effect is ready; the count only runs down beside it.
        instance.AddEffectDelayEndTick(coreContext.Tick.CurrentTick + effect.delay);
        instance.AddRemainingEffectDelayTicks(effect.delay);
        instance.AddTransform(transform);
        instance.AddEffectPosition(transform);
        AddBait(instance, effect, triggerEntityId);
        instance.SetLook(effect.resource);
        // A lifetime is set only on an instance that has a resource at this point, so SetLook has
        // to come first. A negative duration sets no end.
        if (instance.HasResource && effect.duration >= 0)
            coreContext.DestroyAfter(instance, effect.duration);
        if (effect.createUIMessage)
            instance.AddEffectCreatesUIMessage(effectTemplateId, transform.Position);
        return instance;
    }

    public CoreEntity? CreateEffectProjectileInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId instigatorEntityId,
        TemplateId effectTemplateId,
        Transform2D transform
    )
    {
        if (!coreContext.IsCombat)
            return null;

        var effect = metaContext.Balance.GetEffect(effectTemplateId);
        var instance = coreContext.CreateEntity();
        instance.AddTransform(transform);
        // Both conditions matter. Without a delayed id, the waiting entity would carry this same
        // effect's id, and the end of its delay would lead back here and start another wait, over
        // and over.
        if (effect.delay >= 1 && !effect.delayedDamageEffectTemplateId.IsEmpty())
            CreateEffectInstance(coreContext, metaContext, instigatorEntityId, effectTemplateId, transform);

        AddDamage(coreContext, instance, effect);
        if (effect.duration >= 0)
            coreContext.DestroyAfter(instance, effect.duration);
        CreateLastingParts(coreContext, effect, instigatorEntityId, transform);
        if (effect.createUIMessage)
            instance.AddEffectCreatesUIMessage(effectTemplateId, transform.Position);
        AddBait(instance, effect, instigatorEntityId);
        instance.SetLook(effect.resource);
        return instance;
    }

    /// <summary>
    /// Initial and repeated damage are independent, so a record can have both, one or neither. The
    /// instance passes its own id for both id arguments, so the hits name the effect's entity and
    /// not the instigator.
    /// </summary>
    static void AddDamage(CoreContext core, CoreEntity instance, EffectBalanceValues effect)
    {
        if (effect.initialDamage != 0)
            instance.AddProjectileHit(
                effect.areaOfEffectRadius,
                instance.id,
                instance.id,
                Damage(effect, effect.initialDamage),
                effect.initialDamageTargetType,
                effect.projectileTemplateId
            );
        if (effect.tickDamage != 0)
            instance.AddRepetitiveProjectileHit(
                new() { damageInfo = Damage(effect, effect.tickDamage), areaOfEffect = effect.areaOfEffectRadius },
                effect.tickInterval,
                instance.id,
                instance.id,
                effect.tickDamageTargetType
            );
        ScaleDamageWithNight(core, instance, effect);
    }

    /// <summary>An effect with a multiplier keeps up with the enemies of later nights.</summary>
    internal static void ScaleDamageWithNight(CoreContext core, CoreEntity instance, EffectBalanceValues effect)
    {
        // The health multiplier counts as at least 1. With a damageMultiplier of 2, a health
        // multiplier of 0.8 gives a bonus of 2, and 1.5 gives 3. Without a night, or with a
        // damageMultiplier of zero or less, no bonus is added.
        if (effect.damageMultiplier > 0 && core.HasNight)
            instance.AddDamageBonus(Math.Max(1, core.Night.UnitModifier.healthMultiplier) * effect.damageMultiplier);
    }

    static void AddBait(CoreEntity instance, EffectBalanceValues effect, CoreEntityId instigatorId)
    {
        if (effect.baitPriorityType == PriorityType.None)
            return;

        MakeBait(instance, effect, effect.baitPriorityType);
        // The instigator is recorded on the bait only when the record asks for it.
        if (effect.setTargetOfBaitToInstigatorOfEffect)
            instance.AddEffectInstigatedBy(instigatorId);
    }

    /// <summary>
    /// Doesn't check for PriorityType.None, so a caller that wants no bait has to rule that out
    /// first, as AddBait does.
    /// </summary>
    internal static void MakeBait(CoreEntity instance, EffectBalanceValues effect, PriorityType priority)
    {
        instance.AddBaitPriorityType(priority);
        instance.AddLocalAttackRange(effect.shape.CreateShape2D());
        // Both flags come from one value, so at most one of them is true.
        instance.IsUnitBait = effect.baitTargetType == BaitTargetType.Unit;
        instance.IsSurvivorBait = effect.baitTargetType == BaitTargetType.Survivor;
    }

    /// <summary>
    /// Each lasting part has a duration of its own and so gets its own entity. A part whose
    /// duration is zero or less isn't made.
    /// </summary>
    static void CreateLastingParts(
        CoreContext core,
        EffectBalanceValues effect,
        CoreEntityId instigatorId,
        Transform2D transform
    )
    {
        // The field is named after seconds but holds ticks.
        if (effect.slowDownDurationSeconds > 0)
        {
            var slowDown = CreateStatusPart(effect.slowDownDurationSeconds);
            slowDown.AddMovementSlowDownEffect(effect.slowDownMovementFactor);
            slowDown.AddAttackSpeedSlowDownEffect(effect.slowDownAttackSpeedFactor);
        }
        if (effect.survivorStunDurationTicks > 0)
            CreateStatusPart(effect.survivorStunDurationTicks).IsSurvivorStunEffect = true;
        // The pattern also fails on null, so a record without stat changes makes no part. The same
        // holds for the weakness below.
        if (effect.survivorStatModification is { duration: > 0 } boost)
        {
            // Each entry gets its own entity: three stats make three parts with the same duration.
            // They come from CreatePart directly and so carry no status sign.
            foreach (var entry in boost.survivorStatModificators)
                AddStatBoost(CreatePart(boost.duration, hasArea: !boost.affectsOnlyItself), entry);
        }
        if (effect.weaknessModificators is { duration: > 0 } weakness)
            CreateStatusPart(weakness.duration)
                .AddWeaknessEffect(weakness.weaknessTargetType, weakness.damageTypeModificators, weakness.priority);

        CoreEntity CreatePart(int ticks, bool hasArea)
        {
            var part = core.CreateEntity();
            core.DestroyAfter(part, ticks);
            part.AddTransform(transform);
            // A part without an area still names its instigator, which is how a boost that affects
            // only the instigator can be told apart from one that reaches others.
            if (hasArea)
                part.AddLocalAttackRange(effect.shape.CreateShape2D());
            part.AddEffectInstigatedBy(instigatorId);
            // The part depends on the fight's entity. The null-forgiving operator relies on the
            // IsCombat check in CreateEffectProjectileInstance, so a call by another path needs
            // the same check.
            part.AddDependency(core.CombatEntity!.id);
            return part;
        }

        CoreEntity CreateStatusPart(int ticks)
        {
            var part = CreatePart(ticks, hasArea: true);
            AddStatus(part, effect, ticks);
            return part;
        }
    }

    /// <summary>The sign that is shown above those whom a part of the effect reaches.</summary>
    internal static void AddStatus(CoreEntity part, EffectBalanceValues effect, int ticks)
    {
        // Covers a record without a status effect as well as one with an empty type, so the lines
        // below can read statusEffect without a null check.
        if (string.IsNullOrEmpty(effect.statusEffect?.effectType))
            return;

        part.AddStatusEffectType(effect.statusEffect.effectType);
        part.AddStatusEffectPriorityType(effect.statusEffect.priority);
        part.AddStatusEffectDuration(ticks);
    }

    /// <summary>
    /// The boost's type picks the component. A type outside these four adds none.
    /// </summary>
    static void AddStatBoost(CoreEntity part, SurvivorStatModificators boost)
    {
        if (boost.survivorStatType == SurvivorStatType.Weapons)
            part.AddSurvivorWeaponStatEffect(boost.statAdd);
        else if (boost.survivorStatType == SurvivorStatType.Eyesight)
            part.AddSurvivorEyesightStatEffect(boost.statAdd);
        else if (boost.survivorStatType == SurvivorStatType.Speed)
            part.AddSurvivorSpeedStatEffect(boost.statAdd);
        else if (boost.survivorStatType == SurvivorStatType.Morale)
            part.AddSurvivorMoraleStatEffect(boost.statAdd);
    }

    static DamageInfo Damage(EffectBalanceValues effect, float amount) =>
        new()
        {
            damage = amount,
            damageType = effect.damageType,
            canDamageFlying = effect.canDamageFlying,
        };
}
