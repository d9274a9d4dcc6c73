/*
 * Passes the values of views on to variables of a state graph. Each view inherits from its base
 * how it gets a value, and its Show hands itself and that value to StateGraphSink.Write. The
 * interface gives that shared code the graph, the variable's name and the event settings, whatever
 * the type of the value. The event name starts as StateGraphSink.UpdateEvent and can be set for
 * each view.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A view that writes a variable of a state graph, and may tell the graph of it.</summary>
interface IStateGraphSink
{
    StateGraphFSM StateGraphFSM { get; }
    string ParameterName { get; }
    bool SendFSMVariableUpdateEvent { get; }
    string FSMVariableUpdateEventName { get; }
}

public sealed class IntViewStateGraphVariable : IntView, IStateGraphSink
{
    public StateGraphFSM StateGraphFSM
    {
        // What Found returns is stored again, so the next read starts from the graph that was
        // found.
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";
    public bool SendFSMVariableUpdateEvent { get; set; }
    public string FSMVariableUpdateEventName { get; set; } = StateGraphSink.UpdateEvent;

    /// <summary>
    /// A repeated number is written again too, so the graph can be told of it although nothing
    /// changed.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    protected override void Show() => StateGraphSink.Write(this, Value);
}

public sealed class FloatViewStateGraphVariable : FloatView, IStateGraphSink
{
    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";
    public bool SendFSMVariableUpdateEvent { get; set; }
    public string FSMVariableUpdateEventName { get; set; } = StateGraphSink.UpdateEvent;

    /// <summary>
    /// RawValue goes out here, while the int view passes its number with the modifications applied.
    /// </summary>
    protected override void Show() => StateGraphSink.Write(this, RawValue);
}

public sealed class BoolViewStateGraphVariable : BoolEventView, IStateGraphSink
{
    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";
    public bool SendFSMVariableUpdateEvent { get; set; }
    public string FSMVariableUpdateEventName { get; set; } = StateGraphSink.UpdateEvent;
    public bool OnlySendUpdateEventOnTrue { get; set; }

    /// <summary>
    /// The value is passed on in both cases; the last argument is false only for a false value with
    /// OnlySendUpdateEventOnTrue set.
    /// </summary>
    protected override void Show() => StateGraphSink.Write(this, Value, Value || !OnlySendUpdateEventOnTrue);
}

public sealed class StringViewStateGraphVariable : StringView, IStateGraphSink
{
    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";
    public bool SendFSMVariableUpdateEvent { get; set; }
    public string FSMVariableUpdateEventName { get; set; } = StateGraphSink.UpdateEvent;

    /// <summary>
    /// The text is data for the graph, so a change of language is no reason to write it again.
    /// </summary>
    protected override bool FollowsLanguage => false;

    protected override void Show() => StateGraphSink.Write(this, Value);
}

public sealed class SceneObjectViewStateGraphVariable : SceneObjectView, IStateGraphSink
{
    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";
    public bool SendFSMVariableUpdateEvent { get; set; }
    public string FSMVariableUpdateEventName { get; set; } = StateGraphSink.UpdateEvent;

    protected override void Show() => StateGraphSink.Write(this, RawValue);
}
