/*
 * Rolls the definition of a reward into concrete bags for one recipient, without changing the
 * saved records. Each Roll makes a Dice of its own, which keeps the recipient and the faces
 * already drawn for that roll. Its Reward method branches on the type of the definition and calls
 * itself for tiers, containers and inner rewards, while loot tables go through Picks and Pick to
 * Bag, which settles content and amount. Many of these sequences are lazy and draw random numbers
 * while they are read, so each must be read one time only; Roll does so by collecting them into a
 * list.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>What decides which rewards are open to a player.</summary>
/// <param name="IsMet">Chooses among the tiers of a reward.</param>
/// <param name="Index">Chooses the content of an index reward: the number of a daily offer.</param>
public sealed record RewardRecipient(
    PlayerConfig Player,
    int MainBuildingLevel,
    int StoryNight,
    Func<Requirement, bool> IsMet,
    int Index = 0
);

/// <summary>Turns the definition of a reward into bags, and puts bags into the saved records.</summary>
public static partial class RewardRules
{
    /// <summary>
    /// Changes nothing: <see cref="Apply(RewardData, PlayerConfig, VillageConfig, IBalanceValuesProvider, long)"/> does.
    /// What an advert adds comes as a reward of its own, and so does each reward of a container.
    /// </summary>
    public static List<RewardData> Roll(
        TemplateId rewardId,
        RewardRecipient recipient,
        IBalanceValuesProvider balance,
        IRandomNumberService random
    ) => [.. new Dice(recipient, balance, random).Reward(rewardId)];

    /// <summary>Rolls what the data name in place of a reward: a loot table or a bag.</summary>
    public static List<RewardData> Roll(
        LootTableOrBag source,
        RewardRecipient recipient,
        IBalanceValuesProvider balance,
        IRandomNumberService random
    )
    {
        // A loose loot table is rolled like a reward with one table and one pick. A source that is
        // neither table nor bag is taken for the id of a reward.
        var (dice, id) = (new Dice(recipient, balance, random), source.templateId);
        return source.type switch
        {
            LootTableOrBagType.Loot => [.. dice.Picks("", id.value, [id], [1])],
            LootTableOrBagType.Bag =>
            [
                new()
                {
                    id = "",
                    rewardId = id.value,
                    rewardBags = [.. dice.Bag(id)],
                },
            ],
            _ => [.. dice.Reward(id)],
        };
    }

    /// <summary>The last tier whose requirement is met; -1 when there is none.</summary>
    public static int FindTier(RewardBalanceValues reward, Func<Requirement, bool> isMet) =>
        Array.FindLastIndex(reward.rewardTiers, tier => isMet(tier.requirement));

    /// <summary>One bag for each kind that the income holds.</summary>
    public static RewardBag[] BagsOf(Income income)
    {
        // Bags are made for zero amounts too and dropped at the end: 100 gold, no gems and 50 wood
        // give two bags, gold first.
        RewardBag[] bags =
        [
            BagOf(RewardBagItemGroup.Currency, (int)CurrencyType.Gold, income.currency.gold),
            BagOf(RewardBagItemGroup.Currency, (int)CurrencyType.Gem, income.currency.gem),
            .. Enum.GetValues<ResourceType>()
                .Select(type => BagOf(RewardBagItemGroup.Resource, (int)type, income.resource[type])),
        ];
        return Array.FindAll(bags, bag => bag.amount > 0);
    }

    /// <summary>
    /// The ids start empty; Apply fills them when the bag holds weapons.
    /// </summary>
    static RewardBag BagOf(
        RewardBagItemGroup group,
        int type,
        int amount,
        string? templateId = null,
        RarityType quality = RarityType.Common
    ) =>
        new()
        {
            itemId = new()
            {
                group = group,
                type = type,
                templateId = templateId ?? "",
            },
            quality = quality,
            amount = amount,
            ids = [],
        };

    sealed class Dice(RewardRecipient recipient, IBalanceValuesProvider balance, IRandomNumberService random)
    {
        // Portraits and emojis can be had once, also from a case with several picks.
        readonly HashSet<TemplateId> drawnFaces = [];

        /// <summary>
        /// Definitions may nest but must not form a circle, as nothing here would end the
        /// recursion. An unknown type gives no reward.
        /// </summary>
        public IEnumerable<RewardData> Reward(TemplateId id)
        {
            var reward = balance.GetReward(id);
            return reward.type switch
            {
                RewardBalanceValues.Type.NRewardLootPicks => Picks(
                    id.value,
                    id.value,
                    reward.rewardLootTemplateIds,
                    reward.pickCounts
                ),
                RewardBalanceValues.Type.GemOnly => [Pack(id, reward.rewardLootTemplateIds.Select(Gems))],
                RewardBalanceValues.Type.SurvivorChest => [Pack(id, Chest(reward))],
                RewardBalanceValues.Type.RewardTiers => Tier(reward),
                RewardBalanceValues.Type.Income => [Pack(id, BagsOf(reward.income))],
                RewardBalanceValues.Type.RewardBags =>
                [
                    Pack(id, reward.rewardBagTemplateIds.SelectMany(bag => Bag(bag))),
                ],
                RewardBalanceValues.Type.IndexReward => ByIndex(id, reward),
                RewardBalanceValues.Type.RewardContainer => reward.rewardContainerRewardTemplateIds.SelectMany(Reward),
                _ => [],
            };
        }

        /// <summary>
        /// Tables and counts belong together by position, and a surplus on either side is ignored.
        /// Counts of 2 and 1 for a plain table and an advert table give two rewards: one with two
        /// picks, one with a single pick marked as advert. A reward comes out even when its picks
        /// find nothing.
        /// </summary>
        public IEnumerable<RewardData> Picks(string id, string rewardId, TemplateId[] tableIds, int[] counts) =>
            tableIds
                .Zip(counts, (tableId, count) => (Table: balance.GetRewardLoot(tableId).balanceValues, Count: count))
                .SelectMany(pick => Enumerable.Repeat(pick.Table, pick.Count))
                .GroupBy(table => table.adReward)
                .Select(tables => new RewardData
                {
                    id = id,
                    rewardId = rewardId,
                    isAdReward = tables.Key,
                    rewardBags = [.. tables.SelectMany(Pick)],
                });

        /// <summary>
        /// What one bag holds. Nothing when the bag names a list from which nothing is left for this player.
        /// </summary>
        public IEnumerable<RewardBag> Bag(TemplateId id, int? index = null)
        {
            var bag = balance.GetRewardBag(id);
            var item = new TemplateId(bag.itemId.templateId);
            // The second part of the id tells a list from a plain item: "json/consumables/..."
            // gives "consumables", which is no list, so the item itself is chosen. An id without a
            // slash would throw here.
            var (chosen, fallback) = (item.IsEmpty() ? "" : item.value.Split('/')[1]) switch
            {
                "rewardBagSurvivorContent" => (Survivor(item, index), TemplateId.Empty),
                "rewardBagEmojiContent" => Emoji(item),
                "rewardBagPlayerPortraitContent" => Portrait(item),
                _ => (item, TemplateId.Empty),
            };
            // Null means that a list had nothing left. An empty id, as bags of currency can have,
            // isn't null and goes on. The fallback is rolled as a full bag and may name a list in
            // turn.
            if (chosen is not { } templateId)
                return fallback.IsEmpty() ? [] : Bag(fallback);

            // The upper bound is exclusive, hence the 1: a bag of 2 to 4 can give 2, 3 or 4.
            var amount = random.GetRandomInteger(bag.minAmount, bag.maxAmount + 1);
            return [BagOf(bag.itemId.group, bag.itemId.type, amount, templateId.value, bag.quality)];
        }

        static RewardData Pack(TemplateId id, IEnumerable<RewardBag> bags) =>
            new()
            {
                id = id.value,
                rewardId = id.value,
                rewardBags = [.. bags],
            };

        /// <summary>
        /// Closed entries are removed before the draw, so the weights count only among the open
        /// ones. When none is open, the pick gives nothing.
        /// </summary>
        IEnumerable<RewardBag> Pick(RewardLootWithAdWatchBonusBalanceValues table) =>
            Draw(table.rewards.Where(entry => IsOpen(balance.GetRewardBag(entry.id))), entry => entry.weight)
                is { } drawn
                ? Bag(drawn.id)
                : [];

        /// <summary>
        /// Both limits are inclusive: a bag that requires level 5 is open at level 5.
        /// </summary>
        bool IsOpen(RewardBagBalanceValues bag) =>
            bag.mainBuildingLevelRequirement <= recipient.MainBuildingLevel
            && bag.storyNightRequirement <= recipient.StoryNight;

        RewardBag Gems(TemplateId id)
        {
            var gems = balance.GetGemOnlyReward(id);
            return BagOf(RewardBagItemGroup.Currency, (int)CurrencyType.Gem, gems.amount, quality: gems.quality);
        }

        /// <summary>
        /// The fixed bags come first. Then each bonus has a throw of its own, so several can join
        /// or none. As the query is lazy, a bonus is thrown for only after the bags before it were
        /// rolled, which fixes the order of the random numbers.
        /// </summary>
        IEnumerable<RewardBag> Chest(RewardBalanceValues chest) =>
            chest
                .survivorChestRewardBagIds.Concat(
                    (chest.survivorChestBonusBags ?? [])
                        .Where(bonus => random.GetRandomDouble() < bonus.chance)
                        .Select(bonus => bonus.bag)
                )
                .SelectMany(bag => Bag(bag));

        /// <summary>
        /// The rewards are collected before they are marked, because reading a lazy sequence again
        /// would roll anew and lose the mark. With nested tiers the outer number is written last
        /// and stays.
        /// </summary>
        List<RewardData> Tier(RewardBalanceValues reward)
        {
            var tier = FindTier(reward, recipient.IsMet);
            List<RewardData> rewards = tier < 0 ? [] : [.. Reward(reward.rewardTiers[tier].rewardTemplateId)];
            rewards.ForEach(rolled => rolled.rewardTier = tier);
            return rewards;
        }

        /// <summary>
        /// Here the recipient's index takes the place of the draw, so the weights and requirements
        /// of the entries aren't read. The amount of a bag is still random.
        /// </summary>
        IEnumerable<RewardData> ByIndex(TemplateId id, RewardBalanceValues reward) =>
            reward.indexRewardType switch
            {
                RewardBalanceValues.IndexRewardType.SurvivorContentBagIndex =>
                [
                    Pack(id, Bag(reward.indexSurvivorContentRewardBagId, recipient.Index)),
                ],
                RewardBalanceValues.IndexRewardType.LootIndex =>
                [
                    Pack(id, Bag(AtIndex(balance.GetRewardLoot(reward.indexLootTemplateId).balanceValues.rewards).id)),
                ],
                RewardBalanceValues.IndexRewardType.InnerRewardsIndex => Reward(AtIndex(reward.innerRewardTemplateIds)),
                _ => [],
            };

        /// <summary>
        /// The index wraps round: 7 among 5 choices takes the one at 2. There must be at least one
        /// choice, or the remainder throws, and the index must not be negative.
        /// </summary>
        T AtIndex<T>(T[] choices) => choices[recipient.Index % choices.Length];

        TemplateId? Survivor(TemplateId contentId, int? index)
        {
            var people = balance.GetRewardBagSurvivorContentBalanceData(contentId).balanceValues.rewards;

            // The card of an offer shows the person at its number in the whole list, so he is the one who comes.
            if (index is not null && people.Length > 0)
                return AtIndex(people).id;

            // A survivor from a later night stays in the draw if the player already has him: with
            // a requirement of 20 at night 12, only an owner can get him, as cards.
            var open = people.Where(entry =>
                entry.storyNightRequirement <= recipient.StoryNight || IsUnlocked(recipient.Player, entry.id)
            );
            // Null when nobody is open; as Bag has no fallback for survivors, it then gives
            // nothing.
            return Draw(open, entry => entry.weight)?.id;
        }

        (TemplateId?, TemplateId) Emoji(TemplateId contentId)
        {
            var content = balance.GetEmojiRewardBagContent(contentId);
            // An emoji may stand in the list only once, as ToDictionary throws on a duplicate id.
            var weights = content.lootBags.ToDictionary(entry => entry.id, entry => entry.weight);
            return (Face(weights, recipient.Player.emojis.unlocked), content.fallbackBagTemplateId);
        }

        (TemplateId?, TemplateId) Portrait(TemplateId contentId)
        {
            var content = balance.GetDocument<RewardBagPlayerPortraitContentBalanceData>(contentId).balanceValues;
            var weights = content.lootBags.ToDictionary(entry => entry.id, entry => entry.weight);
            return (Face(weights, recipient.Player.portraits.unlocked), content.fallbackBagTemplateId);
        }

        /// <summary>
        /// Null when the player has every face with a chance to be drawn, which sends Bag to the
        /// fallback.
        /// </summary>
        TemplateId? Face(Dictionary<TemplateId, int> weights, List<TemplateId> owned)
        {
            var missing = weights.Where(entry => !owned.Contains(entry.Key) && !drawnFaces.Contains(entry.Key));
            if (!random.TryDraw(missing, entry => entry.Value, out var drawn))
                return null;
            // The owned list doesn't change until Apply runs, so without this note a second pick
            // of the same roll could bring the same face.
            drawnFaces.Add(drawn.Key);
            return drawn.Key;
        }

        /// <summary>
        /// Turns a failed draw into null. This works for classes only, which is why Face, whose
        /// entries are value pairs, calls TryDraw itself.
        /// </summary>
        T? Draw<T>(IEnumerable<T> entries, Func<T, int> weightOf)
            where T : class => random.TryDraw(entries, weightOf, out var drawn) ? drawn : null;
    }
}
