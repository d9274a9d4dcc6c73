namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Waits until no menu lies over the day's display, so that the player sees what comes next in the graph.</summary>
public sealed class WaitForVillageInView : StateAction
{
    public override void OnUpdate()
    {
        if (DioramaContexts.SharedInstance.UI.GetGroup(UIMatcher.UIMenuConfig).count == 1)
            Finish();
    }
}
