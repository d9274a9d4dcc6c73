namespace Balance;

/// <summary>A figure of level l is start × growth^l. There is no other shape; steps are lists.</summary>
static class Curve
{
    /// <summary>A figure that is rounded as prices are: below 20 to 1, else to 5.</summary>
    public static int Grow(double start, double growth, int level) => Round(start * Math.Pow(growth, level));

    /// <summary>A figure that is rounded to 1, for small amounts that must rise at each level.</summary>
    public static int GrowFinely(double start, double growth, int level) =>
        (int)Math.Round(start * Math.Pow(growth, level));

    public static Costs Grow(Costs start, double growth, int level) =>
        level == 0 ? start : start.Map(amount => Grow(amount, growth, level));

    public static int Round(double value) => (int)(value < 20 ? Math.Round(value) : 5 * Math.Round(value / 5));

    /// <summary>start + step × index, without the noise that floats add to a file.</summary>
    public static float Line(double start, double step, int index) => (float)Math.Round(start + step * index, 4);

    public static T[] Table<T>(int count, Func<int, T> row) => [.. Enumerable.Range(0, count).Select(row)];
}
