using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RepairVillage_PopUp : UIMenu<RepairVillage_PopUpArgs>
{
    public RepairVillageButton repairVillage = new();

    /// <summary>The main building as it will stand again.</summary>
    public StringViews homeViews = new();

    public override void Init(RepairVillage_PopUpArgs args)
    {
        repairVillage.Refresh();

        // As a ruin it is no building for now, but it keeps its template.
        var home = Core.GetGroup(CoreMatcher.BuildingTemplate)
            .FirstOrDefault(building => building.BuildingTemplate.BuildingClass == BuildingClass.MainBuilding);
        homeViews.Value = home?.BuildingTemplate.TemplateId.value ?? "";
    }

    public void RepairVillageClicked() => repairVillage.RepairVillage();
}
