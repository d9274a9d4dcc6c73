/*
 * Checks late in each frame whether the panel's rectangle overlaps the figure of a guard, and
 * moves the opacity of its canvas group towards 0 if it does and towards 1 if not.
 */
using System.Numerics;
using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Fades its group out while it would cover a guard.</summary>
[RunOrder(1001)]
public sealed class ClearOfGuards : DioramaBehaviour
{
    const float FadeRate = 14;

    CanvasGroup Group => field ??= Get<CanvasGroup>()!;

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera || Transform is not RectTransform panel)
            return;

        // The vertical scale is used for both sides, so the size is right only for a panel that is
        // scaled evenly.
        var size = new Pixel(panel.Rect.Width, panel.Rect.Height) * panel.LossyScale.Y;
        var isClear =
            Host.Service<GuardFigures>().FindIn(Rect.Around(panel.Position.AsVector2(), size), camera) is null;
        Group.FadeTowards(isClear ? 1 : 0, FadeRate);
    }
}
