namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Draws the ground that the first guard of all can hit, for a scene that speaks of it.</summary>
public sealed class FirstGuardsSight : DioramaBehaviour
{
    protected override void OnEnable()
    {
        var line = Get<LineRenderer>()!;
        line.Points.Clear();
        var guards = ViewContexts.Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AttackRange));
        if (guards.FirstOrDefault() is { } guard)
            ShapeOutline.Draw(guard.AttackRange.Shape, line.Points);
    }
}
