/*
 * Limits the resolution at start-up through a feature with one system, which sets the device's DPI
 * once.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Runs once, before every other step of the start-up.</summary>
[Unlisted("The start-up makes it, before the client's tree.")]
public sealed class GlobalApplicationFeatures : Feature
{
    public GlobalApplicationFeatures(IDevice device, int maxDPI) => Add(new SetInitialResolutionSystem(device, maxDPI));
}

public sealed class SetInitialResolutionSystem(IDevice device, int maxDPI) : IInitializeSystem
{
    public void Initialize()
    {
        // The limit only lowers: with a maxDPI of 300, a device at 260 stays as it is and one at
        // 420 gets 300.
        if (device.StartDPI <= maxDPI)
            return;

        Log.Info($"Set resolution with MaxDPI: {maxDPI}");
        device.SetDPI(maxDPI);
    }
}
