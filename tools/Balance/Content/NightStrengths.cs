namespace Balance;

/// <summary>
/// How strong the enemies of each night are, as a share of their templates. The first five are set by hand: who builds
/// nothing loses the third, and who is a day late wins them all with the automatic defence. <c>Balance tune</c> finds the
/// others, so that who also uses his skills and grenades keeps about 60 % of his farmhouse. It is to be run again after
/// a change to the fight, the nights or the reference player.
/// </summary>
static class NightStrengths
{
    // csharpier-ignore
    static readonly float[] table =
    [
        1.00f, 1.05f, 0.92f, 0.84f, 0.68f, 0.93f, 0.98f, 0.89f, 1.26f, 0.89f,
        1.19f, 1.11f, 0.94f, 2.35f, 2.05f, 3.01f, 1.86f, 1.24f, 1.89f, 2.35f,
        1.19f, 3.01f, 1.01f, 1.59f, 1.45f, 0.75f, 1.89f, 1.66f, 1.34f, 2.13f,
        2.13f, 2.35f, 2.01f, 2.35f, 2.22f, 2.09f, 3.01f, 2.35f, 2.49f, 2.60f,
        2.01f, 2.53f, 1.17f, 2.68f, 1.69f, 1.17f, 2.09f, 1.82f, 1.79f, 2.25f,
        2.68f, 2.53f, 2.05f, 3.01f, 2.05f, 3.01f, 1.89f, 2.49f, 1.34f, 2.09f,
    ];

    public static float In(int night) => table[night - 1];
}
