/*
 * Bundles the client's contexts with the simulation's Contexts, so that one object can be handed
 * around or reset as a whole. Code without constructor injection reads SharedInstance, which is
 * kept per thread and created on first use.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>All seventeen contexts, each with all its indices: the client's eleven and the simulation's six.</summary>
public sealed partial class DioramaContexts : IContexts
{
    /// <summary>For views, which no constructor serves. It takes <see cref="Contexts.sharedInstance"/> along.</summary>
    [AllowNull]
    [field: ThreadStatic]
    public static DioramaContexts SharedInstance
    {
        // The new instance goes through the setter, so that Contexts.sharedInstance is replaced
        // along with it.
        get => field ?? (SharedInstance = new());
        // Null clears both shared instances; the next read then creates a fresh set.
        set
        {
            field = value;
            Contexts.sharedInstance = value?.Contexts;
        }
    }

    /// <summary>
    /// Can be given at creation, to wrap simulation contexts that already exist.
    /// </summary>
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

    /// <summary>
    /// Builds a new array on each read, so a loop should fetch it once. A context added to this
    /// class must be listed here too, or Reset will miss it.
    /// </summary>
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
}

public interface IECS
{
    DioramaContexts DioramaContexts { get; }
    Contexts Contexts { get; }
}
