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
        1.00f, 1.05f, 0.92f, 0.84f, 0.68f, 0.75f, 1.12f, 1.00f, 1.26f, 1.00f,
        1.19f, 1.34f, 0.94f, 2.53f, 1.50f, 1.89f, 2.13f, 3.01f, 0.94f, 1.59f,
        1.19f, 1.89f, 0.84f, 2.01f, 1.34f, 0.70f, 2.13f, 1.50f, 1.19f, 1.89f,
        1.89f, 2.39f, 2.84f, 1.19f, 2.13f, 2.01f, 1.42f, 2.53f, 2.39f, 3.01f,
        2.13f, 2.13f, 1.12f, 2.39f, 2.13f, 0.75f, 2.25f, 2.01f, 1.69f, 3.01f,
        3.01f, 2.39f, 2.13f, 3.01f, 2.25f, 2.68f, 1.89f, 2.68f, 1.69f, 1.89f,
    ];

    public static float In(int night) => table[night - 1];
}
