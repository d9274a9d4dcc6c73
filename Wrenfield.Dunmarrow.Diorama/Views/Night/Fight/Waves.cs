/*
 * WavesDisplayUI counts the waves when a night begins or ends, then polls in OnUpdate and
 * announces each wave that has left the waiting group. Every new count goes through ShowWave,
 * which feeds the views, the marks and a state graph. Win and finish responses arrive through
 * listeners of their own. NextWaveUIBehaviour sends the command for the next wave, and
 * UnitGroupSpawnIndicatorUI passes the spawn place of new groups to its graph.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How many waves have come, how many the night has, and when the next one is due.</summary>
public sealed class WavesDisplayUI
    : UIListenerBaseBehaviour,
        IWinContextStateListener,
        IStartDayInfoContextStateListener
{
    /// <summary>
    /// Turns spawn delays from ticks into seconds for the graph: 90 ticks become 3 seconds.
    /// </summary>
    const float TicksPerSecond = 30;

    public StateGraphFSM? stateGraphFSMInitialize;
    public StateGraphFSM? stateGraphFSMUpdate;
    public IntViews currentWaveViews = new();
    public IntViews totalWaveViews = new();
    public FloatViews progressViews = new();
    public TriggerViews waveSpawnedViews = new();
    public BoolViews isCountingDownViews = new();
    public IntViews nextWaveInSecondsViews = new();
    public BoolViews HasFinishNightResponse = new();
    public BoolViews HasRewardLoots = new();
    public TriggerViews winViews = new();

    /// <summary>Gets one mark for each wave, whose root has a flag view for whether that wave has come.</summary>
    public Transform? marks;
    public Template? mark;

    readonly PooledValueItems<bool> shownMarks = new();
    /// <summary>
    /// Waves that have not spawned yet. Null until Initialize, and OnUpdate does nothing till then.
    /// </summary>
    IGroup<CoreEntity>? waiting;

    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) => winViews.Trigger();

    public void WinRemoved() { }

    public void StartDayInfoChanged(FinishNightResponse newValue)
    {
        // Set ahead of HasFinishNightResponse, so whoever reacts to the response already finds the
        // right loot flag. Null and empty loot both count as none.
        HasRewardLoots.Value = newValue.rewardLoots is { Length: > 0 };
        HasFinishNightResponse.Value = true;
    }

    public void StartDayInfoRemoved() => Views.Clear(HasRewardLoots, HasFinishNightResponse);

    public override void CleanUp()
    {
        StartDayInfoRemoved();
        shownMarks.Clear();
    }

    protected override void Initialize(IListenerHandle listener)
    {
        waiting = Core.GetGroup(CoreMatcher.DelayedWaveSpawn);
        listener.AddNightContextStateListener(new NightWatch(_ => CountWaves()));
        listener.AddWinContextStateListener(this);
        listener.AddStartDayInfoContextStateListener(this);
    }

    // The delays count down in every tick, and nothing listens to them.
    protected override void OnUpdate()
    {
        if (waiting is null || Core is not { HasNight: true, HasDefeat: false })
            return;

        // What no longer waits has come: 5 waves with 3 waiting make 2. Before spawning starts the
        // answer is 0, whatever the group holds.
        var spawned = Core.IsNightSpawningStart ? totalWaveViews.Value - waiting.count : 0;
        // AnnounceWave raises currentWaveViews by one, which ends the loop. Several waves that
        // came since the last frame are announced one by one, none skipped.
        while (currentWaveViews.Value < spawned)
            AnnounceWave(currentWaveViews.Value + 1);

        // Stands for no countdown. It remains if nothing waits, or if all that wait depend on
        // another wave.
        var ticks = int.MaxValue;
        foreach (var wave in waiting)
        {
            if (!wave.HasDependencyOnWave)
                ticks = Math.Min(ticks, wave.DelayedWaveSpawn.SpawnDelay);
        }
        isCountingDownViews.Value = ticks != int.MaxValue;
        // Rounded up, so 2.1 seconds show as 3 and 0 appears only when no time is left.
        if (isCountingDownViews.Value)
            nextWaveInSecondsViews.Value = (int)MathF.Ceiling(Singletons.TickTimeConverter.GetTimeForTicks(ticks));
    }

    void CountWaves()
    {
        // The total must be stored before ShowWave, which reads it for the progress and the number
        // of marks.
        totalWaveViews.Value = Core.HasNight ? Meta.Balance.TryGetNight(Core.Night.ID).waves.Count : 0;
        ShowWave(0);
        if (!Core.HasNight)
            return;
        // Variables are set before the event is sent, so the graph finds them when it reacts. The
        // same order holds for the update graph.
        stateGraphFSMInitialize?.Variables.Set("Total_Wave_Count", totalWaveViews.Value);
        stateGraphFSMInitialize?.SendWhenRunning("initialize");
    }

    void AnnounceWave(int wave)
    {
        ShowWave(wave);
        waveSpawnedViews.Trigger();
        // Waves are counted from 1 here, and the same number serves as the index of the next one.
        // If there is no such spawn, the two variables keep their values and the update is still
        // sent.
        if (Meta.Balance.TryGetWaveSpawn(new() { nightId = Core.Night.ID, waveIndex = wave }) is { } next)
        {
            stateGraphFSMUpdate?.Variables.Set("nextWaveIsAfterDeath", next.spawnTiming == SpawnTiming.AfterDeath);
            stateGraphFSMUpdate?.Variables.Set("nextWaveInSeconds", next.spawnDelay / TicksPerSecond);
        }
        stateGraphFSMUpdate?.SendWhenRunning("update");
    }

    /// <summary>
    /// For wave 1 of 4 the progress is 0.25 and the marks are true, false, false, false. With a
    /// total of 0 the progress is 0 and no marks are asked for.
    /// </summary>
    void ShowWave(int wave)
    {
        var total = totalWaveViews.Value;
        currentWaveViews.Value = wave;
        stateGraphFSMUpdate?.Variables.Set("CurrentActiveWave", wave);
        progressViews.Value = total > 0 ? (float)wave / total : 0;
        if (marks is not null && mark is not null)
            shownMarks.Show(
                [.. Enumerable.Range(0, total).Select(index => index < wave)],
                PooledTemplates.PathOf(mark),
                marks
            );
    }
}

public sealed class NextWaveUIBehaviour : DioramaBehaviour
{
    public void OnButtonClicked() => NewCommand().IsNextWaveCommand = true;
}

/// <summary>Tells a state graph where each new group of enemies comes from.</summary>
public sealed class UnitGroupSpawnIndicatorUI : DioramaBehaviour, IUnitGroupEventListener
{
    public StateGraphFSM fsm = null!;

    readonly HashSet<CoreEntityId> announced = [];
    IListenerHandle? listener;

    public void UnitGroupAddedOrRemoved(ICollection<CoreEntityId> entityIds)
    {
        // Ids that are gone are forgotten, so a group that comes back under the same id is
        // announced again.
        announced.IntersectWith(entityIds);
        foreach (var id in entityIds)
        {
            if (!announced.Add(id) || Core.TryGetEntityWithId(id) is not { HasUnitGroup: true } units)
                continue;
            // Takes the part after the last slash: "a/b/north" gives "north", and an id without a
            // slash is used whole.
            fsm.Variables.Set("SpawnLocation", units.UnitGroup.SpawnAreaId.value.Split('/')[^1]);
            fsm.SendWhenRunning("update");
        }
    }

    protected override void OnEnable()
    {
        // Groups reported after the view was switched off and on count as new.
        announced.Clear();
        ListenerHandles.Take(ref listener).AddUnitGroupEventListener(this);
    }

    protected override void OnDisable() => ListenerHandles.Return(ref listener);
}
