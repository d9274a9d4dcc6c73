using Matrix4x4 = System.Numerics.Matrix4x4;
using Vector2 = System.Numerics.Vector2;
using Vector4 = System.Numerics.Vector4;

namespace Murk;

public sealed partial class FogOfWar : IDrawSource
{
    public const string fogOfWarShader = "FogOfWarShader";
    public const string clearFogShader = "ClearFogShader";

    static readonly PropertyId outsideStrengthId = "_OutsideFogStrength";
    static readonly PropertyId colorTextureId = "_FogColorTex";
    static readonly PropertyId skyboxTextureId = "_SkyboxTex";
    static readonly PropertyId textureFogKeyword = "TEXTUREFOG";

    // The fog is shown with this shift from the map into which units are drawn and from which values are read.
    static readonly Vector2 pictureShift = new(0.2f, 0.4f);

    /// <summary>The colour of full fog.</summary>
    public Color fogColor = Color.Black;

    /// <summary>A picture that is stretched over the map and multiplies the colour.</summary>
    public Texture? fogColorTexture;

    /// <summary>The strength of the fog around the map, from 0 to 1.</summary>
    public float outsideFogStrength = 1;

    /// <summary>
    /// Whether a fog in any other plane than XY covers the whole picture with the fog around the map. Otherwise it
    /// isn't drawn.
    /// </summary>
    public bool fogFarPlane = true;

    /// <summary>
    /// Whether the object layers of <see cref="clearFogMask"/> are shown once more, over all that the fog leaves clear.
    /// </summary>
    public bool clearFog;
    public int clearFogMask = ~0;

    /// <summary>How many cells lie between two samples of the blur.</summary>
    public int blurAmount;
    public int blurIterations;
    public FogOfWarBlurType blurType;

    readonly FogOfWarBlur blur = new();
    readonly Material material = new(fogOfWarShader);
    readonly Material clearMaterial = new(clearFogShader);
    Camera? skyCamera;
    RenderTarget? sky;
    (int Amount, int Iterations, FogOfWarBlurType Type, TextureFilter Filter) shownWith;

    /// <summary>The blurred map. Null before the first update.</summary>
    [SceneIgnore]
    public Texture? fogTexture { get; private set; }

    Camera? OwnCamera => Get<Camera>() ?? Camera.Main;
    bool IsPictureStale => shownWith != (blurAmount, blurIterations, blurType, filterMode);

    /// <summary>
    /// Returns the ways from the camera to the corners of what it sees: top left, top right, bottom right, bottom left.
    /// </summary>
    public static Matrix4x4 CalculateCameraFrustumCorners(Camera camera)
    {
        var up = new Vector4(camera.Transform.Up * camera.OrthographicSize, 0);
        var right = new Vector4(camera.Transform.Right * camera.OrthographicSize * camera.Aspect, 0);
        return Matrix4x4.Create(up - right, up + right, -up + right, -up - right);
    }

    /// <summary>Lays the fog over the picture of a camera, during that camera's pass.</summary>
    public void RenderFog(DrawList list, Camera camera)
    {
        if (fogTexture is null || (map.plane != FogOfWarPlane.XY && !fogFarPlane))
            return;

        material.SetTexture(colorTextureId, fogColorTexture);
        material.SetKeywordEnabled(textureFogKeyword, fogColorTexture is not null);
        if (fogColor.A > 0)
            Cover(list, camera, material, order: 0);

        clearMaterial.SetTexture(skyboxTextureId, sky);
        if (sky is not null)
            Cover(list, camera, clearMaterial, order: 1);
    }

    // Draws the fog for the camera on this object or, without one, for the main camera.
    void IDrawSource.Draw(DrawList list, Camera? camera)
    {
        if (camera is not null && camera == OwnCamera)
            RenderFog(list, camera);
    }

    protected override void OnEnable() => Stage.Current.Sources.Add(this);

    protected override void OnDisable()
    {
        Stage.Current.Sources.Remove(this);
        DropSky();
    }

    protected override void OnDestroy() => fogTexture?.Release();

    void Cover(DrawList list, Camera camera, Material shading, int order)
    {
        shading.SetFloat(outsideStrengthId, outsideFogStrength);
        list.Begin(new(SortingLayer.Fog, order), fogTexture!, material: shading);

        // A cell's value holds at its lower left corner, and a picture's in the middle of its pixel.
        var half = new Vector2(map.size / 2);
        var origin = map.offset + pictureShift - half - half / map.resolution.vector2;
        var (eye, ways) = (camera.Transform.Position, CalculateCameraFrustumCorners(camera));
        var corners = list.AddQuads(1);
        for (var i = 0; i < corners.Length; i++)
        {
            var world = new Vector2(eye.X + ways[3 - i, 0], eye.Y + ways[3 - i, 1]);
            var onMap = map.plane == FogOfWarPlane.XY ? (world - origin) / map.size : -Vector2.One;
            corners[i] = new(Vector2.Transform(world, list.View), onMap, fogColor.ToPremultiplied());
        }
    }

    /// <summary>A second camera draws the layers of the clear fog into a texture, just before the fog's own draws.</summary>
    void UpdateSky()
    {
        if (!clearFog || OwnCamera is not { } camera)
        {
            DropSky();
            return;
        }

        if (skyCamera is null)
        {
            Log.Info("using renderTexture");
            skyCamera = new SceneObject("TempSkyboxFogCamera").Add(new Camera { Background = Color.Clear });
            skyCamera.Transform.SetParent(Transform, keepWorldPose: false);
        }
        skyCamera.Target = RenderTarget.Fit(ref sky, Screen.Width, Screen.Height);
        skyCamera.Transform.Position = camera.Transform.Position;
        skyCamera.Transform.EulerAngles = camera.Transform.EulerAngles;
        (skyCamera.OrthographicSize, skyCamera.Viewport) = (camera.OrthographicSize, camera.Viewport);
        (skyCamera.CullingMask, skyCamera.Depth) = (clearFogMask, camera.Depth - 1);
    }

    void DropSky()
    {
        if (skyCamera is null)
            return;

        Destroy(skyCamera.SceneObject);
        sky?.Release();
        (skyCamera, sky) = (null, null);
    }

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
