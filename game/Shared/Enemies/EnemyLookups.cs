namespace Wrenfield.Dunmarrow.DMShared.Core;

static class EnemyLookups
{
    /// <summary>What an enemy strikes when it is after this target: for a spot, its building. Nothing if that is dead.</summary>
    public static CoreEntity? VictimBehind(this CoreContext core, CoreEntityId targetId) =>
        core.TryGetEntityWithId(targetId) is { HasAimTargetableByUnits: true } target
        && core.TryGetEntityWithId(target.AimTargetableByUnits.AimTarget) is { IsDead: false, HasHitbox: true } victim
            ? victim
            : null;

    public static float SquaredDistanceTo(this CoreEntity unit, CoreEntity other) =>
        Vector2.DistanceSquared(unit.Transform.Value.Position, other.Transform.Value.Position);

    public static bool IsWithin(this CoreEntity unit, float distance, CoreEntity other) =>
        other.HasTransform && unit.SquaredDistanceTo(other) <= distance * distance;
}
