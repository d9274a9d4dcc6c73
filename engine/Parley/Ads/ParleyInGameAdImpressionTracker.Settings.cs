namespace Parley;

public partial class ParleyInGameAdImpressionTracker
{
    public const double DefaultScreenTimeImpressionMinScreenArea = 0.03;
    public const bool DefaultScreenTimeImpressionMaxDistanceEnabled = false;
    public const float DefaultScreenTimeImpressionMaxDistance = 100;
    public const bool DefaultScreenTimeImpressionMaxAngleEnabled = true;
    public const float DefaultScreenTimeImpressionMaxAngle = 55;

    public static readonly Color DebugSolidSidesColor = new(0, 1, 0, 0.5f);
    public static readonly Color DebugWireframeSidesColor = Color.White;

    public static ParleyInGameAdImpressionTrackerLogFlags GlobalLogFlags
    {
        get => Shared.Current.LogFlags;
        set => Shared.Current.LogFlags = value;
    }

    /// <summary>The share of the screen that one side must cover. The backend sets this and the next four.</summary>
    public static double ScreenTimeImpressionMinScreenArea
    {
        get => Shared.Current.MinScreenArea;
        set => Shared.Current.MinScreenArea = value;
    }

    public static bool ScreenTimeImpressionMaxDistanceEnabled
    {
        get => Shared.Current.MaxDistanceEnabled;
        set => Shared.Current.MaxDistanceEnabled = value;
    }

    /// <summary>
    /// The greatest distance from the camera at which an advertisement counts as seen, in units of the world.
    /// </summary>
    public static float ScreenTimeImpressionMaxDistance
    {
        get => Shared.Current.MaxDistance;
        set => Shared.Current.MaxDistance = value;
    }

    public static bool ScreenTimeImpressionMaxAngleEnabled
    {
        get => Shared.Current.MaxAngleEnabled;
        set => Shared.Current.MaxAngleEnabled = value;
    }

    /// <summary>The greatest angle at which an advertisement counts as seen, in degrees from straight on.</summary>
    public static float ScreenTimeImpressionMaxAngle
    {
        get => Shared.Current.MaxAngle;
        set => Shared.Current.MaxAngle = value;
    }

    /// <summary>Draws the boxes of all advertisements, and fills the sides that count as seen.</summary>
    public static bool GlobalDebugVisualizeImpressions
    {
        get => Shared.Current.DebugVisualize;
        set => Shared.Current.DebugVisualize = value;
    }

    /// <summary>How many trackers look out for impressions.</summary>
    public static int ActiveTrackerCount => Shared.Current.ActiveTrackers.Count;

    /// <summary>What all trackers of a host have in common.</summary>
    sealed class Shared : IDrawSource
    {
        public Shared() => Stage.Current.Sources.Add(this);

        public static Shared Current => EngineHost.Current.Service<Shared>();

        public ParleyInGameAdImpressionTrackerLogFlags LogFlags { get; set; }
        public double MinScreenArea { get; set; } = DefaultScreenTimeImpressionMinScreenArea;
        public bool MaxDistanceEnabled { get; set; } = DefaultScreenTimeImpressionMaxDistanceEnabled;
        public float MaxDistance { get; set; } = DefaultScreenTimeImpressionMaxDistance;
        public bool MaxAngleEnabled { get; set; } = DefaultScreenTimeImpressionMaxAngleEnabled;
        public float MaxAngle { get; set; } = DefaultScreenTimeImpressionMaxAngle;
        public bool DebugVisualize { get; set; }
        public List<ParleyInGameAdImpressionTracker> ActiveTrackers { get; } = [];
        public ParleyArrayPool<AreaAndAngle> AreasAndAngles { get; } = new(0, MeshUtils.CubeSideCount);

        // The corners of the box that is looked at. All trackers share them, since one is done before the next begins.
        public Vector3[] WorldCorners { get; } = new Vector3[MathUtils.BoundsCornerCount];
        public Vector2[] ScreenCorners { get; } = new Vector2[MathUtils.BoundsCornerCount];

        public void Draw(DrawList list, Camera? camera)
        {
            if (camera is not null || !DebugVisualize)
                return;
            foreach (var tracker in ActiveTrackers)
                DebugRenderImpressionVisualization(list, tracker._debugImpressionData, WorldCorners);
        }
    }
}
