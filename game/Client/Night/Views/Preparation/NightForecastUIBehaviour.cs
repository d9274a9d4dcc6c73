using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What is known of the night in preparation, or else of the one that comes next.</summary>
public sealed class NightForecastUIBehaviour
    : UIListenerBaseBehaviour,
        IDateContextStateListener,
        INightPreparationInfoUniqueStateListener
{
    public TemplateIdViews nightViews = new();
    public BoolViews eliteViews = new();
    public BoolViews warningViews = new();
    public IntViews difficultyViews = new();
    public IntViews selectedDifficultyViews = new();
    public StringViews commentViews = new();
    public StringViews weatherViews = new();

    /// <summary>One of each for every slot of a kind of enemy. A slot that is not needed gets no text.</summary>
    public List<StringView> unitTypeViews = [];
    public List<BoolView> isKnownUnitViews = [];

    int forecastNightOffset;
    int? today;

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
        (forecastNightOffset, today) = (0, null);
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
            : today is { } day ? Meta.Balance.TryGetNightByDayNumber(day + forecastNightOffset)
            : null
        );

    void Show(NightBalanceData? night)
    {
        var details = night?.nightDetails ?? new();
        nightViews.Value = new(night?.id ?? "");
        eliteViews.Value = details.elite;
        warningViews.Value = details.warning;
        difficultyViews.Value = details.difficulty;
        commentViews.Value = details.comment;
        weatherViews.Value = details.weather.value;
        for (var i = 0; i < unitTypeViews.Count; i++)
        {
            var kind = details.unitTypeTemplateIds?.ElementAtOrDefault(i) ?? default;
            unitTypeViews[i].RawValue = kind.value;
            isKnownUnitViews[i].RawValue = !kind.IsEmpty() && Core.TryGetEntityWithKnownUnitToPlayer(kind) is not null;
        }
    }
}

/// <summary>The kind of enemy whose template id is its value. Without one, the slot is hidden.</summary>
public sealed class ForecastEnemyView : StringView
{
    public StringViews nameViews = new();
    public StringViews portraitViews = new();

    protected override void Show()
    {
        SceneObject.SetActive(!string.IsNullOrEmpty(RawValue));
        if (string.IsNullOrEmpty(RawValue))
            return;

        nameViews.Value = RawValue;
        if (ViewPath.TryParse(Meta.Balance.GetUnit(new(RawValue)).resource.assetPath, out var look))
            portraitViews.Value = $"portrait/{Path.GetFileName(look.Picture)}";
    }
}
