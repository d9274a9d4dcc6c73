/*
 * Spends what the day has left on outposts, missions, a mercenary, research and raiders. PlayDay
 * calls GoOut once a day if DoesAll is set, after the building loop and before PackGear, so all of
 * this competes with the night's gear for the same goods. The steps share the account and pay
 * through TryPay, which makes their order a ranking: whatever comes earlier can leave too little
 * for the rest. Missions and their rewards also share one seeded dice.
 */
namespace Balance;

// What only the player does who leaves nothing out.
public sealed partial class ReferencePlayer
{
    /// <summary>A camp trains one after the other, so a day has time for these places.</summary>
    const int SupplyADay = Tuning.DaySeconds / Enemies.SecondsPerPlace;

    /// <summary>
    /// The fixed seed makes a run repeatable. Missions and rewards draw from the same sequence, so
    /// one more draw anywhere shifts all later results.
    /// </summary>
    readonly RandomNumberService dice = new(1);

    void GoOut()
    {
        FoundOutposts();
        GoOnMissions();
        Hire();
        // Research buys one piece per call and returns false once nothing more can be spared,
        // which ends the loop.
        while (Research()) { }
        ImproveRaiders();
        // Raiders come last, since they go on buying until time, camp or goods run out.
        SendRaiders();
    }

    void FoundOutposts()
    {
        foreach (var outpost in tree.Provider.GetSubVillagesSetup().subVillages)
        {
            // TryAdd leaves an outpost that already stands as it is, so asking again each day does
            // no harm.
            if (RequirementRules.IsMet(outpost.requirement, Facts))
                account.Player.subVillages.TryAdd(outpost.villageMappingId, new());
        }
    }

    /// <summary>Those whom no building site needs go out in pairs, once a day to each place.</summary>
    void GoOnMissions()
    {
        // The first maxWorkers survivors stay at home for the building sites. With 5 survivors and
        // 2 workers, 3 are idle: one pair and one who goes alone.
        var idle = account
            .Survivors.Select(survivor => survivor.InVillage.templateId)
            .Skip(Village.workers.maxWorkers)
            .ToList();
        foreach (
            var slot in tree.Get<MissionSlotsSetupBalanceData>(FixedIds.MissionSlots).balanceValues.slotTemplateIds
        )
        {
            // The order matters: the dice are only rolled for a slot that is open while somebody
            // is idle.
            if (
                idle.Count == 0
                || !RequirementRules.IsMet(tree.Provider.GetMissionSlot(slot).requirement, Facts)
                || MissionRules.Draw(slot, account.Player.level.level, [], mayLastUntilDusk: true, tree.Provider, dice)
                    is not { } drawn
            )
                continue;

            var (mission, difficulty) = (
                tree.Provider.GetMission(drawn.mission),
                tree.Provider.GetMissionDifficulty(drawn.difficulty)
            );
            // Paying comes before the party leaves the idle list, so those who can't afford this
            // mission are still there for the next slot.
            if (!TryPay(MissionRules.GetStartCosts(new(), mission, difficulty)))
                continue;

            var party = idle.Take(2).ToList();
            idle.RemoveRange(0, party.Count);
            var chance = MissionRules.GetSuccessChance(account.Player, party, difficulty, tree.Provider);
            // The quests and the experience count whether or not the mission succeeds. Only the
            // loot below depends on the chance.
            story.Count(QuestTypes.MissionCollect, isMeant: quest =>
                quest.objectiveId.IsEmpty() || quest.objectiveId == drawn.mission
            );
            story.Count(QuestTypes.MissionSpecificCollect, isMeant: quest =>
                quest.missionType == mission.meta.missionType
            );
            GainExperience(MissionRules.GetExperience(mission, difficulty));
            foreach (
                var reward in dice.GetRandomDouble() < chance
                    ? mission.meta.rewardLootIds
                    : mission.meta.mediumFailRewardLootIds
            )
                Take(reward);
        }
    }

