using Parley;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Fetches the pictures for the billboards in the village.</summary>
public interface IParleyService
{
    /// <summary>
    /// Loads all pictures, or those with the given ids. The callback gets true when they are ready, or if there are
    /// none.
    /// </summary>
    void LoadInGameAds(IReadOnlyList<string>? textureIds, Action<bool>? onCompleted);
}

/// <summary>Fetches the pictures for the billboards from the publisher, one load at a time.</summary>
public sealed class ParleyService : IParleyService
{
    readonly bool requestTestAds;
    bool _loading;
    int _waitingTexturesCount;
    Action<bool>? _onCompleted;

    /// <summary>Makes a service that asks whatever backend the kit is set to.</summary>
    public ParleyService() { }

    /// <param name="environment">The kit's backend from now on.</param>
    /// <param name="requestTestAds">The kit's own test pictures instead of those that the backend names.</param>
    public ParleyService(ServiceConfiguration.ParleyEnvironment environment, bool requestTestAds)
    {
        this.requestTestAds = requestTestAds;
        if (ParleyConnect.instance is { } connect)
            connect.environment = environment switch
            {
                ServiceConfiguration.ParleyEnvironment.Production => ParleyConnect.ParleyEnvironment.Production,
                ServiceConfiguration.ParleyEnvironment.Test => ParleyConnect.ParleyEnvironment.Test,
                _ => connect.environment,
            };
    }

    public void LoadInGameAds(IReadOnlyList<string>? textureIds, Action<bool>? onCompleted)
    {
        if (_loading)
        {
            Log.Error(
                "[ParleyInGameAds]: Loading already in progress. Client code should wait for the previous loading to finish"
            );
            onCompleted?.Invoke(false);
            return;
        }

        (_loading, _onCompleted) = (true, onCompleted);
        ParleyDataShunt.DestroyInGameAdTextures();
        ParleyConnect.instance!.RequestInGameAds(
            ParleyDataShunt.GetUserID(),
            requestTestAds ? ParleyInGameAdType.LocalTest : ParleyInGameAdType.Server,
            textureIds,
            OnAnswer
        );
    }

    void OnAnswer(
        string? userId,
        List<ParleyInGameAdTextureInfoData>? infos,
        ParleyConnectResponseCode responseCode,
        string? message
    )
    {
        if (responseCode != ParleyConnectResponseCode.IOk)
        {
            Log.Error(message ?? "");
            Finish(successful: false);
            return;
        }

        if (userId is not null && userId != ParleyDataShunt.GetUserID())
            ParleyDataShunt.SetUserID(userId);
        ParleyInGameAds.SetImpressionUserId(userId);
        if (infos is null or { Count: 0 })
        {
            Finish(successful: true);
            return;
        }
        Log.Info($"Creating textures for {infos.Count} entries.");
        _waitingTexturesCount = infos.Count;
        foreach (var info in infos)
            ParleyInGameAds.CreateInGameAdTexturesAsync(
                info,
                OnCreated,
                ParleyInGameAds.MaxTextureCount,
                ParleyInGameAdTextureFlags.None
            );
    }

    void OnCreated(ParleyInGameAdTextures textures)
    {
        ParleyDataShunt.AddInGameAdTextures(textures);
        if (--_waitingTexturesCount > 0)
            return;
        Log.Info("Textures created.");
        Finish(successful: true);
    }

    void Finish(bool successful)
    {
        _loading = false;
        _onCompleted?.Invoke(successful);
    }
}
