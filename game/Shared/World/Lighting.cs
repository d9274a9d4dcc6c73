/*
 * Puts a fresh, dark light field in place and adds or removes the light of single buildings in it.
 * Lamps have to be added after each StartDark, as the new field knows none.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

static class Lighting
{
    public static void StartDark(CoreContext core, IBalanceValuesProvider balance)
    {
        var values = balance.GetPathfinding();
        // Outside the night the offset is 0. With rows for nights 1 and 3, day 3 still uses row 1,
        // day 4 uses row 3, and day 1 finds no row and gets 0.
        var offset = core is { HasNight: true, HasDate: true } ? SpawnDistanceOffset(values, core.Date.Day) : 0;
        core.ReplaceLightField(
            new LightField(FieldGeometry.Of(balance.GetGrid(), values.detailLevel), values.borderSize, offset)
        );
    }

    public static void Modify(
        ILightField field,
        CoreEntity building,
        IBalanceValuesProvider balance,
        LightFieldModifyTypes type
    )
    {
        // Other shapes throw before the field is touched.
        var light = building.LightArea.Shape;
        if (light.Type != Shape2D.ShapeType.Circle)
        {
            throw new NotSupportedException(
                $"There is no function implemented yet to cover light areas that are no circle. Type was: {light.Type}"
            );
        }

        // The radius is scaled by the detail level: radius 3 at level 2 is passed as 6.
        field.ModifyLightArea(light.Offset, light.Radius * balance.GetPathfinding().detailLevel, type);
    }

    /// <summary>
    /// How far from the lights enemies appear on that day. A row of the table holds from the day after its night.
    /// </summary>
    static float SpawnDistanceOffset(PathfindingBalanceValues values, int day) =>
        values.unitSpawnDistanceOffsetByNight.Where(row => row.night < day).MaxBy(row => row.night)?.distanceOffset
        ?? 0;
}
