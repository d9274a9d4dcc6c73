/*
 * Declares what the raid and army messages carry, with the SimpleMessage options deciding how each
 * is handled. Training and upgrade orders add ReloadsOnFailure, whereas finding, starting and
 * finishing a raid are marked durable and require a response.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class CanBeAttackedMessageArgs
{
    /// <summary>
    /// Counted in UTC seconds, unlike the GameTime values in the training and upgrade messages.
    /// </summary>
    public long attackTimeUtcSeconds;
    public RaidId raidId;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class CancelUnitTrainingMessageArgs
{
    public TemplateId unitTemplateId;
    public GameTime currentGameTime;
    public int amount;
    public int index;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class FindMatchMessageArgs
{
    /// <summary>
    /// True when the player asks for another match from the raid display, which passes newReroll:
    /// true.
    /// </summary>
    public bool reroll;
    /// <summary>
    /// Carries the player's confirmation to buy resources, handed on by
    /// TransitionScreenRaidPlayerJob.
    /// </summary>
    public bool buyResources;
}

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RequestSubVillageMessageArgs
{
    public VillageId subVillageId;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class RushFinishUnitTrainingMessageArgs
{
    /// <summary>
    /// An end time, where the other training and upgrade orders carry a start or current time.
    /// </summary>
    public GameTime endTrainingGameTime;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class RushUnitUpgradeMessageArgs
{
    public GameTime currentGameTime;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class StartUnitTrainingMessageArgs
{
    public TemplateId unitTemplateId;
    public GameTime startTrainingGameTime;
    public int amount;
    public SubUnitTypes subUnitType;
}

[SimpleMessage(SimpleMessageOptions.All | SimpleMessageOptions.ReloadsOnFailure)]
public partial class StartUnitUpgradeMessageArgs
{
    public TemplateId unitTemplateId;
    public GameTime startUpgradeGameTime;
    public SubUnitTypes subUnitType;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class FinishRaidMessageArgs
{
    public RaidReplayData replayData;
}

[SimpleMessage(SimpleMessageOptions.IsDurable | SimpleMessageOptions.RequireResponse)]
public partial class StartPendingRaidMessageArgs;

[SimpleMessage(SimpleMessageOptions.All)]
public partial class RevengeAttackMessageArgs
{
    /// <summary>
    /// Supplied by TransitionScreenRaidRevengeJob, which sends this message without an action in
    /// between.
    /// </summary>
    public RaidId raidId;
}
