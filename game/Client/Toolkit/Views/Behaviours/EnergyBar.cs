/*
 * Holds a whole number with two limits, and gives its place between them as a share from 0 to 1.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A bar of whole numbers.</summary>
public interface IEnergyBar
{
    int ValueCurrent { get; set; }
    int ValueMin { get; set; }
    int ValueMax { get; set; }
}

public sealed class EnergyBar : DioramaBehaviour, IEnergyBar
{
    public int ValueMin { get; set; }
    public int ValueMax { get; set; } = 100;

    /// <summary>The current value. It reads within the limits, whatever was written.</summary>
    public int ValueCurrent
    {
        // The limits apply on reading, so the written number survives: 150 reads 100 under a
        // maximum of 100, and 150 once that is raised to 200.
        get => field < ValueMin ? ValueMin : Math.Min(field, ValueMax);
        set;
    } = 50;

    /// <summary>
    /// Equal limits give 0 instead of a division by zero.
    /// </summary>
    public float ValueF =>
        ValueMax == ValueMin ? 0 : Math.Clamp((float)(ValueCurrent - ValueMin) / (ValueMax - ValueMin), 0, 1);

    public void SetValueCurrent(int value) => ValueCurrent = value;

    public void SetValueMin(int value) => ValueMin = value;

    public void SetValueMax(int value) => ValueMax = value;
}
