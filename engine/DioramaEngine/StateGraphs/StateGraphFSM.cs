namespace DioramaEngine;

/// <summary>The states of a graph file. Each machine reads its own, so actions may keep what they need.</summary>
[SceneName("Graph")]
public sealed class StateGraph : DataAsset
{
    /// <summary>The state in which machines start. Unless it is set, that is the first.</summary>
    public string? Start { get; set; }
    public List<GraphState> States { get; } = [];
    public List<GraphVariable> Variables { get; } = [];

    /// <summary>Ways out of every state.</summary>
    public List<GraphTransition> Transitions { get; } = [];

    public GraphState? Find(string? name) => States.Find(state => state.Name == name);

    protected internal override void OnLoaded()
    {
        var named = States
            .SelectMany(state => state.Transitions)
            .Concat(Transitions)
            .Select(way => way.Go)
            .Append(Start);
        foreach (var name in named.OfType<string>().Where(name => Find(name) is null))
        {
            var offer = Mistakes.Offer(name, "States", States.Select(state => state.Name));
            Log.Once(LogLevel.Error, $"The graph '{Name}' has no state '{name}'.{offer}");
        }
    }
}

[SceneData, SceneName("State")]
public sealed class GraphState
{
    public string Name { get; set; } = "";
    public List<StateAction> Actions { get; } = [];
    public List<GraphTransition> Transitions { get; } = [];

    public override string ToString() => Name;
}

[SceneData, SceneName("On")]
public sealed class GraphTransition
{
    public string Event { get; set; } = StateGraphFSM.Finished;
    public string Go { get; set; } = "";
}

/// <summary>Runs a state graph on its object. An event for which the state has no way out does nothing.</summary>
public sealed class StateGraphFSM : DioramaBehaviour
{
    /// <summary>Sent when all actions of the state have finished.</summary>
    public const string Finished = "FINISHED";

    const int MostChangesAtOnce = 100;

    readonly Queue<string> events = new();
    GraphState? state;
    bool isBusy;
    bool hasFinished;

    public StateGraph? Graph
    {
        get;
        set
        {
            Stop();
            field = value;
            value?.Variables.ForEach(Variables.Add);
            if (IsActiveAndEnabled && HasStarted)
                Begin();
        }
    }

    /// <summary>Tells the machines of one object apart. Unless it is set, the graph's name.</summary>
    public string GraphName
    {
        get => field ?? Graph?.Name ?? "";
        set;
    }

    public GraphVariables Variables { get; } = new();

    /// <summary>The name of the active state; empty while there is none.</summary>
    public string State => state?.Name ?? "";
    public string PreviousState { get; private set; } = "";
    public bool Started => state is not null;

    /// <summary>
    /// Whether the machine starts again when it is enabled. Off, it goes on in the state in which it was disabled.
    /// </summary>
    public bool RestartsOnEnable { get; set; } = true;

    /// <summary>The machine of that name on the object.</summary>
    public static StateGraphFSM? Find(SceneObject? owner, string graphName) =>
        owner?.Behaviours.OfType<StateGraphFSM>().FirstOrDefault(machine => machine.GraphName == graphName);

    /// <summary>Sends the event to all machines that run.</summary>
    public static void Broadcast(string eventName)
    {
        foreach (var machine in EngineHost.Current.Service<RunningGraphs>().Machines.ToArray())
            machine.Send(eventName);
    }

    public bool CanLeaveBy(string eventName) => Target(eventName) is not null;

    /// <summary>Acts at once; one that an action of this machine sends, when that action has returned.</summary>
    public void Send(string eventName)
    {
        if (!IsActiveAndEnabled)
            return;
        if (!Started)
            Begin();
        events.Enqueue(eventName);
        Work(null, update: false);
    }

    /// <summary>Enters that state, whatever ways there are.</summary>
    public void SetState(string name) =>
        Work(Graph?.Find(name) ?? throw new ArgumentException($"{this} has no state '{name}'."), update: false);

    internal void Update() => Work(null, update: true);

    internal void NoteFinish() => Work(null, update: false);

    protected override void OnEnable()
    {
        Host.Service<RunningGraphs>().Machines.Add(this);
        if (HasStarted && !Started)
            Begin();
    }

    // Starts the machine. It doesn't start earlier, so that its actions find all other behaviours awake.
    protected override void OnStart()
    {
        if (!Started)
            Begin();
    }

    protected override void OnDisable()
    {
        Host.Service<RunningGraphs>().Machines.Remove(this);
        if (RestartsOnEnable)
            Stop();
    }

    void Begin() => Work(Graph?.Find(Graph.Start) ?? Graph?.States.FirstOrDefault(), update: false);

    void Stop()
    {
        var left = state;
        state = null;
        events.Clear();
        left?.Actions.ForEach(static action => action.Leave());
    }

    GraphState? Target(string eventName) =>
        (state?.Transitions.Concat(Graph!.Transitions).FirstOrDefault(way => way.Event == eventName)) is { } found
            ? Graph!.Find(found.Go)
            : null;

    void Work(GraphState? next, bool update)
    {
        if (isBusy)
            return;

        isBusy = true;
        try
        {
            for (var i = 0; update && events.Count == 0 && i < state?.Actions.Count; i++)
                state.Actions[i].Update();
            for (var changes = 0; (next ?? NextState()) is { } target; changes++, next = null)
            {
                if (changes == MostChangesAtOnce)
                {
                    Log.Error($"{this} goes round without end at '{State}'.");
                    events.Clear();
                    hasFinished = true;
                    break;
                }
                Enter(target);
            }
        }
        finally
        {
            isBusy = false;
        }
    }

    GraphState? NextState()
    {
        while (events.TryDequeue(out var eventName))
        {
            if (Target(eventName) is { } target)
                return target;
        }
        if (hasFinished || state?.Actions.TrueForAll(static action => action.IsFinished) != true)
            return null;
        hasFinished = true;
        return Target(Finished);
    }

    void Enter(GraphState target)
    {
        state?.Actions.ForEach(static action => action.Leave());
        (PreviousState, state, hasFinished) = (State, target, false);

        // An action may end the state by an event, or stop the whole machine.
        foreach (var action in target.Actions)
        {
            if (state == target && !events.Any(CanLeaveBy))
                action.Enter(this, target);
        }
    }
}

sealed class RunningGraphs
{
    public RunningGraphs() => EngineHost.Current.Hook(FrameStep.StateGraphs, Update);

    public List<StateGraphFSM> Machines { get; } = [];

    void Update()
    {
        using var machines = new Snapshot<StateGraphFSM>(Machines);
        foreach (var machine in machines.Items)
        {
            if (machine.IsActiveAndEnabled)
                machine.Update();
        }
    }
}
