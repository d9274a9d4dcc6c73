namespace Parley;

/// <summary>
/// Sides of a box; bit i is side i. Where a number says what can be seen, bit 6 + i is the inside of that side, which
/// faces the same way as the outside of the opposite one.
/// </summary>
[Flags]
public enum CubeSideFlags
{
    None = 0,
    Front = 1,
    Back = 2,
    Left = 4,
    Right = 8,
    Top = 16,
    Bottom = 32,
    Everything = Front | Back | Left | Right | Top | Bottom,
}
