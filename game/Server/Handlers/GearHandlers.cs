/*
 * Changes who carries which weapon, and upgrades or dismantles weapons and consumables. A weapon
 * and its bearer name each other in two separate records, and Hand is the one place that writes
 * both. The calls first require that it is day, then look up what the request names and refuse
 * what isn't there. Those that change weapons end the change with Standing.Update; those for
 * consumables don't.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The survivors' weapons, and what they throw into the night.</summary>
static class GearHandlers
{
    public static readonly CallFamily Calls = new()
    {
        EquipWeapon,
        UpgradeWeapon,
        DismantleWeapon,
        MoveConsumableInSlot,
        UpgradeConsumable,
    };

    public static void EquipWeapon(CallContext call)
    {
        call.RequireDay();
        var (id, weapon) = NamedWeapon(call);
        var survivor = call.Request.Get<TemplateId>("survivorTemplateId");
        // A survivor who is missing and one who is still locked are refused alike.
        if (call.Player.survivor.survivors.GetValueOrDefault(survivor) is not { unlocked: true } account)
            throw Refusal.SurvivorNotAvailable.Because($"{survivor}");
        Refuse.Unless(
            call.Balance.GetSurvivor(survivor).meta.equippableWeaponType == TypeOf(call, weapon),
            Refusal.NotAllowed,
            $"{survivor} can't use {weapon.templateId}."
        );

        // Whoever carried it gets the other weapon in exchange.
        var (giver, held) = (weapon.equippedBySurvivorTemplate, account.equippedWeaponId);
        if (giver == survivor)
            return;
        Hand(call, held, giver);
        Hand(call, id, survivor);
        Standing.Update(call);
    }

    public static void UpgradeWeapon(CallContext call)
    {
        call.RequireDay();
        var (_, weapon) = NamedWeapon(call);
        var template = call.Balance.GetWeapon(weapon.templateId);
        // The next step is looked up by total level, not by upgradeLevel alone; null means that
        // there is none.
        var next = WeaponRules.GetNextUpgrade(call.Balance.GetMisc(), LevelOf(call, weapon), template.maxUpgradeLevel)
            ?? throw Refusal.CanNotUpgradeWeapon.Because($"{weapon.templateId} is at its last level.");
        call.Pay(next.costs, Refusal.CanNotAffordWeaponUpgrade);
        weapon.upgradeLevel++;
        Standing.Update(call);
    }

    public static void DismantleWeapon(CallContext call)
    {
        call.RequireDay();
        var (id, weapon) = NamedWeapon(call);
        // A carried weapon may go only if its bearer gets a free one of the same type. The weapon
        // itself can't be chosen, as it still has a bearer, and the refusal comes before anything
        // has changed.
        if (weapon.equippedBySurvivorTemplate is var bearer && !bearer.IsEmpty())
            Hand(
                call,
                BestFree(call, TypeOf(call, weapon))
                    ?? throw Refusal.NoReplacementWeaponAvailable.Because($"{bearer} would be left unarmed."),
                bearer
            );

        call.Player.weapon.weapons.Remove(id);
        Standing.Update(call);
        call.CountForQuests(QuestTypes.DismantleWeaponCollect);
        // The list starts at level 1, so a weapon of total level 3 takes rewards[2]. The weapon's
        // record is still at hand here, though it has left the player's weapons.
        var rewards = call.Balance.GetMisc().weaponDismantleRewards.rewards;
        call.Reply.Add(
            new RewardResponse { loots = [.. call.Grant(rewards[LevelOf(call, weapon) - 1].rewardTemplateId)] }
        );
    }

    public static void MoveConsumableInSlot(CallContext call)
    {
        call.RequireDay();
        // Only the kind is needed, but the lookup also refuses a kind that the village doesn't
        // have.
        var (kind, _) = NamedConsumable(call);
        var (stock, slotId) = (call.Village.consumable, call.Request.Get<ConsumableSlotId>("consumableSlotId"));
        Refuse.Unless(stock.slots.ContainsKey(slotId), Refusal.NotAllowed, $"The village has no {slotId}.");
        ConsumableRules.Equip(stock, kind, slotId);
    }

    public static void UpgradeConsumable(CallContext call)
    {
        call.RequireDay();
        var (kind, consumable) = NamedConsumable(call);
        var template = call.Balance.GetConsumable(consumable.templateId);
        Refuse.Unless(ConsumableRules.HasUpgrade(template), Refusal.NotAllowed, $"{kind} is at its last level.");
        Refuse.Unless(
            call.Meets(template.upgrade.requirement),
            Refusal.RequirementNotMet,
            $"{template.upgrade.next} needs more than the village has."
        );
        // An upgrade swaps the template for the next one, so the price is taken from the old
        // template, which was fetched before the swap.
        call.Pay(ConsumableRules.GetUpgradePrice(template));
        consumable.templateId = template.upgrade.next;
        consumable.upgradeCount++;
    }

    static (WeaponId Id, WeaponConfig Weapon) NamedWeapon(CallContext call)
    {
        var id = call.Request.Get<WeaponId>("weaponId");
        return (id, call.Player.weapon.weapons.GetValueOrDefault(id) ?? throw Refusal.InvalidWeaponId.Because($"{id}"));
    }

    static (ConsumableClass Kind, ConsumableConfig Consumable) NamedConsumable(CallContext call)
    {
        var kind = call.Request.Get<ConsumableClass>("consumableClass");
        return (
            kind,
            call.Village.consumable.consumables.GetValueOrDefault(kind)
                ?? throw Refusal.NotAllowed.Because($"The village has no {kind}.")
        );
    }

    /// <summary>
    /// Gives a weapon to a survivor. Both records name each other; either id may be empty, for a free weapon or empty
    /// hands.
    /// </summary>
    static void Hand(CallContext call, WeaponId weapon, TemplateId survivor)
    {
        // An id without a record skips its side. Former partners aren't cleared, so a caller has
        // to hand on or remove whatever either side held before.
        call.Player.weapon.weapons.GetValueOrDefault(weapon)?.equippedBySurvivorTemplate = survivor;
        call.Player.survivor.survivors.GetValueOrDefault(survivor)?.equippedWeaponId = weapon;
    }

    static WeaponId? BestFree(CallContext call, WeaponType type)
    {
        var free = call.Player.weapon.weapons.Where(each =>
            each.Value.equippedBySurvivorTemplate.IsEmpty() && TypeOf(call, each.Value) == type
        );
        // The highest total level wins, and among equals the highest id: level 5 with id 12 beats
        // level 4 with id 30. Any() comes first because MaxBy throws on an empty sequence of value
        // types such as these pairs.
        return free.Any() ? free.MaxBy(each => (LevelOf(call, each.Value), each.Key.value)).Key : null;
    }

    static WeaponType TypeOf(CallContext call, WeaponConfig weapon) =>
        call.Balance.GetWeapon(weapon.templateId).weaponTypeId;

    /// <summary>
    /// Combines the template with the upgrades made. Upgrade steps, dismantling rewards and the
    /// choice of a replacement all go by this level.
    /// </summary>
    static int LevelOf(CallContext call, WeaponConfig weapon) =>
        WeaponRules.GetTotalLevel(call.Balance.GetWeapon(weapon.templateId), weapon.upgradeLevel);
}
