/*
 * Switches ParleyConnect's environment from a drop-down and edits the settings of the server API
 * behind it. A choice sets the environment and then refills the fields through UpdateConfig, while
 * the field handlers write straight to the API. OnLateUpdate goes the other way and brings a
 * change made elsewhere back into the drop-down.
 */
namespace Parley;

/// <summary>Chooses who answers the samples and, for a real backend, its address and key for this run.</summary>
public class SampleParleyEnvironmentSelector : DioramaBehaviour
{
    /// <summary>
    /// Its order is also that of the options, so a drop-down index is an index into this array.
    /// </summary>
    static readonly ParleyEnvironment[] Environments = Enum.GetValues<ParleyEnvironment>();

    [SceneField]
    PopupList _environmentDropdown { get; set; } = null!;

    [SceneField]
    Toggle _configToggle { get; set; } = null!;

    [SceneField]
    SceneObject _configContainer { get; set; } = null!;

    [SceneField]
    InputField _gameNameInputField { get; set; } = null!;

    [SceneField]
    InputField _apiKeyInputField { get; set; } = null!;

    [SceneField]
    InputField _baseUrlInputField { get; set; } = null!;

    [SceneField]
    InputField _advertisingIdInputField { get; set; } = null!;

    static ParleyEnvironment CurrentEnvironment
    {
        get => ParleyConnect.instance!.environment;
        set => ParleyConnect.instance!.environment = value;
    }

    /// <summary>
    /// Null if there is no base instance or if its API is of another kind; the setters below then
    /// do nothing.
    /// </summary>
    static ParleyServerAPI? ServerApi => ParleyConnectInternal.baseInstance?.GetAPI() as ParleyServerAPI;

    public virtual void OnEnvironmentSelected(int i)
    {
        CurrentEnvironment = Environments[i];
        // Has to follow the change of environment, because it shows the API that is in force now.
        UpdateConfig();
    }

    public virtual void OnGameNameSet(string gameName) => ServerApi?.Config.GameName = gameName;

    public virtual void OnApiKeySet(string apiKey) => ServerApi?.ApiKey = apiKey;

    public virtual void OnCustomBaseUrlSet(string baseUrl)
    {
        // An empty text passes unchecked. A refused address leaves the API's BaseUrl as it was.
        if (baseUrl == "" || ParleySettings.IsSafe(baseUrl))
            ServerApi?.BaseUrl = baseUrl;
        else
            Log.Warning($"Parley: '{baseUrl}' is neither an https address nor one of this machine.");
    }

    public virtual void OnAdvertisingIdSet(string advertisingId) => ServerApi?.Config.AdvertisingId = advertisingId;

    protected override void OnStart()
    {
        _environmentDropdown.Options.Clear();
        _environmentDropdown.Options.AddRange(Environments.Select(environment => environment.ToString()));
        _environmentDropdown.Changed.Clear();
        _environmentDropdown.Changed.Add(OnEnvironmentSelected);
        // An environment missing from the array gives -1, which Max turns into the first entry.
        _environmentDropdown.SetSilently(Math.Max(0, Array.IndexOf(Environments, CurrentEnvironment)));
        _advertisingIdInputField.EditEnded.Add(OnAdvertisingIdSet);
        UpdateConfig();
    }

    protected override void OnLateUpdate()
    {
        // The null test comes first because CurrentEnvironment needs an instance.
        if (ParleyConnect.instance is not null && Environments[_environmentDropdown.Value] != CurrentEnvironment)
            _environmentDropdown.Value = Array.IndexOf(Environments, CurrentEnvironment);
    }

    protected virtual void UpdateConfig()
    {
        var api = ServerApi;
        _configToggle.SceneObject.SetActive(api is not null);
        // The settings show only if there is a server API and the toggle is on.
        _configContainer.SetActive(api is not null && _configToggle.IsOn);
        if (api is null)
            return;
        TextInputUtils.SetTextAndResetField(_gameNameInputField, api.Config.GameName);
        TextInputUtils.SetTextAndResetField(_apiKeyInputField, api.ApiKey);
        TextInputUtils.SetTextAndResetField(_baseUrlInputField, api.BaseUrl);
        TextInputUtils.SetTextAndResetField(_advertisingIdInputField, api.Config.AdvertisingId);
    }
}
