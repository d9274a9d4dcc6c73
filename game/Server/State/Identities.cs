namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Which login opens whose account. Only the digests of ids are kept.</summary>
static class Identities
{
    public static string? Find(Database database, IdentityKind kind, string digest) =>
        database.First(
            "SELECT player FROM identity WHERE kind = $1 AND digest = $2",
            row => row.GetString(0),
            kind.ToString(),
            digest
        );

    public static void Add(Database database, IdentityKind kind, string digest, PlayerId player) =>
        database.Execute("INSERT INTO identity VALUES ($1, $2, $3)", kind.ToString(), digest, player.value);

    /// <summary>From now on, all logins of one account open another.</summary>
    public static void Move(Database database, PlayerId from, PlayerId to) =>
        database.Execute("UPDATE identity SET player = $2 WHERE player = $1", from.value, to.value);
}
