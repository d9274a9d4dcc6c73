/*
 * Bundles the stat services that survivor stats can act on, so that they travel as one argument.
 * The stat effect systems receive the bundle and pass it unopened to ISurvivorStatEffectFactory,
 * which is given the effect type along with it.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Hands out the stat services that a survivor's stats change.</summary>
public interface ISurvivorStatEffectsServicesProvider
{
    /// <summary>
    /// Accuracy, crit chance, crit damage bonus and damage bonus each have two services of separate
    /// types, one with the Survivor prefix and one without. Which of the two is used decides the
    /// stat that a modifier lands on.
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

/// <summary>
/// The positional parameters become the properties that implement the interface, so a new service
/// needs a property there and a parameter here with the same name and type, or the record won't
/// compile. The order differs from the interface, which matters only to callers that pass arguments
/// by position.
/// </summary>
public sealed record SurvivorStatEffectsServicesProvider(
    ISurvivorAccuracyStatService SurvivorAccuracyStatService,
    IAccuracyStatService AccuracyStatService,
    ICritChanceStatService CritChanceStatService,
    ICritDamageBonusStatService CritDamageBonusStatService,
    IDamageBonusStatService DamageBonusStatService,
    IBuildResourceEfficiencyStatService BuildResourceEfficiencyStatService,
    IBuildSpeedStatService BuildSpeedStatService,
    IMoveSpeedStatService MoveSpeedStatService,
    ISurvivorDamageBonusStatService SurvivorDamageBonusStatService,
    ISurvivorCritDamageBonusStatService SurvivorCritDamageBonusStatService,
    ISurvivorCritChanceStatService SurvivorCritChanceStatService,
    ISurvivorWalkSpeedStatService SurvivorWalkSpeedStatService,
    IAdrenalinePassiveGainStatService AdrenalinePassiveGainStatService,
    IAdrenalineRecoveryRateStatService AdrenalineRecoveryRateStatService,
    IMissionSuccessBonusStatService MissionSuccessBonusStatService,
    IAdrenalineActiveGainStatService AdrenalineActiveGainStatService
) : ISurvivorStatEffectsServicesProvider;
