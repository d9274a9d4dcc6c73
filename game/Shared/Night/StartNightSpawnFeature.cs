/*
 * Makes the waves of a loaded night and starts its spawning when a StartNightSpawnCommand arrives.
 * CreateWavesForNightSystem runs first and checks the state; to refuse, it clears the command flag
 * that the two later systems also match on. They then mark the night as spawning and record the
 * tick, which StatisticsService later uses as the start of the night when it works out the
 * auto-play share.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(CreateWavesForNightSystem),
    typeof(SetNightFirstSpawnOnStartNightSpawnSystem),
    typeof(RecordNightStartTicksOnStartNightSpawnSystem)
)]
public sealed partial class StartNightSpawnFeature : Feature;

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
    /// <summary>
    /// Waves that are made but still waiting. If there are some, a second command is refused, so a
    /// night does not get its waves twice.
    /// </summary>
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
        // Without a player entity, or without a recorded streak, the streak counts as 0.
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
    /// <summary>
    /// The night entity can be relied on here, because the system before refuses the command when
    /// there is no night.
    /// </summary>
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
