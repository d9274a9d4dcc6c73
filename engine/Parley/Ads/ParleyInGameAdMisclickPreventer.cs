/*
 * Adds up the path of each finger frame by frame and tells through PreventAdClick whether the
 * present touch should not count as a click. EnsureInstance makes a watcher that outlives scene
 * changes, and its OnUpdate does the work from then on. The watcher and the drag distance are kept
 * with the current host.
 */
namespace Parley;

/// <summary>Watches all fingers, so that the end of a drag or a pinch over an advertisement doesn't open a page.</summary>
public class ParleyInGameAdMisclickPreventer : DioramaBehaviour
{
    /// <summary>By finger, how far it has moved since it went down. The mouse is one of them.</summary>
    readonly List<TouchInfo> _touchInfos = [];

    public static ParleyInGameAdMisclickPreventer? Instance
    {
        get => Alive(EngineHost.Current.Service<Slot>().Instance);
        private set => EngineHost.Current.Service<Slot>().Instance = value;
    }

    /// <summary>A press that moves so many pixels is a drag.</summary>
    public static float MinDragDistancePixels
    {
        get => EngineHost.Current.Service<Slot>().MinDragDistancePixels;
        set => EngineHost.Current.Service<Slot>().MinDragDistancePixels = value;
    }

    [SceneIgnore]
    public bool PreventAdClick { get; private set; }

    public static void EnsureInstance()
    {
        if (Instance is not null)
            return;
        var holder = new SceneObject("ParleyInGameAdMisclickPreventer");
        holder.KeepAcrossScenes();
        Instance = holder.Add(new ParleyInGameAdMisclickPreventer());
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < Touches.Count; i++)
        {
            var touch = Touches.Get(i);
            // A finger id can come back for a new press, which must not inherit the old distance.
            if (touch.Phase == TouchPhase.Began)
                _touchInfos.RemoveAll(info => info.FingerId == touch.FingerId);
            var known = _touchInfos.FindIndex(info => info.FingerId == touch.FingerId);
            if (known < 0)
                _touchInfos.Add(new(touch.FingerId, 0, touch.Position));
            else
                _touchInfos[known] = _touchInfos[known].MovedTo(touch.Position);
        }
        // Judged before lifted fingers are dropped, so that a drag still counts in the frame in
        // which its finger is first missing.
        PreventAdClick =
            Touches.Count > 1 || _touchInfos.Exists(static info => info.MovedDistance >= MinDragDistancePixels);
        _touchInfos.RemoveAll(static info => !IsDown(info.FingerId));
    }

    static bool IsDown(int finger)
    {
        for (var i = 0; i < Touches.Count; i++)
        {
            if (Touches.Get(i).FingerId == finger)
                return true;
        }
        return false;
    }

    readonly record struct TouchInfo(int FingerId, float MovedDistance, Vector2 Position)
    {
        /// <summary>
        /// Adds up the way, not the distance from the start: 10 pixels right and 10 back make 20,
        /// which is a drag at the default of 15.
        /// </summary>
        public TouchInfo MovedTo(Vector2 position) =>
            new(FingerId, MovedDistance + Vector2.Distance(Position, position), position);
    }

    sealed class Slot
    {
        public ParleyInGameAdMisclickPreventer? Instance { get; set; }
        public float MinDragDistancePixels { get; set; } = 15;
    }
}
