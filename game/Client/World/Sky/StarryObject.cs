namespace Nightvault;

/// <summary>Draws a starry sky into a picture, which becomes that of all its objects.</summary>
public sealed class StarryObject : DioramaBehaviour, IDrawSource
{
    const int PictureSize = 512;

    static readonly PropertyId distFadingId = "_DistFading";
    static readonly PropertyId brightnessId = "_Brightness";
    static readonly PropertyId mainTextureId = "_MainTex";

    public Material? mat;

    /// <summary>
    /// The objects that get the picture. Each has a renderer with one material, or with two, of which the second shows
    /// the sky.
    /// </summary>
    public List<SceneObject> starryObjs = [];
    public float distFading = 0.2f;
    public float brightness = 0.0035f;

    RenderTarget? picture;
    Camera? eye;

    void IDrawSource.Draw(DrawList list, Camera? camera)
    {
        if (camera is not null && camera == eye && mat is not null)
            list.Fill(default, InterfaceTexture.Current.White, list.Viewport, Color.White.ToPremultiplied(), mat);
    }

    protected override void OnEnable() => Stage.Current.Sources.Add(this);

    protected override void OnStart()
    {
        picture = RenderTarget.Get(PictureSize, PictureSize);
        picture.Wrap = TextureWrap.Repeat;
        eye = new SceneObject("Starry Camera").Add(
            new Camera
            {
                Target = picture,
                CullingMask = 0,
                Depth = -1,
            }
        );
        eye.Transform.SetParent(Transform, keepWorldPose: false);
    }

    protected override void OnUpdate()
    {
        mat?.SetFloat(distFadingId, distFading);
        mat?.SetFloat(brightnessId, brightness);
        foreach (var target in starryObjs)
        {
            var material = target.Get<Renderer>() switch
            {
                MeshRenderer { Materials: [_, { } second] } => second,
                var renderer => renderer?.Material,
            };
            material?.SetTexture(mainTextureId, picture);
        }
    }

    protected override void OnDisable() => Stage.Current.Sources.Remove(this);

    protected override void OnDestroy() => picture?.Release();
}
