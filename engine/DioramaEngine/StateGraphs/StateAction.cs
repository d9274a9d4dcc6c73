namespace DioramaEngine;

/// <summary>One thing a state does. It is updated until it calls <see cref="Finish"/>; what it throws finishes it too.</summary>
[SceneData]
public abstract class StateAction
{
    bool isEntered;

    /// <summary>The machine that runs the action. It is set before <see cref="OnEnter"/>.</summary>
    public StateGraphFSM Machine { get; private set; } = null!;
    public GraphState State { get; private set; } = null!;
    public SceneObject Owner => Machine.SceneObject;
    public bool IsFinished { get; private set; }

    /// <summary>Puts the settings back to their defaults.</summary>
    public virtual void Reset() { }

    public virtual void OnEnter() { }

    public virtual void OnUpdate() { }

    public virtual void OnExit() { }

    public void Finish()
    {
        IsFinished = true;
        if (isEntered)
            Machine.NoteFinish();
    }

    internal void Enter(StateGraphFSM machine, GraphState state)
    {
        (Machine, State, IsFinished, isEntered) = (machine, state, false, true);
        Guard(static action => action.OnEnter());
    }

    internal void Update()
    {
        if (isEntered && !IsFinished)
            Guard(static action => action.OnUpdate());
    }

    internal void Leave()
    {
        if (!isEntered)
            return;
        isEntered = false;
        Guard(static action => action.OnExit());
    }

    /// <summary>
    /// Finds the object that a path names. No path is the machine's owner, "$name" a variable's object, anything else a
    /// path or a name below the owner.
    /// </summary>
    protected SceneObject FindObject(string? path) =>
        path switch
        {
            null or "" => Owner,
            ['$', .. var name] => Machine.Variables.Get<SceneObject>(name) ?? StateGraphGlobals.Get<SceneObject>(name),
            _ => (
                Owner.Transform.Find(path)
                ?? Owner.GetInChildren(new List<Transform>(), includeInactive: true).Find(below => below.Name == path)
            )?.SceneObject,
        } ?? throw new InvalidOperationException($"There is no object '{path}'.");

    void Guard(Action<StateAction> call)
    {
        try
        {
            call(this);
        }
        catch (Exception exception)
        {
            IsFinished = true;
            Log.Exception(exception, $"{GetType().Name} in the state '{State.Name}' of {Machine}");
        }
    }
}
