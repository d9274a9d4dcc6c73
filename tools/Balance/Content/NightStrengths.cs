namespace Balance;

/// <summary>
/// How strong the enemies of each night are, as a share of their templates. It is found by <c>Balance tune</c>, and is
/// to be found again after a change to the fight, the nights or the reference player: the automatic defence holds the
/// first five nights, and who also uses his skills and grenades keeps about 60 % of his farmhouse in the others.
/// </summary>
static class NightStrengths
{
    // csharpier-ignore
    static readonly float[] table =
    [
        1.00f, 1.10f, 0.90f, 0.78f, 0.75f, 0.98f, 1.46f, 0.86f, 1.17f, 0.82f,
        1.17f, 1.66f, 1.22f, 4.78f, 1.27f, 4.38f, 2.70f, 2.36f, 1.81f, 3.84f,
        1.46f, 2.47f, 1.07f, 0.86f, 1.74f, 0.94f, 2.16f, 1.17f, 1.52f, 1.59f,
        2.26f, 2.70f, 1.66f, 3.08f, 3.36f, 2.07f, 2.58f, 4.01f, 1.59f, 3.08f,
        2.07f, 1.81f, 1.22f, 0.82f, 1.98f, 1.12f, 2.82f, 3.22f, 1.98f, 2.58f,
        3.08f, 2.82f, 3.36f, 3.84f, 3.67f, 2.82f, 2.36f, 2.58f, 1.59f, 1.66f,
    ];

    public static float In(int night) => table[night - 1];
}
