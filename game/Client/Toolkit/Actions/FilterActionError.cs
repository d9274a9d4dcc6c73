namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Why an action can't be done. The player reads the text "Error_" + key, filled with the arguments.</summary>
public readonly struct FilterActionError(string? error, params object[] formatStrings)
{
    public readonly string? error = error;
    public readonly object[] formatStrings = formatStrings;

    public static FilterActionError Empty => default;

    public bool IsEmpty => string.IsNullOrEmpty(error);
}
