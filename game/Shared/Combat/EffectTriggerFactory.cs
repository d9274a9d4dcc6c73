/*
 * Turns an existing entity into an effect trigger, using the trigger's balance record. The
 * record's type decides how it can be set off, and the cooldown, the state flags and the effect's
 * id are then written whatever the type.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IEffectTriggerFactory
{
    /// <summary>Gives the target what makes it set off an effect, and returns the target.</summary>
    CoreEntity CreateEffectTriggerComponents(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity targetEntity,
        TemplateId triggerId,
        TemplateId effectId,
        bool enabledByDefault
    );
}

public sealed class EffectTriggerFactory : IEffectTriggerFactory
{
    public CoreEntity CreateEffectTriggerComponents(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntity targetEntity,
        TemplateId triggerId,
        TemplateId effectId,
        bool enabledByDefault
    )
    {
        var trigger = metaContext.Balance.GetEffectTrigger(triggerId);
        switch (trigger.type)
        {
            case EffectTriggerType.Input:
                targetEntity.IsTriggerableByInput = true;
                break;
            case EffectTriggerType.Passive:
                targetEntity.IsPassiveEffectTrigger = true;
                break;
            case EffectTriggerType.Shape:
                // Replace, here and below, also works on an entity that already has the component,
                // whose value is then overwritten.
                targetEntity.ReplaceLocalShapeEffectTrigger(trigger.shape.CreateShape2D());
                targetEntity.IsTriggerableByFlying = trigger.isTriggerableByFlying;
                break;
        }
        targetEntity.ReplaceEffectTriggerCooldown(trigger.cooldown);
        // The trigger starts out ready, so its first use doesn't wait for the cooldown. The
        // enabledByDefault argument affects only the separate enabled flag.
        targetEntity.IsEffectTriggerActive = true;
        targetEntity.IsEffectTriggerReady = true;
        targetEntity.IsEffectTriggerEnabled = enabledByDefault;
        targetEntity.ReplaceEffectTemplate(effectId);
        return targetEntity;
    }
}
