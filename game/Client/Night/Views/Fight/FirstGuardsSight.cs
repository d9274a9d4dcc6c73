using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Draws the ground that the first guard of all can hit, for a scene that speaks of it, and spreads lamps over it.</summary>
public sealed class FirstGuardsSight : DioramaBehaviour
{
    /// <summary>How far out the lamps stand, so that they light the whole ground and little beyond it.</summary>
    const float ShareOfRange = 0.65f;

    // Only now has the view got its place, and the lamps move with it.
    protected override void OnStart()
    {
        var ground = Get<LineRenderer>()!.Points;
        var guards = ViewContexts.Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AttackRange));
        if (guards.FirstOrDefault() is not { } guard)
            return;

        ShapeOutline.Draw(guard.AttackRange.Shape, ground);
        var lamps = GetInChildren(new List<LightPool>());
        for (var i = 0; i < lamps.Count; i++)
        {
            var rim = ground[(2 * i + 1) * ground.Count / (2 * lamps.Count)];
            lamps[i].Transform.Position = new(Vector2.Lerp(ground[0], rim, ShareOfRange), 0);
        }
    }
}
