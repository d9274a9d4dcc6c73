/*
 * Lists the cells of a rectangle row by row, or those a building covers once its size is turned.
 */
namespace Balance;

static class Cells
{
    /// <summary>
    /// Corner (2, 3) with size (2, 1) gives (2, 3), (3, 3).
    /// </summary>
    public static IEnumerable<Int2> Of(Int2 corner, Int2 size) =>
        from y in Enumerable.Range(corner.y, Math.Max(0, size.y))
        from x in Enumerable.Range(corner.x, Math.Max(0, size.x))
        select new Int2(x, y);

    public static IEnumerable<Int2> Of(BuildingConfig building, BuildingBalanceValues.Meta meta) =>
        Of(building.position, PlacementRules.RotatedSize(meta.size, building.rotated));
}
