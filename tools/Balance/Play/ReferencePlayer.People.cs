/*
 * Turns goods into stronger survivors by day and settles the night once it counts as won. PlayDay
 * calls Train at each step, which makes at most one purchase, and WinNight after moving the clock
 * to the end of the day. WinNight pays for the night, finishes jobs, then hands out experience and
 * rewards, where Receive passes survivors to Welcome and weapons to Equip. Spending on levels and
 * weapons goes through CanSpare, so it respects what he saves for.
 */
namespace Balance;

// What he does for his survivors, and what a won night brings.
public sealed partial class ReferencePlayer
{
    /// <summary>Days of meals that he never spends on training.</summary>
    const int FoodReserve = 2;

    Costs Meals => account.Survivors.Sum(survivor => survivor.Own.stats.food).Food;

    Costs Ammunition => account.Ammunition(tree);

    /// <summary>When there is nothing left to do, he wants the night at once.</summary>
    Costs Skip => GameTimeRules.SkipPrice(Tuning.DaySeconds, tree.Misc.time);

    /// <summary>
    /// Each call stops at the first purchase that succeeds, so one click buys one thing. A worker
    /// comes before both others, whatever First says.
    /// </summary>
    bool Train() => HireWorker() || (First == Spending.Guns ? Arm() || Teach() : Teach() || Arm());

    /// <summary>
    /// The lowest level goes first, but if that survivor lacks experience or the price can't be
    /// spared, the next one gets his chance.
    /// </summary>
    bool Teach() =>
        account
            .Survivors.OrderBy(survivor => survivor.Own.level.level)
            .Any(survivor => LevelUp(survivor.InVillage.templateId, survivor.Own));

    bool Arm() =>
        account.Survivors.OrderBy(survivor => survivor.Weapon.upgradeLevel).Any(survivor => Upgrade(survivor.Weapon));

    bool HireWorker()
    {
        // The offer is matched to the present number of workers, so workers can only be hired one
        // after the other.
        var offer = tree.All<VillageWorkersUnlockBalanceData>()
            .FirstOrDefault(item => item.balanceValues.requiredWorkers == Village.workers.maxWorkers);
        // TryPay stands last because it spends: all other reasons to refuse must be settled
        // before. With 3 survivors a third worker can be hired, but not a fourth.
        if (
            !(Tuning.ReferencePlayerBuysTools || DoesAll)
            || offer is null
            || account.Survivors.Count() <= Village.workers.maxWorkers
            || !TryPay(tree.Get<RewardBagBalanceData>(offer.balanceValues.rewardBagTemplateId).balanceValues.costs)
        )
            return false;

        Village.workers.maxWorkers++;
        bought.Add("worker");
        return true;
    }

    bool LevelUp(TemplateId survivor, PlayerSurvivorConfig own)
    {
        // Beyond the price he keeps two days of meals and the price of skipping the day, so that
        // training never costs him the night.
        if (
            tree.Provider.TryGetSurvivorLevel(survivor, own.level.level) is not { } next
            || own.level.experience < next.expNeededForLevelUp
            || !CanSpare(next.costs + Meals * FoodReserve + Skip, Spending.People)
        )
            return false;

        TryPay(next.costs);
        // Experience above the need is lost here, unlike in GainExperience, which carries it over.
        own.level.experience = 0;
        // Of five points one goes to each of the two stats that count in the fight.
        own.stats.weapons += ++own.level.level % 5 == 1 ? 1 : 0;
        // Reads the level that the line above has just raised, so the two must stay in this order.
        // Reaching 6 gives a point to weapons, reaching 8 one to eyesight, and 7, 9 and 10 give
        // neither.
        own.stats.eyesight += own.level.level % 5 == 3 ? 1 : 0;
        bought.Add("training");
        story.Count(QuestTypes.SurvivorUpgradeCollect);
        return true;
    }

    bool Upgrade(WeaponConfig owned)
    {
        if (NextUpgrade(owned) is not { } next || !CanSpare(next.costs + Skip, Spending.Guns))
            return false;

        TryPay(next.costs);
        owned.upgradeLevel++;
        bought.Add("weapon");
        return true;
    }

