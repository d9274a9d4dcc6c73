using System.Numerics;
using Quaternion = System.Numerics.Quaternion;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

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
