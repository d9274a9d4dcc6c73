using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A page of the debug window. It lives as long as the window does.</summary>
public interface IDebugTab
{
    /// <summary>What its button says.</summary>
    string Name { get; }

    /// <summary>Asked once: whether the window takes the page in.</summary>
    bool IsEnabled { get; }

    /// <summary>The width that the page is made for. The window keeps its own.</summary>
    int WindowWidth { get; }

    /// <summary>Draws the page with <see cref="Gui"/>.</summary>
    void RenderPage();
}

public interface IDebugGUI
{
    void Open(bool force);
    void Close();
}

/// <summary>
/// The developer's window over the running game. Only <c>--debug</c> wakes it; a press that is held in the lower right
/// corner then opens it.
/// </summary>
public sealed class DebugGUI : DioramaBehaviour, IDebugGUI, IUpdatable
{
    public const float Width = 600;
    public const float Height = 400;

    const int TabsInARow = 7;

    public float OpenDebugPressTime = 2;

    readonly Color bgColor = Color.Black;
    List<IDebugTab> debugTabs = [];
    string[] debugTabNames = [];
    int selectedDebugTabIndex;
    EventSystem? disabledEventSystem;
    float totalPress;
    Vector2 scrollPosition;

    public bool IsOpen { get; private set; }

    /// <summary>Flips between two values, as for the direction of a sorted column; any other value becomes the first.</summary>
    public static void ToggleButton<T>(string name, ref T currentValue, T firstValue, T secondValue)
    {
        if (Gui.Button(name))
            currentValue = EqualityComparer<T>.Default.Equals(currentValue, firstValue) ? secondValue : firstValue;
    }

    /// <summary>A switch that is kept in the preferences under its name.</summary>
    public static void TogglePlayerPrefButton(string name, bool defaultValue)
    {
        var isOn = bool.TryParse(Preferences.GetString(name), out var stored) ? stored : defaultValue;
        if (Gui.Button($"{name}: {isOn}"))
            Preferences.SetString(name, $"{!isOn}");
    }

    public void Open() => Open(false);

    public void Open(bool force)
    {
        if (force)
            SceneObject.SetActive(true);
        IsOpen = true;
        disabledEventSystem = EventSystem.Current;
        disabledEventSystem.Enabled = false;
    }

    public void Close()
    {
        IsOpen = false;
        disabledEventSystem?.Enabled = true;
        disabledEventSystem = null;
    }

    void IUpdatable.DoUpdate()
    {
        totalPress = IsHeldInCorner() ? totalPress + Time.UnscaledDelta : 0;
        if (totalPress <= OpenDebugPressTime || IsOpen)
            return;

        // The button that starts the night lies in that corner. Letting go must not press it.
        IsOpen = true;
        EventSystem.Current.CancelGestures();
    }

    protected override void OnStart()
    {
        debugTabs = [.. DebugTabs.CreateAll().Where(tab => tab.IsEnabled)];
        debugTabNames = [.. debugTabs.Select(tab => tab.Name)];
        foreach (var tool in (string[])["Reporter", "Bot"])
            Template.Load($"Templates/Debug/{tool}").Instantiate(Transform);
    }

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);

    protected override void OnGui()
    {
        if (!IsOpen)
            return;

        Gui.FillScreen(Width, Height);
        Gui.BackgroundColor = bgColor;
        using var window = Gui.Window("DebugUI", new(0, 0, Width, Height));
        DrawTabs();
        using (Gui.ScrollView(ref scrollPosition))
        {
            if (selectedDebugTabIndex < debugTabs.Count)
                debugTabs[selectedDebugTabIndex].RenderPage();
        }
    }

    // A finger hides more of the screen than a mouse does, and gets a larger corner.
    static bool IsHeldInCorner()
    {
        foreach (var touch in Touches.All)
        {
            if (touch.FingerId != 0)
                return IsHeld(touch, cornerShare: 0.1f);
        }
        return Touches.Count > 0 && IsHeld(Touches.Get(0), cornerShare: 0.05f);
    }

    static bool IsHeld(TouchPoint touch, float cornerShare)
    {
        var share = touch.Position / Screen.Size;
        return touch.Phase is TouchPhase.Moved or TouchPhase.Stationary
            && share.X > 1 - cornerShare
            && share.Y < cornerShare;
    }

    void DrawTabs()
    {
        using var row = Gui.Row();
        using (Gui.Column(20))
        {
            if (Gui.Button("X", 20))
                Close();
            if (Gui.Button("E", 20))
                disabledEventSystem?.Enabled = !disabledEventSystem.Enabled;
        }
        var selected = Gui.SelectionGrid(selectedDebugTabIndex, debugTabNames, TabsInARow);
        if (selected != selectedDebugTabIndex)
            (selectedDebugTabIndex, scrollPosition) = (selected, default);
    }
}
