using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Names a selected ruin. Ruins are rebuilt all at once, so it has nothing to offer.</summary>
public sealed class BuildingRuinUI
    : BuildingPanel,
        IInSurvivorMovementModeContextStateListener,
        IConstructionEventListener
{
    public BoolViews dayViews = new();

    [SceneField]
    public StringViews buildingTemplateIdViews => BuildingType;

    // These buttons do nothing, because no ruin is mended or cleared by itself.
    public void OnRepairClicked() { }

    public void OnDestroyClick() { }

    public void IsInSurvivorMovementModeChanged(bool newValue) => Refresh();

    public void ConstructionAddedOrRemoved(ICollection<CoreEntityId> entityIds) => Refresh();

    protected override void Show(CoreEntity building)
    {
        dayViews.Value = Core.IsDay;
        isSelectedViews.Value = building.IsSelected && !building.HasConstruction && !UI.IsInSurvivorMovementMode;
    }

    protected override void InitializeBuildingListener(CoreEntityId identifier, IListenerHandle listener)
    {
        listener.AddInSurvivorMovementModeContextStateListener(this);
        listener.AddConstructionEventListener(this);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        dayViews.Clear();
    }
}
