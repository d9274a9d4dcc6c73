using L10n;

namespace Parley;

/// <summary>The facade as a scene holds it. A second one removes its own object when it wakes.</summary>
public partial class ParleyConnectInternal : ParleyConnect
{
    [SceneField("environment")]
    ParleyEnvironment _parleyEnvironment = ParleyEnvironment.Test;

    [SceneField("orientation")]
    ParleyPresentationOrientation _presentationOrientation = ParleyPresentationOrientation.Landscape;

    [SceneField("defaultPrizeBox")]
    Texture? _defaultPrizeBox { get; set; }

    [SceneField("language")]
    string _language = "en";

    [SceneField("requestAdvertisingId")]
    bool _requestAdvertisingId = true;

    /// <summary>The four pictures of the test advertisements.</summary>
    public List<TestAdInfo> TestAdInfos = [];

    readonly ParleyConnectConfig _config = new();
    string testCountryCode = "";
    Sprite? prizeBoxSprite;
    ParleyServerAPI _testApi = null!;
    ParleyServerAPI _productionApi = null!;
    ParleyLocalTestAPI _localTestApi = null!;
    ParleyInGameAdImpressionEventHandler? _inGameAdImpressionEventHandler;

    /// <summary>The facade that is awake, as the kit itself uses it; null if there is none.</summary>
    public static ParleyConnectInternal? baseInstance => instance as ParleyConnectInternal;

    /// <summary>The pictures and films that records name. It lives as long as the facade.</summary>
    public ParleyAssetCache assetCache { get; private set; } = null!;

    public ParleyConnectConfig Config => _config;

    /// <summary>Answers as a backend would while the environment is <see cref="ParleyConnect.ParleyEnvironment.LocalTest"/>.</summary>
    public ParleyLocalTestAPI LocalTestAPI => _localTestApi;

    public override ParleyEnvironment environment
    {
        get => _parleyEnvironment;
        set => _parleyEnvironment = value;
    }

    public override ParleyPresentationOrientation orientation
    {
        get => _presentationOrientation;
        set => _presentationOrientation = value;
    }

    public override string language
    {
        get => _language;
        set
        {
            if (TextBible.IsLanguageAvailable(value))
                _language = _config.Language = value;
            else
                Log.Error("Invalid language.");
        }
    }

    public override Sprite? defaultPrizeBox =>
        _defaultPrizeBox is null ? null : prizeBoxSprite ??= TextureUtils.CreateSprite(_defaultPrizeBox);

    /// <summary>Whether the backend in use works on a request of the kind that goes one at a time.</summary>
    public bool networkActive => GetAPI().SingleRequestOngoing;

    public virtual IParleyAPI GetAPI() =>
        _parleyEnvironment switch
        {
            ParleyEnvironment.Production => _productionApi,
            ParleyEnvironment.Test => _testApi,
            _ => _localTestApi,
        };

    public static string GetPlatform() => EngineApplication.Platform.ToString().ToLowerInvariant();

    /// <summary>Takes over what was changed in the settings since the facade woke.</summary>
    public virtual void OnValidate()
    {
        var settings = ParleySettings.Instance;
        (_config.GameName, _config.Language, _config.CountryOverride) = (settings.gameName, _language, testCountryCode);
        (_testApi.ApiKey, _productionApi.ApiKey) = (settings.testKey, settings.productionKey);
    }

    /// <summary>An empty text stands for the country where the player is.</summary>
    public virtual void SetCountryCodeOverride(string countryCodeOverride) =>
        testCountryCode = _config.CountryOverride = countryCodeOverride;

    public virtual void PushInGameAdLoadImpression(
        string? userId,
        string? sessionId,
        string? textureId,
        string? surfaceId,
        string? sceneObjectName,
        string? campaignId,
        string? assetImageUrl,
        List<string>? impressionUrls
    ) =>
        _inGameAdImpressionEventHandler?.PushInGameAdLoadImpression(
            userId,
            sessionId,
            textureId,
            surfaceId,
            sceneObjectName,
            campaignId,
            assetImageUrl,
            impressionUrls
        );

    public virtual void PushInGameAdScreenTimeImpression(
        string? userId,
        string? sessionId,
        string? textureId,
        string? surfaceId,
        string? sceneObjectName,
        string? campaignId,
        string? assetImageUrl,
        List<string>? impressionUrls,
        ParleyInGameAdImpressionEvent.ScreenTime screenTime
    ) =>
        _inGameAdImpressionEventHandler?.PushInGameAdScreenTimeImpression(
            userId,
            sessionId,
            textureId,
            surfaceId,
            sceneObjectName,
            campaignId,
            assetImageUrl,
            impressionUrls,
            screenTime
        );

    public virtual void WritePendingInGameAdImpressionEventsToDisk() =>
        _inGameAdImpressionEventHandler?.WritePendingAdImpressionEventsToDisk();

    protected override void OnWake()
    {
        base.OnWake();
        if (instance != this)
            return;

        assetCache = new();
        InitApis();
        InitConfig();
        InitEventFrameworks();
        InitInGameAdImpressionEventHandler();
        SceneObject.KeepAcrossScenes();
        Log.Info("Parley SDK using Built-in Render Pipeline.");
    }

    protected override void OnStart()
    {
        if (TextBible.instance is not null)
            TextBible.SetLanguage(_language);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // A second facade removes itself before it has a cache.
        assetCache?.DestroyAllTextures();
    }

    protected virtual void InitApis()
    {
        var settings = ParleySettings.Instance;
        _testApi = new(_config, settings.testKey, ApiBaseUrls.Test);
        _productionApi = new(_config, settings.productionKey, ApiBaseUrls.Production);
        _localTestApi = new();
    }

    protected virtual void InitConfig()
    {
        _config.GameName = ParleySettings.Instance.gameName;
        _config.DeviceModel = DeviceInfo.Model;
        _config.DevicePlatform = GetPlatform();
        _config.Language = _language;
        if (_requestAdvertisingId)
        {
            NativeAdvertisingId.RequestAdvertisingIdentifierAsync(
                (advertisingId, _, error) =>
                {
                    if (error == "")
                        _config.AdvertisingId = advertisingId;
                }
            );
        }
    }

    /// <summary>For a game that derives from the facade to add its own with <see cref="ParleyEvents.AddFramework"/>.</summary>
    protected virtual void InitEventFrameworks() { }

    protected virtual void InitInGameAdImpressionEventHandler() =>
        _inGameAdImpressionEventHandler = SceneObjectUtils.EnsureComponent<ParleyInGameAdImpressionEventHandler>(
            SceneObject
        );

    /// <summary>Empty for an environment that has no backend.</summary>
    public static class ApiBaseUrls
    {
        public static string Test => ParleySettings.Instance.AddressOf(ParleyEnvironment.Test);
        public static string Production => ParleySettings.Instance.AddressOf(ParleyEnvironment.Production);
    }

    public static class Platforms
    {
        public const string Ios = "ios";
        public const string Android = "android";
    }
}

[SceneData]
public sealed class TestAdInfo
{
    public Texture? Texture;
    public Color BackgroundColor;
}
