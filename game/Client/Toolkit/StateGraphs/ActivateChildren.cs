namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ActivateChildren : StateAction
{
    public string? target;
    public bool activate = true;

    /// <summary>
    /// How deep below the object the action reaches: 0 for its children alone, less for all that lies below.
    /// </summary>
    public int recursiveDepth;
    public bool resetOnExit;

    SceneObject? parent;

    public override void OnEnter()
    {
        Switch((parent = FindObject(target)).Transform, activate, recursiveDepth);
        Finish();
    }

    public override void OnExit()
    {
        if (resetOnExit && parent is { IsDestroyed: false })
            Switch(parent.Transform, !activate, recursiveDepth);
    }

    static void Switch(Transform parent, bool active, int depthLeft)
    {
        foreach (var child in parent.Children.ToArray())
        {
            child.SceneObject.SetActive(active);
            if (depthLeft != 0)
                Switch(child, active, depthLeft - 1);
        }
    }
}
