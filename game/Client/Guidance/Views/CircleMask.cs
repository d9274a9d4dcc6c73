/*
 * Writes the position, radius and sharpness of the hole into the image's material on every update.
 * UpdateManager calls DoUpdate only between OnEnable and OnDisable, so the two must stay paired. A
 * living target overrides the fixed position, and the canvas decides how its place and the radius
 * are converted.
 */
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the hole of a full-screen shade over a place of the screen, or over the object that it follows.</summary>
public sealed class CircleMask : DioramaBehaviour, IUpdatable
{
    static readonly PropertyId positionId = "_MaskScreenPosition";
    static readonly PropertyId radiusId = "_MaskRadius";
    static readonly PropertyId sharpnessId = "_MaskSharpness";

    public Vector2 MaskPosition;
    public float MaskRadius = 1;
    public float MaskSharpness = 1;
    public Image image = null!;
    public RectTransform? targetTransform;
    public Canvas? targetCanvas;
    public float worldSpaceRadiusScale = 1;
    public float totalMaskRadiusMultiplier = 1;
    public bool useTargetTransformScale = true;

    public Material? Material => image.Material;

    [SceneIgnore]
    public void DoUpdate()
    {
        if (Material is not { } material)
            return;

        // This place is used when there is no target or it has been destroyed.
        var position = MaskPosition;
        if (Alive(targetTransform) is { } target)
        {
            position = ScreenPointOf(target);
            // This overwrites the public field, so the last radius taken from a target remains
            // after the target is gone.
            if (useTargetTransformScale)
                MaskRadius = Math.Abs(target.LocalScale.X);
        }

        var radius = MaskRadius;
        // A world canvas needs the radius relative to the camera's view: radius 2 at orthographic
        // size 5 and scale 1 gives 0.4, and zooming out to 10 gives 0.2.
        if (targetCanvas is { Mode: CanvasMode.World, Camera: { } camera })
            radius = radius / camera.OrthographicSize * worldSpaceRadiusScale;
        material.SetVector(positionId, new(position, 0, 0));
        material.SetFloat(sharpnessId, MaskSharpness);
        material.SetFloat(radiusId, radius * totalMaskRadiusMultiplier);
        image.Material = material;
    }

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);

    // On an overlay canvas, world units are pixels.
    Vector2 ScreenPointOf(RectTransform target) =>
        targetCanvas?.Camera is { } camera
            ? camera.ToScreen(target.Position)
            : new(target.Position.X, target.Position.Y);
}
