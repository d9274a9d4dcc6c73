/*
 * Watches the game's state and creates a message entity when the server has to hear of a change:
 * an equipped weapon, wanted mission offers, a selected story or a finished night. Most systems
 * here derive from RequestSystem, where the matcher picks the change, Filter decides whether it
 * counts and ExecuteOnEach builds the message. The weapon system subscribes to a group's event
 * instead. None of them talks to the server itself, since SendMessageSystem takes the entities
 * from there.
 */
namespace Wrenfield.Dunmarrow.Diorama.Messages;

[Children(typeof(EquipWeaponInitializeSystem))]
public sealed partial class WeaponFeature : Feature;

/// <summary>
/// Tells the server who gets which weapon. The system listens instead of collecting, since the command is gone by the
/// end of its tick.
/// </summary>
public sealed class EquipWeaponInitializeSystem(
    CommandContext commands,
    MetaContext meta,
    MessageContext messages,
    IClient client
) : IInitializeSystem, ITearDownSystem
{
    readonly IGroup<CommandEntity> equips = commands.GetGroup(CommandMatcher.EquipWeaponBackendCommand);

    /// <summary>
    /// Has to be paired with TearDown. Without it the group would keep calling this system, and a
    /// second Initialize would send each equip twice.
    /// </summary>
    public void Initialize() => equips.OnEntityAdded += OnEquip;

    public void TearDown() => equips.OnEntityAdded -= OnEquip;

    /// <summary>
    /// Runs inside the event, while the command still has its data. The command holds entity ids of
    /// this client, so both are resolved here, and the message gets the weapon's value and the
    /// survivor's template id instead. Both entities must exist at that moment.
    /// </summary>
    void OnEquip(IGroup<CommandEntity> group, CommandEntity entity, int index, IComponent component)
    {
        var weapon = meta.GetEntityWithId(entity.EquipWeaponBackendCommand.WeaponEntityId);
        var survivor = meta.GetEntityWithId(entity.EquipWeaponBackendCommand.SurvivorEntityId);
        messages
            .CreateEntity()
            .AddMessage(new EquipWeaponMessage(client, weapon.Weapon.Value, survivor.SurvivorTemplate.TemplateId));
    }
}

public sealed class RequestMissionSlotsSystem(
    MetaContext meta,
    CoreContext core,
    MessageContext messages,
    IClient client
) : RequestSystem<MetaEntity>(meta, MetaMatcher.RequestMissionForSlots, messages)
{
    /// <summary>
    /// The message carries the game time, so no request is made before there is one. The flag is
    /// not lowered in that case.
    /// </summary>
    protected override bool Filter(MetaEntity entity) => base.Filter(entity) && core.HasGameTime;

    protected override void ExecuteOnEach(MetaEntity entity)
    {
        Send(new RequestMissionForSlotsMessage(client, core.GameTime.Value));
        // Lowered once the request is queued, so that raising it again counts as a new change.
        // Setting a flag that is already up would trigger nothing.
        meta.IsRequestMissionForSlots = false;
    }
}

public sealed class RequestReRollMissionForSlotSystem(
    MetaContext meta,
    CoreContext core,
    UIContext ui,
    MessageContext messages,
    IClient client
)
    : RequestSystem<MetaEntity>(
        meta,
        MetaMatcher.AllOf(MetaMatcher.RemainingSeconds, MetaMatcher.MissionSlot, MetaMatcher.MissionSlotTemplateId),
        messages
    )
{
    /// <summary>
    /// Lets an unlocked slot through when its time has run out: 0 seconds left passes, 1 doesn't. A
    /// slot without a mission entity passes too, but one whose mission is active doesn't. "is var
    /// mission" matches null as well and only names the result. With the popup closed the left side
    /// of the last comparison is null, which differs from any id, so the slot passes. With the
    /// popup open for mission 7, the slot of mission 7 is held back.
    /// </summary>
    protected override bool Filter(MetaEntity entity) =>
        base.Filter(entity)
        && entity is { RemainingSeconds.Value: < 1, MissionSlot.Unlocked: true }
        && core.TryGetEntityWithMission(entity.MissionSlot.MissionId) is var mission
        && mission is not { HasActiveMission: true }
        // While the player is choosing a party for a mission, its offer isn't replaced.
        && (mission is null || ui.MissionPreparationPopupEntity?.MissionPreparationPopup.missionEntityId != mission.id);

    protected override void ExecuteOnEach(MetaEntity entity) =>
        Send(
            new ReRollMissionForSlotMessage(
                client,
                entity.MissionSlotTemplateId.Value,
                isRushSlot: false,
                core.GameTime.Value
            )
        );
}

public sealed class CreateGetStoryProgressMessageOnActiveStoryChanged(
    MetaContext meta,
    CoreContext core,
    MessageContext messages,
    IClient client
) : RequestSystem<MetaEntity>(meta, MetaMatcher.SelectedStory, messages)
{
    protected override bool Filter(MetaEntity entity) => base.Filter(entity) && !core.IsStrangerVillage;

    /// <summary>
    /// Reads StoryTemplateId although the matcher asks only for SelectedStory, so a selected
    /// story's entity must carry both.
    /// </summary>
    protected override void ExecuteOnEach(MetaEntity entity) =>
        Send(new GetStoryProgressMessage(client, entity.StoryTemplateId.Value, includeLeaderboardPlayers: true));
}

public sealed class SendFinishNightMessageSystem(StatisticsContext statistics, MessageContext messages, IClient client)
    : RequestSystem<StatisticsEntity>(statistics, StatisticsMatcher.NightResult, messages)
{
    protected override void ExecuteOnEach(StatisticsEntity entity)
    {
        var result = entity.NightResult;
        // Copied field by field into the shape that the message takes. A value added to
        // NightResult reaches the server only if it is added here too.
        var replay = new ReplayData
        {
            won = result.Won,
            playerExperience = result.PlayerExperience,
            survivorExperience = result.SurvivorExperience,
            survivorPositions = result.SurvivorPositions,
            usedConsumables = result.UsedConsumables,
            killedUnits = result.KilledUnits,
            powerRating = result.PowerRating,
            lostSurvivors = result.LostSurvivorIds,
            lostBuildings = result.LostBuildingIds,
            discoveredUnits = result.DiscoveredUnits,
            isChallengeNight = result.IsChallengeNight,
        };
        Send(new FinishNightMessage(client, replay, resultHash: 0));
    }
}
