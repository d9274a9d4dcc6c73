/*
 * Says how a rank number moved; Increase means a larger number, thus a lower place.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum DiffType
{
    None = 0,
    New = 1,
    Removed = 2,
    Increase = 3,
    Decrease = 4,
}
