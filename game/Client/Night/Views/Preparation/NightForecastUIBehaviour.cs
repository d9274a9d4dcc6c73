using Wrenfield.Dunmarrow.Diorama.Actions;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using Wrenfield.Dunmarrow.Diorama.Planner;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What is known of the night that the player has chosen, or else of the one that comes next.</summary>
public sealed class NightForecastUIBehaviour
    : UIListenerBaseBehaviour,
        IDateContextStateListener,
        INightPreparationInfoUniqueStateListener,
        IUpdatable
{
    public TemplateIdViews nightViews = new();
    public BoolViews eliteViews = new();
    public BoolViews warningViews = new();
    public IntViews difficultyViews = new();
    public IntViews selectedDifficultyViews = new();
    public StringViews commentViews = new();
    public StringViews weatherViews = new();

    /// <summary>How hard the night is for the village as it stands, on the difficulty that comes next.</summary>
    public StringViews oddsViews = new();

    /// <summary>Whether he is likely to lose it, and should get stronger first.</summary>
    public BoolViews isTooWeakViews = new();

    /// <summary>
    /// Each slot for a kind of enemy has one view in each of these lists. A slot that is not needed gets no text.
    /// </summary>
    public List<StringView> unitTypeViews = [];
    public List<BoolView> isKnownUnitViews = [];

    int forecastNightOffset;
    int? today;
    TemplateId awaitedNight;

    /// <summary>A night that was chosen by day waits for the skip to its evening.</summary>
    static TemplateId AwaitedNight =>
        UI.HasTimeSkipPopup
        && DioramaContexts.SharedInstance.Action.TryGetEntityWithId(UI.TimeSkipPopup.pauseActionEntityId)
            is { HasNightPreparationAction: true } waiting
            ? waiting.NightPreparationAction.NightTemplateId
            : default;

    /// <summary>After the story's end no day has a night of its own. The map then offers one to be fought again.</summary>
    static NightBalanceData? NightToReplay =>
        QuestHelper.CurrentNightTemplateIdOrDefault(Meta) is var night && !night.IsEmpty()
            ? Meta.Balance.GetNight(night)
            : null;

    public void SetForecastNightOffset(int offset)
    {
        forecastNightOffset = offset;
        if (today is not null)
            ShowForecast();
    }

    public void DateChanged(int newDay)
    {
        today = newDay;
        ShowForecast();
    }

    public void DoUpdate()
    {
        if (AwaitedNight is var night && night == awaitedNight)
            return;

        awaitedNight = night;
        ShowForecast();
    }

    public void DateRemoved() => DateChanged(0);

    public void NightPreparationInfoChanged(
        UIEntityId entityId,
        TemplateId newNightTemplateId,
        int newSelectedDifficulty
    )
    {
        selectedDifficultyViews.Value = newSelectedDifficulty;
        ShowForecast();
    }

    public void NightPreparationInfoRemoved()
    {
        selectedDifficultyViews.Clear();
        ShowForecast();
    }

    public override void CleanUp()
    {
        (forecastNightOffset, today, awaitedNight) = (0, null, default);
        selectedDifficultyViews.Clear();
        Show(night: null);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddDateContextStateListener(this);
        listener.AddNightPreparationInfoUniqueStateListener(this);
    }

    void ShowForecast() =>
        Show(
            UI.HasNightPreparationInfo ? Meta.Balance.GetNight(UI.NightPreparationInfo.NightTemplateId)
            : !awaitedNight.IsEmpty() ? Meta.Balance.GetNight(awaitedNight)
            : today is { } day ? Meta.Balance.TryGetNightByDayNumber(day + forecastNightOffset) ?? NightToReplay
            : null
        );

    void ShowOdds(TemplateId night)
    {
        var ratings = Singletons.PowerRatingService;
        var wanted = ratings.GetPowerRatingRequirement(
            night,
            Singletons.StoryService.NextDifficulty(Meta, Core, night),
            Meta.Balance
        );
        var scale = ratings.CalculatePowerRatingScale(
            wanted,
            ratings.GetNightPlayerPowerRating(Core, Meta, Meta.Balance)
        );
        oddsViews.Value = ratings.GetNightPowerRatingUnitModifier(Meta.Balance, scale).difficulty;
        isTooWeakViews.Value = Meta.Balance.GetMisc().nightPowerRatingModifiers.IsTooWeak(scale);
    }

    void Show(NightBalanceData? night)
    {
        var details = night?.nightDetails ?? new();
        nightViews.Value = new(night?.id ?? "");
        eliteViews.Value = details.elite;
        warningViews.Value = details.warning;
        difficultyViews.Value = details.difficulty;
        commentViews.Value = details.comment;
        weatherViews.Value = details.weather.value;
        if (night is null || !Core.HasVillage)
            Views.Clear(oddsViews, isTooWeakViews);
        else
            ShowOdds(new(night.id));
        for (var i = 0; i < unitTypeViews.Count; i++)
        {
            var kind = details.unitTypeTemplateIds?.ElementAtOrDefault(i) ?? default;
            unitTypeViews[i].RawValue = kind.value;
            isKnownUnitViews[i].RawValue = !kind.IsEmpty() && Core.TryGetEntityWithKnownUnitToPlayer(kind) is not null;
        }
    }
}
