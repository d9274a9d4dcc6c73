/*
 * Puts one surface of an advertisement texture on a mesh and can undo it. OnWake notes the
 * renderer, the mesh filter and the first material; Configure makes its checks before it changes
 * anything, then takes one of two ways. With the group's transition shader, the mesh gives way to
 * a copy with adjusted texture coordinates, and the object's own values go into the renderer's
 * property block rather than into the material. Otherwise the texture is set on the material
 * itself, unless the renderer already uses it. Release, which also runs on destruction, takes back
 * the mesh, the block and the material.
 */
namespace Parley;

[Flags]
public enum ParleyInGameAdLogFlags
{
    None = 0,
    ApplyCustomMesh = 1,
    RestoreDefaultMesh = 2,
    Everything = ApplyCustomMesh | RestoreDefaultMesh,
}

/// <summary>
/// Shows one surface of an advertisement texture on its object's mesh. The group that lists it tells it which.
/// </summary>
public class ParleyInGameAd : DioramaBehaviour
{
    const string Tag = "ParleyInGameAd";
    const float ApproximateCubeSideFlagsMaxAngleDifference = 50;
    /// <summary>
    /// A share of the surface's width and height that stays free along each edge.
    /// </summary>
    const float AdjustedUVSafetyMargin = 0.005f;
    const int UVRegionChannel = 3;

    static readonly PropertyId mainTexture = "_MainTex";
    static readonly PropertyId transition = "_Transition";
    static readonly PropertyId transitionInfo = "_TransitionInfos";
    static readonly PropertyId uvRegion = "_UVRegion";
    static readonly PropertyId overlay = "_OverlayTex";
    static readonly PropertyId overlayEnabled = "_OverlayTexEnabled";

    /// <summary>The number of the surface, as the publisher's site counts those of the texture.</summary>
    public int SurfaceIndex;

    /// <summary>
    /// Whether the mesh keeps its own material, which can't change from one advertisement to the next.
    /// </summary>
    public bool OverrideAdGroupMaterial;

    /// <summary>The number of the mesh's material that the group's material replaces.</summary>
    public int MaterialIndex;
    /// <summary>
    /// Read in ApplyPropertyBlock, as is OverlayTexture, so a new value shows only after the next
    /// Configure with transitions enabled.
    /// </summary>
    public ParleyTextureTransitionType TransitionType = ParleyTextureTransitionType.Push;

    /// <summary>A texture that lies over the advertisement, such as a frame or a dirty pane.</summary>
    public Texture? OverlayTexture;

    /// <summary>
    /// The corners of the mesh's box, in the order of <see cref="MathUtils.GetBoundsCorners"/>. Null until it shows
    /// something.
    /// </summary>
    [SceneIgnore]
    public Vector3[]? LocalBoundsCorners;

    MeshRenderer? _renderer;
    MeshFilter? _meshFilter;
    Material? _defaultMaterial;
    /// <summary>
    /// Kept apart from MaterialIndex, which can be set at any time, so that Release puts the
    /// material back where it came from.
    /// </summary>
    int _defaultMaterialIndex;
    ParleyInGameAdImpressionTracker? _impressionTracker;
    ParleyInGameAdClickHandler? _clickHandler;
    /// <summary>
    /// X and Y are the corner, Z and W the width and height, as shares of the texture: here for the
    /// size given in the texture's info, in the next field for the texture as loaded.
    /// </summary>
    Vector4 _originalUVRegion = new(0, 0, 1, 1);
    Vector4 _textureUVRegion = new(0, 0, 1, 1);
    /// <summary>
    /// Set only while the copy is in use; null tells RestoreDefaultMesh that there is nothing to
    /// put back.
    /// </summary>
    Mesh? _defaultMesh;
    Mesh? _customMesh;

    /// <summary>
    /// The flags live in the services of the current host, so the advertisements of that host share
    /// them.
    /// </summary>
    public static ParleyInGameAdLogFlags GlobalLogFlags
    {
        get => EngineHost.Current.Service<Slot>().LogFlags;
        set => EngineHost.Current.Service<Slot>().LogFlags = value;
    }

    public ParleyInGameAdImpressionTracker ImpressionTracker =>
        SceneObjectUtils.EnsureComponent(SceneObject, ref _impressionTracker)!;
    public ParleyInGameAdClickHandler ClickHandler => SceneObjectUtils.EnsureComponent(SceneObject, ref _clickHandler)!;
    public MeshRenderer? Renderer => _renderer;
    public bool TransitionsEnabled { get; private set; }

