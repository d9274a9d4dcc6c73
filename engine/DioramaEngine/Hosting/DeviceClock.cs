using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>
/// The computer's clock. Its timestamps count on while the computer sleeps, and don't move when somebody sets the date.
/// Those of <see cref="TimeProvider.System"/> stand still in sleep on Linux and macOS.
/// </summary>
sealed class DeviceClock : TimeProvider
{
    const int LinuxBootTime = 7;
    const int MacMonotonicRaw = 4;
    const long NanosecondsPerSecond = 1_000_000_000;

    readonly int clock;

    DeviceClock(int clock) => this.clock = clock;

    public static TimeProvider Instance { get; } =
        OperatingSystem.IsLinux() ? new DeviceClock(LinuxBootTime)
        : OperatingSystem.IsMacOS() ? new DeviceClock(MacMonotonicRaw)
        : System;

    public override long TimestampFrequency => NanosecondsPerSecond;

    public override long GetTimestamp()
    {
        if (ReadClock(clock, out var time) != 0)
            throw new InvalidOperationException($"The system has no clock {clock}.");
        return time.Seconds * NanosecondsPerSecond + time.Nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int ReadClock(int clock, out SystemTime time);

    struct SystemTime
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
