using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>After a defeat, the side from which the farmhouse was attacked last.</summary>
public sealed class FallenSideUI : DioramaBehaviour
{
    public StringViews sideViews = new();
    public BoolViews hasSideViews = new();

    protected override void OnEnable()
    {
        hasSideViews.Value = UI.HasAttackedHomeSide;
        sideViews.Value = UI.HasAttackedHomeSide ? UI.AttackedHomeSide.TextKey : null;
    }
}
