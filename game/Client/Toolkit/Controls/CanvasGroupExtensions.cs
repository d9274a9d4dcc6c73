namespace Wrenfield.Dunmarrow.Diorama;

public static class CanvasGroupExtensions
{
    /// <summary>Takes the group nearer to that alpha, as far as one frame goes. The pace doesn't depend on the frame rate.</summary>
    /// <param name="rate">After a second divided by it, about a third of the way is left.</param>
    public static void FadeTowards(this CanvasGroup group, float alpha, float rate) =>
        group.Alpha = float.Lerp(group.Alpha, alpha, 1 - MathF.Exp(-rate * Time.UnscaledDelta));
}
