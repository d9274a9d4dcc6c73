using System.Numerics;
using Quaternion = System.Numerics.Quaternion;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Destroys its object when none of the particle effects on or below it is alive.</summary>
public sealed class FxDestroyer : DioramaBehaviour
{
    readonly List<ParticleEffect> effects = [];

    protected override void OnStart() => GetInChildren(effects);

    protected override void OnUpdate()
    {
        if (!effects.Exists(static effect => effect.IsAlive))
            Destroy(SceneObject);
    }
}

/// <summary>Looks once a second whether its object still has children, and destroys it if not.</summary>
public sealed class SuicideParent : DioramaBehaviour
{
    public float timer;

    protected override void OnUpdate()
    {
        if ((timer += Time.Delta) <= 1)
            return;

        timer = 0;
        if (Transform.Children.Count == 0)
            Destroy(SceneObject);
    }
}

/// <summary>Stretches the line of its object to a target.</summary>
public sealed class LineRenderControl : DioramaBehaviour
{
    static readonly PropertyId Pattern = Material.Id("_DisTex");

    public SceneObject? target;
    public Material? mat;

    protected override void OnUpdate()
    {
        if (Alive(target) is not { } end || Get<LineRenderer>() is not { } line)
            return;

        // The pattern repeats along the line, and is not stretched with it.
        mat?.SetVector(Pattern, new(Vector3.Distance(Transform.Position, end.Transform.Position), 1, 0, 0));
        (line.WorldSpace, line.Material) = (true, mat);
        line.Points.Clear();
        line.Points.Add(Transform.Position.AsVector2());
        line.Points.Add(end.Transform.Position.AsVector2());
    }
}

public sealed class Rotate : DioramaBehaviour
{
    /// <summary>The speed about each axis, in degrees a second.</summary>
    public Vector3 rotation = new(10, -15, 7.5f);

    protected override void OnUpdate() =>
        Transform.LocalRotation = Quaternion.Normalize(
            Transform.LocalRotation * Rotations.FromEuler(rotation * Time.Delta)
        );
}

/// <summary>Gives the camera on its object the zoom of another.</summary>
public sealed class CloneCameraOrthographicSize : DioramaBehaviour
{
    public void OnCameraSizeChanegd(float size) => Get<Camera>()?.OrthographicSize = size;
}

public sealed class EnergyBar : DioramaBehaviour, IEnergyBar
{
    public int ValueMin { get; set; }
    public int ValueMax { get; set; } = 100;

    /// <summary>The current value. It reads within the limits, whatever was written.</summary>
    public int ValueCurrent
    {
        get => field < ValueMin ? ValueMin : Math.Min(field, ValueMax);
        set;
    } = 50;

    public float ValueF =>
        ValueMax == ValueMin ? 0 : Math.Clamp((float)(ValueCurrent - ValueMin) / (ValueMax - ValueMin), 0, 1);

    public void SetValueCurrent(int value) => ValueCurrent = value;

    public void SetValueMin(int value) => ValueMin = value;

    public void SetValueMax(int value) => ValueMax = value;
}
