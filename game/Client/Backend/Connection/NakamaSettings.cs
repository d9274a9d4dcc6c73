namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Which game server to play against, from <c>NakamaSettings.xml</c> in the content folder.</summary>
public sealed class NakamaSettings : DataAsset
{
    /// <summary>The scheme of the server that runs inside the game.</summary>
    public const string LocalScheme = "local";

    public string apiName = "Local";
    public string scheme = LocalScheme;
    public string host = "127.0.0.1";
    public int port = 7350;
    public string serverKey = "defaultkey";
    public bool preview;

    /// <summary>
    /// The address at which breaks are announced, up to the path. Without it nobody is asked.
    /// </summary>
    public string maintenanceBaseUrl = "";
    public string s3MaintenancePath = "";

    bool? temporaryPreview;

    public static NakamaSettings Instance =>
        Slot.Current.Settings ??= PackagedAssets.Load<NakamaSettings>(nameof(NakamaSettings)) ?? new();

    public static string ApiName => Instance.apiName;
    public static string Host => Instance.host;
    public static bool PreviewBuild => Instance.temporaryPreview ?? Instance.preview;

    public static void SetInstance(NakamaSettings settings) => Slot.Current.Settings = settings;

    public static void TemporarilySetPreviewBuild(bool value) => Instance.temporaryPreview = value;

    public static void ResetTemporaryChanges() => Instance.temporaryPreview = null;

    /// <summary>Chooses another server for this run.</summary>
    /// <param name="address">Such as <c>https://example.org:7350</c>. Without a scheme, it is http.</param>
    /// <exception cref="FormatException">That is no address of a server.</exception>
    public void ConnectTo(string address)
    {
        if (
            !Uri.TryCreate(address.Contains("://") ? address : $"http://{address}", UriKind.Absolute, out var uri)
            || uri is not { Scheme: "http" or "https", PathAndQuery: "/" }
        )
            throw new FormatException($"'{address}' is no address of a game server, such as http://127.0.0.1:7350.");
        (apiName, scheme, host, port) = (uri.Authority, uri.Scheme, uri.Host, uri.Port);
    }

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public NakamaSettings? Settings { get; set; }
    }
}
