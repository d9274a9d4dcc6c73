namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The interface was used in a way that can't work.</summary>
public sealed class UIException(string? message = null, Exception? innerException = null)
    : Exception(message, innerException);
