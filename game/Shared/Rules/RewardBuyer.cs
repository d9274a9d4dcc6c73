/*
 * Works out what a reward costs one player, how many choices it offers and which goods it
 * promises. GetLength, GetCosts and GetPromised first send the reward through Resolve, so they see
 * what lies behind its tiers, while their error messages name the reward that was passed in. The
 * player is known only through IsMet, OwnsSurvivor and StoryNight, so the answers change with what
 * these report.
 */
using IndexType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.IndexRewardType;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Which rewards are on sale to a player, and for how much. Client and server know him in different records.</summary>
public sealed record RewardBuyer(
    IBalanceValuesProvider Balance,
    Func<Requirement, bool> IsMet,
    Func<TemplateId, bool> OwnsSurvivor,
    int StoryNight
)
{
    /// <summary>Follows tiers until a reward of another kind. Who meets no tier yet gets the first.</summary>
    public RewardBalanceData Resolve(RewardBalanceData reward)
    {
        // A tier may lead to further tiers, hence the loop. It ends only if the chain reaches
        // another kind of reward, so tiers must not lead back to themselves.
        while (reward.balanceValues.type == RewardType.RewardTiers)
        {
            // FindTier's negative result for no match becomes 0, which needs at least one tier in
            // the list.
            var tier = Math.Max(RewardRules.FindTier(reward.balanceValues, IsMet), 0);
            reward = Balance.GetRewardData(reward.balanceValues.rewardTiers[tier].rewardTemplateId);
        }
        return reward;
    }

    /// <summary>How many choices an index reward offers.</summary>
    public int GetLength(RewardBalanceData reward)
    {
        var values = Resolve(reward).balanceValues;
        if (values.type != RewardType.IndexReward)
            throw new ArgumentException(
                $"GetLengthOfIndexReward only works when the reward type is rewardIndex. RewardId: {reward.id}"
            );

        return values.indexRewardType switch
        {
            IndexType.InnerRewardsIndex => values.innerRewardTemplateIds.Length,
            IndexType.LootIndex => Balance.GetRewardLoot(values.indexLootTemplateId).balanceValues.rewards.Length,
            IndexType.SurvivorContentBagIndex => GetOpenSurvivors(
                ContentOf(Balance.GetRewardBag(values.indexSurvivorContentRewardBagId))
            ).Length,
            var other => throw new ArgumentException($"Unsupported enum value: {other}"),
        };
    }

    /// <summary>
    /// A survivor the player owns stays open even before its story night. The entries keep their
    /// order.
    /// </summary>
    public RewardLootSurvivorContentBalanceValues[] GetOpenSurvivors(RewardBagSurvivorContentBalanceValues content) =>
        Array.FindAll(content.rewards, entry => OwnsSurvivor(entry.id) || entry.storyNightRequirement <= StoryNight);

    public Costs GetCosts(RewardBalanceData reward, int? index)
    {
        var values = Resolve(reward).balanceValues;
        // The bags' costs add up, starting from Costs.Empty, and each bag gets the same index.
        if (values.type == RewardType.RewardBags)
            return values.rewardBagTemplateIds.Aggregate(Costs.Empty, (sum, bag) => sum + CostsOfBag(bag, index));
        if (values.type != RewardType.IndexReward)
            throw new ArgumentException($"Can't calculate costs for rewardType: {values.type}, rewardId: {reward.id}");
        if (index is not { } choice)
            throw new ArgumentException(
                $"Index is undefined but is needed for rewardType: RewardIndex. RewardId: {reward.id}"
            );

        // An inner choice wraps around: 5 among 3 rewards picks number 2. The inner reward is
        // priced by the same method, tiers included, and receives the 5 unreduced. A loot choice
        // doesn't wrap and must lie within the list.
        return values.indexRewardType switch
        {
            IndexType.InnerRewardsIndex => GetCosts(
                Balance.GetRewardData(values.innerRewardTemplateIds[choice % values.innerRewardTemplateIds.Length]),
                index
            ),
            IndexType.LootIndex => CostsOfBag(
                Balance.GetRewardLoot(values.indexLootTemplateId).balanceValues.rewards[choice].id,
                index
            ),
            IndexType.SurvivorContentBagIndex => CostsOfBag(values.indexSurvivorContentRewardBagId, index),
            var other => throw new ArgumentException($"Unsupported enum value: {other}"),
        };
    }

    /// <summary>
    /// The goods that a reward surely brings, at most. A reward whose content is drawn promises nothing.
    /// </summary>
    public RewardBag[] GetPromised(RewardBalanceData reward, int? index)
    {
        var values = Resolve(reward).balanceValues;
        // Where GetCosts would throw, this gives an empty list: a loot reward without an index
        // falls through to the last case, as do the other index rewards.
        return (values.type, values.indexRewardType, index) switch
        {
            (RewardType.Income, _, _) => RewardRules.BagsOf(values.income),
            (RewardType.RewardBags, _, _) => [.. values.rewardBagTemplateIds.Select(LargestOf)],
            (RewardType.IndexReward, IndexType.LootIndex, { } choice) =>
            [
                LargestOf(Balance.GetRewardLoot(values.indexLootTemplateId).balanceValues.rewards[choice].id),
            ],
            _ => [],
        };
    }

    RewardBag LargestOf(TemplateId bagId)
    {
        var bag = Balance.GetRewardBag(bagId);
        return new()
        {
            itemId = bag.itemId,
            quality = bag.quality,
            amount = bag.maxAmount,
            ids = [],
        };
    }

    Costs CostsOfBag(TemplateId bagId, int? index)
    {
        var bag = Balance.GetRewardBag(bagId);
        // The order of the conditions matters: SurvivorOf throws on ids it doesn't know and on a
        // missing index, so it is asked only about survivor bags that have a second price.
        return
            bag is { useOtherCostsWhenNewSurvivor: true, itemId.group: RewardBagItemGroup.Survivor }
            && !OwnsSurvivor(SurvivorOf(bag, index))
            ? bag.costsWhenNewSurvivor
            : bag.costs;
    }

    TemplateId SurvivorOf(RewardBagBalanceValues bag, int? index)
    {
        var id = bag.itemId.templateId;
        // The second part of the id decides: "x/survivor/y" names the survivor itself, while
        // survivor content needs the index to pick one. An id without a slash gives null here and
        // ends in the exception.
        return id.Split('/').ElementAtOrDefault(1) switch
        {
            "survivor" or "survivors" => new(id),
            "rewardBagSurvivorContent" => index is { } choice
                ? ContentOf(bag).rewards[choice].id
                : throw new ArgumentException(
                    $"Index can't be null when the rewardBag is of type survivorContent. survivorContentId: {id}"
                ),
            var other => throw new ArgumentException($"Don't know templateType: {other}, from TemplateId: {id}"),
        };
    }

    /// <summary>
    /// The bag's item id must name survivor content, as it is used as the key to look that up.
    /// </summary>
    RewardBagSurvivorContentBalanceValues ContentOf(RewardBagBalanceValues bag) =>
        Balance.GetRewardBagSurvivorContentBalanceData(new(bag.itemId.templateId)).balanceValues;
}
