/*
 * Reports what happens to the player and the survivors: level rewards, level-ups, unlocks,
 * replacements, weapon upgrades and rushed recoveries. Most systems take a command, look up the
 * entity it names and report only if that entity has the components needed. A survivor's level-up
 * is different: its price was stored in the UI context by TrackLevelUpSurvivorSystem when the
 * player asked for it, and is collected here when the response arrives.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        RecordPlayerLevelRewardSystem
        """
)]
public sealed partial class TrackingPlayerLevelRewardFeature : Feature;

sealed class RecordPlayerLevelRewardSystem(
    CommandContext commands,
    ITracking tracking,
    IRewardLootService rewardLootService
) : TrackCommandSystem(commands, CommandMatcher.ClaimPlayerLevelRewardResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var reply = command.ClaimPlayerLevelRewardResponseCommand.value;
        tracking.RecordPlayerLevelReward(rewardLootService, reply.level, reply.LootsDeprecated);
    }
}

[Children(
    """
        RecordPlayerLevelSystem
        """
)]
public sealed partial class TrackingPlayerLevelFeature : Feature;

sealed class RecordPlayerLevelSystem(
    CommandContext commands,
    CoreContext core,
    ITracking tracking,
    IPlayerEconomyService economy
) : TrackCommandSystem(commands, CommandMatcher.PlayerLevelUpCommand)
{
    /// <summary>
    /// The level comes from the command, while the economy snapshot is taken from the core context
    /// at the time of the report.
    /// </summary>
    protected override void Track(CommandEntity command) =>
        tracking.RecordPlayerLevelUp(command.PlayerLevelUpCommand.NextLevel, economy.CreateSnapshot(core));
}

[Children(
    """
        RecordUnlockedFourSurvivorOnUnlockSurvivorInfoSystem
        RecordUnlockSurvivorInitializeSystem
        """
)]
public sealed partial class TrackingUnlockNewSurvivorFeature : Feature;

/// <summary>
/// Watches the unlocked survivors and reports once when there are four, with a flag in the player
/// settings as the memory across sessions.
/// </summary>
sealed class RecordUnlockedFourSurvivorOnUnlockSurvivorInfoSystem(
    MetaContext meta,
    IPlayerSettingsService settings,
    IAnalytics analytics
) : TrackEachFrameSystem<MetaEntity, MetaContext>(meta, MetaMatcher.SurvivorUnlocked)
{
    const string LoggedKey = "UnlockedFourSurvivorLogged";

    /// <summary>
    /// The whole group is needed for its count, since Track is handed just one entity at a time.
    /// </summary>
    readonly IGroup<MetaEntity> unlocked = meta.GetGroup(MetaMatcher.SurvivorUnlocked);

    protected override void Track(MetaEntity entity)
    {
        // The count has to be exactly 4 when this runs. If two unlocks take it from 3 to 5 before
        // then, nothing is reported.
        if (unlocked.count != 4 || settings.Has(LoggedKey, PlayerSettingsValueType.Bool))
            return;

        analytics.RecordUnlockedFourSurvivor();
        // Several entities can be tracked while the count is 4; setting the flag at once keeps the
        // second from reporting again.
        settings.Change(LoggedKey, true);
    }
}

sealed class RecordUnlockSurvivorInitializeSystem(CommandContext commands, MetaContext meta, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.AddSurvivorCommand)
{
    protected override void Track(CommandEntity command)
    {
        // A survivor added without IsNew isn't an unlock and is skipped.
        if (command.AddSurvivorCommand.IsNew)
            tracking.RecordUnlockSurvivor(command.AddSurvivorCommand.SurvivorTemplateId, meta.CountOwnedSurvivors());
    }
}

/// <summary>
/// Reports who takes another survivor's place. <see cref="TrackingFeature"/> leaves it out, so the service hears of it
/// only where somebody adds this feature.
/// </summary>
public sealed class TrackingReplaceSurvivorFeature : Feature
{
    public TrackingReplaceSurvivorFeature(
        CommandContext commands,
        MetaContext meta,
        UIContext ui,
        ITracking tracking,
        ISurvivorReplaceService replacement
    ) => Add(new RecordReplaceSurvivorInitializeSystem(commands, meta, ui, tracking, replacement));
}

sealed class RecordReplaceSurvivorInitializeSystem(
    CommandContext commands,
    MetaContext meta,
    UIContext ui,
    ITracking tracking,
    ISurvivorReplaceService replacement
) : TrackCommandSystem(commands, CommandMatcher.ReplaceSurvivorCommand)
{
    protected override void Track(CommandEntity command)
    {
        // Both values are read once before the loop, so all changes in one command are reported
        // with the same slot flag and the same number of owned survivors.
        var (isAddition, owned) = (replacement.HaveSurvivorOnlyBeenAdded(ui, meta), meta.CountOwnedSurvivors());
        foreach (var change in command.ReplaceSurvivorCommand.Survivor)
            tracking.RecordReplaceSurvivor(change.templateId, emptySlot: isAddition, owned);
    }
}

static class OwnedSurvivors
{
    /// <summary>
    /// An entity counts as owned only with both components, so a survivor that has a template but
    /// is still locked is left out.
    /// </summary>
    public static int CountOwnedSurvivors(this MetaContext meta) =>
        meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked)).count;
}

[Children(
    """
        RecordSurvivorLevelInitializeSystem
        """
)]
public sealed partial class TrackingSurvivorLevelFeature : Feature;

sealed class RecordSurvivorLevelInitializeSystem(
    CommandContext commands,
    MetaContext meta,
    UIContext ui,
    ITracking tracking
) : TrackCommandSystem(commands, CommandMatcher.LevelUpSurvivorResponseCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.LevelUpSurvivorResponseCommand.value.survivorTemplateId;
        // Two things must be there: the survivor with a level, and the record kept under the same
        // template id when the request was made. Without that record the price is unknown, so
        // nothing is reported.
        if (
            meta.TryGetEntityWithSurvivorTemplate(id) is not { HasLevel: true } survivor
            || ui.TryGetEntityWithLevelUpSurvivorTracking(id) is not { } pending
        )
            return;

        // The record serves one response and is marked for removal here. The mark leaves its
        // component in place, so the args and costs can still be read on the next line.
        pending.IsDestroy = true;
        var (args, costs) = (pending.LevelUpSurvivorTracking.Args, pending.LevelUpSurvivorTracking.Costs);
        // A rush has its own event, which doesn't carry the flag for bought resources.
        if (args.isRushLevelUpSurvivor)
            tracking.RecordRushSurvivorLevelUp(id, survivor.Level.Value, costs);
        else
            tracking.RecordSurvivorLevelUp(id, survivor.Level.Value, args.buyResources, costs);
    }
}

[Children(
    """
        RecordUpgradeWeaponInitializeSystem
        """
)]
public sealed partial class TrackingUpgradeWeaponFeature : Feature;

sealed class RecordUpgradeWeaponInitializeSystem(CommandContext commands, MetaContext meta, ITracking tracking)
    : TrackCommandSystem(commands, CommandMatcher.UpgradeWeaponCommand)
{
    protected override void Track(CommandEntity command)
    {
        // The entity must be a weapon with a level and a price for the upgrade; otherwise the
        // command is ignored.
        if (
            meta.TryGetEntityWithId(command.UpgradeWeaponCommand.EntityId) is
            { HasWeaponTemplate: true, HasLevel: true, HasWeaponUpgradeCosts: true } weapon
        )
            tracking.RecordWeaponUpgrade(
                weapon.WeaponTemplate.Value,
                weapon.Level.Value + 1,
                weapon.WeaponUpgradeCosts.Costs
            );
    }
}

[Children(
    """
        RecordRushRecoverSurvivorInitializeSystem
        """
)]
public sealed partial class TrackingRecoverSurvivorFeature : Feature;

sealed class RecordRushRecoverSurvivorInitializeSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ITracking tracking,
    ICurrenciesAndResourcesService wallet
) : TrackCommandSystem(commands, CommandMatcher.RushRecoverSurvivorCommand)
{
    protected override void Track(CommandEntity command)
    {
        var id = command.RushRecoverSurvivorCommand.SurvivorTemplateId;
        // Only a survivor who is still recovering can be rushed. One without recovery times, or
        // whose recovery is ready, gives no report.
        if (
            meta.TryGetEntityWithSurvivorTemplate(id)
            is not { HasRecoveryGameTimes: true, IsRecoveryReady: false } survivor
        )
            return;

        // One reading of the clock serves both the event's time and the price, which depends on
        // the end of the recovery and the current time.
        var now = core.GameTime.Value;
        tracking.RecordRushRecoverSurvivor(
            id,
            now,
            wallet.GetRequiredCostForRushRecoverSurvivor(survivor.RecoveryGameTimes.EndRecoveryGameTime, now, meta)
        );
    }
}
