namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A raid, from the search that found its target until its summary has run out.</summary>
sealed class ServerRaid
{
    public PlayerId attackerPlayerId;

    /// <summary>
    /// The player whose village is raided; nobody, when the target is a village that the game made up.
    /// </summary>
    public PlayerId defenderPlayerId;

    /// <summary>The village of the balance data that is raided, when no player lives there.</summary>
    public TemplateId shadowVillage;

    /// <summary>The raid that this one is the answer to, if there is one.</summary>
    public RaidId revengeFor;

    /// <summary>The attacker has sent his first unit. Before that, nothing is lost or won.</summary>
    public bool hasStarted;

    public long startUtcSeconds;

    /// <summary>What can be won and lost, as it was shown to the attacker.</summary>
    public RaidReward reward = new() { buildingsAndResources = [] };
    public RaidTrophiesRating stakes = new();

    /// <summary>A raid that nobody has reported by then is over.</summary>
    public long endUtcSeconds;

    /// <summary>What the raid came to; null while it goes on.</summary>
    public RaidSummary? summary;
}
