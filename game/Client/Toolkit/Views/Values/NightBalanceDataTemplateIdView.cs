/*
 * Looks up the night record that belongs to a template id and copies its numbers, flags and texts
 * into separate outputs, so that a scene can bind to a single figure. Show reads the id from
 * Value, asks Singletons.BalanceValuesProvider for the record and writes the outputs one after
 * another; an empty id goes through ClearViewValues instead. Both paths share the same outputs, so
 * a new one has to be added to the fields, to ClearViewValues and to Show.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// Views that spread one balance record over fan-outs.

public sealed class NightBalanceDataTemplateIdView : TemplateIdView
{
    public IntViews PowerRatingBasePowerRatingRequirementMin = new();
    public IntViews PowerRatingBasePowerRatingRequirementMax = new();
    public IntViews PowerRatingBasePowerRatingRequirementExpected = new();
    public FloatViews PowerRatingBaseExpectedSurvivorCount = new();
    public FloatViews UnitModifierBaseDamageMultiplier = new();
    public FloatViews UnitModifierBaseHealthMultiplier = new();
    public FloatViews UnitModifierBaseAttackSpeedMultiplier = new();
    public FloatViews UnitModifierBaseExperienceMultiplier = new();
    public IntViews NightDetailsDifficulty = new();
    public BoolViews NightDetailsElite = new();
    public StringViews NightDetailsComment = new();
    public BoolViews NightDetailsWarning = new();
    public BoolViews NightDetailsShowStory = new();
    public StringViews NightDetailsStoryString = new();
    public BoolViews NightDetailsShowWeather = new();
    public TemplateIdViews NightDetailsWeather = new();
    public IntViews AmmoCostsBase = new();
    public IntViews Version = new();

    /// <summary>
    /// Hides the inherited Id for code that holds this type. It receives the id stored in the
    /// record, not the Value that was used for the lookup.
    /// </summary>
    [SceneField("templateId")]
    public new StringViews Id = new();

    /// <summary>
    /// An output left out of this list would keep the figure of the previous night once the id
    /// becomes empty.
    /// </summary>
    public void ClearViewValues() =>
        Views.Clear(
            PowerRatingBasePowerRatingRequirementMin,
            PowerRatingBasePowerRatingRequirementMax,
            PowerRatingBasePowerRatingRequirementExpected,
            PowerRatingBaseExpectedSurvivorCount,
            UnitModifierBaseDamageMultiplier,
            UnitModifierBaseHealthMultiplier,
            UnitModifierBaseAttackSpeedMultiplier,
            UnitModifierBaseExperienceMultiplier,
            NightDetailsDifficulty,
            NightDetailsElite,
            NightDetailsComment,
            NightDetailsWarning,
            NightDetailsShowStory,
            NightDetailsStoryString,
            NightDetailsShowWeather,
            NightDetailsWeather,
            AmmoCostsBase,
            Version,
            Id
        );

    protected override void Show()
    {
        // Returning here keeps an empty id away from the provider.
        if (Value.IsEmpty())
        {
            ClearViewValues();
            return;
        }

        var night = Singletons.BalanceValuesProvider.GetNight(Value);
        // Each of these three parts may be null; its numbers then fall back to 0 while the rest of
        // the record is still shown. Without a modifier part, for example, the four multipliers
        // show 0, not 1.
        var (power, modifier, details) = (night.powerRatingBase, night.unitModifierBase, night.nightDetails);
        PowerRatingBasePowerRatingRequirementMin.Value = power?.powerRatingRequirementMin ?? 0;
        PowerRatingBasePowerRatingRequirementMax.Value = power?.powerRatingRequirementMax ?? 0;
        PowerRatingBasePowerRatingRequirementExpected.Value = power?.powerRatingRequirementExpected ?? 0;
        PowerRatingBaseExpectedSurvivorCount.Value = power?.expectedSurvivorCount ?? 0;
        UnitModifierBaseDamageMultiplier.Value = modifier?.damageMultiplier ?? 0;
        UnitModifierBaseHealthMultiplier.Value = modifier?.healthMultiplier ?? 0;
        UnitModifierBaseAttackSpeedMultiplier.Value = modifier?.attackSpeedMultiplier ?? 0;
        UnitModifierBaseExperienceMultiplier.Value = modifier?.experienceMultiplier ?? 0;
        NightDetailsDifficulty.Value = details?.difficulty ?? 0;
        // The comparison with true turns the null of a missing part into false.
        NightDetailsElite.Value = details?.elite == true;
        // Texts have no fallback, so a missing part hands on null.
        NightDetailsComment.Value = details?.comment;
        NightDetailsWarning.Value = details?.warning == true;
        NightDetailsShowStory.Value = details?.showStory == true;
        NightDetailsStoryString.Value = details?.storyString;
        NightDetailsShowWeather.Value = details?.showWeather == true;
        NightDetailsWeather.Value = details?.weather ?? default;
        AmmoCostsBase.Value = night.ammoCostsBase;
        Version.Value = night.version;
        Id.Value = night.id;
    }
}
