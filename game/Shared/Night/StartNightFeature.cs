/*
 * Stores which survivors are assigned for a night, switches from day to night when a
 * StartNightResponseCommand arrives, and charges ammunition for a StartNightCommand.
 * LoadNightSystem decides whether the night can begin at once. If an old night still exists, it
 * keeps the reply and takes the component off the command, so the system that clears survivor
 * spots has nothing to match until the reply returns. Payment hangs on the other command and does
 * not wait for this.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(typeof(SetAvailabilityOfSurvivorForNightSystem))]
public sealed partial class NightPreparationFeature : Feature;

[Children(
    typeof(LoadNightSystem),
    typeof(OnLoadNightRemoveNotAvailableSurvivorFromSpotsSystem),
    typeof(PayForNightSystem)
)]
public sealed partial class StartNightFeature : Feature;

sealed class SetAvailabilityOfSurvivorForNightSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.SetAvailabilityOfSurvivorForNightCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var wish = command.SetAvailabilityOfSurvivorForNightCommand;
        // An unknown survivor only leads to a refusal; no assignment changes.
        if (core.TryGetEntityWithSurvivor(wish.SurvivorId) is { } survivor)
            survivor.IsAssignedForNight = wish.IsAssignedForNight;
        else
            log.Refused(command, $"there is no {wish.SurvivorId}");
    }
}

sealed class LoadNightSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.StartNightResponseCommand),
        ICleanupSystem
{
    /// <summary>
    /// Carries a reply from ExecuteOnEach to Cleanup of the same tick and is null when none waits.
    /// There is room for one: a later reply in that tick replaces an earlier one.
    /// </summary>
    StartNightResponse? postponed;

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.StartNightResponseCommand.value;
        if (core.NightEntity is { } running)
        {
            // The old night is destroyed only in the next tick, with all that belongs to it. The new one has to wait
            // for that.
            running.IsDestroy = true;
            postponed = reply;
            command.RemoveStartNightResponseCommand();
            return;
        }

        core.DayEntity?.IsDestroy = true;
        core.ForgetOutcome();
        core.BeginNight(reply.nightInfo);
        core.ClearBattlefield();
    }

    // All commands of a tick are destroyed at its end. The postponed one is made after that, or it would be lost.
    public void Cleanup()
    {
        if (postponed is not null)
            Commands.CreateEntity().AddStartNightResponseCommand(postponed);
        postponed = null;
    }
}

sealed class OnLoadNightRemoveNotAvailableSurvivorFromSpotsSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.StartNightResponseCommand)
{
    /// <summary>
    /// Survivors who hold a spot but are not available for the night. ChildOf is part of the
    /// matcher because the loop below removes it, and it must be there for that.
    /// </summary>
    readonly IGroup<CoreEntity> bystanders = core.GetGroup(
        CoreMatcher
            .AllOf(CoreMatcher.Survivor, CoreMatcher.StationedInSurvivorSpot, CoreMatcher.ChildOf)
            .NoneOf(CoreMatcher.AvailableForNight)
    );

    protected override void ExecuteOnEach(CommandEntity command)
    {
        foreach (var survivor in bystanders)
        {
            survivor.RemoveStationedInSurvivorSpot();
            survivor.RemoveChildOf();
        }
    }
}

sealed class PayForNightSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ICurrenciesAndResourcesService wallet,
    ILog log
) : CommandSystem(commands, CommandMatcher.StartNightCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var start = command.StartNightCommand;
        // Nothing is charged after a watched ad, or when no ammunition consumption is set.
        if (start.ADWatched || !core.HasAmmoConsumption)
            return;

        var ammo = Costs.Ammo(core.AmmoConsumption.Value);
        // Buying what is missing has to precede TryPay, which then draws the full amount from the
        // topped-up wallet.
        if (start.BuyResources)
            wallet.BuyMissing(meta, ammo);
        wallet.TryPay(ammo, command, log);
    }
}
