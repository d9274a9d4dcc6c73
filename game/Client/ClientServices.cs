/*
 * Gathers the contexts and the listener provider in one object from which systems get their
 * constructor arguments. Only DioramaContexts and ListenerProvider are stored; the other
 * properties read through DioramaContexts at each access.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the client's systems can ask for by type and name in their constructors. Each area adds its own part.</summary>
public sealed partial class ClientServices
{
    /// <summary>
    /// Can be set only while the object is being created. Giving another instance there switches
    /// all the contexts below together, so they can't come from different sets.
    /// </summary>
    public DioramaContexts DioramaContexts { get; init; } = new();
    public IListenerProvider ListenerProvider { get; init; } = new ListenerProvider();

    /// <summary>
    /// The contexts directly below come from this inner group, the later ones from DioramaContexts
    /// itself.
    /// </summary>
    public Contexts Contexts => DioramaContexts.Contexts;
    public CommandContext CommandContext => Contexts.command;
    public CoreContext CoreContext => Contexts.core;
    public MetaContext MetaContext => Contexts.meta;
    public StatisticsContext StatisticsContext => Contexts.statistics;
    public UpdateContext UpdateContext => Contexts.update;

    public ActionContext ActionContext => DioramaContexts.Action;
    public ButtonContext ButtonContext => DioramaContexts.Button;
    public EventMessageContext EventMessageContext => DioramaContexts.EventMessage;
    public IAPContext IAPContext => DioramaContexts.IAP;
    public InputContext InputContext => DioramaContexts.Input;
    public MessageContext MessageContext => DioramaContexts.Message;
    public PlayerSettingContext PlayerSettingContext => DioramaContexts.PlayerSetting;
    public TutorialContext TutorialContext => DioramaContexts.Tutorial;
    public UIContext UIContext => DioramaContexts.UI;
    public UIStateContext UIStateContext => DioramaContexts.UIState;
}
