/*
 * Advances one current state by the frame time, poses the object from that state's clip and moves
 * on when a transition opens. Controller states and atlas clips share one table, filed under the
 * number that Hash gives their name; parameters and triggers use such numbers too. Each late
 * update advances, poses, raises clip events, tries transitions and then tells the behaviours, in
 * that order. Play and transitions both go through Enter, except when Play only moves the time
 * within the current state.
 */
using System.Collections.Concurrent;
using System.Numerics;

namespace DioramaEngine;

/// <summary>
/// Plays the states of a controller on its object. Every clip of the atlas counts as a state of its name, so a body
/// that is steered by code needs no controller. It starts over when it is enabled again.
/// </summary>
[RunOrder(AnimationClip.RunOrder)]
public sealed class Animator : DioramaBehaviour
{
    static readonly ConcurrentDictionary<string, int> hashes = new();
    static readonly ConcurrentDictionary<int, string> names = new();
    /// <summary>
    /// Static fields are set from the top down, so these calls need both tables above to exist
    /// already. An initial value on lastHash below would set the count back after numbers were
    /// handed out.
    /// </summary>
    static readonly int directionX = Hash("DirX");
    static readonly int directionZ = Hash("DirZ");
    static int lastHash;

    readonly Dictionary<int, float> parameters = [];
    readonly HashSet<int> triggers = [];
    readonly Dictionary<int, State> states = [];
    State? current;
    /// <summary>
    /// In seconds, and not wrapped when a clip loops: with a length of 0.8, a position of 2 is 2.5
    /// rounds. Only the pose and the events wrap it.
    /// </summary>
    float position;
    float raisedUpTo;

    public AnimatorController? Controller
    {
        get;
        set
        {
            field = value;
            // The next late update then enters the first state of the new controller. Behaviours
            // of the state that was left get no OnExit, while parameters and triggers keep their
            // values.
            current = null;
            states.Clear();
            foreach (var state in value?.States ?? [])
                states[state.Hash] = new(state, [.. state.Behaviours.Select(behaviour => behaviour.Copy())]);
        }
    }

    public float Speed { get; set; } = 1;
    public bool Unscaled { get; set; }

    /// <summary>Raised with the name of each event of its clips.</summary>
    public SceneEvent<string> EventReached { get; } = new();

    public AnimatorStateInfo CurrentState =>
        current is { Definition: var state }
            ? new(state.Name, state.Hash, position / Length, Length, Loops)
            : new("", 0, 0, 0, false);

    /// <summary>
    /// Chosen anew at each read, so a change of DirX or DirZ swaps the clip while the position runs
    /// on.
    /// </summary>
    AnimationClip? Clip =>
        current?.Definition is { DirectionSet: not null } state
            ? state.ClipTowards(Directions.Eighth(new Vector2(GetFloat(directionX), GetFloat(directionZ))))
            : current?.Definition.Clip;
    /// <summary>
    /// A missing or empty clip counts as one second, which keeps CurrentState from dividing by zero
    /// and gives exit times something to measure.
    /// </summary>
    float Length => Clip?.Length is > 0 and var length ? length : 1;
    bool Loops => current?.Definition.Loops == true || Clip?.Loops == true;

    /// <summary>The number for the name of a state or a parameter. It is never 0 and holds within one run.</summary>
    public static int Hash(string name) => hashes.GetOrAdd(name, static name =>
        {
            // The first number is 1, which leaves 0 to mean "not looked up yet" in AnimatorState
            // and AnimatorTransition.
            var hash = Interlocked.Increment(ref lastHash);
            names[hash] = name;
            return hash;
        });

    public void SetFloat(int hash, float value) => parameters[hash] = value;

    public void SetFloat(string name, float value) => SetFloat(Hash(name), value);

    public void SetInt(int hash, int value) => SetFloat(hash, value);

    public void SetInt(string name, int value) => SetFloat(name, value);

    public void SetBool(int hash, bool value) => SetFloat(hash, value ? 1 : 0);

    public void SetBool(string name, bool value) => SetBool(Hash(name), value);

    public void SetTrigger(int hash) => triggers.Add(hash);

    /// <summary>Sets a trigger, which stays set until a transition has used it.</summary>
    public void SetTrigger(string name) => SetTrigger(Hash(name));

    public void ResetTrigger(string name) => triggers.Remove(Hash(name));

    /// <summary>
    /// A set trigger reads as 1 and hides a parameter of the same name, so the test "Open" works
    /// for flags and triggers alike.
    /// </summary>
    public float GetFloat(int hash) => triggers.Contains(hash) ? 1 : parameters.GetValueOrDefault(hash);

    public float GetFloat(string name) => GetFloat(Hash(name));

    public int GetInt(string name) => (int)GetFloat(name);

    public bool GetBool(string name) => GetFloat(name) != 0;

