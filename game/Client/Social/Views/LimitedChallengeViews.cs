/*
 * Shows the running limited challenge in several views that hold no state in common but read the
 * same Meta entities. ChallengeSteps walks the steps and decides which reward waits at each; the
 * summary views and the ladder build on it. Listener callbacks bring in the score, the gold pass
 * and the steps, and the views recompute their values from them. The gold pass view and the buy
 * button share one store query. The ladder puts the item entities in order, and each item view
 * listens to its own entity and collects through its buttons.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Of looks the steps up lazily, so each new pass over its result queries Meta again. Waiting
/// offers one reward at a time, the normal one first: at a step that needs 50, a score of 60 gives
/// rewardId; once exactly Normal is collected, it gives goldPassRewardId if the gold pass is owned,
/// and null if not.
/// </summary>
static class ChallengeSteps
{
    /// <summary>The steps of the running challenge, the first first.</summary>
    public static IEnumerable<ActiveLimitedChallengeRewardComponent> Of(MetaEntityId challenge)
    {
        // Step indexes must run from 0 without gaps, because the first missing or destroyed step
        // ends the walk: with steps 0, 1 and 3, only 0 and 1 are returned.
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
    /// Selects the steps that UpdateIsAnyCollectable walks, and tells which reward changes concern
    /// this view.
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
        LimitedChallengeTimeViews?.RawValue = entityId;
    }

    /// <summary>
    /// Takes down only the challenge and its clock; the score views are left to
    /// ActiveLimitedChallengePlayerConfigRemoved. The argument isn't read, which lets CleanUp pass
    /// default.
    /// </summary>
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
        // Must follow the assignment above: the score and the gold pass are read back from these
        // views, which double as the state of this class.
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
        // The preview is derived from views that were just cleared, so it is worked out again;
        // with nothing collectable it takes the text of the next reward.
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
        // Steps of another challenge can't change the result, which is built from the stored id
        // alone.
        if (newActiveLimitedChallengeEntityId == activeLimitedChallengeId)
            UpdateIsAnyCollectable();
    }

    public void ActiveLimitedChallengeRewardRemoved(MetaEntityId entityId) { }

    public void UpdateIsAnyCollectable()
    {
        // ToList fixes the steps for the several searches below; without it, each search would
        // look up the entities anew.
        var (score, steps) = (CurrentScoreViews.Value, ChallengeSteps.Of(activeLimitedChallengeId).ToList());
        // Relies on thresholds that rise with the index, so that the first step above the score is
        // the nearest goal.
        var next = steps.Find(step => score < step.Reward.scoreNeeded);
        // A challenge without steps has no next one either; the count keeps it from passing as
        // completed.
        IsMaxRewardReached.Value = next is null && steps.Count > 0;
        if (next is null)
            Views.Clear(NextRewardScoreViews, NextRewardIndexViews, NextRewardStringViews);
        else
            (NextRewardScoreViews.Value, NextRewardIndexViews.Value, NextRewardStringViews.Value) = (
                next.Reward.scoreNeeded,
                next.ChallengeRewardIndex + 1,
                next.Reward.rewardId.value
            );

        // Measures progress from the last threshold reached, or from 0 before the first. With
        // steps at 10, 25 and 40 and a score of 30, next needs 40 and reached is 25, which shows 5
        // of 15. Past the last step the next score has been cleared, and Math.Max stops the
        // difference from falling below 0.
        var reached = steps.FindLast(step => score >= step.Reward.scoreNeeded)?.Reward.scoreNeeded ?? 0;
        (CurrentScoreRemain.Value, NextRewardScoreRemain.Value) = (
            score - reached,
            Math.Max(0, NextRewardScoreViews.Value - reached)
        );
        // Picks the furthest step with something waiting, not the first. If steps 0 and 1 are
        // reached and neither is collected, step 1's normal reward wins; once that is collected
        // without a gold pass, the choice falls back to step 0.
        var best = steps
            .Select(step => step.Waiting(score, HasGoldpassBoughtViews.Value))
            .LastOrDefault(reward => reward is not null);
        IsAnyRewardCollectable.Value = best is not null;
        HighestCollectableReward.Value = best?.value ?? "";
        // Comes last because it reads the flag, the collectable reward and the next reward's text
        // set above.
        UpdatePreviewRewardView();
    }

    public void UpdatePreviewRewardView() =>
        PreviewRewardViews.Value = IsAnyRewardCollectable.Value
            ? HighestCollectableReward.Value
            : NextRewardStringViews.Value;

    public override void CleanUp()
    {
        // The removal callbacks double as the reset, so a value that one of them clears is also
        // cleared when the view is taken down.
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

/// <summary>Whether a reward of the challenge waits to be collected.</summary>
public sealed class IsAnyActiveLimitedChallengeRewardCollectableView
    : UIListenerBaseBehaviour,
        IActiveLimitedChallengePlayerConfigAnyStateListener,
        IActiveLimitedChallengeRewardAnyStateListener
{
    public BoolViews IsAnyRewardCollectable = new();

    /// <summary>
    /// Comes from the entity that carries the player config, whose id is used to look up the steps;
    /// that is why this view needs no listener for the challenge itself.
    /// </summary>
    MetaEntityId limitedChallengeId;
    int score;
    bool hasGoldpass;

    /// <summary>
    /// Any stops at the first step with a waiting reward, so later steps aren't looked up. With no
    /// steps the result is false.
    /// </summary>
    public void UpdateViews() =>
        IsAnyRewardCollectable.Value = ChallengeSteps
            .Of(limitedChallengeId)
            .Any(step => step.Waiting(score, hasGoldpass) is not null);

    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    )
    {
        (limitedChallengeId, score, hasGoldpass) = (entityId, newScore, newHasGoldpassBought);
        UpdateViews();
    }

    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId) => CleanUp();

    /// <summary>
    /// The arguments aren't compared with the stored id: a change in another challenge costs a
    /// recheck but can't alter the result.
    /// </summary>
    public void ActiveLimitedChallengeRewardChanged(
        MetaEntityId entityId,
        MetaEntityId newActiveLimitedChallengeEntityId,
        int newChallengeRewardIndex,
        LimitedChallengeReward newReward,
        LimitedChallengeGoldpassFlag newIsCollected
    ) => UpdateViews();

    /// <summary>
    /// The step that went may have been the one that was waiting, and the walk now ends where it is
    /// missing.
    /// </summary>
    public void ActiveLimitedChallengeRewardRemoved(MetaEntityId entityId) => UpdateViews();

    /// <summary>
    /// Resets the inputs along with the view; otherwise a later reward callback would recompute the
    /// flag from the old score and challenge.
    /// </summary>
    public override void CleanUp()
    {
        IsAnyRewardCollectable.Clear();
        (limitedChallengeId, score, hasGoldpass) = (MetaEntityId.Empty, 0, false);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddActiveLimitedChallengePlayerConfigAnyStateListener(this);
        listener.AddActiveLimitedChallengeRewardAnyStateListener(this);
    }
}

/// <summary>Whether the player has the challenge's gold pass, and the good of the store that is one.</summary>
public sealed class LimitedChallengeGoldPassView
    : UIListenerBaseBehaviour,
        IActiveLimitedChallengeAnyStateListener,
        IActiveLimitedChallengePlayerConfigAnyStateListener
{
    public IAPGoodShopDataView? GoldPassIAPView;
    public BoolViews HasPlayerBoughtGoldPassViews = new();

    /// <summary>Whether a store sells the gold pass and the player hasn't bought it yet.</summary>
    public BoolViews isOnSaleViews = new();

    /// <summary>Whether the gold pass is on sale or bought, so that its rewards are worth showing.</summary>
    public BoolViews isWithinReachViews = new();

    public void ActiveLimitedChallengeChanged(
        MetaEntityId entityId,
        int newStartTimeUtcMinutes,
        int newEndTimeUtcMinutes,
        int newRewardIndex,
        TemplateId newLimitedChallengeTemplateId
    ) { }

    public void ActiveLimitedChallengeRemoved(MetaEntityId entityId) { }

    /// <summary>
    /// Combines the store with the player's purchase. A good that isn't bought yet gives on sale
    /// and within reach; a bought pass is within reach but not on sale, with or without a good;
    /// with neither, both are false.
    /// </summary>
    public void ActiveLimitedChallengePlayerConfigChanged(
        MetaEntityId entityId,
        int newScore,
        bool newHasGoldpassBought
    )
    {
        HasPlayerBoughtGoldPassViews.Value = newHasGoldpassBought;
        // The store is read at this moment, as this view listens to the challenge and the player
        // config but not to the store.
        var good = BuyLimitedChallengeGoldpassUI.FindGood();
        // Without a good the default id is written, so the shop view doesn't keep an earlier one.
        GoldPassIAPView?.RawValue = good?.id ?? default;
        isOnSaleViews.Value = good is not null && !newHasGoldpassBought;
        isWithinReachViews.Value = good is not null || newHasGoldpassBought;
    }

    /// <summary>
    /// Leaves GoldPassIAPView as it is; only CleanUp clears that too.
    /// </summary>
    public void ActiveLimitedChallengePlayerConfigRemoved(MetaEntityId entityId) =>
        Views.Clear(HasPlayerBoughtGoldPassViews, isOnSaleViews, isWithinReachViews);

    public override void CleanUp()
    {
        Alive(GoldPassIAPView)?.Clear();
        Views.Clear(HasPlayerBoughtGoldPassViews, isOnSaleViews, isWithinReachViews);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddActiveLimitedChallengeAnyStateListener(this);
        listener.AddActiveLimitedChallengePlayerConfigAnyStateListener(this);
    }
}

/// <summary>
/// Offers the gold pass for purchase. FindGood is static so that LimitedChallengeGoldPassView can
/// use the same query, which keeps what is shown and what is bought under one rule; if several
/// goods match, the first is taken.
/// </summary>
public sealed class BuyLimitedChallengeGoldpassUI : DioramaBehaviour
{
    /// <summary>Finds the good of the store that is a gold pass; null where no store sells one.</summary>
    public static IAPEntity? FindGood() =>
        DioramaContexts
            .SharedInstance.IAP.GetGroup(IAPMatcher.AllOf(IAPMatcher.IAPGoodActive, IAPMatcher.IAPGoodGoldpass))
            .FirstOrDefault();

    public void BuyGoldPass()
    {
        // Asks the store again at the click instead of relying on what was shown; if no good is
        // found, no purchase is started.
        if (FindGood() is { } good)
            NewAction().AddStartBuyIAPGoodAction(good.IAPGoodProductId.Value);
    }
}

/// <summary>The ladder of rewards. Before the first stands an item that is none.</summary>
public sealed class LimitedChallengeRewardsView
    : MetaEntityGenericScrollSnapGroupStateView<LimitedChallengeRewardView>,
        IActiveLimitedChallengeRewardEventListener,
        IActiveLimitedChallengePlayerConfigAnyStateListener
{
    public Transform? LimitedChallengeRewardItemParent;

    int score;

    protected override Transform UseAsParent => LimitedChallengeRewardItemParent ?? base.UseAsParent;

    /// <summary>
    /// Translates a list position into an entity. Position 0 belongs to the marker item, so
    /// position 1 is reward index 0 and position 5 is reward index 4. With no running challenge or
    /// no such entity, the result is the default id.
    /// </summary>
    public override MetaEntityId RequireEntityIdForIndex(int index)
    {
        var challenge = Meta.ActiveLimitedChallengeEntity?.id ?? default;
        return (
            index == 0
                ? Meta.TryGetEntityWithFirstLimitedChallengeRewardItemUI(challenge)
                : Meta.TryGetEntityWithLimitedChallengeRewardCustom(challenge, index - 1)
        )?.id
            ?? default;
    }

    public void MoveToHighestUnlockedReward()
    {
        // Counting gives the index of the last reached step as long as thresholds rise: steps at
        // 10, 20, 30 and 40 with a score of 35 give 3 - 1 = 2, and the list moves to 1. If none is
        // reached, it is -1 and the method returns.
        var highest =
            ChallengeSteps
                .Of(Meta.ActiveLimitedChallengeEntity?.id ?? default)
                .Count(step => score >= step.Reward.scoreNeeded) - 1;
        if (highest < 2)
            return;

        ResetScrollSnap();
        // Fills the list again after the reset, so that its items are there before MoveTo picks
        // one.
        ComponentAddedOrRemoved(GetEntityIds());
        MoveTo(highest - 1);
    }

    /// <summary>
    /// The ids handed in are ignored; the list is rebuilt from the full set, so one path serves
    /// both additions and removals.
    /// </summary>
    public void ActiveLimitedChallengeRewardAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        UpdateCountAndComponents();

    public void UpdateCountAndComponents() => ComponentAddedOrRemoved(GetEntityIds());

    /// <summary>
    /// Only remembers the score for the next MoveToHighestUnlockedReward, so the list doesn't jump
    /// while the player is scrolling.
    /// </summary>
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
        score = 0;
        listener.AddActiveLimitedChallengeRewardEventListener(this);
        listener.AddActiveLimitedChallengePlayerConfigAnyStateListener(this);
        // Comes after the listeners, since it depends on score; while that is 0, only steps that
        // need 0 or less count.
        MoveToHighestUnlockedReward();
    }
}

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

    /// <summary>
    /// Kept apart from the bound step: the score comes from the player config, and a new step
    /// leaves it untouched.
    /// </summary>
    int currentScore;
    MetaEntityId activeLimitedChallengeEntityId;

    public void CollectReward() => Collect(NormalRewardButton, LimitedChallengeGoldpassFlag.Normal);

    public void CollectGoldpassReward() => Collect(GoldpassRewardButton, LimitedChallengeGoldpassFlag.Goldpass);

    public void CollectBothRewards()
    {
        // Sends Both through the normal button, then hands that button back to the normal part, so
        // that a later press of it doesn't ask for both.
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
        // Everything UpdateCollectableViews reads is stored first; called earlier, it would
        // compare the score with the threshold of the step shown before.
        activeLimitedChallengeEntityId = newActiveLimitedChallengeEntityId;
        (RewardIdViews.Value, GoldpassRewardIdViews.Value) = (newReward.rewardId, newReward.goldPassRewardId);
        (ScoreNeededViews.Value, RewardIndexViews.Value) = (newReward.scoreNeeded, newChallengeRewardIndex);
        // Each part is tested by its own flag, so a step can show its normal reward as collected
        // while the gold pass one is still open.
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
        // Without a player config the item falls back to a score of 0, and the update then locks
        // each step that needs more than 0.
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
        // Holds for a step that is out of reach while its predecessor is not. With steps at 100
        // and 200, a score of 40 marks index 0, and a score of 100 marks index 1, because reaching
        // a threshold exactly counts. If the step before can't be found, an index above 0 isn't
        // marked.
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
    /// One loot that belongs in the purchase pop-up is enough to rule out the case; an empty
    /// response counts as needing it.
    /// </summary>
    public void OnRewardSuccess(IServerResponse[] responses) =>
        NeedsRewardLootCaseMenu.Value = !responses
            .OfType<RewardResponse>()
            .SelectMany(response => response.loots)
            .Any(Singletons.RewardService.IsBuyPopupRewardData);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        // Each += here needs its -= in CleanUp, or binding the view again would add the handler a
        // second time.
        NormalRewardButton.SuccessResponsesReceived += OnRewardSuccess;
        GoldpassRewardButton.SuccessResponsesReceived += OnRewardSuccess;
        listener.ReplaceActiveLimitedChallengeRewardStateListener(identifier, this);
        listener.ReplaceActiveLimitedChallengePlayerConfigAnyStateListener(this);
        listener.ReplaceFirstLimitedChallengeRewardItemUIStateListener(identifier, this);
    }

    protected override void CleanUp()
    {
        NormalRewardButton.SuccessResponsesReceived -= OnRewardSuccess;
        GoldpassRewardButton.SuccessResponsesReceived -= OnRewardSuccess;
        Views.ClearAllOf(this);
        (currentScore, activeLimitedChallengeEntityId) = (0, MetaEntityId.Empty);
    }

    void Collect(CollectLimitedChallengeRewardButton button, LimitedChallengeGoldpassFlag part)
    {
        // Sets step and part right before the press, because UpdateCollectableViews or
        // CollectBothRewards may have aimed the button elsewhere.
        button.Refresh(RewardIndexViews.Value, part);
        button.CollectLimitedChallengeReward();
    }
}
