/*
 * Measures how much of his goods the player spends, and how gifts and hired people compare with
 * what he has himself. Judge first lists each evening's production, and all later shares are taken
 * from that list. Use is checked over every run of ten days, while the results of Gifts and
 * WeakHires are checked only on the pay days that were played.
 */
namespace Balance;

/// <summary>What the player makes has a use, and what others give him is worth having.</summary>
static class Uses
{
    const int Span = 10;
    const float LeastUsed = 0.5f;
    static readonly ResourceType[] goods =
    [
        ResourceType.Wood,
        ResourceType.Stone,
        ResourceType.Food,
        ResourceType.Ammo,
    ];
    static readonly int[] payDays = [10, 20, 30, 45, 60];

    /// <summary>What a gift brings, as a share of a day's make.</summary>
    const float LeastPay = 0.1f;
    const float MostPay = 0.5f;

    public static Verdict Judge(BalanceTree tree, IReadOnlyList<PlayedDay> days)
    {
        // This list is read by place and by day.Number alike, so the days must start with number 0
        // and leave none out.
        var made = days.Select(day => day.Evening.Production(tree)).ToList();
        var (notes, broken) = (new List<string>(), new List<string>());
        foreach (var decade in days.Chunk(Span))
            notes.Add(
                $"days {decade[0].Number + 1} to {decade[^1].Number + 1}: he uses {string.Join(", ", goods.Select(good => $"{decade.Sum(day => day.Used[good]) / Math.Max(1f, decade.Sum(day => made[day.Number][good])):P0} of his {good.ToString().ToLowerInvariant()}"))}"
            );
        foreach (var good in goods)
        {
            // The spans slide by one day: 60 days give 51 of them, 12 days give 3, and fewer than
            // ten give none. The floor of 1 avoids a division by zero where nothing is made.
            var spans = Enumerable
                .Range(0, Math.Max(0, days.Count - Span + 1))
                .Select(first =>
                    (
                        First: first + 1,
                        Share: days.Skip(first).Take(Span).Sum(day => day.Used[good])
                            / Math.Max(1f, made.Skip(first).Take(Span).Sum(day => day[good]))
                    )
                )
                .Where(span => span.Share < LeastUsed)
                .ToList();
            // The days named run from the start of the first weak span to the end of the last;
            // spans between them may have passed.
            if (spans.Count > 0)
                broken.Add(
                    $"{good}: too little is used in {spans.Count} spans of {Span} days, from day {spans[0].First} to day {spans[^1].First + Span - 1}; the least is {spans.Min(span => span.Share):P0}"
                );
        }
        foreach (var number in payDays.Where(number => number <= days.Count))
        {
            var (evening, make) = (days[number - 1].Evening, made[number - 1]);
            notes.Add(
                $"{number, 3}  makes {make.wood} wood, {make.stone} stone, {make.food} food, {make.ammo} ammunition"
            );
            foreach (var (name, gift) in Gifts(tree, evening))
            {
                // The good with the largest share decides. If a day makes 200 wood and 100 stone,
                // a gift of 30 wood and 60 stone has shares of 0.15 and 0.6, and 0.6 is too much.
                // A share of 0 means that the gift holds nothing he makes, and is not judged.
                var share = goods.Max(good => make[good] == 0 ? 0 : gift[good] / (float)make[good]);
                if (share is > 0 and (< LeastPay or > MostPay))
                    broken.Add($"on day {number}, {name} brings {share:P0} of what a day makes");
            }
            broken.AddRange(
                WeakHires(tree, evening).Select(name => $"on day {number}, {name} is weaker than his own people")
            );
        }
        return new("Uses", notes, broken);
    }

