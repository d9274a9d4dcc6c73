namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A clan without its members, who have a table of their own.</summary>
sealed class ServerClan
{
    public string name = "";
    public string description = "";
    public string motd = "";
    public ClanFilterConfig filters = new();
    public ClanBanner banner = new();
    public long creationDate;
    public long lastUpdate;

    /// <summary>The trophies of all members together, by which clans are ranked.</summary>
    public float trophies;

    /// <summary>All that was ever given to the clan's projects, also by members who have left.</summary>
    public float experience;

    public ClanProjectsConfig projects = new() { projects = [], slots = [] };
}
