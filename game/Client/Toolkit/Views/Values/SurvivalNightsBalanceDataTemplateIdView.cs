/*
 * Spreads the survival nights balance entry of one template id over bound views, or clears them
 * when the id is empty.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SurvivalNightsBalanceDataTemplateIdView : TemplateIdView
{
    public IntViews BalanceValuesRequiredLeagueTierForPromotion = new();
    public IntViews BalanceValuesNightWinTrophies = new();
    public IntViews BalanceValuesFirstTimeNightWinTrophies = new();
    public IntViews BalanceValuesNightLoseTrophies = new();
    public IntViews Version = new();

    /// <summary>
    /// Hides the inherited Id, so code that holds this view as a TemplateIdView reaches the other
    /// member.
    /// </summary>
    [SceneField("templateId")]
    public new StringViews Id = new();

    /// <summary>
    /// A view added above must be listed here too, or it keeps the previous entry's value when the
    /// id becomes empty.
    /// </summary>
    public void ClearViewValues() =>
        Views.Clear(
            BalanceValuesRequiredLeagueTierForPromotion,
            BalanceValuesNightWinTrophies,
            BalanceValuesFirstTimeNightWinTrophies,
            BalanceValuesNightLoseTrophies,
            Version,
            Id
        );

    protected override void Show()
    {
        if (Value.IsEmpty())
        {
            ClearViewValues();
            return;
        }

        var nights = Singletons.BalanceValuesProvider.GetSurvivalNights(Value);
        var values = nights.balanceValues;
        // An entry without balanceValues shows 0 in these four views, while version and id still
        // come from the entry.
        BalanceValuesRequiredLeagueTierForPromotion.Value = values?.requiredLeagueTierForPromotion ?? 0;
        BalanceValuesNightWinTrophies.Value = values?.nightWinTrophies ?? 0;
        BalanceValuesFirstTimeNightWinTrophies.Value = values?.firstTimeNightWinTrophies ?? 0;
        BalanceValuesNightLoseTrophies.Value = values?.nightLoseTrophies ?? 0;
        Version.Value = nights.version;
        Id.Value = nights.id;
    }
}
