/*
 * Writes all three numbers to the slider at every change; the methods for a single number take the
 * other two from held.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps value and limits of a slider together, in whatever order they come.</summary>
public sealed class FloatViewSliderResult : ViewScenic
{
    (float Value, float Min, float Max) held;

    public Slider Slider
    {
        get => field = Found(field);
        set;
    }

    public void Change(float value, float min, float max)
    {
        // The limits are assigned before the value, so that a slider that clamps uses the new
        // ones.
        held = (value, min, max);
        (Slider.Max, Slider.Min, Slider.Value) = (max, min, value);
    }

    public void ChangeValue(float value) => Change(value, held.Min, held.Max);

    public void ChangeMin(float value) => Change(held.Value, value, held.Max);

    public void ChangeMax(float value) => Change(held.Value, held.Min, value);
}
