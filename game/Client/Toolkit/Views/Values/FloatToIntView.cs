/*
 * Converts its number to a whole one by the chosen rule and hands it to an int view.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class FloatToIntView : FloatView
{
    public ConversionType conversionType;

    public enum ConversionType
    {
        Floor,
        Round,
        Ceil,
    }

    public IntView IntView
    {
        get => field = Found(field);
        set;
    }

    /// <summary>
    /// Round takes halves to the even neighbour: 2.5 gives 2, as Floor does, but 3.5 gives 4, as
    /// Ceil does.
    /// </summary>
    protected override void Show() =>
        IntView.RawValue = conversionType switch
        {
            ConversionType.Floor => (int)MathF.Floor(Value),
            ConversionType.Round => (int)MathF.Round(Value),
            ConversionType.Ceil => (int)MathF.Ceiling(Value),
            _ => throw ModificationText.Unknown(conversionType),
        };
}
