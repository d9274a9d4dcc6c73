/*
 * Tests weapons and consumables in the hands of the survivors. A weapon has two sides: an account
 * record in the meta context, reached through Owned, and an entity in the core context while
 * someone holds it, reached through Held. Commands change the record and the rules bring the core
 * entity in line, so several tests check both. At the start Mara holds weapon 1 and Odell weapon
 * 2, and the wallet has 200 wood and 50 gold.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class GearTests
{
    readonly SmallVillage village = new();

    [Fact]
    public void AWeaponFromTheBagGetsItsHoldersBonusesAndAmmunition()
    {
        // Taken while weapon 1 is still in hand, to compare with after the change.
        var (bonus, ammo) = (Held(Mara).DamageBonus.Value, village.Core.AmmoConsumption.Value);
        // A range of 3 is set before the weapon is made, so the reach asserted below can be worked
        // out as 3 times the multiplier of the spot.
        village.World.Balance.GetWeapon(new("json/weapons/pistol_1")).range = 3;
        village.Send(command =>
            command.AddCreateWeaponCommand(new TemplateId("json/weapons/pistol_1"), new WeaponId(3))
        );
        // Two more than the weapon it replaces, so the village's total consumption must rise by
        // exactly 2 when they change places.
        Owned(3).ReplaceAmmoPerNight(Owned(1).AmmoPerNight.Value + 2);

        Move(3, Mara);

        var spot = village.Core.SpotOf(village[Mara])!;
        Assert.Equal(3 * spot.SurvivorSpotAttackRangeMultiplier.Value, village[Mara].AttackRange.Shape.Radius);
        // Without this the later comparison could pass with no bonus on either weapon.
        Assert.True(bonus > 0);
        Assert.Equal(
            (3, bonus, ammo + 2),
            (Held(Mara).SurvivorWeapon.WeaponId.value, Held(Mara).DamageBonus.Value, village.Core.AmmoConsumption.Value)
        );
        Assert.False(Owned(1).HasEquippedBy);
        // The replaced weapon loses its core entity, while its account record stays and merely has
        // no holder.
        Assert.Null(village.Core.TryGetEntityWithSurvivorWeapon(new WeaponId(1)));
    }

    [Fact]
    public void TheNextWeaponAfterADismantledOneGetsTheBonusesToo()
    {
        var bonus = Held(Mara).DamageBonus.Value;
        village.Send(command => command.AddRemoveDismantledWeaponCommand(new WeaponId(1)));

        // Mara's hands are empty after the dismantling, so there is nothing to trade and Odell
        // ends up without a weapon.
        Move(2, Mara);

        Assert.Equal(bonus, Held(Mara).DamageBonus.Value);
        Assert.Null(village.Core.WeaponOf(village[Odell]));
    }

    [Fact]
    public void TwoSurvivorsTradeWeapons()
    {
        // Moving a weapon to someone who is armed hands the other weapon back to its former
        // holder, in the core entities and in the account records.
        Move(1, Odell);

        Assert.Equal((2, 1), (Held(Mara).SurvivorWeapon.WeaponId.value, Held(Odell).SurvivorWeapon.WeaponId.value));
        Assert.Equal(village.Account(Mara).id, Owned(2).EquippedBy.Value);
    }

    [Fact]
    public void AWeaponTakesThePlaceOfTheOneInHand()
    {
        var (service, commands, meta) = (new WeaponEquipService(), village.World.Commands, village.World.Meta);
        // Weapon 2 must be free first, so that equipping it displaces weapon 1 instead of trading
        // the two.
        village.Send(command => command.AddUnequipWeaponClientCommand(Owned(2).id));

        service.ClientEquipWeaponToTargetIfExists(commands, meta, Owned(2).id, village.Account(Mara).id);
        // The service only issues commands, so ticks have to pass before their effect can be read.
        village.World.Tick(5);
        Assert.Equal((false, village.Account(Mara).id), (Owned(1).HasEquippedBy, Owned(2).EquippedBy.Value));

        // Weapon 1 has no holder by now, so this call must do nothing; the next one does the work.
        service.UnequipWeaponIfEquippedByAnyEntity(commands, meta, Owned(1).id);
        service.UnequipWeaponIfEquippedByAnyEntity(commands, meta, Owned(2).id);
        village.World.Tick(5);
        Assert.False(Owned(2).HasEquippedBy);
    }

    [Fact]
    public void AWeaponTellsItsChancesAtWhicheverStageItRollsThem()
    {
        var (stats, core) = (new WeaponStatsService(), village.Core);
        var (shot, hit, damage, plain) = (
            core.CreateEntity(),
            core.CreateEntity(),
            core.CreateEntity(),
            core.CreateEntity()
        );
        // Each entity carries the chances in the components of another stage: in flight, on a hit,
        // or as damage. SetCrit has to find the pair that is present, starting from zeros here,
        // and the getters must read from the same place.
        shot.AddCritProjectile(0, 0);
        shot.AddAccuracyProjectile(0.6f);
        hit.AddCritProjectileHit(0, 0);
        hit.AddAccuracyProjectileHit(0.6f);
        damage.AddCritDamage(0, 0);
        damage.AddAccuracyDamage(0.6f);

        foreach (var weapon in (CoreEntity[])[shot, hit, damage, plain])
            stats.SetCrit(weapon, 0.2f, 3);

        Assert.All([shot, hit, damage], weapon =>
            Assert.Equal(
                (0.2f, 3, 0.6f),
                (stats.GetCrit(weapon), stats.GetCritMultiplier(weapon), stats.GetAccuracy(weapon))
            )
        );
        // An entity without such components is left as it is and reads as zero.
        Assert.Equal((0, 0, 0), (stats.GetCrit(plain), stats.GetCritMultiplier(plain), stats.GetAccuracy(plain)));
    }

    [Fact]
    public void ASurvivorIsOfferedItsOwnWeaponThenAFreeOneThenAnothers()
    {
        var (service, meta, mara) = (new WeaponEquipService(), village.World.Meta, village.Account(Mara));
        Assert.Equal(Owned(1), service.GetMatchingWeaponForSurvivor(meta, mara));

        // The trade leaves Mara with weapon 2, which is then taken from her. Weapon 3 has the
        // template of weapon 1 and no holder, so it is offered before weapon 1, which is now
        // Odell's.
        Move(1, Odell);
        village.Send(
            command => command.AddUnequipWeaponClientCommand(Owned(2).id),
            command => command.AddCreateWeaponCommand(Owned(1).WeaponTemplate.Value, new WeaponId(3))
        );
        Assert.Equal(Owned(3), service.GetMatchingWeaponForSurvivor(meta, mara));

        village.Send(command => command.AddRemoveDismantledWeaponCommand(new WeaponId(3)));
        // With weapon 3 gone, the one held by Odell is offered. Weapon 2 is free as well but is
        // not chosen.
        Assert.Equal(Owned(1), service.GetMatchingWeaponForSurvivor(meta, mara));
    }

    [Fact]
    public void AnUpgradeShortensTheRealCooldown()
    {
        var template = village.World.Balance.GetWeapon(Owned(1).WeaponTemplate.Value);
        template.upgradeValues.cooldown = 3;
        // One upgrade for 150 leaves 50 of the 200 wood, so the second command cannot be paid and
        // the level stops at 1.
        Owned(1).ReplaceWeaponUpgradeCosts(2, Costs.Wood(150));

        village.Send(
            command => command.AddUpgradeWeaponCommand(Owned(1).id),
            command => command.AddUpgradeWeaponCommand(Owned(1).id)
        );

        Assert.Equal((1, 50), (Owned(1).Level.Value, village.Wallet.Wood));
        // The upgrade's cooldown is subtracted, whereas its damage is added. Both are read from
        // the held weapon, which proves that the change reaches the core entity.
        Assert.Equal(template.cooldown - 3, Held(Mara).TotalCooldown.Value);
        Assert.Equal(
            template.damage + template.upgradeValues.damage,
            Held(Mara).Weapon.ProjectileInfo.damageInfo.damage
        );
    }

    /// <summary>
    /// Gold starts at 50: a price of 5 leaves 45, and 51 is refused with nothing spent. Buying
    /// serves the throw at once, so the stock ends at 0 in all four cases.
    /// </summary>
    [Theory]
    [InlineData(1, false, 5, 1, 50)]
    [InlineData(0, false, 5, 0, 50)] // none left
    [InlineData(0, true, 5, 1, 45)] // bought on the spot
    [InlineData(0, true, 51, 0, 50)] // too dear
    public void AGrenadeIsThrownFromTheStockOrBought(int stock, bool buys, int price, int thrown, int gold)
    {
        var grenades = village.Core.GetEntityWithConsumable(ConsumableClass.Grenade);
        grenades.ReplaceConsumableAmount(stock);
        grenades.ReplaceCosts(Costs.Gold(price));
        if (buys)
            village.World.Commands.CreateEntity().AddNightBuyConsumableCommand(ConsumableClass.Grenade);

        village.World.Send(command => command.AddSpawnConsumable(ConsumableClass.Grenade, new Vector2(5, 5)));

        Assert.Equal(
            (thrown, 0, gold),
            (
                village.Core.GetGroup(CoreMatcher.ProjectileHit).count,
                grenades.ConsumableAmount.Value,
                village.Wallet.Gold
            )
        );
        // A throw that fails must not start the cooldown.
        Assert.Equal(thrown > 0, grenades.HasCurrentCooldown);
    }

    [Fact]
    public void AConsumablePushesAnotherOutOfItsSlotAndKeepsItThroughAnUpgrade()
    {
        var flares = village.Core.GetEntityWithConsumable(ConsumableClass.Flare);
        var upgrade = village.World.Balance.GetConsumable(flares.ConsumableTemplate.TemplateId).upgrade;
        upgrade.costs = Costs.Wood(35);

        // Slot 1 is taken by another consumable, which loses its slot without getting a new one,
        // so the flares are the only entry left in the group.
        village.Send(command => command.AddMoveConsumableInSlotCommand(ConsumableClass.Flare, new ConsumableSlotId(1)));
        village.Send(command => command.AddUpgradeConsumableCommand(ConsumableClass.Flare));

        Assert.Equal([flares], village.Core.GetGroup(CoreMatcher.ConsumableEquippedInSlot));
        // The upgrade swaps the template for the next one on the same entity, which is why the
        // slot survives. Of 200 wood, 35 are spent.
        Assert.Equal((upgrade.next, 165), (flares.ConsumableTemplate.TemplateId, village.Wallet.Wood));
    }

    MetaEntity Owned(int weapon) => village.World.Meta.GetEntityWithWeapon(new WeaponId(weapon));

    /// <summary>
    /// For a survivor without a weapon this yields null and fails where it is used, so tests of
    /// empty hands call WeaponOf themselves.
    /// </summary>
    CoreEntity Held(SurvivorId id) => village.Core.WeaponOf(village[id])!;

    void Move(int weapon, SurvivorId to) =>
        village.Send(command => command.AddMoveWeaponCommand(Owned(weapon).id, village.Account(to).id, true));
}
