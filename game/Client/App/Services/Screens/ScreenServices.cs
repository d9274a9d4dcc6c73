/*
 * Answers whether a screen point lies in a rectangle and which ControllerState applies. Neither
 * service keeps state; each answer comes from the arguments alone.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IRectTransformService
{
    bool RectContainsScreenPoint(RectTransform rectTransform, Vector2 screenPoint);
}

public sealed class RectTransformService : IRectTransformService
{
    /// <summary>
    /// Rect is in the transform's own space, so the point has to be converted before the test.
    /// </summary>
    public bool RectContainsScreenPoint(RectTransform rectTransform, Vector2 screenPoint) =>
        rectTransform.Rect.Contains(rectTransform.ScreenToLocal(screenPoint.Convert()));
}

/// <summary>Tells which open screen decides what dragging a survivor does.</summary>
public interface IControllerStateService
{
    ControllerState GetControllerState(UIContext uiContext);
}

public sealed class ControllerStateService : IControllerStateService
{
    /// <summary>
    /// The first match wins: if the survivor details are open in the base editor, the result is
    /// SurvivorDetailsWindow.
    /// </summary>
    public ControllerState GetControllerState(UIContext uiContext) =>
        uiContext.IsSurvivorDetails ? ControllerState.SurvivorDetailsWindow
        : uiContext.HasMissionPreparationPopup ? ControllerState.StartMissionUI
        : uiContext.IsBaseEditorMenu ? ControllerState.BaseEditorUI
        : ControllerState.Default;
}
