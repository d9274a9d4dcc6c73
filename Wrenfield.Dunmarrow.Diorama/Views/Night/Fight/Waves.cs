using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How many waves have come, how many the night has, and when the next one is due.</summary>
public sealed class WavesDisplayUI
    : UIListenerBaseBehaviour,
        IWinContextStateListener,
        IStartDayInfoContextStateListener
{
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
    IGroup<CoreEntity>? waiting;

    public void WinChanged(NightId newNightId, int newDifficultyIndex, NightTypes newNightType) => winViews.Trigger();

    public void WinRemoved() { }

    public void StartDayInfoChanged(FinishNightResponse newValue)
    {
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

        var spawned = Core.IsNightSpawningStart ? totalWaveViews.Value - waiting.count : 0;
        if (spawned > currentWaveViews.Value)
        {
            ShowWave(spawned);
            waveSpawnedViews.Trigger();
        }

        var ticks = int.MaxValue;
        foreach (var wave in waiting)
        {
            if (!wave.HasDependencyOnWave)
                ticks = Math.Min(ticks, wave.DelayedWaveSpawn.SpawnDelay);
        }
        isCountingDownViews.Value = ticks != int.MaxValue;
        if (isCountingDownViews.Value)
            nextWaveInSecondsViews.Value = (int)MathF.Ceiling(Singletons.TickTimeConverter.GetTimeForTicks(ticks));
    }

    void CountWaves()
    {
        totalWaveViews.Value = Core.HasNight ? Meta.Balance.TryGetNight(Core.Night.ID).waves.Count : 0;
        ShowWave(0);
    }

    void ShowWave(int wave)
    {
        var total = totalWaveViews.Value;
        currentWaveViews.Value = wave;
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

/// <summary>Points from the edge of its rectangle to the enemies that are out of view, with one marker for each direction.</summary>
public sealed class UnitGroupSpawnIndicatorUI : InterfaceElement
{
    /// <summary>They share the full circle.</summary>
    public List<EnemyDirectionMarker> markers = [];

    IGroup<CoreEntity>? enemies;

    protected override void OnLateUpdate()
    {
        if (!Core.HasGameBoard)
            return;

        Span<(Vector2 Sum, int Count)> sectors = stackalloc (Vector2, int)[markers.Count];
        var (area, screen) = (RectTransform.Rect, new Rect(0, 0, Screen.Width, Screen.Height));
        foreach (
            var enemy in enemies ??= Core.GetGroup(
                CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Transform).NoneOf(CoreMatcher.Dead)
            )
        )
        {
            var pixel = EntityServices
                .GetScreenPositionForGameBoardPosition(enemy.Transform.Value.Position, Singletons.Camera, height: 0)
                .Convert();
            if (screen.Contains(pixel))
                continue;

            var way = RectTransform.ScreenToLocal(pixel) - area.Center;
            var turn = MathF.Atan2(way.Y, way.X) / MathF.Tau + 1;
            ref var sector = ref sectors[(int)MathF.Round(turn * markers.Count) % markers.Count];
            sector = (sector.Sum + way, sector.Count + 1);
        }

        for (var i = 0; i < markers.Count; i++)
        {
            var (way, count) = sectors[i];
            markers[i].SceneObject.SetActive(count > 0);
            if (count > 0)
                markers[i].Show(way / Math.Max(Math.Abs(way.X) / area.Width, Math.Abs(way.Y) / area.Height) / 2, count);
        }
    }
}

public sealed class EnemyDirectionMarker : InterfaceElement
{
    public Transform arrow = null!;
    public IntViews countViews = new();

    public void Show(Vector2 fromMiddle, int count)
    {
        RectTransform.AnchoredPosition = fromMiddle;
        arrow.LocalEulerAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(fromMiddle.Y, fromMiddle.X)));
        countViews.Value = count;
    }
}
