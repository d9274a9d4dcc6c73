namespace Wrenfield.Dunmarrow.DMShared;

public static class CollectedBuildings
{
    /// <summary>
    /// Takes a building out of the base editor's bar. It then hangs in the air over that cell, as if it had been lifted
    /// there.
    /// </summary>
    public static void TakeOut(CoreEntity building, BuildingBalanceValues template, Int2 cell)
    {
        building.SetLook(building.HasConstruction ? template.view.constructionResource : template.view.resource);
        building.ReplaceLocalTransform(
            BuildingTemplates.GetTransform(cell, building.GridSize.Value) with
            {
                IsIsoMirrored = building.IsRotated,
            }
        );
        BuildingTemplates.SetInputCollider(building, template);
        building.IsCollectedBuilding = false;
    }
}
