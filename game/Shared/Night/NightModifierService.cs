/*
 * Holds the small services that feed a night its numbers. NightModifierService keeps the unit,
 * survivor and spawn multipliers, each on an entity found through the core context, creating it on
 * first use and replacing its values afterwards. UnitSpawnService reads the spawn multiplier back
 * when it sizes a group of units. The counting and pricing rules themselves are in NightRules, to
 * which the services delegate.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface INightModifierService
{
    void CreateOrUpdateUnitModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float healthMultiplier,
        float damageMultiplier,
        float attackSpeedMultiplier,
        float experienceMultiplier
    );

    void CreateOrUpdateSurvivorModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float damageMultiplier,
        float attackSpeedMultiplier
    );

    void CreateOrUpdateSpawnModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float unitCountMultiplier
    );
}

public sealed class NightModifierService : INightModifierService
{
    /// <summary>
    /// The component takes attack speed first and health third, unlike this method's parameters. As
    /// they are all floats, the compiler will not catch a mix-up. The night's id is used only when
    /// the entity has to be created.
    /// </summary>
    public void CreateOrUpdateUnitModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float healthMultiplier,
        float damageMultiplier,
        float attackSpeedMultiplier,
        float experienceMultiplier
    ) =>
        (coreContext.UnitNightModifierEntity ?? CreateFor(coreContext, nightEntityId)).ReplaceUnitNightModifier(
            attackSpeedMultiplier,
            damageMultiplier,
            healthMultiplier,
            experienceMultiplier
        );

    /// <summary>
    /// Besides storing the values, this sets off
    /// CreateTotalCooldownModifierForAllSurvivorOnSurvivorNightModifierSystem, which reacts to the
    /// component being added and reads its attack speed.
    /// </summary>
    public void CreateOrUpdateSurvivorModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float damageMultiplier,
        float attackSpeedMultiplier
    ) =>
        (coreContext.SurvivorNightModifierEntity ?? CreateFor(coreContext, nightEntityId)).ReplaceSurvivorNightModifier(
            attackSpeedMultiplier,
            damageMultiplier
        );

    /// <summary>
    /// The value stored here is the one that UnitSpawnService.GetUnitsToSpawnCount reads.
    /// </summary>
    public void CreateOrUpdateSpawnModifierEntity(
        CoreContext coreContext,
        CoreEntityId nightEntityId,
        float unitCountMultiplier
    ) =>
        (coreContext.SpawnNightModifierEntity ?? CreateFor(coreContext, nightEntityId)).ReplaceSpawnNightModifier(
            unitCountMultiplier
        );

    /// <summary>
    /// Gives the new entity its dependency on the night but no modifier. The caller adds that in
    /// the same expression, and the context can find the entity by it next time.
    /// </summary>
    static CoreEntity CreateFor(CoreContext core, CoreEntityId night)
    {
        var entity = core.CreateEntity();
        entity.AddDependency(night);
        return entity;
    }
}

public interface IUnitSpawnService
{
    int GetUnitsToSpawnCount(CoreContext coreContext, UnitGroupData unitGroupData);
}

public sealed class UnitSpawnService : IUnitSpawnService
{
    /// <summary>
    /// When there is no spawn modifier the multiplier falls back to 1, the neutral factor, so a
    /// group can be sized without one.
    /// </summary>
    public int GetUnitsToSpawnCount(CoreContext coreContext, UnitGroupData unitGroupData) =>
        NightRules.GetSpawnCount(
            unitGroupData,
            coreContext.SpawnNightModifierEntity?.SpawnNightModifier.UnitCountMultiplier ?? 1
        );
}

public interface IDefeatService
{
    Costs GetNightRetryCosts(int nightRetryCount, NightRestartBalanceValues nightRestartBalanceValues);
}

public sealed class DefeatService : IDefeatService
{
    /// <summary>
    /// The caller keeps the retry count; nothing is stored or raised here.
    /// </summary>
    public Costs GetNightRetryCosts(int nightRetryCount, NightRestartBalanceValues nightRestartBalanceValues) =>
        NightRules.GetRetryCosts(nightRetryCount, nightRestartBalanceValues);
}

/// <summary>Without a client no night has a script.</summary>
public sealed class NoNightSystemsProvider : INightSystemsProvider
{
    /// <summary>
    /// Null is a valid answer: CreateNightSystemsSystem then stores no holder, so there is nothing
    /// to execute on a tick or to tear down later.
    /// </summary>
    public Systems? CreateFor(NightComponent nightComponent) => null;

    /// <summary>
    /// Nothing to release, since CreateFor never hands out any systems.
    /// </summary>
    public void TearDown(Systems? systems) { }
}
