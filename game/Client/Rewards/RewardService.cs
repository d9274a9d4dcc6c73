using IndexType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.IndexRewardType;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Wrenfield.Dunmarrow.Diorama;

/// <param name="rewardTier">Null if the player meets none.</param>
/// <param name="tier">Its place in the list.</param>
public readonly record struct RewardTierWithTierIndex(RewardTier? rewardTier, int tier);

/// <summary>What a reward of the balance data means for this player, now.</summary>
public interface IRewardService
{
    /// <summary>The last of its tiers whose requirement is met.</summary>
    RewardTierWithTierIndex FindRewardTierMatchingRequirement(RewardBalanceValues rewardBalanceValues);

    /// <summary>Follows tiers until a reward of another kind.</summary>
    RewardBalanceData GetRewardFromRewardTierBalanceValues(RewardBalanceData rewardBalanceData);

    /// <summary>How many choices it offers.</summary>
    int GetLengthOfIndexReward(RewardBalanceData reward);
    RewardLootSurvivorContentBalanceValues[] GetValidSurvivorsFromSurvivorContentBag(
        RewardBagSurvivorContentBalanceValues survivorContentBag
    );
    Costs GetCostsForReward(RewardBalanceData reward, int? index = null);

    /// <summary>Whether it is shown in the small pop-up rather than opened as a case.</summary>
    bool IsBuyPopupRewardData(RewardData rewardData);
    bool HasBuyPopUpRewardData();
}

