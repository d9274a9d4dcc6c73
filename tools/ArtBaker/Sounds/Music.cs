/*
 * Renders one 32-bar piece three times, as stereo loops of 96 s. Play walks the bars and calls a
 * setting, Day, Evening or Night, which looks up that bar in chords and tune and places notes
 * through the Player it is given. The two tables therefore need the same number of bars, and a
 * change to either reaches all three settings. Settings count in beats, and Play turns those into
 * seconds.
 */
using static Wrenfield.Dunmarrow.ArtBaker.Sounds.Voices;

namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>
/// One tune in three settings. They share tempo, length and chords, so the game can fade from one to another at any
/// moment without a clash.
/// </summary>
static class Music
{
    /// <summary>
    /// In seconds, which makes 80 beats a minute and a bar of 3 s.
    /// </summary>
    const float Beat = 0.75f;
    const float Bar = 4 * Beat;

    /// <summary>
    /// These have to stay above chords, because static fields are set in the order they are written
    /// and chords would otherwise collect nulls. Day's picking and Pad reach index 4, so a chord
    /// needs five keys.
    /// </summary>
    static readonly int[] eMinor = [40, 52, 59, 64, 67],
        cMajor = [36, 52, 55, 60, 64],
        gMajor = [43, 50, 55, 59, 67],
        dMajor = [38, 50, 57, 62, 66],
        aMinor = [45, 52, 57, 60, 64],
        bMinor = [35, 54, 59, 62, 66];

    // The bass first, then four strings from low to high.
    static readonly int[][] chords =
    [
        .. (int[][])[gMajor, dMajor, eMinor, cMajor, gMajor, dMajor, cMajor, cMajor],
        .. (int[][])[eMinor, bMinor, cMajor, gMajor, aMinor, eMinor, cMajor, dMajor],
        .. (int[][])[cMajor, dMajor, bMinor, eMinor, cMajor, dMajor, gMajor, gMajor],
        .. (int[][])[aMinor, bMinor, cMajor, gMajor, aMinor, eMinor, aMinor, dMajor],
    ];

    // The notes of each bar, with their beat and key.
    static readonly (float Beat, int Key)[][] tune =
    [
        [(0, 71), (1.5f, 74), (2, 79)],
        [(0, 78), (1.5f, 76), (2, 74)],
        [(0, 76), (1, 74), (2, 71), (3, 67)],
        [(0, 72), (3, 69)],
        [(0, 71), (1.5f, 74), (2, 79)],
        [(0, 81), (1.5f, 79), (2, 78), (3, 74)],
        [(0, 76)],
        [(2, 72), (3, 74)],
        [(0, 76), (1.5f, 79), (2, 83)],
        [(0, 78), (2, 74)],
        [(0, 76), (1, 79), (2, 76), (3, 72)],
        [(0, 74), (2, 71)],
        [(0, 72), (1.5f, 71), (2, 69)],
        [(0, 71), (2, 67), (3, 64)],
        [(0, 67), (2, 72)],
        [(0, 69)],
        [(0, 79), (1.5f, 76), (2, 72)],
        [(0, 74), (1, 78), (2, 81)],
        [(0, 83), (1.5f, 81), (2, 78)],
        [(0, 79), (2, 76)],
        [(0, 76), (1.5f, 79), (2, 84)],
        [(0, 81), (1.5f, 78), (3, 74)],
        [(0, 79)],
        [(2, 71), (3, 74)],
        [(0, 76), (1.5f, 74), (2, 72)],
        [(0, 74), (2, 78)],
        [(0, 79), (1, 76), (2, 72), (3, 76)],
        [(0, 74), (2, 71)],
        [(0, 69), (1.5f, 72), (2, 76)],
        [(0, 71), (2, 67)],
        [(0, 72), (2, 69)],
        [(0, 66), (2, 69)],
    ];

    public static IEnumerable<Sound> All() =>
        [
            new("music_day", -26, dice => Play(dice, Day).Room(0.28f, 1.9f)),
            new("music_evening", -27, dice => Play(dice, Evening).Room(0.4f, 2.6f)),
            new("music_night", -28, dice => Play(dice, Night).Room(0.35f, 2.8f)),
        ];

    /// <summary>Plays a voice on a beat of the bar.</summary>
    delegate void Player(float[] voice, float gain, float beat, float pan = 0);

