/*
 * Drives one item of the reward ladder from three sources: the reward entity it is bound to, the
 * player's score and gold pass, and the marker of the first item. The reward and player callbacks
 * store their part and then call UpdateCollectableViews, which combines both, so they may arrive
 * in either order. Collecting goes through Collect, which aims a button before pressing it, and
 * the buttons' success event leads to OnRewardSuccess. InitializeListener and CleanUp must stay a
 * pair.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One step of the challenge, with its reward for all and the one of the gold pass.</summary>
public sealed class LimitedChallengeRewardView
    : MetaEntityStateView,
        IActiveLimitedChallengeRewardStateListener,
        IActiveLimitedChallengePlayerConfigAnyStateListener,
        IFirstLimitedChallengeRewardItemUIStateListener
{
    public BoolViews IsFirstItemUIViews = new();
    public CollectLimitedChallengeRewardButton NormalRewardButton = new();
    public CollectLimitedChallengeRewardButton GoldpassRewardButton = new();
    public TemplateIdViews RewardIdViews = new();
    public TemplateIdViews GoldpassRewardIdViews = new();
    public IntViews ScoreNeededViews = new();
    public IntViews RewardIndexViews = new();
    public BoolViews IsRewardCollectedViews = new();
    public BoolViews IsGoldpassRewardCollectedViews = new();
    public BoolViews IsScoreReached = new();
    public BoolViews HasGoldpassBoughtViews = new();
    public BoolViews IsFirstLockedReward = new();

    /// <summary>
    /// Whether what was collected lies in a case, and not in the pop-up for things that were bought.
    /// </summary>
    public BoolViews NeedsRewardLootCaseMenu = new();

    int currentScore;
    MetaEntityId activeLimitedChallengeEntityId;

    public void CollectReward() => Collect(NormalRewardButton, LimitedChallengeGoldpassFlag.Normal);

    public void CollectGoldpassReward() => Collect(GoldpassRewardButton, LimitedChallengeGoldpassFlag.Goldpass);

    public void CollectBothRewards()
    {
        // The normal button is borrowed for both parts and then aimed at Normal again; otherwise
        // it would keep Both until the next UpdateCollectableViews.
        Collect(NormalRewardButton, LimitedChallengeGoldpassFlag.Both);
        NormalRewardButton.Refresh(RewardIndexViews.Value, LimitedChallengeGoldpassFlag.Normal);
    }

    public void ActiveLimitedChallengeRewardChanged(
        MetaEntityId newActiveLimitedChallengeEntityId,
        int newChallengeRewardIndex,
        LimitedChallengeReward newReward,
        LimitedChallengeGoldpassFlag newIsCollected
    )
    {
        // The id, the index and the needed score must be in place before UpdateCollectableViews,
        // which uses them to look up the step before this one.
        activeLimitedChallengeEntityId = newActiveLimitedChallengeEntityId;
        (RewardIdViews.Value, GoldpassRewardIdViews.Value) = (newReward.rewardId, newReward.goldPassRewardId);
        (ScoreNeededViews.Value, RewardIndexViews.Value) = (newReward.scoreNeeded, newChallengeRewardIndex);
        IsRewardCollectedViews.Value = newIsCollected.HasFlag(LimitedChallengeGoldpassFlag.Normal);
        IsGoldpassRewardCollectedViews.Value = newIsCollected.HasFlag(LimitedChallengeGoldpassFlag.Goldpass);
        UpdateCollectableViews();
    }

    public void ActiveLimitedChallengeRewardRemoved() { }

    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    )
    {
        (currentScore, HasGoldpassBoughtViews.Value) = (newScore, newHasGoldpassBought);
        UpdateCollectableViews();
    }

    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId)
    {
        // With a score of 0, only steps that need 0 or less still count as reached.
        currentScore = 0;
        HasGoldpassBoughtViews.Clear();
        UpdateCollectableViews();
    }

    public void FirstLimitedChallengeRewardItemUIChanged(MetaEntityId newActiveLimitedChallengeEntityId) =>
        IsFirstItemUIViews.Value = true;

    public void FirstLimitedChallengeRewardItemUIRemoved() => IsFirstItemUIViews.Value = false;

    public void UpdateCollectableViews()
    {
        var (index, needed) = (RewardIndexViews.Value, ScoreNeededViews.Value);
        NormalRewardButton.Refresh(index, LimitedChallengeGoldpassFlag.Normal);
        GoldpassRewardButton.Refresh(index, LimitedChallengeGoldpassFlag.Goldpass);
        IsScoreReached.Value = currentScore >= needed;
        // Marks the step the player is working towards: not reached itself, while the one before
        // it is. With steps at 10, 20 and 30 and a score of 15, index 1 gives true (15 < 20 and 15
        // >= 10) and index 2 gives false (15 < 20). Index 0 has no step before it; a later index
        // whose predecessor isn't found gives false.
        IsFirstLockedReward.Value =
            currentScore < needed
            && (
                index == 0
                || Meta.TryGetEntityWithLimitedChallengeRewardCustom(activeLimitedChallengeEntityId, index - 1)
                    is { } before
                    && currentScore >= before.ActiveLimitedChallengeReward.Reward.scoreNeeded
            );
    }

    /// <summary>
    /// A single loot meant for the purchase pop-up turns this false; responses without any loot
    /// leave it true.
    /// </summary>
    public void OnRewardSuccess(IServerResponse[] responses) =>
        NeedsRewardLootCaseMenu.Value = !responses
            .OfType<RewardResponse>()
            .SelectMany(response => response.loots)
            .Any(Singletons.RewardService.IsBuyPopupRewardData);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        NormalRewardButton.SuccessResponsesReceived += OnRewardSuccess;
        GoldpassRewardButton.SuccessResponsesReceived += OnRewardSuccess;
        listener.ReplaceActiveLimitedChallengeRewardStateListener(identifier, this);
        listener.ReplaceActiveLimitedChallengePlayerConfigAnyStateListener(this);
        listener.ReplaceFirstLimitedChallengeRewardItemUIStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        // Undoes the subscriptions of InitializeListener; without this, a view that is bound again
        // would run OnRewardSuccess twice for one response.
        NormalRewardButton.SuccessResponsesReceived -= OnRewardSuccess;
        GoldpassRewardButton.SuccessResponsesReceived -= OnRewardSuccess;
        Views.ClearAllOf(this);
        (currentScore, activeLimitedChallengeEntityId) = (0, MetaEntityId.Empty);
    }

    void Collect(CollectLimitedChallengeRewardButton button, LimitedChallengeGoldpassFlag part)
    {
        // The button must know the step and the part before it is pressed, since the collect call
        // takes no arguments.
        button.Refresh(RewardIndexViews.Value, part);
        button.CollectLimitedChallengeReward();
    }
}
