/*
 * Splits rectangles for layout: the caller cuts a strip off one side, gets it through an out
 * parameter, and goes on cutting the remainder that is returned.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public static class RectExtensions
{
    public enum CutPosition
    {
        Left,
        Right,
        Bottom,
        Top,
    }

    /// <summary>Cuts a strip off one side of a rectangle, and returns what remains.</summary>
    public static Rect CutOut(
        this Rect source,
        CutPosition position,
        float size,
        out Rect cut,
        float spacingBefore = 0,
        float spacingAfter = 0
    )
    {
        var (x, y, w, h) = source;
        // The strip can't be longer than the side it is cut from. The spacings are added on top of
        // this limit.
        size = Math.Min(size, source.Across(position));
        // With x 0, width 100, Left, size 30 and spacings of 5, taken is 40: the strip spans 5 to
        // 35 and the rest 40 to 100.
        var taken = size + spacingBefore + spacingAfter;
        (cut, var rest) = position switch
        {
            CutPosition.Left => (new Rect(x + spacingBefore, y, size, h), new Rect(x + taken, y, w - taken, h)),
            CutPosition.Right => (new(x + w - size - spacingAfter, y, size, h), new(x, y, w - taken, h)),
            CutPosition.Bottom => (new(x, y + spacingBefore, w, size), new(x, y + taken, w, h - taken)),
            CutPosition.Top => (new(x, y + h - size - spacingAfter, w, size), new(x, y, w, h - taken)),
            _ => (default, source),
        };
        return rest;
    }

    /// <summary>
    /// The ratio is of the whole side, spacings not deducted: 0.25 of a width of 200 cuts 50.
    /// </summary>
    public static Rect CutOutRatio(
        this Rect source,
        CutPosition position,
        float ratio,
        out Rect cut,
        float spacingBefore = 0,
        float spacingAfter = 0
    ) => source.CutOut(position, ratio * source.Across(position), out cut, spacingBefore, spacingAfter);

    static float Across(this Rect rect, CutPosition position) =>
        position is CutPosition.Left or CutPosition.Right ? rect.Width : rect.Height;
}
