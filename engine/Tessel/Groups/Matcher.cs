/*
 * Tests an entity against lists of component indices. The lists are brought into sorted order
 * without duplicates, the private constructor derives their union and the hash, and AnyOf and
 * NoneOf build a further matcher on the lists of the present one. Equality thus depends on the
 * content and not on the order in which indices were passed. CombineAll and CombineAny instead ask
 * other matchers in turn, which allows conditions that three lists can't express.
 */
namespace Tessel;

/// <summary>
/// All of some components, any of others, none of a third list. A matcher never changes and compares by value.
/// Building one allocates, so keep it, or its group, in a field.
/// </summary>
public sealed class Matcher<TEntity> : IAllOfMatcher<TEntity>
    where TEntity : Entity
{
    /// <summary>
    /// Computed once from the lists, so nobody may write to the arrays that the properties hand
    /// out.
    /// </summary>
    readonly int hash;

    Matcher(int[]? allOf, int[]? anyOf, int[]? noneOf, string[]? names)
    {
        allOfIndices = allOf;
        anyOfIndices = anyOf;
        noneOfIndices = noneOf;
        componentNames = names;
        // The union of the lists: AllOf(1, 2).NoneOf(2, 5) gives 1, 2, 5. Excluded components
        // count too, since gaining or losing one can change the result.
        indices = Sorted([.. allOf ?? [], .. anyOf ?? [], .. noneOf ?? []]);
        hash = HashCode.Combine(Hash(allOf), Hash(anyOf), Hash(noneOf));
    }

    public int[] indices { get; }
    public int[]? allOfIndices { get; }
    public int[]? anyOfIndices { get; }
    public int[]? noneOfIndices { get; }
    public string[]? componentNames { get; }

    /// <summary>The matcher of one component, which shows its name in messages.</summary>
    public static IMatcher<TEntity> Of(int index, string[] componentNames) =>
        new Matcher<TEntity>([index], null, null, componentNames);

    public static IAllOfMatcher<TEntity> AllOf(params int[] indices) =>
        new Matcher<TEntity>(Sorted(indices), null, null, null);

    public static IAllOfMatcher<TEntity> AllOf(params IMatcher<TEntity>[] matchers) =>
        new Matcher<TEntity>(Merge(matchers), null, null, NamesOf(matchers));

    public static IAnyOfMatcher<TEntity> AnyOf(params int[] indices) =>
        new Matcher<TEntity>(null, Sorted(indices), null, null);

    public static IAnyOfMatcher<TEntity> AnyOf(params IMatcher<TEntity>[] matchers) =>
        new Matcher<TEntity>(null, Merge(matchers), null, NamesOf(matchers));

    public static IMatcher<TEntity> CombineAll(params IMatcher<TEntity>[] matchers) =>
        new CombineAllMatcher<TEntity>(matchers);

    public static IMatcher<TEntity> CombineAny(params IMatcher<TEntity>[] matchers) =>
        new CombineAnyMatcher<TEntity>(matchers);

    /// <summary>
    /// Explicit, because the static AnyOf already has this signature.
    /// </summary>
    IAnyOfMatcher<TEntity> IAllOfMatcher<TEntity>.AnyOf(params int[] indices) =>
        new Matcher<TEntity>(allOfIndices, Sorted(indices), noneOfIndices, componentNames);

    IAnyOfMatcher<TEntity> IAllOfMatcher<TEntity>.AnyOf(params IMatcher<TEntity>[] matchers) =>
        new Matcher<TEntity>(allOfIndices, Merge(matchers), noneOfIndices, componentNames);

    public INoneOfMatcher<TEntity> NoneOf(params int[] indices) =>
        new Matcher<TEntity>(allOfIndices, anyOfIndices, Sorted(indices), componentNames);

    public INoneOfMatcher<TEntity> NoneOf(params IMatcher<TEntity>[] matchers) => NoneOf(Merge(matchers));

    /// <summary>
    /// With AllOf(1, 2).AnyOf(3, 4).NoneOf(5), an entity with 1, 2, 4 matches; one with just 1, 2
    /// doesn't, nor does one with 1, 2, 4, 5.
    /// </summary>
    public bool Matches(TEntity entity) =>
        entity.HasComponents(allOfIndices)
        && (anyOfIndices is null || entity.HasAnyComponent(anyOfIndices))
        && !entity.HasAnyComponent(noneOfIndices);

    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj)
        || obj is Matcher<TEntity> other
            && Same(allOfIndices, other.allOfIndices)
            && Same(anyOfIndices, other.anyOfIndices)
            && Same(noneOfIndices, other.noneOfIndices);

    public override int GetHashCode() => hash;

    public override string ToString()
    {
        // Lists that weren't given are null and are left out by OfType, as in AllOf(1,
        // 3).NoneOf(5).
        string?[] parts = [Text("AllOf", allOfIndices), Text("AnyOf", anyOfIndices), Text("NoneOf", noneOfIndices)];
        return string.Join('.', parts.OfType<string>());
    }

    string? Text(string kind, int[]? list) =>
        list is null ? null : $"{kind}({string.Join(", ", list.Select(i => componentNames?[i] ?? $"{i}"))})";

    /// <summary>
    /// Returns a new array even for a short list, so a caller may change its own later. 3, 1, 3
    /// becomes 1, 3, the form that Same and Hash rely on.
    /// </summary>
    static int[] Sorted(int[] list) => list.Length < 2 ? [.. list] : [.. list.Distinct().Order()];

    /// <summary>
    /// Takes the one index of each matcher and not the kind of list it came from. A matcher that
    /// mentions none or several is refused.
    /// </summary>
    static int[] Merge(IMatcher<TEntity>[] matchers) =>
        Sorted(
            Array.ConvertAll(matchers, m =>
                m.indices is [var only] ? only : throw new MatcherException(m.indices.Length)
            )
        );

    /// <summary>
    /// Names are looked up by component index, so the first array found serves the indices of all
    /// the matchers given.
    /// </summary>
    static string[]? NamesOf(IMatcher<TEntity>[] matchers) =>
        matchers.OfType<Matcher<TEntity>>().FirstOrDefault(m => m.componentNames is not null)?.componentNames;

    /// <summary>
    /// Two nulls are equal; null and an empty list are not.
    /// </summary>
    static bool Same(int[]? a, int[]? b) => a is null || b is null ? a == b : a.AsSpan().SequenceEqual(b);

    /// <summary>
    /// Null gives 0 and an empty list 1. The list 1, 3 gives (1 * 521 + 1) * 521 + 3 = 271965.
    /// </summary>
    static int Hash(int[]? list) => list?.Aggregate(1, (sum, index) => sum * 521 + index) ?? 0;
}

