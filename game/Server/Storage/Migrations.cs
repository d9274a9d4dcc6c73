namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>The file's version is the number of steps it has been through. A released step is never changed.</summary>
static class Migrations
{
    /// <summary>
    /// Position is meaning here: a file at version 3 has been through the first three entries and
    /// continues with Steps[3]. A new step therefore goes at the end; one put in between would be
    /// skipped by some files, and a later one would run twice. New files go through the whole list
    /// as well, so a step may rely on what earlier ones made, as the last one does when it drops
    /// player_by_name. Steps run inside a transaction with foreign keys on, so none may hold BEGIN,
    /// COMMIT or VACUUM.
    /// </summary>
    public static readonly string[] Steps =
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
        // Columns that are read out of a document can't differ from it. The indexes of players hold all that lists and
        // searches filter by: going to the row of each player who is left out would take a hundred times as long.
        """
            ALTER TABLE player ADD COLUMN last_active INTEGER NOT NULL DEFAULT 0;
            UPDATE player SET last_active = (SELECT coalesce(max(time), 0) FROM reply WHERE reply.player = player.id);
            ALTER TABLE player ADD COLUMN name TEXT COLLATE NOCASE
                AS (iif(account ->> 'claimedDisplayName', account ->> 'displayName', NULL));
            ALTER TABLE player ADD COLUMN trophies REAL AS (coalesce(account ->> '$.trophiesRating.trophies', 0));
            CREATE INDEX player_by_name ON player (name, id) WHERE name IS NOT NULL;
            CREATE INDEX player_by_trophies ON player (trophies, name, last_active, id);
            CREATE INDEX season_score_by_trophies ON season_score (season, trophies);

            CREATE TABLE clan (
                id TEXT PRIMARY KEY, document TEXT NOT NULL,
                name TEXT COLLATE NOCASE AS (document ->> 'name'),
                trophies REAL AS (coalesce(document ->> 'trophies', 0))
            );
            CREATE INDEX clan_by_name ON clan (name);
            CREATE INDEX clan_by_trophies ON clan (trophies);
            CREATE TABLE clan_member (
                player TEXT PRIMARY KEY REFERENCES player, clan TEXT NOT NULL REFERENCES clan ON DELETE CASCADE,
                role INTEGER NOT NULL, since INTEGER NOT NULL, contribution TEXT NOT NULL
            ) WITHOUT ROWID;
            CREATE INDEX clan_member_by_clan ON clan_member (clan);
            CREATE TABLE clan_application (
                id TEXT PRIMARY KEY, clan TEXT NOT NULL REFERENCES clan ON DELETE CASCADE,
                player TEXT NOT NULL REFERENCES player, expires INTEGER NOT NULL,
                UNIQUE (clan, player)
            );
            CREATE TABLE clan_invitation (
                id TEXT PRIMARY KEY, clan TEXT NOT NULL REFERENCES clan ON DELETE CASCADE,
                player TEXT NOT NULL REFERENCES player, sender TEXT NOT NULL REFERENCES player, expires INTEGER NOT NULL,
                UNIQUE (clan, player)
            );
            CREATE TABLE clan_message (
                id INTEGER PRIMARY KEY AUTOINCREMENT, clan TEXT NOT NULL REFERENCES clan ON DELETE CASCADE,
                sender TEXT NOT NULL, content TEXT NOT NULL, time INTEGER NOT NULL
            );
            CREATE INDEX clan_message_by_clan ON clan_message (clan);

            CREATE TABLE mail (
                id INTEGER PRIMARY KEY AUTOINCREMENT, player TEXT NOT NULL REFERENCES player,
                body TEXT NOT NULL, time INTEGER NOT NULL, expires INTEGER NOT NULL
            );
            CREATE INDEX mail_by_player ON mail (player);

            CREATE TABLE raid (
                id TEXT PRIMARY KEY, document TEXT NOT NULL,
                attacker TEXT AS (document ->> 'attackerPlayerId'), defender TEXT AS (document ->> 'defenderPlayerId'),
                open INTEGER AS (document ->> 'summary' IS NULL)
            );
            CREATE INDEX raid_by_attacker ON raid (attacker, open);
            CREATE INDEX raid_by_defender ON raid (defender, open);

            CREATE TABLE village_like (
                village TEXT NOT NULL REFERENCES village, player TEXT NOT NULL REFERENCES player,
                PRIMARY KEY (village, player)
            ) WITHOUT ROWID;
            CREATE TABLE village_reaction (
                village TEXT NOT NULL REFERENCES village, player TEXT NOT NULL REFERENCES player,
                emoji TEXT NOT NULL, time INTEGER NOT NULL,
                PRIMARY KEY (village, player)
            ) WITHOUT ROWID;
            CREATE TABLE village_copy (
                village TEXT NOT NULL REFERENCES village, type INTEGER NOT NULL, document TEXT NOT NULL,
                PRIMARY KEY (village, type)
            );
            """,
        // Whoever claims it, a transaction of a store pays once.
        "CREATE TABLE store_transaction (id TEXT PRIMARY KEY, player TEXT NOT NULL REFERENCES player, time INTEGER NOT NULL) WITHOUT ROWID",
        // A profile shows the seasons of one player.
        "CREATE INDEX season_score_by_player ON season_score (player)",
        // A search must find names in all scripts. This column is written with the account, not read out of it: other
        // programs could no longer write into a table that needs a function of ours.
        """
            ALTER TABLE player ADD COLUMN folded_name TEXT;
            UPDATE player SET folded_name = fold(name) WHERE name IS NOT NULL;
            DROP INDEX player_by_name;
            CREATE INDEX player_by_folded_name ON player (folded_name, id) WHERE folded_name IS NOT NULL;
            """,
    ];

    /// <summary>Refuses a file that a newer version has written. Comes before anything is written.</summary>
    public static void Check(Database database, string file)
    {
        // An equal version passes, and so does a lower one, which Apply raises later. With five
        // steps, a file at 6 is refused.
        if (VersionOf(database) > Steps.Length)
            throw new DataFileException(
                DataFileFault.FromNewerVersion,
                $"The saved games in {file} are from a newer version of the game."
            );
    }

    /// <summary>
    /// Either all missing steps take effect or none: a failure rolls the transaction back and goes
    /// on to Database.Open, which closes the file. Relies on Check having refused higher versions,
    /// for which the slice of Steps would be out of range.
    /// </summary>
    public static void Apply(Database database, string file)
    {
        var version = VersionOf(database);
        // The usual start ends here, without a copy or a transaction.
        if (version == Steps.Length)
            return;

        // Version 0 is a file that has just been created, with nothing in it worth copying.
        if (version > 0)
        {
            // The version in the name is the one before the steps: saves.db at version 3 is copied
            // to saves.db.version3, next to the file.
            var copy = $"{file}.version{version}";
            // VACUUM INTO refuses a target that already has content, such as a copy left by an
            // attempt whose steps then failed. Deleting a file that doesn't exist is no error.
            File.Delete(copy);
            // Has to come before Transact, as SQLite doesn't allow VACUUM inside a transaction. If
            // the copy fails, for instance on a full disk, the exception leaves Apply before any
            // step has run.
            database.Execute("VACUUM INTO $1", copy);
        }
        database.Transact(() =>
        {
            // The version is read again now that the transaction holds the write lock: another
            // process may have run the steps since the first reading, and then the slice is empty.
            // ExecuteScript is used because a step holds several statements and runs only once, so
            // it needn't be kept prepared.
            foreach (var step in Steps[VersionOf(database)..])
                database.ExecuteScript(step);
            database.ExecuteScript($"PRAGMA user_version = {Steps.Length}");
        });
    }

    /// <summary>
    /// SQLite gives 0 for a file in which user_version was never set, which makes a new file start
    /// at the first step. Nothing is cached, so each call sees what the file holds at that moment.
    /// </summary>
    static int VersionOf(Database database) => (int)database.Number("PRAGMA user_version");
}
