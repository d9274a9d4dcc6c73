/*
 * Shows one clan project while it is voted on, collects, is built and is finished. Separate
 * callbacks fill the views, and the three flags in ClanProjectChanged decide the phase, by which
 * ShowPhase enables the contributions, the votes or, during the building, neither. Progression has
 * two sources: the contribution progress and the remaining build time. The template id brings in
 * the balance values for decay and bonuses, and together with the last finished project it lets
 * ShowBase choose what stands on the site.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One project of the clan, from the vote through the collecting and the building to its bonuses.</summary>
public sealed class ClanProjectView
    : MetaEntityStateView,
        IClanProjectStateListener,
        IClanProjectTemplateIdStateListener,
        IStartEndRealTimeStateListener,
        IRemainingClanProjectDecaySecondsStateListener,
        IClanProjectSubTypeStateListener,
        IClanProjectFinishedProjectTemplateIdStateListener,
        IRemainingTimeUntilEndStateListener,
        IClanProjectContributionProgressStateListener
{
    public StringViews ClanProjectTemplateId = new();
    public BoolViews HasStarted = new();
    public BoolViews IsAvailable = new();
    public BoolViews IsFinished = new();
    public IntViews RemainingBuildTimeSeconds = new();
    public BoolViews ContributionState = new();
    public BoolViews BuildingState = new();
    public IntViews RemainingVotingSeconds = new();

    /// <summary>How far the collecting has come, and after that the building.</summary>
    public FloatViews Progression = new();
    public IntViews RemainingDecaySeconds = new();
    public FloatViews DecayPercentage = new();
    public EnumViews SubProjectType = new();

    /// <summary>What stands on the site: the last finished project, or else this one.</summary>
    public StringViews ClanProjectBaseTemplateId = new();
    /// <summary>
    /// True while no finished project is known for the site; ShowBase also uses it to choose the
    /// template.
    /// </summary>
    public BoolViews NotBuiltYet = new();
    public BoolViews UnderConstruction = new();
    public StringViews FirstBonusText = new();
    public FloatViews FirstBonusValue = new();
    public BoolViews FirstBonusAvailable = new();
    public StringViews SecondBonusText = new();
    public FloatViews SecondBonusValue = new();
    public BoolViews SecondBonusAvailable = new();
    public StringViews ThirdBonusText = new();
    public FloatViews ThirdBonusValue = new();
    public BoolViews ThirdBonusAvailable = new();
    public ClanProjectContributionViews? ContributionViews;
    public ClanProjectVotedViews? VotedViews;

    TemplateId clanProjectTemplateId;
    TemplateId clanProjectFinishedTemplateId;
    /// <summary>
    /// Time from start to end, needed to turn the remaining seconds into a share; 0 means that it
    /// isn't known.
    /// </summary>
    int durationSeconds;

    (StringViews Text, FloatViews Value, BoolViews Available)[] Bonuses =>
        [
            (FirstBonusText, FirstBonusValue, FirstBonusAvailable),
            (SecondBonusText, SecondBonusValue, SecondBonusAvailable),
            (ThirdBonusText, ThirdBonusValue, ThirdBonusAvailable),
        ];

    public void RushBuildPhaseClicked() => NewAction().AddRushClanProjectBuildPhaseAction(clanProjectTemplateId);

    public void ClanProjectChanged(bool newHasStarted, bool newIsAvailable, bool newIsFinished)
    {
        (HasStarted.Value, IsAvailable.Value, IsFinished.Value) = (newHasStarted, newIsAvailable, newIsFinished);
        // HasStarted separates collecting from building, so the two are never true together. A
        // project that is finished or not available is in neither phase.
        ContributionState.Value = newIsAvailable && !newHasStarted && !newIsFinished;
        BuildingState.Value = newIsAvailable && newHasStarted && !newIsFinished;
        ShowPhase();
    }

    public void ClanProjectRemoved()
    {
        Views.Clear(HasStarted, IsAvailable, IsFinished);
        ShowPhase();
    }

    public void ClanProjectTemplateIdChanged(TemplateId newValue)
    {
        clanProjectTemplateId = newValue;
        ClanProjectTemplateId.Value = newValue.value;
        // Comes after the field is set, since ShowBase falls back to this id when nothing has been
        // finished.
        ShowBase();
        var values = Meta.Balance.GetClanProjectBalanceValues(newValue);
        DecayPercentage.Value = values.decayPercentage;
        // The bonuses are reached in two steps: the project's balance values name a bonus
        // template, and that template holds the list.
        var bonuses = Meta.Balance.GetBonusBalanceValues(values.bonusTemplateId).bonuses;
        // Zip stops at the shorter side: with two bonuses only the first two groups are filled,
        // and a fourth bonus would not be shown. Bonuses builds a new array on each call, but its
        // entries are the same view objects, so the values reach the fields.
        foreach (var (views, bonus) in Bonuses.Zip(bonuses))
        {
            views.Available.Value = true;
            views.Text.Value = bonus.bonusType.ToString();
            views.Value.Value = Singletons.BonusesService.GetBonusValueForView(bonus.bonusType, bonus.bonusModificator);
        }
    }

    public void ClanProjectTemplateIdRemoved()
    {
        clanProjectTemplateId = TemplateId.Empty;
        ClanProjectTemplateId.Clear();
        // Goes through all three groups, as the number that was filled isn't stored.
        foreach (var views in Bonuses)
            Views.Clear(views.Text, views.Value, views.Available);
        ShowBase();
    }

    public void StartEndRealTimeChanged(long newStartUtcSeconds, long newEndUtcSeconds) =>
        durationSeconds = (int)(newEndUtcSeconds - newStartUtcSeconds);

    public void StartEndRealTimeRemoved() => durationSeconds = 0;

    public void RemainingTimeUntilEndChanged(long newUtcSeconds)
    {
        // In spite of its name the value is treated as a length of time that is left, not as a
        // moment.
        RemainingBuildTimeSeconds.Value = (int)newUtcSeconds;
        // With a duration of 200 and 50 seconds left, the result is 1 - 0.25 = 0.75. The check
        // prevents a division by zero while the duration isn't known, and the cast to float keeps
        // the division from being cut to a whole number.
        if (durationSeconds > 0)
            Progression.Value = 1 - (float)newUtcSeconds / durationSeconds;
    }

    public void RemainingTimeUntilEndRemoved() => Views.Clear(RemainingBuildTimeSeconds, Progression);

    /// <summary>
    /// Written as it comes, without scaling. RemainingTimeUntilEndChanged sets the same view, so
    /// the later call is the one that shows.
    /// </summary>
    public void ClanProjectContributionProgressChanged(float newValue) => Progression.Value = newValue;

    public void ClanProjectContributionProgressRemoved() => Progression.Clear();

    public void RemainingClanProjectDecaySecondsChanged(int newValue) => RemainingDecaySeconds.Value = newValue;

    public void RemainingClanProjectDecaySecondsRemoved() => RemainingDecaySeconds.Clear();

    public void ClanProjectSubTypeChanged(ClanProjectSubTypes newValue) => SubProjectType.Value = newValue;

    public void ClanProjectSubTypeRemoved() => SubProjectType.Clear();

    public void ClanProjectFinishedProjectTemplateIdChanged(TemplateId newValue)
    {
        clanProjectFinishedTemplateId = newValue;
        ShowBase();
    }

    /// <summary>
    /// An empty id makes ShowBase return to this project's own template.
    /// </summary>
    public void ClanProjectFinishedProjectTemplateIdRemoved() =>
        ClanProjectFinishedProjectTemplateIdChanged(TemplateId.Empty);

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddClanProjectStateListener(identifier, this);
        listener.AddClanProjectTemplateIdStateListener(identifier, this);
        listener.AddStartEndRealTimeStateListener(identifier, this);
        listener.AddRemainingClanProjectDecaySecondsStateListener(identifier, this);
        listener.AddClanProjectSubTypeStateListener(identifier, this);
        listener.AddClanProjectFinishedProjectTemplateIdStateListener(identifier, this);
        listener.AddRemainingTimeUntilEndStateListener(identifier, this);
        listener.AddClanProjectContributionProgressStateListener(identifier, this);
        // Hands the project's id to the nested lists and sets whether they are enabled without
        // waiting for the first report of the flags. With all flags false this enables the votes.
        ShowPhase();
    }

    protected override void CleanUp()
    {
        (clanProjectTemplateId, clanProjectFinishedTemplateId) = (TemplateId.Empty, TemplateId.Empty);
        durationSeconds = 0;
        Views.ClearAllOf(this);
        ContributionViews?.Clear();
        // ShowPhase may have enabled the nested lists, so they are disabled here as well as
        // cleared; otherwise they would stay on without a project.
        ContributionViews?.Enabled = false;
        VotedViews?.Clear();
        VotedViews?.Enabled = false;
    }

    void ShowBase()
    {
        // Set first because the choice below reads it. If A is finished and this project is B, the
        // site shows A; without a finished project it shows B.
        NotBuiltYet.Value = clanProjectFinishedTemplateId.IsEmpty();
        ClanProjectBaseTemplateId.Value = (
            NotBuiltYet.Value ? clanProjectTemplateId : clanProjectFinishedTemplateId
        ).value;
    }

    /// <summary>The contributions while the project collects; the votes as long as it isn't chosen.</summary>
    void ShowPhase()
    {
        UnderConstruction.Value = IsAvailable.Value && HasStarted.Value && !IsFinished.Value;
        // The id goes in before Enabled is set, so that the list isn't turned on with the former
        // project. If the list is already active, setting the id rebuilds it.
        ContributionViews?.ClanProjectEntityId = RawValue;
        ContributionViews?.Enabled = ContributionState.Value;
        VotedViews?.ClanProjectEntityId = RawValue;
        VotedViews?.Enabled = !ContributionState.Value && !BuildingState.Value;
    }
}
