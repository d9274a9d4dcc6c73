namespace Tessel;

/// <summary>A number or text wrapped in a type of its own, so that one kind of id can't be passed for another.</summary>
public interface ITypedId<TSelf, TValue> : IEquatable<TSelf>, IComparable<TSelf>
    where TSelf : struct, ITypedId<TSelf, TValue>
{
    TValue value { get; }

    static abstract TSelf From(TValue value);

    bool IsEmpty();
}

/// <summary>The id of an entity: its creation index. 0 stands for no entity.</summary>
public interface IEntityId<TSelf> : ITypedId<TSelf, int>
    where TSelf : struct, IEntityId<TSelf>;
