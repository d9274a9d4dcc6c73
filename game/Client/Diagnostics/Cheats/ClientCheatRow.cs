/*
 * Draws the client's own rows of the cheats page and acts on them. RenderCheat runs for each
 * drawing, and a press is handled within that same call, so what a row must remember between
 * drawings lies in its fields and is lost with the row object. The base class gives the rows their
 * name, their priority and access to the shared cheats and contexts. Some rows pass the press on
 * to Cheats, others change contexts, preferences, the camera or the device themselves.
 */
using Murk;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One row of the cheats page. A class that derives from this is on the page without further ado.</summary>
/// <param name="name">What the page's filter looks in.</param>
/// <param name="priority">Higher ones come first.</param>
public abstract class ClientCheatRow(string name, int priority = 0) : IClientCheatUI
{
    public string Name => name;
    /// <summary>
    /// Can't be overridden, so a row that has nothing to offer draws nothing instead, as
    /// DisconnectFacebookCheat and SetAppTimeoutCheat do.
    /// </summary>
    public bool IsEnabled => true;
    public int Priority => priority;

    /// <summary>
    /// Can be null, so the rows call it with "?." and a press then does nothing.
    /// </summary>
    protected static IClientCheats? Cheats => Singletons.ClientCheats;
    protected static DioramaContexts Contexts => DioramaContexts.SharedInstance;

    public abstract void RenderCheat();

    /// <summary>
    /// The action runs at once, in the middle of drawing, when the button reports a press.
    /// </summary>
    protected static void Button(string text, Action act)
    {
        if (Gui.Button(text))
            act();
    }
}

/// <summary>
/// Its priority of 10000 puts it before DeletePlayerCheat with 100 and the other rows here, which
/// have 0.
/// </summary>
public sealed class ReloadAppCheat() : ClientCheatRow("Reload App", priority: 10000)
{
    public override void RenderCheat() => Button("Reload App", () => Cheats?.ReloadApp(null));
}

public sealed class DeletePlayerCheat() : ClientCheatRow("Delete Player", priority: 100)
{
    public override void RenderCheat() => Button("Delete Player", () => Cheats?.DeletePlayerAndRestartApp());
}

/// <summary>
/// The name joins both captions, so the page's filter finds the row by the text of either button.
/// </summary>
public sealed class GetGoldAndResourcesCheat() : ClientCheatRow("Get Gold Get Resources")
{
    public override void RenderCheat()
    {
        Button("Get Gold", () => Cheats?.CheatGrantGold(null));
        Button("Get Resources", () => Cheats?.CheatGrantResources(null));
    }
}

public sealed class TutorialCheat() : ClientCheatRow("Start Tutorial Skip Tutorial")
{
    public override void RenderCheat()
    {
        Button("Start Tutorial", () => Cheats?.PlayTutorial(null));
        Button("Skip Tutorial", () => Cheats?.SkipTutorial(null));
    }
}

/// <summary>
/// The name has to keep the spelling of the captions, since the filter looks in the name and not in
/// what is drawn.
/// </summary>
public sealed class WinNightCheat() : ClientCheatRow("Win Night Loose Night")
{
    public override void RenderCheat()
    {
        Button("Win Night", () => Cheats?.WinNight(null));
        Button("Loose Night", () => Cheats?.LoseNight(null));
    }
}

public sealed class ToggleGodModeCheat() : ClientCheatRow("Toggle God Mode")
{
    /// <summary>
    /// A copy for the label. The state that counts is kept by the cheats, which return it at each
    /// press.
    /// </summary>
    bool isGodModeEnabled;

    public override void RenderCheat()
    {
        // ToggleGodMode returns an object. If it isn't a bool, or there are no cheats, the cast
        // gives null and the label keeps its last state.
        Button("Toggle God Mode", () => isGodModeEnabled = Cheats?.ToggleGodMode(null) as bool? ?? isGodModeEnabled);
        Gui.Label($"God Mode enabled: {isGodModeEnabled}");
    }
}

public sealed class DestroySelectedBuildingCheat() : ClientCheatRow("Destroy Selected Building in Night")
{
    public override void RenderCheat() => Button(Name, Destroy);

    /// <summary>
    /// Does nothing if no building is selected or the selected one has no health component.
    /// </summary>
    static void Destroy()
    {
        var selected = CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Selected);
        if (Contexts.Contexts.core.GetGroup(selected).FirstOrDefault() is { HasHealth: true } building)
            building.ReplaceHealth(0);
    }
}

public sealed class TriggerNightAnimationWonCheat() : ClientCheatRow("Trigger Night Animation Won")
{
    public override void RenderCheat() => Button(Name, () =>
        {
            var day = Contexts.Contexts.core.Date.Day;
            // Shows the step into the current day: on day 5 the animation goes from 4 to 5. The
            // date itself isn't changed.
            Contexts.UI.ReplaceNightProgressAnimation(day - 1, day, newWon: true);
        });
}

