namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Marks a box of the interface that hides a part of the board while it is seen. Panels over the board make way for it.
/// </summary>
public sealed class BoardCover : DioramaBehaviour
{
    const float Faded = 0.05f;

    /// <summary>Its place on the screen.</summary>
    public Rect Box => ((RectTransform)Transform).ScreenRect();

    /// <summary>A text without words has no width. What waits for its turn has faded.</summary>
    public bool IsSeen
    {
        get
        {
            for (var at = Transform; at is not null; at = at.Parent)
            {
                if (at.Get<CanvasGroup>() is { Alpha: < Faded })
                    return false;
            }
            return !Box.IsEmpty;
        }
    }

    protected override void OnEnable() => Host.Service<PanelRoom>().Add(this);

    protected override void OnDisable() => Host.Service<PanelRoom>().Remove(this);
}
