/*
 * Lets a scene file set position, scale, turn about z, tag and layer by short names, each
 * forwarding to the full property.
 */
using System.Numerics;

namespace DioramaEngine;

// The short forms of scene files.
public partial class Transform
{
    [SceneField]
    Vector3 At
    {
        get => LocalPosition;
        set => LocalPosition = value;
    }

    [SceneField]
    Vector3 Scale
    {
        get => LocalScale;
        // A z of 0 becomes 1, so (2, 3, 0) is stored as (2, 3, 1) and depth isn't flattened.
        set => LocalScale = value.Z == 0 ? value with { Z = 1 } : value;
    }

    [SceneField]
    float Angle
    {
        get => LocalEulerAngles.Z;
        set => LocalEulerAngles = LocalEulerAngles with { Z = value };
    }

    [SceneField("tag")]
    string ObjectTag
    {
        get => SceneObject.Tag;
        set => SceneObject.Tag = value;
    }

    [SceneField("layer")]
    int ObjectLayer
    {
        get => SceneObject.Layer;
        set => SceneObject.Layer = value;
    }
}
