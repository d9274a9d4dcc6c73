namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The ring of places around the light where enemies appear. Positions are cells of the light field.</summary>
public interface ISpawnNodeService
{
    int NodeCount { get; set; }

    /// <summary>The angle between two nodes, in whole degrees.</summary>
    float AngleBetween { get; }

    void CreateNodes(CoreContext coreContext, CoreEntityId nightEntityId);

    /// <summary>The place between the two nodes on either side of the angle, which is in degrees.</summary>
    Vector2 GetSpawnPositionForAngle(CoreContext coreContext, float angle);

    /// <summary>Moves a node to where the ray from source through hitPoint leaves the light for good.</summary>
    void MarkUnitSpawnPositions(
        CoreContext coreContext,
        ILightField lightField,
        Vector2 source,
        Vector2 hitPoint,
        float currentAngle,
        int currentSpawnNodeIndex
    );
}

public sealed class SpawnNodeService : ISpawnNodeService
{
    public const int FullCircle = 360;

    public int NodeCount { get; set; }
    public float AngleBetween => NodeCount == 0 ? 0 : FullCircle / NodeCount;

    public void CreateNodes(CoreContext coreContext, CoreEntityId nightEntityId)
    {
        for (var index = 0; index < NodeCount; index++)
        {
            // The ring of a night that has just ended may still stand.
            if (coreContext.TryGetEntityWithSpawnNodeIndex(index) is { } old)
            {
                old.RemoveSpawnNodeIndex();
                old.IsDestroy = true;
            }

            var node = coreContext.CreateEntity();
            node.AddSpawnNodeIndex(index);
            node.AddSpawnNode(Vector2.Zero, 0, 0);
            node.AddDependency(nightEntityId);
        }
    }

    public Vector2 GetSpawnPositionForAngle(CoreContext coreContext, float angle)
    {
        angle = Maths.Mod(angle, FullCircle);
        var index = Math.Min((int)(angle / AngleBetween), NodeCount - 1);
        var left = coreContext.GetEntityWithSpawnNodeIndex(index).SpawnNode;
        var right = coreContext.GetEntityWithSpawnNodeIndex((index + 1) % NodeCount).SpawnNode;
        return Vector2.Lerp(left.Position, right.Position, (angle - left.Angle) / AngleBetween);
    }

    public void MarkUnitSpawnPositions(
        CoreContext coreContext,
        ILightField lightField,
        Vector2 source,
        Vector2 hitPoint,
        float currentAngle,
        int currentSpawnNodeIndex
    )
    {
        Int2? firstDark = null;
        Int2? last = null;
        foreach (var cell in new CellRay(lightField.Geometry, source, hitPoint))
        {
            var light = lightField.GetNode(cell);
            firstDark = light.IsLight || light.IsOffset ? null : firstDark ?? cell;
            last = cell;
        }

        if ((firstDark ?? last) is not { } place)
            return;

        var position = place.ToVector2();
        coreContext
            .GetEntityWithSpawnNodeIndex(currentSpawnNodeIndex)
            .ReplaceSpawnNode(position, currentAngle, Vector2.DistanceSquared(source, position));
        lightField.SetSpawnable(place, currentAngle);
    }
}
