namespace Wrenfield.Dunmarrow.GameServer;

sealed record PlayerState(
    PlayerId Id,
    Document<PlayerConfig> Account,
    Document<VillageConfig> Village,
    Document<PlayerViewSettings> Settings,
    Document<ServerPlayer> Private
)
{
    /// <summary>When the player last sent a call, to the minute.</summary>
    public long LastActiveUtcSeconds { get; set; }
}

/// <summary>What only the server knows of a player.</summary>
sealed class ServerPlayer
{
    public int randomSeed;
    public int randomCount;

    /// <summary>
    /// The latest time at which the client said that it acted. No later request can have been made before it.
    /// </summary>
    public GameTime lastAcceptedTime;

    /// <summary>When the day's clock stopped, since the player has something to read. It runs while this is 0.</summary>
    public long dayStoppedUtcSeconds;

    /// <summary>When the night that is being fought began.</summary>
    public long nightStartUtcSeconds;

    /// <summary>When something could grow in the village last.</summary>
    public long natureUtcSeconds;

    /// <summary>By the index of the night: how many of its difficulties have been beaten.</summary>
    public Dictionary<int, int> stars = [];

    public Run run = new();

    /// <summary>What the trophies come from, as others may see it without his village being read.</summary>
    public TrophiesDetailsConfig trophiesDetails = new();

    /// <summary>The day, counted from 1970, on which the daily quests were dealt last.</summary>
    public int questDay;

    /// <summary>The quest of the story that the player finished last.</summary>
    public TemplateId lastQuest;

    /// <summary>When the test store sold each, by its product's id without dots.</summary>
    public Dictionary<string, long> testSubscriptions = [];

    /// <summary>What a film would add to the latest reward.</summary>
    public RewardBag[] filmBonus = [];

    public Dictionary<TemplateId, PromotionHistory> promotions = [];

    /// <summary>The players and deserted villages that he found to raid lately, the latest last.</summary>
    public List<PlayerId> lastTargets = [];

    public ChallengeProgress challenge = new();

    /// <summary>The challenges before that, the latest last.</summary>
    public List<ChallengeProgress> lastChallenges = [];

    /// <summary>The last day, counted from 1970, on which a win counted for the season's daily reward.</summary>
    public int seasonWinDay;

    /// <summary>So many nights were won on that day by a player who was in no season yet.</summary>
    public int winsBeforeSeason;

    /// <summary>When the player was last told which events have begun or ended.</summary>
    public long newsUtcSeconds;

    /// <summary>The account has been loaded, and the client hasn't been told yet what runs now.</summary>
    public bool awaitsNews;

    /// <summary>
    /// The request whose reply told the news. If it is repeated, its reply has to tell them again.
    /// </summary>
    public string? newsRequest;

    /// <summary>The survivor who starves this morning, until the player has been told.</summary>
    public SurvivorId starving;
}

/// <summary>The tally since the last accepted defeat.</summary>
sealed class Run
{
    public int kills;
    public int survivedDays;
    public int newNights;
}
