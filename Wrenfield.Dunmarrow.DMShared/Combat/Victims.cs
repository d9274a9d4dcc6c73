namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Whom an attack can reach.</summary>
static class Victims
{
    public static bool CanHurt(this DamageInfo damage, CoreEntity victim) => damage.canDamageFlying || !victim.IsFlying;

    public static bool Includes(this DamageTargetType kinds, CoreEntity victim) =>
        ((kinds & DamageTargetType.Unit) != 0 && victim.IsUnit)
        || ((kinds & DamageTargetType.Building) != 0 && victim.IsBuilding);

    public static bool IsInside(this CoreEntity victim, in Shape2D area) =>
        victim.HasHitbox && Shape2D.Overlaps(victim.Hitbox.Shape, area);

    public static bool HasInRange(this CoreEntity attacker, CoreEntity victim) =>
        attacker.HasAttackRange
        && victim.HasHitbox
        && Shape2D.Overlaps(attacker.AttackRange.Shape, victim.Hitbox.Shape);
}

/// <summary>Asks the spatial grid without allocating. Each answer is good until the next question.</summary>
sealed class AreaSearch(IQuadTreeReadOnly<CoreEntity> grid)
{
    readonly List<CoreEntity> found = [];

    /// <summary>Those whose hitbox overlaps the area.</summary>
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

    /// <summary>Those in the cells that the box touches.</summary>
    public List<CoreEntity> Near(Bounds box, Func<CoreEntity, bool> isWanted)
    {
        found.Clear();
        grid.Query(found, box, isWanted);
        return found;
    }
}
