namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Compares by two comparers: the first decides, and the second breaks its ties.</summary>
public sealed class ComparerCombine<T>(IComparer<T> firstComparer, IComparer<T> secondComparer) : IComparer<T>
{
    public int Compare(T? x, T? y) =>
        firstComparer.Compare(x, y) is not 0 and var order ? order : secondComparer.Compare(x, y);
}

public sealed class ReverseComparer<T>(IComparer<T> targetComparer) : IComparer<T>
{
    public int Compare(T? x, T? y) => targetComparer.Compare(y, x);
}

public static class ComparerExtensions
{
    public static IComparer<T> CombineComparer<T>(this IComparer<T> firstComparer, IComparer<T> secondsComparer) =>
        new ComparerCombine<T>(firstComparer, secondsComparer);

    /// <summary>Combines two comparers, of which the second decides and the first breaks its ties.</summary>
    public static IComparer<T> CombineComparerReverse<T>(
        this IComparer<T> firstComparer,
        IComparer<T> secondsComparer
    ) => new ComparerCombine<T>(secondsComparer, firstComparer);

    public static IComparer<T> ReverseComparer<T>(this IComparer<T> comparer) => new ReverseComparer<T>(comparer);
}
