using Wrenfield.Dunmarrow.GameServer;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// What stands between the player and his village: a problem with the file or a lost village. When nothing does,
/// neither is set.
/// </summary>
/// <param name="File">The saved game.</param>
/// <param name="Problem">Why the file can't be used.</param>
/// <param name="Lost">A village that the file holds, though none for this device.</param>
public sealed record SavedGame(string File, DataFileException? Problem = null, LostVillage? Lost = null)
{
    public bool IsReady => Problem is null && Lost is null;
}
