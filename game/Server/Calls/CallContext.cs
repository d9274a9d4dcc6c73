namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>All that a handler works with: the caller, his request, the reply, and other players when it opens them.</summary>
sealed class CallContext(ServerParts server, Session session, PlayerState caller, Request request)
    : PlayerScope(server, caller, server.Clock.UtcSeconds)
{
    readonly Dictionary<PlayerId, PlayerScope> others = [];

    public Session Session => session;
    public Request Request => request;
    public Reply Reply { get; } = new(request.Id);

    /// <summary>
    /// A player whom this call changes beside its caller. He is brought up to now and saved with the caller, or not at
    /// all. To look only, ask <see cref="PlayerStore.Read"/>.
    /// </summary>
    public PlayerScope Open(PlayerId id)
    {
        if (id == PlayerId)
            return this;
        if (others.TryGetValue(id, out var open))
            return open;

        var state = Server.Players.Open(id) ?? throw Refusal.BadRequest.Because("There is no such player.");
        var other = others[id] = new(Server, state, UtcSeconds);
        Advance.ToNow(other);
        return other;
    }

    /// <summary>A client's text, on one line and cut short.</summary>
    public static string ForLog(string text, int maxLength) =>
        string.Concat(text.Take(maxLength).Select(letter => char.IsControl(letter) ? ' ' : letter));

    /// <summary>Whether the caller claims to have watched a film. The claim is refused where none could be seen.</summary>
    public bool HasWatchedFilm(bool isOnOffer)
    {
        if (!request.OptionalFlag("adWatched"))
            return false;

        RequireFilm(isOnOffer);
        return true;
    }

    public void RequireFilm(bool isOnOffer) =>
        Refuse.Unless(Server.Settings.HasAdvertisements && isOnOffer, Refusal.NotAllowed, "No film is on offer.");
}
