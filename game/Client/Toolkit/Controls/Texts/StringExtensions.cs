namespace Wrenfield.Dunmarrow.Diorama;

public static class StringExtensions
{
    /// <summary>Which part of a text is kept.</summary>
    public enum LimitMode
    {
        Start,
        End,
        Edges,
        Center,
    }

    /// <summary>Shortens a text to at most that length, and marks each cut with two dots.</summary>
    public static string Limit(this string str, int length, LimitMode limitMode)
    {
        if (length >= str.Length)
            return str;

        var half = length / 2;
        return limitMode switch
        {
            LimitMode.Start => $"{str[..(length - 2)]}..",
            LimitMode.End => $"..{str[^(length - 2)..]}",
            LimitMode.Edges => $"{str[..(half - 1)]}..{str[^(half - 1)..]}",
            LimitMode.Center => $"..{str.Substring(str.Length / 2 - (half - 2), 2 * (half - 2))}..",
            _ => throw new ArgumentOutOfRangeException(nameof(limitMode), limitMode, null),
        };
    }

    /// <summary>Returns the places at which the value stands in the text. They don't overlap.</summary>
    public static List<int> AllIndicesOf(this string text, string value)
    {
        if (string.IsNullOrEmpty(value))
            throw new ArgumentException("the string to find may not be empty", nameof(value));

        List<int> places = [];
        for (var at = text.IndexOf(value, StringComparison.Ordinal); at >= 0; )
        {
            places.Add(at);
            at = text.IndexOf(value, at + value.Length, StringComparison.Ordinal);
        }
        return places;
    }
}
