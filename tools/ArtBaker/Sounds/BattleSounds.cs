/*
 * Builds the recipes for gunfire, impacts, gear and creature cries, which Sound.All gathers with
 * the other lists. A recipe is a function that runs when Sound.Make calls it with dice seeded from
 * the sound's name, so renaming a sound changes its random draws. Helpers return either a Wave,
 * which can take further layers, or a bare float[], which has to be added to one. Loudness.Master
 * sets the final level, so the gains in a recipe mainly balance its layers against one another.
 */
using static Wrenfield.Dunmarrow.ArtBaker.Sounds.VillageSounds;
using static Wrenfield.Dunmarrow.ArtBaker.Sounds.Voices;

namespace Wrenfield.Dunmarrow.ArtBaker.Sounds;

/// <summary>The night's weapons, blows and voices. Guns that fire fast are quieter, since their shots add up.</summary>
static class BattleSounds
{
    public static IEnumerable<Sound> All() => [.. Weapons(), .. Blows(), .. Gear(), .. Enemies()];

    /// <summary>
    /// Shot makes its wave 2.4 times the given length plus 0.25 s, so the pistol's 0.16 gives 0.634
    /// s. Its crack falls from about 2600 to 371 Hz and its body from about 210 to 60. Layers added
    /// to a finished shot need to fit in that time, as the launcher's 0.8 s hiss does in 0.97 s,
    /// and they miss the drive and echo already applied.
    /// </summary>
    static IEnumerable<Sound> Weapons() =>
        [
            .. Sound.Takes("sfx_shot_pistol", 3, -24, dice => Shot(dice, 2600, 210, 0.16f)),
            .. Sound.Takes("sfx_shot_assault", 3, -27, dice => Shot(dice, 3200, 180, 0.11f)),
            .. Sound.Takes("sfx_shot_heavy", 3, -26, dice => Shot(dice, 1700, 130, 0.14f)),
            .. Sound.Takes("sfx_shot_shotgun", 2, -21, dice => Reload(Shot(dice, 1400, 120, 0.36f), 0.48f, 700)),
            .. Sound.Takes("sfx_shot_sniper", 2, -20, dice => Reload(Shot(dice, 4200, 150, 0.5f), 0.85f, 1100)),
            .. Sound.Takes("sfx_shot_melee", 2, -29, dice => new Wave(0.3f).Add(Swish(dice, 0.24f))),
            new("sfx_shot_launcher", -23, dice =>
                Shot(dice, 600, 110, 0.3f).Add(Hiss(dice, 900, 3000, 0.8f, 0.08f), 0.4f)
            ),
            new("sfx_shot_flamethrower", -27, dice => new Wave(0.8f).Add(Flames(dice, 0.7f))),
        ];

    /// <summary>
    /// The order of a chain matters. In the explosion, Drive comes before the gravel, so the debris
    /// stays undistorted, while Room comes last and covers the whole mix.
    /// </summary>
    static IEnumerable<Sound> Blows() =>
        [
            .. Sound.Takes("sfx_hit_body", 3, -37, dice =>
                new Wave(0.18f).Add(Glide(dice.Between(170, 230), 70, 0.1f)).Add(Hiss(dice, 1200, 400, 0.07f), 0.8f)
            ),
            .. Sound.Takes("sfx_hit_wood", 3, -28, dice =>
                new Wave(0.35f).Add(Knock(dice.Between(120, 170), 0.2f)).Add(Gravel(dice, 4, 0.1f), 0.45f)
            ),
            .. Sound.Takes("sfx_hit_stone", 2, -29, dice =>
                new Wave(0.35f).Add(Glide(160, 80, 0.08f), 0.8f).Add(Gravel(dice, 8, 0.2f))
            ),
            .. Sound.Takes("sfx_hit_metal", 2, -29, dice =>
                new Wave(0.45f).Add(Clank(dice.Between(260, 340), 0.4f)).Add(Hiss(dice, 2500, 1200, 0.04f), 0.5f)
            ),
            .. Sound.Takes("sfx_hit_home", 2, -24, dice =>
                new Wave(0.6f)
                    .Add(Knock(dice.Between(82, 96), 0.35f))
                    .Add(Timber(dice, 3, 0.12f), 0.5f)
                    .Add(Scatter(dice, 5, 0.2f, () => Clank(dice.Between(2600, 3800), 0.05f)), 0.25f, 0.04f)
            ),
            new("sfx_hit_acid", -29, dice =>
                new Wave(0.7f).Add(Bubbles(dice), 0.7f).Add(Hiss(dice, 4500, 6500, 0.65f, 0.03f), 0.5f)
            ),
            .. Sound.Takes("sfx_explosion", 2, -18, dice =>
                new Wave(2.2f)
                    .Add(Glide(dice.Between(100, 125), 30, 0.9f))
                    .Add(Hiss(dice, 1800, 70, 1.5f, narrow: 0.5f), 1.2f)
                    .Drive(2.2f)
                    .Add(Gravel(dice, 22, 1.1f), 0.14f, 0.2f)
                    .Room(0.25f, 1.6f)
            ),
            new("sfx_collapse", -21, dice =>
                new Wave(1.9f)
                    .Add(Hiss(dice, 260, 70, 1.5f, 0.03f))
                    .Add(Timber(dice, 14, 1), 0.9f)
                    .Add(Gravel(dice, 30, 1.3f), 0.4f)
                    .Room(0.2f, 1)
            ),
            new("sfx_survivor_down", -18, dice =>
                new Wave(0.8f).Add(Throat(dice, 210, 130, 640, 0.32f, 0.15f)).Add(Glide(130, 55, 0.2f), 0.9f, 0.35f)
            ),
        ];

