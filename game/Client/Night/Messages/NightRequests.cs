/*
 * Declares the messages with which the client reports the player's decisions about a night:
 * starting, finishing, retrying, accepting defeat and repairing the village. They hold data only,
 * and the options on each attribute set how it is sent. Starting a night and finishing it are
 * durable and require a response, while repair and retry reload on failure.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class AcceptDefeatMessageArgs;

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class RepairVillageMessageArgs;

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class RetryNightMessageArgs
{
    public bool adWatched;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class FinishNightMessageArgs
{
    public ReplayData replayData;
    public int resultHash;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class StartNightMessageArgs
{
    /// <summary>
    /// Keyed by survivor, so a survivor has one spot at most.
    /// </summary>
    public Dictionary<SurvivorId, SurvivorSpotId> activeSurvivorWithPosition;
    public TemplateId nightTemplateId;
    public int difficultyIndex;
    public TemplateId storyTemplateId;
    public int nightIndex;
    public GameTime startNightGameTime;
    public bool buyResources;
    public bool adWatched;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class StartSurvivalNightMessageArgs
{
    public Dictionary<SurvivorId, SurvivorSpotId> activeSurvivorWithPosition;
    public GameTime startNightGameTime;
    public bool buyResources;
    public bool adWatched;
}
