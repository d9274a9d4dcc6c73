using Quaternion = System.Numerics.Quaternion;
using Vector3 = System.Numerics.Vector3;

namespace Nightvault;

/// <summary>Turns its object about each of its own axes that is switched on.</summary>
public sealed class Rotation : DioramaBehaviour
{
    /// <summary>The speed in degrees a second.</summary>
    public float speed = 1;
    public bool axisX;
    public bool axisY;
    public bool axisZ;

    protected override void OnUpdate()
    {
        Turn(axisX, Vector3.UnitX);
        Turn(axisY, Vector3.UnitY);
        Turn(axisZ, Vector3.UnitZ);
    }

    void Turn(bool isOn, Vector3 axis)
    {
        if (isOn)
            Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(speed * Time.Delta));
    }
}
