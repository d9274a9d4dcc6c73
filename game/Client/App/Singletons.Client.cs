/*
 * Short ways to single services of the client step. Nothing is stored here: each read goes through
 * Client to the ClientContext of the current Singletons instance, so a replaced context shows at
 * the next read. For the same reason, a service that a caller keeps in a field of its own can
 * outlast the context it came from.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class Singletons
{
    /// <summary>All services of the client step, also those without an accessor of their own.</summary>
    public static ClientServices? Client => ClientContext?.Services;

    /// <summary>
    /// The question mark turns a missing context into null, and the exclamation mark only quiets
    /// the compiler. With no ClientContext this read gives null without throwing, and the failure
    /// comes where the caller first uses the result. A new accessor needs both marks to behave like
    /// the others.
    /// </summary>
    public static IBonusesService BonusesService => Client?.BonusesService!;
    public static ICalculateDamageService CalculateDamageService => Client?.CalculateDamageService!;
    public static ICamera Camera => Client?.Camera!;
    public static IClanProjectsService ClanProjectsService => Client?.ClanProjectsService!;
    public static ICompetitiveSeasonService CompetitiveSeasonService => Client?.CompetitiveSeasonService!;
    public static ICurrenciesAndResourcesService CurrenciesAndResourcesService =>
        Client?.CurrenciesAndResourcesService!;
    public static IDebugGUI DebugGUI => Client?.DebugGUI!;
    public static IClipboardService ClipboardService => Client?.ClipboardService!;
    public static IDefeatService DefeatService => Client?.DefeatService!;
    public static IFSMUpdateEventHandler FSMUpdateEventHandler => Client?.FSMUpdateEventHandler!;
    public static IGameTimeService GameTimeService => Client?.GameTimeService!;
    public static ILocalNotificationService LocalNotificationService => Client?.LocalNotificationService!;
    public static IMetaPlayerService MetaPlayerService => Client?.MetaPlayerService!;
    public static IMissionService MissionService => Client?.MissionService!;
    public static IPlayerEconomyService PlayerEconomyService => Client?.PlayerEconomyService!;
    public static IPowerRatingService PowerRatingService => Client?.PowerRatingService!;
    public static IRequirementService RequirementService => Client?.RequirementService!;
    public static IStatCalculationService StatCalculationService => Client?.StatCalculationService!;
    public static IStoryService StoryService => Client?.StoryService!;
    public static ISurvivorService SurvivorService => Client?.SurvivorService!;
    public static ISurvivorSpaceService SurvivorSpaceService => Client?.SurvivorSpaceService!;
    public static ISurvivorSpotService SurvivorSpotService => Client?.SurvivorSpotService!;
    public static ITemplateIdOverrider TemplateIdOverrider => Client?.TemplateIdOverrider!;
    public static ITickTimeConverter TickTimeConverter => Client?.TickTimeConverter!;
    public static IUnitTrainingService UnitTrainingService => Client?.UnitTrainingService!;
    public static IUnitUpgradeService UnitUpgradeService => Client?.UnitUpgradeService!;
    /// <summary>
    /// A second name for MissionService; both give the same object.
    /// </summary>
    public static IMissionService MissionSuccessChanceService => MissionService;
    public static IPathProvider SurvivorPathProvider => Client?.SurvivorPathProvider!;
}
