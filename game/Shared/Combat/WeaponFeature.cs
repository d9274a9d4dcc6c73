/*
 * Carries a weapon from aim to shot. An aim put on a bearer is copied to its weapon together with
 * a pulled trigger; a pulled, aimed weapon off cooldown gets DelayedShotFired, which turns into
 * ShotFired once its end tick is reached. When the bearer loses its aim through death, knockout,
 * movement or destruction, the trigger is released and a pending shot is cancelled. Weapons with
 * PerShotBuildingTarget add a loop: when ShotFired goes, the weapon's aim is removed, and that
 * removal draws the next building. The systems share no fields and talk through components on the
 * bearer and the weapon.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(PerShotBuildingTargetChooseInitialAimTargetSystem),
    typeof(PerShotBuildingTargetChooseRandomAimTargetWhenAimTargetRemovedSystem),
    typeof(PerShotBuildingTargetRemoveAimTargetOnShotFiredSystem),
    typeof(AddWeaponForAddedSurvivorSystem),
    typeof(RemoveDelayedShotFiredFromWeaponsWithReleasedTriggerSystem),
    typeof(DeadEntitiesLooseTheirAimTargetSystem),
    typeof(KnockedoutEntitiesLooseTheirAimTargetSystem),
    typeof(DestroyEntitiesLooseTheirAimTargetSystem),
    typeof(WeaponsOfKnockedoutEntitiesLoseTheirAimTargetSystem),
    typeof(WeaponsOfDeadEntitiesLoseTheirAimTargetSystem),
    typeof(DeadSurvivorsDropTheirWeaponsSystem),
    typeof(MovedEntitiesLooseTheirAimTargetSystem),
    typeof(EntitiesWithoutAimTargetStopPullingTheirWeaponTriggerSystem),
    typeof(EntitiesWithNewAimTargetsPullTheirWeaponTriggerSystem),
    typeof(TickDelayedShotFiredSystem),
    typeof(MakeNoiseOnShotFiredSystem),
    typeof(PulledWeaponsWithoutCooldownWillShootSystem),
    typeof(ProjectileFeature),
    typeof(DamageBonusFeature),
    typeof(AccuracyFeature),
    typeof(CritFeature)
)]
public sealed partial class WeaponFeature : Feature;

/// <summary>The weather has no aim of its own: its weapon is carried to a random building for each shot.</summary>
static class BuildingLottery
{
    /// <summary>
    /// Reads EquippedBy and PerShotBuildingTarget without checking, so callers must pass a weapon
    /// that has both.
    /// </summary>
    public static void Draw(
        CoreContext core,
        CoreEntity weapon,
        ITargetService targets,
        IRandomNumberService random,
        IPhysicsService physics
    )
    {
        // If the bearer is gone or no building can be drawn, position and aim stay as they were.
        if (
            core.TryGetEntityWithId(weapon.EquippedBy.EntityId) is not { } bearer
            || targets.GetRandomBuilding(core, random, weapon.PerShotBuildingTarget.BuildingTargets) is not { } building
        )
            return;

        physics.ReplaceTransform(core, bearer, building.Transform.Value);
        // The aim goes on the bearer, not the weapon;
        // EntitiesWithNewAimTargetsPullTheirWeaponTriggerSystem then copies it over and pulls the
        // trigger.
        bearer.ReplaceAimTarget(building.id);
    }
}

sealed class PerShotBuildingTargetChooseInitialAimTargetSystem(
    CoreContext core,
    ITargetService targets,
    IRandomNumberService random,
    IPhysicsService physics
) : AddedSystem(core, CoreMatcher.NightSpawningStart)
{
    readonly IGroup<CoreEntity> weapons = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.EquippedBy, CoreMatcher.PerShotBuildingTarget)
    );

    protected override void ExecuteOnEach(CoreEntity night)
    {
        foreach (var weapon in weapons)
            BuildingLottery.Draw(Core, weapon, targets, random, physics);
    }
}

sealed class PerShotBuildingTargetChooseRandomAimTargetWhenAimTargetRemovedSystem(
    CoreContext core,
    ITargetService targets,
    IRandomNumberService random,
    IPhysicsService physics
) : RemovedSystem(core, CoreMatcher.AimTarget)
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        // Bearers that lose their aim arrive here too, so the pattern picks out the weapons Draw
        // can handle; outside combat the loop ends.
        if (Core.IsCombat && weapon is { HasPerShotBuildingTarget: true, HasEquippedBy: true })
            BuildingLottery.Draw(Core, weapon, targets, random, physics);
    }
}

sealed class PerShotBuildingTargetRemoveAimTargetOnShotFiredSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.ShotFired)
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        // Runs once ShotFired is taken off, so the aim lasts through the shot; removing it sets
        // off the next draw.
        if (weapon is { HasPerShotBuildingTarget: true, HasAimTarget: true })
            weapon.RemoveAimTarget();
    }
}

sealed class AddWeaponForAddedSurvivorSystem(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IWeaponFactory weapons
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor).NoneOf(CoreMatcher.StrangerSurvivor))
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (meta.TryGetEntityWithEquippedBy(survivor.ActiveSurvivor.Value) is not { HasWeapon: true } owned)
            return;

        // The lookup uses the weapon id held by the meta entity; a match not marked Destroy means
        // the weapon already exists and no second one is made.
        var existing = Core.TryGetEntityWithSurvivorWeapon(owned.Weapon.Value);
        if (existing is { IsDestroy: false })
            return;

        // Here existing is null or already marked Destroy, and it is discarded before a new entity
        // takes the same Weapon value.
        Armoury.Discard(existing);
        weapons.CreateEquippedSurvivorWeapon(
            Core,
            meta,
            stats,
            survivor.id,
            owned.WeaponTemplate.Value,
            owned.Weapon.Value
        );
    }
}

sealed class RemoveDelayedShotFiredFromWeaponsWithReleasedTriggerSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.PulledWeaponTriggerBy)
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        // Releasing the trigger cancels a shot still waiting: scheduled at tick 100 for 105 and
        // released at 103, it does not fire. CurrentCooldown, set at scheduling, is left
        // untouched.
        if (weapon.HasDelayedShotFired)
            weapon.RemoveDelayedShotFired();
    }
}

/// <summary>Takes the aim from whoever gets into a certain state, such as a stun.</summary>
abstract class LoseAimSystem(CoreContext core, IMatcher<CoreEntity> state) : AddedSystem(core, state)
{
    /// <summary>
    /// Overrides may return another entity, such as the bearer's weapon, or null when there is
    /// nothing to clear.
    /// </summary>
    protected virtual CoreEntity? WhoAims(CoreEntity entity) => entity;

    protected sealed override void ExecuteOnEach(CoreEntity entity)
    {
        if (WhoAims(entity) is { HasAimTarget: true } aimer)
            aimer.RemoveAimTarget();
    }
}

sealed class DeadEntitiesLooseTheirAimTargetSystem(CoreContext core) : LoseAimSystem(core, CoreMatcher.Dead);

sealed class KnockedoutEntitiesLooseTheirAimTargetSystem(CoreContext core)
    : LoseAimSystem(core, CoreMatcher.Knockedout);

sealed class DestroyEntitiesLooseTheirAimTargetSystem(CoreContext core) : LoseAimSystem(core, CoreMatcher.Destroy);

sealed class WeaponsOfKnockedoutEntitiesLoseTheirAimTargetSystem(CoreContext core)
    : LoseAimSystem(core, CoreMatcher.Knockedout)
{
    protected override CoreEntity? WhoAims(CoreEntity bearer) => Core.WeaponOf(bearer);
}

sealed class WeaponsOfDeadEntitiesLoseTheirAimTargetSystem(CoreContext core) : LoseAimSystem(core, CoreMatcher.Dead)
{
    protected override CoreEntity? WhoAims(CoreEntity bearer) => Core.WeaponOf(bearer);
}

sealed class DeadSurvivorsDropTheirWeaponsSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.Dead))
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // Without a village there is no entity to tie the dropped weapon to, so it stays equipped.
        if (Core.VillageEntity is not { } village || Core.WeaponOf(survivor) is not { } weapon)
            return;

        weapon.RemoveEquippedBy();
        if (weapon.HasChildOf)
            weapon.RemoveChildOf();
        if (weapon.HasPulledWeaponTriggerBy)
            weapon.RemovePulledWeaponTriggerBy();
        weapon.ReplaceDependency(village.id);
    }
}

/// <summary>
/// Works with the pull system's matcher, which leaves out bearers with MoveDelay, so a mover passes
/// no aim to its weapon while the delay lasts.
/// </summary>
sealed class MovedEntitiesLooseTheirAimTargetSystem(CoreContext core) : LoseAimSystem(core, CoreMatcher.MoveDelay);

sealed class EntitiesWithoutAimTargetStopPullingTheirWeaponTriggerSystem(CoreContext core)
    : RemovedSystem(core, CoreMatcher.AimTarget)
{
    protected override void ExecuteOnEach(CoreEntity bearer)
    {
        if (Core.WeaponOf(bearer) is not { } weapon)
            return;

        if (weapon.HasAimTarget)
            weapon.RemoveAimTarget();
        if (weapon.HasPulledWeaponTriggerBy)
            weapon.RemovePulledWeaponTriggerBy();
    }
}

sealed class EntitiesWithNewAimTargetsPullTheirWeaponTriggerSystem(CoreContext core)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.AimTarget).NoneOf(CoreMatcher.Dead, CoreMatcher.MoveDelay, CoreMatcher.Knockedout)
    )
{
    protected override void ExecuteOnEach(CoreEntity bearer)
    {
        if (Core.WeaponOf(bearer) is not { } weapon)
            return;

        // Replace rather than Add, so a bearer switching targets updates a weapon that is already
        // aimed and pulled.
        weapon.ReplaceAimTarget(bearer.AimTarget.EntityId);
        weapon.ReplacePulledWeaponTriggerBy(bearer.id);
    }
}

sealed class TickDelayedShotFiredSystem(CoreContext core)
    : TickEntitySystem(core, CoreMatcher.AllOf(CoreMatcher.DelayedShotFired).NoneOf(CoreMatcher.ShotFired))
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        var shot = weapon.DelayedShotFired;
        // Scheduled at tick 100 with a delay of 5, EndTick is 105: nothing happens through tick
        // 104, and at 105 or later the shot goes off.
        if ((int)Core.Tick.CurrentTick < shot.EndTick)
            return;

        // Target and instigator are those stored at scheduling, so a later change of aim does not
        // redirect the shot. ShotFired is added first, which keeps the weapon outside the matcher
        // for new shots throughout the swap.
        weapon.AddShotFired(shot.TargetEntityId, shot.InstigatorEntityId);
        weapon.RemoveDelayedShotFired();
    }
}

sealed class MakeNoiseOnShotFiredSystem(CoreContext core) : AddedSystem(core, CoreMatcher.ShotFired)
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        if (Core.IsNoiseCanBeMade && weapon.IsCanMakeNoise)
            weapon.IsMakeNoise = true;
    }
}

sealed class PulledWeaponsWithoutCooldownWillShootSystem(CoreContext core)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(
                CoreMatcher.PulledWeaponTriggerBy,
                CoreMatcher.Weapon,
                CoreMatcher.AimTarget,
                CoreMatcher.TotalCooldown
            )
            .NoneOf(CoreMatcher.CurrentCooldown, CoreMatcher.ShotFired, CoreMatcher.DelayedShotFired)
    )
{
    protected override void ExecuteOnEach(CoreEntity weapon)
    {
        var targetId = weapon.AimTarget.EntityId;
        // A target that exists but cannot be hurt holds fire with the trigger still pulled, so a
        // later tick can try again. An id that finds no entity does not hold it.
        if (Core.TryGetEntityWithId(targetId) is { } target && !weapon.CanHurt(target))
            return;

        var now = (int)Core.Tick.CurrentTick;
        weapon.AddDelayedShotFired(now, now + weapon.Weapon.Delay, targetId, weapon.PulledWeaponTriggerBy.EntityId);
        // Cooldown starts at scheduling, not when the shot goes off. A total of zero or less adds
        // none, leaving just the two shot components to space out fire.
        if (weapon.TotalCooldown.Value > 0)
            weapon.AddCurrentCooldown(Maths.RoundToEven(weapon.TotalCooldown.Value));
    }
}
