namespace Tessel;

/// <summary>A misuse of the runtime. Its text is what went wrong and, on the next line, what to do about it.</summary>
public class TesselException(string message, string? hint) : Exception(hint is null ? message : $"{message}\n{hint}");
