/*
 * Collects log messages and command output in a bounded queue, and runs commands typed into a
 * window over the game. The constructor hooks into the log and the frame update, and makes a scene
 * object that outlives scene changes. Update watches the key and calls Show, which attaches Draw
 * to that object's GUI event or detaches it. Draw hands a finished line to Enter, which echoes it
 * and looks up its first word among the commands. Dispose undoes the hooks and destroys the scene
 * object.
 */
using System.Globalization;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Console : IConsole, IDisposable
{
    const string InputLabel = "Input";
    const float InputHeight = 60;
    const float ToTheEnd = 1_000_000;

    static readonly Vector2 smallestScreen = new(800, 600);

    readonly IOnUpdate onUpdate;
    readonly ILogger logger;
    readonly Config config;
    readonly ConsoleOnGUI onGui;
    readonly string startText;
    readonly Queue<Output> outputs = [];
    readonly List<Command> commands = [];
    Vector2 scrollPosition;
    string lastInput = "";
    string input = "";

    public Console(ILogger logger, IOnUpdate onUpdate, Config config)
    {
        (this.logger, this.onUpdate, this.config) = (logger, onUpdate, config);
        var holder = new SceneObject("Console");
        holder.KeepAcrossScenes();
        onGui = holder.Add(new ConsoleOnGUI());
        logger.LogEvent += AddLog;
        onUpdate.OnUpdate += Update;
        startText =
            $"Wrenfield - {Edition.ProductName}: {EngineApplication.Version} - {Environment.OSVersion.Platform}";
        // Needs startText, so it has to come after that is set.
        Clear();
        // Registered before any other, so a later command that is named "/clear" or has the alias
        // "/cl" is left out.
        AddCommand("/clear", "Clears the Console", _ => Clear(), "/cl");
    }

    public bool IsShown { get; private set; }

    /// <summary>The lines from the oldest to the newest.</summary>
    public IEnumerable<string> Lines => outputs.Select(output => output.Message);

    public void AddOutput(string output, LogType logType)
    {
        // Dropping one line is enough, since each call adds just one.
        if (outputs.Count > config.MaxShowingOutputLines)
            outputs.Dequeue();
        outputs.Enqueue(new(logType, output, DateTime.Now));
        // Each new line takes the view back to the end, even if the user has scrolled up.
        scrollPosition.Y = ToTheEnd;
    }

    /// <summary>
    /// The parameter hides the field of the same name. Each entry goes through the other overload,
    /// so the limit on lines holds here too.
    /// </summary>
    public void AddOutput(string[] outputs, LogType logType)
    {
        foreach (var output in outputs)
            AddOutput(output, logType);
    }

    public void AddCommand(string name, string description, Func<string[], object?> callback, params string[] aliases)
    {
        if (!commands.Exists(other => other.Name == name || other.Aliases.Intersect(aliases).Any()))
            commands.Add(new(name, description, callback, [.. aliases]));
    }

    /// <summary>
    /// An alias works as well and removes the whole command, with its name and other aliases. An
    /// unknown name is ignored.
    /// </summary>
    public void RemoveCommand(string name)
    {
        if (Find(name) is { } command)
            commands.Remove(command);
    }

    public void Update()
    {
        // The key's letter may be part of what is being typed, here or in another field.
        if (Keys.WasPressed(config.ShowKey) && (IsShown ? input == "" : !InputField.IsTyping))
            Show(!IsShown);
    }

    public void Show(bool show)
    {
        // Keeps Draw attached once at most. A second subscription would draw the window twice for
        // each GUI event.
        if (show == IsShown)
            return;
        IsShown = show;
        if (show)
            onGui.OnGUIEvent += Draw;
        else
            onGui.OnGUIEvent -= Draw;
    }

    /// <summary>Does what a typed line says.</summary>
    public void Enter(string line)
    {
        if (line == "")
            return;
        AddOutput(line, LogType.Log);
        // Each single space separates, so "/a  b" with two spaces gives "/a", "" and "b", and
        // callbacks have to expect empty words.
        Interpret(line.Split(' '));
        // Comes last, so if a callback throws, the Up key still brings back the line before.
        lastInput = line;
    }

    public void Dispose()
    {
        onUpdate.OnUpdate -= Update;
        logger.LogEvent -= AddLog;
        // Detaches Draw if the window is open, before the object that raises the event is
        // destroyed.
        Show(false);
        EngineObject.Destroy(onGui.SceneObject);
    }

    static Color ColorOf(LogType type) =>
        type switch
        {
            LogType.Error or LogType.Assert or LogType.Exception => new(1, 0, 0),
            LogType.Warning => new(1, 0.92156863f, 0.015686275f),
            _ => Color.White,
        };

    void AddLog(string message, string stackTrace, LogType logType) => AddOutput($"{message}\r\n{stackTrace}", logType);

    /// <summary>
    /// Returns null only to fit the callback of a command. The start text is put back at once, so
    /// the list isn't left empty.
    /// </summary>
    object? Clear()
    {
        outputs.Clear();
        AddOutput(startText, LogType.Log);
        return null;
    }

    void Interpret(string[] words)
    {
        // Tested before the lookup, so a registered command called "/help" is listed but can't be
        // run by that name.
        if (words[0] == "/help")
        {
            foreach (var (index, command) in commands.Index())
                AddOutput($"{index + 1}: {command.Name} - {command.Description}", LogType.Log);
        }
        else if (Find(words[0]) is { } command)
        {
            // The callback's result is dropped. A command that wants to show something has to call
            // AddOutput.
            command.Callback(words);
        }
        else
        {
            AddOutput($"Can't interpret: '{words[0]}' use /help for further information.", LogType.Warning);
        }
    }

    Command? Find(string name) => commands.Find(command => command.Name == name || command.Aliases.Contains(name));

    void Draw()
    {
        Gui.FillScreen(smallestScreen.X, smallestScreen.Y);
        var size = config.ScalingFactor * Screen.Size / Gui.Scale;
        // The input row's height is added after the factor, so a small share of the screen doesn't
        // squeeze it. With the default config, a 1920 x 1080 screen and a scale of 1, the window
        // is 1920 wide and 1080 * 0.3 + 60 = 384 high.
        var area = new Rect(0, 0, size.X * config.WidthFactor, size.Y * config.HeightFactor + InputHeight);
        using var window = Gui.Window("Console", area);
        DrawOutputs();
        using var row = Gui.Row();
        Gui.Label(InputLabel);
        // Has to come before the text field, which then shows the recalled line in the same frame.
        // What was typed so far is lost.
        if (Keys.WasPressed(Key.Up))
            input = lastInput;
        input = Gui.TextField(input);
        if (Keys.WasPressed(Key.Enter))
        {
            Enter(input);
            input = "";
        }
        else
        {
            // Takes the focus back in each frame without Enter, so typing goes to the console
            // while it is open.
            FocusInput();
        }
    }

    void DrawOutputs()
    {
        using var view = Gui.ScrollView(ref scrollPosition);
        foreach (var output in outputs)
        {
            Gui.Color = ColorOf(output.LogType);
            Gui.Label($"[{output.Time.ToString(CultureInfo.CurrentCulture)}] >: {output.Message}");
        }
        // Otherwise the input row would be drawn in the colour of the last line.
        Gui.Color = Color.White;
    }

    // The field is only there once it has been drawn.
    static void FocusInput()
    {
        if (ControlIds.Find($"Console.{InputLabel}.field")?.Get<InputField>() is { IsFocused: false } field)
            field.Focus();
    }

    /// <param name="ScalingFactor">Of the whole console.</param>
    /// <param name="HeightFactor">Its share of the screen.</param>
    /// <param name="WidthFactor">Its share of the screen.</param>
    /// <param name="MaxShowingOutputLines">Older ones are dropped.</param>
    /// <param name="ShowKey">Opens and closes it.</param>
    public sealed record Config(
        float ScalingFactor,
        float HeightFactor,
        float WidthFactor,
        int MaxShowingOutputLines,
        Key ShowKey
    )
    {
        public static Config Default => new(1, 0.3f, 1, 50, Key.Q);
    }

    sealed record Command(
        string Name,
        string Description,
        Func<string[], object?> Callback,
        IReadOnlyList<string> Aliases
    );

    readonly record struct Output(LogType LogType, string Message, DateTime Time);
}

/// <summary>Lets a service that is no behaviour draw with <see cref="Gui"/>.</summary>
public sealed class ConsoleOnGUI : DioramaBehaviour
{
    public event Action? OnGUIEvent;

    /// <summary>
    /// Without a subscriber nothing is raised, which is how a closed console stays undrawn.
    /// </summary>
    protected override void OnGui() => OnGUIEvent?.Invoke();
}
