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

/// <summary>Keeps the nearest of the candidates it is shown that lies inside the range. Among equals the first wins.</summary>
struct Nearest(Vector2 position, float range = float.PositiveInfinity)
{
    float shortestSquared = range * range;

    public CoreEntity? Entity { get; private set; }

    public void Consider(CoreEntity candidate) => Consider(candidate, standingAt: candidate);

    public void Consider(CoreEntity candidate, CoreEntity standingAt)
    {
        if (standingAt.HasTransform)
            Consider(candidate, standingAt.Transform.Value.Position);
    }

    public void Consider(CoreEntity candidate, Vector2 at)
    {
        var squared = Vector2.DistanceSquared(position, at);
        if (squared < shortestSquared)
            (Entity, shortestSquared) = (candidate, squared);
    }
}
