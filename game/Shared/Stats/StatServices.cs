/*
 * Declares the contracts for stats and for the calculations around them. IStatService creates and
 * changes stat and modifier entities, and IStatFormulaService turns a base and its modifiers into
 * one number. The other interfaces cover job costs and times, power ratings and bonuses. Contexts
 * and balance values come in as arguments.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IStatFormulaService
{
    /// <summary>
    /// The result is returned and not stored; Recompute writes it to the stat. The base is passed
    /// separately because the stored value already includes the modifiers.
    /// </summary>
    float Calculate(StatContext statContext, float baseValue, StatEntityId statEntityId);
}

/// <summary>One kind of number on entities. Each kind has its own generated interface and class.</summary>
public interface IStatService<T>
{
    /// <summary>
    /// Worth asking before CreateStat, which throws in StatService when the target already has the
    /// stat.
    /// </summary>
    bool HasStat(StatContext statContext, T target);

    /// <summary>Makes a stat, which starts with the value that the target already has.</summary>
    StatEntity CreateStat(StatContext statContext, T target);

    StatEntity CreateStat(StatContext statContext, T target, float baseValue);
    /// <summary>
    /// Sets only the base, so the modifiers of an existing stat stay and apply to the new number. A
    /// missing stat is created with this base.
    /// </summary>
    void ReplaceStat(StatContext statContext, T target, float baseValue);
    /// <summary>
    /// Creates the stat first if the target has none, starting from the target's present value. The
    /// modifier depends on the stat entity.
    /// </summary>
    StatEntity CreateStatModifier(StatContext statContext, T target, StatModifierType type, float value);

    /// <summary>
    /// The target is the id of the stat entity, not of the entity that has the stat. The modifier
    /// entity stays the same, so its dependencies do too.
    /// </summary>
    StatEntity ReplaceStatModifier(
        StatEntity modifierEntity,
        StatEntityId targetEntityId,
        StatModifierType type,
        float value
    );

    /// <summary>
    /// Keeps the present target, so the entity must already have a StatModifier component.
    /// </summary>
    StatEntity ReplaceStatModifier(StatEntity modifierEntity, StatModifierType type, float value);
}

/// <summary>Hands out the stat services that a survivor's stats change.</summary>
public interface ISurvivorStatEffectsServicesProvider
{
    /// <summary>
    /// For accuracy, crit chance, crit damage bonus and damage bonus, the service without Survivor
    /// in its name is the one that the CombatValue classes use on the held weapon's stat.
    /// </summary>
    ISurvivorAccuracyStatService SurvivorAccuracyStatService { get; }
    IAccuracyStatService AccuracyStatService { get; }
    ISurvivorCritChanceStatService SurvivorCritChanceStatService { get; }
    ICritChanceStatService CritChanceStatService { get; }
    ICritDamageBonusStatService CritDamageBonusStatService { get; }
    ISurvivorCritDamageBonusStatService SurvivorCritDamageBonusStatService { get; }
    IDamageBonusStatService DamageBonusStatService { get; }
    ISurvivorDamageBonusStatService SurvivorDamageBonusStatService { get; }
    IMoveSpeedStatService MoveSpeedStatService { get; }
    IBuildSpeedStatService BuildSpeedStatService { get; }
    IBuildResourceEfficiencyStatService BuildResourceEfficiencyStatService { get; }
    IMissionSuccessBonusStatService MissionSuccessBonusStatService { get; }
    ISurvivorWalkSpeedStatService SurvivorWalkSpeedStatService { get; }
    IAdrenalineActiveGainStatService AdrenalineActiveGainStatService { get; }
    IAdrenalinePassiveGainStatService AdrenalinePassiveGainStatService { get; }
    IAdrenalineRecoveryRateStatService AdrenalineRecoveryRateStatService { get; }
}

/// <summary>Costs and time of a job with a certain survivor. An empty id means nobody.</summary>
public interface IStatCalculationService
{
    Costs CalculateBuildCosts(CoreContext coreContext, Costs buildCosts, SurvivorId assignedSurvivorId);
    int CalculateBuildDuration(CoreContext coreContext, int buildDurationSeconds, SurvivorId survivorId);
}

/// <summary>How strong a village is.</summary>
public interface IPowerRatingService
{
    int GetSurvivorPowerRating(
        IBalanceValuesProvider balanceValuesProvider,
        TemplateId survivorTemplateId,
        PlayerSurvivorConfig playerSurvivorConfig
    );

    /// <summary>
    /// Needs just a template id and a level, so it can be asked about a level without a
    /// PlayerSurvivorConfig at hand.
    /// </summary>
    int GetSurvivorPowerRating(
        IBalanceValuesProvider balanceValuesProvider,
        TemplateId survivorTemplateId,
        int survivorLevel
    );

    int GetSurvivorAvailableForNightTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    );

    int GetTotalPowerRatingForAllSurvivors(MetaContext metaContext);
    int GetTotalBuildingsPowerRating(CoreContext coreContext);
    int GetNotDestroyedBuildingsTotalPowerRating(CoreContext coreContext);

    int GetNotDestroyedBuildingsTotalPowerRatingForExpectedSurvivorCount(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider
    );

    int GetEquippedWeaponsTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    );

    /// <summary>
    /// VillageRating stores this as the base of the village's rating stat, so it should not include
    /// modifiers of that stat.
    /// </summary>
    int CalculateVillageTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId villageEntityId,
        IBalanceValuesProvider balanceValuesProvider
    );

    /// <summary>
    /// How the rating compares with what a night expects: 0 at the minimum, 0.5 as expected, 1 at the maximum.
    /// </summary>
    float CalculatePowerRatingScale(PowerRatingRequirementConfig config, float powerRating);

    /// <summary>
    /// Expects the scale from CalculatePowerRatingScale and not a rating, so 0.5 stands for a
    /// village as strong as expected.
    /// </summary>
    NightPowerRatingUnitModifier GetNightPowerRatingUnitModifier(
        IBalanceValuesProvider balanceValuesProvider,
        float powerRatingScale
    );

    int GetVillagePotentialPowerRating(CoreContext coreContext, MetaContext metaContext);
    int GetAllSurvivorTotalPowerRating(CoreContext coreContext, MetaContext metaContext);

    int GetNightPlayerPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    );

    /// <summary>
    /// Gives the config that CalculatePowerRatingScale compares a rating with, so it comes first
    /// when a night is judged.
    /// </summary>
    PowerRatingRequirementConfig GetPowerRatingRequirement(
        TemplateId nightTemplateId,
        int difficultyIndex,
        IBalanceValuesProvider balanceValuesProvider
    );
}

/// <summary>Applies the bonuses of the account and the clan.</summary>
public interface IBonusesService
{
    float ApplyBonus(MetaContext metaContext, float modifier, AllBonusTypes bonusType);
    Costs ApplyBonusToCosts(MetaContext metaContext, Costs costs, AllBonusTypes bonusType);
    /// <summary>
    /// Like the range and defense methods below, it takes balance values and no building entity, so
    /// the answer is for a kind of building and not for one that stands in the village.
    /// </summary>
    float GetBuildingMaxHealthAppliedWithBonus(MetaContext metaContext, BuildingBalanceValues buildingBalanceValues);
    float GetBuildingRangeAppliedWithBonus(MetaContext metaContext, BuildingBalanceValues buildingBalanceValues);
    float GetBuildingDefenseAppliedWithBonus(MetaContext metaContext, BuildingBalanceValues buildingBalanceValues);
    Income ApplyProductionBonuses(MetaContext metaContext, Income income);

    /// <summary>The bonus as the player reads it, mostly a percentage.</summary>
    float GetBonusValueForView(AllBonusTypes bonusType, float bonusModificator);
}
