/*
 * Draws a row that lowers or raises the device's DPI by 1 or 10, cutting the current DPI to a
 * whole number before the step is added.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DPICheat() : ClientCheatRow("DPI Resolution")
{
    static IDevice Device => Singletons.InitializationContext!.device;

    public override void RenderCheat()
    {
        Step(-10);
        Step(-1);
        Gui.Label($"CurrentDPI: {Device.DPI}");
        Step(1);
        Step(10);
    }

    static void Step(int step) =>
        Button($"DPI {(step < 0 ? '-' : '+')} {Math.Abs(step)}", () => Device.SetDPI((int)Device.DPI + step));
}
