namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        ApplyDamageToHealthSystem
        LimitHealthToMaxHealthSystem
        DeathSystem
        AddKilledByToDeadUnitsSystem
        RemoveMaxHealthOnHealthRemovedSystem
        """
)]
public sealed partial class HealthFeature : Feature;

sealed class ApplyDamageToHealthSystem(
    CoreContext core,
    MetaContext meta,
    ICalculateDamageService formula,
    IBonusesService bonuses
) : LandedDamageSystem(core)
{
    protected override void OnHit(CoreEntity victim, CoreEntity damage)
    {
        if (victim is { HasHealth: true, IsInvulnerable: false })
            victim.ReplaceHealth(victim.Health.Value - formula.CalculateDamage(Core, meta, damage, victim, bonuses));
    }
}

sealed class LimitHealthToMaxHealthSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Health)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.HasMaxHealth && entity.Health.Value > entity.MaxHealth.Value)
            entity.ReplaceHealth(entity.MaxHealth.Value);
    }
}

sealed class DeathSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Health, CoreMatcher.Mortal).NoneOf(CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity entity) => entity.IsDead = entity.Health.Value <= 0;
}

sealed class AddKilledByToDeadUnitsSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity unit)
    {
        foreach (var damage in Core.GetEntitiesWithDamage(unit.id))
        {
            if (!unit.HasKilledBy && !damage.IsMiss && Core.HasEntityWithId(damage.Damage.InstigatorEntityId))
                unit.AddKilledBy(damage.Damage.InstigatorEntityId);
        }
    }
}

sealed class RemoveMaxHealthOnHealthRemovedSystem(CoreContext core) : RemovedSystem(core, CoreMatcher.Health)
{
    protected override void ExecuteOnEach(CoreEntity entity)
    {
        if (entity.HasMaxHealth)
            entity.RemoveMaxHealth();
    }
}

[Children(
    """
        FlagEntityAsDespawnOnDeadAddedSystem
        TickDespawnTimeOnDeadUnitsSystem
        CreateRuinForRepairableDespawnBuildingSystem
        DespawnEntitiesWithLessThanOneTimeRemainingSystem
        """
)]
public sealed partial class DespawnFeature : Feature;

sealed class FlagEntityAsDespawnOnDeadAddedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Dead)
{
    /// <summary>The wave counter, the loot and an exploder's blast all need the body.</summary>
    const int MinDespawnTicks = 5;

    protected override void ExecuteOnEach(CoreEntity body)
    {
        body.IsDespawn = true;
        if (body.HasDespawnTime && body.DespawnTime.Value < MinDespawnTicks)
            body.ReplaceDespawnTime(MinDespawnTicks);
    }
}

sealed class TickDespawnTimeOnDeadUnitsSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.Dead, CoreMatcher.DespawnTime, CoreMatcher.Despawn))
{
    protected override void ExecuteOnEach(CoreEntity body) => body.ReplaceDespawnTime(body.DespawnTime.Value - 1);
}

sealed class CreateRuinForRepairableDespawnBuildingSystem(CoreContext core, IRuinService ruins)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(
            CoreMatcher.Building,
            CoreMatcher.Repairable,
            CoreMatcher.Dead,
            CoreMatcher.Despawn,
            CoreMatcher.DespawnTime
        )
    )
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        if (building.DespawnTime.Value < 1 && !building.IsDestroy)
            ruins.Collapse(building);
    }
}

sealed class DespawnEntitiesWithLessThanOneTimeRemainingSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Dead, CoreMatcher.DespawnTime, CoreMatcher.Despawn))
{
    protected override void ExecuteOnEach(CoreEntity body)
    {
        if (body.DespawnTime.Value < 1)
            body.IsDestroy = true;
    }
}
