using Nakama;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class NakamaInstance
{
    const int RestoreTimeoutSeconds = 30;

    // Each connection has a socket of its own, so what a closed one still reports can't be taken for news.
    ISocket? socket;

    /// <summary>Closes the socket on purpose, so that no new login follows.</summary>
    public void CloseSocket(Action? callback = null)
    {
        var closing = socket;
        socket = null;
        UpdateAvailability();
        if (closing is not { IsConnected: true })
        {
            callback?.Invoke();
            return;
        }

        BackendManager.Await(
            closing.CloseAsync,
            () =>
            {
                Log.Info("[NakamaClient] Socket closed");
                callback?.Invoke();
            },
            exception =>
            {
                Log.Warning($"[NakamaClient] Socket could not be closed: {exception.Message}");
                callback?.Invoke();
            }
        );
    }

    void RestoreSocket(Action? onResume)
    {
        // A login that is under way opens a socket of its own.
        if (IsLoggingIn || socket is not null)
        {
            onResume?.Invoke();
            return;
        }

        OpenSocket(
            RestoreTimeoutSeconds,
            _ =>
            {
                Log.Info("[NakamaClient] Socket restored");
                onResume?.Invoke();
            },
            exception =>
            {
                Log.Warning($"[NakamaClient] Socket could not be restored. Restarting App: {exception.Message}");
                ReloadGame();
            }
        );
    }

    /// <summary>Opens a socket. Neither callback runs if the socket is given up meanwhile.</summary>
    void OpenSocket(int timeoutSeconds, Action<ISocket> connected, Action<Exception> failed)
    {
        CloseSocket();
        var (session, limit) = (Session, PackageLimit(timeoutSeconds));
        var opening = socket = new Socket(
            Client.Scheme == "https" ? "wss" : "ws",
            Client.Host,
            Client.Port,
            Transport.CreateSocketAdapter(),
            PackageLimit(RequestTimeoutMs / 1000)
        );
        ListenTo(opening);
        BackendManager.Await(
            () => opening.ConnectAsync(session, appearOnline: true, limit, "en"),
            () =>
            {
                if (socket != opening)
                {
                    BackendManager.Await(opening.CloseAsync, () => { }, _ => { });
                    return;
                }

                UpdateAvailability();
                connected(opening);
            },
            exception =>
            {
                if (socket != opening)
                    return;

                socket = null;
                failed(exception);
            }
        );
    }

    void ListenTo(ISocket source)
    {
        source.Closed += _ => WhileCurrent(source, OnSocketLost);
        source.ReceivedNotification += push => WhileCurrent(source, () => NotificationReceived?.Invoke(push));
        source.ReceivedError += error =>
            WhileCurrent(source, () => Log.Warning($"[NakamaClient] Socket error: {error.Message}"));
    }

    void WhileCurrent(ISocket source, Action action) =>
        BackendManager.ExecuteOnMainThread(() =>
        {
            if (socket == source)
                action();
        });

    void OnSocketLost()
    {
        // If a socket closes before it was ever of use, whoever opened it deals with that.
        if (!IsAvailable)
            return;

        CloseSocket();
        TryReconnect();
    }

    void UpdateAvailability()
    {
        var available = socket is { IsConnected: true } && !IsLoggingIn;
        if (available == IsAvailable)
            return;

        IsAvailable = available;
        AvailabilityChanged?.Invoke(available);
    }
}
