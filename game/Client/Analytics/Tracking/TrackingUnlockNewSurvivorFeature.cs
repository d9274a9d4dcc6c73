/*
 * Reports newly unlocked survivors. One system watches unlocked entities and logs a single
 * milestone to analytics, while the other sends a tracking event for an AddSurvivorCommand that
 * brings a new survivor.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(RecordUnlockedFourSurvivorOnUnlockSurvivorInfoSystem), typeof(RecordUnlockSurvivorInitializeSystem))]
public sealed partial class TrackingUnlockNewSurvivorFeature : Feature;

sealed class RecordUnlockedFourSurvivorOnUnlockSurvivorInfoSystem(
    MetaContext meta,
    IPlayerSettingsService settings,
    IAnalytics analytics
) : TrackEachFrameSystem<MetaEntity, MetaContext>(meta, MetaMatcher.SurvivorUnlocked)
{
    const string LoggedKey = "UnlockedFourSurvivorLogged";

    readonly IGroup<MetaEntity> unlocked = meta.GetGroup(MetaMatcher.SurvivorUnlocked);

    protected override void Track(MetaEntity entity)
    {
        // The count must be exactly 4; at 3 or 5 nothing is logged. The saved setting keeps the
        // milestone from being logged again when the count is 4 on a later call.
        if (unlocked.count != 4 || settings.Has(LoggedKey, PlayerSettingsValueType.Bool))
            return;

        analytics.RecordUnlockedFourSurvivor();
        settings.Change(LoggedKey, true);
    }
}

sealed class RecordUnlockSurvivorInitializeSystem(CommandContext commands, MetaContext meta, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.AddSurvivorCommand)
{
    protected override void Track(CommandEntity command)
    {
        if (command.AddSurvivorCommand.IsNew)
            tracking.RecordUnlockSurvivor(command.AddSurvivorCommand.SurvivorTemplateId, meta.CountOwnedSurvivors());
    }
}
