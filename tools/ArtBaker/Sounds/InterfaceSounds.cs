/*
 * Makes the sounds of buttons, rewards, collected goods and the end of a game, as recipes that
 * Sound.Make runs later. Short touches start from Tap and get further layers, while melodic ones
 * use Run and Chord, which the village and battle sounds also call. Both work in key numbers,
 * which Key turns into the pitch a voice needs. Layers chained after Run come after its Room and
 * so stay dry.
 */
using static Wrenfield.Dunmarrow.ArtBaker.Sounds.Voices;

namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>Wood for what the player touches, bells for what the player gains. All in the key of the music.</summary>
static class InterfaceSounds
{
    /// <summary>
    /// Recipes that ignore their dice play fixed notes. In the chest, the start times tell the
    /// story: a clank at 0, a creak at 0.06, the lid's knock at 0.34 and the bells from 0.36 s.
    /// </summary>
    public static IEnumerable<Sound> All() =>
        [
            new("sfx_button_press", -23, dice => Tap(dice, 620).Add(Glide(260, 170, 0.07f), 0.5f)),
            new("sfx_button_close", -22, dice => Tap(dice, 520).Add(Knock(390, 0.1f), 0.8f, 0.055f)),
            new("sfx_button_denied", -21, _ => new Wave(0.32f).Add(Knock(196, 0.16f)).Add(Knock(165, 0.2f), 1, 0.11f)),
            new("sfx_tab", -25, dice => Tap(dice, 880)),
            new("sfx_tick", -29, dice => Tap(dice, 1500)),
            new("sfx_drag_take", -24, dice => Tap(dice, 500).Add(Glide(300, 720, 0.12f, 0.01f), 0.8f)),
            new("sfx_drag_drop", -22, dice => Tap(dice, 300).Add(Glide(240, 90, 0.14f))),
            new("sfx_price_paid", -21, dice => new Wave(0.6f).Add(Coins(dice, 5, 0.2f)).Add(Knock(330), 0.7f)),
            new("sfx_notice", -25, _ => Run(Marimba, 0.09f, 0.6f, 74, 81)),
            new("sfx_reward", -19, _ => Run(Bell, 0.07f, 1.5f, 74, 79, 83, 86)),
            new("sfx_quest_done", -19, _ => Run(Marimba, 0.1f, 1.3f, 67, 71, 74, 79).Add(Bell(Key(91)), 0.3f, 0.3f)),
            new("sfx_level_up", -17, _ =>
                Chord(Run(Bell, 0.08f, 2.2f, 67, 71, 74, 79, 83, 86, 91), 0.3f, 1.6f, 55, 62, 67, 71)
            ),
            new("sfx_chest_open", -19, dice =>
                new Wave(1.4f)
                    .Add(Clank(900, 0.1f), 0.6f)
                    .Add(Throat(dice, 55, 110, 900, 0.3f, 0.15f), 0.4f, 0.06f)
                    .Add(Knock(170, 0.2f), 1, 0.34f)
                    .Add(Scatter(dice, 8, 0.5f, () => Bell(Key(dice.Pick(86, 91, 93, 95, 98)), 0.4f)), 0.5f, 0.36f)
                    .Room(0.2f, 0.9f)
            ),
            new("sfx_win", -16, Win),
            new("sfx_defeat", -18, Defeat),
            Collect("wood", dice => Scatter(dice, 3, 0.14f, () => Knock(dice.Between(300, 480)))),
            Collect("stone", dice => Scatter(dice, 4, 0.14f, () => Clank(dice.Between(700, 1100), 0.045f))),
            Collect("food", dice => Scatter(dice, 3, 0.16f, () => Glide(dice.Between(280, 380), 760, 0.09f))),
            Collect("ammo", dice => Scatter(dice, 5, 0.15f, () => Clank(dice.Between(1700, 2300), 0.07f))),
            Collect("wire", dice => Scatter(dice, 3, 0.1f, () => Pluck(dice.Between(520, 560), 0.3f))),
            Collect("metal", dice => Scatter(dice, 2, 0.14f, () => Clank(dice.Between(520, 700), 0.35f))),
            Collect("weaponParts", dice => Scatter(dice, 6, 0.2f, () => Clank(dice.Between(1000, 1400), 0.05f))),
            Collect("gold", dice => Coins(dice, 4, 0.16f)),
            Collect("gem", dice => Scatter(dice, 3, 0.16f, () => Bell(Key(dice.Pick(91, 95, 98)), 0.4f))),
            Collect("experience", _ => Marimba(Key(86), 0.4f)),
        ];

