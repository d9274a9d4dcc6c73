namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lies over an object with a <see cref="ClickTween"/> and hands it the presses.</summary>
public sealed class ClickTweenOccluder : DioramaBehaviour, IPointerDown, IPointerUp
{
    public ClickTween? clickTween;

    public void OnPointerDown(PointerEventData pointer) => Covered()?.OnPointerDown(pointer);

    public void OnPointerUp(PointerEventData pointer) => Covered()?.OnPointerUp(pointer);

    ClickTween? Covered()
    {
        var covered = Alive(clickTween);
        if (covered is null)
            Log.Exception(new DioramaBehaviourException(this, "clickTween is null."));
        return covered;
    }
}
