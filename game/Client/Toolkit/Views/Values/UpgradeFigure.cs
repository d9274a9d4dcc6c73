namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One figure that an upgrade changes: how much it is, and by how much it will grow.</summary>
[SceneData]
public sealed class UpgradeFigure : IClearable
{
    public BoolViews isShown = new();

    /// <summary>The key of its name.</summary>
    public StringViews name = new();
    public FloatViews current = new();
    public FloatViews gain = new();

    public void Show(string nameKey, float now, float afterwards) =>
        (isShown.Value, name.Value, current.Value, gain.Value) = (true, nameKey, now, afterwards - now);

    public void Clear() => Views.Clear(isShown, name, current, gain);
}
