using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>The window without a frame and as large as the screen, while the player wants it so.</summary>
sealed class FullScreen
{
    int framesUntilOn;
    bool wasMaximized;

    static bool IsOn => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);

    public void Toggle()
    {
        if (IsOn)
        {
            Raylib.ToggleBorderlessWindowed();
            if (wasMaximized)
                Raylib.MaximizeWindow();
            return;
        }

        // A maximized window stays beside the desktop's panels, whatever size it asks for. The window library keeps the
        // size to return to, and hears of the restored one with the events of the next frame.
        wasMaximized = Raylib.IsWindowMaximized();
        if (wasMaximized)
            Raylib.RestoreWindow();
        framesUntilOn = 2;
    }

    /// <summary>Is called once in each frame, before its events are read.</summary>
    public void Update()
    {
        if (framesUntilOn > 0 && --framesUntilOn == 0)
            Raylib.ToggleBorderlessWindowed();

        // The window library keeps a full screen in front of all windows, also of the one that the player changes to. On
        // Linux it must be there while he plays, or the desktop's panels would cover it.
        bool isInFront = Raylib.IsWindowState(ConfigFlags.TopmostWindow);
        bool belongsInFront = OperatingSystem.IsLinux() && IsOn && Raylib.IsWindowFocused();
        if (isInFront && !belongsInFront)
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        else if (belongsInFront && !isInFront)
            Raylib.SetWindowState(ConfigFlags.TopmostWindow);
    }
}
