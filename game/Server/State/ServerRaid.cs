namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A raid, from the search that found its target until its summary has run out.</summary>
sealed class ServerRaid
{
    public PlayerId attackerPlayerId;

    /// <summary>Nobody, when the target is a village that the game made up.</summary>
    public PlayerId defenderPlayerId;

    /// <summary>A raid that nobody has reported by then is over.</summary>
    public long endUtcSeconds;

    /// <summary>Null while the raid goes on.</summary>
    public RaidSummary? summary;
}
