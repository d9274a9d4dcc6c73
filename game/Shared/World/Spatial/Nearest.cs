namespace Wrenfield.Dunmarrow.DMShared;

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
