/*
 * Defines the messages that report changes to survivors, consumables and missions. Each one only
 * names its payload as key and value pairs and leaves the rest to its base class. Messages tied to
 * a moment in the game derive from the game-time base, hand it the UTC service and a GameTime, and
 * give their fields through Details; the others override Parameters or have no payload.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RemoveSurvivorMessage(IClient client, SurvivorId survivorId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("survivorId", survivorId)];
}

public sealed class RearrangeSurvivorsMessage(IClient client, SurvivorSpotId fromSpotId, SurvivorSpotId toSpotId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("fromSpotId", fromSpotId), ("toSpotId", toSpotId)];
}

public sealed class MoveConsumableInSlotMessage(
    IClient client,
    ConsumableClass consumableClass,
    ConsumableSlotId consumableSlotId
) : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters =>
        [("consumableClass", consumableClass), ("consumableSlotId", consumableSlotId)];
}

public sealed class UpgradeConsumableMessage(IClient client, ConsumableClass consumableClass)
    : NakamaTypeNamedLogEventMessage(client)
{
    /// <summary>
    /// Switched on here and in the messages that start or speed up a mission; a message that leaves
    /// it out keeps the base's value.
    /// </summary>
    protected override bool ValidateEconomy => true;
    protected override RequestParameters Parameters => [("consumableClass", consumableClass)];
}

public sealed class EnsureConsumableSlotsMessage(IClient client) : NakamaTypeNamedLogEventMessage(client);

/// <summary>
/// Hands the base "endGameTime" along with the time, as StartMissionMessage hands it
/// "startGameTime"; SpeedUpMissionMessage passes no such name and takes the base's default.
/// </summary>
public sealed class FinishMissionMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    MissionId missionId,
    bool isRushMission
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "endGameTime")
{
    public MissionId MissionId => missionId;

    protected override RequestParameters Details => [("missionId", missionId), ("isRushMission", Flag(isRushMission))];
}

public sealed class SpeedUpMissionMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    MissionId missionId
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime)
{
    protected override bool ValidateEconomy => true;
    protected override RequestParameters Details => [("missionId", missionId)];
}

public sealed class StartMissionMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    MissionId missionId,
    SurvivorId firstAssignedSurvivor,
    SurvivorId secondAssignedSurvivor,
    ExpectedMissionResultInfo expectedMissionResultInfo,
    bool buyResources
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "startGameTime")
{
    /// <summary>
    /// Drops empty ids and keeps the order: with only a first survivor the list has one id, with
    /// neither it is empty rather than null. The same id given twice stays in twice.
    /// </summary>
    readonly SurvivorId[] assigned = Array.FindAll([firstAssignedSurvivor, secondAssignedSurvivor], id =>
        !id.IsEmpty()
    );

    protected override bool ValidateEconomy => true;
    protected override RequestParameters Details =>
        [
            ("missionId", missionId),
            ("assignedSurvivorIds", assigned),
            ("expectedResult", expectedMissionResultInfo),
            ("buyResources", Flag(buyResources)),
        ];
}

public sealed class SetStartSurvivorsAndRequestStatsMessage(IClient client, TemplateId[] survivorTemplateIds)
    : NakamaTypeNamedLogEventMessage(client)
{
    /// <summary>
    /// The array sits inside an object whose property has the same name as the key, so the ids lie
    /// one level deeper than in a plain list parameter.
    /// </summary>
    protected override RequestParameters Parameters => [("survivorTemplateIds", new { survivorTemplateIds })];
}
