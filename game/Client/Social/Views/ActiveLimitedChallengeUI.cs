/*
 * Turns the running limited challenge, the player's score and the reward steps into display
 * values. The challenge callback stores the challenge id, the player config callback stores the
 * score and the gold pass, and the reward callback only asks for a new calculation.
 * UpdateIsAnyCollectable does that calculation: it reads the steps afresh through
 * ChallengeSteps.Of and ends in UpdatePreviewRewardView. The steps are looked up by the stored id,
 * so a calculation sees only the challenge that was last announced.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

static class ChallengeSteps
{
    /// <summary>The steps of the running challenge, in their order.</summary>
    public static IEnumerable<ActiveLimitedChallengeRewardComponent> Of(MetaEntityId challenge)
    {
        // Indices are tried from 0 upwards until one has no entity or a destroyed one, so a gap
        // ends the list: with steps 0, 1 and 3, only 0 and 1 are returned. The lookups run while
        // the caller enumerates.
        for (
            var index = 0;
            Meta.TryGetEntityWithLimitedChallengeRewardCustom(challenge, index) is { IsDestroy: false } step;
            index++
        )
            yield return step.ActiveLimitedChallengeReward;
    }

    /// <summary>
    /// Returns the reward that waits at a step; null if there is none, or the score is too low.
    /// </summary>
    public static TemplateId? Waiting(this ActiveLimitedChallengeRewardComponent step, int score, bool hasGoldpass) =>
        score < step.Reward.scoreNeeded ? null
        : !step.IsCollected.HasFlag(LimitedChallengeGoldpassFlag.Normal) ? step.Reward.rewardId
        : hasGoldpass && step.IsCollected == LimitedChallengeGoldpassFlag.Normal ? step.Reward.goldPassRewardId
        : null;
}

/// <summary>The running challenge at a glance: the way to the next step, and what can be collected.</summary>
public sealed class ActiveLimitedChallengeUI
    : UIListenerBaseBehaviour,
        IActiveLimitedChallengeAnyStateListener,
        IActiveLimitedChallengePlayerConfigAnyStateListener,
        IActiveLimitedChallengeRewardAnyStateListener
{
    public BoolViews IsThereAnActiveLimitedChallengeViews = new();
    public StartEndRealTimeView? LimitedChallengeTimeViews;
    public IntViews CurrentScoreViews = new();
    public BoolViews IsMaxRewardReached = new();
    public IntViews NextRewardScoreViews = new();

    // Both scores count from the last step that was reached.
    public IntViews CurrentScoreRemain = new();
    public IntViews NextRewardScoreRemain = new();

    /// <summary>The number of the next reward, counted from 1.</summary>
    public IntViews NextRewardIndexViews = new();
    public StringViews NextRewardStringViews = new();
    public BoolViews HasGoldpassBoughtViews = new();
    public StringViews ActiveLimitedChallengeTemplateIdViews = new();
    public BoolViews IsAnyRewardCollectable = new();
    public StringViews HighestCollectableReward = new();

    /// <summary>The reward that can be collected, or else the one that comes next.</summary>
    public StringViews PreviewRewardViews = new();

    /// <summary>
    /// Set by the challenge callback and emptied when the challenge is removed. Reward callbacks
    /// are compared with it.
    /// </summary>
    MetaEntityId activeLimitedChallengeId;

    public void OpenLimitedChallengeMenu() => Singletons.MenuService.OpenLimited_Challenge_Menu(asGlobalPopup: true);

    public void ActiveLimitedChallengeChanged(
        MetaEntityId entityId,
        int newStartTimeUtcMinutes,
        int newEndTimeUtcMinutes,
        int newRewardIndex,
        TemplateId newLimitedChallengeTemplateId
    )
    {
        (IsThereAnActiveLimitedChallengeViews.Value, activeLimitedChallengeId) = (true, entityId);
        ActiveLimitedChallengeTemplateIdViews.Value = newLimitedChallengeTemplateId.value;
        // The time view gets the entity id; the two times passed to this callback are not used
        // here.
        LimitedChallengeTimeViews?.RawValue = entityId;
    }

    public void ActiveLimitedChallengeRemoved(MetaEntityId entityId)
    {
        activeLimitedChallengeId = MetaEntityId.Empty;
        Views.Clear(IsThereAnActiveLimitedChallengeViews, ActiveLimitedChallengeTemplateIdViews);
        LimitedChallengeTimeViews.TryClear();
    }

    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    )
    {
        (CurrentScoreViews.Value, HasGoldpassBoughtViews.Value) = (newScore, newHasGoldpassBought);
        // Must come after both assignments, because the score and the gold pass are read back from
        // the views.
        UpdateIsAnyCollectable();
    }

    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId)
    {
        Views.Clear(
            CurrentScoreViews,
            HasGoldpassBoughtViews,
            NextRewardScoreViews,
            NextRewardIndexViews,
            IsAnyRewardCollectable,
            HighestCollectableReward
        );
        // The preview is derived from the collectable flag and reward, so it is rebuilt after
        // these are cleared.
        UpdatePreviewRewardView();
    }

    public void ActiveLimitedChallengeRewardChanged(
        MetaEntityId entityId,
        MetaEntityId newActiveLimitedChallengeEntityId,
        int newChallengeRewardIndex,
        LimitedChallengeReward newReward,
        LimitedChallengeGoldpassFlag newIsCollected
    )
    {
        // The listener covers any reward entity, so steps of another challenge can arrive too. The
        // new values themselves are not used, since the calculation reads all steps again.
        if (newActiveLimitedChallengeEntityId == activeLimitedChallengeId)
            UpdateIsAnyCollectable();
    }

    public void ActiveLimitedChallengeRewardRemoved(MetaEntityId entityId) { }

    public void UpdateIsAnyCollectable()
    {
        // The list is a snapshot, so the searches below work on the same steps without repeating
        // the entity lookups.
        var (score, steps) = (CurrentScoreViews.Value, ChallengeSteps.Of(activeLimitedChallengeId).ToList());
        // Find takes the first match in index order, which is the nearest goal as long as
        // scoreNeeded rises with the index.
        var next = steps.Find(step => score < step.Reward.scoreNeeded);
        // Find also returns null for an empty list. Without the count check, a challenge with no
        // steps would pass as completed.
        IsMaxRewardReached.Value = next is null && steps.Count > 0;
        if (next is null)
            Views.Clear(NextRewardScoreViews, NextRewardIndexViews, NextRewardStringViews);
        else
            (NextRewardScoreViews.Value, NextRewardIndexViews.Value, NextRewardStringViews.Value) = (
                next.Reward.scoreNeeded,
                next.ChallengeRewardIndex + 1,
                next.Reward.rewardId.value
            );

        // With steps at 100, 250 and 500 and a score of 300, reached is 250, so the two values are
        // 50 and 250. Below the first step reached is 0, and the full score and goal are shown.
        // Max keeps the goal from going negative once the last step is reached and
        // NextRewardScoreViews has been cleared.
        var reached = steps.FindLast(step => score >= step.Reward.scoreNeeded)?.Reward.scoreNeeded ?? 0;
        (CurrentScoreRemain.Value, NextRewardScoreRemain.Value) = (
            score - reached,
            Math.Max(0, NextRewardScoreViews.Value - reached)
        );
        // The furthest step with a waiting reward wins. A step offers its normal reward first, and
        // its gold pass reward only after the normal one was collected and if the pass is bought.
        var best = steps
            .Select(step => step.Waiting(score, HasGoldpassBoughtViews.Value))
            .LastOrDefault(reward => reward is not null);
        IsAnyRewardCollectable.Value = best is not null;
        HighestCollectableReward.Value = best?.value ?? "";
        UpdatePreviewRewardView();
    }

    public void UpdatePreviewRewardView() =>
        PreviewRewardViews.Value = IsAnyRewardCollectable.Value
            ? HighestCollectableReward.Value
            : NextRewardStringViews.Value;

    public override void CleanUp()
    {
        // Neither callback uses its entity id, so default is enough.
        ActiveLimitedChallengeRemoved(default);
        ActiveLimitedChallengePlayerConfigRemoved(default);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.ReplaceActiveLimitedChallengeAnyStateListener(this);
        listener.ReplaceActiveLimitedChallengePlayerConfigAnyStateListener(this);
        listener.ReplaceActiveLimitedChallengeRewardAnyStateListener(this);
    }
}
