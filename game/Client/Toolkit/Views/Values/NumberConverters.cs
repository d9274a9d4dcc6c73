using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class IntToFloatView : IntView
{
    public FloatView FloatView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => FloatView.RawValue = Value;
}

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

    protected override void Show() =>
        IntView.RawValue = conversionType switch
        {
            ConversionType.Floor => (int)MathF.Floor(Value),
            ConversionType.Round => (int)MathF.Round(Value),
            ConversionType.Ceil => (int)MathF.Ceiling(Value),
            _ => throw ModificationText.Unknown(conversionType),
        };
}

/// <summary>A whole number that becomes the text of another view.</summary>
public abstract class IntToTextView : IntView
{
    public StringView StringView
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;
}

/// <inheritdoc cref="IntToTextView"/>
public abstract class FloatToTextView : FloatView
{
    public StringView StringView
    {
        get => field = Found(field);
        set;
    }

    protected override bool ShowsPreset => true;
}

public sealed class IntToStringView : IntToTextView
{
    public string labelFormat = "0";

    protected override void Show() => StringView.RawValue = Value.ToString(labelFormat, CultureInfo.InvariantCulture);
}

public sealed class FloatToStringView : FloatToTextView
{
    public string labelFormat = "0";

    protected override void Show() => StringView.RawValue = Value.ToString(labelFormat, CultureInfo.InvariantCulture);
}

public sealed class Int2ToStringView : Int2View
{
    public string labelFormat = "x:{0}, y:{1}%";

    public StringView StringView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() =>
        StringView.RawValue = string.Format(CultureInfo.InvariantCulture, labelFormat, Value.x, Value.y);
}

static class TextStyleFormats
{
    public const string Plain = "{0}";
    public const string Positive = "<style=\"Positive\">{0}</style>";
    public const string Negative = "<style=\"Negative\">{0}</style>";
}

public sealed class IntSignToStringView : IntToTextView
{
    public string Positive = TextStyleFormats.Positive;
    public string Zero = TextStyleFormats.Plain;
    public string Negative = TextStyleFormats.Negative;

    protected override void Show()
    {
        StringView.Format =
            Value > 0 ? Positive
            : Value < 0 ? Negative
            : Zero;
        StringView.RawValue = Value.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>
/// Chooses the format by the sign of its number. Another view gives the number that is shown.
/// </summary>
public sealed class FloatSignToStringViewFormat : FloatToTextView
{
    public string Positive = TextStyleFormats.Positive;
    public string Zero = TextStyleFormats.Plain;
    public string Negative = TextStyleFormats.Negative;

    protected override void Show() =>
        StringView.Format = Math.Sign(Value) switch
        {
            > 0 => Positive,
            < 0 => Negative,
            _ => Zero,
        };
}

public sealed class IntViewEnumString : IntToTextView
{
    public string enumTypeName = "";

    protected override void Show()
    {
        if (WrenfieldEnumType.Find(enumTypeName) is { } type)
            StringView.RawValue = Enum.GetName(type, Value);
    }
}

public sealed class IntToGameTimeView : IntView
{
    public GameTimeView GameTimeView
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => GameTimeView.RawValue = new GameTime(Value);
}

public sealed class TickToSecondsView : IntView
{
    public FloatViews seconds = new();

    protected override void Show() => seconds.Value = Singletons.TickTimeConverter?.GetTimeForTicks(Value) ?? 0;
}
