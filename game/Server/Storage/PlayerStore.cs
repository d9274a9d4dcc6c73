namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Accounts and villages. Those in use stay in memory.</summary>
sealed class PlayerStore
{
    const int MaxLoaded = 1000;

    readonly Database database;
    readonly Dictionary<PlayerId, PlayerState> loaded = [];

    public PlayerStore(Database database)
    {
        this.database = database;
        database.Invalidated += loaded.Clear;
    }

    /// <summary>The player whose call is running.</summary>
    public PlayerState? Find(PlayerId id)
    {
        if (loaded.TryGetValue(id, out var state))
            return state;

        if (loaded.Count >= MaxLoaded)
            loaded.Clear();
        return Read(id) is { } read ? loaded[id] = read : null;
    }

    /// <summary>A copy to look at, as last saved.</summary>
    public PlayerState? Read(PlayerId id) =>
        database.First(
            """
            SELECT account, document, settings, private FROM player
            JOIN village ON village.id = account ->> 'mainVillageId' WHERE player.id = $1
            """,
            row => new PlayerState(
                id,
                new(row.GetFieldValue<byte[]>(0)),
                new(row.GetFieldValue<byte[]>(1)),
                new(row.GetFieldValue<byte[]>(2)),
                new(row.GetFieldValue<byte[]>(3))
            ),
            id.value
        );

    public void Add(PlayerState state)
    {
        database.Execute("INSERT INTO player VALUES ($1, '', '', '')", state.Id.value);
        database.Execute("INSERT INTO village VALUES ($1, $2, '')", state.Village.Record._id, state.Id.value);
        Save(state);
    }

    public void Save(PlayerState state)
    {
        var id = state.Id.value;
        if (state.Account.TakeChange() is { } account)
            database.Execute("UPDATE player SET account = CAST($2 AS TEXT) WHERE id = $1", id, account);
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
