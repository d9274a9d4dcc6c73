/*
 * Connects views to state graphs in two ways. The five views send a named event to their graph
 * whenever they show, without the value itself. StateGraphSink.Write is for sinks that store a
 * value in a graph variable and may then announce it. Both event names are kept in one place, and
 * ChangeEvent is the default for the views.
 */
namespace Wrenfield.Dunmarrow.Diorama;

static class StateGraphSink
{
    public const string UpdateEvent = "ViewUpdate";
    public const string ChangeEvent = "newEvent";

    /// <summary>
    /// The variable is set before the event goes out, so a graph that reacts to the event already
    /// reads the new value. The event needs mayTell, the sink's own switch and a running
    /// application; the variable is set in any case. Without an event handler the announcement is
    /// dropped.
    /// </summary>
    public static void Write(IStateGraphSink sink, object? value, bool mayTell = true)
    {
        sink.StateGraphFSM.Variables.Set(sink.ParameterName, value);
        if (mayTell && sink.SendFSMVariableUpdateEvent && !EngineApplication.IsQuitting)
            Singletons.FSMUpdateEventHandler?.ExecuteUpdateFSM(sink.StateGraphFSM, sink.FSMVariableUpdateEventName);
    }
}

public sealed class IntViewStateGraphSendEventOnChanged : IntView
{
    public string eventName = StateGraphSink.ChangeEvent;

    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => StateGraphFSM.Send(eventName);
}

public sealed class FloatViewStateGraphSendEventOnChanged : FloatView
{
    public string eventName = StateGraphSink.ChangeEvent;

    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => StateGraphFSM.Send(eventName);
}

public sealed class StringViewStateGraphSendEventOnChanged : StringView
{
    public string eventName = StateGraphSink.ChangeEvent;

    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => StateGraphFSM.Send(eventName);
}

public sealed class Vector2ViewStateGraphSendEventOnChanged : Vector2View
{
    public string eventName = StateGraphSink.ChangeEvent;

    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => StateGraphFSM.Send(eventName);
}

public sealed class BoolViewStateGraphSendEventOnChanged : BoolEventView
{
    public string eventName = StateGraphSink.ChangeEvent;

    /// <summary>
    /// Whether only a true flag sends the event. It is the raw flag that counts, before any inversion.
    /// </summary>
    public bool SendOnlyOnTrue;

    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// A flag that arrives again with the same value sends its event again, so a graph can be
    /// triggered by true after true.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    protected override void Show()
    {
        // With invert set and SendOnlyOnTrue on, a raw true still sends although Value is false.
        // With SendOnlyOnTrue off, true and false send the same event, and the graph can't tell
        // them apart by its name.
        if (RawValue || !SendOnlyOnTrue)
            StateGraphFSM.Send(eventName);
    }
}
