namespace Wrenfield.Dunmarrow.GameServer;

public sealed record GameServerSettings
{
    /// <summary>The key that a client presents unless it is told another. Good for one machine only.</summary>
    public const string DefaultServerKey = "defaultkey";

    /// <summary>
    /// The name of a <see cref="DataFile"/> that lies in memory only, and is gone when the server closes.
    /// </summary>
    public const string InMemory = ":memory:";

    public required string DataFile { get; init; }

    public string ServerKey { get; init; } = DefaultServerKey;

    /// <summary>Allows trial calls and calls in another player's name.</summary>
    public bool Debug { get; init; }

    /// <summary>Without an advertisement service nobody can have watched a film, and such claims are refused.</summary>
    public bool HasAdvertisements { get; init; }

    /// <summary>
    /// Gives quests for the campaigns that a client names. A host has no publisher, so anybody could make them up there.
    /// </summary>
    public bool HasCampaigns { get; init; } = true;

    /// <summary>Grants what the test store sells, which nobody has paid for.</summary>
    public bool HasTestStore { get; init; }

    /// <summary>A store that has no verifier can't sell anything.</summary>
    public IReadOnlyDictionary<StoreType, IReceiptVerifier> ReceiptVerifiers { get; init; } =
        new Dictionary<StoreType, IReceiptVerifier>();

    /// <summary>Whether something can be sold for money here, or as if for money.</summary>
    public bool HasStore => HasTestStore || ReceiptVerifiers.Count > 0;

    /// <summary>
    /// Refuses a night that is won before its enemies can have come. Not for scripts and tests, which outrun the clock.
    /// </summary>
    public bool ChecksPace { get; init; }

    /// <summary>A provider that has no verifier can't be used to log in.</summary>
    public IReadOnlyDictionary<IdentityKind, IIdentityVerifier> Verifiers { get; init; } =
        new Dictionary<IdentityKind, IIdentityVerifier>();

    /// <summary>Gives every new account the same luck.</summary>
    public int? Seed { get; init; }

    /// <summary>Is called on a worker thread.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>The calls to answer.</summary>
    internal IReadOnlyList<CallFamily> Calls { get; init; } = CallTable.Families;

    // A record would print the key.
    public override string ToString() => DataFile;
}
