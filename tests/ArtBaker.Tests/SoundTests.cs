/*
 * Makes all sounds of the game once and checks the waves: loudness, peak, silent ends, smooth
 * loops and equal length of the music. Three more tests need no made sounds: they hold the
 * loudness meter against known tones, the names in Sounds.xml against the sounds that exist, and
 * the WAV writer against exact bytes.
 */
using System.Xml.Linq;
using Wrenfield.Dunmarrow.ArtBaker.Sounds;

namespace Wrenfield.Dunmarrow.ArtBaker.Tests;

public sealed class SoundTests
{
    /// <summary>
    /// Static, so the costly making happens once for all tests here. AsParallel doesn't keep the
    /// order, which is why each wave stays paired with its sound.
    /// </summary>
    static readonly (Sound Sound, Wave Wave)[] made =
    [
        .. Sound.All.AsParallel().Select(sound => (sound, sound.Make())),
    ];

    /// <summary>
    /// A full sine has a mean square of one half, and 10 * log10(0.5) is -3.01. The other rows show
    /// the weighting by frequency: 100 Hz counts for less, 10000 Hz for more.
    /// </summary>
    [Theory]
    [InlineData(997, -3.01f)] // the reference tone of the standard
    [InlineData(100, -4.85f)]
    [InlineData(10000, 0.34f)]
    public void WeighsTonesAsTheStandardDoes(float hertz, float lufs)
    {
        Wave tone = new Wave(1, loops: true).Add(Voices.Fill(1, (time, _) => MathF.Sin(MathF.Tau * hertz * time)));

        Assert.Equal(lufs, Loudness.Of(tone), 0.1f);
    }

    [Fact]
    public void EverySoundHasItsLoudnessAndNoneClips() => Assert.All(made, item =>
        {
            Assert.Equal(item.Sound.Lufs, Loudness.Of(item.Wave), 0.5f);
            // The lower bound catches a sound that came out silent.
            Assert.InRange(item.Wave.Peak, 0.01f, Loudness.Ceiling);
        });

    [Fact]
    public void SingleSoundsBeginAndEndInSilence() =>
        Assert.All(made.Where(item => !item.Wave.Loops), item =>
            Assert.Equal(0, MathF.Abs(item.Wave.Channels[0][0]) + MathF.Abs(item.Wave.Channels[0][^1]), 0.0001f)
        );

    [Fact]
    public void LoopsHaveNeitherAJumpNorAGapAtTheirSeam() => Assert.All(made.Where(item => item.Wave.Loops), item =>
        {
            // At 44100 samples a second this is about 45 milliseconds on either side of the seam.
            const int near = 2000;
            foreach (float[] channel in item.Wave.Channels)
            {
                float[] before = channel[^near..],
                    after = channel[..near];
                // The step from the last sample back to the first may be no larger than the
                // largest step the wave takes nearby anyway, so noisy sounds are allowed more than
                // soft ones.
                Assert.InRange(MathF.Abs(after[0] - before[^1]), 0, MathF.Max(LargestStep(before), LargestStep(after)));
                // A fade at either end would be heard as a gap on each round, so both sides must
                // keep over 15% of the channel's mean level.
                Assert.All([before, after], side => Assert.True(Level(side) > 0.15f * Level(channel)));
            }
        });

    /// <summary>
    /// Leaves one piece for each length, so Single holds only if all pieces are equally long.
    /// </summary>
    [Fact]
    public void TheMusicRunsInStep() =>
        Assert.Single(made.Where(item => item.Sound.Name.StartsWith("music_")).DistinctBy(item => item.Wave.Length));

    [Fact]
    public void TheGroupsOfTheGamePlayExactlyTheSoundsThatAreMade()
    {
        XElement groups = XElement.Load(Path.Combine(AppContext.BaseDirectory, "Sounds.xml"));

        IEnumerable<string> played = groups
            .Descendants()
            .Where(element => element.Name != "Bus" && !element.HasElements)
            .Select(element => (string)element.Attribute("name")!);
        // Sorted lists are compared, not sets, so a sound that is played by two entries fails as
        // well as a missing one.
        Assert.Equal(Sound.All.Select(sound => sound.Name).Order(), played.Order());
    }

    [Fact]
    public void WritesSixteenBitWav()
    {
        // Two samples in two channels of 16 bits make 8 bytes of data. Panned fully left, 1
        // becomes FF7F (32767) and -0.5 becomes 00C0 (-16384), each followed by a zero for the
        // right channel.
        Wave wave = new Wave(2f / Wave.Rate, channels: 2).Add([1, -0.5f], pan: -1);

        Assert.Equal(
            "524946462C00000057415645"
                + "666D7420100000000100020044AC000010B1020004001000"
                + "6461746108000000FF7F000000C00000",
            Convert.ToHexString(wave.ToWav())
        );
    }

    static float LargestStep(float[] samples) => samples.Zip(samples[1..], (a, b) => MathF.Abs(a - b)).Max();

    static float Level(float[] samples) => samples.Average(MathF.Abs);
}
