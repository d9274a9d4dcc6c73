/*
 * Builds the Core entities for consumables in three forms: the stock that is owned, the one being
 * dragged, and the one that is thrown. SetTemplate copies the values of a template and its effect
 * from the balance onto the stock, both when the stock is made and when it is upgraded.
 * CreateConsumableInstance takes many of the same values as arguments, and reads the rest, such as
 * damage type and slow-down, from the effect.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IConsumableFactory
{
    CoreEntity CreateDraggedConsumableInstance(
        CoreContext coreContext,
        Vector2 position,
        MouldProperty resource,
        TemplateId templateId,
        int dragId
    );

    /// <summary>Makes the grenade or flare that is thrown.</summary>
    CoreEntity CreateConsumableInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        Vector2 position,
        PriorityType baitPriorityType,
        int duration,
        float initialDamage,
        DamageTargetType initialDamageTargetType,
        float areaOfEffectRadius,
        float tickDamage,
        DamageTargetType tickDamageTargetType,
        int tickInterval,
        TemplateId projectileTemplateId,
        string resourcePath,
        bool canDamageFlying,
        TemplateId effectTemplateId
    );

    /// <summary>Makes the player's stock of one kind of consumable.</summary>
    CoreEntity CreateConsumable(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId templateId,
        ConsumableSlotId slotId,
        int amount
    );

    /// <summary>
    /// Moves the stock on to the template that its present one names as next, so both the stock and
    /// a next template must exist. Amount and slot are not written: a stock of 3 is still 3
    /// afterwards, while price and maximum follow the new template.
    /// </summary>
    void UpgradeConsumable(CoreContext coreContext, MetaContext metaContext, ConsumableClass consumableClass);
}

public sealed class ConsumableFactory : IConsumableFactory
{
    public CoreEntity CreateConsumable(
        CoreContext coreContext,
        MetaContext metaContext,
        TemplateId templateId,
        ConsumableSlotId slotId,
        int amount
    )
    {
        // Both lookups come before the entity is made, so one that throws leaves nothing half
        // built.
        var template = metaContext.Balance.GetConsumable(templateId);
        var effect = metaContext.Balance.GetEffect(template.effectId);

        var consumable = coreContext.CreateEntity();
        consumable.AddDependency(coreContext.VillageEntity!.id);
        SetTemplate(consumable, templateId, template, effect);
        consumable.IsPurchasable = true;
        // If there is no entity for the slot, the stock is still made, but is not equipped.
        if (coreContext.TryGetEntityWithConsumableSlot(slotId) is { } slot)
            consumable.AddConsumableEquippedInSlot(slot.id);
        consumable.AddConsumableAmount(amount);
        return consumable;
    }

    public void UpgradeConsumable(CoreContext coreContext, MetaContext metaContext, ConsumableClass consumableClass)
    {
        var balance = metaContext.Balance;
        var consumable = coreContext.GetEntityWithConsumable(consumableClass);
        var nextId = balance.GetConsumable(consumable.ConsumableTemplate.TemplateId).upgrade.next;
        var next = balance.GetConsumable(nextId);
        SetTemplate(consumable, nextId, next, balance.GetEffect(next.effectId));
    }

    public CoreEntity CreateDraggedConsumableInstance(
        CoreContext coreContext,
        Vector2 position,
        MouldProperty resource,
        TemplateId templateId,
        int dragId
    )
    {
        // The dragged consumable depends on the test spawn if that is active and otherwise on the
        // night, so the one that is chosen has to exist.
        var ownerId = (coreContext.IsTestUnitSpawn ? coreContext.TestUnitSpawnEntity : coreContext.NightEntity)!.id;
        var dragged = coreContext.CreateEntity();
        dragged.AddLocalTransform(Transform2D.CreateTranslation(position));
        dragged.SetLook(resource);
        dragged.AddDraggedConsumable(dragId, templateId);
        dragged.AddDependency(ownerId);
        return dragged;
    }

    public CoreEntity CreateConsumableInstance(
        CoreContext coreContext,
        MetaContext metaContext,
        Vector2 position,
        PriorityType baitPriorityType,
        int duration,
        float initialDamage,
        DamageTargetType initialDamageTargetType,
        float areaOfEffectRadius,
        float tickDamage,
        DamageTargetType tickDamageTargetType,
        int tickInterval,
        TemplateId projectileTemplateId,
        string resourcePath,
        bool canDamageFlying,
        TemplateId effectTemplateId
    )
    {
        var effect = metaContext.Balance.GetEffect(effectTemplateId);
        var thrown = coreContext.CreateEntity();
        thrown.AddTransform(Transform2D.CreateTranslation(position));

        // The two kinds of hit are independent, and a damage of 0 leaves its component out. With 0
        // for both, the thrown entity gets no hit at all but can still be bait or slow units down.
        if (initialDamage != 0)
            thrown.AddProjectileHit(
                areaOfEffectRadius,
                thrown.id,
                thrown.id,
                Damage(initialDamage),
                initialDamageTargetType,
                projectileTemplateId
            );
        if (tickDamage != 0)
        {
            var hit = new ProjectileInfo { damageInfo = Damage(tickDamage), areaOfEffect = areaOfEffectRadius };
            thrown.AddRepetitiveProjectileHit(hit, tickInterval, thrown.id, thrown.id, tickDamageTargetType);
        }
        // A negative duration sets no time limit here, whereas 0 still schedules the destruction.
        if (duration >= 0)
            coreContext.DestroyAfter(thrown, duration);
        if (baitPriorityType != PriorityType.None)
            EffectFactory.MakeBait(thrown, effect, baitPriorityType);
        if (effect.slowDownDurationSeconds > 0)
            CreateSlowDown(coreContext, effect, thrown.Transform.Value);
        // Has to follow the hits, which must be on the entity before their damage can be scaled.
        EffectFactory.ScaleDamageWithNight(coreContext, thrown, effect);
        if (!string.IsNullOrEmpty(resourcePath))
            thrown.AddResource(resourcePath);
        return thrown;

        // Both hits share the damage type and the rule for flying targets; the amount alone
        // differs.
        DamageInfo Damage(float amount) =>
            new()
            {
                damage = amount,
                damageType = effect.damageType,
                canDamageFlying = canDamageFlying,
            };
    }

    static void SetTemplate(
        CoreEntity consumable,
        TemplateId templateId,
        ConsumableBalanceValues template,
        EffectBalanceValues effect
    )
    {
        // Replace is used and not Add, because a stock that is being upgraded has these components
        // already.
        consumable.ReplaceConsumableTemplate(templateId);
        consumable.ReplaceConsumable(
            template.consumableType,
            template.firstLevelConsumableTemplateId,
            effect.baitPriorityType,
            template.cooldown,
            effect.duration,
            effect.initialDamage,
            effect.initialDamageTargetType,
            effect.areaOfEffectRadius,
            effect.tickDamage,
            effect.tickDamageTargetType,
            effect.tickInterval,
            effect.projectileTemplateId,
            effect.resource?.assetPath ?? "",
            effect.canDamageFlying,
            template.upgrade.level
        );
        consumable.ReplaceCosts(ConsumableRules.GetNightPrice(template));
        consumable.ReplaceConsumableMaxAmount(template.maxAmount);
        consumable.ReplaceEffectTemplate(template.effectId);
    }

    /// <summary>
    /// The slow-down is an entity of its own at the same place, with its own lifetime. If the
    /// thrown entity lasts 50 ticks and the slow-down 120, the area stays for 70 ticks after the
    /// thrown entity is gone.
    /// </summary>
    static void CreateSlowDown(CoreContext core, EffectBalanceValues effect, Transform2D transform)
    {
        // The field is named after seconds but holds ticks.
        var ticks = effect.slowDownDurationSeconds;
        var area = core.CreateEntity();
        core.DestroyAfter(area, ticks);
        area.AddTransform(transform);
        area.AddLocalAttackRange(effect.shape.CreateShape2D());
        // A factor of 1 would change nothing, so it gets no component.
        if (effect.slowDownMovementFactor != 1)
            area.AddMovementSlowDownEffect(effect.slowDownMovementFactor);
        if (effect.slowDownAttackSpeedFactor != 1)
            area.AddAttackSpeedSlowDownEffect(effect.slowDownAttackSpeedFactor);
        EffectFactory.AddStatus(area, effect, ticks);
    }
}
