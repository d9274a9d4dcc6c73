namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Marks a box of the interface that hides a part of the board while it is active. Panels over the board make way for it.
/// </summary>
public sealed class BoardCover : DioramaBehaviour
{
    protected override void OnEnable() => Host.Service<PanelRoom>().Add(this);

    protected override void OnDisable() => Host.Service<PanelRoom>().Remove(this);
}
