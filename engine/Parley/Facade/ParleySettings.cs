namespace Parley;

/// <summary>
/// Which backends the kit may talk to, from <c>ParleySettings.xml</c> in the content folder. An environment without an
/// address is never asked.
/// </summary>
public sealed class ParleySettings : DataAsset
{
    /// <summary>The game's name as the backends know it.</summary>
    public string gameName = "";

    /// <summary>The address of this environment's backend, without a slash at the end.</summary>
    public string testAddress = "";
    public string testKey = "";

    /// <inheritdoc cref="testAddress"/>
    public string productionAddress = "";
    public string productionKey = "";

    public static ParleySettings Instance =>
        Slot.Current.Settings ??= PackagedAssets.Load<ParleySettings>(nameof(ParleySettings)) ?? new();

    /// <summary>
    /// Replaces the settings for this run. A <see cref="ParleyConnect"/> that wakes afterwards uses them.
    /// </summary>
    public static void SetInstance(ParleySettings settings) => Slot.Current.Settings = settings;

    /// <summary>The backend's address, or an empty text if there is none.</summary>
    public string AddressOf(ParleyEnvironment environment)
    {
        var address = environment switch
        {
            ParleyEnvironment.Test => testAddress,
            ParleyEnvironment.Production => productionAddress,
            _ => "",
        };
        if (address == "" || IsSafe(address))
            return address;

        Log.Once(LogLevel.Error, $"Parley: '{address}' is neither an https address nor one of this machine.");
        return "";
    }

    // Each request carries the key, so it must not cross a network in clear.
    internal static bool IsSafe(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback));

    sealed class Slot
    {
        public static Slot Current => EngineHost.Current.Service<Slot>();

        public ParleySettings? Settings { get; set; }
    }
}
