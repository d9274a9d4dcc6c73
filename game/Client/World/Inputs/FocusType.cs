/*
 * Combinable bits for what a focused entity holds back.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Flags]
public enum FocusType
{
    None = 0,
    DontAllowSelect = 1,
    BlockOtherInput = 2,
    DontAllowDeselect = 4,
}