    /// <summary>Notes one after the other, in a small room.</summary>
    public static Wave Run(Func<float, float, float[]> voice, float gap, float seconds, params int[] keys)
    {
        Wave wave = new(seconds);
        // Later notes are shorter, so that they end inside the wave. With a gap of 0.09 and 0.6 s
        // in total, the first lasts 0.48 s and the second 0.408 s, ending at 0.498. The last
        // start, (keys - 1) * gap, has to stay below seconds, or the note's length drops to zero
        // or less.
        for (int i = 0; i < keys.Length; i++)
            wave.Add(voice(Key(keys[i]), 0.8f * (seconds - i * gap)), 1, i * gap);
        return wave.Room(0.2f, 0.9f);
    }

    /// <summary>
    /// Changes the wave it is given and returns the same one, which is why Win and Defeat can
    /// ignore the result. It adds no Room, so the caller decides whether the chord gets an echo.
    /// </summary>
    public static Wave Chord(Wave wave, float at, float seconds, params int[] keys)
    {
        foreach (int key in keys)
            wave.Add(Strings(Key(key), seconds, 4, 0.08f), 0.4f, at);
        return wave;
    }

    /// <summary>
    /// The goods name becomes part of the file name, so its spelling and capitals count.
    /// </summary>
    static Sound Collect(string goods, Func<Dice, float[]> voice) =>
        new($"sfx_collect_{goods}", -22, dice => new Wave(0.55f).Add(voice(dice)).Room(0.1f, 0.4f));

    /// <summary>
    /// The wave lasts only 0.18 s, so added layers have to be short: the closing knock starts at
    /// 0.055 and ends at 0.155 s.
    /// </summary>
    static Wave Tap(Dice dice, float hertz) =>
        new Wave(0.18f).Add(Knock(hertz, 0.08f)).Add(Hiss(dice, 3200, 2400, 0.015f), 0.25f);

    /// <summary>
    /// A coin rings for 0.22 s, longer than the whole 0.2 s spread of a payment, so the coins blur
    /// into one jingle.
    /// </summary>
    static float[] Coins(Dice dice, int count, float seconds) =>
        Scatter(dice, count, seconds, () => Clank(dice.Between(2300, 3100), 0.22f));

    static Wave Win(Dice dice)
    {
        Wave wave = new(4.2f);
        Chord(wave, 0, 0.55f, 48, 60, 64, 67);
        Chord(wave, 0.45f, 0.55f, 50, 62, 66, 69);
        Chord(wave, 0.9f, 2.6f, 43, 55, 62, 67, 71);
        // The bells follow the chords: two notes over the first, two from 0.45 s over the second,
        // and three from 0.9 s over the last, where the boom and the hiss also land.
        foreach (
            (float at, int key) in ((float, int)[])
                [(0, 76), (0.22f, 79), (0.45f, 78), (0.67f, 81), (0.9f, 83), (1.05f, 86), (1.2f, 91)]
        )
            wave.Add(Bell(Key(key), 1.8f), 0.55f, at);
        return wave.Add(Glide(130, 60, 0.6f), 0.9f, 0.9f)
            .Add(Hiss(dice, 7000, 5000, 1.8f), 0.15f, 0.9f)
            .Room(0.3f, 1.8f);
    }

    /// <summary>
    /// The first chord lasts until 1.3 s and the second enters at 1.1, so they overlap without a
    /// hole. The low bell joins at 1.15 s, just before the last plucked note, and the 4.6 s wave
    /// leaves room for the long echo.
    /// </summary>
    static Wave Defeat(Dice dice)
    {
        Wave wave = new(4.6f);
        Chord(wave, 0, 1.3f, 45, 57, 60, 64);
        Chord(wave, 1.1f, 2.8f, 40, 52, 55, 59);
        foreach ((float at, int key) in ((float, int)[])[(0, 72), (0.4f, 71), (0.8f, 66), (1.2f, 64)])
            wave.Add(Pluck(Key(key)), 0.7f, at);
        return wave.Add(Bell(Key(40), 3), 0.8f, 1.15f).Add(Hiss(dice, 200, 60, 1.5f), 0.5f, 1.15f).Room(0.35f, 2.2f);
    }
}