    public IEnumerable<T> GetStateBehaviours<T>() => states.Values.SelectMany(state => state.Behaviours).OfType<T>();

    public void Play(string state) => Play(Hash(state));

    /// <summary>Goes to that state at once.</summary>
    /// <param name="hash">From <see cref="Hash"/>.</param>
    /// <param name="normalizedTime">Without one, the state starts over unless it is looping already.</param>
    public void Play(int hash, float? normalizedTime = null)
    {
        if (Find(hash) is not { } state || (state == current && normalizedTime is null && Loops))
            return;

        // Moving within the current state calls neither OnExit nor OnEnter, and events up to the
        // new time are passed over.
        if (state == current && normalizedTime is { } time)
            position = raisedUpTo = time * Length;
        else
            Enter(state, normalizedTime ?? 0);
        Pose();
    }

    protected override void OnDisable()
    {
        // Behaviours get no OnExit here, and parameters, unlike triggers, outlast the disabling.
        current = null;
        triggers.Clear();
    }

    protected override void OnLateUpdate()
    {
        if (current is null && Controller?.States is [var first, ..])
            Enter(states[first.Hash], 0);
        if (current is null)
            return;

        position += Speed * current.Definition.Speed * (Unscaled ? Time.UnscaledDelta : Time.Delta);
        var from = raisedUpTo;
        // Must move on before the events are raised: a listener may call Play, and a later
        // assignment would overwrite what Play has set.
        raisedUpTo = position;
        Pose();
        Clip?.RaiseEvents(EventReached, from, position, Loops);

        // The current state is read again because a listener may have changed or ended it. The
        // controller's transitions go first, and at most one transition is taken per update.
        if (
            current is { } state
            && (
                TryLeave(Controller?.Transitions, fromAnyState: true)
                || TryLeave(state.Definition.Transitions, fromAnyState: false)
            )
        )
            Pose();
        foreach (var behaviour in current?.Behaviours ?? [])
            behaviour.OnUpdate(this, CurrentState);
    }

    State? Find(int hash)
    {
        if (states.TryGetValue(hash, out var state))
            return state;

        var name = names.GetValueOrDefault(hash, "");
        // Kept in the table, so the atlas is searched once per name until the controller is
        // replaced.
        if (Sprites.FindClip(name) is { } clip)
            return states[hash] = new(new() { Name = name, Clip = clip }, []);
        Host.Log.Once(LogLevel.Warning, $"The animator of '{Name}' has no state '{name}'.");
        return null;
    }

    void Pose()
    {
        if (Clip is { } clip)
            clip.Pose(SceneObject, clip.Wrap(position, Loops));
    }

    void Enter(State state, float normalizedTime)
    {
        // A behaviour may play another state while it is told, and must not be told again for that.
        var (left, leftAt) = (current, CurrentState);
        // Must come before the next line, since Length and Loops are those of the current state.
        current = state;
        position = normalizedTime * Length;
        // Events are raised strictly after this time, so a start at 0 needs a value below 0 for an
        // event at 0 to be heard.
        raisedUpTo = position > 0 ? position : -1;
        foreach (var behaviour in left?.Behaviours ?? [])
            behaviour.OnExit(this, leftAt);
        foreach (var behaviour in state.Behaviours)
            behaviour.OnEnter(this, CurrentState);
    }

    bool TryLeave(List<AnimatorTransition>? transitions, bool fromAnyState)
    {
        for (var i = 0; i < transitions?.Count; i++)
        {
            var transition = transitions[i];
            // Without the first test, a transition from any state would enter its own target again
            // in each update while its tests hold. The target is looked up last, so a missing one
            // is reported only once its transition opens, and its triggers stay set.
            if (
                (fromAnyState && transition.Target == current!.Definition.Hash)
                || !IsOpen(transition)
                || Find(transition.Target) is not { } next
            )
                continue;

            // Used up before Enter, so that a trigger set again by a behaviour in OnExit or
            // OnEnter is kept.
            foreach (var test in transition.When?.Tests ?? [])
                triggers.Remove(test.Parameter);
            Enter(next, 0);
            return true;
        }
        return false;
    }

    bool IsOpen(AnimatorTransition transition)
    {
        // Without an exit time, a transition with tests may leave at once and one without waits
        // for the full length. With a length of 0.8 and an exit time of 0.5, it opens at 0.4
        // seconds.
        if (position + FrameTime.Tolerance < Length * (transition.ExitTime ?? (transition.When is null ? 1 : 0)))
            return false;

        foreach (var test in transition.When?.Tests ?? [])
        {
            if (!test.HoldsFor(GetFloat(test.Parameter)))
                return false;
        }
        return true;
    }

    sealed class State(AnimatorState definition, StateBehaviour[] behaviours)
    {
        public AnimatorState Definition => definition;
        public StateBehaviour[] Behaviours => behaviours;
    }
}
