/*
 * Puts quitting and the back button behind interfaces, so that callers don't depend on the
 * engine's static classes.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IApplicationService
{
    void QuitApplication();
}

public sealed class ApplicationService : IApplicationService
{
    public void QuitApplication() => EngineApplication.Quit();
}

public interface ISpecialInputService
{
    /// <summary>Whether the back button was pressed in this frame.</summary>
    bool BackButtonPressed { get; }
}

public sealed class DioramaSpecialInputService : ISpecialInputService
{
    /// <summary>
    /// The Escape key counts as the back button.
    /// </summary>
    public bool BackButtonPressed => Keys.WasPressed(Key.Escape);
}
