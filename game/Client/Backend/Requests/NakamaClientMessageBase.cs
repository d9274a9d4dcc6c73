global using RequestParameters = (string Key, object? Value)[];

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What every request to the game server carries beside its own parameters.</summary>
public abstract class NakamaClientMessageBase<TRequest>(IClient client) : MessageBase<TRequest>(client)
    where TRequest : NakamaTypedRequest, new()
{
    public override bool IsDurable => true;
    public override bool RequireResponse => true;

    /// <summary>The name of the remote call.</summary>
    public abstract string EventKey { get; }

    /// <summary>Whether the server may compress its reply.</summary>
    protected virtual bool DoGzip => true;

    /// <summary>Whether a debug build sends its purse along, for the server to compare.</summary>
    protected virtual bool ValidateEconomy => false;

    /// <summary>
    /// The parameters in the order in which they are sent. They are asked for anew before each attempt.
    /// </summary>
    protected virtual RequestParameters Parameters => [];

    public sealed override TRequest BuildRequest(SendInfo info = default)
    {
        var scriptData = new GSRequestData();
        if (info.IsFakeMessage)
            scriptData.AddBoolean("isFakeCall", true);
        if (info.HasFakePlayer)
            scriptData.AddBoolean("useFakePlayerId", true).AddString("fakePlayerId", info.FakePlayerId);
        scriptData.AddBoolean("isDurable", IsDurable).AddBoolean("supports-base64-gzip", DoGzip);
        if (ValidateEconomy && Singletons.Client is { Build.Debug: true } services)
            scriptData.AddJSONStringAsObject(
                "playerEconomySnapshot",
                Json.SerializeCompact(new PlayerEconomyService().CreateSnapshot(services.CoreContext))
            );
        AddScriptData(scriptData);

        var request = new TRequest();
        request.SetEventKey(EventKey);
        AddEventParams(request);
        request.SetScriptData(scriptData);
        request.SetRequestId(RequestId);
        return request;
    }

    /// <summary>Turns a yes or no into a number, as most calls expect it.</summary>
    protected static int Flag(bool value) => value ? 1 : 0;

    protected virtual void AddScriptData(IRequestData scriptData) =>
        scriptData
            .AddString("platform", Client.PlatformId)
            .AddBoolean("isRewardedAdAvailable", Singletons.Client?.Advertisement.IsRewardedAdReady ?? false);

    protected virtual void AddEventParams(ILogEventRequestWrapper request)
    {
        foreach (var (key, value) in Parameters)
            request[key] = value;
    }
}
