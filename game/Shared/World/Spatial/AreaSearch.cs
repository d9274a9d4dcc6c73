namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Asks the spatial grid without allocating. Each answer is good until the next question.</summary>
sealed class AreaSearch(IQuadTreeReadOnly<CoreEntity> grid)
{
    readonly List<CoreEntity> found = [];

    /// <summary>The entities whose hitbox overlaps the area.</summary>
    public List<CoreEntity> Inside(in Shape2D area, Func<CoreEntity, bool> isWanted)
    {
        Near(new Bounds(area), isWanted);
        var kept = 0;
        for (var i = 0; i < found.Count; i++)
        {
            if (found[i].IsInside(area))
                found[kept++] = found[i];
        }
        found.RemoveRange(kept, found.Count - kept);
        return found;
    }

    /// <summary>The entities in the cells that the box touches.</summary>
    public List<CoreEntity> Near(Bounds box, Func<CoreEntity, bool> isWanted)
    {
        found.Clear();
        grid.Query(found, box, isWanted);
        return found;
    }
}
