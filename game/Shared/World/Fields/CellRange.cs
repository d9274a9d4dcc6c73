/*
 * Describes a block of grid cells that can be tested, cut to another block and walked with
 * foreach. A range whose Min exceeds its Max on either axis is empty, for Contains and for the
 * walk alike.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A rectangle of cells with both corners included, walked column by column.</summary>
public readonly record struct CellRange(Int2 Min, Int2 Max)
{
    public bool Contains(Int2 cell) => Min.x <= cell.x && cell.x <= Max.x && Min.y <= cell.y && cell.y <= Max.y;

    /// <summary>
    /// Ranges that don't meet give an empty one: x from 0 to 2 within 5 to 9 becomes 5 to 2.
    /// </summary>
    public CellRange Within(CellRange other) =>
        new(
            new(Math.Max(Min.x, other.Min.x), Math.Max(Min.y, other.Min.y)),
            new(Math.Min(Max.x, other.Max.x), Math.Min(Max.y, other.Max.y))
        );

    public Enumerator GetEnumerator() => new(this);

    public struct Enumerator(CellRange range)
    {
        /// <summary>
        /// Starts one cell before the first, because MoveNext steps before Current is read.
        /// </summary>
        Int2 cell = new(range.Min.x, range.Min.y - 1);

        public readonly Int2 Current => cell;

        public bool MoveNext()
        {
            if (++cell.y > range.Max.y)
                cell = new(cell.x + 1, range.Min.y);
            // The test on y ends the walk at once if the columns are empty.
            return cell.x <= range.Max.x && cell.y <= range.Max.y;
        }
    }
}
