namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A view that writes a variable of a state graph, and may tell the graph of it.</summary>
interface IStateGraphSink
{
    StateGraphFSM StateGraphFSM { get; }
    string ParameterName { get; }
    bool SendFSMVariableUpdateEvent { get; }
    string FSMVariableUpdateEventName { get; }
}

static class StateGraphSink
{
    public const string UpdateEvent = "ViewUpdate";
    public const string ChangeEvent = "newEvent";

    public static void Write(IStateGraphSink sink, object? value, bool mayTell = true)
    {
        sink.StateGraphFSM.Variables.Set(sink.ParameterName, value);
        if (mayTell && sink.SendFSMVariableUpdateEvent && !EngineApplication.IsQuitting)
            Singletons.FSMUpdateEventHandler?.ExecuteUpdateFSM(sink.StateGraphFSM, sink.FSMVariableUpdateEventName);
    }
}

public sealed class IntViewStateGraphVariable : IntView, IStateGraphSink
{
    public StateGraphFSM StateGraphFSM
    {
        get => field = Found(field);
        set;
    }
    public string ParameterName { get; set; } = "";
    public bool SendFSMVariableUpdateEvent { get; set; }
    public string FSMVariableUpdateEventName { get; set; } = StateGraphSink.UpdateEvent;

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
        StateGraphFSM.Variables.Set(ParameterName, RawValue);
        StateGraphFSM.Send(eventName);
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

    protected override bool UpdateOnEqualValue => true;

    protected override void Show()
    {
        if (RawValue || !SendOnlyOnTrue)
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

    protected override void OnTrigger() => StateGraphFSM.Send(eventName);
}