public sealed class DisconnectFacebookCheat() : ClientCheatRow("Disconnect FB")
{
    const string Key = "FacebookConnect";

    public override void RenderCheat()
    {
        // A value that is missing or can't be read as a bool counts as not connected, and no
        // button is drawn. Deleting the key therefore also removes the button at the next drawing.
        if (bool.TryParse(Preferences.GetString(Key), out var isConnected) && isConnected)
            Button("Disconnect FB", () => Preferences.Delete(Key));
    }
}

/// <summary>Sets how long the game may pause before it is loaded anew.</summary>
public sealed class SetAppTimeoutCheat() : ClientCheatRow("Set App Timeout")
{
    /// <summary>
    /// Null until another number is typed. Until then the field follows the value of the time
    /// service.
    /// </summary>
    int? timeoutValue;

    public override void RenderCheat()
    {
        // The page is also there before the login, when no balance data are loaded yet.
        if (Singletons.BalanceValuesProvider is not { } balance)
            return;

        var seconds = timeoutValue ?? Singletons.UtcTimeService.GetTimeOutSeconds(balance);
        // Text that isn't a whole number is ignored and the last number stays. If the service says
        // 300 and 60 is typed, both variables become 60, so a press in this same drawing already
        // uses 60, but the service keeps 300 until then.
        if (int.TryParse(Gui.TextField($"{seconds}", width: 80), out var typed) && typed != seconds)
            timeoutValue = seconds = typed;
        Button("Set App Timeout", () => Singletons.UtcTimeService.SetTimeOutSeconds(seconds));
    }
}

public sealed class LogEventSystemCheat() : ClientCheatRow("Log EventSystem")
{
    public override void RenderCheat() => Button(Name, Write);

    /// <summary>
    /// Logs the focus as the UIFocus components have it and then as the event system has it, so
    /// that the two can be compared.
    /// </summary>
    static void Write()
    {
        foreach (var control in Contexts.Button.GetGroup(ButtonMatcher.UIFocus))
            Log.Info($"UIFocus:{control.UIFocus.ID}");
        Log.Info($"[EventSystem] selected: {EventSystem.Current.Selected?.Path}");
    }
}

public sealed class LogLanguageSourcesCheat() : ClientCheatRow("Log Loaded Language Sources")
{
    public override void RenderCheat() => Button(Name, Write);

    static void Write()
    {
        Log.Info("[LOCA] LogLoadedLanguageSources()");
        // The number is the position in the list, counted from 0.
        foreach (var (index, language) in Localization.Languages.Index())
            Log.Info($"[LOCA] Found loaded language source asset: {language}, {index}");
    }
}

public sealed class LogLoadedFontCheat() : ClientCheatRow("Log Loaded Fonts")
{
    public override void RenderCheat() => Button(Name, Write);

    static void Write()
    {
        Log.Info("LogLoadedFonts()");
        // The number logged as the instance id is the font's position among the loaded ones,
        // counted from 0.
        foreach (var (index, font) in Font.Loaded.Index())
            Log.Info($"Found loaded font asset: {font.Name}, with instance id: {index}");
    }
}

/// <summary>An empty row: all that is reported can be read in the data folder.</summary>
public sealed class TestDeltaDNACheat() : ClientCheatRow("Test Delta DNA")
{
    public override void RenderCheat() { }
}

/// <summary>Chooses whether the camera fills the picture with a colour before it draws.</summary>
public sealed class ToggleCameraClearFlagsCheat() : ClientCheatRow("Toggle Camera Clear Flags")
{
    bool clearWithColor = true;

    public override void RenderCheat()
    {
        Button(Name, () =>
        {
            clearWithColor = !clearWithColor;
            // Skipped when there is no main camera.
            Camera.Main?.Clears = clearWithColor;
        });
        Gui.Label($"Camera Clear With Color: {clearWithColor}");
    }
}

/// <summary>The engine's camera has no texture of depths, so this can't be pressed.</summary>
public sealed class ToggleCameraDepthTextureModeCheat() : ClientCheatRow("Toggle Camera Depth Texture Mode")
{
    public override void RenderCheat()
    {
        // Gui.Enabled also applies to what is drawn afterwards, so it has to be set back, or the
        // rows below would be disabled too.
        Gui.Enabled = false;
        Gui.Button(Name);
        Gui.Enabled = true;
        Gui.Label("Camera Depth Texture Mode: Color");
    }
}

public sealed class DPICheat() : ClientCheatRow("DPI Resolution")
{
    /// <summary>
    /// The initialization context must exist before this row is drawn, since even the label reads
    /// the device.
    /// </summary>
    static IDevice Device => Singletons.InitializationContext!.device;

