/*
 * Spreads the fields of balance records over fan-outs, so that each can be shown by views of its
 * own. The night views look their record up by template id, while the quest and requirement views
 * are handed theirs. CompetitiveSeasonRatingBracketBalanceValuesView joins a season id with a
 * bracket id and passes the bracket it finds to a RatingBracketInfoView. That one also listens for
 * the player's current bracket, to tell whether it is the one shown. Show fills the fan-outs and
 * the clearing methods empty them, so the two must cover the same fields.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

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
    /// Hides the inherited Id: through this type the name means the fan-out, through the base type
    /// still the base member.
    /// </summary>
    [SceneField("templateId")]
    public new StringViews Id = new();

    /// <summary>
    /// Names each fan-out that Show fills. One added to Show but not here would keep the last
    /// night's value once the id becomes empty.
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
        // An empty id has no record to look up, so the views are emptied before the provider is
        // asked.
        if (Value.IsEmpty())
        {
            ClearViewValues();
            return;
        }

        var night = Singletons.BalanceValuesProvider.GetNight(Value);
        // Each of the three sections may be null. Its numbers then show as 0 and its flags as
        // false, so nothing of the previous night remains.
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
        NightDetailsElite.Value = details?.elite == true;
        // Texts have no fallback: without details, null is passed on.
        NightDetailsComment.Value = details?.comment;
        NightDetailsWarning.Value = details?.warning == true;
        NightDetailsShowStory.Value = details?.showStory == true;
        NightDetailsStoryString.Value = details?.storyString;
        NightDetailsShowWeather.Value = details?.showWeather == true;
        NightDetailsWeather.Value = details?.weather ?? default;
        // The last three values belong to the night itself, so they are filled even when all
        // sections are null.
        AmmoCostsBase.Value = night.ammoCostsBase;
        Version.Value = night.version;
        Id.Value = night.id;
    }
}

/// <summary>
/// Works as the night view does, but its record has a single section, balanceValues.
/// </summary>
public sealed class SurvivalNightsBalanceDataTemplateIdView : TemplateIdView
{
    public IntViews BalanceValuesRequiredLeagueTierForPromotion = new();
    public IntViews BalanceValuesNightWinTrophies = new();
    public IntViews BalanceValuesFirstTimeNightWinTrophies = new();
    public IntViews BalanceValuesNightLoseTrophies = new();
    public IntViews Version = new();

    [SceneField("templateId")]
    public new StringViews Id = new();

    /// <summary>
    /// Has to list the same fan-outs as Show, or an empty id would leave old numbers standing.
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
        // May be null; the four numbers below then become 0, while version and id still come from
        // the record.
        var values = nights.balanceValues;
        BalanceValuesRequiredLeagueTierForPromotion.Value = values?.requiredLeagueTierForPromotion ?? 0;
        BalanceValuesNightWinTrophies.Value = values?.nightWinTrophies ?? 0;
        BalanceValuesFirstTimeNightWinTrophies.Value = values?.firstTimeNightWinTrophies ?? 0;
        BalanceValuesNightLoseTrophies.Value = values?.nightLoseTrophies ?? 0;
        Version.Value = nights.version;
        Id.Value = nights.id;
    }
}

public sealed class QuestBalanceValuesView : ReferenceTypeView<QuestBalanceValues>
{
    public StringViews objectiveIdViews = new();
    public StringViews questTypeViews = new();
    public StringViews rewardTypeViews = new();
    public BoolViews hasObjectiveViews = new();
    public BoolViews isForcedViews = new();
    public BoolViews isTutorialViews = new();
    public IntViews xpViews = new();
    public IncomeViews currencyRewardViews = new();

    /// <summary>
    /// Writes the backing field and not RawValue, so the setter doesn't run, and then empties the
    /// fan-outs itself. Show would not do that, since it returns at once on null.
    /// </summary>
    public override void Clear()
    {
        _Value = null;
        Views.Clear(
            objectiveIdViews,
            questTypeViews,
            rewardTypeViews,
            hasObjectiveViews,
            isForcedViews,
            isTutorialViews,
            xpViews,
            currencyRewardViews
        );
    }

    protected override void Show()
    {
        // Null leaves the fan-outs as they are; emptying them is the work of Clear.
        if (RawValue is not { } quest)
            return;

        // A null or empty text counts as no objective. objectiveIdViews is not written then, so
        // its content means something just while hasObjectiveViews is true.
        hasObjectiveViews.Value = !string.IsNullOrEmpty(quest.objectiveUIString);
        if (hasObjectiveViews.Value)
            objectiveIdViews.Value = quest.objectiveUIString;
        isForcedViews.Value = quest.forced;
        // Passes the name of the enumeration member as text, so renaming a member changes what the
        // views receive.
        questTypeViews.Value = quest.type.ToString();
        isTutorialViews.Value = quest.tutorial;
        xpViews.Value = quest.rewardXp;
        currencyRewardViews.Value = new(quest.rewardCurrency);
        rewardTypeViews.Value = quest.rewardType.ToString();
    }
}

/// <summary>
/// Shows one requirement of whatever kind. Every fan-out is filled each time, also those that don't
/// matter for this kind, so views should go by requirementType.
/// </summary>
public sealed class RequirementView : ReferenceTypeView<Requirement>
{
    public StringViews requirementString = new();
    public StringViews requirementType = new();
    public StringViews buildingTemplateId = new();
    public StringViews buildingClass = new();
    public IntViews playerLevel = new();
    public IntViews buildingLevel = new();
    public IntViews storyNight = new();
    public IntViews trophies = new();
    public CostsViews premiumCosts = new();

    /// <summary>
    /// The base resets the value, and the fan-outs are emptied here because Show ignores null.
    /// </summary>
    public override void Clear()
    {
        base.Clear();
        Views.Clear(
            requirementString,
            requirementType,
            buildingTemplateId,
            buildingClass,
            playerLevel,
            buildingLevel,
            storyNight,
            trophies,
            premiumCosts
        );
    }

    protected override void Show()
    {
        if (RawValue is not { } needed)
            return;

        requirementString.Value = needed.requirementString;
        requirementType.Value = needed.requirement.ToString();
        playerLevel.Value = needed.playerLevel;
        // Wraps the raw costs in the value type that cost views take, as the quest view does with
        // its income.
        premiumCosts.Value = new(needed.premiumCosts);
        buildingTemplateId.Value = needed.buildingTemplateId.value;
        buildingLevel.Value = needed.buildingLevel;
        buildingClass.Value = needed.buildingClass.ToString();
        storyNight.Value = needed.storyNight;
        trophies.Value = needed.trophies;
    }
}

/// <summary>Shows one bracket of the season whose id is its text.</summary>
public sealed class CompetitiveSeasonRatingBracketBalanceValuesView : StringView
{
    /// <summary>
    /// Empty until SetRatingBracketTemplateId is called, and as long as it is, Show hands on a
    /// default bracket.
    /// </summary>
    string ratingBracketTemplateId = "";

    public RatingBracketInfoView RatingBracketInfoView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Stores the id before it calls Show, which reads it. As Show also runs for the season's text,
    /// the two ids may come in either order: the first gives a default bracket and the second the
    /// real one.
    /// </summary>
    public void SetRatingBracketTemplateId(string templateId)
    {
        ratingBracketTemplateId = templateId;
        Show();
    }

    // The ids of the season and of the bracket come one after the other, so there may be only one of them yet.
    protected override void Show() =>
        RatingBracketInfoView.RawValue =
            Value == "" || ratingBracketTemplateId == ""
                ? default
                : Singletons.BalanceValuesProvider.GetRatingBracketInfoForSeason(
                    new(Value),
                    new TemplateId(ratingBracketTemplateId)
                );

    /// <summary>
    /// Empties just the fan-outs of the other view; its RawValue keeps the bracket.
    /// </summary>
    protected override void OnDisable() => RatingBracketInfoView.Clear();
}

/// <summary>
/// Follows the current bracket in two stages. OnEnable listens for the context, which names an
/// entity; CurrentRatingBracketChanged then listens to that entity, whose RatingBracketChanged
/// brings the template id to compare with the bracket shown.
/// </summary>
public sealed class RatingBracketInfoView
    : ValueTypeView<RatingBracketInfo>,
        ICurrentRatingBracketContextStateListener,
        IRatingBracketStateListener
{
    public StringViews ratingTypeViews = new();
    public IntViews ratingRequirementViews = new();
    public IntViews ratingToViews = new();
    public StringViews ratingBracketTemplateIdViews = new();
    public StringViews leagueTemplateIdViews = new();
    public TemplateIdViews rewardLootTemplateIdViews = new();
    public BoolViews isCurrentRatingBracketViews = new();

    IListenerHandle? listener;
    /// <summary>
    /// The player's bracket and not the one shown, which is RawValue. It is empty while none is
    /// known.
    /// </summary>
    TemplateId currentRatingBracket;

    // Clearing keeps the bracket, so the same one must be shown again afterwards.
    protected override bool UpdateOnEqualValue => true;

    /// <summary>
    /// Touches neither RawValue nor currentRatingBracket, so UpdateViews can fill everything again
    /// from them.
    /// </summary>
    public override void Clear() =>
        Views.Clear(
            ratingTypeViews,
            ratingRequirementViews,
            ratingToViews,
            ratingBracketTemplateIdViews,
            leagueTemplateIdViews,
            rewardLootTemplateIdViews,
            isCurrentRatingBracketViews
        );

    /// <summary>
    /// Replaces the listener instead of adding one, so that a former entity no longer reports its
    /// bracket here.
    /// </summary>
    public void CurrentRatingBracketChanged(MetaEntityId newValue) =>
        listener?.ReplaceRatingBracketStateListener(newValue, this);

    /// <summary>
    /// Stops listening to the entity first, then resets the bracket, so that no late report from it
    /// can bring the old one back.
    /// </summary>
    public void CurrentRatingBracketRemoved()
    {
        listener?.TryRemoveRatingBracketStateListener();
        RatingBracketRemoved();
    }

    /// <summary>
    /// The id must be stored before the update, which compares it with the bracket shown.
    /// </summary>
    public void RatingBracketChanged(TemplateId newValue, int newIndex)
    {
        currentRatingBracket = newValue;
        UpdateViews();
    }

    /// <summary>
    /// Treats a removal as a change to the empty id, so the current flag is worked out again in the
    /// same way.
    /// </summary>
    public void RatingBracketRemoved() => RatingBracketChanged(TemplateId.Empty, 0);

    /// <summary>
    /// Runs both when the shown bracket changes and when the player's does, so it reads the two
    /// from their fields and rewrites all fan-outs.
    /// </summary>
    public void UpdateViews()
    {
        var bracket = RawValue;
        ratingTypeViews.Value = bracket.requirement.type.ToString();
        ratingRequirementViews.Value = bracket.requirement.value;
        ratingBracketTemplateIdViews.Value = bracket.templateId.value;
        leagueTemplateIdViews.Value = bracket.leagueTemplateId.value;
        rewardLootTemplateIdViews.Value = bracket.completionRewardTemplateId;
        // With the player in bracket "b2", a view that shows "b2" gets true and one that shows
        // "b3" gets false.
        isCurrentRatingBracketViews.Value = currentRatingBracket == bracket.templateId;
        // The upper end of the range is where the next bracket starts: with a requirement of 100
        // and a next one of 200, the views get 100 and 200.
        ratingToViews.Value = bracket.nextRequirement.value;
    }

    protected override void Show() => UpdateViews();

    protected override void OnEnable() =>
        ListenerHandles.Take(ref listener).ReplaceCurrentRatingBracketContextStateListener(this);

    /// <summary>
    /// Forgets the player's bracket, so that after the next OnEnable an outdated one isn't
    /// compared. The fan-outs are not updated here and keep their values until the next update.
    /// </summary>
    protected override void OnDisable()
    {
        ListenerHandles.Return(ref listener);
        currentRatingBracket = TemplateId.Empty;
    }
}
