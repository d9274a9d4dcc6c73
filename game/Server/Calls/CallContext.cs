using System.Security.Cryptography;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>All that a handler works with. It changes the records in place; they are written when it returns.</summary>
sealed class CallContext(ServerParts server, Session session, PlayerState state, Request request)
{
    public ServerParts Server => server;
    public Session Session => session;
    public Request Request => request;
    public Reply Reply { get; } = new(request.Id);
    public IBalanceValuesProvider Balance => server.Data.Balance;

    /// <summary>Stands still during the call.</summary>
    public long UtcSeconds { get; } = server.Clock.UtcSeconds;

    public PlayerId PlayerId => state.Id;
    public PlayerConfig Player => state.Account.Record;
    public VillageConfig Village => state.Village.Record;
    public DayConfig Day => Village.day!;
    public PlayerViewSettings ViewSettings => state.Settings.Record;
    public ServerPlayer Private => state.Private.Record;

    /// <summary>Follows from the account alone, so a call that is undone and sent again has the same luck.</summary>
    public IRandomNumberService Random => field ??= NextRandom();

    /// <summary>A client's text, on one line and cut short.</summary>
    public static string ForLog(string text, int maxLength) =>
        string.Concat(text.Take(maxLength).Select(letter => char.IsControl(letter) ? ' ' : letter));

    public void Push(IServerResponse record) => server.Outbox.Add(PlayerId, record, UtcSeconds);

    /// <summary>Whether the caller claims to have watched a film. The claim is refused where none could be seen.</summary>
    public bool HasWatchedFilm(bool isOnOffer)
    {
        if (!request.OptionalFlag("adWatched"))
            return false;

        RequireFilm(isOnOffer);
        return true;
    }

    public void RequireFilm(bool isOnOffer) =>
        Refuse.Unless(server.Settings.HasAdvertisements && isOnOffer, Refusal.NotAllowed, "No film is on offer.");

    RandomNumberService NextRandom()
    {
        // Neighbouring seeds give related numbers, so they are stirred first.
        var stirred = SHA256.HashData(BitConverter.GetBytes(((long)Private.randomSeed << 32) + Private.randomCount++));
        return new(BitConverter.ToInt32(stirred));
    }
}
