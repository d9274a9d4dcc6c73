/*
 * Sets the sign of chosen scale axes from a flag and keeps their size.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Mirrors the chosen axes while the flag is false.</summary>
public sealed class BoolViewInvertTransformScale : BoolView
{
    public bool SetX;
    public bool SetY;
    public bool SetZ;

    [SceneField("transform")]
    public new Transform Transform
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var scale = Transform.LocalScale;
        Transform.LocalScale = new(Signed(scale.X, SetX), Signed(scale.Y, SetY), Signed(scale.Z, SetZ));
    }

    /// <summary>
    /// Sets the sign and doesn't flip it, so repeats do no harm: 2 and -2 both become -2 on false
    /// and 2 on true.
    /// </summary>
    float Signed(float length, bool isChosen) => isChosen ? MathF.CopySign(length, Value ? 1 : -1) : length;
}
