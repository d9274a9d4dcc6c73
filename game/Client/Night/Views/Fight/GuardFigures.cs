namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The bodies of the guards on their spots.</summary>
sealed class GuardFigures
{
    // A sprite keeps some room around its body for the weapon.
    const float BodyShare = 0.7f;

    readonly List<SpriteRenderer> bodies = [];
    readonly List<Rect> areas = [];
    long measuredInFrame = -1;

    public void Add(SpriteRenderer body) => bodies.Add(body);

    public void Remove(SpriteRenderer body) => bodies.Remove(body);

    /// <summary>Returns the body of a guard who stands in that area; null if nobody does. All in pixels of the screen.</summary>
    public Rect? FindIn(Rect area, Camera camera)
    {
        if (measuredInFrame != Time.Frame)
            Measure(camera);
        foreach (var guard in areas)
        {
            if (guard.Overlaps(area))
                return guard;
        }
        return null;
    }

    /// <summary>Returns how far that area must rise to lie above all guards whom it would cover.</summary>
    public float RiseAbove(Rect area, Camera camera)
    {
        var rise = 0f;
        while (FindIn(area with { Y = area.Y + rise }, camera) is { } guard)
            rise = guard.YMax - area.Y + 1;
        return rise;
    }

    void Measure(Camera camera)
    {
        measuredInFrame = Time.Frame;
        areas.Clear();
        foreach (var body in bodies)
        {
            var bounds = body.Bounds;
            var (low, high) = (camera.ToScreen(new(bounds.Min, 0)), camera.ToScreen(new(bounds.Max, 0)));
            areas.Add(Rect.Around((low + high) / 2, (high - low) * BodyShare));
        }
    }
}
