namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps values for the parameters of animators, and sets them each time it is enabled.</summary>
public sealed class SetAnimatorValuesOnceOnEnable : DioramaBehaviour
{
    // An animator holds all its parameters as floats.
    readonly Dictionary<Animator, Dictionary<ParameterInfo, float>> values = [];

    public enum ValueType
    {
        Bool,
        Float,
        Int,
    }

    public void AddBool(Animator animator, string name, bool value) =>
        Add(animator, new(name, ValueType.Bool), value ? 1 : 0);

    public void AddFloat(Animator animator, string name, float value) =>
        Add(animator, new(name, ValueType.Float), value);

    public void AddInt(Animator animator, string name, int value) => Add(animator, new(name, ValueType.Int), value);

    public bool ClearBool(Animator animator, string name) => Clear(animator, name, ValueType.Bool);

    public bool ClearFloat(Animator animator, string name) => Clear(animator, name, ValueType.Float);

    public bool ClearInt(Animator animator, string name) => Clear(animator, name, ValueType.Int);

    /// <summary>Forgets a kept value. False if nothing was ever kept for that animator.</summary>
    public bool Clear(Animator animator, string name, ValueType type)
    {
        values.GetValueOrDefault(animator)?.Remove(new(name, type));
        return values.ContainsKey(animator);
    }

    protected override void OnEnable()
    {
        foreach (var (animator, parameters) in values)
        foreach (var (parameter, value) in parameters)
            Alive(animator)?.SetFloat(parameter.name, value);
    }

    void Add(Animator animator, ParameterInfo parameter, float value)
    {
        if (!values.TryGetValue(animator, out var parameters))
            values[animator] = parameters = [];
        parameters[parameter] = value;
    }

    public readonly record struct ParameterInfo(string name, ValueType type);
}
