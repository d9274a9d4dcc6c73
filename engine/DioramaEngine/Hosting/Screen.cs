using System.Numerics;

namespace DioramaEngine;

public enum ScreenOrientation
{
    Landscape,
    Portrait,
}

/// <summary>The window's drawing area, in pixels from the lower left.</summary>
public static class Screen
{
    static ScreenState State => EngineHost.Current.Screen;

    public static int Width => State.Width;
    public static int Height => State.Height;
    public static Vector2 Size => new(Width, Height);
    public static float Dpi => State.Dpi;

    /// <summary>How many pixels a unit of the interface has, on a canvas of the usual size.</summary>
    public static float Scale => State.Scale;
    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>Asking for the other one swaps width and height.</summary>
    public static ScreenOrientation Orientation
    {
        get => Width >= Height ? ScreenOrientation.Landscape : ScreenOrientation.Portrait;
        set
        {
            if (value != Orientation)
                Resize(Height, Width, Dpi);
        }
    }

    public static bool KeepAwake
    {
        get => State.KeepAwake;
        set => State.KeepAwake = value;
    }

    /// <summary>Frames a second; 0 or less means no limit.</summary>
    public static int TargetFrameRate
    {
        get => State.TargetFrameRate;
        set => State.TargetFrameRate = value;
    }

    public static bool VSync
    {
        get => State.VSync;
        set => State.VSync = value;
    }

    /// <summary>The latest frame; clear if the host has nothing to draw with.</summary>
    public static Bitmap Capture() => Stage.Current.Capture();

    /// <summary>Tells the host that its drawing area has a new size. The window and tests call it.</summary>
    public static void Resize(int width, int height, float dpi = 96) =>
        (State.Width, State.Height, State.Dpi) = (Math.Max(1, width), Math.Max(1, height), dpi);
}

sealed class ScreenState(int width, int height)
{
    public int Width { get; set; } = width;
    public int Height { get; set; } = height;
    public float Dpi { get; set; } = 96;
    public float Scale => Math.Min(Width / 1280f, Height / 720f);
    public bool KeepAwake { get; set; }
    public int TargetFrameRate { get; set; } = 30;
    public bool VSync { get; set; } = true;
}