    static Wave Play(Dice dice, Action<Player, int, Dice> setting)
    {
        // Being a loop, the wave gets no faded ends from Loudness.Master and is levelled by its
        // whole length, not its loudest moment.
        Wave wave = new(chords.Length * Bar, channels: 2, loops: true);
        for (int bar = 0; bar < chords.Length; bar++)
        {
            float start = bar * Bar;
            setting(Loosely, bar, dice);

            // Varies the strength and delays a note by up to 14 ms, never early, so a note on beat
            // 0 of the first bar cannot start before the wave does. Beat 1.5 of bar 2 falls at 6 +
            // 1.125 = 7.125 s.
            void Loosely(float[] voice, float gain, float beat, float pan) =>
                wave.Add(voice, gain * dice.Between(0.85f, 1.1f), start + beat * Beat + dice.Between(0, 0.014f), pan);
        }
        return wave;
    }

    /// <summary>A picked guitar, a marimba with the tune, and a soft brush.</summary>
    static void Day(Player play, int bar, Dice dice)
    {
        // The picking holds places in the chord, not keys, and leaves out the bass at 0. G major
        // gives 50, 55, 59, 55, 67, 55, 59, 55, one each half beat.
        int[] chord = chords[bar],
            picking = [1, 2, 3, 2, 4, 2, 3, 2];
        play(Pluck(Key(chord[0]), 3), 0.55f, 0);
        play(Pluck(Key(chord[0] + 7), 1.6f), 0.3f, 2.5f);
        for (int i = 0; i < picking.Length; i++)
            play(Pluck(Key(chord[picking[i]]), 1.5f), i % 2 == 0 ? 0.3f : 0.19f, i / 2f, -0.4f);
        foreach ((float beat, int key) in tune[bar])
            play(Marimba(Key(key), 1.5f), 0.36f, beat, 0.3f);
        for (int beat = 0; beat < 4; beat++)
            play(Hiss(dice, 6500, 5500, 0.11f, 0.025f), 0.03f, beat + 0.5f, 0.6f);
        // True for bars 8 to 15 and 24 to 31, so the strings come and go every eight bars.
        if (bar / 8 % 2 == 1)
            Pad(play, chord, 0.06f, 2.5f);
    }

    /// <summary>Strings, slow broken chords, and the tune an octave lower.</summary>
    static void Evening(Player play, int bar, Dice dice)
    {
        int[] chord = chords[bar];
        play(Strings(Key(chord[0]), 1.1f * Bar, 3, 0.2f), 0.2f, 0);
        Pad(play, chord, 0.1f, 2.2f);
        // The notes come 0.12 beats, or 0.09 s, apart, like a slow strum. Odd bars start it one
        // beat later.
        for (int i = 1; i < 4; i++)
            play(Pluck(Key(chord[i]), 2.6f), 0.17f, 0.12f * i + (bar % 2 == 0 ? 0 : 1), -0.4f);
        foreach ((float beat, int key) in tune[bar])
            play(Pluck(Key(key - 12), 2.8f), 0.46f, beat, 0.25f);
    }

    /// <summary>A pulse in the bass, a heartbeat, and of the tune only the first note of each bar, on a bell.</summary>
    static void Night(Player play, int bar, Dice dice)
    {
        int[] chord = chords[bar];
        float[] pulse = Strings(Key(chord[0]), 0.34f, 6, 0.06f),
            drum = Glide(105, 46, 0.4f);
        // Steps 0, 3 and 6 are loud, which puts the accents on beats 0, 1.5 and 3.
        for (int i = 0; i < 8; i++)
            play(pulse, i % 3 == 0 ? 0.42f : 0.22f, i / 2f);
        foreach (float beat in (float[])[0, 2])
        {
            play(drum, 0.6f, beat);
            play(drum, 0.35f, beat + 0.36f);
        }
        // One side plays an octave above the bass and the other an octave and a fifth.
        foreach (int side in Sides)
            play(Strings(Key(chord[0] + (side < 0 ? 12 : 19)), 1.4f * Bar, 2.5f), 0.12f, 0, 0.6f * side);
        // Reads the first note without a check, so no bar of the tune may be empty. The bell swaps
        // sides from bar to bar, at -0.5 and 0.5.
        play(Bell(Key(tune[bar][0].Key), 3), 0.11f, tune[bar][0].Beat, bar % 2 - 0.5f);
        play(Knock(820, 0.05f), 0.07f, 3.5f, 0.5f);
        // Picks bars 3, 7, 11 and so on, so the rush of air leads into the next group of four.
        if (bar % 4 == 3)
            play(Hiss(dice, 300, 2600, Bar, 0.85f * Bar, 3), 0.07f, 0, -0.3f);
    }

    /// <summary>
    /// Takes the upper three strings and pans them to -0.6, 0 and 0.6. They last 3.3 s in a 3 s
    /// bar, so one chord melts into the next.
    /// </summary>
    static void Pad(Player play, int[] chord, float gain, float brightness)
    {
        for (int i = 2; i < chord.Length; i++)
            play(Strings(Key(chord[i]), 1.1f * Bar, brightness), gain, 0, 0.6f * (i - 3));
    }
}
