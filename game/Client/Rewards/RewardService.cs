using IndexType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.IndexRewardType;
using RewardType = Wrenfield.Dunmarrow.DMShared.RewardBalanceValues.Type;

namespace Wrenfield.Dunmarrow.Diorama;

/// <param name="rewardTier">Null if the player meets none.</param>
/// <param name="tier">Its place in the list.</param>
public readonly record struct RewardTierWithTierIndex(RewardTier? rewardTier, int tier);

/// <summary>What a reward of the balance data means for this player, now.</summary>
public interface IRewardService
{
    /// <summary>The player as the rules of the sale know him.</summary>
    RewardBuyer Buyer { get; }

    /// <summary>Finds the last tier of a reward whose requirement the player meets.</summary>
    RewardTierWithTierIndex FindRewardTierMatchingRequirement(RewardBalanceValues rewardBalanceValues);

    /// <summary>
    /// Follows a reward with tiers to the one that it stands for, until that is of another kind.
    /// </summary>
    RewardBalanceData GetRewardFromRewardTierBalanceValues(RewardBalanceData rewardBalanceData);

    /// <summary>Returns among how many things an index can choose in this reward.</summary>
    int GetLengthOfIndexReward(RewardBalanceData reward);
    RewardLootSurvivorContentBalanceValues[] GetValidSurvivorsFromSurvivorContentBag(
        RewardBagSurvivorContentBalanceValues survivorContentBag
    );
    Costs GetCostsForReward(RewardBalanceData reward, int? index = null);

    /// <summary>Whether the reward is shown in the small pop-up rather than opened as a case.</summary>
    bool IsBuyPopupRewardData(RewardData rewardData);
    bool HasBuyPopUpRewardData();
}

public sealed class RewardService(MetaContext meta, CoreContext core, UIContext ui, IRequirementService requirements)
    : IRewardService
{
    public RewardBuyer Buyer =>
        new(
            Balance,
            requirement => requirements.ValidateRequirement(meta, core, requirement),
            survivor => meta.TryGetEntityWithSurvivorTemplate(survivor) is { IsSurvivorUnlocked: true },
            core.HasDate ? core.Date.Day : 0
        );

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
            : Buyer.Resolve(rewardBalanceData);

    public int GetLengthOfIndexReward(RewardBalanceData reward) => Buyer.GetLength(reward);

    public RewardLootSurvivorContentBalanceValues[] GetValidSurvivorsFromSurvivorContentBag(
        RewardBagSurvivorContentBalanceValues survivorContentBag
    ) => Buyer.GetOpenSurvivors(survivorContentBag);

    public Costs GetCostsForReward(RewardBalanceData reward, int? index = null) => Buyer.GetCosts(reward, index);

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
