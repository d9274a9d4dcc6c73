using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>After a defeat, the side from which the farmhouse took most of its damage.</summary>
public sealed class FallenSideUI : DioramaBehaviour
{
    public StringViews sideViews = new();
    public BoolViews hasSideViews = new();

    protected override void OnEnable()
    {
        hasSideViews.Value = UI.HasMostDamagedHomeSide;
        sideViews.Value = UI.HasMostDamagedHomeSide ? UI.MostDamagedHomeSide.TextKey : null;
    }
}
