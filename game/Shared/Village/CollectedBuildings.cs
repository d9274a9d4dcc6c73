namespace Wrenfield.Dunmarrow.DMShared;

public static class CollectedBuildings
{
    /// <summary>Out of the base editor's bar: it hangs lifted over that cell, as if it had been picked up there.</summary>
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
