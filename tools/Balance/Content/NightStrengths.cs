namespace Balance;

/// <summary>
/// How strong the enemies of each night are, as a share of their templates. The first five are set by hand: who builds
/// nothing loses the third, and who is a day late wins them all with the automatic defence. <c>Balance tune</c> finds the
/// others, so that who also uses his skills and grenades keeps about 60 % of his farmhouse. It is to be run again after
/// a change to the fight, the nights or the reference player. Many of the later nights are weaker than it would have
/// them, so that whoever has an older save, without the best guns, can win his next night.
/// </summary>
static class NightStrengths
{
    // csharpier-ignore
    static readonly float[] table =
    [
        1.00f, 1.05f, 1.00f, 0.84f, 0.68f, 1.21f, 1.21f, 0.81f, 1.21f, 0.73f,
        1.45f, 1.40f, 2.20f, 3.00f, 1.00f, 3.40f, 1.23f, 4.04f, 4.04f, 2.36f,
        1.70f, 3.60f, 1.53f, 2.63f, 1.28f, 0.99f, 1.90f, 2.36f, 2.50f, 1.97f,
        2.48f, 1.52f, 1.13f, 3.43f, 1.79f, 3.10f, 1.65f, 1.28f, 2.55f, 1.80f,
        3.43f, 1.05f, 3.00f, 2.00f, 1.99f, 4.67f, 2.10f, 1.97f, 2.76f, 3.90f,
        2.48f, 2.63f, 2.48f, 1.61f, 1.81f, 2.20f, 2.24f, 2.75f, 4.25f, 1.22f,
    ];

    public static float In(int night) => table[night - 1];
}
