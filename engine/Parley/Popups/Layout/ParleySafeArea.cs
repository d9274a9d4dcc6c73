/*
 * Fits a panel's anchors to the screen's safe area, on waking and again whenever an update finds
 * that area changed.
 */
namespace Parley;

/// <summary>Keeps a stretched panel clear of notches and rounded corners.</summary>
public class ParleySafeArea : DioramaBehaviour
{
    Rect _safeArea;

    protected override void OnWake() => UpdateSafeArea();

    protected override void OnUpdate() => UpdateSafeArea();

    protected virtual void UpdateSafeArea()
    {
        if (Screen.SafeArea != _safeArea)
            ApplySafeArea(Screen.SafeArea);
    }

    protected virtual void ApplySafeArea(Rect safeArea)
    {
        // Anchors are shares of the screen: on a width of 1000, an area from 50 to 950 gives 0.05
        // and 0.95.
        var panel = SceneObject.UseTransform<RectTransform>();
        (panel.AnchorMin, panel.AnchorMax) = (safeArea.Min / Screen.Size, safeArea.Max / Screen.Size);
        _safeArea = safeArea;
    }
}
