/*
 * Shows the screen position of a touch, reached through its input entity. Each change writes the
 * converted position to PositionViews; removal of the touch and unbinding both clear them through
 * CleanUp.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Input;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class TouchInputEntityStateView : InputEntityStateView, ITouchStateListener
{
    public Vector2Views PositionViews = new();

    public void TouchChanged(int newFingerId, Vector2 newScreenPosition, float newTime) =>
        PositionViews.Value = newScreenPosition.Convert();

    public void TouchRemoved() => CleanUp();

    protected override void InitializeListener(InputEntityId identifier, IListenerHandle listener) =>
        listener.AddTouchStateListener(identifier, this);

    protected override void CleanUp() => PositionViews.Clear();
}
