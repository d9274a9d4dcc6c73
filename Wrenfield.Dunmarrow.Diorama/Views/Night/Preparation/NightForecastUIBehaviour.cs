/*
 * The day, the preparation info and the night offset decide which night is forecast. Any change
 * among them runs ShowForecast, which reads the state again and refills all views but the selected
 * difficulty, which comes straight from the callback. Each enemy slot receives one unit id, and
 * ForecastEnemyView turns it into a type, a portrait and a known flag, or hides itself.
 */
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
    public List<ForecastEnemyView> enemySlots = [];

    /// <summary>
    /// Days added to the present date. It has no effect while a night is in preparation.
    /// </summary>
    int forecastNightOffset;

    public void SetForecastNightOffset(int offset)
    {
        forecastNightOffset = offset;
        ShowForecast();
    }

    public void DateChanged(int newDay) => ShowForecast();

    public void DateRemoved() => ShowForecast();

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

    public override void CleanUp() => forecastNightOffset = 0;

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddDateContextStateListener(this);
        listener.AddNightPreparationInfoUniqueStateListener(this);
    }

    /// <summary>
    /// The night in preparation wins over the date. On day 4 with an offset of 1, the night of day
    /// 5 is looked up. With neither, or no night for that day, the views get an empty id and
    /// default details.
    /// </summary>
    void ShowForecast()
    {
        var night =
            UI.HasNightPreparationInfo ? Meta.Balance.GetNight(UI.NightPreparationInfo.NightTemplateId)
            : Core.HasDate ? Meta.Balance.TryGetNightByDayNumber(Core.Date.Day + forecastNightOffset)
            : null;
        var details = night?.nightDetails ?? new();
        nightViews.Value = new(night?.id ?? "");
        eliteViews.Value = details.elite;
        warningViews.Value = details.warning;
        difficultyViews.Value = details.difficulty;
        commentViews.Value = details.comment;
        weatherViews.Value = details.weather.value;
        // Runs over the slots and not the enemies: slots beyond the list get an empty id and hide,
        // and enemies beyond the slots are left out.
        for (var i = 0; i < enemySlots.Count; i++)
            enemySlots[i].RawValue = details.unitTypeTemplateIds?.ElementAtOrDefault(i) ?? default;
    }
}

/// <summary>One kind of enemy in a forecast. Without one, the slot is hidden.</summary>
public sealed class ForecastEnemyView : TemplateIdView
{
    public StringViews unitTypeViews = new();
    public StringViews portraitViews = new();
    public BoolViews isKnownUnitViews = new();

    /// <summary>
    /// Show also reads from Core whether the unit is known, which can change while the id stays the
    /// same.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    protected override void Show()
    {
        // Must precede the return, or an emptied slot would keep showing its last enemy.
        SceneObject.SetActive(!Value.IsEmpty());
        if (Value.IsEmpty())
            return;

        unitTypeViews.Value = Value.value;
        isKnownUnitViews.Value = Core.TryGetEntityWithKnownUnitToPlayer(Value) is not null;
        // A path that can't be parsed leaves the portrait as it was.
        if (ViewPath.TryParse(Meta.Balance.GetUnit(Value).resource.assetPath, out var look))
            portraitViews.Value = $"portrait/{Path.GetFileName(look.Picture)}";
    }
}
