namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The file's version is the number of steps it has been through. A released step is never changed.</summary>
static class Migrations
{
    static readonly string[] Steps =
    [
        """
            CREATE TABLE player (id TEXT PRIMARY KEY, account TEXT NOT NULL, settings TEXT NOT NULL, private TEXT NOT NULL);
            CREATE TABLE village (id TEXT PRIMARY KEY, owner TEXT NOT NULL REFERENCES player, document TEXT NOT NULL);
            CREATE TABLE identity (
                kind TEXT NOT NULL, digest TEXT NOT NULL, player TEXT NOT NULL REFERENCES player,
                PRIMARY KEY (kind, digest)
            ) WITHOUT ROWID;
            CREATE TABLE session (id INTEGER PRIMARY KEY AUTOINCREMENT, player TEXT NOT NULL REFERENCES player, claim TEXT);
            CREATE INDEX session_by_player ON session (player);
            CREATE TABLE token (
                digest TEXT PRIMARY KEY, session INTEGER NOT NULL REFERENCES session ON DELETE CASCADE,
                refreshes INTEGER NOT NULL, expires INTEGER NOT NULL
            ) WITHOUT ROWID;
            CREATE INDEX token_by_session ON token (session);
            CREATE TABLE reply (
                player TEXT NOT NULL, request TEXT NOT NULL, digest TEXT NOT NULL, text TEXT NOT NULL, time INTEGER NOT NULL,
                PRIMARY KEY (player, request)
            );
            CREATE TABLE push (id TEXT PRIMARY KEY, player TEXT NOT NULL, type TEXT NOT NULL, content TEXT NOT NULL, time INTEGER NOT NULL);
            CREATE INDEX push_by_player ON push (player);
            CREATE TABLE season_score (
                season TEXT NOT NULL, player TEXT NOT NULL REFERENCES player, league TEXT NOT NULL, trophies REAL NOT NULL,
                PRIMARY KEY (season, player)
            ) WITHOUT ROWID;
            CREATE INDEX season_score_by_league ON season_score (league, trophies);
            """,
    ];

    /// <summary>Comes before anything is written.</summary>
    public static void Check(Database database, string file)
    {
        if (VersionOf(database) > Steps.Length)
            throw new DataFileException($"The saved games in {file} are from a newer version of the game.");
    }

    public static void Apply(Database database, string file)
    {
        var version = VersionOf(database);
        if (version == Steps.Length)
            return;

        if (version > 0)
        {
            var copy = $"{file}.version{version}";
            File.Delete(copy);
            database.Execute("VACUUM INTO $1", copy);
        }
        database.Transact(() =>
        {
            foreach (var step in Steps[VersionOf(database)..])
                database.ExecuteScript(step);
            database.ExecuteScript($"PRAGMA user_version = {Steps.Length}");
            return Steps.Length;
        });
    }

    static int VersionOf(Database database) => (int)database.Number("PRAGMA user_version");
}
