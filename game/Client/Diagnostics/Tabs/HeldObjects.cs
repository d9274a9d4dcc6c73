namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The objects whose bundles are kept loaded for them.</summary>
static class HeldObjects
{
    /// <summary>Lists the objects, and returns the one that was pressed.</summary>
    /// <param name="bundleName">Leaves out those of other bundles.</param>
    public static BundleHold? Draw(string? bundleName = null)
    {
        BundleHold? chosen = null;
        foreach (var hold in SceneObject.FindAll<BundleHold>(includeInactive: true))
        {
            if (hold.Handle is not { } handle || (bundleName is not null && handle.Bundle?.Name != bundleName))
                continue;
            using var row = Gui.Row();
            if (Gui.Button(handle.Asset?.Name ?? hold.Name))
                chosen = hold;
            Gui.Label(handle.Bundle?.Name ?? "");
        }
        return chosen;
    }
}
