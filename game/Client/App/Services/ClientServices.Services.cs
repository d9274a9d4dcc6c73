/*
 * Holds the client's services and offers static shortcuts to some of them through Singletons.
 * Services that need nothing from this object are made along with it; the others are made at their
 * first read and then kept, because an initializer can't use instance members such as the
 * contexts. One read can therefore set off others, as RewardService does with whatever its
 * arguments bring in. The shortcuts look their owner up at each read and give null while there is
 * none.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public ServiceFactory ServiceFactory
    {
        // Without an init value the factory gets a default configuration. The advertisement, the
        // billboard pictures, the video platform and the debug systems are chosen through this
        // factory, so a different one has to be given at construction, before any of them is read.
        get => field ??= new(new(), Build);
        init;
    }

    /// <summary>
    /// A default written as an initializer is constructed even when an init value then replaces it,
    /// unlike the defaults made in a getter.
    /// </summary>
    public IClientSettings ClientSettings { get; init; } = new PlayerPrefsClientSettings();
    public IPlayerSettingsService PlayerSettingsService =>
        field ??= new PlayerSettingsService(PlayerSettingContext, ActionContext);
    /// <summary>
    /// Reading this also makes PlayerSettingsService if it isn't there yet, so both work on the
    /// same instance.
    /// </summary>
    public IIndicatorService IndicatorService =>
        field ??= new IndicatorService(PlayerSettingContext, PlayerSettingsService);
    public ILocalizationService LocalizationService
    {
        // An init value fills the field that is tested here, so the default isn't made in that
        // case.
        get => field ??= new LxLocalizationService();
        init;
    }
    public ITextService TextService { get; } = new TextService();

    public IAudioMixer AudioMixer { get; init; } = new AudioMixer();
    public IAdvertisement Advertisement
    {
        // Made at the first read, while the setter can swap it at any time. The setter only stores
        // the new value and doesn't dispose the previous one, so that is left to whoever replaces
        // it.
        get => field ??= ServiceFactory.CreateAdvertisement(Executor, Tracking, Analytics);
        set;
    }
    public IParleyService ParleyService
    {
        get => field ??= ServiceFactory.CreateParleyService();
        init;
    }
    public IVideoPlatformService VideoPlatformService
    {
        get => field ??= ServiceFactory.CreateVideoPlatform();
        init;
    }
    public IApplicationService ApplicationService { get; init; } = new ApplicationService();
    public IAdvertisingIdentifierService AdvertisingIdentifierService { get; init; } = new NoAdvertisingIdentifier();
    public ISpecialInputService SpecialInputService { get; init; } = new DioramaSpecialInputService();

    public IRectTransformService RectTransformService { get; } = new RectTransformService();
    public ICameraService CameraService { get; } = new CameraService();
    public IControllerStateService ControllerStateService { get; } = new ControllerStateService();
    public ILoadingProgressService LoadingProgressService { get; } = new LoadingProgressService();
    public IAssetPreLoaderService AssetPreLoaderService { get; init; } = new AssetPreLoaderService();

    public IIAPService IAPService { get; } = new IAPService();
    public IIAPSubscriptionService IAPSubscriptionService { get; } = new IAPSubscriptionService();
    public IShopService ShopService { get; } = new ShopService();
    public IUnitShopUIService UnitShopUIService => field ??= new UnitShopUIService(UIContext);
    public IRewardService RewardService =>
        field ??= new RewardService(MetaContext, CoreContext, UIContext, RequirementService);
    public IRewardLootService RewardLootService { get; } = new RewardLootService();
    public IPlayerLevelRequirementRewardService PlayerLevelRequirementRewardService { get; } =
        new PlayerLevelRequirementRewardService();

    public ISurvivorReplaceService SurvivorReplaceService { get; } = new SurvivorReplaceService();
    public IUserAssignSurvivorService UserAssignSurvivorService { get; } = new UserAssignSurvivorService();
    public ISurvivorSlotService SurvivorSlotService { get; } = new SurvivorSlotService();
    public IWeaponInventoryService WeaponInventoryService { get; } = new WeaponInventoryService();
    public IUIStateService UIStateService => field ??= new UIStateService(UIStateContext, CoreContext);
    public IClanService ClanService { get; } = new ClanService();
    public IPlayerProgressService PlayerProgressService =>
        field ??= new PlayerProgressService(TutorialContext, MetaContext);

    public ISurvivorSpotMovementService SurvivorSpotMovementService =>
        field ??= new SurvivorSpotMovementService(UIContext);
    public ITrainedUnitSpawnService TrainedUnitSpawnService => field ??= new UITrainedUnitSpawnService(UIContext);
    public INightSystemsProvider NightSystemsProvider
    {
        // The two lessons receive this object before the field is filled. If their constructors
        // read NightSystemsProvider, the getter would start over and recurse without end; they may
        // only do so later.
        get =>
            field ??= new NightSystemsProvider(
                CoreContext,
                new FirstNight.FirstNightTutorial(this),
                new FirstNight.CamoLesson(this)
            );
        init;
    }
    public IDebugSystemsProvider DebugSystemsProvider
    {
        // The debug flag is looked at once, at the first read, and the choice then stays. With the
        // flag on, this read also makes NightSystemsProvider; with it off, that one is left alone.
        get =>
            field ??= ServiceFactory.Configuration.debug
                ? new DebugSystemsProvider(DioramaContexts, NightSystemsProvider)
                : new DefaultDebugSystemsProvider();
        init;
    }
}

public sealed partial class Singletons
{
    /// <summary>
    /// This and the next two come from contexts of their own, not from Client. The exclamation mark
    /// only quiets the compiler: before the context exists the result is null, and a call on it
    /// throws.
    /// </summary>
    public static IBundleDownloader BundleDownloader => AuthenticationContext?.bundleDownloader!;
    public static IAudioService AudioService => AssetContext?.audioService!;
    /// <summary>
    /// Takes the loader held by the asset context, not the client's property of the same name, so
    /// setting the latter has no effect here.
    /// </summary>
    public static IAssetPreLoaderService AssetPreLoaderService => AssetContext?.bundleLoaderService!;

    /// <summary>
    /// Looked up anew at each read, so an advertisement that was swapped on the client shows up at
    /// once. The first read through a shortcut to a lazy service also creates that service.
    /// </summary>
    public static IAdvertisement Advertisement => Client?.Advertisement!;
    public static IAudioMixer AudioMixer => Client?.AudioMixer!;
    public static ICameraService CameraService => Client?.CameraService!;
    public static IDebugSystemsProvider DebugSystemsProvider => Client?.DebugSystemsProvider!;
    public static IIndicatorService IndicatorService => Client?.IndicatorService!;
    public static ILocalizationService LocalizationService => Client?.LocalizationService!;
    public static IParleyService Parley => Client?.ParleyService!;
    public static IPlayerSettingsService PlayerSettingsService => Client?.PlayerSettingsService!;
    public static IRewardService RewardService => Client?.RewardService!;
    public static ISurvivorReplaceService SurvivorReplaceService => Client?.SurvivorReplaceService!;
    public static ISurvivorSlotService SurvivorSlotService => Client?.SurvivorSlotService!;
    public static ISurvivorSpotMovementService SurvivorSpotMovementService => Client?.SurvivorSpotMovementService!;
    public static ITextService TextService => Client?.TextService!;
    public static IUnitShopUIService UnitShopUIService => Client?.UnitShopUIService!;
    public static IVideoPlatformService VideoPlatformService => Client?.VideoPlatformService!;
}
