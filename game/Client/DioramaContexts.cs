using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>All seventeen contexts, each with all its indices: the client's eleven and the simulation's six.</summary>
public sealed partial class DioramaContexts : IContexts
{
    [ThreadStatic]
    static Slot? withoutHost;

    /// <summary>
    /// The contexts for views, which have no constructor that could get them. Each engine host has its own. Setting
    /// them also sets <see cref="Contexts.sharedInstance"/>.
    /// </summary>
    [AllowNull]
    public static DioramaContexts SharedInstance
    {
        get => Shared.Contexts ?? (SharedInstance = new());
        set
        {
            Shared.Contexts = value;
            Contexts.sharedInstance = value?.Contexts;
        }
    }

    static Slot Shared => EngineHost.CurrentOrNull?.Service<Slot>() ?? (withoutHost ??= new());

    public Contexts Contexts { get; init; } = new();
    public ActionContext Action { get; } = new();
    public ButtonContext Button { get; } = new();
    public EventMessageContext EventMessage { get; } = new();
    public GlobalApplicationContext GlobalApplication { get; } = new();
    public IAPContext IAP { get; } = new();
    public InputContext Input { get; } = new();
    public MessageContext Message { get; } = new();
    public PlayerSettingContext PlayerSetting { get; } = new();
    public TutorialContext Tutorial { get; } = new();
    public UIContext UI { get; } = new();
    public UIStateContext UIState { get; } = new();

    public IContext[] allContexts =>
        [
            Action,
            Button,
            EventMessage,
            GlobalApplication,
            IAP,
            Input,
            Message,
            PlayerSetting,
            Tutorial,
            UI,
            UIState,
            .. Contexts.allContexts,
        ];

    public void Reset()
    {
        foreach (var context in allContexts)
            context.Reset();
    }

    sealed class Slot
    {
        public DioramaContexts? Contexts { get; set; }
    }
}

public interface IECS
{
    DioramaContexts DioramaContexts { get; }
    Contexts Contexts { get; }
}

public sealed class TesselECS : IECS
{
    public DioramaContexts DioramaContexts { get; init; } = DioramaContexts.SharedInstance;
    public Contexts Contexts => DioramaContexts.Contexts;
}
