/*
 * Carries out a survivor's skill. The projectile of the skill's view names two effects, one
 * released at the survivor and one at his target, and afterwards his weapon gets the cooldown for
 * skills. The survivor must exist and have a skill.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ISurvivorSkillService
{
    void ActivateSurvivorSkill(
        CoreContext coreContext,
        MetaContext metaContext,
        IEffectFactory effectFactory,
        CoreEntityId survivorEntityId
    );
}

public sealed class SurvivorSkillService : ISurvivorSkillService
{
    public void ActivateSurvivorSkill(
        CoreContext coreContext,
        MetaContext metaContext,
        IEffectFactory effectFactory,
        CoreEntityId survivorEntityId
    )
    {
        var survivor = coreContext.GetEntityWithId(survivorEntityId);
        // Without a weapon nothing happens at all, not even the effects.
        if (coreContext.WeaponOf(survivor) is not { } weapon)
            return;

        var balance = metaContext.Balance;
        var effects = balance
            .GetProjectile(balance.GetSurvivorSkill(survivor.SurvivorSkill.TemplateId).view.projectileId)
            .meta;
        Release(effects.shotFiredEffectId, survivor);
        // The target entity may be gone although the survivor still has AimTarget. The lookup then
        // gives null, and Release skips it.
        if (survivor.HasAimTarget)
            Release(effects.projectileHitEffectId, coreContext.TryGetEntityWithId(survivor.AimTarget.EntityId));
        // This overwrites a cooldown already running on the weapon.
        weapon.ReplaceCurrentCooldown(balance.GetSurvivorSkillWeaponCooldown().cooldownTicks);

        // Does nothing for an empty effect id or a place without a transform, so a skill may have
        // just one of the two effects.
        void Release(TemplateId effectId, CoreEntity? at)
        {
            if (effectId == TemplateId.Empty || at is not { HasTransform: true })
                return;

            // The delay picks the kind of instance: an effect with delay 1 or more becomes an
            // effect instance, one with delay 0 a projectile instance.
            if (balance.GetEffect(effectId).delay >= 1)
                effectFactory.CreateEffectInstance(
                    coreContext,
                    metaContext,
                    survivorEntityId,
                    effectId,
                    at.Transform.Value
                );
            else
                effectFactory.CreateEffectProjectileInstance(
                    coreContext,
                    metaContext,
                    survivorEntityId,
                    effectId,
                    at.Transform.Value
                );
        }
    }
}
