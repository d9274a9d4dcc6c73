namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>What belongs to several players, such as a clan: one document for each, in a table of its own.</summary>
sealed class SharedDocuments<T>
    where T : class
{
    readonly Database database;
    readonly string table;
    readonly OpenDocuments<string, Document<T>> documents;

    /// <param name="staysInMemory">Whether documents are kept for later calls, and not only in the file.</param>
    public SharedDocuments(Database database, string table, bool staysInMemory)
    {
        (this.database, this.table) = (database, table);
        documents = new(
            database,
            id =>
                database.First(
                    $"SELECT document FROM {table} WHERE id = $1",
                    row => new Document<T>(row.GetFieldValue<byte[]>(0)),
                    id
                ),
            (id, document) =>
            {
                if (document.TakeChange() is { } text)
                    database.Execute($"UPDATE {table} SET document = CAST($2 AS TEXT) WHERE id = $1", id, text);
            },
            staysInMemory
        );
    }

    /// <summary>A document to change until the call ends; null when there is none of that id.</summary>
    public T? Open(string id) => documents.Open(id)?.Record;

    public void Add(string id, T record) =>
        database.Execute(
            $"INSERT INTO {table} (id, document) VALUES ($1, CAST($2 AS TEXT))",
            id,
            new Document<T>(record).TakeChange()
        );

    public void Remove(string id)
    {
        documents.Forget(id);
        database.Execute($"DELETE FROM {table} WHERE id = $1", id);
    }
}
