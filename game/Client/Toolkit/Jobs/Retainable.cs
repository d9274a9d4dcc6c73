namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A slot that keeps its value retained.</summary>
public sealed class Retainable<T>
    where T : class, IARC
{
    /// <summary>The value in the slot. Setting it directly retains nothing.</summary>
    public T? Value { get; set; }

    public void SetValue(T? value, object owner)
    {
        // Releasing a value before it is retained anew could send it back to its pool.
        if (ReferenceEquals(value, Value))
            return;
        UnsetValue(owner);
        Value = value;
        value?.Retain(owner);
    }

    public void UnsetValue(object owner)
    {
        var held = Value;
        Value = null;
        held?.Release(owner);
    }
}
