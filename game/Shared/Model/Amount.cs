namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Arithmetic on one component of an amount. It stops at the limits, so a fortune never turns into a debt.</summary>
static class Amount
{
    public static int Add(int a, int b) => Clamp((long)a + b);

    public static int Subtract(int a, int b) => Clamp((long)a - b);

    public static int Multiply(int a, int b) => Clamp((long)a * b);

    public static int Divide(int a, int b) => b == 0 ? 0 : unchecked((int)((long)a / b));

    public static int Remainder(int a, int b) => b == 0 ? a : (int)((long)a % b);

    public static int Clamp(long value) => (int)Math.Clamp(value, int.MinValue, int.MaxValue);

    /// <summary>Reads the short form "gold:25".</summary>
    public static (string Kind, int Amount) Parse(string text)
    {
        var pieces = text.ToLowerInvariant().Split(':', StringSplitOptions.TrimEntries);
        if (pieces.Length < 2)
            throw new FormatException($"'{text}' is not of the form kind:amount.");

        return (pieces[0], int.Parse(pieces[1], System.Globalization.CultureInfo.InvariantCulture));
    }
}
