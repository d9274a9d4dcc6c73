/*
 * Turns the win or defeat held in Core into views for the result screen: the outcome, its picture,
 * the night and the stars. A report from the OutcomeWatcher and a change of the screen infos both
 * lead to ShowOutcome, which computes all of it afresh from the contexts. Whichever comes later
 * therefore corrects what the earlier one showed.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The outcome, and the stars that it brings against those held before.</summary>
public sealed class NightCompletionUI : UIListenerBaseBehaviour, IFinishNightScreenInfosContextStateListener
{
    public BoolViews isNightFinishedViews = new();
    public BoolViews isWinViews = new();
    public BoolViews isDefeatViews = new();
    public StringViews pictureViews = new();

    /// <summary>Whether the story has just been won. All its stars are then counted, since some are still to be won.</summary>
    public BoolViews isStoryWonViews = new();
    public BoolViews isOrdinaryWinViews = new();
    public IntViews storyStarsViews = new();
    public IntViews mostStoryStarsViews = new();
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
        // Has to come before ShowOutcome, which compares the new stars with ScreenInfos.StarCount.
        ScreenInfos.FinishNightScreenInfosChanged(
            newNightType,
            newStarCount,
            newNightDifficultyIndex,
            newTrophies,
            newNightRewardCosts
        );
        ShowOutcome();
    }

    public void FinishNightScreenInfosRemoved() => ScreenInfos.Clear();

    public override void CleanUp()
    {
        Views.Clear(isNightFinishedViews, isWinViews, isDefeatViews, earnedStarCountViews, hasImprovedStarCountViews);
        Views.Clear(pictureViews, isStoryWonViews, isOrdinaryWinViews, storyStarsViews, mostStoryStarsViews);
        ScreenInfos.Clear();
    }

    protected override void Initialize(IListenerHandle listener)
    {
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
        // The defeat is read only when there is no win, and while the night is still open
        // nightViews keeps its last value.
        if (isNightFinishedViews.Value)
            nightViews.Value = new((Core.HasWin ? Core.Win.NightId : Core.Defeat.NightId).value);
        earnedStarCountViews.Value = stars;
        pictureViews.Value = NightOutcome.PictureOf(Core, Meta, UI);
        isStoryWonViews.Value = NightOutcome.HasJustEndedStory(Core, Meta, UI);
        // A win that ends the story is taken out here, so at most one of the two win views is
        // true.
        isOrdinaryWinViews.Value = Core.HasWin && !isStoryWonViews.Value;
        // Without a selected story that has a total star count, both views keep their former
        // values.
        if (Meta.SelectedStoryEntity is { HasTotalStarCount: true, TotalStarCount: var all })
            (storyStarsViews.Value, mostStoryStarsViews.Value) = (all.Current, all.Max);
        // Strictly more is needed: with 2 stars held before, a win worth 3 gives true and one
        // worth 2 gives false. A defeat counts as 0 stars and so gives false too.
        hasImprovedStarCountViews.Value = ScreenInfos.StarCount.Value < stars;
    }
}
