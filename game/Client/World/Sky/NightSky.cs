using Quaternion = System.Numerics.Quaternion;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;
using Vector4 = System.Numerics.Vector4;

namespace Nightvault;

public enum ENightvault
{
    Style1,
    Style2,
    Style3,
    Style4,
    Style5,
}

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

/// <summary>
/// A piece of a sphere over the main camera, to be seen from below. It is as wide as an atmosphere looks from the ground
/// of its planet.
/// </summary>
public sealed class SkyDome : DioramaBehaviour
{
    const int MaxDivisions = 256;

    public int divisions = 10;
    public float planetRadius = 280;
    public float atmosphereRadius = 295;

    /// <summary>How often the material's picture fits into the dome, across and along.</summary>
    public float hTilefactor = 2;
    public float vTilefactor = 2;

    readonly Mesh mesh = new() { Name = "SkyDome" };
    (int, float, float, float, float) built;

    protected override void OnUpdate()
    {
        var wanted = (divisions, planetRadius, atmosphereRadius, hTilefactor, vTilefactor);
        if (built != wanted)
            Build();
        built = wanted;
        Get<MeshFilter>()?.Mesh = mesh;
        if (Camera.Main is { Transform.Position: var eye })
            Transform.Position = Transform.Position with { X = eye.X, Z = eye.Z };
    }

    protected override void OnDestroy() => Destroy(mesh);

    void Build()
    {
        var cells = divisions < 2 ? 1 : Math.Min(divisions, MaxDivisions);
        var width = 2 * MathF.Sqrt(atmosphereRadius * atmosphereRadius - planetRadius * planetRadius);
        var (points, places) = (new List<Vector3>(), new List<Vector4>());
        var triangles = new List<int>();
        for (var row = 0; row <= cells; row++)
        {
            for (var column = 0; column <= cells; column++)
            {
                var (across, along) = ((float)column / cells, (float)row / cells);
                var (x, z) = ((across - 0.5f) * width, (along - 0.5f) * width);
                var corner = points.Count;
                points.Add(new(x, -(x * x + z * z) / atmosphereRadius, z));
                places.Add(new(across * hTilefactor, (1 - along) * vTilefactor, 0, 0));
                if (row < cells && column < cells)
                {
                    var above = corner + cells + 1;
                    triangles.AddRange([corner, corner + 1, above, corner + 1, above + 1, above]);
                }
            }
        }
        mesh.Vertices = [.. points];
        mesh.SetUVs(0, [.. places]);
        mesh.SubMeshes.Clear();
        mesh.SubMeshes.Add([.. triangles]);
        mesh.RecalculateNormals();
    }
}

/// <summary>Gives the renderer or the graphic on its object one of five skies, which drifts.</summary>
public sealed class StarryBackground : DioramaBehaviour
{
    const float DriftPerFrame = 0.001f;

    static readonly PropertyId offsetId = "_Offset";

    public ENightvault currSky;
    public Vector2 offset;

    /// <summary>The speed of the drift, in thousandths of the picture a frame.</summary>
    public Vector2 velocity;
    public Material? nightvault1;
    public Material? nightvault2;
    public Material? nightvault3;
    public Material? nightvault4;
    public Material? nightvault5;

    ENightvault prevSky;
    Renderer? rdr;
    Graphic? graphic;

    Material? Sky =>
        currSky switch
        {
            ENightvault.Style1 => nightvault1,
            ENightvault.Style2 => nightvault2,
            ENightvault.Style3 => nightvault3,
            ENightvault.Style4 => nightvault4,
            _ => nightvault5,
        };

    protected override void OnStart()
    {
        (rdr, graphic) = (Get<Renderer>(), Get<Graphic>());
        Apply();
    }

    protected override void OnUpdate()
    {
        if (currSky != prevSky)
            Apply();
        offset += velocity * DriftPerFrame;
        Sky?.SetVector(offsetId, new(offset, 0, 0));
    }

    void Apply()
    {
        rdr?.Material = Sky;
        graphic?.Material = Sky;
        prevSky = currSky;
    }
}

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
