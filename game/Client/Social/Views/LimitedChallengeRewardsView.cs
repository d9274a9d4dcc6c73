/*
 * Fills a scroll list with the challenge's marker item and its rewards, and scrolls towards the
 * furthest reward reached. GetMatcher and Filter admit both kinds of entity, while
 * RequireEntityIdForIndex fixes their order. Added or removed rewards refresh the list from
 * GetEntityIds; a new score is only stored and doesn't move the list.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The ladder of rewards. Its first item stands before the rewards and shows none.</summary>
public sealed class LimitedChallengeRewardsView
    : MetaEntityGenericScrollSnapGroupStateView<LimitedChallengeRewardView>,
        IActiveLimitedChallengeRewardEventListener,
        IActiveLimitedChallengePlayerConfigAnyStateListener
{
    public Transform? LimitedChallengeRewardItemParent;

    int score;

    protected override Transform UseAsParent => LimitedChallengeRewardItemParent ?? base.UseAsParent;

    public override MetaEntityId RequireEntityIdForIndex(int index)
    {
        var challenge = Meta.ActiveLimitedChallengeEntity?.id ?? default;
        // The marker takes index 0, which shifts the rewards by one: list index 3 is reward index
        // 2. A missing entity gives the default id.
        return (
            index == 0
                ? Meta.TryGetEntityWithFirstLimitedChallengeRewardItemUI(challenge)
                : Meta.TryGetEntityWithLimitedChallengeRewardCustom(challenge, index - 1)
        )?.id
            ?? default;
    }

    public void MoveToHighestUnlockedReward()
    {
        // The number of reached steps less one: with four reached, highest is 3 and the list moves
        // to 2. With two or fewer, highest is at most 1 and the list stays put.
        var highest =
            ChallengeSteps
                .Of(Meta.ActiveLimitedChallengeEntity?.id ?? default)
                .Count(step => score >= step.Reward.scoreNeeded) - 1;
        if (highest < 2)
            return;

        ResetScrollSnap();
        ComponentAddedOrRemoved(GetEntityIds());
        MoveTo(highest - 1);
    }

    public void ActiveLimitedChallengeRewardAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        UpdateCountAndComponents();

    public void UpdateCountAndComponents() => ComponentAddedOrRemoved(GetEntityIds());

    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    ) => score = newScore;

    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId) { }

    protected override IMatcher<MetaEntity> GetMatcher() =>
        MetaMatcher.AnyOf(MetaMatcher.FirstLimitedChallengeRewardItemUI, MetaMatcher.ActiveLimitedChallengeReward);

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity)
            is { HasFirstLimitedChallengeRewardItemUI: true }
                or { HasActiveLimitedChallengeReward: true };

    protected override void InitializeListener(IListenerHandle listener)
    {
        // Reset before the listeners are added, so that a score they deliver is kept for the move
        // at the end.
        score = 0;
        listener.AddActiveLimitedChallengeRewardEventListener(this);
        listener.AddActiveLimitedChallengePlayerConfigAnyStateListener(this);
        MoveToHighestUnlockedReward();
    }
}
