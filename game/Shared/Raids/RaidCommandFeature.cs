/*
 * Turns the player's raid commands into changes on the single raid entity. A search is paid for
 * and stops the running preparation, and a found match then fills the raid with the opponent's
 * units, rewards and deadlines. Starting, deploying and ending go through OpenRaidCommandSystem,
 * which refuses them when no raid is open. Closing marks the entity for destruction. The
 * consequences, such as clocks, loot and stars, are left to systems that react to the raid's
 * components.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(MatchmakingCommandSystem),
    typeof(PrepareRaidCommandSystem),
    typeof(StartRaidCommandSystem),
    typeof(SpawnRaidUnitCommandSystem),
    typeof(ManuallyEndRaidCommandSystem),
    typeof(DestroyRaidCommandSystem)
)]
public sealed partial class RaidCommandFeature : Feature;

sealed class MatchmakingCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.FindMatchCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var search = command.FindMatchCommand;
        var price = wallet.GetCorrespondingRaidMatchCosts(meta, core, search.Reroll, buyResources: false);
        // Must come before the payment, which would otherwise fail for the very resources the
        // player wants to buy.
        if (search.BuyResources)
            wallet.BuyMissing(meta, price);
        // Payment stands first in the condition on purpose: a search costs its price even when
        // there is no raid yet. Removing PrepareRaid stops the countdown against the present
        // opponent while the search goes on.
        if (wallet.TryPay(price, command, log) && core.RaidEntity is { HasPrepareRaid: true } raid)
            raid.RemovePrepareRaid();
    }
}

/// <summary>A new opponent takes over the raid of the one before.</summary>
sealed class PrepareRaidCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUtcTimeService clock,
    IUnitFactory units
) : CommandSystem(commands, CommandMatcher.PrepareRaidCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var match = command.PrepareRaidCommand;
        var raid = core.RaidEntity ?? core.CreateEntity();
        // Kinds with nothing available get no entity, so they cannot be offered for deployment.
        foreach (var (kind, trained) in match.trainedUnits.Where(each => each.Value.availableCount > 0))
            units.CreateSpawnableUnit(
                meta,
                new()
                {
                    UnitToSpawn = trained.unitTemplateId,
                    SubUnitType = kind,
                    AvailableCount = trained.availableCount,
                },
                raid.id
            );

        // Replace works for a fresh raid as well as for one that still holds the last opponent's
        // values, where adding a component a second time would fail.
        raid.ReplaceTotalRaidUnits(match.trainedUnits.Count);
        raid.ReplaceRaid(match.isShadowVillage);
        // Stored as a point in time: at second 1000 with 30 seconds to prepare, it is 1030. The
        // seconds left are worked out from it later.
        raid.ReplacePrepareRaid(clock.NowInSeconds + match.preparationDurationSeconds);
        // Without this, the countdown would show the last raid's seconds, or none, until the next second begins.
        raid.ReplaceRemainingRaidPreparationSeconds(match.preparationDurationSeconds);
        raid.ReplaceRaidAvailableRaidResourcesForBuildings(match.raidReward.buildingsAndResources);
        raid.ReplaceTotalRaidResources(match.raidReward.maxReward);
        // Starts equal to the total, so that the loot collected, total minus remaining, begins at
        // zero.
        raid.ReplaceRemainingTotalRaidResources(match.raidReward.maxReward);
        // The start value stays fixed during the raid as the base for adding loot, while the
        // current value below rises with it.
        raid.ReplaceAttackingPlayerStartResources(match.attackingPlayerResources);
        raid.ReplaceAttackingPlayerCurrentResources(match.attackingPlayerResources);
        raid.ReplaceAttackingPlayerStorage(match.attackingPlayerStorage);
        raid.ReplaceRaidTrophiesRating(match.trophiesRating);
        raid.ReplaceRaidUnitModifier(match.unitModifiers);
        Commands
            .CreateEntity()
            .AddRequestVillageResponseCommand(
                new()
                {
                    type = VillageType.Current,
                    village = match.village,
                    strangerSurvivorConfigs = match.strangerSurvivorConfigs,
                }
            );
    }
}

/// <summary>Works on a command for as long as there is a raid that hasn't ended.</summary>
abstract class OpenRaidCommandSystem(
    CommandContext commands,
    IMatcher<CommandEntity> trigger,
    CoreContext core,
    ILog log
) : CommandSystem(commands, trigger)
{
    protected CoreContext Core => core;

    /// <summary>
    /// Gets a raid without RaidEnd. It may still be in preparation, because StartRaidCommandSystem
    /// needs such a raid too.
    /// </summary>
    protected abstract void Apply(CommandEntity command, CoreEntity raid);

    /// <summary>
    /// Sealed, so that a derived system cannot skip the check.
    /// </summary>
    protected sealed override void ExecuteOnEach(CommandEntity command)
    {
        if (core.RaidEntity is { HasRaidEnd: false } raid)
            Apply(command, raid);
        else
            log.Refused(command, "no raid is going on");
    }
}

sealed class StartRaidCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IUtcTimeService clock,
    ILog log
) : OpenRaidCommandSystem(commands, CommandMatcher.StartPendingRaidCommand, core, log)
{
    protected override void Apply(CommandEntity command, CoreEntity raid)
    {
        // A repeated start is ignored, so it cannot push the end of the raid back.
        if (raid.HasRaidStarted)
            return;

        // With a duration of 180 seconds, a raid started at second 1000 ends at 1180. The tick is
        // kept beside it because it is a different clock.
        raid.AddRaidStarted(clock.NowInSeconds + meta.Balance.GetRaid().raidDurationSeconds, Core.Tick.CurrentTick);
        Commands.CreateEntity().AddAutoDefendCommand(true);
    }
}

sealed class SpawnRaidUnitCommandSystem(CommandContext commands, CoreContext core, ILog log)
    : OpenRaidCommandSystem(commands, CommandMatcher.SpawnRaidUnitCommand, core, log)
{
    protected override void Apply(CommandEntity command, CoreEntity raid) =>
        Core.CreateEntity().AddSpawn(command.SpawnRaidUnitCommand.SpawnInfo);
}

sealed class ManuallyEndRaidCommandSystem(CommandContext commands, CoreContext core, ILog log)
    : OpenRaidCommandSystem(commands, CommandMatcher.EndRaidCommand, core, log)
{
    protected override void Apply(CommandEntity command, CoreEntity raid) => raid.EndRaid();
}

/// <summary>
/// Not an OpenRaidCommandSystem, since a raid is normally closed after its end, when that check
/// would refuse the command.
/// </summary>
sealed class DestroyRaidCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.CloseRaidCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) => core.RaidEntity?.IsDestroy = true;
}
