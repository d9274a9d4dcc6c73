namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the game makes a player read costs him no time of the day.</summary>
public sealed class StopDayWhileReadingSystem(
    CoreContext core,
    CommandContext commands,
    MenuTurns turns,
    IUtcTimeService clock
) : IExecuteSystem
{
    bool stands;

    public void Execute()
    {
        var isReading =
            core is { IsDay: true, VillageEntity: { IsStrangerVillage: false, IsVillageNeedsRepair: false } }
            && turns.IsAnythingToRead;
        if (isReading == stands)
            return;

        stands = isReading;
        commands.CreateEntity().AddDayClockCommand(stands, (int)clock.NowInSeconds);
    }
}
