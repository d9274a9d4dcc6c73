/*
 * Tests sound groups, buses, snapshots, looping sounds, playlists and the mixer. The constructor
 * writes a sound sheet and short silent clips into a temporary content folder, then starts a host
 * with a recording device that lists what was played and what still sounds. Frames last 0.25 s and
 * clips one second, so a clip spans four frames and the expected values follow from counting
 * frames. The last test feeds a MixingSoundDevice directly and needs none of this.
 */
using System.Runtime.InteropServices;

namespace DioramaEngine.Tests.Sound;

public sealed class AudioTests : IDisposable
{
    readonly TestFolder content = new();
    readonly RecordingSoundDevice device = new();
    readonly EngineHost host;

    public AudioTests()
    {
        // The content has to be in place before the host at the end of the constructor starts with
        // this folder.
        content.Write(
            "Styles/Sounds.xml",
            """
            <Sounds>
              <Bus name="sound" parameter="soundLevel"/>
              <Bus name="music" parameter="musicLevel"/>
              <Bus name="board" parameter="boardLevel" bus="sound"/>
              <Snapshot name="quiet"><Set parameter="soundLevel" decibels="-20"/></Snapshot>
              <Group name="shot" voices="2"><Clip name="a"/><Clip name="b"/></Group>
              <Group name="crowd" voices="1" gap="0.4"><Clip name="a"/></Group>
              <Group name="fire" loop="true"><Clip name="a"/></Group>
              <Group name="storm" loop="true" bus="board"><Clip name="a"/></Group>
              <Group name="broken"/>
              <Playlist name="day" bus="music"><Clip name="a"/><Clip name="b"/></Playlist>
              <Playlist name="night" bus="music" fade="0.5"><Clip name="c"/></Playlist>
              <Playlist name="broken" bus="music" fade="0.5"/>
            </Sounds>
            """
        );
        foreach (var name in "abc")
            content.Write($"art/sounds/{name}.wav", OneSecondOfSilence());
        // Thirty bytes end in the middle of the format header, so the file starts like a sound but
        // has no samples.
        content.Write("art/sounds/broken.wav", OneSecondOfSilence()[..30]);
        host = new(HostOptions.Headless(step: 0.25f) with { ContentFolder = content.Root, SoundDevice = device });
    }

    /// <summary>
    /// Also fails unless exactly one voice sounds, so each test that reads it checks that as well.
    /// </summary>
    float Volume => Assert.Single(device.Sounding).Mix.Volume;

    [Fact]
    public void VariationsTakeTurnsAndTheOldestVoiceGivesWay()
    {
        for (var i = 0; i < 3; i++)
        {
            Audio.Play("shot");
            host.Step();
        }
        // With two voices, the third call takes the place of the first, and its variation starts
        // again at "a".
        Assert.Equal(["a", "b", "a"], device.Played);
        Assert.Equal(2, device.Sounding.Count);

        host.Run(frames: 4);
        Assert.Empty(device.Sounding);
    }

    [Fact]
    public void ACrowdKeepsItsGapAndLetsACallBeHeardToItsHalf()
    {
        List<int> heard = [];
        for (var frame = 0; frame < 8; frame++)
        {
            if (Audio.Play("crowd") is not null)
                heard.Add(frame);
            host.Step();
        }
        // A call in frame 2 comes after 0.5 s, past the gap of 0.4 s, yet it is refused: the only
        // voice is still held by the one-second clip, which may be replaced only after its half.
        // So calls succeed 0.75 s apart.
        Assert.Equal([0, 3, 6], heard);
    }

