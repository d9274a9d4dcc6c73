/*
 * Holds the data of replies to login, account, server time, leaderboard and store subscription
 * requests. Most strings and collections start out empty, so a field that the reply leaves out
 * reads as empty and not as null, while nullable fields keep absence visible. The full login reply
 * extends the silent one and so carries the same token, version and session id.
 */
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.DMShared;

// These records go to the request that asked for them and to no system.

public class SilentAuthenticationSuccessResponse : IServerResponse
{
    public string authenticationToken = "";
    public string supportedVersion = "";
    public string sessionId = "";
}

public sealed class AuthenticationSuccessResponse : SilentAuthenticationSuccessResponse
{
    public string playerId = "";
    public string userName = "";
    public string displayName = "";
    /// <summary>
    /// The inner list is set too, so code that walks it needs no null check when the reply has no
    /// such field.
    /// </summary>
    public DownloadablesConfig downloadables = new() { downloadables = [] };
    public int serverUtcSeconds;
    public bool tutorialFinished;
    public MaintenanceConfig? maintenance;
    public RaidAttackInfo? raid;
    public SegmentConfig segment = SegmentConfig.None;
    public LevelConfig level = LevelConfig.Empty;
    public int bundleHash;
    public int creationDate;
    /// <summary>
    /// A struct, so a reply without it leaves every switch null, which equals
    /// BackendParameters.Empty.
    /// </summary>
    public BackendParameters backendParameters;

    /// <summary>Set by the client when a login that the server accepted still can't be played.</summary>
    [JsonIgnore]
    public Exception? exception;
}

public enum BundlePreloadingStrategy
{
    /// <summary>
    /// None is 0, the default of the enum. The switch that uses it is nullable, so an explicit None
    /// still differs from a reply that doesn't mention preloading.
    /// </summary>
    None,
    TutorialOnly,
    Everything,
    Background,
}

/// <summary>Switches that the server sets on the client at login.</summary>
public record struct BackendParameters
{
    /// <summary>
    /// Null means that the server gave no value for the switch, which is not the same as false.
    /// Readers have to handle all three states.
    /// </summary>
    public bool? debug;
    public bool? trackLatency;
    public BundlePreloadingStrategy? bundlePreloading;
    public bool? strictUpdateLoop;
    public bool? trackMemoryWarning;
    public bool? cleanUnusedAssets;

    public static BackendParameters Empty => default;

    public override readonly string ToString() =>
        Entry("Debug", debug)
        + Entry("Track Latency", trackLatency)
        + Entry("Bundle Preloading", bundlePreloading)
        + Entry("Strict Update Loop", strictUpdateLoop)
        + Entry("Track Mem Warning", trackMemoryWarning)
        + Entry("Clean Unused Assets", cleanUnusedAssets);

    /// <summary>
    /// A nullable without a value boxes to a null reference, so the test works for the bools and
    /// the enum alike. An unset switch gives no text, but false is still shown, as "Debug -&gt;
    /// False".
    /// </summary>
    static string Entry(string label, object? value) => value is null ? "" : $"{label} -> {value}";
}

/// <summary>Each field is a JSON document.</summary>
public sealed class RequestAccountResponse : IServerResponse
{
    public string player = "";
    public string village = "";
    public string settings = "";
    public string shopItems = "";
}

public sealed class RequestServerTimeResponse : IServerResponse
{
    public int nowInSeconds;
    public string version = "";
    public int bundleHash;
    public bool villageUnderAttack;
}

/// <summary>The rows themselves stand in "leaderboardData" at the top of the reply.</summary>
public sealed class LeaderboardDataResponse : IServerResponse
{
    public string powerRatingInfos = "";
    public int totalEntryCount;
    public LeaderboardPlayerEntry? playerScoreInfo;
    public Dictionary<string, LeaderboardUserData> playerDatas = [];
}

public sealed class FakeStoreSubscriptionsResponse : IServerResponse
{
    public Dictionary<string, FakeStoreSubscriptionInfo> Subscriptions = [];
}

public sealed class FakeStoreSubscriptionInfo
{
    public bool autoRenewal;
    /// <summary>
    /// A present-day Unix time in milliseconds is about 1.7 trillion, far above the int limit of
    /// about 2.1 billion, so these times need a long.
    /// </summary>
    public long claimed_date_ms;
    public long expires_date_ms;
    public long purchase_date_ms;
}