    /// <summary>Which sides of the box show the advertisement; see <see cref="CubeSideFlags"/>.</summary>
    public int ApproximateCubeSideFlags { get; private set; }
    public BoundingBox LocalBounds { get; private set; }

    /// <summary>Begins to show its surface of the set.</summary>
    public void Configure(ParleyInGameAdTextures? adTextures, Material? adGroupMaterial)
    {
        // Returning from one of these checks leaves an earlier advertisement on show. Once
        // FindProblem gives null, the renderer, the mesh filter, its mesh and the surface are
        // known to exist, which the code below relies on.
        if (FindProblem(adTextures) is { } problem)
        {
            Log.Warning(problem);
            return;
        }
        var surface = adTextures!.TextureInfo.surfaces[SurfaceIndex];
        if (surface.assets.Count == 0)
        {
            Log.Info($"No assets for surface {SurfaceIndex}.");
            return;
        }
        if (surface.assets[0] is not { } activeAsset)
        {
            Log.Warning($"Missing asset 0 for surface {SurfaceIndex}.");
            return;
        }
        if (Alive(adTextures.TexturesWithAssets?.ElementAtOrDefault(0)?.Texture) is not { } texture)
        {
            Log.Warning($"Missing asset 0 texture for surface {SurfaceIndex}.");
            return;
        }
        var material = OverrideAdGroupMaterial ? GetMaterial(MaterialIndex) : adGroupMaterial;
        if (material is null)
        {
            Log.Warning("Material is null.");
            return;
        }

        // Must come before TransitionsEnabled is worked out, since that reads the material back
        // from the mesh.
        if (!OverrideAdGroupMaterial)
            SetMaterial(MaterialIndex, adGroupMaterial);
        var mesh = _meshFilter!.Mesh!;
        ApproximateCubeSideFlags = MeshUtils.ApproximateCubeSideFlags(mesh, ApproximateCubeSideFlagsMaxAngleDifference);
        LocalBounds = mesh.Bounds;
        // The array is made once and refilled, so whoever holds it sees the new corners.
        MathUtils.GetBoundsCorners(LocalBounds, LocalBoundsCorners ??= new Vector3[MathUtils.BoundsCornerCount]);

        // The two regions differ if the texture was rounded up to powers of two.
        _originalUVRegion = TextureUtils.ConvertToUVRegion(adTextures.TextureInfo.textureSize, surface.textureRegion);
        _textureUVRegion = TextureUtils.ConvertToUVRegion(new(texture.Width, texture.Height), surface.textureRegion);
        // A mesh that keeps a different material of its own gets false, even if the group's
        // material has the shader.
        TransitionsEnabled =
            ParleyTextureTransitionUtils.IsUsingTextureTransitionShader(adGroupMaterial)
            && GetMaterial(MaterialIndex) == adGroupMaterial;
        if (TransitionsEnabled)
        {
            ApplyCustomMesh();
            ApplyPropertyBlock();
        }
        else if (!TextureUtils.IsTextureUsedByAnyMaterial(texture, _renderer!.Materials))
        {
            material.SetTexture(mainTexture, texture);
        }
        ImpressionTracker.Configure(this, adTextures, SurfaceIndex, activeAsset, TransitionsEnabled);
        ClickHandler.Configure(activeAsset);
    }

    /// <summary>Gives the object its own mesh and material back.</summary>
    public void Release()
    {
        // The fields are read, not the properties, which would go through EnsureComponent even
        // while the object is being destroyed.
        Alive(_impressionTracker)?.Release();
        Alive(_clickHandler)?.Release();
        TransitionsEnabled = false;
        _renderer?.Block.Clear();
        RestoreDefaultMesh();
        if (_renderer is not null)
            SetMaterial(_defaultMaterialIndex, _defaultMaterial);
    }

    /// <summary>The number of the picture on show plus how far it has moved on, and how many take turns.</summary>
    internal void ShowTransition(Vector4 info)
    {
        if (TransitionsEnabled)
            _renderer!.Block.SetVector(transitionInfo, info);
    }

    protected override void OnWake()
    {
        _renderer = Get<MeshRenderer>();
        if (_renderer is not null)
            (_defaultMaterialIndex, _defaultMaterial) = (MaterialIndex, GetMaterial(MaterialIndex));
        _meshFilter = Get<MeshFilter>();
        // Reading the two properties fills their fields now rather than at the first Configure.
        _ = (ImpressionTracker, ClickHandler);
    }

    protected override void OnDestroy() => Release();

