/*
 * Distributes events to the registered frameworks and logs what it does according to LogFlags.
 * SendEvent completes the event with the open pop-ups and then calls the frameworks one after
 * another, in the order of the list. The list and the flags live in a Slot that comes from the
 * current EngineHost.
 */
namespace Parley;

/// <summary>Where the kit's events go, such as an analytics service of the game.</summary>
public interface IParleyEventFramework
{
    void SendEvent(ParleyEvent e);
}

[Flags]
public enum ParleyEventsLogFlags
{
    None = 0,
    AddFramework = 1,
    RemoveFramework = 2,
    SendEvent = 4,
    Everything = AddFramework | RemoveFramework | SendEvent,
}

/// <summary>Hands each event of the kit to whoever asked for them. The kit itself asks for none.</summary>
public static class ParleyEvents
{
    public const string EmptyContextString = "<Empty>";

    public static ParleyEventsLogFlags LogFlags
    {
        get => Slot.Current.LogFlags;
        set => Slot.Current.LogFlags = value;
    }

    public static List<IParleyEventFramework> Frameworks => Slot.Current.Frameworks;

    /// <summary>
    /// The same framework can be in the list twice and then gets each event twice. RemoveFramework
    /// takes out one entry per call.
    /// </summary>
    public static void AddFramework(IParleyEventFramework framework)
    {
        Frameworks.Add(framework);
        Log(ParleyEventsLogFlags.AddFramework, "#00FF00", $"Added framework {framework.GetType().Name}.");
    }

    public static void RemoveFramework(IParleyEventFramework framework)
    {
        if (Frameworks.Remove(framework))
            Log(ParleyEventsLogFlags.RemoveFramework, "#0000FF", $"Removed framework {framework.GetType().Name}.");
    }

    public static void SendEvent(ParleyEvent e)
    {
        // TryAdd keeps a context that is already there, so an event that is sent again retains its
        // first one.
        e.Parameters.TryAdd(ParleyEventParameterType.Context, CreateContextString());
        // The loop runs over the live list, so a framework must not add or remove frameworks while
        // it handles an event. They all get the same event object.
        foreach (var framework in Frameworks)
            framework.SendEvent(e);
        // Log checks the flag too, but its text would be built before that. This check avoids the
        // work while the flag is off.
        if (LogFlags.HasFlag(ParleyEventsLogFlags.SendEvent))
            Log(
                ParleyEventsLogFlags.SendEvent,
                "#FFFFFF",
                $"Sent the following event to {Frameworks.Count} framework(s): {e}"
            );
    }

    static string CreateContextString() =>
        ParleyPopups.Popups.Count == 0
            ? EmptyContextString
            : string.Join(" > ", ParleyPopups.Popups.Select(popup => popup.GetType().Name));

    static void Log(ParleyEventsLogFlags required, string color, string content) =>
        LogUtils.ConditionalLog(LogFlags.HasFlag(required), color, nameof(ParleyEvents), content);

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public ParleyEventsLogFlags LogFlags { get; set; }
        public List<IParleyEventFramework> Frameworks { get; } = [];
    }
}
