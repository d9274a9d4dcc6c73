/*
 * Declares what a group asks of its condition and the order in which a compound one is built: all,
 * then any, then none. Each step returns an interface that offers only later steps, so AnyOf may
 * be left out but can't follow NoneOf.
 */
namespace Tessel;

/// <summary>A condition on which components an entity has.</summary>
public interface IMatcher<TEntity>
    where TEntity : Entity
{
    /// <summary>Every component index that the condition mentions.</summary>
    int[] indices { get; }

    bool Matches(TEntity entity);
}

public interface ICompoundMatcher<TEntity> : IMatcher<TEntity>
    where TEntity : Entity
{
    /// <summary>
    /// Null means that the list was not given, which Matcher tells apart from an empty one.
    /// </summary>
    int[]? allOfIndices { get; }
    int[]? anyOfIndices { get; }
    int[]? noneOfIndices { get; }
}

public interface INoneOfMatcher<TEntity> : ICompoundMatcher<TEntity>
    where TEntity : Entity;

public interface IAnyOfMatcher<TEntity> : INoneOfMatcher<TEntity>
    where TEntity : Entity
{
    INoneOfMatcher<TEntity> NoneOf(params int[] indices);
    INoneOfMatcher<TEntity> NoneOf(params IMatcher<TEntity>[] matchers);
}

public interface IAllOfMatcher<TEntity> : IAnyOfMatcher<TEntity>
    where TEntity : Entity
{
    IAnyOfMatcher<TEntity> AnyOf(params int[] indices);
    IAnyOfMatcher<TEntity> AnyOf(params IMatcher<TEntity>[] matchers);
}
