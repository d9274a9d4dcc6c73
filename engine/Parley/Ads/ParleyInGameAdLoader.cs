namespace Parley;

/// <summary>Fetches a player's advertisements and makes their textures, for scenes of the kit itself.</summary>
public class ParleyInGameAdLoader : DioramaBehaviour
{
    /// <summary>
    /// Whether to show the kit's test pictures although no campaign runs. Never turn it on in a release.
    /// </summary>
    public bool RequestTestAds;

    string? _userId;
    bool _loading;
    int _waitingTexturesCount;
    OnLoadInGameAdsCompleted? _onCompleted;

    public delegate void OnLoadInGameAdsCompleted(string? userId, bool success);

    /// <summary>What loaders have made and not given back.</summary>
    public static List<ParleyInGameAdTextures> InGameAdTextures => EngineHost.Current.Service<Slot>().Textures;

    public static void SaveInGameAdTextures(ParleyInGameAdTextures inGameAdTextures) =>
        InGameAdTextures.Add(inGameAdTextures);

    public static void DestroyInGameAdTextures()
    {
        foreach (var textures in InGameAdTextures)
            ParleyInGameAds.DestroyInGameAdTextures(textures);
        InGameAdTextures.Clear();
    }

    /// <param name="userId">The player.</param>
    /// <param name="textureIds">Null for all.</param>
    /// <param name="onCompleted">Called once. It fails at once while another load is under way.</param>
    public void LoadInGameAds(string? userId, string[]? textureIds, OnLoadInGameAdsCompleted? onCompleted)
    {
        if (_loading)
        {
            onCompleted?.Invoke(userId, false);
            return;
        }

        (_userId, _loading, _onCompleted) = (userId, true, onCompleted);
        DestroyInGameAdTextures();
        instance!.RequestInGameAds(
            userId,
            RequestTestAds ? ParleyInGameAdType.LocalTest : ParleyInGameAdType.Server,
            textureIds,
            OnAnswer
        );
    }

    void OnAnswer(
        string? userId,
        List<ParleyInGameAdTextureInfoData>? infos,
        ParleyConnectResponseCode code,
        string? message
    )
    {
        if (IsDestroyed)
            return;
        if (code != ParleyConnectResponseCode.IOk)
        {
            Log.Error(message ?? "");
            Finish(success: false);
            return;
        }

        _userId = userId;
        if (infos is null or { Count: 0 })
        {
            Finish(success: true);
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
        if (IsDestroyed)
        {
            ParleyInGameAds.DestroyInGameAdTextures(textures);
            return;
        }
        SaveInGameAdTextures(textures);
        if (--_waitingTexturesCount > 0)
            return;
        Log.Info("Textures created.");
        Finish(success: true);
    }

    void Finish(bool success)
    {
        var userId = _userId;
        (_userId, _loading) = (null, false);
        _onCompleted?.Invoke(userId, success);
    }

    sealed class Slot
    {
        public List<ParleyInGameAdTextures> Textures { get; } = [];
    }
}