    /// <summary>
    /// The order counts, as later arms rely on earlier ones: adTextures is tested for null before
    /// its surfaces are read. A negative or too large SurfaceIndex makes ElementAtOrDefault give
    /// null and so ends as a missing surface.
    /// </summary>
    string? FindProblem(ParleyInGameAdTextures? adTextures) =>
        this switch
        {
            { _renderer: null } => "Missing MeshRenderer component.",
            { _meshFilter: null } => "Missing MeshFilter component.",
            { _meshFilter.Mesh: null or { IsDestroyed: true } } => "Missing Mesh.",
            _ when adTextures is null => "Missing ad textures.",
            _ when adTextures.TextureInfo.surfaces?.ElementAtOrDefault(SurfaceIndex) is null =>
                $"Missing surface {SurfaceIndex}.",
            _ => null,
        };

    /// <summary>
    /// An index of 0 or below means the renderer's Material. Of three materials, 1 and 2 come from
    /// the list, while 3 gives a warning and null. SetMaterial follows the same rule.
    /// </summary>
    Material? GetMaterial(int index)
    {
        var materials = _renderer!.Materials;
        if (index < 1)
            return _renderer.Material;
        if (index < materials.Count)
            return materials[index];
        Log.Warning("MaterialIndex is out of range.");
        return null;
    }

    void SetMaterial(int index, Material? material)
    {
        var materials = _renderer!.Materials;
        if (index < 1)
            _renderer.Material = material;
        else if (index < materials.Count)
            materials[index] = material;
        else
            Log.Warning("MaterialIndex is out of range.");
    }

    /// <summary>A copy whose places in the texture lie within the surface.</summary>
    void ApplyCustomMesh()
    {
        // Without this a second Configure would copy the copy, move its coordinates twice and lose
        // the object's own mesh.
        RestoreDefaultMesh();
        _defaultMesh = _meshFilter!.Mesh!;
        _customMesh = MeshUtils.CloneMesh(_defaultMesh);
        var (from, to) = (_originalUVRegion, _textureUVRegion);
        _customMesh.SetUVs(0, [.. _customMesh.GetUVs(0).Select(uv => new Vector4(Move(uv), 0, 0))]);
        _customMesh.SetUVs(UVRegionChannel, [.. _customMesh.Vertices.Select(_ => to)]);
        _customMesh.Colors = [.. _customMesh.Vertices.Select(_ => new Vector4(SurfaceIndex, 0, 0, 0))];
        _meshFilter.Mesh = _customMesh;
        LogIf(ParleyInGameAdLogFlags.ApplyCustomMesh, "#00FFCC", "applied custom mesh.");

        Vector2 Move(Vector4 uv)
        {
            // With X 0.5 and width 0.5 in the first region, and X 0.4 and width 0.4 in the second,
            // a coordinate of 0.75 is a share of 0.5 and becomes 0.6.
            var share = new Vector2((uv.X - from.X) / from.Z, (uv.Y - from.Y) / from.W);
            // Coordinates on or beyond the surface's edge are pulled inside: a share of 1 becomes
            // 0.995.
            share = Vector2.Clamp(share, new(AdjustedUVSafetyMargin), new(1 - AdjustedUVSafetyMargin));
            return new Vector2(to.X, to.Y) + share * new Vector2(to.Z, to.W);
        }
    }

    void RestoreDefaultMesh()
    {
        DestroyNow(_customMesh);
        _customMesh = null;
        if (_defaultMesh is null || _meshFilter is null)
            return;

        _meshFilter.Mesh = _defaultMesh;
        _defaultMesh = null;
        LogIf(ParleyInGameAdLogFlags.RestoreDefaultMesh, "#00FF99", "restored default mesh.");
    }

    void ApplyPropertyBlock()
    {
        var block = _renderer!.Block;
        // Drops what an earlier Configure left, such as an overlay that has since been taken away.
        // The transition's progress stays unset until ShowTransition is called.
        block.Clear();
        block.SetFloat(transition, (float)TransitionType);
        block.SetVector(uvRegion, _textureUVRegion);
        block.SetFloat(overlayEnabled, OverlayTexture is null ? 0 : 1);
        if (OverlayTexture is not null)
            block.SetTexture(overlay, OverlayTexture);
    }

    void LogIf(ParleyInGameAdLogFlags flag, string color, string what) =>
        LogUtils.ConditionalLog(GlobalLogFlags.HasFlag(flag), color, Tag, $"{SceneObject.Name} {what}");

    /// <summary>
    /// Starts with None, so neither mesh message is asked for until someone sets GlobalLogFlags.
    /// </summary>
    sealed class Slot
    {
        public ParleyInGameAdLogFlags LogFlags { get; set; }
    }
}
