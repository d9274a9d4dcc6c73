/*
 * Drives the views of a night's end, from the win or defeat and the loot still lying about to the
 * tallies and the day counter. Each class registers itself as a listener and copies what the
 * contexts report into its view fields. The loot button and the played animation also write back,
 * the one through a new action and the other through a flag on the UI entity.
 * FinishNightUIBehaviour has to wait as well, since its statistics and its reward are reported
 * separately and may come in either order.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Statistics;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>After a win: whether loot still lies on the field, and the button that picks it all up.</summary>
public sealed class NightFinishedUI : UIListenerBaseBehaviour, IUncollectedLootDropCountContextStateListener
{
    public BoolViews IsClickedPending = new();
    public BoolViews HasUncollectedLoot = new();

    public void OnClick()
    {
        // Further clicks are dropped until the loot count changes again, so one press creates one
        // action.
        if (IsClickedPending.Value)
            return;
        IsClickedPending.Value = true;
        NewAction().IsCollectAllLootDropAction = true;
    }

    /// <summary>
    /// Any change of the count ends the pending click, not only the one that reaches 0: a fall from
    /// 5 to 3 already lets the button be pressed again.
    /// </summary>
    public void UncollectedLootDropCountChanged(int newValue)
    {
        HasUncollectedLoot.Value = newValue > 0;

        // The last enemy's loot may fall after the click.
        IsClickedPending.Value = false;
    }

    /// <summary>
    /// Leaves both views as they stand; CleanUp is what resets them.
    /// </summary>
    public void UncollectedLootDropCountRemoved() { }

    public override void CleanUp() => Views.Clear(IsClickedPending, HasUncollectedLoot);

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddUncollectedLootDropCountContextStateListener(this);
}

/// <summary>The night's figures, and the moment when both they and the reward are there.</summary>
public sealed class FinishNightUIBehaviour
    : UIListenerBaseBehaviour,
        IWinContextStateListener,
        IDefeatContextStateListener,
        INightStatisticsContextStateListener,
        IRewardResponseCommandGroupEventListener
{
    public TriggerViews isWinViews = new();
    public TriggerViews isDefeatViews = new();
    /// <summary>
    /// Fires once for each completed pair of statistics and reward, while the Bool view below stays
    /// true until NightStatisticsRemoved clears it.
    /// </summary>
    public TriggerViews receivedRewardAndStatisticsViews = new();
    public BoolViews isReceivedRewardAndStatisticsViews = new();
    public IntViews killedUnitsDuringNightViews = new();
    public FloatViews gainedExperienceDuringNightViews = new();
    public IntViews playerLevelAtNightStartViews = new();
    public FloatViews playerExperienceAtNightStartViews = new();

    /// <summary>
    /// The two halves that TryShow waits for. Both fall back to false once they have been shown, so
    /// the next showing needs both again.
    /// </summary>
    bool hasStatistics;
    bool hasReward;

    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) => isWinViews.Trigger();

    public void WinRemoved() { }

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) => isDefeatViews.Trigger();

    public void DefeatRemoved() { }

    public void NightStatisticsChanged(
        int newKilledUnitsDuringNight,
        float newGainedExperienceDuringNight,
        float newPlayerExperienceAtNightStart,
        int newPlayerLevelAtNightStart
    )
    {
        killedUnitsDuringNightViews.Value = newKilledUnitsDuringNight;
        gainedExperienceDuringNightViews.Value = newGainedExperienceDuringNight;
        playerExperienceAtNightStartViews.Value = newPlayerExperienceAtNightStart;
        playerLevelAtNightStartViews.Value = newPlayerLevelAtNightStart;
        // Set after the four figures, so that whatever reacts to the trigger in TryShow finds them
        // already in place.
        hasStatistics = true;
        TryShow();
        // Runs on each change of the statistics, even while the reward is still missing.
        RewardedFilm.RecordOffer("FinishNight");
    }

    /// <summary>
    /// Serves as the reset in BeforeInitialize too. It also forgets a reward that came first, so
    /// both halves must arrive anew, but it leaves the figures themselves in their views.
    /// </summary>
    public void NightStatisticsRemoved()
    {
        isReceivedRewardAndStatisticsViews.Clear();
        hasStatistics = hasReward = false;
    }

    /// <summary>
    /// Only the arrival counts here, not what the reward holds. A second reward before the
    /// statistics changes nothing, because the flag is already set.
    /// </summary>
    public void RewardResponseCommandAdded(CommandEntityId entityId, RewardResponseCommandComponent component)
    {
        hasReward = true;
        TryShow();
    }

    public void RewardResponseCommandRemoved(CommandEntityId entityId, RewardResponseCommandComponent component) { }

    protected override void BeforeInitialize()
    {
        // Resets the two flags and the shown state, which the list below therefore leaves out.
        NightStatisticsRemoved();
        Views.Clear(
            isWinViews,
            isDefeatViews,
            receivedRewardAndStatisticsViews,
            killedUnitsDuringNightViews,
            gainedExperienceDuringNightViews,
            playerLevelAtNightStartViews,
            playerExperienceAtNightStartViews
        );
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddWinContextStateListener(this);
        listener.AddNightStatisticsContextStateListener(this);
        listener.AddRewardResponseCommandGroupEventListener(this);
        listener.AddDefeatContextStateListener(this);
    }

    void TryShow()
    {
        // If the reward comes first, hasStatistics is still false and nothing is shown; the
        // statistics then make the second call, which passes. The other order works the same way.
        if (!hasStatistics || !hasReward)
            return;
        // The pair is used up before the trigger fires, so a reaction that leads back here cannot
        // show it twice.
        hasStatistics = hasReward = false;
        receivedRewardAndStatisticsViews.Trigger();
        isReceivedRewardAndStatisticsViews.Value = true;
    }
}

/// <summary>The outcome, and the stars that it brings against those held before.</summary>
public sealed class NightCompletionUI : UIListenerBaseBehaviour, IFinishNightScreenInfosContextStateListener
{
    public BoolViews isNightFinishedViews = new();
    public BoolViews isWinViews = new();
    public BoolViews isDefeatViews = new();
    public TemplateIdViews nightViews = new();
    public IntViews earnedStarCountViews = new();
    public BoolViews hasImprovedStarCountViews = new();
    public FinishNightScreenInfosComponentViewClass ScreenInfos = new();

    public void FinishNightScreenInfosChanged(
        NightTypes newNightType,
        int newStarCount,
        int newNightDifficultyIndex,
        float newTrophies,
        Income newNightRewardCosts
    )
    {
        // The earlier star count must be stored first, because ShowOutcome measures the new one
        // against it.
        ScreenInfos.FinishNightScreenInfosChanged(
            newNightType,
            newStarCount,
            newNightDifficultyIndex,
            newTrophies,
            newNightRewardCosts
        );
        ShowOutcome();
    }

    /// <summary>
    /// Clears the infos alone; the outcome views keep what ShowOutcome last gave them until its
    /// next run or CleanUp.
    /// </summary>
    public void FinishNightScreenInfosRemoved() => ScreenInfos.Clear();

    public override void CleanUp()
    {
        Views.Clear(isNightFinishedViews, isWinViews, isDefeatViews, earnedStarCountViews, hasImprovedStarCountViews);
        ScreenInfos.Clear();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        // The outcome and the screen infos can change independently, so each gets its own way to
        // ShowOutcome.
        new OutcomeWatcher(ShowOutcome).ListenOn(listener);
        listener.AddFinishNightScreenInfosContextStateListener(this);
    }

    void ShowOutcome()
    {
        // The tutorial's night stands outside the story, where the stars are.
        var stars =
            Core.HasWin && Core.Win.NightId != NightRules.TutorialNight
                ? Singletons.StoryService.DifficultyIndexToStarCount(Core.Win.DifficultyIndex)
                : 0;
        isWinViews.Value = Core.HasWin;
        isDefeatViews.Value = Core.HasDefeat;
        isNightFinishedViews.Value = Core.HasWin || Core.HasDefeat;
        // Core.Defeat is read only when the night has ended without a win. Before the end,
        // nightViews is left alone.
        if (isNightFinishedViews.Value)
            nightViews.Value = new((Core.HasWin ? Core.Win.NightId : Core.Defeat.NightId).value);
        earnedStarCountViews.Value = stars;
        // With 1 star held before, a win worth 2 counts as improved and another worth 1 does not.
        // The tutorial's night brings 0 stars and so never improves on a count of 0 or more.
        hasImprovedStarCountViews.Value = ScreenInfos.StarCount.Value < stars;
    }
}

/// <summary>
/// Passes the flag for a new survivor reward on to its view. BeforeInitialize clears that view, so
/// no earlier value lingers until the first report.
/// </summary>
public sealed class NightCompletedUIBehaviour : UIListenerBaseBehaviour, INewSurvivorRewardUIContextStateListener
{
    public BoolViews isSurvivorReward = new();

    public void IsNewSurvivorRewardUIChanged(bool newValue) => isSurvivorReward.Value = newValue;

    protected override void BeforeInitialize() => isSurvivorReward.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddNewSurvivorRewardUIContextStateListener(this);
}

/// <summary>The tally of a run of nights that has ended in a defeat.</summary>
public sealed class GameOverUI
    : UIListenerBaseBehaviour,
        IGameOverStatisticsContextStateListener,
        IWinContextStateListener,
        IDefeatContextStateListener
{
    public IntViews totalKilledUnitsViews = new();
    public IntViews totalKilledUnitsExperienceViews = new();
    public IntViews totalFirstNightExperienceViews = new();
    public IntViews totalExperienceViews = new();
    public IntViews totalDaysSurvivedViews = new();
    public FloatViews totalDaysSurvivedMultiplierViews = new();
    public BoolViews IsStoryNight = new();

    public void GameOverStatisticsChanged(
        int newKillGoalLootLevel,
        int newTotalKilledUnits,
        float newTotalKilledUnitsExperience,
        float newFirstNightExperience,
        int newSurvivedDays,
        float newSurvivedDaysMultiplier,
        float newPlayerExperience
    )
    {
        totalKilledUnitsViews.Value = newTotalKilledUnits;
        // MathF.Round takes halves to the even neighbour, so 12.5 shows as 12 and 13.5 as 14. Each
        // figure is rounded by itself, so the parts on screen need not add up exactly to the
        // total.
        totalKilledUnitsExperienceViews.Value = (int)MathF.Round(newTotalKilledUnitsExperience);
        totalFirstNightExperienceViews.Value = (int)MathF.Round(newFirstNightExperience);
        totalExperienceViews.Value = (int)MathF.Round(newPlayerExperience);
        totalDaysSurvivedViews.Value = newSurvivedDays;
        totalDaysSurvivedMultiplierViews.Value = newSurvivedDaysMultiplier;
    }

    public void GameOverStatisticsRemoved() { }

    /// <summary>
    /// Win and defeat both carry the night's type and set the same view, so it is filled whichever
    /// way the night ends.
    /// </summary>
    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) =>
        IsStoryNight.Value = newNightType == NightTypes.Story;

    public void WinRemoved() { }

    public void DefeatChanged(NightId newNightId, NightTypes newNightType) =>
        IsStoryNight.Value = newNightType == NightTypes.Story;

    public void DefeatRemoved() { }

    protected override void BeforeInitialize() =>
        Views.Clear(
            totalKilledUnitsViews,
            totalKilledUnitsExperienceViews,
            totalFirstNightExperienceViews,
            totalExperienceViews,
            totalDaysSurvivedViews,
            IsStoryNight
        );

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddGameOverStatisticsContextStateListener(this);
        listener.AddWinContextStateListener(this);
        listener.AddDefeatContextStateListener(this);
    }
}

/// <summary>
/// Shows the two day numbers of the progress animation for the UI entity to which it is bound.
/// InitializeListener registers it and binds the nested view, and CleanUp empties both again.
/// </summary>
public sealed class NightProgressAnimationEntityStateView
    : UIEntityStateView,
        INightProgressAnimationContextStateListener
{
    public IntViews LastDayViews = new();
    public IntViews NextDayViews = new();
    /// <summary>
    /// Optional; when present it is bound to the same entity as this view and cleared together with
    /// it.
    /// </summary>
    public UIEntityStateView? FromToView;

    /// <summary>
    /// Marks the entity's animation as played. If the id no longer finds an entity, the assignment
    /// is skipped.
    /// </summary>
    public void PlayedAnimation() => UI.TryGetEntityWithId(RawValue)?.IsNightProgressAnimationPlayed = true;

    public void NightProgressAnimationChanged(int newLastDayNumber, int newNextDayNumber, bool newWon) =>
        (LastDayViews.Value, NextDayViews.Value) = (newLastDayNumber, newNextDayNumber);

    public void NightProgressAnimationRemoved() => Views.Clear(LastDayViews, NextDayViews);

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddNightProgressAnimationContextStateListener(this);
        FromToView?.Setup(identifier);
    }

    protected override void CleanUp()
    {
        // Calls the removal handler directly, so the day numbers are cleared even if no removal
        // was reported.
        NightProgressAnimationRemoved();
        FromToView.TryClear();
    }
}
