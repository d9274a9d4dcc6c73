/*
 * Defines the data for a flow field: a one-byte compass direction, a node's obstacle and path
 * state, and an optional node paired with a vector.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class FlowField
{
    /// <summary>North is +y and east is +x.</summary>
    public enum Direction : byte
    {
        /// <summary>
        /// Being zero, this is the direction of a default Node.
        /// </summary>
        None = 0,
        NW = 1,
        N = 2,
        NE = 3,
        W = 4,
        E = 5,
        SW = 6,
        S = 7,
        SE = 8,
    }

    public record struct Node
    {
        public int closestObstacleId;
        public Direction DirectionType;
        public bool HasObstaclesItself;
        public bool Pathable;
        public bool LineOfSight;
    }

    public record struct NodeWithDirection
    {
        public Node? node;
        public Vector2 direction;
    }
}
