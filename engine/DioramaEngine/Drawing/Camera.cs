using System.Numerics;

namespace DioramaEngine;

/// <summary>Shows the flat world around its position, on the screen or in a texture.</summary>
[OwnObject]
public sealed class Camera : DioramaBehaviour
{
    /// <summary>The enabled camera whose object has the tag "MainCamera".</summary>
    public static Camera? Main => Stage.Current.Cameras.Find(static camera => camera.SceneObject.Tag == "MainCamera");

    /// <summary>Half the height of what it sees, in world units.</summary>
    public float OrthographicSize { get; set; } = 5;

    /// <summary>Cameras draw from the least depth up.</summary>
    public float Depth { get; set; }

    /// <summary>One bit for each object layer that it sees.</summary>
    public int CullingMask { get; set; } = ~0;

    /// <summary>Whether it fills its area with <see cref="Background"/> first.</summary>
    public bool Clears { get; set; } = true;
    public Color Background { get; set; } = Color.Black;

    /// <summary>Its area as shares of the screen or the target.</summary>
    public Rect Viewport { get; set; } = Rect.Unit;
    public Texture? Target { get; set; }

    public Rect PixelRect
    {
        get => new(Viewport.Min * TargetSize, Viewport.Size * TargetSize);
        set => Viewport = new(value.Min / TargetSize, value.Size / TargetSize);
    }

    public float Aspect => PixelRect.Width / PixelRect.Height;
    public float PixelsPerUnit => PixelRect.Height / (2 * OrthographicSize);
    public Matrix4x4 WorldMatrix => Transform.WorldMatrix;

    /// <summary>The matrix that leads from the world to pixels.</summary>
    public Matrix3x2 View =>
        Matrix3x2.CreateTranslation(-Transform.Position.AsVector2())
        * Matrix3x2.CreateRotation(-Roll)
        * Matrix3x2.CreateScale(PixelsPerUnit)
        * Matrix3x2.CreateTranslation(PixelRect.Center);

    /// <summary>The part of the world that it sees.</summary>
    public Rect VisibleArea => Matrix3x2.Invert(View, out var toWorld) ? PixelRect.Transformed(toWorld) : default;

    internal Vector2 TargetSize =>
        Target is null ? new(Host.Screen.Width, Host.Screen.Height) : new(Target.Width, Target.Height);
    float Roll => MathF.Atan2(Transform.Right.Y, Transform.Right.X);

    public bool Sees(int layer) => (CullingMask & 1 << layer) != 0;

    public Vector2 ToScreen(Vector3 world) => Vector2.Transform(Flatten(world), View);

    /// <summary>The point of the flat world that shows at the same pixel: another one if the camera looks askance.</summary>
    public Vector2 Flatten(Vector3 world)
    {
        var rotation = Transform.Rotation;
        if (rotation is { X: 0, Y: 0 })
            return world.AsVector2();

        var seen = Vector3.Transform(world - Transform.Position, Quaternion.Inverse(rotation)).AsVector2();
        return Transform.Position.AsVector2() + Vector2.Transform(seen, Matrix3x2.CreateRotation(Roll));
    }

    /// <summary>The point of the plane z = 0 under that pixel.</summary>
    public Vector3 ToWorld(Vector2 screen) =>
        Matrix3x2.Invert(View, out var toWorld) ? new(Vector2.Transform(screen, toWorld), 0) : default;

    /// <summary>From 0,0 at the lower left of its area to 1,1 at the upper right.</summary>
    public Vector2 ToViewport(Vector3 world) => (ToScreen(world) - PixelRect.Min) / PixelRect.Size;

    public Vector3 ViewportToWorld(Vector2 share) => ToWorld(PixelRect.Min + share * PixelRect.Size);

    protected override void OnEnable() => Host.Service<Stage>().Cameras.Add(this);

    protected override void OnDisable() => Host.Service<Stage>().Cameras.Remove(this);
}