    /// <summary>What missions, bundles and the daily sale bring of the goods that he makes.</summary>
    static IEnumerable<(string Name, ResourceConfig Goods)> Gifts(BalanceTree tree, Account account)
    {
        var provider = tree.Provider;
        var facts = new SavedFacts(account.Player, account.Village, provider);
        var recipient = new RewardRecipient(
            account.Player,
            VillageRules.GetMainBuildingLevel(account.Village, provider),
            facts.Day,
            need => RequirementRules.IsMet(need, facts)
        );
        var buyer = new RewardBuyer(
            provider,
            recipient.IsMet,
            account.Player.survivor.survivors.ContainsKey,
            facts.Day
        );

        var missions =
            from slot in tree.Get<MissionSlotsSetupBalanceData>(FixedIds.MissionSlots).balanceValues.slotTemplateIds
            from setup in provider.GetMissionSlot(slot).slotSetup.levelSetups
            where setup.minLevel <= facts.PlayerLevel && facts.PlayerLevel <= setup.maxLevel
            from offer in provider
                .GetDocument<MissionsPerSlotBalanceData>(setup.missionSlotTemplateId)
                .balanceValues.missionsPerSlot
            select offer.mission;
        // Several slots can lead to the same mission, which is to be judged once.
        foreach (var mission in missions.Distinct())
            yield return (Id.Item(mission), Sum(provider.GetMission(mission).meta.rewardLootIds));

        foreach (var promotion in tree.All<PromotionBalanceValuesData>())
        {
            // A promotion whose good is missing or has no reward id brings nothing to compare, and
            // is passed over.
            if (
                tree.Find(promotion.balanceValues.defaultVirtualGoodId) is VirtualGoodBalanceData
                {
                    balanceValues.rewardId: { Length: > 0 } reward
                }
            )
                yield return (Id.Item(new(promotion.id)), Sum([new(reward)]));
        }

        foreach (var slot in provider.GetDailyOffers().slotTemplateIds)
        {
            var reward = buyer
                .Resolve(provider.GetRewardData(tree.Get<DailyOfferSlotBalanceData>(slot).balanceValues.rewardId))
                .balanceValues;
            if (string.IsNullOrEmpty(reward.indexLootTemplateId.value))
                continue;

            foreach (var row in provider.GetRewardLoot(reward.indexLootTemplateId).balanceValues.rewards)
            {
                var bag = provider.GetRewardBag(row.id);
                // Each resource row is a gift of its own, taken at its smallest amount.
                if (bag.itemId.group == RewardBagItemGroup.Resource)
                    yield return (Id.Item(row.id), ResourceConfig.Of((ResourceType)bag.itemId.type, bag.minAmount));
            }
        }

        // Each reward is rolled with a new generator of seed 1, so that chance does not change the
        // verdict from run to run.
        ResourceConfig Sum(IEnumerable<TemplateId> rewards) =>
            rewards
                .SelectMany(reward => RewardRules.Roll(reward, recipient, provider, new RandomNumberService(1)))
                .SelectMany(reward => reward.rewardBags)
                .Where(bag => bag.itemId.group == RewardBagItemGroup.Resource)
                .Aggregate(ResourceConfig.Empty, (sum, bag) => sum + RewardRules.IncomeOf(bag).resource);
    }

    static IEnumerable<string> WeakHires(BalanceTree tree, Account account)
    {
        // Mercenaries are kept out, or they would shift the level they are measured by. At least
        // one other survivor must be there, as Average throws on an empty sequence.
        var own = account
            .Survivors.Where(survivor => !tree.Provider.GetSurvivor(survivor.InVillage.templateId).meta.isMercenary)
            .Average(survivor => survivor.Own.level.level);
        // Rounding down spares a mercenary who is less than a level behind: against an average of
        // 5.7, level 5 passes and level 4 is weak.
        return from item in tree.Provider.GetMercenaryShop().shopItems
            let offer = tree.Provider.GetMercenary(item)
            let row = SurvivorRules.GetMercenaryLevelIndex(offer, account.Player.level.level)
            where row >= 0 && offer.balanceValues.meta.mercenaryLevels[row].level.level < Math.Floor(own)
            select $"{Id.Item(offer.mercenary)} ({offer.balanceValues.meta.mercenaryLevels[row].level.level} to {own:0.0})";
    }
}
