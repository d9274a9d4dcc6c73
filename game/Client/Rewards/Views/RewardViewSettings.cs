namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Which template shows which reward.</summary>
public sealed class RewardViewSettings : DataAsset
{
    public RewardViewConfig RewardConfig = new();

    /// <summary>Templates by the name of the reward's type.</summary>
    public AssetPathDictionary RewardTypeMoulds = new();

    /// <summary>Templates by the reward's id, which come before those of the types.</summary>
    public AssetPathDictionary? RewardExceptionMoulds;
    public bool UnpackRewardTierReward;
}

/// <summary>One reward of a container. The settings only say how it looks, so they don't count for equality.</summary>
public readonly record struct RewardContainerItemInfo(
    int Amount,
    TemplateId RewardTemplateId,
    RewardViewSettings? RewardViewSettings
)
{
    public bool Equals(RewardContainerItemInfo other) =>
        Amount == other.Amount && RewardTemplateId == other.RewardTemplateId;

    public override int GetHashCode() => HashCode.Combine(Amount, RewardTemplateId);
}
