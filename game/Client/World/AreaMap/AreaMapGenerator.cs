using Wrenfield.Dunmarrow.Diorama;
using Vector2 = System.Numerics.Vector2;

namespace AreaMap;

/// <summary>A circle in the map's own space, which reaches from 0 to 1.</summary>
public sealed class CircleArea
{
    public float radius;
    public Vector2 position;
}

/// <summary>Shows the areas around its units on a sprite. However much changes in a frame, the map is drawn once.</summary>
public sealed class AreaMapGenerator : DioramaBehaviour
{
    public const int MaxAreaMapUnits = 400;

    static readonly PropertyId areaTextureId = "_AreaTex";

    public SpriteRenderer? spriteRenderer;
    public Material? displayMaterial;
    public Vector2 textureDimensions = new(128, 128);
    public float radiusScale = 1;
    public bool updateTextureOnStart = true;

    readonly List<AreaMapUnit> units = [];
    byte[] pixels = [];
    bool updateRequired;

    [SceneIgnore]
    public static AreaMapGenerator? staticInstance { get; private set; }

    /// <summary>The sprite's own copy of <see cref="displayMaterial"/>.</summary>
    [SceneIgnore]
    public Material? displayMaterialInstance { get; private set; }

    /// <summary>The map as a picture with one channel: 255 inside an area, and 0 outside of all.</summary>
    [SceneIgnore]
    public Texture? renderTexture { get; private set; }

    /// <summary>The map as of the last frame that changed it, from the top left.</summary>
    public ReadOnlySpan<byte> Pixels => pixels;

    [SceneIgnore]
    public void Register(AreaMapUnit unit)
    {
        if (units.Count >= MaxAreaMapUnits)
        {
            Log.Warning(
                $"Max number of area map units exceeded ({MaxAreaMapUnits}). This unit will not be rendered."
                    + "Consider increasing MaxAreaMapUnits in AreaMapGenerator"
            );
            return;
        }
        units.Add(unit);
        UpdateTexture();
    }

    [SceneIgnore]
    public void Unregister(AreaMapUnit unit)
    {
        units.Remove(unit);
        UpdateTexture();
    }

    public void UpdateTexture() => updateRequired = true;

    protected override void OnWake()
    {
        staticInstance = this;
        var (width, height) = ((int)textureDimensions.X, (int)textureDimensions.Y);
        pixels = new byte[width * height];
        renderTexture = new(width, height, TextureFormat.OneChannel) { Filter = TextureFilter.Mipmaps };
        displayMaterialInstance = displayMaterial?.Clone() ?? new();
        displayMaterialInstance.SetTexture(areaTextureId, renderTexture);
        spriteRenderer?.Material = displayMaterialInstance;
    }

    protected override void OnStart() => updateRequired |= updateTextureOnStart;

    protected override void OnLateUpdate()
    {
        if (!updateRequired)
            return;

        updateRequired = false;
        Array.Clear(pixels);
        foreach (var unit in units)
            Draw(unit.circleArea.position, unit.circleArea.radius * radiusScale);
        renderTexture!.SetPixels(pixels);
    }

    protected override void OnDestroy()
    {
        renderTexture?.Release();
        if (staticInstance == this)
            staticInstance = null;
    }

    void Draw(Vector2 center, float radius)
    {
        var (width, height) = (renderTexture!.Width, renderTexture.Height);
        var (left, right) = Span(center.X, radius, width);
        var (bottom, top) = Span(center.Y, radius, height);
        for (var y = bottom; y < top; y++)
        {
            for (var x = left; x < right; x++)
            {
                var point = new Vector2((x + 0.5f) / width, (y + 0.5f) / height);
                if (Vector2.DistanceSquared(point, center) <= radius * radius)
                    pixels[(height - 1 - y) * width + x] = byte.MaxValue;
            }
        }
    }

    static (int From, int To) Span(float center, float radius, int size) =>
        (
            Math.Clamp((int)((center - radius) * size), 0, size),
            Math.Clamp((int)((center + radius) * size) + 1, 0, size)
        );
}
