/*
 * Keeps its cells in one flat array and turns each position into an index from x, y and the width.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A fixed number of cells, row after row. Only <see cref="HasElementAt"/> checks the axes one by one.</summary>
public sealed class Grid<T>(Int2 size)
{
    readonly T[] elements = new T[size.x * size.y];

    public Int2 Size => size;

    /// <summary>
    /// With a width of 4, cell (1, 2) has index 9. An x of 5 in row 0 gives index 5, the same as
    /// cell (1, 1), which the array cannot notice.
    /// </summary>
    public int GetIndexForPosition(int x, int y) => x + y * size.x;

    public int GetIndexForPosition(Int2 position) => GetIndexForPosition(position.x, position.y);

    public bool HasElementAt(Int2 position) =>
        position.x >= 0 && position.x < size.x && position.y >= 0 && position.y < size.y;

    public T GetelementAt(int x, int y) => elements[GetIndexForPosition(x, y)];

    public T GetelementAt(Int2 position) => GetelementAt(position.x, position.y);

    public void SetElementAt(T element, int x, int y) => elements[GetIndexForPosition(x, y)] = element;

    public void SetElementAt(T element, Int2 position) => SetElementAt(element, position.x, position.y);
}
