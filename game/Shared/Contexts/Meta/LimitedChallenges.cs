/*
 * Stores the running limited challenge, the player's score and pass state for it, and one entity
 * per reward. The first two are Unique, so the context holds one of each at a time.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, Unique, GenerateAnyStateListener]
public sealed class ActiveLimitedChallengeComponent : IComponent
{
    public int StartTimeUtcMinutes;
    public int EndTimeUtcMinutes;
    public int RewardIndex;
    public TemplateId LimitedChallengeTemplateId;
}

[Meta, Unique, GenerateAnyStateListener]
public sealed class ActiveLimitedChallengePlayerConfigComponent : IComponent { public int Score; public bool HasGoldpassBought; }

[Meta, GenerateStateListener, GenerateAnyStateListener, GenerateEventListener]
public sealed class ActiveLimitedChallengeRewardComponent : IComponent
{
    /// <summary>
    /// Reward indexes repeat from challenge to challenge, so one reward is identified by challenge
    /// entity and index together.
    /// </summary>
    [EntityIndex] public MetaEntityId ActiveLimitedChallengeEntityId;
    [EntityIndex] public int ChallengeRewardIndex;
    public LimitedChallengeReward Reward;
    public LimitedChallengeGoldpassFlag IsCollected;
}

[Meta, GenerateStateListener]
public sealed class FirstLimitedChallengeRewardItemUIComponent : IComponent { [PrimaryEntityIndex] public MetaEntityId ActiveLimitedChallengeEntityId; }
[Meta] public sealed class LimitedChallengeCompletedComponent : IComponent;
