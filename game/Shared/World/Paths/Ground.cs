using System.Collections;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Where a survivor could walk at one moment. It is a copy, so another thread may read it.</summary>
sealed class Ground
{
    readonly BitArray walkable;

    public Ground(ICostField costField)
    {
        Geometry = costField.Geometry;
        walkable = new(Geometry.Count);
        var obstacleIds = costField.ObstacleIds;
        for (var index = 0; index < obstacleIds.Length; index++)
            walkable[index] = obstacleIds[index] == 0;
    }

    public FieldGeometry Geometry { get; }

    public bool IsWalkable(Int2 cell) => Geometry.Contains(cell) && walkable[Geometry.IndexOf(cell)];
}
