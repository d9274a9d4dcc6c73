using Matrix4x4 = System.Numerics.Matrix4x4;
using Vector2 = System.Numerics.Vector2;
using Vector4 = System.Numerics.Vector4;

namespace Murk;

public sealed partial class FogOfWar : IDrawSource
{
    static readonly PropertyId outside = "outside";
    static readonly PropertyId tint = "tint";
    static readonly PropertyId isTinted = "isTinted";

    /// <summary>The colour of full fog.</summary>
    public Color fogColor = Color.Black;

    /// <summary>Stretched over the map, it multiplies the colour.</summary>
    public Texture? fogColorTexture;

    /// <summary>The fog around the map, from 0 to 1.</summary>
    public float outsideFogStrength = 1;

    /// <summary>The cells from one sample of the blur to the next.</summary>
    public int blurAmount;
    public int blurIterations;
    public FogOfWarBlurType blurType;

    readonly FogOfWarBlur blur = new();
    readonly Material material = new("fog");
    (int Amount, int Iterations, FogOfWarBlurType Type, TextureFilter Filter) shownWith;

    /// <summary>The blurred map. Null before the first update.</summary>
    [SceneIgnore]
    public Texture? fogTexture { get; private set; }

    bool IsPictureStale => shownWith != (blurAmount, blurIterations, blurType, filterMode);

    /// <summary>The ways from the camera to the corners of what it sees: top left, top right, bottom right, bottom left.</summary>
    public static Matrix4x4 CalculateCameraFrustumCorners(Camera camera)
    {
        var up = new Vector4(camera.Transform.Up * camera.OrthographicSize, 0);
        var right = new Vector4(camera.Transform.Right * camera.OrthographicSize * camera.Aspect, 0);
        return Matrix4x4.Create(up - right, up + right, -up + right, -up - right);
    }

    /// <summary>Lays the fog over the picture of a camera, during that camera's pass.</summary>
    public void RenderFog(DrawList list, Camera camera)
    {
        if (fogTexture is null || fogColor.A <= 0)
            return;

        material.SetFloat(outside, outsideFogStrength);
        material.SetTexture(tint, fogColorTexture);
        material.SetFloat(isTinted, fogColorTexture is null ? 0 : 1);
        list.Begin(new(SortingLayer.Fog, 0), fogTexture, material: material);

        // A cell's value holds at its lower left corner, and a picture's in the middle of its pixel.
        var origin = map.offset - new Vector2(map.size / 2) - new Vector2(map.size / 2) / map.resolution.vector2;
        var (eye, ways) = (camera.Transform.Position, CalculateCameraFrustumCorners(camera));
        var corners = list.AddQuads(1);
        for (var i = 0; i < corners.Length; i++)
        {
            var world = new Vector2(eye.X + ways[3 - i, 0], eye.Y + ways[3 - i, 1]);
            corners[i] = new(
                Vector2.Transform(world, list.View),
                (world - origin) / map.size,
                fogColor.ToPremultiplied()
            );
        }
    }

    // Without a camera on its object it serves the main one.
    void IDrawSource.Draw(DrawList list, Camera? camera)
    {
        if (camera is not null && camera == (Get<Camera>() ?? Camera.Main))
            RenderFog(list, camera);
    }

    protected override void OnEnable() => Stage.Current.Sources.Add(this);

    protected override void OnDisable() => Stage.Current.Sources.Remove(this);

    protected override void OnDestroy() => fogTexture?.Release();

    void UpdatePicture()
    {
        var (width, height) = map.resolution;
        if (fogTexture?.Width != width || fogTexture.Height != height || fogTexture.Filter != filterMode)
        {
            fogTexture?.Release();
            fogTexture = new(width, height, TextureFormat.OneChannel) { Filter = filterMode };
        }
        fogTexture.SetPixels(blur.Apply(values, map.resolution, blurAmount, blurIterations, blurType));
        shownWith = (blurAmount, blurIterations, blurType, filterMode);
    }
}
