/*
 * Publishes the element's rectangle as the consumable dead zone whenever its size changes, and
 * withdraws it on disabling.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A consumable that is dropped on this rectangle is not thrown.</summary>
public sealed class ConsumableDeadZoneUIBehaviour : InterfaceElement
{
    /// <summary>
    /// Null makes the next late update publish again.
    /// </summary>
    System.Numerics.Vector2? size;

    protected override void OnLateUpdate()
    {
        if (size == RectTransform.Rect.Size)
            return;
        size = RectTransform.Rect.Size;
        UI.ReplaceConsumableDeadZone(RectTransform);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        size = null;
        // A zone that another element has published since then stays.
        if (UI.HasConsumableDeadZone && UI.ConsumableDeadZone.Value == Transform)
            UI.RemoveConsumableDeadZone();
    }
}
