namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets the different spellings of one asset meet as keys. Neither comparer allocates.</summary>
public static class StringComparerX
{
    public const string AssetsFolder = "Assets/";

    /// <summary>Takes <c>Assets/Units/Walker.asset</c> and <c>units/walker</c> for the same.</summary>
    public static StringComparer IgnoreCaseAssetsAndFileExtension { get; } = new KeyComparer(PathKey);

    /// <summary>Takes <c>Units/Walker.asset</c> and <c>walker(Clone)</c> for the same.</summary>
    public static StringComparer CompareFileNameWithoutExtensionAndCloneTag { get; } = new KeyComparer(NameKey);

    /// <summary>
    /// Returns the path without the asset folder, and without all from the first dot of its last step.
    /// </summary>
    public static ReadOnlySpan<char> PathKey(ReadOnlySpan<char> path)
    {
        if (path.StartsWith(AssetsFolder, StringComparison.OrdinalIgnoreCase))
            path = path[AssetsFolder.Length..];
        var name = path.LastIndexOf('/') + 1;
        return path[name..].IndexOf('.') is >= 0 and var dot ? path[..(name + dot)] : path;
    }

    static ReadOnlySpan<char> NameKey(ReadOnlySpan<char> path)
    {
        var name = path[(path.LastIndexOf('/') + 1)..];
        return name.IndexOfAny('.', '(') is >= 0 and var end ? name[..end] : name;
    }

    sealed class KeyComparer(Func<ReadOnlySpan<char>, ReadOnlySpan<char>> keyOf) : StringComparer
    {
        public override int Compare(string? x, string? y) =>
            keyOf(x).CompareTo(keyOf(y), StringComparison.OrdinalIgnoreCase);

        public override bool Equals(string? x, string? y) =>
            keyOf(x).Equals(keyOf(y), StringComparison.OrdinalIgnoreCase);

        public override int GetHashCode(string obj) =>
            string.GetHashCode(keyOf(obj), StringComparison.OrdinalIgnoreCase);
    }
}
