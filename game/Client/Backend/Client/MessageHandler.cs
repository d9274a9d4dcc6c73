/*
 * Holds outgoing messages until the backend can take them. SendMessage queues a message and calls
 * HandleNextMessage, which executes the head of the queue with HandleFinishedMessage as its
 * callback; that frees the slot and starts the next one, so the queue drives itself. It is also
 * tried again when the backend's availability changes and when a purchase hold ends. A timer
 * reports a bad connection if a required answer is late.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IMessageHandler
{
    bool IsHandlingMessage { get; }

    /// <summary>Whether the message in flight is overdue.</summary>
    bool IsMessageDelayed { get; }

    /// <summary>How many messages wait, without the one in flight.</summary>
    int MessageCount { get; }

    /// <summary>Cancels the message in flight. The next one isn't started.</summary>
    void CancelActiveMessage();

    /// <summary>Cancels the messages that wait.</summary>
    void ClearMessages();
    void SendMessage(IMessage message);
}

/// <summary>The queue of durable messages: they leave in order, and each waits until the one before it has ended.</summary>
public sealed class MessageHandler : IMessageHandler, IDisposable
{
    const int PurchaseHoldMs = 2000;
    static readonly TimeSpan FlushLimit = TimeSpan.FromSeconds(2);

    readonly NakamaInstance connection = NakamaInstance.Instance;
    readonly Queue<IMessage> messages = [];
    readonly int delayBadConnectionMs;
    readonly IBackend backend;
    readonly IClient client;
    readonly Action<bool> notifyConnection;
    readonly UIContext uiContext;
    IMessage? activeMessage;
    BackendTimer? badConnectionTimer;
    BackendTimer? purchaseHold;

    public MessageHandler(
        int delayBadConnectionMs,
        IBackend backend,
        IClient client,
        Action<bool> notifyConnection,
        UIContext uiContext
    )
    {
        this.delayBadConnectionMs = delayBadConnectionMs;
        this.backend = backend;
        this.client = client;
        this.notifyConnection = notifyConnection;
        this.uiContext = uiContext;
        backend.ConnectionAvailable += UpdateBackendAvailable;
        connection.Closing += Flush;
    }

    public bool IsHandlingMessage => activeMessage is not null;
    public bool IsMessageDelayed { get; private set; }
    public int MessageCount => messages.Count;

    /// <summary>
    /// Only the head is looked at, so a blocked head holds back all behind it. If a store purchase
    /// is answered after 300 ms, another kind of message can follow at once, but a second purchase
    /// waits until the 2000 ms are over.
    /// </summary>
    bool CanHandleNextMessage =>
        messages.TryPeek(out var next)
        && (backend.Available || next.RequestSendType == RequestSendType.AlwaysTryToSend)
        && !(next is BuyAppStoreProductMessageBase && purchaseHold is { IsRunning: true });

    public void SendMessage(IMessage message)
    {
        // Once a reload of the app is requested, new messages are dropped, neither queued nor
        // cancelled.
        if (uiContext.HasReloadApp)
            return;

        messages.Enqueue(message);
        // Restarts the countdown even while another message is in flight. HandleNextMessage then
        // finds the timer running and leaves it alone.
        if (CanHandleNextMessage && message.RequireResponse)
            StartBadConnectionTimer();
        HandleNextMessage();
    }

    /// <summary>Goes on with the queue until nothing more can leave, or until the time is up.</summary>
    public void Flush() =>
        connection.BackendManager.RunUntil(() => !IsHandlingMessage || !backend.Available, FlushLimit);

    public void ClearMessages()
    {
        // Copied and emptied first, so a message that is sent from within a Cancel stays in the
        // queue and can't disturb the loop.
        var waiting = messages.ToArray();
        messages.Clear();
        Array.ForEach(waiting, message => message.Cancel());
    }

    public void CancelActiveMessage()
    {
        if (activeMessage is null)
            return;

        activeMessage.Cancel();
        activeMessage = null;
        ClearBadConnection();
    }

    public void Dispose()
    {
        // Both sources would otherwise go on calling this object. Messages that are waiting or in
        // flight aren't cancelled here.
        backend.ConnectionAvailable -= UpdateBackendAvailable;
        connection.Closing -= Flush;
        badConnectionTimer?.Stop();
        purchaseHold?.Stop();
    }

    void HandleNextMessage()
    {
        if (IsHandlingMessage || !CanHandleNextMessage)
            return;

        // Set before Execute, because a message that finishes within that call clears the slot. If
        // it were set afterwards, the slot would stay taken and the queue would stop.
        var message = activeMessage = messages.Dequeue();
        if (message is BuyAppStoreProductMessageBase)
            purchaseHold = connection.BackendManager.Schedule(PurchaseHoldMs, HandleNextMessage);
        if (message.RequireResponse && badConnectionTimer is not { IsRunning: true })
            StartBadConnectionTimer();
        message.Execute(client.IsFakeSession, client.UseFakePlayerId, client.FakePlayerId, HandleFinishedMessage);
    }

    void HandleFinishedMessage(IMessage message, ITypedResponse response)
    {
        // Must be cleared first, or HandleNextMessage below would return without starting
        // anything.
        activeMessage = null;

        // The messages behind a refused request were made for a state that the server doesn't share.
        if (response.HasErrors && message.ReloadsIfRefused)
            ClearMessages();
        if (message.RequireResponse)
            client.MessageErrorHandler?.CloseTimeoutPopup();
        ClearBadConnection();
        HandleNextMessage();
    }

    void StartBadConnectionTimer()
    {
        badConnectionTimer?.Stop();
        badConnectionTimer = connection.BackendManager.Schedule(delayBadConnectionMs, () =>
        {
            IsMessageDelayed = true;
            notifyConnection(false);
        });
    }

    void ClearBadConnection()
    {
        badConnectionTimer?.Stop();
        IsMessageDelayed = false;
        // Reports the backend's real state again, which takes back the false that the timer may
        // have sent.
        notifyConnection(backend.Available);
    }

    void UpdateBackendAvailable(bool isAvailable)
    {
        notifyConnection(isAvailable);
        HandleNextMessage();
    }
}
