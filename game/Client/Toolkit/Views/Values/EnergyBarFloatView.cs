/*
 * Rounds its number and writes it to the one value of an energy bar that energyBarValue selects.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum EnergyBarValue
{
    Current,
    Max,
    Min,
}

public sealed class EnergyBarFloatView : FloatView
{
    public EnergyBarValue energyBarValue;

    public IEnergyBar EnergyBar
    {
        get => field = Found(field);
        set;
    }

    protected override void Show()
    {
        var whole = (int)MathF.Round(Value);
        // A maximum of zero or below isn't written, so the bar keeps the one it had.
        if (energyBarValue == EnergyBarValue.Current)
            EnergyBar.ValueCurrent = whole;
        else if (energyBarValue == EnergyBarValue.Min)
            EnergyBar.ValueMin = whole;
        else if (energyBarValue == EnergyBarValue.Max && Value > 0)
            EnergyBar.ValueMax = whole;
    }
}
