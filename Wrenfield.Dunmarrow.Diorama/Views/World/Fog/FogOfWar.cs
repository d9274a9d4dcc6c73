using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Murk;

/// <summary>
/// Darkens the world but for what <see cref="FogOfWarUnit"/>s clear, through the fog renderer on its object. Only units
/// that have changed are drawn anew, and a frame without any costs nothing.
/// </summary>
public sealed class FogOfWar : DioramaBehaviour
{
    const byte PartialFog = 20;
    const byte CompleteFog = 240;

    public Vector2i mapResolution = new(128, 128);
    public float mapSize = 128;

    /// <summary>The middle of the map in the world.</summary>
    public Vector2 mapOffset;

    /// <summary>An isometric circle is sin(90° × this) as wide and as high as a round one.</summary>
    public Vector2 perspectiveScale = Vector2.One;
    public FogOfWarPlane plane;
    public FogOfWarPhysics physics = FogOfWarPhysics.Physics2D;
    public TextureFilter filterMode;
    public int blurIterations;

    readonly FogOfWarDrawerSoftware drawer = new();
    FogOfWarMap map;
    byte[] values = [];
    bool isStale;

    /// <summary>The one that has woken last.</summary>
    public static FogOfWar? current => Alive(Units.Fog);

    /// <summary>As of the last update, row by row from the lower left; 0 is clear and 255 full fog.</summary>
    [SceneIgnore]
    public ReadOnlySpan<byte> fogValues
    {
        get => values;
        set
        {
            drawer.SetValues(value);
            isStale = true;
        }
    }

    internal FogOfWarMap Map => map;

    static Registry Units => EngineHost.Current.Service<Registry>();

    public static void AddUnit(FogOfWarUnit unit)
    {
        Units.Enabled.Add(unit);
        Units.Changed.Add(unit);
    }

    public static void RemoveUnit(FogOfWarUnit unit)
    {
        Units.Enabled.Remove(unit);
        Units.Changed.Add(unit);
    }

    public static void UpdateUnit(FogOfWarUnit unit) => Units.Changed.Add(unit);

    /// <summary>Takes over changed settings.</summary>
    public void Reinitialize()
    {
        drawer.Initialise(map = new(mapResolution, mapSize, mapOffset, plane, physics, filterMode));
        drawer.Clear(byte.MaxValue);
        Array.Resize(ref values, map.pixelCount);
        drawer.GetValues(values);
        Units.Changed.UnionWith(Units.Enabled);
        isStale = true;
    }

    public void SetAll(byte value)
    {
        drawer.Clear(value);
        isStale = true;
    }

    public Vector2i WorldPositionToFogPosition(Vector3 position) =>
        new Vector2i(
            (FogOfWarConversion.WorldToFogPlane(position, map.plane) - map.offset) * map.resolution.vector2 / map.size
        ) + new Vector2i(map.resolution.x / 2, map.resolution.y / 2);

    /// <summary>Outside the map, that of the nearest cell.</summary>
    public byte GetFogValue(Vector3 position)
    {
        var (x, y) = WorldPositionToFogPosition(position);
        var (width, height) = map.resolution;
        return values[Math.Clamp(x, 0, width - 1) + width * Math.Clamp(y, 0, height - 1)];
    }

    public bool IsInFog(Vector3 position, byte minimum) => GetFogValue(position) > minimum;

    public bool IsInFog(Vector3 position, float minimum) => IsInFog(position, (byte)(minimum * byte.MaxValue));

    public bool IsInPartialFog(Vector3 position) => IsInFog(position, PartialFog);

    public bool IsInCompleteFog(Vector3 position) => IsInFog(position, CompleteFog);

    /// <summary>The mean of the fog over a part of the world, from 0 to 1. Off the map it is 1.</summary>
    public float VisibilityOfArea(Rect area)
    {
        var (min, max, sum) = (Corner(area.Min), Corner(area.Max), 0);
        for (var y = min.y; y < max.y; y++)
        for (var x = min.x; x < max.x; x++)
            sum += values[x + y * map.resolution.x];
        return (max.x - min.x) * (max.y - min.y) is > 0 and var count ? sum / 255f / count : 1;

        Vector2i Corner(Vector2 world) =>
            new(Vector2.Clamp(map.WorldToFog(world), Vector2.Zero, map.resolution.vector2));
    }

    protected override void OnWake()
    {
        Units.Fog = this;
        Reinitialize();
    }

    protected override void OnLateUpdate()
    {
        var units = Units;
        if (!isStale && units.Changed.Count == 0)
            return;

        foreach (var unit in units.Changed)
        {
            drawer.UnDrawShape(unit);
            if (units.Enabled.Contains(unit))
                drawer.Draw(unit.GetShape(physics), perspectiveScale, unit);
        }
        units.Changed.Clear();
        drawer.GetValues(values);
        isStale = false;
        if (Get<FogRenderer>() is not { } renderer)
            return;

        // A cell's value holds at its lower left corner, and a picture's in the middle of its pixel.
        renderer.Area = Rect.Around(map.offset - new Vector2(map.size / 2) / map.resolution.vector2, new(map.size));
        renderer.SetMap(values, map.resolution.x, blurIterations);
    }

    sealed class Registry
    {
        public FogOfWar? Fog { get; set; }
        public HashSet<FogOfWarUnit> Enabled { get; } = [];
        public HashSet<FogOfWarUnit> Changed { get; } = [];
    }
}
