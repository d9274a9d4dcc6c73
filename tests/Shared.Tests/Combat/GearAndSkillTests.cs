/*
 * Checks consumables and survivor skills with the game's real balance figures. The assertions
 * therefore compare before and after, near and far, or wait for a state, and avoid fixed amounts.
 * Most tests use a Battlefield on which night has already fallen; Throw and Stock supply the gear,
 * and skills are started by command.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.Battlefield;
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>The game's own gear and skills do what they promise, whatever their figures are tuned to.</summary>
public sealed class GearAndSkillTests
{
    /// <summary>
    /// Away from the village, so that its guards do not interfere with the gear under test.
    /// </summary>
    static readonly Vector2 Afar = new(30, 30);

    readonly Battlefield night = new Battlefield().Nightfall();

    [Theory]
    [InlineData(ConsumableClass.Grenade)]
    [InlineData(ConsumableClass.Molotov)]
    [InlineData(ConsumableClass.Turret)]
    public void AKillByGearCountsAndSparesThoseOutOfReach(ConsumableClass kind)
    {
        var (near, far) = (night.Dummy(Afar), night.Dummy(Afar - new Vector2(0, 8)));
        // At 1 health the near dummy dies from the slightest hit, while the far one keeps its full
        // health and shows any stray damage.
        near.ReplaceHealth(1);

        Throw(kind, Afar);
        night.World.TickUntil(() => near.IsDead, limit: 60);

        Assert.Equal((1, false), (night.World.Statistics.KilledUnitCount.Value, IsHurt(far)));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void DuringALessonGearIsSoldFromTheThirdNightOn(int nightIndex, bool isSold)
    {
        // Uses a field of its own, because the tutorial quest has to be active before dusk falls,
        // and in the shared field it already has.
        var field = new Battlefield();
        field.World.Meta.CreateEntity().IsActiveTutorialQuest = true;

        // The index counts from zero: 1 is the second night, without sales, and 2 is the third,
        // with them.
        field.Stage.Dusk(field.Stage.Announce(nightIndex));

        Assert.Equal(isSold, field.Core.GetEntityWithConsumable(ConsumableClass.Grenade).IsPurchasable);
    }

    [Fact]
    public void AFlashSlowsBothStepsAndBlowsForAWhile()
    {
        var enemy = night.Dummy(Afar);
        var claws = night.Core.WeaponOf(enemy)!;
        // Keeps the untouched values, since the strength of the flash depends on the balance.
        var (speed, cooldown) = (enemy.WalkSpeed.Value, claws.TotalCooldown.Value);

        Throw(ConsumableClass.Flash, Afar);
        Assert.True(enemy.WalkSpeed.Value < speed && claws.TotalCooldown.Value > cooldown);

        // Waits for both values to return exactly to what they were; a remainder of the slowdown
        // would keep the condition from being met.
        night.World.TickUntil(
            () => (enemy.WalkSpeed.Value, claws.TotalCooldown.Value) == (speed, cooldown),
            limit: 900
        );
    }

    [Fact]
    public void AFlareKeepsAnEnemyFromTheVillageWhileItBurns()
    {
        // The enemy starts about 1.4 from the flare and must walk, so a nearly motionless dummy
        // would not do. It is invulnerable to outlive the long wait.
        var enemy = night.Spawn("Zombie_Default", Afar - Vector2.One);
        enemy.IsInvulnerable = true;
        night.World.Tick(4);

        Throw(ConsumableClass.Flare, Afar);
        night.World.TickUntil(() => !enemy.HasBaitTarget, limit: 900);
        // Read as soon as the bait ends, when the enemy should still be at the flare and not have
        // set out for the village.
        Assert.InRange(Vector2.Distance(enemy.Transform.Value.Position, Afar), 0, 0.5f);

        // Finding a target again shows that the enemy resumes its attack once the flare is out.
        night.World.TickUntil(() => enemy.HasAimTarget, limit: 3000);
    }

    [Fact]
    public void ARepairKitMendsNoMoreThanWasLost()
    {
        var tower = night.Village[Tower];
        // Only 1 health is missing, so a kit that repairs more would push the tower above its
        // maximum if the amount were not capped.
        tower.ReplaceHealth(tower.MaxHealth.Value - 1);

        Throw(ConsumableClass.Repairkit, tower.Transform.Value.Position);

        Assert.Equal(tower.MaxHealth.Value, tower.Health.Value);
    }

    [Theory]
    [InlineData(ConsumableClass.Grenade, true, false)]
    [InlineData(ConsumableClass.Flare, true, false)]
    [InlineData(ConsumableClass.Repairkit, false, true)]
    public void DraggedGearMarksWhatItWouldReachUntilItIsLetGo(ConsumableClass kind, bool marksEnemy, bool marksTower)
    {
        var tower = night.Village[Tower];
        // The gear is dragged to a point 1 from the tower and 0.5 from the enemy. Both are near,
        // so the kind of gear decides which is marked.
        var enemy = night.Dummy(tower.Transform.Value.Position + new Vector2(1.5f, 0));
        var templateId = Stock(kind).ConsumableTemplate.TemplateId;
        var place = tower.Transform.Value.Position + new Vector2(1, 0);

        night.World.Services.ConsumableFactory.CreateDraggedConsumableInstance(
            night.Core,
            place,
            new(),
            templateId,
            dragId: 1
        );
        night.World.Tick();
        Assert.Equal((marksEnemy, marksTower), (enemy.IsInRangeOfConsumableEffect, tower.IsInRangeOfConsumableEffect));

        // The drag is found by its id, so this must be the same 1 with which it was created.
        night.Village.Send(command => command.AddResetConsumableDragCommand(1));
        Assert.Empty(night.Core.GetGroup(CoreMatcher.InRangeOfConsumableEffect));
    }

    [Fact]
    public void ABlastWaitsForATargetAndHitsItsNeighbourToo()
    {
        // Takes the damage out of the guard's ordinary shots, so any injury below comes from the
        // blast.
        night.Core.WeaponOf(night.Guard)!.Weapon.ProjectileInfo.damageInfo.damage = 0;
        night.Village.Send(command => command.AddSurvivorSkillCommand(night.Guard.id));
        var neighbour = night.Dummy(night.BeforeGuard(4), isTarget: false);
        // The neighbour may not be aimed at, so the skill has no target yet and must stay pending
        // instead of being wasted.
        Assert.True(night.Guard.IsSurvivorSkillActivationPending);

        var target = night.Dummy(night.BeforeGuard(3));
        night.World.Tick(5);

        Assert.True(IsHurt(target) && IsHurt(neighbour));
    }

    [Fact]
    public void FocusStrengthensOnlyItsUserAndOnlyForItsTime()
    {
        // Compares Mara's weapon with the guard's, so a bonus that spread to others would show.
        var (own, other) = (night.Core.WeaponOf(night.Village[Mara])!, night.Core.WeaponOf(night.Guard)!);
        var before = (Own: own.DamageBonus.Value, Other: other.DamageBonus.Value);

        night.Village.Send(command => command.AddSurvivorSkillCommand(night.Village[Mara].id));
        Assert.True(own.DamageBonus.Value > before.Own && other.DamageBonus.Value == before.Other);

        night.World.TickUntil(() => !night.Village[Mara].IsSurvivorSkillActive, limit: 900);
        // Allows some ticks after the skill has ended for the bonus to be taken back from the
        // weapon.
        night.World.Tick(5);
        Assert.Equal(before.Own, own.DamageBonus.Value);
    }

    [Fact]
    public void AnUnarmedSurvivorUsesNoSkillAndReachesNobody()
    {
        var mara = night.Village[Mara];
        night.Village.Send(command =>
            command.AddRemoveDismantledWeaponCommand(night.Core.WeaponOf(mara)!.SurvivorWeapon.WeaponId)
        );
        var enemy = night.Dummy(night.BeforeGuard(2));

        night.Village.Send(command => command.AddSurvivorSkillCommand(mara.id));

        Assert.Empty(night.Core.GetGroup(CoreMatcher.SurvivorWeaponStatEffect));
        var services = night.World.Services;
        // The question is asked for Mara in the guard's spot, with an enemy 2 before it. The
        // answer must be no because she has no weapon, not because of where she stands.
        Assert.False(
            services.AttackRangeService.CanSurvivorReachUnitInSurvivorSpot(
                night.Core,
                night.World.Meta,
                services.BonusesService,
                enemy.id,
                mara.id,
                night.Spot.id
            )
        );
    }

    /// <summary>
    /// Uses the gear already in stock, or creates its first variant; Grenade, for example, becomes
    /// json/consumables/Grenade_00.
    /// </summary>
    CoreEntity Stock(ConsumableClass kind) =>
        night.Core.TryGetEntityWithConsumable(kind)
        ?? night.World.Services.ConsumableFactory.CreateConsumable(
            night.Core,
            night.World.Meta,
            new($"json/consumables/{kind}_00"),
            ConsumableSlotId.Empty,
            amount: 1
        );

    void Throw(ConsumableClass kind, Vector2 place)
    {
        // Sets the amount to 1 first, so there is something to throw even if the stock was empty.
        Stock(kind).ReplaceConsumableAmount(1);
        night.Village.Send(command => command.AddSpawnConsumable(kind, place));
    }
}
