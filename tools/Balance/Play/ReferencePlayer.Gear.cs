namespace Balance;

// What he takes into the night, and in which order he pays for what decides it.
public sealed partial class ReferencePlayer
{
    /// <summary>What a village has in its slots before he packs, and again in the morning.</summary>
    ConsumablesConfig? unpacked;

    static Spending? KindOf(BuildingBalanceValues.Meta meta) =>
        meta switch
        {
            { hasTriggerableEffect: true } => Spending.Traps,
            { buildingClass: BuildingClass.MainBuilding } => null,
            { buildingClass: BuildingClass.Fence } or { spotCount: > 0 } => Spending.Towers,
            _ => null,
        };

    /// <summary>
    /// Whether he can pay and keeps the price of the next thing of the kind that he puts first. What feeds the village
    /// comes before both.
    /// </summary>
    bool CanSpare(Costs costs, Spending? kind) =>
        CanPay(kind is null || First is null || kind == First || Today <= Wishes.LastPlannedDay ? costs : costs + Next);

    /// <summary>The cheapest thing of the kind that he puts first.</summary>
    Costs Next =>
        (
            First switch
            {
                Spending.Guns => account.Survivors.Select(survivor => NextUpgrade(survivor.Weapon)?.costs),
                Spending.People => account.Survivors.Select(survivor =>
                    tree.Provider.TryGetSurvivorLevel(survivor.InVillage.templateId, survivor.Own.level.level)?.costs
                ),
                Spending.Gear => Carried.Select(gear => NextResearch(gear)?.costs),
                _ => Offers()
                    .Where(offer =>
                        tree.Building(offer).meta is var meta
                        && KindOf(meta) == First
                        && meta.mainBuildingLevelRequirement.level <= MainLevel
                    )
                    .Select(offer => (Costs?)PriceOf(offer)),
            }
        )
            .OfType<Costs>()
            .DefaultIfEmpty()
            .MinBy(costs => costs.GetAccumulatedCostValues());

    WeaponUpgradeCosts? NextUpgrade(WeaponConfig owned)
    {
        var weapon = tree.Get<WeaponBalanceValues>(owned.templateId);
        return WeaponRules.GetNextUpgrade(
            tree.Misc,
            WeaponRules.GetTotalLevel(weapon, owned.upgradeLevel),
            weapon.maxUpgradeLevel
        );
    }

    SavedFacts Facts => new(account.Player, Village, tree.Provider);

    IEnumerable<ConsumableConfig> Carried =>
        Village.consumable.consumables.Values.Where(gear => gear.slotId != default);

    /// <summary>The next level of a piece of gear, if the laboratory is good enough for it.</summary>
    ConsumableUpgrade? NextResearch(ConsumableConfig gear)
    {
        var values = tree.Provider.GetConsumable(gear.templateId);
        return ConsumableRules.HasUpgrade(values) && RequirementRules.IsMet(values.upgrade.requirement, Facts)
            ? values.upgrade
            : null;
    }

    bool Research()
    {
        foreach (var gear in Village.consumable.consumables.Values)
        {
            if (NextResearch(gear) is not { } next || !CanSpare(next.costs, Spending.Gear))
                continue;

            TryPay(next.costs);
            gear.templateId = next.next;
            bought.Add("research");
            return true;
        }
        return false;
    }

    /// <summary>
    /// Grenades always come with him and, once the planned days are over, each day others of the rest. He uses them all up,
    /// and buys more in the night, but not with ammunition that his guards need.
    /// </summary>
    void PackGear()
    {
        unpacked = Json.Copy(Village.consumable);
        var stock = Village.consumable.consumables;
        var others = stock.Keys.Where(kind => kind != ConsumableClass.Grenade).Order().ToList();
        var slots =
            Today > Wishes.LastPlannedDay
                ? tree.Misc.consumableSlots.slots.Count(slot => RequirementRules.IsMet(slot.slotRequirement, Facts))
                : 1;
        for (var slot = 1; slot < slots; slot++)
        {
            // The turn moves on by one more at each boss night, so that bosses meet all of his gear.
            var turn = Today + Today / Nights.BossEvery;
            stock[others[(2 * turn + slot) % others.Count]].slotId = ConsumableRules.GetSlotId(slot);
        }

        foreach (var gear in Carried)
        {
            var values = tree.Provider.GetConsumable(gear.templateId);
            var price = ConsumableRules.GetNightPrice(values);
            while (gear.amount < values.maxAmount && CanSpare(price + Ammunition, Spending.Gear) && TryPay(price))
                gear.amount++;
        }
    }

    void UseUpGear()
    {
        foreach (var (kind, gear) in Village.consumable.consumables)
        {
            story.Count(QuestTypes.UseSpecificGearCollect, gear.amount, quest =>
                quest.consumableType is QuestConsumableClass.None || (int)quest.consumableType == (int)kind
            );
            (gear.amount, gear.slotId) = (0, unpacked!.consumables[kind].slotId);
        }
    }
}
