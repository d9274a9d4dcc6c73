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
        1.00f, 1.05f, 1.00f, 0.84f, 0.68f, 1.48f, 1.21f, 0.81f, 1.21f, 0.73f,
        2.00f, 2.00f, 2.21f, 2.71f, 1.10f, 2.71f, 1.21f, 2.71f, 1.64f, 2.00f,
        1.81f, 2.00f, 1.21f, 1.48f, 1.48f, 0.66f, 1.34f, 2.00f, 1.48f, 2.00f,
        2.00f, 2.71f, 2.00f, 2.21f, 1.48f, 2.45f, 2.00f, 2.71f, 2.21f, 2.21f,
        2.21f, 2.71f, 1.10f, 2.71f, 2.21f, 0.99f, 2.45f, 2.21f, 1.81f, 2.71f,
        2.45f, 2.00f, 1.81f, 2.45f, 2.71f, 2.00f, 2.00f, 2.71f, 1.48f, 2.21f,
    ];

    public static float In(int night) => table[night - 1];
}
