namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RepairVillage_PopUp : UIMenu<RepairVillage_PopUpArgs>
{
    public RepairVillageButton repairVillage = new();

    public override void Init(RepairVillage_PopUpArgs args) => repairVillage.Refresh();

    public void RepairVillageClicked() => repairVillage.RepairVillage();
}
