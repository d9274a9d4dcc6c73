/*
 * Turns presses of buttons into cheats, and lets the developer choose the speed of the simulation.
 * The cheats go through Cheats and do nothing while there is none. The speed lives as a modifier
 * on an input entity, whose id is kept in a service and so outlasts this object. OnEnable has to
 * run before a speed is chosen, as it creates that entity if it is missing.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the buttons of the debug pop-up do.</summary>
public sealed class DebugUI : DioramaBehaviour
{
    const int Hour = 3600;

    /// <summary>The speed that was chosen, for the slider.</summary>
    public FloatViews speedViews = new();

    static IClientCheats? Cheats => Singletons.ClientCheats;

    // All pop-ups share one modifier of the speed. If each had its own, the choices in two of them would multiply.
    static SpeedModifier Modifier => EngineHost.Current.Service<SpeedModifier>();
    static InputContext Input => DioramaContexts.SharedInstance.Input;
    /// <summary>
    /// Looked up by id at each use, so it is null once the entity is gone.
    /// </summary>
    static InputEntity? Speed => Input.TryGetEntityWithId(Modifier.EntityId);

    public void SkipDay() => Cheats?.SkipTime(null);

    public void WinNight() => EndNight(cheats => cheats.WinNight(null));

    public void LoseNight() => EndNight(cheats => cheats.LoseNight(null));

    public void GrantResources() => Cheats?.CheatGrantResources(null);

    public void GrantGold() => Cheats?.CheatGrantGold(null);

    public void PlayTutorial() => Cheats?.PlayTutorial(null);

    public void SkipTutorial() => Cheats?.SkipTutorial(null);

    public void DeletePlayerAndRestartApp() => Cheats?.DeletePlayerAndRestartApp();

    public void OpenDebugGUI() => Singletons.DebugGUI?.Open(true);

    public void SetGameTimeFactorTo1() => SetGameTimeFactor(1);

    public void SetGameTimeFactorTo2() => SetGameTimeFactor(2);

    public void SetGameTimeFactorTo4() => SetGameTimeFactor(4);

    /// <summary>
    /// Cheats take their arguments as text. The invariant culture writes 1.5 with a point, whatever
    /// the language of the system.
    /// </summary>
    public void SetGameTimeFactor(float factor) =>
        Cheats?.SetGameTimeFactor([factor.ToString(CultureInfo.InvariantCulture)]);

    public void Add1HToGameTime() => AddGameTimeOffset(Hour);

    public void Add5HToGameTime() => AddGameTimeOffset(5 * Hour);

    public void Add10HToGameTime() => AddGameTimeOffset(10 * Hour);

    public void AddGameTimeOffset(int offset) =>
        Cheats?.AddGameTimeOffset([offset.ToString(CultureInfo.InvariantCulture)]);

    public void ChangeSimulationSpeed(float speed) =>
        Speed?.ReplaceSimulationTimeModifier(ModifierType.Multiply, speed);

    public void ResetSimulationSpeed()
    {
        // An entity without a modifier already runs at normal speed, so none is added.
        if (Speed is { HasSimulationTimeModifier: true } modifier)
            modifier.ReplaceSimulationTimeModifier(ModifierType.Multiply, 1);
        speedViews.Value = 1;
    }

    public void DisableTutorialHands() => DioramaContexts.SharedInstance.Contexts.meta.IsIgnoreAllTutorialQuests = true;

    protected override void OnEnable()
    {
        // An entity from an earlier opening is used again, and with it the speed that was chosen
        // then.
        if (Speed is null)
        {
            var created = Input.CreateEntity();
            Modifier.EntityId = created.id;

            // A reload empties the context, and its ids start anew: this one may then be that of the night's own speed.
            created.OnDestroyEntity += _ => Modifier.EntityId = InputEntityId.Empty;
        }
        // Without a modifier the slider shows 1, the factor that changes nothing.
        speedViews.Value = Speed is { HasSimulationTimeModifier: true } chosen
            ? chosen.SimulationTimeModifier.Value
            : 1;
    }

    static void EndNight(Action<IClientCheats> end)
    {
        // Leaves before the pop-up is touched, so it stays open if no night can be ended.
        if (Cheats is not { } cheats)
            return;
        DioramaContexts.SharedInstance.UI.Debug_PopUpEntity?.IsDestroy = true;
        end(cheats);
    }

    /// <summary>
    /// Starts with the empty id, which stands for no entity until OnEnable stores one.
    /// </summary>
    sealed class SpeedModifier
    {
        public InputEntityId EntityId { get; set; } = InputEntityId.Empty;
    }
}
