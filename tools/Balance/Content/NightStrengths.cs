namespace Balance;

/// <summary>
/// How strong the enemies of each night are, as a share of their templates. The first ten are set by hand: a newcomer who
/// is a day late wins the first two by automatic defence alone, and needs his skills and grenades for the next three. Most
/// of the other five he wins without them again, as <c>Balance report 10</c> shows. <c>Balance tune</c> finds the later
/// nights, so that who uses both keeps about 60 % of his farmhouse. It is to be run again after a change to the fight, the
/// nights or the reference player. Many nights are weaker than it would have them: whoever has an older save, without the
/// best guns, can win his next one, and so can those who built the same things elsewhere, whom <c>Balance nights</c> shows.
/// </summary>
static class NightStrengths
{
    // csharpier-ignore
    static readonly float[] table =
    [
        1.00f, 1.05f, 1.25f, 1.30f, 1.25f, 1.21f, 1.33f, 1.00f, 1.45f, 0.73f,
        1.45f, 1.65f, 1.45f, 2.45f, 0.85f, 1.75f, 1.21f, 2.71f, 2.00f, 1.65f,
        1.65f, 1.48f, 1.53f, 2.63f, 1.40f, 0.90f, 1.81f, 2.36f, 2.10f, 1.97f,
        2.20f, 1.52f, 1.13f, 3.43f, 1.79f, 2.60f, 1.65f, 1.28f, 2.55f, 1.80f,
        3.43f, 1.05f, 3.00f, 2.05f, 2.15f, 4.67f, 2.15f, 1.97f, 2.76f, 3.35f,
        2.20f, 2.85f, 2.48f, 1.61f, 1.81f, 2.30f, 2.00f, 2.75f, 4.25f, 1.04f,
    ];

    /// <summary>
    /// How much more Nightmare asks on every fifth night, when bosses come. A village that has everything then just wins,
    /// so that each thing it lacks is missed. <c>Balance tune bosses</c> finds these. The first two stay as they are for
    /// newcomers.
    /// </summary>
    static readonly float[] bossesOnNightmare = [1, 1, 1.9f, 1, 1, 2.2f, 2.3f, 1.6f, 1.45f, 1, 1.8f, 1];

    /// <summary>
    /// Nights that automatic defence alone also wins for a village that is some days behind. From the thirtieth on it wins
    /// nearly all, since each day adds less to a large village.
    /// </summary>
    static readonly int[] mild = [1, 2, 10, 16, 17, 18, 23, 26, 28];

    public static float In(int night) => table[night - 1];

    /// <summary>Whether only a very weak village is told that automatic defence alone will lose this night.</summary>
    public static bool IsMild(int night) => night >= 30 || mild.Contains(night);

    /// <summary>
    /// By the second half of the game a village has all that there is. Nightmare then asks for more than automatic defence.
    /// </summary>
    public static float MoreOnNightmare(int night) =>
        Nights.IsBossNight(night) ? bossesOnNightmare[night / Nights.BossEvery - 1]
        : night > 30 ? 1.18f
        : 1;
}
