namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A phone: 30 frames a second, never asleep, and a wide screen is halved when memory is short.</summary>
public sealed class MobileDevice : DioramaDevice
{
    const int MinMemoryToAvoidHalfResolution = 1536;
    const int MaxResolutionWidthToAvoidHalfResolution = 2040;

    public MobileDevice()
        : base(30)
    {
        HasHalfResolution =
            Resolution.x > MaxResolutionWidthToAvoidHalfResolution && MemorySize < MinMemoryToAvoidHalfResolution;
        if (HasHalfResolution)
        {
            Resolution /= 2;
            Log.Info($"Device with {MemorySize} MB Ram runs on half resolution now: {Resolution}");
        }
        Screen.KeepAwake = true;
    }
}
