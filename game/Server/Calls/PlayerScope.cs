using System.Security.Cryptography;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// One player within a call. Rules that concern a player take this, so that they serve the caller and anybody else whom
/// the call changes.
/// </summary>
class PlayerScope(ServerParts server, PlayerState state, long utcSeconds)
{
    public ServerParts Server => server;
    public IBalanceValuesProvider Balance => server.Data.Balance;

    /// <summary>The time of the call. It stands still until the call ends.</summary>
    public long UtcSeconds => utcSeconds;

    /// <summary>
    /// Whether now lies between these times. What began after now never began: the machine's clock was ahead at an
    /// earlier start, and is right again.
    /// </summary>
    public bool IsDuring(long startUtcSeconds, long endUtcSeconds) =>
        startUtcSeconds <= utcSeconds && utcSeconds < endUtcSeconds;

    public PlayerState State => state;
    public PlayerId PlayerId => state.Id;

    // The records may be changed in place. They are written when the call ends.
    public PlayerConfig Player => state.Account.Record;
    public VillageConfig Village => state.Village.Record;
    public DayConfig Day => Village.day!;
    public PlayerViewSettings ViewSettings => state.Settings.Record;
    public ServerPlayer Private => state.Private.Record;

    /// <summary>
    /// The luck of this call follows from the account alone, so a call that is undone and sent again has the same.
    /// </summary>
    public IRandomNumberService Random => field ??= NextRandom();

    public void Push(IServerResponse record) => server.Outbox.Add(PlayerId, record, UtcSeconds);

    RandomNumberService NextRandom()
    {
        // Neighbouring seeds give related numbers, so they are stirred first.
        var stirred = SHA256.HashData(BitConverter.GetBytes(((long)Private.randomSeed << 32) + Private.randomCount++));
        return new(BitConverter.ToInt32(stirred));
    }
}
