namespace Wrenfield.Dunmarrow.Diorama;

public static class NightPhase
{
    /// <summary>
    /// Whether enemies come, and neither side has won yet. Only then can the night be paused and gear be thrown: before
    /// and after, no display shows a pause, and the buttons there would wait for a tick in vain.
    /// </summary>
    public static bool IsFightOn(this CoreContext core) =>
        core is { HasNight: true, IsNightSpawningStart: true, HasWin: false, HasDefeat: false };
}
