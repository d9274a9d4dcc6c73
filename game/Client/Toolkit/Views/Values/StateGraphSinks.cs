/*
 * Hands view values on to state graphs. A view writes its value under ParameterName into the
 * variables of one StateGraphFSM, or into the globals, each time it shows. Two of the views also
 * send a named event, which lets a graph react at that moment instead of only finding a changed
 * variable.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Vector2ViewStateGraphVariable : Vector2View
{
    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    protected override void Show() => StateGraphFSM.Variables.Set(ParameterName, Value);
}

public sealed class Vector3ViewStateGraphVariable : Vector3View
{
    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    protected override void Show() => StateGraphFSM.Variables.Set(ParameterName, Value);
}

public sealed class TextureViewStateGraphVariable : TextureView
{
    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    protected override void Show() => StateGraphFSM.Variables.Set(ParameterName, Value);
}

public sealed class BoolViewStateGraphGlobalVariable : BoolView
{
    public string ParameterName { get; set; } = "";

    /// <summary>
    /// The globals are reached statically, so this view needs no graph to be found.
    /// </summary>
    protected override void Show() => StateGraphGlobals.Set(ParameterName, Value);
}

public sealed class SceneObjectViewStateGraphSendEventVariable : SceneObjectView
{
    public string eventName = "";

    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";

    protected override void Show()
    {
        // The variable is set before the event is sent, so that whatever the event starts already
        // reads the new object.
        StateGraphFSM.Variables.Set(ParameterName, RawValue);
        StateGraphFSM.Send(eventName);
    }
}

public sealed class TriggerViewStateGraphEvent : TriggerView
{
    public string eventName = "";

    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// A trigger brings no value along, so the event is all that the graph gets.
    /// </summary>
    protected override void OnTrigger() => StateGraphFSM.Send(eventName);
}
