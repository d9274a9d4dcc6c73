using System.Numerics;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An action whose settings name the variables of the machine that take its results.</summary>
public abstract class StoringAction : StateAction
{
    protected void Store(string? variable, object? value)
    {
        if (variable is not null)
            Machine.Variables.Set(variable, value);
    }
}

/// <summary>Finds the collider under the pointer.</summary>
public sealed class CustomMousePick : StoringAction
{
    /// <summary>
    /// The place on the screen at which to pick. Nothing is picked while it lies outside the camera's area.
    /// </summary>
    public Vector2 screenPosition;

    /// <summary>The camera to look through; without a name, the main one.</summary>
    public string? camera;

    /// <summary>How far from the camera, along z, a collider may be.</summary>
    public float rayDistance = 100;
    public List<int> layerMask = [];
    public bool invertMask;
    public bool everyFrame;
    public string? storeDidPickObject;
    public string? storeSceneObject;
    public string? storePoint;
    public string? storeNormal;
    public string? storeDistance;

    /// <summary>Whether the picked place is marked.</summary>
    public bool debugLine;
    public Color debugColor = Color.Red;

    public override void OnEnter()
    {
        OnUpdate();
        if (!everyFrame)
            Finish();
    }

    public override void OnUpdate()
    {
        if ((camera is null ? Camera.Main : FindObject(camera).Get<Camera>()) is not { IsActiveAndEnabled: true } eye)
            return;

        var mask =
            layerMask.Count == 0 ? (invertMask ? 0 : ~0) : layerMask.Aggregate(0, (all, layer) => all | 1 << layer);
        var point = eye.ToWorld(Touches.Pointer);
        Collider? hit = null;
        if (eye.PixelRect.Contains(screenPosition))
        {
            hit = Physics.OverlapPoint(point.AsVector2(), invertMask ? ~mask : mask);
            if (hit is not null && DistanceTo(hit) > rayDistance)
                hit = null;
            if (debugLine)
                DebugDraw.Line(eye.Transform.Position.AsVector2(), point.AsVector2(), debugColor);
            Store(storeDidPickObject, hit is not null);
        }
        Store(storeSceneObject, hit?.SceneObject);
        Store(storePoint, hit is null ? Vector3.Zero : point);
        Store(storeNormal, hit is null ? Vector3.Zero : -Vector3.UnitZ);
        Store(storeDistance, hit is null ? float.PositiveInfinity : DistanceTo(hit));

        float DistanceTo(Collider collider) => Math.Abs(collider.Transform.Position.Z - eye.Transform.Position.Z);
    }
}
