namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Calls the callbacks that were added, every frame or fifty times a second, for as long as it is enabled.
/// </summary>
public sealed class BehaviourManager : DioramaBehaviour
{
    const float FixedStepSeconds = 0.02f;

    float unstepped;

    public enum Method
    {
        Update,
        FixedUpdate,
    }

    /// <summary>The callbacks of each frame.</summary>
    public static IReadOnlySet<Action> UpdateQueue => CallbacksOf(Method.Update);

    /// <summary>Adds a callback. Callbacks run in the order of their set, whatever their priority.</summary>
    public static void Add(Action callback, Method method, double priority = 0) => CallbacksOf(method).Add(callback);

    public static void Remove(Action callback, Method method) => CallbacksOf(method).Remove(callback);

    protected override void OnUpdate()
    {
        for (unstepped += Time.Delta; unstepped >= FixedStepSeconds; unstepped -= FixedStepSeconds)
            Call(Method.FixedUpdate);
        Call(Method.Update);
    }

    static void Call(Method method)
    {
        // The callbacks are copied first, because one of them may remove itself.
        foreach (var callback in CallbacksOf(method).ToArray())
            callback();
    }

    static HashSet<Action> CallbacksOf(Method method) =>
        method switch
        {
            Method.Update => EngineHost.Current.Service<Callbacks>().EachFrame,
            Method.FixedUpdate => EngineHost.Current.Service<Callbacks>().EachStep,
            _ => throw new NotSupportedException($"There is no method {method}."),
        };

    sealed class Callbacks
    {
        public HashSet<Action> EachFrame { get; } = [];
        public HashSet<Action> EachStep { get; } = [];
    }
}
