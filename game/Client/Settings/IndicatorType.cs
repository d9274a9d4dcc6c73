/*
 * Groups the badges; names are saved as text, so renaming one makes stored badges load as None.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum IndicatorType
{
    None = 0,
    HousingBuilding = 1,
    DefenseBuilding = 2,
    DecorationBuilding = 3,
    Mission = 4,
}