/// <summary>Holds when each of several matchers does. Compares by identity, so each one gets a group of its own.</summary>
public sealed class CombineAllMatcher<TEntity>(IMatcher<TEntity>[] matchers) : IMatcher<TEntity>
    where TEntity : Entity
{
    public int[] indices { get; } = [.. matchers.SelectMany(matcher => matcher.indices).Distinct()];

    public bool Matches(TEntity entity)
    {
        foreach (var matcher in matchers)
        {
            if (!matcher.Matches(entity))
                return false;
        }
        // Also reached when there are no matchers, so an empty combination holds for any entity.
        return true;
    }
}

/// <summary>Holds when one of several matchers does. Compares by identity, so each one gets a group of its own.</summary>
public sealed class CombineAnyMatcher<TEntity>(IMatcher<TEntity>[] matchers) : IMatcher<TEntity>
    where TEntity : Entity
{
    public int[] indices { get; } = [.. matchers.SelectMany(matcher => matcher.indices).Distinct()];

    public bool Matches(TEntity entity)
    {
        foreach (var matcher in matchers)
        {
            if (matcher.Matches(entity))
                return true;
        }
        // An empty combination ends here and holds for no entity.
        return false;
    }
}

public sealed class MatcherException(int count) : Exception($"matcher.indices.Length must be 1 but was {count}");
