namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A component that holds one server reply whole. The reply path makes it by its type and fills it.</summary>
public interface IResponseComponent<in T> : IComponent
{
    T Value { set; }
}

public abstract class ResponseComponent<T> : IResponseComponent<T>
{
    public T value;

    T IResponseComponent<T>.Value
    {
        set => this.value = value;
    }
}
