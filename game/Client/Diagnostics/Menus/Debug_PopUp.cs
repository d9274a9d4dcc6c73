namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Holds the developer's buttons. Only the displays of a game that runs for developers have a way to it.</summary>
public sealed class Debug_PopUp : TitledMenu<Debug_PopUpArgs>
{
    protected override void OnWake()
    {
        base.OnWake();

        // A lesson locks all that it doesn't point at, but a developer may want to leave it.
        foreach (var button in SceneObject.GetInChildren(new List<WrenfieldButton>(), includeInactive: true))
            button.NotLockable = true;
    }
}
