namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Words over the board that come and go. Nothing makes way for them: they move down to the first line where they cover
/// nothing that can be pressed.
/// </summary>
[RunOrder(1000)]
public sealed class PassingWords : DioramaBehaviour
{
    /// <summary>What the words speak of, if they must not cover that either.</summary>
    public RectTransform? subject;

    System.Numerics.Vector2? home;

    protected override void OnLateUpdate()
    {
        var words = (RectTransform)Transform;
        words.AnchoredPosition = home ??= words.AnchoredPosition;
        Host.Service<PanelRoom>().Place(words, PanelKind.Words, subject?.ScreenRect() ?? default);
    }
}
