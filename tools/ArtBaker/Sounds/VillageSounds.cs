/*
 * Makes the sounds of building, gathering and repair, and the signals for evening, night and dawn.
 * Work that is heard often comes in three takes with randomly drawn pitches, while the signals
 * play set notes through Run and Chord. Gravel and Timber scatter short grains into one bare
 * voice, and BattleSounds uses them too for its debris.
 */
using static Wrenfield.Dunmarrow.ArtBaker.Sounds.InterfaceSounds;
using static Wrenfield.Dunmarrow.ArtBaker.Sounds.Voices;

namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>The work of the day, and the signals that end it and bring it back.</summary>
static class VillageSounds
{
    /// <summary>
    /// Some start times are tied to other layers. In sfx_build_done the bell enters at 0.27 s,
    /// which is 3 * 0.09, together with the fourth marimba note, so a new gap needs a new start. In
    /// sfx_repair the bell waits until 0.36 s, just past the 0.35 s spread of the taps. The night
    /// chord sets keys 52 and 53 side by side, and that semitone gives it its unease.
    /// </summary>
    public static IEnumerable<Sound> All() =>
        [
            .. Sound.Takes("sfx_hammer", 3, -25, dice =>
                new Wave(0.35f)
                    .Add(Knock(dice.Between(330, 410), 0.11f))
                    .Add(Clank(dice.Between(1900, 2300), 0.06f), 0.45f)
                    .Room(0.15f, 0.4f)
            ),
            .. Sound.Takes("sfx_chop", 3, -25, dice =>
                new Wave(0.35f)
                    .Add(Knock(dice.Between(190, 250), 0.12f))
                    .Add(Hiss(dice, 2200, 900, 0.07f), 0.8f)
                    .Room(0.15f, 0.4f)
            ),
            .. Sound.Takes("sfx_pick", 3, -25, dice =>
                new Wave(0.45f).Add(Clank(dice.Between(1300, 1600), 0.14f)).Add(Gravel(dice, 6, 0.2f), 0.5f, 0.02f)
            ),
            new("sfx_build_place", -19, dice =>
                new Wave(0.6f)
                    .Add(Glide(150, 55, 0.25f))
                    .Add(Timber(dice, 3, 0.15f), 0.8f)
                    .Add(Gravel(dice, 8, 0.3f), 0.25f)
            ),
            new("sfx_build_done", -18, dice =>
                Run(Marimba, 0.09f, 1.3f, 67, 74, 79, 83)
                    .Add(Timber(dice, 2, 0.1f))
                    .Add(Bell(Key(86), 0.9f), 0.4f, 0.27f)
            ),
            new("sfx_repair", -21, dice =>
                new Wave(1)
                    .Add(Scatter(dice, 7, 0.35f, () => Clank(dice.Between(1150, 1250), 0.04f)), 0.7f)
                    .Add(Bell(Key(86), 0.6f), 0.5f, 0.36f)
            ),
            new("sfx_harvest", -22, dice =>
                new Wave(0.5f).Add(Hiss(dice, 2600, 4600, 0.22f, 0.04f), 0.6f).Add(Glide(300, 820, 0.12f), 0.9f, 0.1f)
            ),
            new("sfx_time_skip", -23, dice =>
                new Wave(1.1f)
                    .Add(Hiss(dice, 300, 3500, 0.9f, 0.5f, 2), 0.6f)
                    .Add(Scatter(dice, 12, 0.7f, () => Knock(1300, 0.03f)), 0.7f)
            ),
            new("sfx_evening", -21, _ => Run(Bell, 0.7f, 3.4f, 64, 59)),
            new("sfx_night_start", -17, dice =>
                Chord(new Wave(3.8f), 0.05f, 3, 40, 47, 52, 53)
                    .Add(Glide(110, 42, 1.2f))
                    .Add(Bell(Key(52), 3), 0.7f)
                    .Add(Hiss(dice, 900, 150, 2), 0.3f)
                    .Room(0.35f, 2.2f)
            ),
            new("sfx_dawn", -20, _ => Chord(Run(Pluck, 0.13f, 3, 55, 62, 67, 71, 74, 79), 0.2f, 2.4f, 67, 74)),
        ];

    /// <summary>
    /// A grain is a 0.04 s hiss that starts between 900 and 3200 and moves to 900, so the pieces
    /// differ at first and end alike. Callers choose how dense it is: 6 grains over 0.2 s for the
    /// pick, 30 over 1.3 s for a collapse.
    /// </summary>
    public static float[] Gravel(Dice dice, int count, float seconds) =>
        Scatter(dice, count, seconds, () => Hiss(dice, dice.Between(900, 3200), 900, 0.04f, narrow: 2.5f));

    /// <summary>
    /// Low knocks between 140 and 380 Hz, drawn inside the function so that the planks need not
    /// share one pitch.
    /// </summary>
    public static float[] Timber(Dice dice, int count, float seconds) =>
        Scatter(dice, count, seconds, () => Knock(dice.Between(140, 380)));
}
