using Tessel;
using Wrenfield.Dunmarrow.DMShared.Core;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        SetAvailabilityOfSurvivorForNightSystem
        """
)]
public sealed partial class NightPreparationFeature : Feature;

[Children(
    """
        LoadNightSystem
        OnLoadNightRemoveNotAvailableSurvivorFromSpotsSystem
        PayForNightSystem
        """
)]
public sealed partial class StartNightFeature : Feature;

[Children(
    """
        CreateWavesForNightSystem
        SetNightFirstSpawnOnStartNightSpawnSystem
        RecordNightStartTicksOnStartNightSpawnSystem
        """
)]
public sealed partial class StartNightSpawnFeature : Feature;

[Children(
    """
        NextWaveSystem
        """
)]
public sealed partial class NextWaveFeature : Feature;

[Children(
    """
        ToggleAutoDefendCommandSystem
        """
)]
public sealed partial class AutoDefendFeature : Feature;

[Children(
    """
        CollectLootDropSystem
        """
)]
public sealed partial class LootDropFeature : Feature;

sealed class SetAvailabilityOfSurvivorForNightSystem(CommandContext commands, CoreContext core, ILog log)
    : CommandSystem(commands, CommandMatcher.SetAvailabilityOfSurvivorForNightCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var wish = command.SetAvailabilityOfSurvivorForNightCommand;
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
    StartNightResponse? postponed;

    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reply = command.StartNightResponseCommand.value;
        if (core.NightEntity is { } running)
        {
            // The old night is destroyed in the next tick, with all that hangs on it.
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

    // Made any earlier, the command would be destroyed with those of this tick.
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
        if (start.ADWatched || !core.HasAmmoConsumption)
            return;

        var ammo = Costs.Ammo(core.AmmoConsumption.Value);
        wallet.TryPay(start.BuyResources ? wallet.GetBuyResourcesCosts(meta, ammo) : ammo, command, log);
    }
}

sealed class CreateWavesForNightSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    INightWavesFactory waves,
    ILootDropService loot,
    IStoryService story,
    ILog log
) : CommandSystem(commands, CommandMatcher.StartNightSpawnCommand)
{
    readonly IGroup<CoreEntity> made = core.GetGroup(CoreMatcher.DelayedWaveSpawn);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (core is not { HasNight: true, HasDefeat: false, IsNightSpawningStart: false } || made.count > 0)
        {
            log.Refused(command, "no night waits for its waves");
            command.IsStartNightSpawnCommand = false;
            return;
        }

        var (id, difficulty) = (core.Night.ID, core.Night.DifficultyIndex);
        var streak = core.PlayerIdEntity is { HasPlayerLongestStreak: true } player
            ? player.PlayerLongestStreak.Day
            : 0;
        var night = meta.Balance.TryGetNight(id);
        var isFirstTime = story.IsFirstTimeRewardAvailable(meta, core, night, new(id.value), difficulty, streak);
        waves.CreateNightWaves(core, meta, id, difficulty, isFirstTime, loot);
    }
}

sealed class SetNightFirstSpawnOnStartNightSpawnSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.StartNightSpawnCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) => core.NightEntity!.IsNightSpawningStart = true;
}

sealed class RecordNightStartTicksOnStartNightSpawnSystem(
    CommandContext commands,
    CoreContext core,
    IStatisticsService statistics
) : CommandSystem(commands, CommandMatcher.StartNightSpawnCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        statistics.RecordStartNightTick(core.Tick.CurrentTick);
}

/// <summary>Calls the next wave now. When all of them wait for one on the field, they stop waiting.</summary>
sealed class NextWaveSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.NextWaveCommand)
{
    readonly IGroup<CoreEntity> countingDown = core.GetGroup(Waves.CountingDown);
    readonly IGroup<CoreEntity> onTheField = core.GetGroup(CoreMatcher.WaveSpawn);

    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (countingDown.count > 0)
        {
            var ticks = countingDown.First().DelayedWaveSpawn.SpawnDelay;
            foreach (var wave in countingDown)
                Waves.Hasten(wave, ticks);
            return;
        }

        foreach (var wave in onTheField)
        foreach (var follower in core.GetEntitiesWithDependencyOnWave(wave.id))
            follower.RemoveDependencyOnWave();
    }
}

sealed class ToggleAutoDefendCommandSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.AutoDefendCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        core.ReplaceAutoDefend(command.AutoDefendCommand.SetActive);
}

sealed class CollectLootDropSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ILootDropService loot,
    ILog log
) : CommandSystem(commands, CommandMatcher.CollectLootDropCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (core.TryGetEntityWithId(command.CollectLootDropCommand.EntityId) is { IsCollectable: true } drop)
            loot.Collect(core, drop, meta.Balance);
        else
            log.Refused(command, "there is no such loot to pick up");
    }
}
