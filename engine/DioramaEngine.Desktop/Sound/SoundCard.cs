using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>Plays the engine's mix through the system's sound output.</summary>
sealed unsafe class SoundCard : IDisposable
{
    const int SampleRate = 44_100;

    // The mix is static, since the sound library's callback carries no argument of ours.
    static readonly MixingSoundDevice mix = new(SampleRate);

    readonly AudioStream stream;

    SoundCard()
    {
        stream = Raylib.LoadAudioStream(SampleRate, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    public ISoundDevice Device => mix;

    /// <summary>Opens the sound output; null on a machine without one.</summary>
    public static SoundCard? TryOpen()
    {
        // Asked for a card that isn't there, the sound system of Linux fills the terminal with its complaints.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd") && !HasSoundServer())
            return null;

        Raylib.InitAudioDevice();
        return Raylib.IsAudioDeviceReady() ? new() : null;
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    static bool HasSoundServer() =>
        Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
        || Directory.Exists($"{Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")}/pulse");

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames) => mix.Fill(new Span<Vector2>(buffer, (int)frames));
}
