namespace Parley;

public readonly record struct PixelSize(int X, int Y);

/// <summary>In pixels of an advertisement's texture, whose regions count from the bottom left.</summary>
public readonly record struct PixelRect(int X, int Y, int Width, int Height);
