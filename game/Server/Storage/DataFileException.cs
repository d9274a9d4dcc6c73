using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Wrenfield.Dunmarrow.GameServer;

public enum DataFileFault
{
    /// <summary>It is damaged, or never held saved games.</summary>
    Damaged,
    FromNewerVersion,

    /// <summary>Another program is writing into it.</summary>
    InUse,

    /// <summary>The file or its folder can't be read or written to, or the disk is full.</summary>
    NotWritable,
}

/// <summary>The data file can't be used. It was left as it is.</summary>
public sealed class DataFileException(DataFileFault fault, string message, Exception? cause = null)
    : Exception(message, cause)
{
    public DataFileFault Fault => fault;

    /// <summary>Makes the exception for a failure of the database; null when the file isn't at fault.</summary>
    internal static DataFileException? Explain(string file, Exception failure) =>
        failure switch
        {
            SqliteException { SqliteErrorCode: raw.SQLITE_NOTADB or raw.SQLITE_CORRUPT } => new(
                DataFileFault.Damaged,
                $"{file} is damaged, or holds no saved games: {failure.Message}",
                failure
            ),
            SqliteException { SqliteErrorCode: raw.SQLITE_BUSY or raw.SQLITE_LOCKED } => new(
                DataFileFault.InUse,
                $"Another program is using the saved games in {file}.",
                failure
            ),
            SqliteException or IOException or UnauthorizedAccessException => new(
                DataFileFault.NotWritable,
                $"The saved games in {file} can't be opened and written to: {failure.Message}",
                failure
            ),
            _ => null,
        };

    /// <summary>
    /// Makes the exception for a failure while the file is in use. Returns null also when one of our own statements is
    /// at fault.
    /// </summary>
    internal static DataFileException? ExplainInUse(string file, Exception failure) =>
        failure
            is SqliteException
            {
                SqliteErrorCode: not (
                    raw.SQLITE_ERROR
                    or raw.SQLITE_CONSTRAINT
                    or raw.SQLITE_MISMATCH
                    or raw.SQLITE_MISUSE
                    or raw.SQLITE_RANGE
                )
            }
            ? Explain(file, failure)
            : null;
}
