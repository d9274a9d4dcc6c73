/*
 * Adds the services for actions, tutorials and touch to the client, with static shortcuts to some
 * of them and the choice of input device. Those built from other services wait for their first
 * read, which in turn creates whatever they depend on.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public IActionService ActionService { get; init; } = new ActionService();
    public IUpgradeBuildingInfoFactory UpgradeBuildingInfoFactory { get; init; } = new UpgradeBuildingInfoFactory();

    public ICollectibleResourceFactory CollectibleResourceFactory
    {
        get => field ??= new CollectibleResourceFactory(UIContext, ButtonContext);
        init;
    }

    public IDynamicTutorialSystemService DynamicTutorialSystemService =>
        field ??= new DynamicTutorialSystemService(
            DioramaContexts,
            CurrenciesAndResourcesService,
            UtcTimeService,
            GameTimeService,
            MenuService,
            ActionService,
            GoalSearch
        );

    public ITouchInput TouchInput
    {
        get => field ??= ServiceFactory.CreateInputProvider();
        init;
    }

    public TapSettings TapSettings { get; init; } = new();
}

public sealed partial class Singletons
{
    /// <summary>
    /// Null while there is no client, although the type denies it: the exclamation mark only
    /// silences the compiler. Callers must therefore run after the client is set.
    /// </summary>
    public static IActionService ActionService => Client?.ActionService!;
    public static IDynamicTutorialSystemService DynamicTutorialSystemService => Client?.DynamicTutorialSystemService!;
    public static ICollectibleResourceFactory CollectibleResourceFactory => Client?.CollectibleResourceFactory!;
}

public sealed partial class ServiceFactory
{
    /// <summary>
    /// Any value other than None and Mouse ends up with touch input.
    /// </summary>
    public ITouchInput CreateInputProvider() =>
        Configuration.inputProvider switch
        {
            ServiceConfiguration.InputProvider.None => new NoInput(),
            ServiceConfiguration.InputProvider.Mouse => new DioramaMouseAsTouchInput(),
            _ => new DioramaTouchInput(),
        };
}
