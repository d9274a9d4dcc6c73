namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Which cells are lit. Enemies come from the dark.</summary>
public interface ILightField : IField
{
    /// <summary>So many cells along the edge are never lit.</summary>
    int BorderSize { get; }

    /// <summary>The width in cells of the ring around each light in which nothing spawns yet.</summary>
    float SpawnDistanceOffset { get; }

    LightFieldNode GetNode(Int2 cell);
    LightFieldNode GetNode(int x, int y) => GetNode(new Int2(x, y));

    /// <summary>Outside the field, the nearest cell answers.</summary>
    LightFieldNode GetNode(Vector2 position) => GetNode(Geometry.NearestCellTo(position));

    /// <summary>Adds or removes a light. Its radius is in cells.</summary>
    void ModifyLightArea(Vector2 position, float radius, LightFieldModifyTypes type);

    void SetSpawnable(Int2 cell, float angle);

    /// <summary>Whether a position lies on the board, and not in the border around it.</summary>
    bool IsWithinGameBoardBounds(Vector2 position);
}

public enum LightFieldModifyTypes
{
    Increase = 0,
    Decrease = 1,
}

public record struct LightFieldNode
{
    public int Lights;
    public int OffsetRings;

    /// <summary>A spawn node stands here, at this angle.</summary>
    public bool IsSpawnable;
    public float Angle;

    public readonly bool IsLight => Lights > 0;
    public readonly bool IsOffset => OffsetRings > 0;
}

public sealed class LightField(FieldGeometry geometry, int borderSize, float spawnDistanceOffset) : ILightField
{
    readonly LightFieldNode[] nodes = new LightFieldNode[geometry.Count];
    readonly CellRange insideBorder = new(
        Int2.One * borderSize,
        new(geometry.Width - borderSize - 1, geometry.Height - borderSize - 1)
    );

    public FieldGeometry Geometry => geometry;
    public int BorderSize => insideBorder.Min.x;
    public float SpawnDistanceOffset => spawnDistanceOffset;

    public LightFieldNode GetNode(Int2 cell) => nodes[geometry.IndexOf(cell)];

    public bool IsWithinGameBoardBounds(Vector2 position) => insideBorder.Contains(geometry.CellAt(position));

    public void ModifyLightArea(Vector2 position, float radius, LightFieldModifyTypes type)
    {
        var change = type == LightFieldModifyTypes.Increase ? 1 : -1;
        var ringRadius = radius + spawnDistanceOffset;
        var (centre, reach) = (geometry.CellAt(position), Int2.One * (int)ringRadius);
        foreach (var cell in new CellRange(centre - reach, centre + reach).Within(insideBorder))
        {
            var distanceSquared = (cell - centre).ToVector2().LengthSquared();
            ref var node = ref nodes[geometry.IndexOf(cell)];
            if (distanceSquared <= radius * radius)
                node.Lights += change;
            else if (distanceSquared <= ringRadius * ringRadius)
                node.OffsetRings += change;
        }
    }

    public void SetSpawnable(Int2 cell, float angle)
    {
        ref var node = ref nodes[geometry.IndexOf(cell)];
        (node.IsSpawnable, node.Angle) = (true, angle);
    }
}
