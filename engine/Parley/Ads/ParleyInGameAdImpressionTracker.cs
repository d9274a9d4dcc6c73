namespace Parley;

/// <summary>Decides whether an advertisement is being seen.</summary>
public class ParleyInGameAdImpressionTracker : DioramaBehaviour
{
    public const double DefaultScreenTimeImpressionMinScreenArea = 0.03;
    public const bool DefaultScreenTimeImpressionMaxDistanceEnabled = false;
    public const float DefaultScreenTimeImpressionMaxDistance = 100;
    public const bool DefaultScreenTimeImpressionMaxAngleEnabled = true;
    public const float DefaultScreenTimeImpressionMaxAngle = 55;

    /// <summary>The share of the screen that one side must cover.</summary>
    public static double ScreenTimeImpressionMinScreenArea
    {
        get => Limits.Current.MinScreenArea;
        set => Limits.Current.MinScreenArea = value;
    }

    public static bool ScreenTimeImpressionMaxDistanceEnabled
    {
        get => Limits.Current.MaxDistanceEnabled;
        set => Limits.Current.MaxDistanceEnabled = value;
    }

    /// <summary>From the camera, in units of the world.</summary>
    public static float ScreenTimeImpressionMaxDistance
    {
        get => Limits.Current.MaxDistance;
        set => Limits.Current.MaxDistance = value;
    }

    public static bool ScreenTimeImpressionMaxAngleEnabled
    {
        get => Limits.Current.MaxAngleEnabled;
        set => Limits.Current.MaxAngleEnabled = value;
    }

    /// <summary>In degrees.</summary>
    public static float ScreenTimeImpressionMaxAngle
    {
        get => Limits.Current.MaxAngle;
        set => Limits.Current.MaxAngle = value;
    }

    sealed class Limits
    {
        public static Limits Current => EngineHost.Current.Service<Limits>();

        public double MinScreenArea { get; set; } = DefaultScreenTimeImpressionMinScreenArea;
        public bool MaxDistanceEnabled { get; set; } = DefaultScreenTimeImpressionMaxDistanceEnabled;
        public float MaxDistance { get; set; } = DefaultScreenTimeImpressionMaxDistance;
        public bool MaxAngleEnabled { get; set; } = DefaultScreenTimeImpressionMaxAngleEnabled;
        public float MaxAngle { get; set; } = DefaultScreenTimeImpressionMaxAngle;
    }
}
