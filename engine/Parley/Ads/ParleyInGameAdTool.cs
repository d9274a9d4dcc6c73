namespace Parley;

public enum ParleyInGameAdFormat
{
    Landscape = 0,
    Portrait = 1,
    Square = 2,
    Custom = 3,
}

/// <summary>Where the ends of a bent surface go.</summary>
public enum ParleyInGameAdBend
{
    /// <summary>Away from the viewer.</summary>
    Convex = 0,
    Concave = 1,
}

/// <summary>
/// Makes its object a surface for advertisements while a scene file is previewed: it gives it a mesh of the right shape
/// and keeps it in the group of its texture. In the game it changes nothing.
/// </summary>
public partial class ParleyInGameAdTool : DioramaBehaviour
{
    public const float MinSize = 1;
    public const float MaxSize = 20;
    public const float MinRadius = 0;
    public const float MaxRadius = 0.5f;
    public const float MinAngle = 0;
    public const float MaxAngle = 90;
    public const int MinSmoothness = 1;
    public const int MaxSmoothness = 128;

    static readonly PropertyId TextureId = "_MainTex";

    /// <summary>Gives the surface its shape.</summary>
    [SceneField]
    ParleyInGameAdFormat _format = ParleyInGameAdFormat.Landscape;

    [SceneField]
    FormatData _customFormatData = new()
    {
        TextureId = "MyTextureID",
        TextureRegion = new(0, 0, 128, 128),
        PreviewMaterialLoaded = true,
    };

    /// <summary>The length of the longer side, in units of the world.</summary>
    [SceneField]
    float _size = 5;

    /// <summary>
    /// The radius of the bent ends, as a share of the width. Without it, or without an angle, the surface is flat.
    /// </summary>
    [SceneField]
    float _radius;

    /// <summary>How far the bent ends turn, in degrees.</summary>
    [SceneField]
    float _angle = 90;

    /// <summary>How many rectangles make a bend.</summary>
    [SceneField]
    int _smoothness = 32;

    [SceneField]
    ParleyInGameAdBend _bend = ParleyInGameAdBend.Convex;

    [SceneField]
    float _maxSnapToSurfaceDistance = 50;

    /// <summary>How far the surface is kept off the wall behind it.</summary>
    [SceneField]
    float _snapToSurfaceOffset = 0.01f;

    MeshFilter? _meshFilter;
    MeshRenderer? _meshRenderer;
    MeshCollider? _meshCollider;
    Mesh? _mesh;
    bool _dirty;

    public enum TrySnapToSurfaceResult
    {
        Success = 0,
        MissingMesh = 1,
        SurfaceNotFound = 2,
    }

    public MeshFilter MeshFilter => SceneObjectUtils.EnsureComponent(SceneObject, ref _meshFilter)!;

    /// <summary>Whether the tool works, which it does only while a scene file is previewed.</summary>
    public static bool IsAllowed() => EngineHost.Current.Options.IsPreview;

    public FormatData GetFormatData() => _format == ParleyInGameAdFormat.Custom ? _customFormatData : BuiltInFormat();

    /// <summary>Takes over changed settings in the next frame.</summary>
    public void OnValidate()
    {
        _size = Math.Clamp(_size, MinSize, MaxSize);
        _radius = Math.Clamp(_radius, MinRadius, MaxRadius);
        _angle = Math.Clamp(_angle, MinAngle, MaxAngle);
        _smoothness = Math.Clamp(_smoothness, MinSmoothness, MaxSmoothness);
        _dirty = IsAllowed();
    }

    public void RebuildMesh() => RebuildMesh(GetFormatData());

