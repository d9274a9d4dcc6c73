namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Makes its control's size count in cells instead of units of the interface, so that it grows with the zoom as what
/// stands on the board does.
/// </summary>
public sealed class InCells : DioramaBehaviour
{
    protected override void OnLateUpdate()
    {
        if (Camera.Main is { } camera)
            Transform.LocalScale = new(BoardSpace.Rise(1) * camera.PixelsPerUnit / Transform.Parent!.LossyScale.Y);
    }
}