    public override void RenderCheat()
    {
        Step(-10);
        Step(-1);
        Gui.Label($"CurrentDPI: {Device.DPI}");
        Step(1);
        Step(10);
    }

    /// <summary>
    /// The sign is written apart from the number, so a step of -10 reads "DPI - 10". The current
    /// DPI is cut to a whole number before the step is added: 326.7 becomes 316.
    /// </summary>
    static void Step(int step) =>
        Button($"DPI {(step < 0 ? '-' : '+')} {Math.Abs(step)}", () => Device.SetDPI((int)Device.DPI + step));
}

public sealed class SetPlayerPrefCheat() : ClientCheatRow("Set Player Pref String")
{
    /// <summary>
    /// Both inputs are kept here because the text fields get their text anew at each drawing.
    /// Nothing is stored before the button is pressed.
    /// </summary>
    string playerPrefNameInput = "";
    string playerPrefValueInput = "";

    public override void RenderCheat()
    {
        playerPrefNameInput = Gui.TextField(playerPrefNameInput, width: 150);
        playerPrefValueInput = Gui.TextField(playerPrefValueInput, width: 150);
        Button("Set Player Pref String (Name, Value)", Store);
    }

    void Store()
    {
        Preferences.SetString(playerPrefNameInput, playerPrefValueInput);
        Log.Info($"Set player pref: {playerPrefNameInput} to: {playerPrefValueInput}");
    }
}

public sealed class ToggleCameraEffectsCheat() : ClientCheatRow("Toggle Camera Effects")
{
    bool areCameraEffectsEnabled = true;

    public override void RenderCheat()
    {
        Button(Name, Toggle);
        Gui.Label($"Camera Effects Enabled: {areCameraEffectsEnabled}");
    }

    void Toggle()
    {
        areCameraEffectsEnabled = !areCameraEffectsEnabled;
        // Collected at each press, so fog that was created since the last one is included, even if
        // it is inactive. The vignette is null without a main camera, and the loop passes over it.
        DioramaBehaviour?[] effects =
        [
            Camera.Main?.SceneObject.Get<Vignette>(),
            .. SceneObject.FindAll<FogOfWar>(includeInactive: true),
        ];
        foreach (var effect in effects)
            effect?.Enabled = areCameraEffectsEnabled;
    }
}

/// <summary>Shows a notice as the server would send it. Later edits also change one that still waits.</summary>
public sealed class TriggerBackendPopupCheat() : ClientCheatRow("Trigger Backend Popup")
{
    const int LongestText = 60;

    readonly BackendPopupConfig config = new()
    {
        locaTitle = "",
        locaText = "",
        imageKey = "",
    };

    public override void RenderCheat()
    {
        using var column = Gui.Column();
        Gui.Space(40);
        config.locaTitle = LabeledTextField("locaTitle:", config.locaTitle);
        config.locaText = LabeledTextField("locaText:", config.locaText);
        config.imageKey = LabeledTextField("imageKey:", config.imageKey);
        config.buttonFunction = EnumToggleButton("buttonFunction", config.buttonFunction);
        config.openRule = EnumToggleButton("openRule", config.openRule);

        // The toggle has no field of its own: it is on exactly while the config has an event part.
        var isEvent = Gui.Toggle("IsEventPopup", config.backendPopupEventConfig is not null);
        // Switching off drops the event part and switching on makes a new one, so
        // isStartEventPopup doesn't survive this. While the toggle stays on, the same part is
        // kept.
        config.backendPopupEventConfig = isEvent ? config.backendPopupEventConfig ?? new() : null!;
        if (config.backendPopupEventConfig is { } details)
            details.isStartEventPopup = Gui.Toggle("isStartEventPopup", details.isStartEventPopup);

        // Each press queues another entity, and all of them hold this one config object.
        Button(Name, () => Contexts.UI.CreateEntity().AddBackendPopupQueue(config));
        Gui.Space(40);
    }

    static string LabeledTextField(string label, string text)
    {
        using var row = Gui.Row();
        Gui.Label(label);
        return Gui.TextField(text, LongestText);
    }

    /// <summary>
    /// Shows the value as a button that moves on to the next one. With three values, the last has
    /// index 2, and (2 + 1) % 3 leads back to 0. A value that the enum doesn't define has index -1
    /// and so leads to the first.
    /// </summary>
    static T EnumToggleButton<T>(string label, T value)
        where T : struct, Enum
    {
        using var row = Gui.Row();
        Gui.Label(label);
        var values = Enum.GetValues<T>();
        return Gui.Button($"{value}") ? values[(Array.IndexOf(values, value) + 1) % values.Length] : value;
    }
}