public sealed class RewardService(MetaContext meta, CoreContext core, UIContext ui, IRequirementService requirements)
    : IRewardService
{
    IBalanceValuesProvider Balance => meta.Balance;

    public RewardTierWithTierIndex FindRewardTierMatchingRequirement(RewardBalanceValues rewardBalanceValues)
    {
        var tiers = rewardBalanceValues.rewardTiers;
        var index = Array.FindLastIndex(tiers, tier => requirements.ValidateRequirement(meta, core, tier.requirement));
        return index < 0 ? default : new(tiers[index], index);
    }

    public RewardBalanceData GetRewardFromRewardTierBalanceValues(RewardBalanceData rewardBalanceData) =>
        rewardBalanceData.balanceValues.type is var type and not RewardType.RewardTiers
            ? throw new ArgumentException($"Reward is not an rewardTier reward! RewardType: {type}")
            : Resolve(rewardBalanceData);

    public int GetLengthOfIndexReward(RewardBalanceData reward)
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
            IndexType.SurvivorContentBagIndex => GetValidSurvivorsFromSurvivorContentBag(
                ContentOf(Balance.GetRewardBag(values.indexSurvivorContentRewardBagId))
            ).Length,
            var other => throw new ArgumentException($"Unsupported enum value: {other}"),
        };
    }

    public RewardLootSurvivorContentBalanceValues[] GetValidSurvivorsFromSurvivorContentBag(
        RewardBagSurvivorContentBalanceValues survivorContentBag
    ) =>
        Array.FindAll(survivorContentBag.rewards, entry =>
            IsOwned(entry.id) || entry.storyNightRequirement <= core.Date.Day
        );

    public Costs GetCostsForReward(RewardBalanceData reward, int? index = null)
    {
        var values = Resolve(reward).balanceValues;
        if (values.type == RewardType.RewardBags)
            return values.rewardBagTemplateIds.Aggregate(Costs.Empty, (sum, bag) => sum + CostsOfBag(bag, index));
        if (values.type != RewardType.IndexReward)
            throw new ArgumentException($"Can't calculate costs for rewardType: {values.type}, rewardId: {reward.id}");
        if (index is not { } choice)
            throw new ArgumentException(
                $"Index is undefined but is needed for rewardType: RewardIndex. RewardId: {reward.id}"
            );

        return values.indexRewardType switch
        {
            IndexType.InnerRewardsIndex => GetCostsForReward(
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

    public bool IsBuyPopupRewardData(RewardData rewardData)
    {
        if (
            Array.Exists(rewardData.rewardBags, bag =>
                bag is { itemId.group: RewardBagItemGroup.Survivor, amount: > 1 }
            )
        )
            return false;

        return string.IsNullOrEmpty(rewardData.id)
            || Balance.TryGetDocument<RewardBalanceData>(new(rewardData.id))?.balanceValues
                is null
                    or { type: RewardType.GemOnly or RewardType.Income or RewardType.RewardBags }
                    or {
                        type: RewardType.IndexReward,
                        indexRewardType: IndexType.SurvivorContentBagIndex or IndexType.LootIndex
                    };
    }

    public bool HasBuyPopUpRewardData() =>
        ui.GetGroup(UIMatcher.RewardData).FirstOrDefault(entity => !entity.IsDestroy) is { } received
        && IsBuyPopupRewardData(received.RewardData.Value);

    RewardBalanceData Resolve(RewardBalanceData reward)
    {
        while (reward.balanceValues.type == RewardType.RewardTiers)
        {
            // Who meets no tier yet is shown the first.
            var tier = FindRewardTierMatchingRequirement(reward.balanceValues).tier;
            reward = Balance.GetRewardData(reward.balanceValues.rewardTiers[tier].rewardTemplateId);
        }
        return reward;
    }

    Costs CostsOfBag(TemplateId bagId, int? index)
    {
        var bag = Balance.GetRewardBag(bagId);
        return
            bag is { useOtherCostsWhenNewSurvivor: true, itemId.group: RewardBagItemGroup.Survivor }
            && !IsOwned(SurvivorOf(bag, index))
            ? bag.costsWhenNewSurvivor
            : bag.costs;
    }

    TemplateId SurvivorOf(RewardBagBalanceValues bag, int? index)
    {
        var id = bag.itemId.templateId;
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

    RewardBagSurvivorContentBalanceValues ContentOf(RewardBagBalanceValues bag) =>
        Balance.GetRewardBagSurvivorContentBalanceData(new(bag.itemId.templateId)).balanceValues;

    bool IsOwned(TemplateId survivor) =>
        meta.TryGetEntityWithSurvivorTemplate(survivor) is { IsSurvivorUnlocked: true };
}

public interface IRewardLootService
{
    /// <summary>The name by which the analytics know an item of loot.</summary>
    string GetNameOfTypeByGroup(RewardBagItemGroup group, int type);
}

public sealed class RewardLootService : IRewardLootService
{
    public string GetNameOfTypeByGroup(RewardBagItemGroup group, int type) =>
        group switch
        {
            RewardBagItemGroup.Resource => Enum.GetName((ResourceType)type),
            RewardBagItemGroup.Blueprint => Enum.GetName((BlueprintType)type),
            RewardBagItemGroup.Consumable => Enum.GetName((ConsumableClass)type),
            RewardBagItemGroup.Weapon => Enum.GetName((WeaponType)type),
            RewardBagItemGroup.Currency => Enum.GetName((CurrencyType)type),
            RewardBagItemGroup.None => "None",
            _ => null,
        } ?? "unknown";
}

public interface IPlayerLevelRequirementRewardService
{
    /// <summary>The bonus that comes with a good at that level.</summary>
    TemplateId GetFirstOrEmptyPlayerLevelRequirementReward(
        MetaContext metaContext,
        TemplateId virtualGoodTemplateId,
        int playerLevel
    );
}

public sealed class PlayerLevelRequirementRewardService : IPlayerLevelRequirementRewardService
{
    public TemplateId GetFirstOrEmptyPlayerLevelRequirementReward(
        MetaContext metaContext,
        TemplateId virtualGoodTemplateId,
        int playerLevel
    )
    {
        var rewards = metaContext.Balance.GetIAPGood(virtualGoodTemplateId).playerLevelReward;
        return
            !rewards.IsEmpty()
            && metaContext
                .Balance.GetPlayerLevelRequirementReward(rewards)
                .playerLevel.LastOrDefault(entry => entry.requiredPlayerLevel <= playerLevel)
                is { rewardLootTableIds: [var first, ..] }
            ? first
            : TemplateId.Empty;
    }
}
