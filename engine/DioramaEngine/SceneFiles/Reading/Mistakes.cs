namespace DioramaEngine;

/// <summary>All that is wrong with one file, as lines that an editor can jump to.</summary>
sealed class Mistakes
{
    readonly HashSet<(SourcePlace Place, string Message)> found = [];

    public string[] Lines =>
        [
            .. found
                .OrderBy(entry => (entry.Place.File, entry.Place.Line, entry.Place.Column))
                .Select(entry => $"{entry.Place}: {entry.Message}"),
        ];

    public void Add(SourcePlace place, string message) => found.Add((place, message));

    /// <summary>" Did you mean 'x'?" if one of the names is close to the wrong one; else empty.</summary>
    public static string Suggest(string wrong, IEnumerable<string> names)
    {
        var (best, distance) = names
            .Select(name => (Name: name, Distance: Distance(wrong.ToLowerInvariant(), name.ToLowerInvariant())))
            .DefaultIfEmpty(("", int.MaxValue))
            .MinBy(candidate => candidate.Item2);
        return distance <= Math.Clamp(wrong.Length / 3, 1, 4) ? $" Did you mean '{best}'?" : "";
    }

    /// <summary>The suggestion, then the first of the names under a heading.</summary>
    public static string Offer(string wrong, string heading, IEnumerable<string> names)
    {
        const int Shown = 16;
        var all = names.Distinct().ToList();
        var list = all.Count == 0 ? "none" : string.Join(", ", all.Take(Shown)) + (all.Count > Shown ? ", …" : "");
        return $"{Suggest(wrong, all)} {heading}: {list}";
    }

    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0]++;
            for (var j = 1; j <= b.Length; j++)
            {
                var replacing = diagonal + (a[i - 1] == b[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(replacing, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
