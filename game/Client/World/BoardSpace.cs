using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Converts between the cells of the board and the flat world in which its pictures are drawn.
/// </summary>
public static class BoardSpace
{
    // The pictures are baked for this one way of looking at the board.
    static readonly System.Numerics.Matrix4x4 projection = new GameBoardTransformService()
        .CreateGameBoardTransform(GameBoardConfig.CreateDefault(new()))
        .Convert();

    public static Vector3 ToWorld(Vector2 cells, float height = 0) =>
        Vector3.Transform(new(cells, -height), projection) with
        {
            Z = 0,
        };

    public static Vector3 ToWorld(DMShared.Vector2 cells, float height = 0) => ToWorld(cells.Convert(), height);

    /// <summary>
    /// Returns where the anchor of a sprite lies in the world. The anchor has its place on the board and then its
    /// height.
    /// </summary>
    public static Vector3 ToWorld(Vector3 anchor) => ToWorld(new Vector2(anchor.X, anchor.Y), anchor.Z);

    /// <summary>Returns how far up the picture something moves when it stands that high.</summary>
    public static float Rise(float height) => ToWorld(Vector2.Zero, height).Y;

    /// <summary>Returns the baked direction, from 0 to 7, of a movement on the board.</summary>
    public static int DirectionOf(Vector2 movement) => (Directions.Eighth(movement) + 1) % 8;
}
