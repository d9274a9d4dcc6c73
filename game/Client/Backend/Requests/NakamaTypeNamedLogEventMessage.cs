/*
 * Derives a remote call's name from its class and sends the platform ahead of the call's own
 * parameters.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A remote call that is named after its class: <c>RetryNightMessage</c> calls "RetryNight".</summary>
public abstract class NakamaTypeNamedLogEventMessage(IClient client)
    : NakamaClientMessageBase<NakamaLogEventRequest>(client)
{
    const string Prefix = "Nakama";
    const string Suffix = "Message";

    /// <summary>
    /// Cuts the last seven characters without a check, so a subclass's name must end in "Message".
    /// NakamaRetryNightMessage also gives "RetryNight".
    /// </summary>
    public override string EventKey =>
        ClassName[(ClassName.StartsWith(Prefix, StringComparison.Ordinal) ? Prefix.Length : 0)..^Suffix.Length];

    protected virtual bool SendsPlatform => true;

    protected override void AddEventParams(ILogEventRequestWrapper request)
    {
        if (SendsPlatform)
            request["platform"] = Client.PlatformId;
        base.AddEventParams(request);
    }
}
