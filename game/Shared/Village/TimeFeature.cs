namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(StopDaySystem), typeof(UpdateTimeSystem), typeof(SetEveningSystem))]
public sealed partial class TimeFeature : Feature;

/// <summary>
/// The server does the same with the same seconds, so both clocks show the same hour afterwards. This comes before the
/// hour is read: while Mara talks, no tick runs, and the first one after her would otherwise find the day over.
/// </summary>
sealed class StopDaySystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.DayClockCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var (stands, second) = (command.DayClockCommand.Stands, command.DayClockCommand.UtcSeconds);
        if (
            core.VillageEntity is not { HasDayStartUtcSeconds: true } village
            || stands == village.HasDayStoppedUtcSeconds
        )
            return;

        if (stands)
        {
            village.AddDayStoppedUtcSeconds(second);
            return;
        }
        core.ReplaceDayStartUtcSeconds(
            village,
            DayClockRules.DayStartAfterStop(
                village.DayStartUtcSeconds.Value,
                village.DayStoppedUtcSeconds.Value,
                second
            )
        );
        village.RemoveDayStoppedUtcSeconds();
    }
}

public sealed class UpdateTimeSystem(
    CoreContext core,
    MetaContext meta,
    IUtcTimeService clock,
    IGameTimeService gameTime
) : TickContextSystem(core)
{
    protected override void Execute(CoreEntity tickEntity)
    {
        if (coreContext is not { IsDay: true, HasDate: true, HasVillage: true, IsFreezeTime: false })
            return;

        var now = new GameTime { seconds = gameTime.CalculateGameTimeSeconds(coreContext, meta, clock) };
        if (!coreContext.HasGameTime || coreContext.GameTime.Value != now)
            coreContext.ReplaceGameTime(now);
    }
}

/// <summary>Once it is evening it stays so until the day ends, even if game time falls again.</summary>
public sealed class SetEveningSystem(Contexts contexts) : MultiContextReactiveSystem<Contexts>(contexts)
{
    protected override ICollector[] GetTriggers(Contexts contexts) =>
        [
            contexts.core.CreateCollector(
                CoreMatcher.GameTime.Added(),
                CoreMatcher.Day.AddedOrRemoved(),
                CoreMatcher.Village.AddedOrRemoved(),
                CoreMatcher.FreezeTime.Removed()
            ),
        ];

    protected override void ExecuteOnce()
    {
        var core = contexts.core;
        if (core.IsFreezeTime || core.VillageEntity is not { } village)
            return;

        if (!core.IsDay || !core.HasGameTime)
            core.TryUnsetEvening();
        else if (village.HasMaxGameTime && core.GameTime.Value.seconds >= village.MaxGameTime.Value.seconds)
            core.ReplaceEvening(village);
    }
}
