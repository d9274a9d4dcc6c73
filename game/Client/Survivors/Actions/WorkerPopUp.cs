namespace Wrenfield.Dunmarrow.Diorama.Actions;

static class WorkerPopUp
{
    /// <summary>Opens the pop-up in which the player chooses one survivor for the work that the entity describes.</summary>
    public static void AskForWorker(this UIContext ui, UIEntity info, ActionContext actions)
    {
        if (ui.AssignSurvivorPopUpEntity is { } earlier && earlier != info)
        {
            earlier.IsAssignSurvivorPopUp = false;
            earlier.IsDestroy = true;
        }

        actions.CreateEntity().IsAssignSurvivorAction = true;
        info.ReplaceAssignSurvivorInfo(1, 1);
        info.IsAssignSurvivorPopUp = true;
    }
}
