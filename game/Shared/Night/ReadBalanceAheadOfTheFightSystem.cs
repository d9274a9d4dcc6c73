/*
 * Looks up the balance documents a night will need once a night entity is added. One walk goes
 * from the night's waves down to spawn areas, units and their weapons; a second goes over the
 * weapons, skills and gear already in the core context. Both end in ReadProjectile or ReadEffect.
 * The results are dropped, because only the act of asking matters.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

/// <summary>A document is read from its file when it is first asked for. That must not happen in mid-fight.</summary>
sealed class ReadBalanceAheadOfTheFightSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.Night)
{
    readonly IGroup<CoreEntity> weapons = core.GetGroup(CoreMatcher.Weapon);
    readonly IGroup<CoreEntity> skills = core.GetGroup(CoreMatcher.SurvivorSkill);
    readonly IGroup<CoreEntity> gear = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Consumable, CoreMatcher.EffectTemplate)
    );

    IBalanceValuesProvider Balance => meta.Balance;

    protected override void ExecuteOnEach(CoreEntity night)
    {
        foreach (var wave in Balance.TryGetNight(night.Night.ID).waves)
        foreach (var entry in Balance.GetWave(wave.wave).unitGroups)
        {
            foreach (var area in entry.spawnArea.assetPaths)
                Balance.GetSpawnArea(new(area));
            // Entry 0 of projectileLevelValues is also what UnitFactory.Arm gives an enemy's
            // weapon, so the projectile asked for here is the one that will be fired.
            foreach (var unit in Balance.GetUnitGroup(entry.unitGroup).unitTemplateIds)
                ReadProjectile(
                    Balance.GetWeapon(Balance.GetUnit(unit).weaponId).projectileLevelValues[0].projectileTemplateId
                );
        }

        foreach (var weapon in weapons)
            ReadProjectile(weapon.Weapon.ProjectileInfo.projectileTemplateId);
        foreach (var survivor in skills)
            ReadProjectile(Balance.GetSurvivorSkill(survivor.SurvivorSkill.TemplateId).view.projectileId);
        foreach (var consumable in gear)
            ReadEffect(consumable.EffectTemplate.Value);
    }

    void ReadProjectile(TemplateId templateId)
    {
        if (Balance.TryGetProjectile(templateId)?.meta is not { } effects)
            return;

        ReadEffect(effects.shotFiredEffectId);
        ReadEffect(effects.projectileEffectId);
        ReadEffect(effects.delayedProjectileHitEffectId);
        ReadEffect(effects.projectileHitEffectId);
    }

    /// <summary>
    /// Follows an effect to the projectile it names and stops there, so documents that name each
    /// other cannot cause an endless chain.
    /// </summary>
    void ReadEffect(TemplateId templateId)
    {
        if (Balance.TryGetEffect(templateId) is { } effect)
            Balance.TryGetProjectile(effect.projectileTemplateId);
    }
}
