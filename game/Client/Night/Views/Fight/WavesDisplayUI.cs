/*
 * Keeps the wave display of a night up to date from three sources. Spawn entities raise the wave
 * count through a sync list, the night's start resets that count, and the delays of waiting waves
 * are read in each frame for the countdown. ShowWave is where the count reaches the number, the
 * progress bar and the marks. The win fills the bar, and the response to the finished night sets
 * the flags for the rewards.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How many waves have come, how many the night has, and when the next one is due.</summary>
public sealed class WavesDisplayUI
    : UIListenerBaseBehaviour,
        IWaveSpawnEventListener,
        IWinContextStateListener,
        IStartDayInfoContextStateListener
{
    public StateGraphFSM? stateGraphFSMInitialize;
    public StateGraphFSM? stateGraphFSMUpdate;
    public IntViews currentWaveViews = new();
    public IntViews totalWaveViews = new();
    public FloatViews progressViews = new();
    public TriggerViews waveSpawnedViews = new();
    public BoolViews isWaveToComeViews = new();
    public BoolViews isCountingDownViews = new();
    public IntViews nextWaveInSecondsViews = new();
    public BoolViews HasFinishNightResponse = new();
    public BoolViews HasRewardLoots = new();
    public TriggerViews winViews = new();

    /// <summary>Gets one mark for each wave, whose root has a flag view for whether that wave has come.</summary>
    public Transform? marks;
    public Template? mark;

    readonly PooledValueItems<bool> shownMarks = new();
    SimpleSyncList<CoreEntityId, int>? spawnedWaves;
    IGroup<CoreEntity>? waiting;
    NightId nightId;

    public void WaveSpawnAddedOrRemoved(ICollection<CoreEntityId> entityIds) => spawnedWaves?.Sync(entityIds);

    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType)
    {
        progressViews.Value = 1;
        winViews.Trigger();
    }

    /// <summary>
    /// Nothing is reset here, so the bar stays full until ShowWave next sets it.
    /// </summary>
    public void WinRemoved() { }

    public void StartDayInfoChanged(FinishNightResponse newValue)
    {
        // A missing list and an empty one both count as no loot.
        HasRewardLoots.Value = newValue.rewardLoots is { Length: > 0 };
        HasFinishNightResponse.Value = true;
    }

    public void StartDayInfoRemoved() => Views.Clear(HasRewardLoots, HasFinishNightResponse);

    public override void CleanUp()
    {
        StartDayInfoRemoved();
        winViews.Clear();
        shownMarks.Clear();
        (spawnedWaves, nightId) = (null, default);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        waiting = Core.GetGroup(CoreMatcher.DelayedWaveSpawn);
        // The sync list must exist before the listeners are added, since WaveSpawnAddedOrRemoved
        // drops its ids while the list is null.
        StartCounting();
        listener.AddNightContextStateListener(new NightWatch(NightChanged));
        listener.AddWaveSpawnEventListener(this);
        listener.AddWinContextStateListener(this);
        listener.AddStartDayInfoContextStateListener(this);
    }

    // The delays of the waves count down in every tick without telling anybody, so they are read in each frame.
    protected override void OnUpdate()
    {
        if (waiting is null || Core is not { HasNight: true, HasDefeat: false })
            return;

        // The largest int stands for "nothing to count down" and is still there after the loop if
        // no wave qualifies.
        var ticks = int.MaxValue;
        foreach (var wave in waiting)
        {
            // A wave that depends on another one has no part in the countdown, though it still
            // counts as a wave to come. With delays of 90 and 40 ticks and a dependent wave at 10,
            // the result is 40.
            if (!wave.HasDependencyOnWave)
                ticks = Math.Min(ticks, wave.DelayedWaveSpawn.SpawnDelay);
        }
        isWaveToComeViews.Value = waiting.count > 0;
        isCountingDownViews.Value = ticks != int.MaxValue;
        // Rounded up, so 2.1 seconds show as 3 and zero appears only when the delay has run out.
        if (isCountingDownViews.Value)
            nextWaveInSecondsViews.Value = (int)MathF.Ceiling(Singletons.TickTimeConverter.GetTimeForTicks(ticks));
    }

    void StartCounting()
    {
        // A new list forgets the waves already counted. The second callback does nothing, so the
        // count does not fall when a spawn entity goes away.
        spawnedWaves = new(CreateWaveDisplayValues, _ => { });
        ShowWave(0);
    }

    void NightChanged(bool isNight)
    {
        if (!isNight)
            return;

        // The id and the total come first, because ShowWave divides by the total and the callback
        // for each spawn looks up the next wave by the id.
        nightId = Core.Night.ID;
        totalWaveViews.Value = Meta.Balance.TryGetNight(nightId).waves.Count;
        StartCounting();
        // Waves that came before this call are counted here, one callback for each, so a display
        // that joins a running night catches up.
        WaveSpawnAddedOrRemoved([.. Core.GetGroup(CoreMatcher.WaveSpawn).Select(wave => wave.id)]);
        stateGraphFSMInitialize?.Variables.Set("Total_Wave_Count", totalWaveViews.Value);
        stateGraphFSMInitialize?.SendWhenRunning("initialize");
    }

    int CreateWaveDisplayValues(CoreEntityId spawn)
    {
        // The number is a count from one while waveIndex starts at zero, so the same value names
        // the next wave: after the first spawn it is 1, the index of the second. After the last
        // wave the lookup finds nothing, and the graph keeps its former values.
        var wave = currentWaveViews.Value + 1;
        ShowWave(wave);
        waveSpawnedViews.Trigger();
        if (Meta.Balance.TryGetWaveSpawn(new() { nightId = nightId, waveIndex = wave }) is { } next)
        {
            stateGraphFSMUpdate?.Variables.Set("nextWaveIsAfterDeath", next.spawnTiming == SpawnTiming.AfterDeath);
            stateGraphFSMUpdate?.Variables.Set(
                "nextWaveInSeconds",
                (float)next.spawnDelay / DunmarrowSimulation.TicksPerSecond
            );
        }
        stateGraphFSMUpdate?.SendWhenRunning("update");
        return wave;
    }

    void ShowWave(int wave)
    {
        var total = totalWaveViews.Value;
        currentWaveViews.Value = wave;
        stateGraphFSMUpdate?.Variables.Set("CurrentActiveWave", wave);

        // The last stretch is filled by the win, since the last wave must first be beaten.
        progressViews.Value = (float)wave / (total + 1);
        // The marks take up the part of the bar that waves can fill. With 4 waves the row ends at
        // 0.8, and the second wave brings the progress to 0.4. The added one also keeps a total of
        // zero from dividing by zero.
        if (marks is RectTransform row)
            row.AnchorMax = row.AnchorMax with { X = (float)total / (total + 1) };
        if (marks is not null && mark is not null)
            shownMarks.Show(
                [.. Enumerable.Range(0, total).Select(index => index < wave)],
                PooledTemplates.PathOf(mark),
                marks
            );
    }
}

/// <summary>
/// A press only sets a flag on a new command. The display above changes when a spawn entity
/// appears, not through the press.
/// </summary>
public sealed class NextWaveUIBehaviour : DioramaBehaviour
{
    public void OnButtonClicked()
    {
        // A paused night has no ticks. All presses would count when it goes on, and each would call one more wave.
        if (Core.IsPause)
            RefusalReason.Tell("NightIsPaused");
        else
            NewCommand().IsNextWaveCommand = true;
    }
}
