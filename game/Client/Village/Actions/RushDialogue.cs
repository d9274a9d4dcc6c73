namespace Wrenfield.Dunmarrow.Diorama.Actions;

static class RushDialogue
{
    /// <summary>The building whose work the dialogue offers to finish.</summary>
    public static CoreEntity? RushedBuilding(this UIContext ui, CoreContext core) =>
        ui.HasRushBuildingInfo ? core.TryGetEntityWithBuildingTemplate(ui.RushBuildingInfo.BuildingId) : null;

    // The offer is flagged and not destroyed at once, so that the pop-up that depends on it closes too.
    public static void WithdrawRush(this UIContext ui)
    {
        if (ui.RushBuildingInfoEntity is not { } info)
            return;

        info.IsDestroy = true;
        info.RemoveRushBuildingInfo();
    }
}