    [Fact]
    public void APausedGameFallsSilentAndComesBack()
    {
        Audio.Music.Start("night");
        host.Step();

        foreach (var paused in new[] { true, false })
        {
            EngineApplication.Report(paused, focused: true);
            host.Run(frames: 3);
            // While paused, the voice is still there at volume 0, not stopped, so it can come
            // back.
            Assert.Equal(paused ? 0 : 1, Volume);
        }
    }

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(-20, false, 0.1f)]
    [InlineData(-20, true, 0.01f)]
    [InlineData(-80, true, 0)]
    public void LevelsAndSnapshotsAddUp(float decibels, bool quiet, float volume)
    {
        Audio.Play("fire");
        AudioMixer.Current.SetFloat("soundLevel", decibels);
        // Lowers a bus that "fire" doesn't play on; if it counted, the volumes below would come
        // out at about half.
        AudioMixer.Current.SetFloat("musicLevel", -6);
        // The result tells whether the snapshot exists. An unknown name gives false and changes no
        // level.
        Assert.Equal(quiet, AudioMixer.Current.TransitionTo(quiet ? "quiet" : "unknown", 0.5f));

        // Two seconds, well past the transition of half a second.
        host.Run(frames: 8);

        // Decibels add up and become a factor of 10^(dB/20): -20 gives 0.1, and -20 with the
        // snapshot's -20 gives 0.01.
        Assert.Equal(volume, Volume, 1e-4);
    }

    [Theory]
    [InlineData(0, -20, 0.1f)]
    [InlineData(-20, -20, 0.01f)]
    [InlineData(-80, 0, 0)] // the player has switched the sounds off
    public void ABusListensToTheOneAroundItToo(float outer, float own, float volume)
    {
        // "storm" plays on the board bus, which lies inside the sound bus, so both levels apply:
        // -20 and -20 make -40 dB, or 0.01.
        Audio.Play("storm");
        AudioMixer.Current.SetFloat("soundLevel", outer);
        AudioMixer.Current.SetFloat("boardLevel", own);

        host.Run(frames: 8);

        Assert.Equal(volume, Volume, 1e-4);
    }

    [Fact]
    public void ALoopFollowsItsObjectAndEndsWithIt()
    {
        new SceneObject { Tag = "MainCamera" }.Add<Camera>();
        var fire = new SceneObject().Transform;
        Audio.Follow("fire", fire);

        // Fifteen units to the left of the camera, which makes the loop quieter and pans it to the
        // negative side.
        fire.Position = new(-15, 0, 0);
        host.Run(frames: 3);
        Assert.InRange(Volume, 0.1f, 0.9f);
        Assert.True(device.Sounding.Single().Mix.Pan < 0);

        EngineObject.DestroyNow(fire.SceneObject);
        host.Step();
        Assert.Empty(device.Sounding);
    }

    [Fact]
    public void APlaylistGoesRoundAndFadesIntoTheNext()
    {
        Audio.Music.Start("day");
        host.Run(frames: 14);
        // Starting the playlist that already plays must change nothing; the list of played clips
        // below would show a restart.
        Audio.Music.Start("day");
        Audio.Music.Start("night");
        host.Step();
        // One frame is half of night's fade of 0.5 s, so the old tune is at 0.5 while the new
        // voice is there but still silent.
        Assert.Equal([0.5f, 0], device.Sounding.Select(voice => voice.Mix.Volume).OrderDescending());

        Audio.Music.FadeTo(0.5f, 1);
        host.Run(frames: 12);
        // Three seconds pass over the one-second clip "c", yet it is started once and still
        // sounds, so a playlist of a single clip loops.
        Assert.Equal(["a", "b", "a", "c"], device.Played);
        Assert.Equal(0.5f, Volume);
    }

    [Theory]
    [InlineData("day night day", "a")] // one switch back before the first tune is there
    [InlineData("night night", "c")]
    [InlineData("night stop", "")]
    [InlineData("night quit", "")]
    [InlineData("night stop night", "c")]
    [InlineData("broken", "")]
    public void OnlyTheTuneThatIsWantedLastBegins(string wishes, string heard)
    {
        // No frame runs between the wishes, so each one arrives before the tune of the one before
        // has begun.
        foreach (var wish in wishes.Split(' '))
        {
            if (wish == "quit")
                Audio.StopAll();
            else if (wish == "stop")
                Audio.Music.Stop();
            else
                Audio.Music.Start(wish);
        }
        host.Run(frames: 3);

        Assert.Equal(heard, string.Concat(device.Played));
        Assert.Equal(wishes == "broken" ? 1 : 0, host.Log.Entries.Count);
    }

    [Fact]
    public void ATuneLeavesTheMemoryOnceItHasFadedOut()
    {
        Audio.Music.Start("night");
        host.Step();
        // Holds the clip weakly, so this test itself doesn't keep it in memory.
        var tune = Sounding();

        Audio.Music.Start("day");
        // Two seconds cover the fade, after which nothing may hold the old clip any more.
        host.Run(frames: 8);
        GC.Collect();

        Assert.False(tune.IsAlive);

        // The clip must not stay on this method's stack.
        WeakReference Sounding() => new(device.Sounding.Single().Clip);
    }

    [Theory]
    [InlineData("unknown", "There is no sound 'unknown'.")]
    [InlineData("broken", "The sound 'broken' can't be played: Only plain samples")]
    public void WhatIsMissingIsSilentAndLoggedOnce(string group, string message)
    {
        Assert.Null(Audio.Play(group));
        // Asked twice, because the failure is to be logged just the first time.
        Assert.Null(Audio.Play(group));

        Assert.StartsWith(message, Assert.Single(host.Log.Entries).Message);
    }

    [Fact]
    public void TheMixResamplesPansAndLoops()
    {
        var mix = new MixingSoundDevice(sampleRate: 4);
        var samples = MemoryMarshal.AsBytes<short>([0, 16384]).ToArray();
        mix.Start(1, new(samples, channels: 1, sampleRate: 2), loops: true, 0, new(Volume: 1, Pitch: 1, Pan: 0.5f));
        var frames = new Vector2[5];

        mix.Fill(frames);
        // Samples of 0 and 0.5 at 2 a second are played at 4, so a value halfway is put between
        // them: 0, 0.25, 0.5, then 0.25 on the way back to the start of the loop. The pan of 0.5
        // halves the left side and leaves the right as it is.
        Assert.Equal([new(0, 0), new(0.125f, 0.25f), new(0.25f, 0.5f), new(0.125f, 0.25f), new(0, 0)], frames);

        mix.Stop(1);
        mix.Fill(frames);
        // Only the second buffer after Stop has to be silent. It reuses the same array, so Fill
        // must overwrite old frames and not add to them.
        mix.Fill(frames);
        Assert.Equal(new Vector2[5], frames);
    }

    public void Dispose()
    {
        // The host goes first, as it works with the folder that is deleted next.
        host.Dispose();
        content.Dispose();
    }

    /// <summary>
    /// A WAV file with one channel of 16 bits at 100 samples a second. That makes 200 bytes a
    /// second, so the 200 data bytes last exactly one. The size after RIFF is left at 0, which the
    /// loader has to accept.
    /// </summary>
    static byte[] OneSecondOfSilence() =>
        [
            .. "RIFF\0\0\0\0WAVEfmt "u8,
            16,
            0,
            0,
            0,
            1,
            0,
            1,
            0,
            100,
            0,
            0,
            0,
            200,
            0,
            0,
            0,
            2,
            0,
            16,
            0,
            .. "data"u8,
            200,
            0,
            0,
            0,
            .. new byte[200],
        ];
}
