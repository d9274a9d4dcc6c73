/*
 * Lets callers that know only TFactory obtain a new TInstance on each call.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IFactory;

public interface IFactory<out T> : IFactory
{
    T Create();
}

public sealed class GenericFactory<TFactory, TInstance> : IFactory<TFactory>
    where TInstance : TFactory, new()
{
    public TFactory Create() => new TInstance();
}