    /// <summary>Moves the object against the first surface in front of it, and leaves it turned as it is.</summary>
    public TrySnapToSurfaceResult TrySnapToSurface()
    {
        if (Alive(MeshFilter.Mesh) is not { } mesh)
            return TrySnapToSurfaceResult.MissingMesh;

        var corners = new Vector3[MathUtils.BoundsCornerCount];
        MathUtils.GetBoundsCorners(mesh.Bounds, corners);
        var forward = Transform.Forward;
        var extents = Extents(GetFormatData());
        var radius = _size * MathF.Max(extents.X, extents.Y);
        foreach (var origin in corners.Select(Transform.ToWorld).Prepend(Transform.Position))
        {
            if (
                Physics.SphereCast(origin - forward * radius, radius, forward, _maxSnapToSurfaceDistance) is not { } hit
                || MathUtils.GetAngle(forward, hit.Point - origin) > 45
            )
                continue;

            Transform.Position = hit.Point + MathUtils.Normalize(hit.Normal) * _snapToSurfaceOffset;
            return TrySnapToSurfaceResult.Success;
        }
        return TrySnapToSurfaceResult.SurfaceNotFound;
    }

    protected override void OnWake() => OnValidate();

    protected override void OnUpdate()
    {
        if (!_dirty)
            return;

        _dirty = false;
        var data = GetFormatData();
        RebuildMesh(data);
        RefreshAdGroup(data);
    }

    protected override void OnDestroy()
    {
        if (!IsAllowed())
            return;
        DestroyNow(_mesh);
        foreach (var group in GroupsOfThisObject())
            Leave(group);
    }

    static Vector4 UVRegion(FormatData data) =>
        data.PreviewMaterial?.GetTexture(TextureId) is { } texture
            ? TextureUtils.ConvertToUVRegion(new(texture.Width, texture.Height), data.TextureRegion)
            : new(0, 0, 1, 1);

    Vector2 Extents(FormatData data)
    {
        var aspect = (float)Math.Max(1, data.TextureRegion.Width) / Math.Max(1, data.TextureRegion.Height);
        return (aspect < 1 ? new Vector2(aspect * _size, _size) : new Vector2(_size, _size / aspect)) / 2;
    }

    FormatData BuiltInFormat()
    {
        var data = EngineHost.Current.Service<BuiltIn>().Formats[(int)_format];
        if (data.PreviewMaterialLoaded)
            return data;

        data.PreviewMaterialLoaded = true;
        data.PreviewMaterial = ParleyMaterialAsset.Load($"ParleyInGameAds/ParleyInGameAdToolMaterial_{_format}");
        if (data.PreviewMaterial?.GetTexture(TextureId) is { } texture)
            data.TextureRegion = new(0, 0, texture.Width, texture.Height);
        return data;
    }

    void RebuildMesh(FormatData data)
    {
        DestroyNow(_mesh);
        _mesh = MeshUtils.CreateBentMesh(
            Extents(data),
            UVRegion(data),
            _radius,
            _angle,
            _smoothness,
            _bend == ParleyInGameAdBend.Convex ? 1 : -1
        );
        MeshFilter.Mesh = _mesh;
        SceneObjectUtils.EnsureComponent(SceneObject, ref _meshCollider)!.Mesh = _mesh;
        SceneObjectUtils.EnsureComponent(SceneObject, ref _meshRenderer)!.Material = data.PreviewMaterial;
    }

    /// <summary>What a surface is placed for.</summary>
    [SceneData]
    public sealed class FormatData
    {
        /// <summary>The material that the surface shows while it is placed.</summary>
        public Material? PreviewMaterial;

        /// <summary>The group that the surface belongs to.</summary>
        public string TextureId = "";

        /// <summary>The surface's part of the texture. It gives the surface its shape.</summary>
        public PixelRect TextureRegion;

        internal bool PreviewMaterialLoaded { get; set; }
    }

    sealed class BuiltIn
    {
        public FormatData[] Formats { get; } =
        [
            .. new[]
            {
                ParleyInGameAdFormat.Landscape,
                ParleyInGameAdFormat.Portrait,
                ParleyInGameAdFormat.Square,
            }.Select(format => new FormatData { TextureId = $"ParleyInGameAdTool_{format}" }),
        ];

        public Dictionary<ParleyInGameAdFormat, Material?> GroupMaterials { get; } = [];
    }
}
