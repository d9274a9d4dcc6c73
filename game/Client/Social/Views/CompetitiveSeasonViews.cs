/*
 * Shows competitive seasons in several places: the running season, the next one, a player's
 * profile and the daily win reward. The two season behaviours pass an entity id to a
 * CompetitiveSeasonView, which listens for the template id and hands it to
 * CompetitiveSeasonBalanceValuesView, where the balance data is looked up and the ladder built.
 * The profile view and the two daily reward classes stand apart and turn listener callbacks into
 * display values directly. Listeners are registered in Initialize or InitializeListener, and
 * CleanUp clears the values that the callbacks have set.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The season that runs now, and the bracket in which the player stands.</summary>
public sealed class ActiveCompetitiveSeasonUIBehaviour
    : UIListenerBaseBehaviour,
        ICurrentActiveCompetitiveSeasonContextStateListener,
        ICurrentRatingBracketContextStateListener
{
    public CompetitiveSeasonView? competitiveSeasonView;
    public BoolViews HasActiveSeasonViews = new();
    public MetaEntityStateView? currentRatingBracketViews;

    public void CurrentActiveCompetitiveSeasonChanged(MetaEntityId newValue)
    {
        competitiveSeasonView?.RawValue = newValue;
        // Set even when no competitiveSeasonView is assigned, so the flag can be used without the
        // season view.
        HasActiveSeasonViews.Value = true;
    }

    public void CurrentActiveCompetitiveSeasonRemoved()
    {
        competitiveSeasonView.TryClear();
        HasActiveSeasonViews.Clear();
    }

    public void CurrentRatingBracketChanged(MetaEntityId newValue) => currentRatingBracketViews?.RawValue = newValue;

    public void CurrentRatingBracketRemoved() => currentRatingBracketViews.TryClear();

    public override void CleanUp()
    {
        CurrentActiveCompetitiveSeasonRemoved();
        CurrentRatingBracketRemoved();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddCurrentActiveCompetitiveSeasonContextStateListener(this);
        listener.AddCurrentRatingBracketContextStateListener(this);
    }
}

/// <summary>
/// Feeds the next season's entity to a CompetitiveSeasonView. The view treats it like the running
/// season, as it depends only on the entity id.
/// </summary>
public sealed class NextCompetitiveSeasonUIBehaviour
    : UIListenerBaseBehaviour,
        INextActiveCompetitiveSeasonContextStateListener
{
    public CompetitiveSeasonView? competitiveSeasonView;

    public void NextActiveCompetitiveSeasonChanged(MetaEntityId newValue) => competitiveSeasonView?.RawValue = newValue;

    public void NextActiveCompetitiveSeasonRemoved() => competitiveSeasonView.TryClear();

    public override void CleanUp() => NextActiveCompetitiveSeasonRemoved();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddNextActiveCompetitiveSeasonContextStateListener(this);
}

/// <summary>
/// Resolves a season entity in two ways: the time view takes the entity id itself, while the ladder
/// needs the template id, which comes only through CompetitiveSeasonChanged.
/// </summary>
public sealed class CompetitiveSeasonView : MetaEntityStateView, ICompetitiveSeasonStateListener
{
    public StringViews templateIdViews = new();
    public StartEndRealTimeView? startEndRealTimeView;
    public CompetitiveSeasonBalanceValuesView? competitiveSeasonBalanceValuesView;

    public void CompetitiveSeasonChanged(TemplateId newCompetitiveSeasonTemplateId)
    {
        templateIdViews.Value = newCompetitiveSeasonTemplateId.value;
        competitiveSeasonBalanceValuesView?.RawValue = newCompetitiveSeasonTemplateId.value;
    }

    public void CompetitiveSeasonRemoved()
    {
        templateIdViews.Clear();
        Alive(competitiveSeasonBalanceValuesView)?.Clear();
    }

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.ReplaceCompetitiveSeasonStateListener(identifier, this);
        startEndRealTimeView?.RawValue = identifier;
    }

    protected override void CleanUp()
    {
        CompetitiveSeasonRemoved();
        startEndRealTimeView.TryClear();
    }
}

/// <summary>The ladder of a season's brackets. It opens at the one in which the player stands.</summary>
public sealed class CompetitiveSeasonBalanceValuesView : StringView
{
    /// <summary>The brackets come one by one, and each moves the others.</summary>
    const float SecondsToSettle = 0.5f;

    /// <summary>
    /// Without a parent or a mould path no ladder is built, but Show still fills the season number
    /// and the main reward.
    /// </summary>
    public Transform? ratingBracketsParent;

    /// <summary>The path of the template of one <see cref="RatingBracketInfoView"/>.</summary>
    public string ratingBracketsMouldPath = "";

    /// <summary>Fire when all brackets have been asked for.</summary>
    public TriggerViews InitializedViews = new();
    /// <summary>
    /// Cleared at the start of Show and set near its end, so it stays unset when Show returns
    /// early.
    /// </summary>
    public BoolViews IsInitializedViews = new();
    public IntViews CompetitiveSeasonNumber = new();
    public StringViews MainRewardItem = new();
    public StringViews MainRewardLoca = new();

    /// <summary>
    /// Whether the brackets are turned over. They then stand upright in a list that is upside down so that it grows
    /// upwards.
    /// </summary>
    public bool RotateElements;
    public ScrollRect? ScrollRect;

    readonly PooledValueItems<RatingBracketInfo> ratingBracketInfoViews = new();
    /// <summary>
    /// Seconds left in which OnLateUpdate turns the brackets and holds the scroll position. Show
    /// sets it to 0.5; once it has run down to 0 or below, the ladder is no longer moved each
    /// frame.
    /// </summary>
    float currentLockTime;

    public void ScrollToCurrent()
    {
        // Does nothing without a scroll rect or content, or while no bracket is marked as the
        // player's. OnLateUpdate repeats the call while the ladder settles, so a bracket that is
        // marked a few frames late is still found.
        if (
            ScrollRect is { Content: { } content } scroll
            && content
                .GetInChildren(new List<RatingBracketInfoView>())
                .Find(bracket => bracket.isCurrentRatingBracketViews.Value)
                is { Transform: RectTransform place }
        )
            scroll.ScrollTo(place);
    }

    protected override void Show()
    {
        IsInitializedViews.Clear();
        var season = string.IsNullOrEmpty(Value) ? null : Meta.Balance.TryGetCompetitiveSeason(new(Value));
        if (season is not null)
        {
            CompetitiveSeasonNumber.Value = season.competitiveSeasonNumber;
            (MainRewardItem.Value, MainRewardLoca.Value) = (season.mainRewardItem, season.mainRewardLoca);
        }
        if (ratingBracketsMouldPath == "" || ratingBracketsParent is null)
            return;

        // An empty or unknown template id leaves this list empty. Show goes on all the same, so
        // the pool is given the empty list and the view still counts as initialized.
        List<RatingBracketInfo> brackets = [];
        if (season is not null)
            foreach (var bracket in season)
                brackets.Add(bracket);
        ratingBracketInfoViews.Show(brackets, ratingBracketsMouldPath, ratingBracketsParent);
        currentLockTime = SecondsToSettle;
        IsInitializedViews.Value = true;
        InitializedViews.Trigger();
    }

    protected override void OnLateUpdate()
    {
        if (currentLockTime <= 0)
            return;

        currentLockTime -= Time.Delta;
        // The parent cannot have been null when the time was set, because Show checks it first.
        // The rotation is set again in each frame of the countdown, so that brackets added
        // meanwhile are turned too.
        foreach (var bracket in ratingBracketsParent!.Children)
            bracket.LocalEulerAngles = new(0, 0, RotateElements ? 180 : 0);
        ScrollToCurrent();
    }

    protected override void OnDisable()
    {
        ratingBracketInfoViews.Clear();
        Views.Clear(IsInitializedViews, InitializedViews, CompetitiveSeasonNumber, MainRewardItem, MainRewardLoca);
    }
}

/// <summary>How a player did in one season, for his profile.</summary>
public sealed class PlayerProfileCompetitiveSeasonRunView
    : UIEntityStateView,
        IPlayerProfileCompetitiveSeasonRunStateListener,
        ICurrentActiveCompetitiveSeasonContextStateListener,
        ICompetitiveSeasonStateListener
{
    public BoolViews hasRatingViews = new();
    public StringViews competitiveSeasonTemplateViews = new();
    public StringViews leagueTemplateViews = new();
    public IntViews leaderboardTrophiesViews = new();
    /// <summary>
    /// The number of the season that runs now, not of the season in the profile run. It is fed by
    /// its own listener, through CompetitiveSeasonChanged.
    /// </summary>
    public IntViews competitiveSeasonNumber = new();

    /// <summary>The trophies that the bracket below the player's asks for.</summary>
    public IntViews resetTrophies = new();

    public void PlayerProfileCompetitiveSeasonRunChanged(
        TemplateId newCompetitiveSeasonTemplateId,
        LeagueId newLeagueId,
        TemplateId newLeagueTemplateId,
        float newLeaderboardTrophies
    )
    {
        // The cast drops the fraction, so 0.9 trophies show as 0 and count as no rating. The
        // bracket lookup below uses the full value.
        var trophies = (int)newLeaderboardTrophies;
        (hasRatingViews.Value, leaderboardTrophiesViews.Value) = (trophies > 0, trophies);
        competitiveSeasonTemplateViews.Value = newCompetitiveSeasonTemplateId.value;
        leagueTemplateViews.Value = newLeagueTemplateId.value;
        if (Meta.Balance.TryGetCompetitiveSeason(newCompetitiveSeasonTemplateId) is not { } season)
            return;

        // The bracket's order serves as its index in the season. A player in the bracket of order
        // 3 gets the requirement at index 2; at order 0, Max keeps the index at 0, so the lowest
        // bracket gives its own requirement.
        var bracket = season.GetForTrophies(newLeaderboardTrophies);
        resetTrophies.Value = season.GetAtIndex(Math.Max(0, bracket.order - 1)).requirement.value;
    }

    /// <summary>
    /// The season number is left out because it belongs to the running season, whose removal clears
    /// it separately.
    /// </summary>
    public void PlayerProfileCompetitiveSeasonRunRemoved() =>
        Views.Clear(
            hasRatingViews,
            competitiveSeasonTemplateViews,
            leagueTemplateViews,
            leaderboardTrophiesViews,
            resetTrophies
        );

    /// <summary>
    /// Second stage of the subscription. The context gives only the entity id of the running
    /// season; its template id arrives in CompetitiveSeasonChanged after this listener is attached
    /// to that entity.
    /// </summary>
    public void CurrentActiveCompetitiveSeasonChanged(MetaEntityId newValue) =>
        listener?.ReplaceCompetitiveSeasonStateListener(newValue, this);

    public void CurrentActiveCompetitiveSeasonRemoved() => listener?.TryRemoveCompetitiveSeasonStateListener();

    public void CompetitiveSeasonChanged(TemplateId newCompetitiveSeasonTemplateId)
    {
        if (Meta.Balance.TryGetCompetitiveSeason(newCompetitiveSeasonTemplateId) is { } season)
            competitiveSeasonNumber.Value = season.competitiveSeasonNumber;
    }

    public void CompetitiveSeasonRemoved() => competitiveSeasonNumber.Clear();

    protected override void InitializeListener(UIEntityId identifier, IListenerHandle listener)
    {
        listener.AddPlayerProfileCompetitiveSeasonRunStateListener(identifier, this);
        listener.AddCurrentActiveCompetitiveSeasonContextStateListener(this);
    }

    protected override void CleanUp()
    {
        PlayerProfileCompetitiveSeasonRunRemoved();
        CompetitiveSeasonRemoved();
    }
}

/// <summary>The reward for so many nights won in one day. A new day begins at midnight UTC.</summary>
public sealed class DailyCompetitiveSeasonRewardUI
    : UIListenerBaseBehaviour,
        IUpdatable,
        IDailyCompetitiveSeasonRewardContextStateListener
{
    public ClaimDailyCompetitiveSeasonRewardButton ClaimRewardButton = new();
    public IntViews CurrentWinCount = new();
    public IntViews TargetWinCount = new();
    public BoolViews ClaimedToday = new();

    /// <summary>What the player gets for them.</summary>
    public TemplateIdViews RewardViews = new();

    /// <summary>Whether the player can take the day's reward now.</summary>
    public BoolViews OutstandingReward = new();
    public IntViews RemainingSecondsUntilNextDay = new();

    /// <summary>
    /// The time of the last claim, kept so that DoUpdate can test again whether it still falls on
    /// today.
    /// </summary>
    int lastClaimedUtcSeconds;
    /// <summary>
    /// True while a claim made today is on show. It arms the reset in DoUpdate, which then turns it
    /// off so that the reset runs once.
    /// </summary>
    bool resetOnNextDay;

    public void ClaimReward() => ClaimRewardButton.ClaimDailyCompetitiveSeasonReward();

    public void DailyCompetitiveSeasonRewardChanged(
        int newRequiredWinCount,
        int newCurrentWinCount,
        int newLastClaimedUtcSeconds
    )
    {
        ClaimedToday.Value = resetOnNextDay = Singletons.UtcTimeService.IsToday(newLastClaimedUtcSeconds);
        lastClaimedUtcSeconds = newLastClaimedUtcSeconds;
        // After today's claim the count is shown as full, whatever count was sent. Otherwise it is
        // capped at the target: with 5 required, 7 wins show as 5 and 3 wins as 3.
        CurrentWinCount.Value = resetOnNextDay
            ? newRequiredWinCount
            : Math.Min(newCurrentWinCount, newRequiredWinCount);
        TargetWinCount.Value = newRequiredWinCount;
        RewardViews.Value = FixedIds.DailySeasonReward;
        // A claim made today rules the reward out, however many wins there are.
        OutstandingReward.Value = !resetOnNextDay && newCurrentWinCount >= newRequiredWinCount;
        ClaimRewardButton.Refresh();
    }

    public void DailyCompetitiveSeasonRewardRemoved()
    {
        Views.Clear(CurrentWinCount, TargetWinCount, ClaimedToday, RewardViews, OutstandingReward);
        (lastClaimedUtcSeconds, resetOnNextDay) = (0, false);
        ClaimRewardButton.Refresh();
    }

    [SceneIgnore]
    public void DoUpdate()
    {
        RemainingSecondsUntilNextDay.Value = (int)Singletons.UtcTimeService.SecondsLeftUntilNextDay();
        // A claim made at 23:50 UTC passes IsToday until midnight. The first update after that
        // goes on to the reset, and later ones stop at resetOnNextDay.
        if (!resetOnNextDay || Singletons.UtcTimeService.IsToday(lastClaimedUtcSeconds))
            return;

        (lastClaimedUtcSeconds, resetOnNextDay) = (0, false);
        // The target and the reward stay on show for the new day. OutstandingReward needs no
        // clearing, since it was set to false when resetOnNextDay became true.
        Views.Clear(ClaimedToday, CurrentWinCount);
    }

    public override void CleanUp()
    {
        DailyCompetitiveSeasonRewardRemoved();
        ClaimRewardButton.Clear();
    }

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddDailyCompetitiveSeasonRewardContextStateListener(this);
}

/// <summary>Whether the reward of the day waits to be taken.</summary>
public sealed class OutstandingSurvivalRewardUI
    : UIListenerBaseBehaviour,
        IDailyCompetitiveSeasonRewardContextStateListener
{
    public BoolViews OutstandingReward = new();

    /// <summary>
    /// The value is worked out when the state arrives and stays until the next callback. The lower
    /// bound of 1 matters when the required count is 0: 0 wins would otherwise meet it and report a
    /// reward.
    /// </summary>
    public void DailyCompetitiveSeasonRewardChanged(
        int newRequiredWinCount,
        int newCurrentWinCount,
        int newLastClaimedUtcSeconds
    ) =>
        OutstandingReward.Value =
            newRequiredWinCount >= 1
            && newCurrentWinCount >= newRequiredWinCount
            && !Singletons.UtcTimeService.IsToday(newLastClaimedUtcSeconds);

    public void DailyCompetitiveSeasonRewardRemoved() => OutstandingReward.Clear();

    public override void CleanUp() => OutstandingReward.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddDailyCompetitiveSeasonRewardContextStateListener(this);
}
