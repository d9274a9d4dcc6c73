namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Accounts and villages.</summary>
sealed class PlayerStore
{
    const int ActivitySeconds = 60;

    readonly Database database;
    readonly OpenDocuments<PlayerId, PlayerState> players;

    public PlayerStore(Database database)
    {
        this.database = database;
        players = new(database, Read, Save);
    }

    /// <summary>To change the player, who is saved with the running transaction.</summary>
    public PlayerState? Open(PlayerId id) => players.Open(id);

    /// <summary>
    /// The player as he is in memory, for lists of many. Nothing of him may be changed, so ask his documents for
    /// <see cref="Document{T}.Peek"/>.
    /// </summary>
    public PlayerState? Look(PlayerId id) => players.Look(id);

    /// <summary>A copy of the player as he was last saved, to cut down or dress up for somebody else.</summary>
    public PlayerState? Read(PlayerId id) =>
        database.First(
            """
            SELECT account, document, settings, private, last_active FROM player
            JOIN village ON village.id = account ->> 'mainVillageId' WHERE player.id = $1
            """,
            row => new PlayerState(
                id,
                new(row.GetFieldValue<byte[]>(0)),
                new(row.GetFieldValue<byte[]>(1)),
                new(row.GetFieldValue<byte[]>(2)),
                new(row.GetFieldValue<byte[]>(3))
            )
            {
                LastActiveUtcSeconds = row.GetInt64(4),
            },
            id.value
        );

    public void Add(PlayerState state)
    {
        // The columns to search by are read out of the account, so it must be JSON from the start.
        database.Execute(
            "INSERT INTO player (id, account, settings, private) VALUES ($1, '{}', '', '')",
            state.Id.value
        );
        database.Execute("INSERT INTO village VALUES ($1, $2, '')", state.Village.Record._id, state.Id.value);
        Save(state.Id, state);
    }

    /// <summary>
    /// Notes at each call that the player is there. It is written once a minute, since it costs a write of its own, and
    /// anew after a start with a wrong clock.
    /// </summary>
    public void MarkActive(PlayerState state, long utcSeconds)
    {
        if (Math.Abs(utcSeconds - state.LastActiveUtcSeconds) < ActivitySeconds)
            return;
        state.LastActiveUtcSeconds = utcSeconds;
        database.Execute("UPDATE player SET last_active = $2 WHERE id = $1", state.Id.value, utcSeconds);
    }

    void Save(PlayerId playerId, PlayerState state)
    {
        var id = playerId.value;
        if (state.Account.TakeChange() is { } account)
            database.Execute(
                "UPDATE player SET account = CAST($2 AS TEXT), folded_name = $3 WHERE id = $1",
                id,
                account,
                state.Account.Peek is { claimedDisplayName: true, displayName: { } name } ? Database.Fold(name) : null
            );
        if (state.Settings.TakeChange() is { } settings)
            database.Execute("UPDATE player SET settings = CAST($2 AS TEXT) WHERE id = $1", id, settings);
        if (state.Private.TakeChange() is { } secrets)
            database.Execute("UPDATE player SET private = CAST($2 AS TEXT) WHERE id = $1", id, secrets);
        if (state.Village.TakeChange() is { } village)
            database.Execute(
                "UPDATE village SET document = CAST($2 AS TEXT) WHERE id = $1",
                state.Village.Record._id,
                village
            );
    }
}
