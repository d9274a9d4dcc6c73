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

    /// <summary>Where breaks are announced, up to the path. Without it nobody is asked.</summary>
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

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public NakamaSettings? Settings { get; set; }
    }
}