    /// <summary>
    /// The flash lays a 1.3 s tone over a shot of 2.4 * 0.45 + 0.25 = 1.33 s, so shortening that
    /// shot would leave too little time for the tone.
    /// </summary>
    static IEnumerable<Sound> Gear() =>
        [
            new("sfx_throw", -24, dice =>
                new Wave(0.45f).Add(Clank(2100, 0.06f), 0.4f).Add(Swish(dice, 0.36f), 1, 0.03f)
            ),
            new("sfx_flare", -21, dice =>
                new Wave(1.6f).Add(Glide(420, 160, 0.08f)).Add(Hiss(dice, 2500, 5200, 1.55f, 0.1f, 1.3f), 0.6f)
            ),
            new("sfx_molotov", -18, dice =>
                new Wave(1.4f)
                    .Add(Scatter(dice, 12, 0.25f, () => Clank(dice.Between(2400, 5200), 0.12f)), 0.7f)
                    .Add(Flames(dice, 1.25f), 1, 0.06f)
            ),
            new("sfx_flash", -17, dice => Shot(dice, 5000, 260, 0.45f).Add(Glide(3100, 3050, 1.3f, 0.1f), 0.06f)),
            new("sfx_turret", -21, dice =>
                Reload(new Wave(0.8f), 0.4f, 600)
                    .Add(Knock(150))
                    .Add(Throat(dice, 180, 320, 1100, 0.38f, 0), 0.4f, 0.04f)
            ),
            new("sfx_skill_ready", -22, _ => InterfaceSounds.Run(Bell, 0.08f, 0.9f, 83, 88)),
            new("sfx_skill", -18, dice =>
                InterfaceSounds
                    .Chord(new Wave(1.2f), 0.15f, 0.9f, 52, 59, 64, 71)
                    .Add(Hiss(dice, 300, 4200, 0.5f, 0.2f, 2))
            ),
            new("sfx_home_alarm", -20, _ => InterfaceSounds.Run(Bell, 0.12f, 1.4f, 93, 93, 93, 93)),
            new("sfx_wave", -19, _ =>
                InterfaceSounds
                    .Chord(new Wave(2.2f), 0, 1.5f, 40, 47, 52)
                    .Add(Glide(120, 50, 0.4f))
                    .Add(Glide(120, 50, 0.6f), 1, 0.3f)
                    .Room(0.3f, 1.6f)
            ),
        ];

    /// <summary>
    /// The thunder goes through Room twice, once inside Shot and once after the rumble is added,
    /// because the rumble would otherwise have no echo.
    /// </summary>
    static IEnumerable<Sound> Enemies() =>
        [
            .. Creature("zombie", -30, pitch: 105, mouth: 520, seconds: 1, rasp: 0.5f),
            .. Creature("brute", -25, pitch: 58, mouth: 340, seconds: 1.2f, rasp: 0.75f),
            .. Creature("charger", -27, pitch: 135, mouth: 440, seconds: 0.7f, rasp: 0.85f),
            .. Creature("spitter", -30, pitch: 175, mouth: 800, seconds: 0.6f, rasp: 0.95f),
            .. Creature("exploder", -29, pitch: 80, mouth: 400, seconds: 0.8f, rasp: 0.3f),
            .. Creature("dog", -28, pitch: 330, mouth: 720, seconds: 0.15f, rasp: 0.6f, calls: 2),
            .. Creature("crow", -30, pitch: 520, mouth: 1250, seconds: 0.22f, rasp: 0.7f, calls: 2),
            .. Creature("bear", -25, pitch: 70, mouth: 420, seconds: 1.1f, rasp: 0.9f),
            .. Creature("diva", -28, pitch: 620, mouth: 1500, seconds: 0.9f, rasp: 0.08f),
            .. Creature("ghost", -32, pitch: 240, mouth: 700, seconds: 1.3f, rasp: 0.05f),
            .. Creature("bandit", -30, pitch: 140, mouth: 900, seconds: 0.3f, rasp: 0.2f, calls: 2),
            new("sfx_zombie_rage", -25, dice => Rage(dice, pitch: 105, mouth: 620, seconds: 0.9f)),
            new("sfx_brute_rage", -21, dice => Rage(dice, pitch: 58, mouth: 420, seconds: 1.3f)),
            new("sfx_thunder", -20, dice =>
                Shot(dice, 5200, 90, 0.5f)
                    .Add(Hiss(dice, 500, 60, 1.2f, 0.02f, narrow: 0.5f), 1.2f, 0.05f)
                    .Room(0.4f, 2)
            ),
        ];

