namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Something that can't happen did; thrown or logged so that it shows during development.</summary>
public sealed class DebugException(string? message = null, Exception? innerException = null)
    : Exception(message, innerException);