    void WinNight(NightBalanceData night)
    {
        // The gear is counted and emptied first, and its slots go back to what PackGear noted
        // before packing.
        UseUpGear();
        // A price that he can't pay is only noted as trouble. The night counts as won all the
        // same.
        if (!TryPay(Ammunition))
            troubles.Add("out of ammunition");
        if (!TryPay(Meals))
            troubles.Add("out of food");
        // The clock already stands at the end of the day, so work left for the night is finished
        // now. Its yield comes too late to pay for ammunition or meals.
        FinishJobs();

        // Units that occur in several groups stay in the list several times, as experience and
        // kills count each of them. Union drops the repeats for knownUnits.
        var enemies = night
            .waves.SelectMany(wave => tree.Get<WaveData>(wave.wave).unitGroups)
            .SelectMany(group => tree.Get<UnitGroupData>(group.unitGroup).unitTemplateIds)
            .ToList();
        account.Player.knownUnits = [.. account.Player.knownUnits.Union(enemies)];
        var experience =
            night.unitModifierBase.experienceMultiplier
            * enemies.Sum(unit => tree.Get<UnitBalanceValues>(unit).experience);
        GainExperience(experience);
        story.Count(QuestTypes.KillCollect, enemies.Count);
        story.Count(QuestTypes.NightCollect, isMeant: quest =>
            quest.objectiveId.IsEmpty() || quest.objectiveId.value == night.id
        );
        // The player has received the full amount above, while the survivors share it: 300 among 4
        // gives 75 each.
        foreach (var (_, own, _) in account.Survivors)
            own.level.experience += experience / Village.survivor.survivors.Count;

        // Of the bags he counts only those that are certain.
        var first = night.difficulties[0];
        Earn(first.firstTimeRewardCosts);
        foreach (
            var bag in first.firstTimeRewardLootIds.SelectMany(reward =>
                tree.Get<RewardBalanceData>(reward).balanceValues.rewardBagTemplateIds
            )
        )
            Receive(tree.Get<RewardBagBalanceData>(bag).balanceValues.itemId);
        // Raised last, because the rewards above can still lead through Equip to CanSpare, which
        // asks for the day just played.
        Village.day!.number++;
    }

    void Receive(RewardBagItemId item)
    {
        var id = new TemplateId(item.templateId);
        if (item.group == RewardBagItemGroup.Survivor)
            Welcome(id);
        else if (item.group == RewardBagItemGroup.Weapon)
            Equip(id);
    }

    void Welcome(TemplateId survivor)
    {
        // Joining needs both a bed and a free spot. Without one of them the survivor belongs to
        // the player but stays out of the village, and that is trouble only while more cellars
        // could still add beds.
        var spot = account.FreeSpot(tree);
        if (Village.survivor.survivors.Count < VillageRules.GetBeds(Village, tree.Provider) && spot != default)
            account.Join(tree, survivor, spot);
        else
        {
            account.Own(tree, survivor);
            if (Village.survivor.survivors.Count < MostBeds)
                troubles.Add($"no place for {Id.Item(survivor)}");
        }
    }

    /// <summary>The beds of a village that has every cellar. Who comes later can only take somebody's place.</summary>
    int MostBeds =>
        tree.Misc.maxSurvivorSlotsStarterCount
        + tree.All<BuildingBalanceData>()
            .Select(building => building.balanceValues.meta)
            .Where(meta => meta.buildingClass == BuildingClass.Cellar)
            .Max(meta => SurvivorRules.GetSlotsOfCellar(meta.level));

    /// <summary>He changes to a better weapon at once, and pays for the upgrades that make it better than the old one.</summary>
    void Equip(TemplateId id)
    {
        var weapon = tree.Get<WeaponBalanceValues>(id);
        var owned = account
            .Survivors.Select(survivor => survivor.Weapon)
            .FirstOrDefault(old =>
                tree.Get<WeaponBalanceValues>(old.templateId) is var held
                && held.weaponTypeId == weapon.weaponTypeId
                && held.quality < weapon.quality
            );
        // Without a worse weapon of the same type in somebody's hands, the new one changes
        // nothing.
        if (owned is null)
            return;

        (owned.templateId, owned.upgradeLevel) = (id, 0);
        // Each pass raises the level by one, until no upgrade is left or the price can't be
        // spared.
        while (Upgrade(owned)) { }
    }

    void GainExperience(float amount)
    {
        var (level, table) = (account.Player.level, tree.Get<PlayerLevelBalanceValues>(FixedIds.PlayerLevels).level);
        // The entry at the present level holds the price of the next one, so the level rises only
        // after the body has used it. With needs of 100 and 150 at levels 1 and 2, 280 experience
        // at level 1 leads to level 3 with 30 left. At the end of the table experience just piles
        // up.
        for (
            level.experience += amount;
            level.level < table.Length && level.experience >= table[level.level].expNeededForLevelUp;
            level.level++
        )
        {
            level.experience -= table[level.level].expNeededForLevelUp;
            foreach (var reward in table[level.level].rewardLootTableIds)
                Earn(tree.Get<RewardBalanceData>(reward).balanceValues.income);
        }
    }
}