    void Take(TemplateId reward)
    {
        var recipient = new RewardRecipient(account.Player, MainLevel, Today, requirement =>
            RequirementRules.IsMet(requirement, Facts)
        );
        foreach (
            var bag in RewardRules.Roll(reward, recipient, tree.Provider, dice).SelectMany(each => each.rewardBags)
        )
        {
            // Copied before Apply runs, so that the check below sees the item as it was rolled.
            var item = Json.Copy(bag.itemId);
            RewardRules.Apply(bag, account.Player, Village, tree.Provider, SteppedSimulation.StartUtcSeconds);
            // A weapon also needs Equip, which puts it into the hands of a survivor with a worse
            // one of the same type.
            if (item.group == RewardBagItemGroup.Weapon)
                Equip(new(item.templateId));
        }
    }

    /// <summary>He hires who is better than his weakest, and takes him into that one's place if all beds are full.</summary>
    void Hire()
    {
        foreach (var offer in tree.Provider.GetMercenaryShop().shopItems)
        {
            var mercenary = tree.Provider.GetMercenary(offer);
            var person = mercenary.mercenary;
            // A negative index means that no row of this mercenary fits the player's level, and it
            // must not reach the lookup below.
            var row = SurvivorRules.GetMercenaryLevelIndex(mercenary, account.Player.level.level);
            if (row < 0 || account.Player.survivor.survivors.ContainsKey(person))
                continue;

            var terms = mercenary.balanceValues.meta.mercenaryLevels[row];
            var price = new Costs(terms.costs, default);
            // Without a price, the membership pays.
            if (price == Costs.Empty || !TryPay(price))
                continue;

            // Asked before hiring, because the newcomer may take the last bed himself and would
            // then push somebody out without need.
            var full = !RewardRules.HasRoom(Village, tree.Provider);
            RewardRules.Hire(person, terms.level, account.Player, Village, tree.Provider);
            if (full)
            {
                var weakest = account.Survivors.MinBy(survivor => survivor.Own.level.level).InVillage;
                // Only a higher level takes the place: a newcomer of level 5 replaces a 4, but not
                // another 5.
                if (account.Player.survivor.survivors[weakest.templateId].level.level < terms.level.level)
                    weakest.templateId = person;
            }
            bought.Add(Id.Item(person));
            // One mercenary a day is enough, so the rest of the shop waits.
            return;
        }
    }

    /// <summary>
    /// Evaluated anew at each use, so SendRaiders works with the units as ImproveRaiders has left
    /// them.
    /// </summary>
    IEnumerable<(TemplateId Id, UnitBalanceValues Values)> Raiders =>
        from item in tree.Provider.GetUnitShop().shopItems
        let reached = UnitRules.GetReached(Village.units, item.shopItem, tree.Provider)
        let values = tree.Provider.GetUnit(reached)
        where RequirementRules.IsMet(values.trainingConfig.requirement, Facts)
        select (reached, values);

    void ImproveRaiders()
    {
        foreach (var (_, unit) in Raiders.ToList())
        {
            // The upgrade must leave FoodReserve days of meals untouched. As this asks for more
            // than the price, the payment below succeeds.
            if (
                !UnitRules.HasUpgrade(unit)
                || !RequirementRules.IsMet(unit.upgradeConfig.requirement, Facts)
                || !CanPay(unit.upgradeConfig.upgradeCosts + Meals * FoodReserve)
            )
                continue;

            TryPay(unit.upgradeConfig.upgradeCosts);
            Village.units.trainedUnits[unit.subUnitType] = new()
            {
                unitTemplateId = unit.upgradeConfig.upgradeTemplateId,
            };
            bought.Add("raiders");
            return;
        }
    }

    /// <summary>He trains as many raiders as a day has time for and loses them all. Of their loot he counts nothing.</summary>
    void SendRaiders()
    {
        var (kinds, places) = (
            Raiders.Select(raider => raider.Values.trainingConfig).ToList(),
            Math.Min(SupplyADay, VillageRules.GetUnitStorage(Village, tree.Provider))
        );
        for (var i = 0; kinds.Count > 0; i++)
        {
            // The kinds take turns, and the first that no longer fits ends the training. With 10
            // places and ratings of 1 and 4 the places fall to 9, 5, 4 and 0, so four units are
            // trained.
            var kind = kinds[i % kinds.Count];
            places -= kind.supplyRating;
            if (places < 0 || !CanPay(kind.trainingCosts + Meals * FoodReserve))
                return;

            TryPay(kind.trainingCosts);
        }
    }
}