    /// <summary>
    /// Makes calls numbered 0 to 2 and deaths 0 and 1, such as sfx_dog_call_2. The kind goes
    /// straight into these names, and so into the file paths.
    /// </summary>
    static IEnumerable<Sound> Creature(
        string kind,
        float lufs,
        float pitch,
        float mouth,
        float seconds,
        float rasp,
        int calls = 1
    )
    {
        return [.. Sound.Takes($"sfx_{kind}_call", 3, lufs, Call), .. Sound.Takes($"sfx_{kind}_die", 2, lufs, Die)];

        Wave Call(Dice dice)
        {
            // Cries start 1.45 * seconds apart and need a tail after them. The dog's two start at
            // 0 and 0.2175 s, and the second ends near 0.37 s in a wave of 0.65 s, which leaves
            // time for the echo.
            Wave wave = new(1.5f * seconds * calls + 0.2f);
            for (int call = 0; call < calls; call++)
                wave.Add(Cry(dice, 1, dice.Between(0.7f, 0.95f), seconds), 1, 1.45f * seconds * call);
            return wave.Room(0.2f, 0.7f);
        }

        // A death cry lasts 0.5 s whatever the kind's own length. The zombie's falls from about
        // 152 to 58 Hz, and the thud at 0.42 s overlaps its end.
        Wave Die(Dice dice) =>
            new Wave(0.95f).Add(Cry(dice, 1.45f, 0.55f, 0.5f)).Add(Glide(120, 50, 0.2f), 0.7f, 0.42f).Room(0.15f, 0.6f);

        // The from and to values are factors on the kind's pitch. The start is varied further, so
        // a call usually falls, but a start of 0.9 with an end of 0.95 rises a little.
        float[] Cry(Dice dice, float from, float to, float length) =>
            Throat(
                dice,
                pitch * from * dice.Between(0.9f, 1.15f),
                pitch * to,
                mouth * dice.Between(0.9f, 1.1f),
                length,
                rasp
            );
    }

    /// <summary>
    /// Rises where a death cry falls: from 84 to 199.5 Hz for the zombie. Its 0.9 s of voice sits
    /// in a 1.26 s wave, which leaves 0.36 s for the echo.
    /// </summary>
    static Wave Rage(Dice dice, float pitch, float mouth, float seconds) =>
        new Wave(1.4f * seconds)
            .Add(Throat(dice, 0.8f * pitch, 1.9f * pitch, mouth, seconds, rasp: 0.95f))
            .Room(0.25f, 0.8f);

    /// <summary>The crack of the muzzle, the push of the air, and the echo from the trees.</summary>
    static Wave Shot(Dice dice, float crack, float body, float seconds) =>
        new Wave(2.4f * seconds + 0.25f)
            .Add(Hiss(dice, 6000, 3000, 0.02f), 0.7f)
            .Add(Hiss(dice, crack * dice.Between(0.9f, 1.1f), crack / 7, seconds, narrow: 0.5f))
            .Add(Glide(body * dice.Between(0.94f, 1.06f), body / 3.5f, seconds * 0.7f), 0.7f)
            .Drive(2.6f)
            .Room(0.2f, 0.4f + 2 * seconds);

    /// <summary>
    /// Adds to the wave it is given, which has to last until at + 0.2 to hold both clanks. The
    /// second is higher: 700 then 910 Hz for the shotgun.
    /// </summary>
    static Wave Reload(Wave wave, float at, float hertz) =>
        wave.Add(Clank(hertz, 0.06f), 0.22f, at).Add(Clank(hertz * 1.3f, 0.07f), 0.28f, at + 0.13f);

    /// <summary>
    /// The fifth argument grows with the length, to 0.096 s for a swish of 0.24 s, so that long and
    /// short ones keep the same proportions.
    /// </summary>
    static float[] Swish(Dice dice, float seconds) =>
        Hiss(dice, 350, dice.Between(1400, 1900), seconds, 0.4f * seconds, 2);

    /// <summary>
    /// The pitch is drawn inside the function given to Scatter, not once for the whole group, so
    /// the bubbles can differ.
    /// </summary>
    static float[] Bubbles(Dice dice) => Scatter(dice, 7, 0.25f, () => Glide(dice.Between(250, 600), 1100, 0.05f));

    /// <summary>
    /// Mixes in a wave of its own, then hands out the bare samples so that callers can add the fire
    /// as one voice. The grain count is cut to a whole number: 0.7 s gives 11, and less than 1/16 s
    /// gives none.
    /// </summary>
    static float[] Flames(Dice dice, float seconds) =>
        new Wave(seconds)
            .Add(Hiss(dice, 160, 700, seconds, 0.12f, 0.5f))
            .Add(Gravel(dice, (int)(16 * seconds), 0.8f * seconds), 0.2f)
            .Channels[0];
}
