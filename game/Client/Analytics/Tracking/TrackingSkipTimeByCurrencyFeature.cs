/*
 * Reports time skipped for currency, with its length and cost, before the skip is carried out.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordSkipTimeByCurrencySystem))]
public sealed partial class TrackingSkipTimeByCurrencyFeature : Feature;

sealed class RecordSkipTimeByCurrencySystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IGameTimeService times,
    ITracking tracking,
    IPlayerEconomyService economy,
    IUtcTimeService utcTimeService
) : TrackCommandSystem(commands, CommandMatcher.SkipTimeCommand)
{
    protected override void Track(CommandEntity command)
    {
        var target = command.SkipTimeCommand.TargetGameTime;
        var now = new GameTime(times.CalculateGameTimeSeconds(core, meta, utcTimeService));
        // The length is measured from the stored game time: from 100 to a target of 400 it is 300
        // seconds. The cost starts from the freshly calculated time instead.
        tracking.RecordSkipTimeByCurrency(
            (target - core.GameTime.Value).seconds,
            times.GetCostsForTimeSkipTo(now, target, meta),
            economy.CreateSnapshot(core)
        );
    }
}
