using System.Runtime.InteropServices;

namespace DioramaEngine.Desktop;

/// <summary>
/// Lets Ctrl-C, and a Linux or a Mac that shuts down, end the game as its menu does, until the run is over. A game that
/// hangs is ended by force. Windows that shuts down sends no signal to a program with a window: it kills the game, which
/// loses the settings of the last seconds and reports a crash at its next start.
/// </summary>
sealed class QuitSignals : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    readonly ManualResetEventSlim isOver = new();
    readonly PosixSignalRegistration[] registrations;

    public QuitSignals(EngineHost host)
    {
        registrations =
        [
            PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit),
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit),
        ];

        void Quit(PosixSignalContext signal)
        {
            host.Post(EngineApplication.Quit);

            // Unless it is cancelled, the signal ends the process when this returns, and the saved game is still open then.
            signal.Cancel = isOver.Wait(patience);
        }
    }

    public void Dispose()
    {
        // On Windows a registration can't be taken back while its handler waits.
        isOver.Set();
        foreach (var registration in registrations)
            registration.Dispose();
    }
}
