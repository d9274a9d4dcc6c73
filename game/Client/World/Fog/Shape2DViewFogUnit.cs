namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Moves its object to a circle or cone of the board, and has its fog unit clear that.</summary>
public sealed class Shape2DViewFogUnit : Shape2DView
{
    /// <summary>How many cells are cleared beyond the shape.</summary>
    public float margin;

    protected override void Show()
    {
        var unit = Found<IFogUnit>(null);
        var heading = BoardSpace.ToWorld(Directions.FromDegrees(Value.Rotation));
        Transform.Position = BoardSpace.ToWorld(Value.Offset);
        unit.Radius = Value.Radius > 0 ? Value.Radius + margin : 0;
        unit.Angle = Value.Type == Shape2D.ShapeType.Cone ? Value.Angle : 360;
        unit.Direction = float.RadiansToDegrees(MathF.Atan2(heading.X, heading.Y));
        unit.UpdateUnit();
    }
}
