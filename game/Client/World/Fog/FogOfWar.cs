using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Murk;

/// <summary>
/// Darkens the world but for what <see cref="FogOfWarUnit"/>s clear. Only units that have changed are drawn anew, and a
/// frame without any costs one quad.
/// </summary>
public sealed partial class FogOfWar : DioramaBehaviour
{
    const byte PartialFog = 20;
    const byte CompleteFog = 240;

    public Vector2i mapResolution = new(128, 128);
    public float mapSize = 128;

    /// <summary>The middle of the map in the world.</summary>
    public Vector2 mapOffset;

    /// <summary>
    /// Flattens the circles that units clear, as an isometric view does: they are sin(90° × this) as wide and as high
    /// as round ones.
    /// </summary>
    public Vector2 perspectiveScale;
    public FogOfWarPlane plane = FogOfWarPlane.XZ;
    public FogOfWarPhysics physics = FogOfWarPhysics.Physics3D;
    public TextureFilter filterMode;

    /// <summary>
    /// The team and the threads are here only to be read: the map is the same for all teams, and one thread draws it.
    /// </summary>
    public int team;
    public float partialFogAmount = 0.5f;
    public int threads = 2;

    /// <summary>
    /// Whether texture shapes clear their whole square. That is all this does; drawing stays on the main thread.
    /// </summary>
    public bool multithreaded;

    /// <summary>
    /// Whether only a change to a unit brings the map up to date. <see cref="manualUpdatePending"/> asks for an update
    /// too.
    /// </summary>
    public bool manualUpdateMode;
    public bool manualUpdatePending;

    readonly FogOfWarDrawerSoftware drawer = new();
    FogOfWarMap map;
    byte[] values = [];
    bool isStale;

    /// <summary>The fog that has woken last.</summary>
    public static FogOfWar? current => Alive(Units.Fog);

    /// <summary>The units that wait for the next update. No unit is in two of the three sets.</summary>
    public static IReadOnlySet<FogOfWarUnit> ToAdd => Units.ToAdd;
    public static IReadOnlySet<FogOfWarUnit> ToRemove => Units.ToRemove;
    public static IReadOnlySet<FogOfWarUnit> ToUpdate => Units.ToUpdate;
    public static bool needsManualUpdate => ToAdd.Count + ToRemove.Count + ToUpdate.Count > 0;

    /// <summary>
    /// The map as of the last update, row by row from the lower left; 0 is clear and 255 full fog.
    /// </summary>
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

    /// <summary>Makes a unit known, so that it is drawn again when the fog is reinitialised.</summary>
    public static void RegisterUnit(FogOfWarUnit unit) => Units.Registered.Add(unit);

    public static void AddUnit(FogOfWarUnit unit) =>
        (Units.ToRemove.Remove(unit) ? Units.ToUpdate : Units.ToAdd).Add(unit);

    public static void RemoveUnit(FogOfWarUnit unit)
    {
        if (Units.ToAdd.Remove(unit))
            return;

        Units.ToUpdate.Remove(unit);
        Units.ToRemove.Add(unit);
    }

    public static void UpdateUnit(FogOfWarUnit unit)
    {
        if (!ToAdd.Contains(unit) && !ToRemove.Contains(unit))
            Units.ToUpdate.Add(unit);
    }

    internal static void ForgetUnit(FogOfWarUnit unit) => Units.Registered.Remove(unit);

    /// <summary>Starts the map anew with the present settings.</summary>
    public void Reinitialize()
    {
        drawer.Initialise(map = new(mapResolution, mapSize, mapOffset, plane, physics, filterMode, multithreaded));
        drawer.Clear(byte.MaxValue);
        Array.Resize(ref values, map.pixelCount);
        drawer.GetValues(values);
        foreach (var unit in Units.Registered.Where(static unit => unit.IsActiveAndEnabled))
            UpdateUnit(unit);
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

    /// <summary>Returns the fog at a place. Outside the map, that is the fog of the nearest cell.</summary>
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

    /// <summary>
    /// Returns the mean of the fog over a part of the world, from 0 to 1. Off the map it is 1.
    /// </summary>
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
        UpdateSky();
        var isWanted = (!manualUpdateMode || manualUpdatePending || fogTexture is null) && (isStale || IsPictureStale);
        if (!needsManualUpdate && !isWanted)
            return;

        ProcessUnits();
        drawer.GetValues(values);
        isStale = false;
        UpdatePicture();
    }

    void ProcessUnits()
    {
        var units = Units;
        foreach (var unit in units.ToRemove)
            drawer.UnDrawShape(unit);
        foreach (var unit in units.ToAdd)
            Redraw(unit);
        foreach (var unit in units.ToUpdate)
            Redraw(unit);
        units.ToRemove.Clear();
        units.ToAdd.Clear();
        units.ToUpdate.Clear();
    }

    void Redraw(FogOfWarUnit unit)
    {
        drawer.UnDrawShape(unit);
        if (unit is { IsDestroyed: false, IsActiveAndEnabled: true })
            drawer.Draw(unit.GetShape(physics), perspectiveScale, unit);
    }

    sealed class Registry
    {
        public FogOfWar? Fog { get; set; }
        public HashSet<FogOfWarUnit> Registered { get; } = [];
        public HashSet<FogOfWarUnit> ToAdd { get; } = [];
        public HashSet<FogOfWarUnit> ToRemove { get; } = [];
        public HashSet<FogOfWarUnit> ToUpdate { get; } = [];
    }
}
