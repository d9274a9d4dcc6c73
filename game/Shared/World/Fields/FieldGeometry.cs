namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The cells that all fields share, and the one mapping between them and positions on the board.</summary>
/// <param name="Offset">Where cell (0, 0) begins.</param>
/// <param name="Scale">The size of a cell.</param>
public readonly record struct FieldGeometry(int Width, int Height, Vector2 Offset, Vector2 Scale)
{
    /// <summary>Each square of the board is cut into detailLevel × detailLevel cells.</summary>
    public static FieldGeometry Of(GridBalanceValues grid, int detailLevel) =>
        new(grid.size.x * detailLevel, grid.size.y * detailLevel, grid.offset, Vector2.One / detailLevel);

    public int Count => Width * Height;

    public bool Contains(Int2 cell) => (uint)cell.x < (uint)Width && (uint)cell.y < (uint)Height;

    /// <summary>The cell's place in a field's arrays.</summary>
    public int IndexOf(Int2 cell) => cell.y * Width + cell.x;

    public Int2 CellOf(int index) => new(index % Width, index / Width);

    /// <summary>The cell at a position, which may lie outside the field.</summary>
    public Int2 CellAt(Vector2 position) => InCells(position).FloorToInt2();

    public Int2 NearestCellTo(Vector2 position) => Clamp(CellAt(position));

    /// <summary>What lies outside the field counts as lying at its edge.</summary>
    public CellRange NearestCellsTo(Bounds box) => new(NearestCellTo(box.Min), NearestCellTo(box.Max));

    public Vector2 InCells(Vector2 position) =>
        new((position.X - Offset.X) / Scale.X, (position.Y - Offset.Y) / Scale.Y);

    /// <summary>The cell's lower corner.</summary>
    public Vector2 PositionOf(Int2 cell) => cell.ToVector2() * Scale + Offset;

    public Int2 Clamp(Int2 cell) => Int2.Clamp(cell, Int2.Zero, new(Width - 1, Height - 1));

    public Vector2 Clamp(Vector2 position) => Vector2.Clamp(position, Offset, PositionOf(new(Width, Height)));

    /// <summary>The field's cells under a rectangle. One whose edge lies on a border covers the cell beyond it too.</summary>
    public CellRange CellsUnder(Vector2 centre, Vector2 size) =>
        new CellRange(CellAt(centre - size * 0.5f), CellAt(centre + size * 0.5f)).Within(
            new(Int2.Zero, new(Width - 1, Height - 1))
        );

    public CellRange CellsUnder(in Shape2D rect) =>
        rect.Type == Shape2D.ShapeType.AaRect
            ? CellsUnder(rect.Offset, rect.Size)
            : throw new NotSupportedException($"Only a rectangle covers cells, not a {rect.Type}.");
}

/// <summary>Something known about each cell of the board.</summary>
public interface IField
{
    FieldGeometry Geometry { get; }
    int Width => Geometry.Width;
    int Height => Geometry.Height;
    float OffsetX => Geometry.Offset.X;
    float OffsetY => Geometry.Offset.Y;
    float ScaleX => Geometry.Scale.X;
    float ScaleY => Geometry.Scale.Y;
}
